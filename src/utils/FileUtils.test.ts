import blob from 'react-native-blob-util';
import {ToastManager} from '#/managers/ToastManager';
import {device} from '../../host/libraries/device';
import {
  checkDir,
  checkFreeSpaceLessThan500Mb,
  getAssetsImagePath,
  getAssetsPath,
  getFileExtension,
  getFileName,
  getLocalWebAssetsPath,
  getWritablePath,
  mvDir,
} from './FileUtils';

const {fs} = blob;
const folder = getWritablePath('pack');
afterEach(() => jest.restoreAllMocks());

test('concurrent calls create a folder once, and the first caller continues last', async () => {
  const made = jest.spyOn(fs, 'mkdir');
  const order: string[] = [];
  const ask = (name: string) => checkDir(folder).then(done => void order.push(`${name} ${done}`));
  await Promise.all(['a', 'b', 'c'].map(ask));
  expect(order).toEqual(['b true', 'c true', 'a true']);
  expect(made).toHaveBeenCalledTimes(1);
  await checkDir(folder);
  expect(made).toHaveBeenCalledTimes(1);
});

test('a folder that cannot be created fails for all concurrent calls, and the next call tries again', async () => {
  const path = getWritablePath('full/disk');
  jest.spyOn(fs, 'mkdir').mockRejectedValueOnce(new Error('ENOSPC'));
  const answers = await Promise.allSettled([checkDir(path), checkDir(path)]);
  expect(answers.map(({status}) => status)).toEqual(['rejected', 'rejected']);
  await expect(checkDir(path)).resolves.toBe(true);
});

test('a copied folder has all files, and the source keeps them', async () => {
  const files = ['a.json', 'deep/er/b.json'];
  for (const name of files) await fs.writeFile(`${folder}/${name}`, name, 'utf8');
  const target = getWritablePath('copy');
  await mvDir(folder, target);
  for (const name of files) {
    expect(await fs.readFile(`${target}/${name}`, 'utf8')).toBe(name);
    expect(await fs.exists(`${folder}/${name}`)).toBe(true);
  }
  await expect(mvDir(getWritablePath('nowhere'), target)).rejects.toThrow('not a folder');
});

test.each([
  ['android', 499_999_999, 1],
  ['android', 500_000_000, 0],
  ['ios', 499_999_999, 1],
] as const)('on %s, %i free bytes give %i warnings', async (platform, freeBytes, warnings) => {
  device.set({platform, freeBytes});
  const show = jest.spyOn(ToastManager.getInstance(), 'show');
  await checkFreeSpaceLessThan500Mb();
  expect(show).toHaveBeenCalledTimes(warnings);
});

test('the path of a shipped file depends on whether code, an image view or a web view reads it', () => {
  const places = (platform: 'android' | 'ios' | 'harmony') => {
    device.set({platform});
    return [getAssetsPath, getAssetsImagePath, getLocalWebAssetsPath].map(place => place('local_assets/a.png'));
  };
  const [packed, shown] = ['bundle-assets://local_assets/a.png', 'file:///android_asset/local_assets/a.png'];
  expect(places('android')).toEqual([packed, shown, shown]);
  expect(places('harmony')).toEqual([packed, packed, shown]);
  expect(places('ios')).toEqual([
    '/android_asset/local_assets/a.png',
    '/android_asset/local_assets/a.png',
    'local_assets/a.png',
  ]);
});

test('file names and extensions', () => {
  expect(['/a/b.tar.GZ', 'a/', 'a.b'].map(getFileName)).toEqual(['b.tar.GZ', '', '']);
  expect(['/a/b.tar.GZ', '.env', 'a'].map(getFileExtension)).toEqual(['GZ', 'env', '']);
});
