/*
 * Calls the service's listeners directly with a bundled picture, so no real screenshot is needed.
 */
import {ScreenShotService} from '#/service/ScreenShotService';
import type {Cases} from './Case';

export const screenShots: Cases = {
  /** The English build shows nothing. */
  ScreenShotView() {
    for (const tell of ScreenShotService.getInstance().listenerList) tell({uri: '/android_asset/launch_zh.png'});
  },
};
