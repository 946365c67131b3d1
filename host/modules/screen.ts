import {device} from '../libraries/device';

/** Both landscape orientations are the same here. */
export const screen = {
  lockOrientation: async (side: string) => device.lock(side.startsWith('LANDSCAPE') ? 'landscape' : 'portrait'),
  resetBrightness: async () => {},
};
