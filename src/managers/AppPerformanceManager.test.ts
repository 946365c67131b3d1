import blob from 'react-native-blob-util';
import {device} from '../../host/libraries/device';
import {RamModule} from '../../modules/RamModule';
import {APP_START_TIMESTAMP, COCOS_PAGE_OPEN_TIMES} from '#/common/StorageKeys';
import {GLOBAL} from '#/common/Global';
import {DataDB} from '#/service/DataDB';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {AppPerformanceManager} from './AppPerformanceManager';

const START = 1_000_000;
const second = (seconds: number) => jest.setSystemTime(START + seconds * 1000);
/** The marks since the last call: name and figures. */
async function marks() {
  await jest.advanceTimersByTimeAsync(0);
  return device.events.splice(0).map(({properties}) => {
    const {_element_name, _element_type, _element_content, client_timestamp, ...figures} = properties;
    return [_element_name, figures];
  });
}
/** Simulates a new process, whose start time the host stores. */
function launch(seconds: number) {
  second(seconds);
  DataDB.setItem(APP_START_TIMESTAMP, START + seconds * 1000);
  const manager = new AppPerformanceManager();
  manager.uploadAppRunningTimestamp();
  return manager;
}

beforeEach(() => {
  jest.useFakeTimers({now: START});
  DataDB.removeAllItems();
  device.events.length = 0;
  device.set({platform: 'ios', appState: 'active', freeBytes: 1_234_567_890});
});

test('the next start reports the last run once, without its time in the background', async () => {
  const run = launch(0);
  for (let games = 0; games < 3; games++) run.setCocosPageOpen();
  second(10);
  device.sleep();
  second(25);
  device.set({appState: 'active'});
  // Some platforms skip "inactive". Such a time in the background is not subtracted.
  device.set({appState: 'background'});
  second(30);
  device.set({appState: 'active'});
  second(40);
  device.sleep();
  expect(await marks()).toEqual([]);
  expect(LocalStorageHelper.appRunningTimestamp).toBe(25_000);

  launch(100);
  const status = {appRunningTimestamp: 25_000, cocosPageOpenTimes: 3, memoryUsage: '1234.57'};
  expect(await marks()).toEqual([['AppRunningPerformanceStatus', status]]);
  expect([LocalStorageHelper.appRunningTimestamp, DataDB.getItem(COCOS_PAGE_OPEN_TIMES)]).toEqual([0, '0']);
  launch(200);
  expect(await marks()).toEqual([]);
});

test.each([
  ['android', undefined, '1234.57'],
  ['harmony', undefined, 0],
  ['ios', new Error('refused'), 'unknown'],
] as const)('free storage on %s, after %s', async (platform, failure, memoryUsage) => {
  device.set({platform});
  if (failure) jest.spyOn(blob.fs, 'df').mockRejectedValueOnce(failure);
  LocalStorageHelper.appRunningTimestamp = 5;
  launch(0);
  expect(await marks()).toEqual([
    ['AppRunningPerformanceStatus', {appRunningTimestamp: 5, cocosPageOpenTimes: 0, memoryUsage}],
  ]);
});

test('the time to the home counts from the process start, or from the launch if that is not stored', async () => {
  const run = launch(0);
  second(4);
  expect(run.getAppStartToHomePageTimestamp()).toBe(4000);
  GLOBAL.finishedV7AppGuide = true;
  second(9);
  run.getAppStartToHomePageTimestamp();
  expect(await marks()).toEqual([
    ['AppStartToHomePageTimestamp', {startToHomeTimestamp: 4000, afterUserGuide: false}],
    ['AppStartToHomePageTimestamp', {startToHomeTimestamp: 9000, afterUserGuide: true}],
  ]);
  DataDB.setItem(APP_START_TIMESTAMP, '');
  const unnoted = new AppPerformanceManager();
  second(11);
  expect(unnoted.getAppStartToHomePageTimestamp()).toBe(2000);
});

test('the RAM is reported once a minute, and a failed reading is skipped', async () => {
  const read = jest
    .spyOn(RamModule!, 'getAllRamInfo')
    .mockResolvedValue({totalMemory: 4, usedMemory: 2, appUsedMemory: 1});
  read.mockRejectedValueOnce(new Error('busy'));
  await launch(0).getMemoryUsage();
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await marks()).toEqual([]);
  await jest.advanceTimersByTimeAsync(60_000);
  device.set({platform: 'harmony'});
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await marks()).toEqual([
    ['AppRAMUsage', {totalRAM: 4, appUsedRAM: 2}],
    ['AppRAMUsage', {totalRAM: 4, appUsedRAM: 1}],
  ]);
});
