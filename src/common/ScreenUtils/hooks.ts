import {createContext, useContext, useEffect, useState, useSyncExternalStore, type DependencyList} from 'react';
import {DeviceEventEmitter, Dimensions} from 'react-native';
import {isHdMode} from '../../../common/layout';
import {platform} from '../../../common/platform';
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

/** The app's size; the screen is drawn anew when it changes, which it never does in HD. */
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

/** Styles made once; they follow the window only while the resolution mode is "auto". */
export function useStyleSheet<T>(factory: (...scalers: Scalers) => T): T {
  const build = () => factory(scaleSize, scaleSize_portrait, scaleSize_landscape);
  const [styles, setStyles] = useState(build);
  useEffect(() => {
    if (resolutionMode === Resolution.auto) return watchWindow(() => setStyles(build));
    return undefined;
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  return styles;
}

/** Scales the lengths of views that stand in either layout; the page's root names the function. */
export const ScaleSizeContext = createContext<(length: number) => number>(scaleSize_portrait);
export const useScaleSize = () => useContext(ScaleSizeContext);
