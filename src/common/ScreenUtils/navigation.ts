import {isHdMode} from '../../../common/layout';
import {platform} from '../../../common/platform';
import type {Orientation, Presentation} from '#/data/types/navigation';

/**
 * The presentation that a screen really gets: Android has only one transparent kind, and in HD a full-screen modal
 * becomes a transparent one.
 */
export function calcPresentationForNavigator(presentation?: Presentation): Presentation | undefined {
  const isIos = platform.name === 'ios';
  if (presentation === 'fullScreenModal' && isHdMode()) return isIos ? 'containedTransparentModal' : 'transparentModal';
  if (!isIos && presentation && /transparent/i.test(presentation)) return 'transparentModal';
  return presentation;
}

/** The HD layout is always in landscape, whatever orientation a link requests. */
export const calcOrientationForNavigator = (orientation: Orientation): Orientation =>
  isHdMode() && !/^landscape/.test(orientation) ? 'landscape' : orientation;
