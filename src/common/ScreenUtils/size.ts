import {Dimensions} from 'react-native';
import {isTablet} from 'react-native-device-info';
import {askPhone} from '../../../common/askPhone';
import {isHdMode} from '../../../common/layout';
import {platform} from '../../../common/platform';
import {NativeUtilsModule, type WindowSizeClasses} from '../../../modules/NativeUtilsModule';

export type Size = {width: number; height: number};

/** Points of the designs: the portrait one, and the short side of the landscape one. */
const PORTRAIT = {width: 375, height: 667};
const LANDSCAPE_SHORT = 768;
const REM = 16;

/** In points, like everything here that names no other unit. */
export let SCREEN_WIDTH = 0;
export let SCREEN_HEIGHT = 0;
/** True on every tablet, whatever its layout. */
export let isPad = false;
export let isPortraitTablet = false;
/** Tablets too: what counts is how little height there is for the width. */
export let isSmallScreenPhone = false;

/** What utility classes are resolved with. */
export const styleUnits = {viewportWidth: 0, viewportHeight: 0, designRatio: 1, rem: REM};

/** Points to one design point. `inset` makes the portrait design as high as the screen, in landscape too. */
const factors = {portrait: 0, inset: 0, landscape: 0};
let isLandscape = false;
let appSize: Size = {width: 0, height: 0};
let sizeClasses: Partial<WindowSizeClasses> = {};
const listeners = new Set<() => void>();

/** The shorter and the longer one. */
const sides = ({width, height}: Size) => [Math.min(width, height), Math.max(width, height)] as const;

function measure(given?: Size): Size {
  const screen = Dimensions.get('screen');
  const isHd = isHdMode();
  if (isHd && platform.name === 'ios') {
    const [height, width] = sides(screen);
    return {width, height};
  }
  const isPortraitAndroid = !isHd && platform.name === 'android';
  const fallback = isPortraitAndroid ? Dimensions.get('window') : screen;
  const size = {
    width: given?.width || sizeClasses.widthDp || fallback.width,
    height: given?.height || sizeClasses.heightDp || screen.height,
  };
  if (!isPortraitAndroid) return size;
  // Android may report the sides as they were before the turn.
  const [short, long] = sides(size);
  return isLandscape ? {width: long, height: short} : {width: short, height: long};
}

/** Start-up calls it with the size that it has measured; in HD the width is the long side. */
export function calcAppSize(given?: Size) {
  const isHd = isHdMode();
  if (given) isLandscape = given.width > given.height;
  const {width, height} = measure(given);
  if (isHd) isLandscape = true;
  else if (platform.name !== 'android') isLandscape = width > height;
  console.debug('debug calcAppSize isLandscape : ', isLandscape, ',SCREEN_HEIGHT : ', height, ',SCREEN_WIDTH :', width);

  const [short, long] = sides({width, height});
  factors.landscape = short / LANDSCAPE_SHORT;
  // A game that turns the phone leaves the upright screens below it as they are.
  if (!isLandscape || isHd || !factors.portrait) {
    factors.portrait = Math.min(long / PORTRAIT.height, short / PORTRAIT.width);
    factors.inset = isHd ? short / PORTRAIT.height : factors.portrait;
  }
  const designRatio = isHd ? factors.landscape : factors.portrait;
  Object.assign(styleUnits, {viewportWidth: width, viewportHeight: height, designRatio, rem: REM * designRatio});
  console.debug(
    'debug calcAppSize isLandscape : ',
    isLandscape,
    ',scale_portrait : ',
    factors.portrait,
    ',scale_landscape : ',
    factors.landscape,
  );

  isPad = isTablet();
  isPortraitTablet = isPad && !isHd;
  isSmallScreenPhone = long / short < 1.8;
  if (width === SCREEN_WIDTH && height === SCREEN_HEIGHT) return;
  SCREEN_WIDTH = width;
  SCREEN_HEIGHT = height;
  appSize = {width, height};
  for (const tell of listeners) tell();
}

/** Start-up measures only where the window may still turn; elsewhere the first one who asks does. */
function ensureSize() {
  if (!SCREEN_WIDTH) calcAppSize();
}

export function getFactors() {
  ensureSize();
  return factors;
}

/** The same record until the size changes. */
export function getAppSize(): Readonly<Size> {
  ensureSize();
  return appSize;
}

export function watchAppSize(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

/** Measures the app's size again after the window has changed. */
export async function syncAppExtData(given?: Size): Promise<void> {
  if (platform.name === 'android') {
    const [data, classes] = await Promise.all([
      askPhone(() => NativeUtilsModule?.getAppExtData?.()),
      askPhone(() => NativeUtilsModule?.computeWindowSizeClasses?.()),
    ]);
    if (data) isLandscape = data.isLandscape;
    if (classes) sizeClasses = classes;
    if (classes && classes.widthDp < 1) {
      console.log('windowSizeClasses.widthDp', '获取屏幕宽高异常');
      setTimeout(() => void syncAppExtData(), 200);
      return;
    }
  }
  calcAppSize(given);
}
