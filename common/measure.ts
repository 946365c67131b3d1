import {Dimensions} from 'react-native';
import {delay} from 'es-toolkit/promise';
import {NativeUtilsModule} from '../modules/NativeUtilsModule';
import {ScreenModule, type ScreenSide} from '../modules/ScreenModule';
import {ZorNativeModule} from '../modules/ZorNativeModule';
import {askPhone} from './askPhone';

export type Size = {width: number; height: number};
export const larger = (kept: Size, size: Size) => (size.width * size.height > kept.width * kept.height ? size : kept);

/** In ms. */
const PAUSE = 50;
/** A window that has not turned after this many tries won't turn, for example in split screen. */
const MAX_TRIES = 60;

async function readWindow(caller: 'checkHd' | 'checkPortrait') {
  const sizeClasses = await askPhone(() => NativeUtilsModule?.computeWindowSizeClasses?.());
  const appExtData = await askPhone(() => NativeUtilsModule?.getAppExtData?.());
  const [screen, window] = [Dimensions.get('screen'), Dimensions.get('window')];
  console.log(
    `debug ${caller} windowSizeClasses : `,
    sizeClasses,
    ',appExtData : ',
    appExtData,
    ',screen : ',
    screen,
    ',window : ',
    window,
  );
  const {widthDp, heightDp} = sizeClasses ?? {widthDp: 0, heightDp: 0};
  return {width: widthDp, height: heightDp, isKnown: widthDp > 1, screen, window};
}

/** Returns false if the host cannot turn the screen. The window is then used as it is. */
async function turn(side: ScreenSide) {
  const canTurn = await askPhone(() => ScreenModule?.lockOrientation?.(side).then(() => true));
  await delay(PAUSE);
  return canTurn ?? false;
}

/**
 * Waits until the window is in landscape, or won't turn. `isScreenTrue`: whether the reported screen size is used; some
 * makers report one that the app never gets.
 */
export async function measureLandscape(isScreenTrue: boolean): Promise<Size> {
  let kept = {width: 0, height: 0};
  for (let tries = 1; ; tries++) {
    const {width, height, isKnown, screen, window} = await readWindow('checkHd');
    if (isKnown) kept = larger(kept, {width, height});
    if (isScreenTrue) kept = larger(kept, screen);
    kept = larger(kept, window);

    const isUpright = width < height || (width < 1 && screen.width < screen.height);
    if (isUpright && tries < MAX_TRIES && (await turn('LANDSCAPE'))) continue;
    return {width: Math.max(kept.width, kept.height), height: Math.min(kept.width, kept.height)};
  }
}

/** Waits until the window is in portrait, or won't turn. A tablet then switches to HD. */
export async function measurePortrait(setHdMode: (isHd: boolean) => void): Promise<Size> {
  const isTablet = await askPhone(() => ZorNativeModule?.isTablet?.());
  for (let tries = 1; ; tries++) {
    const {width, height, isKnown} = await readWindow('checkPortrait');
    const isWide = isKnown && width > height;
    if (isWide && tries < MAX_TRIES && ((await turn('PORTRAIT')) || isTablet)) continue;
    if (isWide && isTablet) setHdMode(true);
    return {width, height};
  }
}
