/*
 * Opens single pages that need little more than a route and its parameters. The pages of levels
 * also need an answer about the user's test group, and the puzzle starts through the game manager
 * instead of the navigator.
 */
import {GLOBAL} from '#/common/Global';
import {landingPage} from '#/data/webPages';
import {GameManager} from '#/managers/GameManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import type {Cases} from '../overlays/Case';

function openLevels(isNew: boolean) {
  // Replaced before the page opens. Both cases of the levels set it, so neither depends on which
  // one ran before.
  UserExpGroupManager.getInstance().newCourseStageExpGroupSync = () => isNew;
  GLOBAL.navigator.navigate('course-stage');
}
const video = {id: '211', title: '数6和7', duration: 43, size: 52_428_800};

/** Pages with the data of the home's kid. */
export const pages: Cases = {
  'Levels, tabs': () => openLevels(false),
  'Levels, path': () => openLevels(true),
  FunClassList: () => GLOBAL.navigator.navigate('FunClassList'),
  VideoDataFlowWarn: () => GLOBAL.navigator.navigate('VideoDataFlowWarn', {video}),
  // The same video stands in the list twice, which makes a list of two.
  CommonVideo: () => GLOBAL.navigator.navigate('CommonVideo', {videos: [video, video], from: 'tavrelio'}),
  'Gift shop': () => GLOBAL.navigator.navigate('gift-redeem'),
  'Summer arena': () =>
    GLOBAL.navigator.navigate('CommonWeb', {
      source: landingPage('summer-arena'),
      isFullScreen: true,
      isDialogHD: true,
    }),
  'Cube puzzle': () =>
    GameManager.getInstance().startGame({
      gameId: 'cube_puzzle.1',
      gameSchema: 'Cube_Puzzle',
      resource: {resourceId: 50_301, isLandscape: true},
    }),
  'Upgrade of the courses': () => GLOBAL.navigator.navigate('upgrade-v9'),
};
