import blob from 'react-native-blob-util';
import {device} from '../../../host/libraries/device';
import {RESOURCES_PACK_IN_WRITABLEPATH} from '#/common/Constants';
import type {BadgeResourceItem} from '#/data/types/badges';
import type {Dependency, ItemRecord} from '#/data/types/resources';
import {ApolloManager} from '#/managers/ApolloManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {connectBackend, setLanguage} from '#/testing';
import {getAssetsPath, getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {ResourceInfoListKeyType, ResourceInfoListManager} from './index';

const {fs} = blob;
const kinds = Object.values(ResourceInfoListKeyType);
/** An outfit that is not shipped. */
const CROWN = 2002;
const inDress = (name: string) => getWritablePath(`ResourcePack/dress/${name}`);
const ids = (list: readonly ItemRecord[] = []) => list.map(({resource_id}) => resource_id);
const downloads = async () => (await readLog()).requests.filter(({path}) => path.includes('/packs/')).length;

async function start() {
  const manager = new ResourceInfoListManager();
  await manager.init();
  await finishIo();
  return manager;
}
const startDresses = async () => (await start()).getResourceInfoList('dress');

/** Replaces the server's list of outfits; the other kinds get no list. */
const offer = (items: unknown) =>
  jest
    .spyOn(ApolloManager.getInstance(), 'resourceInfoList')
    .mockImplementation(async kind => ({data: {resourceInfoList: kind === 'dress' ? (items as ItemRecord[]) : null}}));

async function offeredCrown() {
  const {data} = await ApolloManager.getInstance().resourceInfoList('dress');
  const item = data!.resourceInfoList!.find(({resource_id}) => resource_id === CROWN)!;
  return {item, zip: item.dependencies[1]!};
}

let track: jest.SpyInstance;
const failures = () =>
  track.mock.calls.flatMap(([, {fail_reason = ''}]) =>
    fail_reason.startsWith('resourceInfoList') ? [fail_reason] : [],
  );

beforeEach(async () => {
  device.set({network: 'wifi'});
  setLanguage('zh');
  await connectBackend();
  ApolloManager.getInstance().resetClient();
  DataDB.removeAllItems();
  await unlinkIfExists(getWritablePath('ResourcePack'));
  track = jest.spyOn(AnalyticsModule, 'track');
});
afterEach(() => jest.restoreAllMocks());

test('the shipped lists are there offline; the server adds its items once, and every picture is on the device', async () => {
  setLanguage('en');
  device.set({network: 'none'});
  const offline = await start();
  device.set({network: 'wifi'});
  await start();
  const manager = await start();

  const late: number[] = [];
  for (const kind of kinds) {
    const [shipped, list] = [offline.getResourceInfoList(kind)!, manager.getResourceInfoList(kind)!];
    const added = list.slice(shipped.length);
    expect(list).toEqual([...shipped, ...added]);
    expect(added).not.toHaveLength(0);
    late.push(...ids(added));
    const folder = getWritablePath(`ResourcePack/${kind}`);
    expect(await fs.ls(folder)).toEqual(['images']);
    for (const item of list) {
      const home = added.includes(item) ? folder : getAssetsPath(RESOURCES_PACK_IN_WRITABLEPATH + kind);
      for (const [, name] of JSON.stringify(item).matchAll(/"local":"(.+?)"/g)) {
        expect([name, await fs.exists(`${home}/images/${name}`)]).toEqual([name, true]);
      }
    }
  }
  expect(await downloads()).toBe(late.length);
  const lateBadge = manager.getResourceInfoList('badge')!.at(-1)!.dependencies[0]!.data as BadgeResourceItem;
  expect(lateBadge.badge_series_name).toBe('Champion');
});

test('only a higher version replaces a record, in its place; nothing is removed, and damaged records are skipped', async () => {
  const item = (resource_id: number, version: number) => ({resource_id, version, dependencies: []});
  const future = Date.now() * 2;
  const stored = [item(7, 5), item(1001, 1), item(1002, future), item(8, 5), null];
  DataDB.setItem('resourceInfoList', JSON.stringify({dress: stored, badge: 'damaged'}));
  offer([item(8, 6), item(1002, future - 1), item(9, 1), item(9, 1), null, {resource_id: 10, version: 1}]);

  const manager = await start();
  const list = manager.getResourceInfoList('dress')!;
  expect(list.slice(0, 4).map(({version}) => version)).toEqual([5, expect.any(Number), future, 6]);
  expect(list[1]!.dependencies).toHaveLength(1);
  expect(ids(list).filter(id => id < 1000)).toEqual([7, 8, 9]);
  expect(manager.getResourceInfoList('badge')).not.toHaveLength(0);
  expect(LocalStorageHelper.resourceInfoList.dress).toEqual(list);
});

test('after a failed unzip the item is not listed; its zip is tried once more, then downloaded again', async () => {
  const {item, zip} = await offeredCrown();
  const file = inDress(`${zip.version}.zip`);
  const state = async () => [ids(await startDresses()).includes(CROWN), await fs.exists(file)];

  offer([{...item, dependencies: [{...zip, package: 'static/health.txt'}]}]);
  expect(await state()).toEqual([false, true]);
  offer([item]);
  expect(await state()).toEqual([false, false]);
  expect(failures()).toEqual(Array(2).fill(`resourceInfoListManager 解压失败：dress-${CROWN}`));
  expect(await state()).toEqual([true, false]);
});

test('a "json" file is kept as it is, and a sound left-over zip is unpacked without a download', async () => {
  const {item, zip} = await offeredCrown();
  offer([{...item, resource_id: 1, dependencies: [{...zip, file_type: 'json'}]}]);
  expect(ids(await startDresses())).toContain(1);
  expect(await fs.ls(inDress(''))).toEqual([`${zip.version}.zip`]);

  offer([item]);
  expect(ids(await startDresses())).toContain(CROWN);
  expect([await fs.ls(inDress('')), await downloads()]).toEqual([['images'], 1]);
});

test.each<[string, Partial<Dependency>]>([
  ['a missing package', {package: 'packs/gone.zip'}],
  ['a file name that leads out of the folder', {version: '../outside'}],
])('%s affects only its own item', async (_, change) => {
  const {item, zip} = await offeredCrown();
  await fs.writeFile(getWritablePath('ResourcePack/outside.zip'), 'not ours');
  offer([{...item, resource_id: 1, dependencies: [{...zip, version: 1, ...change}]}, item]);
  expect(ids(await startDresses()).filter(id => id === 1 || id === CROWN)).toEqual([CROWN]);
  expect(failures()).toEqual(['resourceInfoListManager 解压失败：dress-1']);
  expect(await fs.exists(getWritablePath('ResourcePack/outside.zip'))).toBe(true);
});

test('if a shipped list is unreadable, the other kinds are merged and no request is sent', async () => {
  jest.spyOn(blob.fs, 'readFile').mockResolvedValueOnce('{');
  await expect(start()).rejects.toThrow(SyntaxError);
  await finishIo();
  expect(Object.keys(LocalStorageHelper.resourceInfoList).toSorted()).toEqual(['badge', 'furniture_new']);
  expect((await readLog()).requests).toEqual([]);
});
