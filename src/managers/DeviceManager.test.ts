import blob from 'react-native-blob-util';
import {COCOS_PACKAGE_PATH} from '#/common/Constants';
import {getWritablePath} from '#/utils/FileUtils';
import {DeviceManager} from './DeviceManager';

const {fs} = blob;
const manager = DeviceManager.getInstance();
const root = getWritablePath(COCOS_PACKAGE_PATH);
const install = (game: string, bytes: number) => fs.writeFile(`${root}${game}/game.json`, 'x'.repeat(bytes), 'utf8');

beforeEach(async () => {
  await install('maingame', 10);
  await install('topic/3', 200);
  await install('topic/4', 30);
});

test('concurrent callers share one measurement, and the size is measured again after a clear', async () => {
  const list = jest.spyOn(fs, 'lstat');
  expect(await Promise.all([manager.calculateCacheSize(), manager.calculateCacheSize()])).toEqual([240, 240]);
  expect(await manager.calculateCacheSize()).toBe(240);
  expect([list.mock.calls.filter(([folder]) => folder === root).length, manager.getIsCalculating()]).toEqual([
    1,
    false,
  ]);

  await manager.clearDiskCache();
  expect([await fs.ls(root), await manager.calculateCacheSize()]).toEqual([['maingame'], 10]);
});

test('a clear stops the running measurement, which returns 0 and does not affect the next one', async () => {
  await manager.clearDiskCache();
  await install('topic/3', 200);
  const stopped = manager.calculateCacheSize();
  const cleared = manager.clearDiskCache();
  expect(await stopped).toBe(0);
  await cleared;
  expect(await manager.calculateCacheSize()).toBe(10);
});
