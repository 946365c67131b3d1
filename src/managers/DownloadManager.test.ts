import disk from 'node:fs';
import blob from 'react-native-blob-util';
import {device} from '../../host/libraries/device';
import {LOCAL_RESOURCE_PATH} from '#/common/Constants';
import {getWritablePath} from '#/utils/FileUtils';
import {DownloadManager, type DownloadRequest} from './DownloadManager';

const {fs} = blob;
const MD5 = 'eff5bc1ef8ec9d03e640fc4370f5eacd';
const WRONG = 'f'.repeat(32);

let server = '';
const url = () => `${server}/https-cdn/static/health.txt`;
const countRequests = async () => (await readLog()).requests.length;

let manager: DownloadManager;
beforeEach(async () => {
  server = await startBackend();
  await admin('reset');
  manager = new DownloadManager();
});
afterEach(() => device.set({network: 'wifi', freeBytes: 9_000_000_000}));

/** All values that a caller gets, from the callbacks and then from the promise. */
async function ask(request: Partial<DownloadRequest> & {filePath: string}) {
  const heard: string[] = [];
  const hear = (what: unknown) => void heard.push(String(what));
  const callbackObj = {onProgress: hear, onSuccess: hear, onError: hear};
  await manager.downloadFile({url: url(), ...request, callbackObj}).then(hear, hear);
  return heard.join(' | ');
}

type Circumstances = {old?: string; http?: number} & Partial<typeof device.settings>;
const cases: [what: string, md5: string | undefined, Circumstances, heard: string, requests: number][] = [
  ['a new file', MD5, {}, '0 | 1 | 1 | true | true', 1],
  ['a new file without a checksum', undefined, {}, '0 | 1 | 1 | true | true', 1],
  ['a file that is there', MD5, {old: 'ok\n', network: 'none'}, '1 | true | true', 0],
  ['a damaged one', MD5, {old: 'o'}, '0 | 1 | 1 | true | true', 1],
  ['another one than asked for', WRONG, {}, `0 | 1 | download fail, md5 check fail : ${WRONG} -> ${MD5}`, 1],
  ['an error page, found by its md5', MD5, {http: 503}, '0 | 1 | download fail, md5 check fail', 1],
  ['an error page', undefined, {http: 503}, '0 | 1 | Error: 503 for', 1],
  ['no network', MD5, {network: 'none'}, '0 | 网络状态不好,下载失败', 0],
  ['a full disk', MD5, {freeBytes: 1}, '0 | 1 | Error: ENOSPC', 1],
];
test.each(cases)('%s', async (what, md5, {old, http, ...settings}, expected, requests) => {
  const filePath = getWritablePath(`downloads/${what}`);
  if (old) await fs.writeFile(filePath, old);
  if (http) await admin('next', {match: 'health.txt', http});
  device.set(settings);
  const heard = await ask({md5, filePath});
  device.set({network: 'wifi'});
  expect(heard).toContain(expected);
  expect(await countRequests()).toBe(requests);
  expect(await fs.exists(filePath)).toBe(heard.endsWith('true'));
});

test('concurrent callers share one download, and watchers are notified of the next one too', async () => {
  const filePath = getWritablePath('shared');
  const heard: unknown[] = [];
  const stop = manager.addCallback(
    url(),
    filePath,
    result => heard.push(result),
    error => heard.push(error),
  );
  const request = jest.spyOn(window, 'fetch');
  const faulty = manager.downloadFile({
    url: url(),
    filePath,
    callbackObj: {
      onSuccess() {
        throw new Error('A closed page');
      },
    },
  });
  expect(await Promise.all([faulty, ask({filePath}), ask({filePath})])).toEqual([
    true,
    '0 | 0 | 1 | 1 | true | true',
    '0 | 0 | 1 | 1 | true | true',
  ]);
  const headers = expect.objectContaining({'x-referer': expect.stringContaining('?app_version=')});
  expect(request).toHaveBeenCalledWith(url(), expect.objectContaining({headers}));
  expect([await countRequests(), manager.checkDownload(url(), filePath), heard]).toEqual([1, false, [true]]);

  await fs.unlink(filePath);
  await admin('next', {match: 'health.txt', silent: true});
  const cancelled = ask({filePath});
  while ((await countRequests()) < 2) await null;
  manager.cancelDownload(url(), filePath);
  expect(await cancelled).toBe('0 | cancelled | cancelled');
  stop();
  await ask({filePath});
  expect(heard).toEqual([true, 'cancelled']);
});

test('a retry from onError starts a new download', async () => {
  const filePath = getWritablePath('again');
  await admin('next', {match: 'health.txt', http: 503});
  const again = new Promise(onSuccess => {
    const onError = () => void manager.downloadFile({url: url(), filePath, callbackObj: {onSuccess}});
    void manager.downloadFile({url: url(), filePath, callbackObj: {onError}});
  });
  expect(await again).toBe(true);
});

test('a file that ships with the app needs no network', async () => {
  const [name] = disk.readdirSync(`content/out/package/${LOCAL_RESOURCE_PATH}`);
  const filePath = getWritablePath(name);
  device.set({network: 'none'});
  expect(await ask({filePath, copyLocalAsset: true, md5: name!.split('.')[0]})).toBe('1 | true | true');
  expect(await fs.hash(filePath, 'md5')).toBe(name!.split('.')[0]);
});
