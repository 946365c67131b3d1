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

  // Off overnight with an empty battery, after which the device's clock starts in the past.
  device.reboot();
  setClock(-500);
  jest.advanceTimersByTime(MINUTE);
  clock = await start();
  expect(clock.getServerTime()).toBe(SERVER + 2 * MINUTE + DAY);
});

test.each([
  {on: MINUTE, clock: 'right', days: 0},
  {on: 60 * MINUTE, clock: 'right', days: 0},
  {on: 60 * MINUTE, clock: 'as wrong as before', days: 3},
  {on: MINUTE, clock: 'right again', days: 3},
  {on: 60 * MINUTE, clock: 'right again', days: -9999},
])(
  'after a night without power and $on ms offline it is today, if the clock that was $days days ahead is $clock',
  async ({on, clock: state, days}) => {
    jest.useFakeTimers({now: SERVER + days * DAY});
    device.reboot();
    jest.advanceTimersByTime(30 * MINUTE);
    let clock = await start();
    clock.saveServerTime(Date.now() - days * DAY);
    await jest.advanceTimersByTimeAsync(0);

    jest.advanceTimersByTime(DAY);
    device.reboot();
    if (state === 'right again') setClock(-days);
    jest.advanceTimersByTime(on);
    clock = await start();
    expect(clock.getServerTime()).toBe(SERVER + 30 * MINUTE + DAY + on);

    // A clock that was set ahead while the app was running is no restart for the next run.
    clock.saveServerTime(Date.now());
    await jest.advanceTimersByTimeAsync(0);
    await leaveAndReturn(() => setClock(2));
    clock = await start();
    expect(clock.getServerTime()).toBe(Date.now() - 2 * DAY);
  },
);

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
