import {createContext, useContext, useSyncExternalStore} from 'react';
import {isHdMode} from '../../../common/layout';
import {appFont} from '#/common/appFont';
import {Resolution} from '#/data/Enumerations';
import {scaleSize, scaleSize_landscape, scaleSize_portrait} from './scale';
import {getAppSize, sheetKey, sizeOn, watchAppSize, type Side} from './size';

let resolutionMode: Resolution = Resolution.default;
export const getResolutionMode = () => resolutionMode;
export function setResolutionMode(mode: Resolution) {
  resolutionMode = mode;
}

/** The layout never changes during a run. */
export {isHdMode as useHdMode};

/** The side of the screen that a view belongs to; the stack provides it. */
export const ScreenSide = createContext<Side>(undefined);

/** The size that the view's screen is laid out for. A screen keeps its side while it is covered or the phone turns. */
export function useDimensions() {
  const side = useContext(ScreenSide);
  const {width, height} = useSyncExternalStore(watchAppSize, () => sizeOn(side));
  return {width, height, isLandscape: width > height};
}

/** False while the phone still has to turn for the view's screen. */
export function useHasTurned() {
  const side = useContext(ScreenSide);
  return useSyncExternalStore(watchAppSize, () => sizeOn(side) === getAppSize());
}

type Scalers = [typeof scaleSize, typeof scaleSize_portrait, typeof scaleSize_landscape];
type StyleFactory<T> = (...scalers: Scalers) => T;

let cache = {key: '', sheets: new WeakMap<StyleFactory<unknown>, unknown>()};

function getSheet<T>(factory: StyleFactory<T>): T {
  const key = `${sheetKey()} ${isHdMode()} ${appFont()}`;
  if (key !== cache.key) cache = {key, sheets: new WeakMap()};
  const {sheets} = cache;
  if (!sheets.has(factory)) sheets.set(factory, factory(scaleSize, scaleSize_portrait, scaleSize_landscape));
  return sheets.get(factory) as T;
}

const watchSizeInAutoMode = (listener: () => void) =>
  resolutionMode === Resolution.auto ? watchAppSize(listener) : () => {};

/**
 * The factory's sheet, shared by all its views and cached while scale, layout and font stay the same; so declare the
 * factory at module level. It must not read the window's size. A new scale triggers a render only in the resolution
 * mode "auto".
 */
export function useStyleSheet<T>(factory: StyleFactory<T>): T {
  useSyncExternalStore(watchSizeInAutoMode, sheetKey);
  return getSheet(factory);
}

/** Scales the lengths of views that stand in either layout; the page's root names the function. */
export const ScaleSizeContext = createContext<(length: number) => number>(scaleSize_portrait);
export const useScaleSize = () => useContext(ScaleSizeContext);
