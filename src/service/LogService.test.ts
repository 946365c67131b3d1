import blob from 'react-native-blob-util';
import '../../host/errorUtils';
import {device} from '../../host/libraries/device';
import {APP_ACTIVE_TIMESTAMP} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {connectBackend, pass, settle, signInGuest} from '#/testing';
import {getLogFilePath} from '#/utils/FileUtils';
import type {LogService as Service} from './LogService';

const folder = getLogFilePath();
let LogService: typeof Service;

const reasons = (opening: string) =>
  device.events.map(({properties}) => String(properties.fail_reason)).filter(reason => reason.startsWith(opening));
const uploads = () => reasons('app_xlog log_uid : ').length;
async function start() {
  await TaskManager.getInstance().sendTask(TaskCond.PermissionInit);
  await settle();
}
const fail = (error: Error) => window.dispatchEvent(new ErrorEvent('error', {error}));

beforeAll(async () => {
  await connectBackend();
  await signInGuest();
  jest.useFakeTimers();
  DataDB.setItem(APP_ACTIVE_TIMESTAMP, Date.now() - 12_000);
  // The module starts its work when it loads.
  ({LogService} = jest.requireActual<typeof import('./LogService')>('./LogService'));
  await pass(1000);
});
afterAll(() => jest.useRealTimers());

test('a start soon after the last heartbeat is reported as a kill', () => {
  expect(reasons('Kill and restart')).toEqual(['Kill and restart : 12000']);
  expect(DataDB.getItem(APP_ACTIVE_TIMESTAMP)).toBe(String(Date.now()));
});

test('only after a fatal error does the next start upload the log files, once', async () => {
  const handle = (
    globalThis as unknown as {ErrorUtils: import('react-native').ErrorUtils}
  ).ErrorUtils.getGlobalHandler();
  handle(new TypeError('a small one'), false);
  expect(device.running).toBe(true);
  await start();
  expect(uploads()).toBe(0);

  // Only a notice of the browser, not an error.
  window.dispatchEvent(new ErrorEvent('error', {message: 'ResizeObserver loop'}));
  expect(device.running).toBe(true);
  fail(new RangeError('a big one'));
  expect(device.running).toBe(false);
  expect(device.log).toEqual(
    expect.arrayContaining(['crash report: TypeError: a small one', 'crash report: RangeError: a big one']),
  );
  await blob.fs.writeFile(`${folder}notes.txt`, 'no log file');
  await start();
  expect(uploads()).toBe(1);
  const [address = ''] = /http\S+$/.exec(reasons('app_xlog')[0]!) ?? [];
  const text = await (await fetch(address)).text();
  expect(text).toContain('App Error: TypeError -> \nTypeError: a small one');
  expect(text).toContain('App Error(Fatal): RangeError -> \nRangeError: a big one');
  await start();
  await pass(20_000);
  await settle();
  expect(uploads()).toBe(1);
});

test('the server can ask for the log files of a user; an upload that it refuses fails', async () => {
  const before = uploads();
  await admin('kid', {set: {debug: ['isAutoXLogUpload']}});
  await start();
  expect(LogService.checkSwitchDebug('isAutoXLogUpload')).toBe(true);
  expect(uploads()).toBe(before);
  await pass(20_000);
  await settle();
  expect(uploads()).toBe(before + 1);

  await admin('next', {match: '/get_user_oss_upload_token', code: 1102});
  await expect(LogService.uploadXlog()).rejects.toThrow('The server lets no log file in');
  expect(uploads()).toBe(before + 1);
});
