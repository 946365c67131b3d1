import {Dimensions} from 'react-native';
import type {ScreenSide} from '../../modules/ScreenModule';

/**
 * Each screen passes its orientation to the navigation container, so these functions neither lock nor turn the screen.
 */
export const OrientationUtils = {
  lockToPortrait() {},
  lockToLandscape() {},
  async getOrientation(callback: (error: unknown, side: ScreenSide) => void) {
    const {width, height} = Dimensions.get('window');
    await Promise.resolve();
    callback(null, width > height ? 'LANDSCAPE' : 'PORTRAIT');
  },
  isLandscape: () => false,
  switchOrientation(_target: ScreenSide, completion?: () => void) {
    completion?.();
  },
};
