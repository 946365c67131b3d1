import disk from 'node:fs';
import blob from 'react-native-blob-util';
import {device} from '../../../host/libraries/device';
import {md5} from '../../../common/files';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {EventType} from '#/data/EventType';
import type {PackRecord, VersionEntry, VersionObject} from '#/data/types/resources';
import {EventManager} from '#/managers/EventManager';
import {DataDB} from '#/service/DataDB';
import type {ManagedRes} from '#/service/dataTrees';
import {FunService} from '#/service/FunService';
import {delay} from '#/utils';
import {LATEST_PROBLEM_SET_PACK_7Z_ABSOLUTE_PATH, getWritablePath} from '#/utils/FileUtils';
import {HOT_RES_TEMP_PATH, ResManager, ResType, STORE_CONFIG_PREFIX} from '.';

const {fs} = blob;
const {fun_practice_press_tree: practice, velkor_press_tree: games} = ResType;
const published = (edition: string, file: string) =>
  JSON.parse(disk.readFileSync(`content/out/server/${edition}/${file}.json`, 'utf8'));

let manager: ResManager;
beforeEach(async () => {
  const server = await startBackend();
  await admin('reset');
  Config.NEW_SERVICE_DOMAIN = `${server}/api/cn`;
  Config.CDN_URL = `${server}/https-cdn/`;
  GLOBAL.shortLang = 'zh';
  DataDB.removeAllItems();
  manager = new ResManager();
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

const archive = () => md5(LATEST_PROBLEM_SET_PACK_7Z_ABSOLUTE_PATH);
const isOf = (edition: string) => {
  const versions: VersionObject = published(edition, `${practice}_zh`);
  expect(manager.getResConfig(practice).tree?.version).toBe(versions.tree.version);
  return (versions.problem_sets as VersionEntry).md5;
};

test('a start installs the shipped trees; on a full disk it continues without them', async () => {
  device.set({freeBytes: 1});
  await manager.init();
  expect([manager.getRes(practice), manager.getResConfig(practice)]).toEqual([{}, {}]);

  device.set({freeBytes: 9_000_000_000});
  await manager.init();
  expect(await archive()).toBe(isOf('base'));
  expect(manager.getRes(practice).children).toHaveLength(5);
  expect(manager.getRes(games).popup?.[204]?.game_schema).toBe('Nim_Watermelon');
});

test('a later version replaces the earlier one as a whole or not at all', async () => {
  await manager.preloadRes(practice);
  for (const variant of ['wrong md5', 'missing file']) {
    await admin('publish', {thing: practice, variant});
    await expect(manager.preloadRes(practice)).rejects.toContain('md5 check fail');
    expect(await archive()).toBe(isOf('base'));
  }
  await admin('publish', {thing: practice, variant: 'next'});
  expect(await manager.checkHasResUpdate(practice)).toBe(true);
  await manager.preloadRes(practice);
  expect(await archive()).toBe(isOf('next'));
  expect(await manager.checkHasResUpdate(practice)).toBe(false);
});

test('a folder gets only changed files, a packed archive is replaced; a failure keeps the old version', async () => {
  const [topic] = (published('next', 'packs_zh') as Record<string, PackRecord>)[30021]!.dependencies;
  const [diff] = Object.values(topic!.diff!);
  const later: VersionObject = published('next', `${practice}_zh`);
  const sets = later.problem_sets as VersionEntry;
  const none = {package: 'packs/none', md5: '0'.repeat(32)};
  const offer = {
    tree: later.tree,
    sets: {...sets, version: 2, diff: {1: none}},
    topic: {...none, version: 2, type: 'zip', diff: {1: diff!}, unzip_path: 'CoursePack/topic'},
    same: {...none, version: 1, type: 'zip', unzip_path: 'CoursePack/same'},
  };
  const ask = jest.spyOn(FunService.getInstance(), 'getAppResource');
  const install = (more: object = {}) => {
    ask.mockResolvedValue({data: {...structuredClone(offer), ...more}} as never);
    return manager.loadRemoteRes(practice).then(versions => manager.handleRemoteRes(practice, versions!));
  };
  const installed = {tree: {version: 1}, sets: {version: 1}, topic: {version: 1}, same: {version: 1}};
  DataDB.setItemObj(STORE_CONFIG_PREFIX + practice, installed);

  const faults: Partial<VersionEntry>[] = [
    {type: 'rar'},
    {type: 'zip', unzip_path: '../out'},
    {type: 'zip', unzip_path: 'x/../rn_update/business'},
    {type: 'zip', unzip_path: './mmkv'},
    {type: 'zip', unzip_path: 'x'},
  ];
  for (const fault of faults) {
    expect(await install({wrong: {...sets, version: 2, ...fault}})).toBe(false);
    expect(manager.getResConfig(practice)).toEqual(installed);
  }
  expect(await install()).toBe(true);
  expect(await archive()).toBe(sets.md5);
  expect(await fs.ls(getWritablePath('CoursePack/topic'))).toContain('game.json');
  expect(await fs.ls(getWritablePath(HOT_RES_TEMP_PATH))).not.toContain(`${later.tree.md5}.json`);
});

const INSTALLATION = 500;
type Start = [budget: number, practice: number, games: number, installed: string, end: number];
test.each<Start>([
  [4000, 300, 100, 'games practice', 1300],
  [200, 300, 100, 'games practice', 1200],
  // The start waits a second at most, but also installs a version that gets ready during another installation.
  [4000, 300, 1400, 'practice games', 2000],
  [4000, 300, 1600, 'practice', 1500],
  [4000, -1, 100, 'games', 1500],
  [-50, 300, 100, '', 0],
])('with %d ms left and versions after %d and %d ms', async (budget, practiceAfter, gamesAfter, expected, end) => {
  jest.useFakeTimers();
  const after: Record<ManagedRes, number> = {[practice]: practiceAfter, [games]: gamesAfter};
  jest.spyOn(manager, 'loadRemoteRes').mockImplementation(async type => {
    if (after[type] < 0) throw new Error('no network');
    await delay(after[type]);
    return {tree: {version: 1}} as VersionObject;
  });
  const installed: string[] = [];
  jest.spyOn(manager, 'handleRemoteRes').mockImplementation(async type => {
    installed.push(type === games ? 'games' : 'practice');
    await delay(INSTALLATION);
    return true;
  });
  const began = Date.now();
  let ended = 0;
  void manager.loadAllRemoteRes(budget).then(() => (ended = Date.now() - began));
  await jest.advanceTimersByTimeAsync(5000);
  expect([installed.join(' '), ended]).toEqual([expected, end]);
});

test('an archive that starts gets a share of the remaining progress', () => {
  const bar: number[] = [];
  EventManager.getInstance().addListener(EventType.ResManager.UnzipProgress, ({percent}) => bar.push(percent));
  const steps: [string, number][] = [
    ['a', 0.5],
    ['b', 0],
    ['a', 1],
    ['b', 1],
  ];
  for (const step of steps) manager._dispatchUnzipProgress(...step);
  expect(bar.map(part => part.toFixed(3))).toEqual(['0.500', '0.500', '0.667', '1.333']);
});
