import {useSyncExternalStore} from 'react';
import {DeviceEventEmitter} from 'react-native';
import {device} from '../device';

const measure = () => ({...device.size, scale: window.devicePixelRatio, fontScale: device.settings.fontScale});
type Size = ReturnType<typeof measure>;

let size = measure();
/** The same record until the frame or the letters change. */
function current() {
  const {width, height} = device.size;
  const {fontScale} = device.settings;
  if (width !== size.width || height !== size.height || fontScale !== size.fontScale) size = measure();
  return size;
}

/** The app fills the phone: window and screen are one. */
export const Dimensions = {
  get: (_: 'window' | 'screen') => current(),
  addEventListener(_type: 'change', listener: (sizes: {window: Size; screen: Size}) => void) {
    let known = current();
    const remove = device.watch(() => {
      if (current() === known) return;
      known = current();
      listener({window: known, screen: known});
    });
    return {remove};
  },
};

// Android's own event for it.
Dimensions.addEventListener('change', () => DeviceEventEmitter.emit('onConfigurationChanged'));

const watch = (listener: () => void) => device.watch(listener);
export const useWindowDimensions = () => useSyncExternalStore(watch, current);
