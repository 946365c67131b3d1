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

/** The orientation of the screen that contains the view, provided by the stack. */
export const ScreenSide = createContext<Side>(undefined);

/**
 * The size that the view's screen is laid out for. It keeps its orientation while the screen is covered or the phone
 * turns.
 */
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
 * The factory's style sheet, shared by all views that use it, and cached until scale, layout or font changes. Declare
 * the factory at module level, because the cache is keyed by it. It must not read the window's size. A new scale
 * triggers a render only in the resolution mode "auto".
 */
export function useStyleSheet<T>(factory: StyleFactory<T>): T {
  useSyncExternalStore(watchSizeInAutoMode, sheetKey);
  return getSheet(factory);
}

/** Scales the lengths of views that are used in both layouts. The root of the page provides the function. */
export const ScaleSizeContext = createContext<(length: number) => number>(scaleSize_portrait);
export const useScaleSize = () => useContext(ScaleSizeContext);
