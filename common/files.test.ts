import blob from 'react-native-blob-util';
import {download, joinInside} from './files';

const {fs} = blob;

test('an untrusted name cannot lead out of its folder', () => {
  expect(joinInside('/data/files', 'v1')).toBe('/data/files/v1');
  expect(joinInside('/data/files/', 'a/../b..c/')).toBe('/data/files/a/../b..c/');
  for (const name of ['..', '../files-2/v1', 'a/../../b', './../b', '', 'a/..']) {
    expect(() => joinInside('/data/files', name)).toThrow('leads out');
  }
});

test('a download fails on an error status, and is cancelled if it stalls', async () => {
  const server = await startBackend();
  const path = '/data/files/health.txt';
  await expect(download({url: `${server}/https-cdn/none`, path})).rejects.toThrow('404');
  expect(await fs.exists(path)).toBe(false);

  await admin('next', {match: 'health.txt', silent: true});
  jest.useFakeTimers({doNotFake: ['nextTick', 'setImmediate']});
  const failure = download({url: `${server}/https-cdn/static/health.txt`, path}).catch((error: Error) => error.message);
  await jest.advanceTimersByTimeAsync(30_000);
  expect(await failure).toBe('canceled');
  jest.useRealTimers();
  await admin('reset', {});

  const onProgress = jest.fn();
  await download({url: `${server}/https-cdn/static/health.txt`, path, onProgress});
  expect(onProgress).toHaveBeenLastCalledWith(1);
  expect(await fs.readFile(path, 'utf8')).toContain('ok');
});
