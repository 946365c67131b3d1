import blob from 'react-native-blob-util';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {ALL_RESOURCE_INFO} from '#/common/Constants';
import {EssentialResource, ResourceId} from '#/data/Enumerations';
import type {Dependency, PackRecord} from '#/data/types/resources';
import {EventManager} from '#/managers/EventManager';
import {DataDB} from '#/service/DataDB';
import {connectBackend} from '#/testing';
import {getWritablePath, unlinkIfExists} from '#/utils/FileUtils';
import {downloadPack} from './downloadPack';
import {ResourceManager} from './index';

const {fs} = blob;
/** The course tree. */
const TREE = -1;
/** A lesson that does not ship with the app. */
const LESSON = 20111;

const publish = (id: number, variant: string) => admin('publish', {thing: String(id), variant});
const sent = async () => (await readLog()).requests;

let packs: ResourceManager;
const restart = () => (packs = new ResourceManager());
beforeEach(async () => {
  await connectBackend();
  await unlinkIfExists(getWritablePath());
  DataDB.removeAllItems();
  restart();
  jest.spyOn(ResourceManager, 'getInstance').mockImplementation(() => packs);
});
afterEach(async () => {
  jest.useRealTimers();
  // After a failure the other downloads go on, and would leave their files to the next test.
  await finishIo();
  device.set({network: 'wifi', platform: 'android'});
  jest.restoreAllMocks();
});

/** All values that a caller gets, with the progress in percent. */
async function download(id: number, isLocal = false) {
  const heard: unknown[] = [];
  const result = await packs
    .downloadResource(id, isLocal, {
      onProgress: fraction => heard.push(Math.round(fraction * 100)),
      onSuccess: pack => heard.push(pack),
      onFail: error => heard.push(error),
    })
    .catch((error: unknown) => error);
  return [...heard, result];
}

test('the first start needs no network', async () => {
  device.set({network: 'none'});
  await packs.init();
  await packs.unzipEssentialCocosPackage();
  const tree = await packs.getConfigByResourceId<{lessons: object}>(TREE, 'tree.json');
  expect(Object.keys(tree!.lessons).length).toBeGreaterThan(100);
  expect(await packs.checkLocalResourceExist(TREE)).toBe(false);
  for (const {game_key = '', version} of [6, 9].flatMap(id => packs.getResourceInfo(id)!.dependencies)) {
    expect(await packs.getLocalCocosPackageVersion(game_key, version)).toBe(version);
  }
  expect(await download(LESSON)).toEqual(['网络错误，稍后再试', undefined]);
});

test('concurrent callers share a run, and get its progress and the pack', async () => {
  const order: unknown[] = [];
  EventManager.getInstance().addListener('resourceDownloadFinished', event => order.push(event));
  const [first, second] = await Promise.all([download(LESSON), download(LESSON)]);
  const pack = packs.getResourceInfo(LESSON);
  expect(first.slice(-2)).toEqual([pack, true]);
  expect(second).toEqual(first);
  expect(order).toEqual([{resource_id: LESSON}]);
  const steps = first.slice(0, -2) as number[];
  expect([steps.at(-1), steps.toSorted((a, b) => a - b)]).toEqual([100, steps]);
  expect((await sent()).filter(({path}) => path.endsWith('.json'))).toHaveLength(1);
  expect(DataDB.getItemObj<Record<number, PackRecord>>(ALL_RESOURCE_INFO)[LESSON]).toEqual(pack);

  expect(await download(LESSON)).toEqual([pack, undefined]);
});

