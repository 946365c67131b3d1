import {device} from './device';
import blob from './blobUtil';
import {address} from './files';
import {unzip} from './zipArchive';

const {fs} = blob;

/** One file "图/一.txt", its name in GBK; and one that names itself "../x". */
const ZIP =
  'UEsDBBQAAAAAAAAAIQC379yDAQAAAAEAAAAJAAAAzbwv0rsudHh0MVBLAQIUAxQAAAAAAAAAIQC379yDAQAAAAEAAAAJAAAAAAAAAAAAAACAAQAAAADNvC/Suy50eHRQSwUGAAAAAAEAAQA3AAAAKAAAAAAA';
const ZIP_OUTSIDE =
  'UEsDBBQAAAAAAAAAIQC379yDAQAAAAEAAAAEAAAALi4veDFQSwECFAMUAAAAAAAAACEAt+/cgwEAAAABAAAABAAAAAAAAAAAAAAAgAEAAAAALi4veFBLBQYAAAAAAQABADIAAAAjAAAAAAA=';

afterEach(() => device.set({network: 'wifi', freeBytes: 9_000_000_000}));

test('a moved folder replaces the old one completely', async () => {
  await fs.writeFile('/data/files/old/a.txt', 'old');
  await fs.writeFile('/data/files/old/gone.txt', 'old');
  await fs.writeFile('/data/files/new/a.txt', 'new');
  await fs.writeFile('/data/files/new-er/b.txt', 'neighbour');
  await fs.mv('/data/files/new/', 'file:///data/files/old');
  expect(await fs.ls('/data/files')).toEqual(['new-er', 'old']);
  expect(await fs.ls('/data/files/old')).toEqual(['a.txt']);
  expect(await fs.readFile('/data/files/old/a.txt')).toBe('new');

  // An emptied folder stays, and only folders can be listed.
  await fs.unlink('/data/files/old/a.txt');
  expect(await fs.ls('/data/files/old')).toEqual([]);
  await expect(fs.ls('/data/files/new-er/b.txt')).rejects.toThrow('not a folder');
});

test.each([
  ['file:///data/files/图 1#.png', '/data/files/%E5%9B%BE%201%23.png'],
  ['file:///android_asset/a.png', '/android_asset/a.png'],
  ['asset:/local_assets/sound/a.mp3', '/android_asset/local_assets/sound/a.mp3'],
  ['bundle-assets://local_assets/a.zip', '/android_asset/local_assets/a.zip'],
  ['https://example.test/a?b=1', 'https://example.test/a?b=1'],
])('%s is found at %s', (path, there) => expect(address(path)).toBe(there));

test('a zip is unpacked under its own names, and never outside of the folder', async () => {
  await fs.writeFile('/data/a.zip', ZIP, 'base64');
  await unzip('/data/a.zip', '/data/pack', 'GBK');
  expect(await fs.readFile('/data/pack/图/一.txt')).toBe('1');
  await fs.writeFile('/data/b.zip', ZIP_OUTSIDE, 'base64');
  await expect(unzip('/data/b.zip', '/data/pack/inner')).rejects.toThrow('ERR_UNSAFE_PATH');
});

test('a download arrives whole or not at all', async () => {
  const server = await startBackend();
  const path = '/data/files/health.txt';
  await fs.writeFile(path, 'old');
  const get = () => blob.config({path}).fetch('GET', `${server}/https-cdn/static/health.txt`);

  device.set({network: 'none'});
  await expect(get()).rejects.toThrow('Network request failed');
  device.set({network: 'wifi'});
  const first = holdReply('health.txt');
  const lost = get();
  await first.asked;
  device.set({network: 'none'});
  await expect(lost).rejects.toThrow('Network request failed');
  device.set({network: 'wifi'});
  const second = holdReply('health.txt');
  const cancelled = get();
  await second.asked;
  cancelled.cancel();
  await expect(cancelled).rejects.toThrow('canceled');
  device.set({freeBytes: 1});
  await expect(get()).rejects.toThrow('ENOSPC');
  expect(await fs.readFile(path)).toBe('old');

  device.set({freeBytes: 1000});
  const progress = jest.fn();
  const done = await get().progress(progress);
  const {size} = await fs.stat(path);
  expect(done.info().status).toBe(200);
  expect(progress).toHaveBeenLastCalledWith(size, size);
  expect(await fs.hash(path, 'md5')).toBe('eff5bc1ef8ec9d03e640fc4370f5eacd');
});
