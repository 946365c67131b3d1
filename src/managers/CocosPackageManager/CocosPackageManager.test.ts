import {configure, waitFor} from '@testing-library/react';
import blob from 'react-native-blob-util';
import {CocosViewModule} from '../../../modules/CocosViewModule';
import {Config} from '#/common/Config';
import {COCOS_PACKAGE_PATH} from '#/common/Constants';
import type {GamePackageInfo} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {getWritablePath} from '#/utils/FileUtils';
import {CocosPackageManager} from '.';

// The first `waitFor` also waits for modules to be compiled.
configure({asyncUtilTimeout: 20_000});

const {fs} = blob;
const manager = CocosPackageManager.getInstance();
const lesson = 'section_1_1';
const lessonPack = 20001;
const installed = async () => {
  const root = getWritablePath(COCOS_PACKAGE_PATH);
  return (await fs.exists(root)) ? (await fs.ls(root)).sort() : [];
};
const open = (gameKey: string, resourceId: number) =>
  PackageManager.getInstance().navigateToGamePage({gameKey, resource: {resourceId}});

/** Returns the calls of the callbacks, of which there must be exactly one. */
async function outcome(ask: (callbacks: {onSuccess(): void; onError(error: unknown): void}) => unknown) {
  const ends: unknown[] = [];
  ask({onSuccess: () => ends.push('done'), onError: error => ends.push(error)});
  await waitFor(() => expect(ends).toHaveLength(1));
  return ends;
}
const unpackLesson = (key = lesson) => outcome(callbacks => manager.unzipMiniCoursePackage(key, callbacks));

beforeAll(async () => {
  for (const level of ['log', 'debug', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  const address = await startBackend();
  Config.GRAPHQL_SERVICE_DOMAIN = `${address}/api/cn/graphql/v1`;
  Config.CDN_URL = `${address}/https-cdn/`;
  DataDB.init();
  await ResourceManager.getInstance().init();
  // `init` leaves this running in the background.
  await ResourceManager.getInstance().unzipEssentialCocosPackage();
  await manager.addVirtualGameKeyForCourseTest(1);
  open(lesson, lessonPack);
});

test('a section that failed to unpack is unpacked again, and an unpacked one only after an update', async () => {
  const failure = ['some game download fail'];
  await manager.removeAllCocosPackage();
  expect(await installed()).toEqual(['maingame']);
  const full = jest.spyOn(fs, 'writeFile').mockRejectedValue(new Error('ENOSPC'));
  expect(await Promise.all([unpackLesson(), unpackLesson()])).toEqual([failure, failure]);
  full.mockRestore();
  expect(await Promise.all([unpackLesson(), unpackLesson()])).toEqual([['done'], ['done']]);
  expect(await installed()).toEqual(['maingame', 'topic']);

  await fs.unlink(getWritablePath(`${COCOS_PACKAGE_PATH}topic`));
  expect(await unpackLesson()).toEqual(['done']);
  expect(await installed()).toEqual(['maingame']);
  expect(await unpackLesson('section_1_99')).toEqual(failure);

  const packs = ResourceManager.getInstance();
  const updated = {...packs.getResourceInfo(lessonPack)!};
  packs.updateAllResourceInfo({...packs.allResourceInfo, [lessonPack]: updated});
  expect(await unpackLesson()).toEqual(['done']);
  expect(await installed()).toEqual(['maingame', 'topic']);
});

test('once all games are cleared, a lesson needs a download unless its game ships with the app', async () => {
  const packs = ResourceManager.getInstance();
  await manager.removeAllCocosPackage();
  expect(await packs.checkResourceUpdate(lessonPack)).toBe(false);
  expect(await unpackLesson()).toEqual(['done']);

  const [game] = packs.getResourceInfo(lessonPack)!.dependencies.filter(({type}) => type === 'cocos');
  const md5 = game!.md5;
  await manager.removeAllCocosPackage();
  game!.md5 = 'of another version';
  expect(await packs.checkResourceUpdate(lessonPack)).toBe(true);
  game!.md5 = md5;
});

test('a failing package does not stop the others, and the outcome is reported once', async () => {
  const ask = (gameKeys?: string[]) =>
    outcome(callbackObj => manager.unzipCocosPackage({resourceId: lessonPack, gameKeys, callbackObj}));
  expect(await ask(['nowhere', 'topic'])).toEqual(['some game download fail']);
  expect(await installed()).toEqual(['maingame', 'topic']);
  expect(await ask([])).toEqual(['done']);
  expect(await ask()).toEqual(['done']);
});

test('a package that the engine cannot load is deleted once, and installed again', async () => {
  const [{requirePackages}] = (await manager.getGameInfos({gameKeyArr: [lesson]})) as [GamePackageInfo];
  const folder = getWritablePath(COCOS_PACKAGE_PATH + requirePackages[0]!.gameKeyWithVersion);
  const remove = async (...fault: [gameKey: string, bundleName?: string]) => {
    await manager.removeCocosPackage(...fault);
    return !(await fs.exists(folder));
  };
  expect(await unpackLesson()).toEqual(['done']);
  // A diff of this version has failed before.
  ResourceManager.getInstance().addSkipDiffPackage('topic', requirePackages[0]!.gameKeyWithVersion.split('/')[1]!);
  expect([await remove('nim'), await remove(lesson, 'other'), await remove(lesson, 'topic')]).toEqual([
    false,
    false,
    true,
  ]);
  expect(await unpackLesson()).toEqual(['done']);
  expect(await remove(lesson)).toBe(false);
});

test('an empty lesson under test leaves the real one in place', async () => {
  await manager.addVirtualGameKeyForCourseTest(1, {});
  expect(StoreManager.getInstance().getMiniCourseData()?.miniCourseTree?.lessons[1]).toMatchObject({lesson_id: 1});
});

test('a lesson that is a game of its own runs with the pack of its whole course', async () => {
  const [gameKey, course] = ['extend_course_7151_21511', 42151];
  const callEngine = jest.spyOn(CocosViewModule!, 'callEngine').mockResolvedValue();
  const onError = jest.fn();
  open(gameKey, course);
  await manager.runGame(gameKey, course, {onError});
  await waitFor(() => expect(onError).toHaveBeenCalledTimes(1));

  const games = PackageManager.getInstance();
  expect(games.checkHotUpdate(gameKey)).toBe(true);
  expect(await outcome(callbacks => games.downloadGame(gameKey, callbacks))).toEqual(['done']);
  expect(games.checkHotUpdate(gameKey)).toBe(false);
  GameManager.getInstance().setInitParams({lesson_config: {its: 'own'}});
  await manager.runGame(gameKey, course, {onError});
  await waitFor(() => expect(callEngine).toHaveBeenCalledTimes(1));
  const {gameName, requirePackages} = JSON.parse(callEngine.mock.calls[0]![1]);
  expect([gameName, requirePackages]).toEqual(['space_lesson', [expect.objectContaining({gameKey: 'space_lesson'})]]);
  expect(await manager.getGameInfos({gameKeyArr: [gameKey]})).toMatchObject([{gameKey, requirePackages}]);
  expect(GameManager.getInstance().getInitParams()).toEqual({lesson_config: {its: 'own'}});
});