test('a failed update changes nothing, and a successful one downloads only new files', async () => {
  const treeVersion = async () => (await packs.getConfigByResourceId<{version: number}>(TREE, 'tree.json'))!.version;
  await packs.init();
  packs.allResourceInfo = {};
  await download(TREE);
  const {version} = packs.getResourceInfo(TREE)!;
  await publish(TREE, 'next');
  packs.remoteResourceInfo = {};
  expect(await packs.checkResourceUpdate(TREE)).toBe(true);
  const [, demoTree, images] = packs.remoteResourceInfo[TREE]!.dependencies;
  await admin('next', {match: demoTree!.md5, http: 503});
  // The other files arrive before the failure.
  const failure = holdReply(demoTree!.md5);
  const update = download(TREE);
  await failure.asked;
  await finishIo();
  failure.release();
  expect(await update).toContainEqual(expect.stringContaining('md5 check fail'));
  expect(await treeVersion()).toBe(version);

  expect((await download(TREE)).at(-1)).toBe(true);
  expect(await treeVersion()).toBe(packs.remoteResourceInfo[TREE]!.version);
  const paths = (await sent()).map(({path}) => path);
  expect(paths).not.toContainEqual(expect.stringContaining(images!.md5));
});

test('games use the installed pack if the newer one cannot be downloaded, unless it lacks a game', async () => {
  await download(LESSON);
  const installed = packs.getResourceInfo(LESSON)!;
  const [game] = installed.dependencies;
  await packs.installGamePackage(game!);
  await publish(LESSON, 'next');
  packs.remoteResourceInfo = {};
  expect(await packs.checkResourceUpdate(LESSON)).toBe(true);
  device.set({network: 'none'});
  expect(await downloadPack(LESSON)).toBe(installed);
  Object.assign(game!, {version: 1, md5: 'lost'});
  await expect(downloadPack(LESSON)).rejects.toBeTruthy();
});

test('a game is updated with a diff, unless the result was faulty', async () => {
  const play = async () => {
    await download(LESSON);
    const [game] = packs.getResourceInfo(LESSON)!.dependencies;
    await ResourceManager.getInstance().installGamePackage(game!);
    const folder = getWritablePath(`UpdateAssets/subpackages/topic/${game!.version}`);
    return {game: game!, folder, settings: await fs.readFile(`${folder}/game.json`, 'utf8')};
  };
  const first = await play();
  const base = String(first.game.version);
  await publish(LESSON, 'next');
  restart();
  await Promise.all([LESSON, EssentialResource.Others].map(id => packs.checkResourceUpdate(id)));
  // The package of another game, which shows whether the diff was used.
  const [other] = packs.remoteResourceInfo[EssentialResource.Others]!.dependencies;
  packs.remoteResourceInfo[LESSON]!.dependencies[0]!.diff = {[base]: other!};
  const second = await play();
  expect(second.game).toMatchObject({diffVersion: base, diffMd5: other!.md5});

  // The engine could not run it.
  await fs.unlink(second.folder);
  packs.addSkipDiffPackage('topic', second.game.version);
  const third = await play();
  expect(third.game.diffVersion).toBeUndefined();
  expect(new Set([first, second, third].map(({settings}) => settings)).size).toBe(3);
});

test('a slow check reports no update, but the next one uses its reply', async () => {
  const reply = holdReply('resourceInfo');
  jest.useFakeTimers({doNotFake: ['nextTick', 'setImmediate']});
  const answer = packs.checkResourceUpdate(LESSON);
  await jest.advanceTimersByTimeAsync(3000);
  expect(await answer).toBe(false);
  jest.useRealTimers();
  reply.release();
  await finishIo();
  device.set({network: 'none'});
  expect(await packs.checkResourceUpdate(LESSON)).toBe(true);
  expect(await packs.checkResourceUpdate(LESSON + 1)).toBe(false);
});

test('a pack that is put together on the device is made again for each run', async () => {
  const id = ResourceId.wrongProblemTest;
  expect(await download(id)).toEqual(['网络错误，稍后再试', undefined]);
  let version = 0;
  packs.registerResourceInfoCallback(id, async () => ({resource_id: id, version: String(++version), dependencies: []}));
  for (const expected of ['1', '2']) expect(await download(id)).toMatchObject([{version: expected}, true]);
  packs.registerResourceInfoCallback(id, async () => undefined);
  expect(await download(id)).toEqual(['网络错误，稍后再试', undefined]);
});

