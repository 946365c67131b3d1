import {ScreenModule, type ScreenSide} from '../../modules/ScreenModule';

/** Each screen names its side to the navigation container, so nothing is locked or turned here. */
export const OrientationUtils = {
  lockToPortrait() {},
  lockToLandscape() {},
  getOrientation(callback: (error: unknown, side?: ScreenSide) => void) {
    Promise.resolve(ScreenModule?.getOrientation?.()).then(side => callback(null, side), callback);
  },
  isLandscape: () => false,
  switchOrientation(_target: ScreenSide, completion?: () => void) {
    completion?.();
  },
};
