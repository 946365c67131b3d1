import {NativeModules} from 'react-native';
import type {PlatformName} from './platform';

export type {PlatformName};

/** In a browser the phone around the app says what it is. */
export const platform = {
  get name(): PlatformName {
    return NativeModules.Device.platform;
  },
};
