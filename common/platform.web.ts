import {NativeModules} from 'react-native';
import type {PlatformName} from './platform';

export type {PlatformName};

/** In a browser, the simulated phone around the app provides the platform. */
export const platform = {
  get name(): PlatformName {
    return NativeModules.Device.platform;
  },
};
