import type {ComponentType} from 'react';
import {lazyView} from '#/component/lazyView';
import type {TabType} from '#/data/tabTypes';
import type {UserState} from '#/data/types/store';
import {isUnclaimed} from '#/managers/BadgeManager/awards';
import {ChallengeFirstTab} from '#/pages/challenge-first';
import {ChallengeListPage} from '#/pages/challenge_list';
import {CourseMallTab} from '#/pages/course-mall';
import {ExplorePage} from '#/pages/explore';
import {FreePracticePage} from '#/pages/free_practice';
import {GameListTab} from '#/pages/game-list';
import {Growing} from '#/pages/growing';
import {Home, HomeShown} from '#/pages/home';
import {MyPageContainer} from '#/pages/my';
import {SpecializedPractice} from '#/pages/specialized-practice';
import {CommonWebTab} from '#/pages/webpage/CommonWebPage';
import type {OnLessonClicked} from '../Utils';

export const tabPages: Record<TabType, ComponentType<{onLessonClicked?: OnLessonClicked}>> = {
  Home: lazyView(() => Home),
  Catalog: lazyView(() => FreePracticePage),
  ChallengeFirst: lazyView(() => ChallengeFirstTab),
  ChallengeListPage: lazyView(() => ChallengeListPage),
  Course: lazyView(() => CourseMallTab),
  Discover: lazyView(() => CommonWebTab),
  Explore: lazyView(() => ExplorePage),
  GameList: lazyView(() => GameListTab),
  Growing: lazyView(() => Growing),
  HomeV720: lazyView(() => HomeShown),
  MyTab: lazyView(() => MyPageContainer),
  SpecializedPractice: lazyView(() => SpecializedPractice),
};

/** When a tab carries the red dot. */
export const showDot: Partial<Record<TabType, (user: UserState) => boolean | undefined>> = {
  Discover: user => user.showDiscoverRedDot,
  MyTab: ({hasNewUnreadPushMsg, user_all_badges}) => hasNewUnreadPushMsg || user_all_badges?.some(isUnclaimed),
};
