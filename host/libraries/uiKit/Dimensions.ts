import {useSyncExternalStore} from 'react';
import {DeviceEventEmitter} from 'react-native';
import {device} from '../device';

const measure = () => ({...device.size, scale: window.devicePixelRatio, fontScale: 1});
type Size = ReturnType<typeof measure>;

let size = measure();
/** The same record until the frame changes. */
function current() {
  const {width, height} = device.size;
  if (width !== size.width || height !== size.height) size = measure();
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
