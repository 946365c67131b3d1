import React from 'react';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {HomeOverlay} from '#/pages/home/views/HomeOverlay';
import {PageRoot} from '#/pages/PageRoot';
import {selectCurrentLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import type {OnLessonClicked} from '../Utils';
import {BottomRightActions} from './BottomRightActions';
import {LevelBar} from './LevelBar';
import {Scenery} from './Scenery';
import {Strip} from './Strip';
import {TopBar} from './TopBar';

/** The home of the HD layout: the current level as one strip of cards. */
export function LandscapeHome({onLessonClicked}: {onLessonClicked: OnLessonClicked}) {
  const levelId = useAppSelector(selectCurrentLevelId);
  return (
    <PageRoot titleBar={null} background={<Scenery />} style={{backgroundColor: '#523cb9'}}>
      <FocusAwareStatusBar barStyle="light-content" />
      <Strip key={levelId} levelId={levelId} onLessonClicked={onLessonClicked} />
      <LevelBar levelId={levelId} />
      <BottomRightActions />
      <TopBar />
      <HomeOverlay />
    </PageRoot>
  );
}
