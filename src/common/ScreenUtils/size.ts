import {DeviceEventEmitter, Dimensions} from 'react-native';
import {isTablet} from 'react-native-device-info';
import {askPhone} from '../../../common/askPhone';
import {isHdMode} from '../../../common/layout';
import {platform} from '../../../common/platform';
import {NativeUtilsModule, type WindowSizeClasses} from '../../../modules/NativeUtilsModule';
import {signal} from '#/common/observable';
import {DeviceEvent} from '#/data/EventNames';

export type Size = {width: number; height: number};
/** The orientation that a screen requests; undefined uses the window as it is. */
export type Side = 'portrait' | 'landscape' | undefined;

/** Sizes of the designs, in points: the portrait design, and the short side of the landscape design. */
const PORTRAIT = {width: 375, height: 667};
const LANDSCAPE_SHORT = 768;
const REM = 16;
/** In ms. A window that has not turned by then won't turn, for example in split screen or on some iPads. */
const TURN_TIMEOUT = 1000;

/** True on every tablet, whatever its layout. */
export let isPad = false;
export let isPortraitTablet = false;
/** Can be true for tablets too: it depends only on the ratio of the sides. */
export let isSmallScreenPhone = false;

/** The units that utility classes are resolved with. */
export const styleUnits = {viewportWidth: 0, viewportHeight: 0, designRatio: 1, rem: REM};

/** Points per design point. `inset` makes the portrait design as high as the screen, even in landscape. */
const factors = {portrait: 0, inset: 0, landscape: 0};
let isLandscape = false;
/** In points, like all lengths here that have no other unit. */
let appSize: Size = {width: 0, height: 0};
/**
 * The size that screens of each orientation are laid out for. For the window's own orientation it is the same object as
 * `appSize`.
 */
let sizes = {portrait: appSize, landscape: appSize};
/** Requested by the top screen. */
let askedSide: Side;
let keepsSide = false;
let turning: ReturnType<typeof setTimeout> | undefined;
let sizeClasses: Partial<WindowSizeClasses> = {};
const changes = signal();
export const watchAppSize = changes.subscribe;

/** The shorter side first. */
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
  // Android may still report the sides from before the turn.
  const [short, long] = sides(size);
  return isLandscape ? {width: long, height: short} : {width: short, height: long};
}

/** Start-up passes the size that it has measured. In HD, the width is the long side. */
export function calcAppSize(given?: Size) {
  const isHd = isHdMode();
  if (given) isLandscape = given.width > given.height;
  const {width, height} = measure(given);
  if (isHd) isLandscape = true;
  else if (platform.name !== 'android') isLandscape = width > height;
  console.debug('debug calcAppSize isLandscape : ', isLandscape, ',SCREEN_HEIGHT : ', height, ',SCREEN_WIDTH :', width);

  const [short, long] = sides({width, height});
  factors.landscape = short / LANDSCAPE_SHORT;
  // If a game turns the phone, the portrait screens below it keep their scale.
  if (!isLandscape || isHd || !factors.portrait) {
    factors.portrait = Math.min(long / PORTRAIT.height, short / PORTRAIT.width);
    factors.inset = isHd ? short / PORTRAIT.height : factors.portrait;
    isSmallScreenPhone = long / short < 1.8;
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
  const before = appSize;
  appSize = recordOf(width, height);
  if (isHd) sizes = {portrait: appSize, landscape: appSize};
  else if (!isLandscape) sizes = {portrait: appSize, landscape: recordOf(long, short)};
  else sizes = {portrait: sizes.portrait.width ? sizes.portrait : recordOf(short, long), landscape: appSize};
  if (!before.width) followWindow();
  if (appSize === before) return;
  // A busy phone can turn later than `TURN_TIMEOUT`.
  if (askedSide && sizes[askedSide] === appSize) keepsSide = false;
  awaitTurn();
  changes.send();
}

/** Reuses the object of a known size, so that a turn doesn't rerender views whose own size stays the same. */
const recordOf = (width: number, height: number): Size =>
  Object.values(sizes).find(size => size.width === width && size.height === height) ?? {width, height};

/**
 * Screens are laid out for their own orientation at once. If the window doesn't turn in time, they use the window's.
 */
function awaitTurn() {
  clearTimeout(turning);
  if (keepsSide || !askedSide || sizes[askedSide] === appSize) return;
  turning = setTimeout(() => {
    keepsSide = true;
    changes.send();
  }, TURN_TIMEOUT);
}

/** The stack calls it for each screen that becomes the top screen. */
export function askForSide(side: Side) {
  if (side === askedSide) return;
  askedSide = side;
  ensureSize();
  awaitTurn();
  changes.send();
}

/** Updates the size when the window changes. Called at the first measurement. */
function followWindow() {
  // In HD the size never changes.
  const follows = (isAndroid: boolean) => !isHdMode() && isAndroid === (platform.name === 'android');
  // Android's event contains no size, so it is requested.
  DeviceEventEmitter.addListener(DeviceEvent.onConfigurationChanged, () => follows(true) && void syncAppExtData());
  Dimensions.addEventListener('change', ({window}) => follows(false) && void syncAppExtData(window));
}

/** Start-up measures only if the window may still turn. Otherwise the first caller triggers the measurement. */
function ensureSize() {
  if (!appSize.width) calcAppSize(Dimensions.get('window'));
}

export function getFactors() {
  ensureSize();
  return factors;
}

/**
 * The window's size, for handlers, effects and services. Views call `useDimensions`. Returns the same object until the
 * size changes.
 */
export function getAppSize(): Readonly<Size> {
  ensureSize();
  return appSize;
}

/** Changes with everything that scaled lengths depend on, but not when the phone turns. */
export function sheetKey() {
  ensureSize();
  const {width, height} = sizes.portrait;
  return `${width} ${height} ${factors.landscape}`;
}

/**
 * The size that screens of this orientation are laid out for. Views outside the stack use the orientation of the top
 * screen.
 */
export function sizeOn(side: Side = askedSide): Readonly<Size> {
  ensureSize();
  return side && !keepsSide ? sizes[side] : appSize;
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
