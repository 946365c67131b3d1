import {device} from '../libraries/device';

/** Which way round a phone lies makes no difference on a desk. */
export const screen = {
  lockOrientation: async (side: string) => device.lock(side.startsWith('LANDSCAPE') ? 'landscape' : 'portrait'),
  resetBrightness: async () => {},
};
