import {device} from '../host/libraries/device';
import {isOffline, readNetwork} from './network';

test('a network that stays unknown is not offline', async () => {
  jest.useFakeTimers();
  device.set({platform: 'android'});
  const network = readNetwork();
  device.set({network: 'unknown' as never});
  await jest.advanceTimersByTimeAsync(1000);
  expect(isOffline(await network)).toBe(false);
  jest.useRealTimers();
});
