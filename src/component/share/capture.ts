import type {RefObject} from 'react';
import {PixelRatio, type View} from 'react-native';
import {captureRef} from 'react-native-view-shot';
import {platform} from '../../../common/platform';

/** Pixels of the picture for each point of the view, on every phone. */
const ZOOM = 3;

/**
 * Captures a view, which may be outside of the screen, as a PNG and returns the file's path. The view needs
 * `collapsable={false}`. Sizes are the view's, in points.
 */
export async function capture(view: RefObject<View | null>, {width, height}: {width: number; height: number}) {
  // iOS counts the picture's size in points, Android in pixels.
  const unit = ZOOM / (platform.name === 'ios' ? PixelRatio.get() : 1);
  const address = await captureRef(view, {format: 'png', width: width * unit, height: height * unit});
  // Only Android adds a scheme.
  return address.replace(/^file:\/\//, '');
}
