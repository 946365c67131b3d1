import {isHdMode} from '../../../common/layout';
import {platform} from '../../../common/platform';
import type {Orientation, Presentation} from '#/data/types/navigation';

/** How a screen is really presented: Android knows one transparent kind, and HD shows no full-screen cards. */
export function calcPresentationForNavigator(presentation?: Presentation): Presentation | undefined {
  const isIos = platform.name === 'ios';
  if (presentation === 'fullScreenModal' && isHdMode()) return isIos ? 'containedTransparentModal' : 'transparentModal';
  if (!isIos && presentation && /transparent/i.test(presentation)) return 'transparentModal';
  return presentation;
}

/** The HD layout never stands upright, whatever side a link asks for. */
export const calcOrientationForNavigator = (orientation: Orientation): Orientation =>
  isHdMode() && !/^landscape/.test(orientation) ? 'landscape' : orientation;
