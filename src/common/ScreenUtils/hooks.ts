import {createContext, useContext, useEffect, useSyncExternalStore, type DependencyList} from 'react';
import {DeviceEventEmitter, Dimensions} from 'react-native';
import {isHdMode} from '../../../common/layout';
import {platform} from '../../../common/platform';
import {appFont} from '#/common/appFont';
import {DeviceEvent} from '#/data/EventNames';
import {Resolution} from '#/data/Enumerations';
import {scaleSize, scaleSize_landscape, scaleSize_portrait} from './scale';
import {getAppSize, syncAppExtData, watchAppSize, type Size} from './size';

let resolutionMode: Resolution = Resolution.default;
export const getResolutionMode = () => resolutionMode;
export function setResolutionMode(mode: Resolution) {
  resolutionMode = mode;
}

/** Android names no size: it has to be asked. */
function watchWindow(listener: (size?: Size) => void) {
  const subscription =
    platform.name === 'android'
      ? DeviceEventEmitter.addListener(DeviceEvent.onConfigurationChanged, () => listener())
      : Dimensions.addEventListener('change', ({window}) => listener(window));
  return () => subscription.remove();
}

/** The layout never changes during a run. */
export {isHdMode as useHdMode};

/** The app's size; the component re-renders when it changes, which it never does in HD. */
export function useDimensions(dependencies: DependencyList = []) {
  useEffect(() => {
    if (!isHdMode()) return watchWindow(size => void syncAppExtData(size));
    return undefined;
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, dependencies);
  const {width, height} = useSyncExternalStore(watchAppSize, getAppSize);
  return {width, height, isLandscape: width > height};
}

type Scalers = [typeof scaleSize, typeof scaleSize_portrait, typeof scaleSize_landscape];
type StyleFactory<T> = (...scalers: Scalers) => T;

let cache = {key: '', sheets: new WeakMap<StyleFactory<unknown>, unknown>()};

function getSheet<T>(factory: StyleFactory<T>): T {
  const {width, height} = getAppSize();
  const key = `${width} ${height} ${isHdMode()} ${appFont()}`;
  if (key !== cache.key) cache = {key, sheets: new WeakMap()};
  const {sheets} = cache;
  if (!sheets.has(factory)) sheets.set(factory, factory(scaleSize, scaleSize_portrait, scaleSize_landscape));
  return sheets.get(factory) as T;
}

const watchSizeInAutoMode = (listener: () => void) =>
  resolutionMode === Resolution.auto ? watchAppSize(listener) : () => {};

/**
 * The factory's sheet, shared by all its views and cached while size, layout and font stay the same; so declare the
 * factory at module level. A new size triggers a render only in the resolution mode "auto".
 */
export function useStyleSheet<T>(factory: StyleFactory<T>): T {
  useSyncExternalStore(watchSizeInAutoMode, getAppSize);
  return getSheet(factory);
}

/** Scales the lengths of views that stand in either layout; the page's root names the function. */
export const ScaleSizeContext = createContext<(length: number) => number>(scaleSize_portrait);
export const useScaleSize = () => useContext(ScaleSizeContext);