test('a retry does not wait for files of the failed run, and joins its running downloads', async () => {
  const lessons = [LESSON, LESSON + 1, LESSON + 2];
  await Promise.all(lessons.map(id => packs.checkResourceUpdate(id)));
  const [late, right, slow] = lessons.map(id => packs.remoteResourceInfo[id]!.dependencies.at(-1)!);
  const lateReply = holdReply(late!.md5);

  const id = ResourceId.wrongProblemTest;
  const prepare = (...files: Dependency[]) =>
    packs.registerResourceInfoCallback(id, async () => ({resource_id: id, version: '1', dependencies: files}));
  const slowReply = holdReply(slow!.md5);
  const shared = {...slow!, file_name: 'other.json'};
  prepare(late!, shared, {...right!, package: 'none', file_name: 'third.json'});
  expect(await download(id)).toContainEqual(expect.stringContaining('md5 check fail'));
  prepare(right!, shared);
  const second = download(id);
  await finishIo();
  slowReply.release();
  expect((await second).at(-1)).toBe(true);
  lateReply.release();
  await finishIo();
  expect(await fs.hash(getWritablePath(`ResourcePack/resource_${id}/${right!.file_name}`), 'md5')).toBe(right!.md5);
  expect((await sent()).filter(({path}) => path.includes(slow!.md5))).toHaveLength(1);
});

test('a file whose name contains folders is stored in them', async () => {
  await packs.checkResourceUpdate(TREE);
  const tree = packs.remoteResourceInfo[TREE]!.dependencies.find(({file_type}) => file_type === 'json')!;
  const id = ResourceId.wrongProblemTest;
  const pack = {resource_id: id, version: '1', dependencies: [{...tree, file_name: 'config/tree.json'}]};
  packs.registerResourceInfoCallback(id, async () => pack);
  expect((await download(id)).at(-1)).toBe(true);
  expect(await packs.getConfigByResourceId(id, 'config/tree.json')).toHaveProperty('lessons');
});

test('an archive is unpacked to its folder, also outside its own pack, but never outside all packs', async () => {
  await packs.checkResourceUpdate(TREE);
  const images = packs.remoteResourceInfo[TREE]!.dependencies.find(({file_type}) => file_type === 'zip')!;
  const id = ResourceId.wrongProblemTest;
  const install = async (unzip_path: string) => {
    const pack = {resource_id: id, version: '1', dependencies: [{...images, unzip_path}]};
    packs.registerResourceInfoCallback(id, async () => pack);
    const isDone = (await download(id)).at(-1) === true;
    return [isDone, await fs.exists(getWritablePath(`ResourcePack/${unzip_path}`))];
  };
  for (const folder of [`resource_${id}/first`, `resource_${id}/second`, `resource_${id}0/shared`]) {
    expect(await install(folder)).toEqual([true, true]);
  }
  expect(await install('../outside')).toEqual([false, false]);
});

test.each([
  [5, '3'],
  [2, ''],
  [10, '7'],
])('a diff for version %i starts from "%s"', async (target, expected) => {
  for (const version of ['2', '3', '7', '10']) {
    await fs.writeFile(getWritablePath(`UpdateAssets/subpackages/topic/${version}/version.json`), version);
  }
  await fs.writeFile(getWritablePath('UpdateAssets/subpackages/topic/4/game.json'), '{}');
  expect(await packs.findCocosDiffVersion('topic', target)).toBe(expected);
});

test('a picture is taken from the pack, from the app, or from the network', async () => {
  const find = (local: string) => packs.getResourceFilePath({local, remote_url: 'a.png'});
  await fs.writeFile(getWritablePath('ResourcePack/a.png'), '');
  expect(await Promise.all(['a.png', 'resource_-1/tree.json', 'b.png'].map(find))).toEqual([
    'file:///data/files/ResourcePack/a.png',
    'file:///android_asset/local_assets/resources_in_writablepath/ResourcePack/resource_-1/tree.json',
    `${Config.CDN_URL}a.png`,
  ]);
  device.set({platform: 'ios'});
  expect(await find('a.png')).toBe('/data/files/ResourcePack/a.png');
});
