import {Platform} from 'react-native';

export type PlatformName = 'android' | 'ios' | 'harmony';

/** The platform that the app's logic branches on; read at each use. */
export const platform = {
  get name(): PlatformName {
    return Platform.OS as PlatformName;
  },
};
