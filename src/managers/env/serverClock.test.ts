import {device} from '../../../host/libraries/device';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const SERVER = Date.UTC(2026, 5, 1);

const setClock = (days: number) => jest.setSystemTime(Date.now() + days * DAY);

/** Simulates a new process of the app. The phone's state and the storage are kept. */
async function start() {
  jest.resetModules();
  await jest.requireActual<typeof import('../../../host/libraries/mmkv')>('../../../host/libraries/mmkv').loadStorage();
  const clock = jest.requireActual<typeof import('./serverClock')>('./serverClock');
  await clock.updateTime();
  return clock;
}

async function leaveAndReturn(meanwhile = () => {}) {
  device.set({appState: 'background'});
  meanwhile();
  device.set({appState: 'active'});
  await jest.advanceTimersByTimeAsync(0);
}

test('the time follows the server, whatever happens to the device and its clock', async () => {
  jest.useFakeTimers({now: SERVER - 40 * DAY});
  device.reboot();
  jest.advanceTimersByTime(DAY);

  let clock = await start();
  expect(clock.getServerTime()).toBe(Date.now());
  // The network sets the device's clock while the app is in front, right before the reply.
  setClock(3);
  clock.saveServerTime(SERVER);
  expect(clock.getServerTime()).toBe(SERVER);
  await jest.advanceTimersByTimeAsync(MINUTE);
  expect(clock.getServerTime()).toBe(SERVER + MINUTE);

  for (const days of [90, -60]) {
    await leaveAndReturn(() => setClock(days));
    expect(clock.getServerTime()).toBe(SERVER + MINUTE);
  }

  jest.advanceTimersByTime(DAY);
  clock = await start();
  expect(clock.getServerTime()).toBe(SERVER + MINUTE + DAY);

  // It is unknown how long the device was off.
  device.reboot();
  setClock(-5);
  jest.advanceTimersByTime(MINUTE);
  clock = await start();
  expect(clock.getServerTime()).toBe(SERVER + MINUTE);
});

test('what older versions have stored counts, and a kill during a save does not shift the time', async () => {
  jest.useFakeTimers({now: SERVER});
  device.reboot();
  jest.advanceTimersByTime(MINUTE);
  const stored = {current_server_time_key: SERVER - DAY, current_system_elapsed_time_key: MINUTE};
  for (const [key, time] of Object.entries(stored)) localStorage.setItem(`store/${key}`, JSON.stringify(String(time)));
  let clock = await start();
  expect(clock.getServerTime()).toBe(SERVER - DAY);

  jest.advanceTimersByTime(9 * DAY);
  const write = jest.spyOn(Storage.prototype, 'setItem').mockImplementation();
  write.mockImplementationOnce((key, text) => void Object.assign(localStorage, {[key]: text}));
  clock.saveServerTime(SERVER + 9 * DAY);
  await jest.advanceTimersByTimeAsync(0);
  write.mockRestore();
  clock = await start();
  expect(clock.getServerTime()).toBe(SERVER + 9 * DAY);
});
