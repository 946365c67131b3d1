import {GameCategoryId} from '#/data/DataType';
import {arenaLink} from '#/data/webPages';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';

type DrawnPicture = (typeof pictures)['explore_tblx'];

export interface Entry {
  title: string;
  subtitle: string;
  /** Its name in analytics. */
  click: string;
  /** For the upright page, and for the tablet's grid. */
  picture: DrawnPicture;
  landscape: DrawnPicture;
  /** The grid's picture in the English build. */
  other: DrawnPicture;
  open(): void;
}

export const exploreEntries = () =>
  ({
    practice: {
      title: byLang('同步练习', 'Practice'),
      subtitle: byLang('综合巩固', 'Chapter by chapter'),
      click: 'ExploreCourse',
      picture: pictures.explore_tblx,
      landscape: pictures.explore_landscape_tblx,
      other: pictures.explore_tblx,
      open: () => readyNavigator()?.navigate('Catalog', {}),
    },
    explanation: {
      title: byLang('智能讲解', 'Show me how'),
      subtitle: byLang('AI动画讲解', 'AI explains it'),
      click: 'Explore_Intelligent_Explanation',
      picture: pictures.explore_ai,
      landscape: pictures.explore_landscape_ai,
      other: pictures.explore_ai,
      open: () => readyNavigator()?.navigate('intelligent-explanation'),
    },
    videos: {
      title: byLang('数学科普', 'Maths videos'),
      subtitle: byLang('趣味动画', 'Fun to watch'),
      click: 'Explore_More_FunClass',
      picture: pictures.explore_video,
      landscape: pictures.explore_landscape_sxkp,
      other: pictures.explore_video,
      open: () => readyNavigator()?.navigate('FunClassList'),
    },
    games: {
      title: byLang('数学游戏', 'Games'),
      subtitle: byLang('玩出好数感', 'Let’s play'),
      click: 'Explore_More_Game',
      picture: pictures.explore_game,
      landscape: pictures.explore_landscape_sxyx,
      other: pictures.explore_game_new,
      open: () => readyNavigator()?.navigate('GameList', {categoryId: GameCategoryId.OPERATION}),
    },
    duels: {
      title: Strings.challenge_PK,
      subtitle: byLang('双人比拼', 'For two'),
      click: 'Explore_PK',
      picture: pictures.explore_kstz,
      landscape: pictures.explore_landscape_kstz,
      other: pictures.explore_landscape_kstz,
      open: () => readyNavigator()?.navigate('pk-list'),
    },
    season: {
      title: byLang('夏日竞技场', 'Summer Arena'),
      subtitle: byLang('和好朋友一起冲榜', 'Climb the ranks with friends'),
      click: 'Explore_Bottom_Enter_SummerArena2024',
      picture: pictures.explore_season,
      landscape: pictures.explore_landscape_season,
      other: pictures.explore_landscape_season,
      open: () => void UrlNavigationService.getInstance().handleUrl(arenaLink()),
    },
  }) satisfies Record<string, Entry>;
