/*
 * Runs the phone's model on a fake clock and checks how locks, the back key and a new start change
 * its side, size and running state.
 */
import {Device, layouts} from './Device';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a lock turns the phone a moment later, and the notch moves with it', () => {
  const device = new Device(() => window);
  const seen: object[] = [];
  const stop = device.watch(() => seen.push({...device.size, ...device.insets}));

  // Some callers ask again every 50 ms until the window has turned; the last word counts.
  device.lock('portrait');
  jest.advanceTimersByTime(50);
  // The delay of 100 ms still counts from the first call, so the phone turns 50 ms from here.
  device.lock('landscape');
  expect(device.size).toEqual({width: 390, height: 844});
  jest.advanceTimersByTime(50);
  expect(seen).toEqual([{width: 844, height: 390, top: 0, right: 16, bottom: 0, left: 24}]);

  device.set({refusesToTurn: true});
  device.lock('portrait');
  jest.runAllTimers();
  expect(device.size.width).toBe(844);
  stop();
});

test('a back key without a handler closes the app, and the next start is upright', () => {
  const device = new Device(() => window);
  // A cancelled event makes `dispatchEvent` return false, which the device takes as a handled key.
  const take = (event: Event) => event.preventDefault();
  window.addEventListener('hardwareBackPress', take);
  device.pressBack();
  expect(device.running).toBe(true);

  window.removeEventListener('hardwareBackPress', take);
  // What the app asked for just before its end must not turn the next one.
  device.lock('landscape');
  device.pressBack();
  expect(device.running).toBe(false);
  device.start();
  // A turn that was still pending would happen here and make the side landscape.
  jest.runAllTimers();
  expect(device.settings).toMatchObject({side: 'portrait', appState: 'active'});
  expect(device.running).toBe(true);
});

test('a tablet starts in landscape', () => {
  const device = new Device(() => null, layouts.tablet);
  // Moves it off its starting side, so that the size proves the start has turned it back.
  device.set({side: 'portrait'});
  device.start();
  expect(device.size).toEqual({width: 1280, height: 800});
});
