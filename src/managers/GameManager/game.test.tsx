import React from 'react';
import {DeviceEventEmitter} from 'react-native';
import {StackActions} from '@react-navigation/native';
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import blob from 'react-native-blob-util';
import {CocosViewModule, type EngineReport} from '../../../modules/CocosViewModule';
import {device} from '../../../host/libraries/device';
import {COCOS_PACKAGE_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {WarnPopupView} from '#/component/WarnPopupView';
import {ExitGameType, ProgressType} from '#/data/Enumerations';
import {DeviceEvent, type DeviceEventPayload} from '#/data/EventNames';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {openPracticeGame} from '#/managers/PackageManager/practiceGame';
import {ResManager} from '#/managers/ResManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {changeInitialAppRouteName} from '#/Navigator';
import {Strings} from '#/resource/Strings';
import {CocosModule} from '#/service/CocosModule';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {forgetUser, loadUser} from '#/service/userChange';
import {resetAllGameData} from '#/state/actions/GameActions';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {blankPages, connectBackend, renderScreens, setServer, settle, signInGuest, stack} from '#/testing';
import {getWritablePath} from '#/utils/FileUtils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {getTodayDateStringPad} from '#/utils/Utils';
import {GameManager} from '.';

blankPages('Main', 'finish-daily');

const {fs} = blob;
const games = GameManager.getInstance();
const packs = ResourceManager.getInstance();
const {navigator} = GLOBAL;
let address: string;

/** What the engine was asked to run. */
let runs: {gameName: string; requirePackages: {gameKey: string; gameKeyWithVersion: string}[]}[] = [];
let stops = 0;
Object.assign(CocosViewModule!, {
  async callEngine(name: string, json: string) {
    if (name === 'cocosRunSubGame') runs.push(JSON.parse(json));
    if (name === 'exitGameFromApp') stops++;
  },
});
const engineCalls = (fName: string, params = {}) =>
  act(async () => DeviceEventEmitter.emit('CocosEvent', {fName, fParam: encodeURIComponent(JSON.stringify(params))}));
const engineReports = (report: EngineReport) => act(async () => DeviceEventEmitter.emit('CocosGameEvent', report));
const running = () => waitFor(() => expect(runs).toHaveLength(1));

const state = () => ({
  screens: stack(),
  gameKey: PackageManager.getInstance().getGameKey(),
  isPlaying: store.getState().game.isPlaying,
  isMusicOn: SoundService.getInstance().isBgMusic(),
});
const idle = {screens: ['Main'], gameKey: '', isPlaying: false, isMusicOn: true};

const disconnect = () => setServer('http://127.0.0.1:1');

const nimPack = 50204;
const start = (...ids: string[]) =>
  act(async () => ids.forEach(gameId => games.startGame({gameId, gameSchema: 'Nim_Watermelon'})));
/** Restores the state of a device where the game was never played. */
async function forgetNim() {
  const folder = getWritablePath(`${COCOS_PACKAGE_PATH}nim`);
  if (await fs.exists(folder)) await fs.unlink(folder);
  delete packs.allResourceInfo[nimPack];
  delete packs.remoteResourceInfo[nimPack];
}
/** Waits for the preparation, which continues after the start was cancelled. */
async function preparation() {
  await waitFor(async () => expect(await fs.exists(getWritablePath(`${COCOS_PACKAGE_PATH}nim`))).toBe(true));
  await settle();
}

beforeAll(async () => {
  address = await connectBackend();
  await signInGuest();
  CocosModule.init();
  await Promise.all([ResManager.getInstance().init(), packs.init()]);
  await PackageManager.getInstance().init();
});
beforeEach(async () => {
  // Answers the stop request of the previous test's page.
  await engineCalls('exitGame');
  runs = [];
  stops = 0;
  await forgetNim();
  changeInitialAppRouteName('Main');
  await renderScreens({}, <WarnPopupView ref={view => void (WarnPopupManager.getInstance().viewRef = view)} />);
  await SoundService.getInstance().switchBgMusic(true);
});

test('a game of the catalogue, from its start to its exit', async () => {
  await start('nim.1');
  expect(state()).toMatchObject({screens: ['Main', 'Cocos'], gameKey: 'nim', isPlaying: true});
  await running();
  const [{gameName, requirePackages}] = runs as [(typeof runs)[0]];
  expect([gameName, requirePackages.map(({gameKey}) => gameKey)]).toEqual(['nim', ['nim']]);
  const folder = getWritablePath(COCOS_PACKAGE_PATH + requirePackages[0]!.gameKeyWithVersion);
  expect(await fs.exists(`${folder}/game.json`)).toBe(true);
  expect(state().isMusicOn).toBe(false);

  const onReady = jest.fn();
  DeviceEventEmitter.addListener(DeviceEvent.isGameReady, onReady);
  jest.useFakeTimers();
  games.finishLoadingCocos();
  act(() => jest.runOnlyPendingTimers());
  expect(onReady.mock.calls).toEqual([[true]]);

  // A game that is left right after loading must not hide the next one's loading view, even if it reported twice.
  games.finishLoadingCocos();
  games.finishLoadingCocos();
  await act(async () => games.handleGameExit());
  act(() => jest.runOnlyPendingTimers());
  jest.useRealTimers();
  expect(onReady).toHaveBeenCalledTimes(1);
  expect(state()).toEqual(idle);
  await act(async () => games.handleGameExit());
  expect(state()).toEqual(idle);
});

test('the record of a game is stored, sent to the server, and unlocks further modes', async () => {
  store.dispatch(updateUser({grade_sem_id: '21_0'}));
  await start('nim.1');
  const record = {1: {levels: [{star: 3}, {star: 1}, {star: 2}]}};
  await running();
  await engineReports({kind: 'userData', data: record});
  expect(RootPopUpManager.getInstance()._popUps).toMatchObject([{data: {gameId: 'nim.1', modeName: '两堆瓜'}}]);
  expect(store.getState().game).toMatchObject({
    gameData: {nim: record},
    gameChapterLastPlay: {Nim_Watermelon: 'nim.1'},
  });
  // The engine's copy lacks what has arrived from another phone in the meantime.
  await engineReports({kind: 'userData', data: {1: {levels: [{star: 1}]}}});
  await act(async () => games.handleGameExit());
  await games.handleGameUserDataChange({});

  store.dispatch(resetAllGameData());
  await PackageManager.getInstance().syncAllUserGameData();
  expect(store.getState().game.gameData).toEqual({nim: record});
});

test('a game that crashes while loading keeps its package, also after an earlier successful start', async () => {
  await start('nim.1');
  await running();
  await engineReports({kind: 'loaded'});
  await engineCalls('exitGame');
  await start('nim.1');
  await waitFor(() => expect(runs).toHaveLength(2));
  await engineCalls('resetCocos');
  await settle();
  expect(await fs.exists(getWritablePath(`${COCOS_PACKAGE_PATH}nim`))).toBe(true);
});

const openSettings = () => navigator.navigate('Settings');
function changeUser(prepare?: () => void) {
  forgetUser();
  DataDB.login(false, 2, `brother of ${DataDB.currentUserKey}`);
  prepare?.();
  loadUser();
}

test.each<[string, keyof typeof ProgressType, () => unknown, above?: string[]]>([
  ['the child leaves while it is fetched', 'Download', () => games.handleGameExit()],
  ['the child leaves while it is unpacked', 'Unzip', () => games.handleGameExit()],
  ['the engine crashes', 'Unzip', () => CocosModule.resetCocos()],
  ['another user logs in', 'Unzip', () => changeUser()],
  ['a page takes its place', 'Unzip', () => navigator.dispatch(StackActions.replace('Settings')), ['Settings']],
  ['it ends under another page', 'Unzip', () => [openSettings(), games.handleGameExit()], ['Settings']],
])('%s: the game does not start, and its state is cleared', async (_, phase, leave, above = []) => {
  const subscription = DeviceEventEmitter.addListener(
    DeviceEvent.loadGameProgress,
    ({progressType}: DeviceEventPayload['loadGameProgress']) => {
      if (progressType !== ProgressType[phase]) return;
      subscription.remove();
      leave();
    },
  );
  await start('nim.1');
  await waitFor(() => expect(state()).toEqual({...idle, screens: ['Main', ...above]}));
  await preparation();
  expect(runs).toEqual([]);
});

test.each<[string, () => unknown, under?: string[]]>([
  ['at once', () => start('nim.1', 'nim.2')],
  ['from its page', async () => [await start('nim.1'), await start('nim.2')]],
  [
    'from a page over it',
    async () => [await start('nim.1'), await act(async () => openSettings()), await start('nim.2')],
    ['Settings'],
  ],
])('a second start %s takes the place of the first', async (_, startBoth, under = []) => {
  await startBoth();
  await running();
  await settle();
  expect(runs).toHaveLength(1);
  expect(games.getInitParams()).toMatchObject({chapter: '2'});
  expect(state()).toMatchObject({screens: ['Main', ...under, 'Cocos'], gameKey: 'nim', isPlaying: true});
  await act(async () => games.handleGameExit());
  expect(state()).toEqual({...idle, screens: ['Main', ...under]});
});

test('an exercise that starts over a lesson does not find the lesson’s parameters', async () => {
  await start('nim.1');
  await act(async () => openPracticeGame({showPhoneView: []}));
  expect([games.getInitParams(), games.getGameSchema()]).toEqual([undefined, '']);
  await act(async () => games.handleGameExit());
});

const earnCheckIn = () => void (LocalStorageHelper.finishDaily = getTodayDateStringPad());

test.each<[string, () => unknown, above: string[]]>([
  ['who leaves a game finds it in the place of the game', () => games.handleGameExit(), ['finish-daily']],
  ['a page that was closed does not open it', () => navigator.goBack(), []],
  ['nor does a change of user', () => changeUser(earnCheckIn), []],
])('with a check-in to celebrate, %s', async (_, leave, above) => {
  earnCheckIn();
  await start('nim.1');
  await running();
  await act(async () => leave());
  await settle();
  expect(state()).toEqual({...idle, screens: ['Main', ...above]});
  if (above.length) await act(async () => navigator.goBack());
  expect(stack()).toEqual(['Main']);
  LocalStorageHelper.finishDaily = '';
});

const stars = {gameKey: 'section_1_2', name: 'user_data', value: {2: {star: 3}}};
const balance = () => RewardSystemManager.getInstance().readCoins();

test.each<[string, () => unknown, {stops: number; isCredited: boolean}]>([
  ['a change of user', () => changeUser(), {stops: 1, isCredited: false}],
  ['a page in its place', () => navigator.dispatch(StackActions.replace('Settings')), {stops: 1, isCredited: true}],
  ['its own exit', () => engineCalls('exitGame'), {stops: 0, isCredited: true}],
])('after %s the game is stopped, and late results count only for its player', async (name, leave, expected) => {
  await start('nim.1');
  await running();
  await act(async () => leave());
  expect([stops, state().gameKey]).toEqual([expected.stops, '']);

  const before = balance();
  await engineReports({kind: 'privateData', data: {...stars, name}});
  await engineCalls('getReward', {rewards: [{id: 1, count: 7}]});
  expect([balance() - before, PackageManager.getInstance().getGamePrivateData(stars.gameKey, name)]).toEqual(
    expected.isCredited ? [7, stars.value] : [0, undefined],
  );
});

test.each([
  ['answers late', 'exitGame', false],
  ['answers late, to another user', 'exitGame', true],
  ['never answers', 'getGameInitData', true],
])('a stopped game that %s does not affect the newer start', async (_, nextCall, isOtherUser) => {
  await start('nim.1');
  await running();
  if (isOtherUser) await act(async () => changeUser());
  await start('nim.2');
  await waitFor(() => expect(runs).toHaveLength(2));
  const {gameData} = store.getState().game;
  const before = balance();
  await engineCalls('getReward', {rewards: [{id: 1, count: 7}]});
  await engineReports({kind: 'userData', data: {1: {max_score: 99}}});
  await engineCalls('ZorService.AppRoute', StackActions.pop());
  await engineCalls('resetCocos');
  await engineCalls('goFinishDailyOrBack');
  await engineCalls('jump2ChapterTestReport', {node_id: 1, ps_id: 1});
  await engineCalls(nextCall);
  expect([stops, store.getState().game.gameData, balance() - before]).toEqual([1, gameData, isOtherUser ? 0 : 7]);
  expect(state()).toMatchObject({screens: ['Main', 'Cocos'], gameKey: 'nim', isPlaying: true});

  await engineCalls('exitGame');
  expect([stops, state()]).toEqual([1, idle]);
});

test('late answers to two stops do not affect the third start', async () => {
  for (const count of [1, 2, 3]) {
    await start('nim.1');
    await waitFor(() => expect(runs).toHaveLength(count));
  }
  await engineCalls('exitGame');
  await engineCalls('exitGame');
  expect(state()).toMatchObject({screens: ['Main', 'Cocos'], gameKey: 'nim', isPlaying: true});
  await engineCalls('exitGame');
});

test.each([
  ['exitGame', {type: ExitGameType.bundle_error}],
  ['ZorService.onLoadBundleFail', {bundleName: 'nim'}],
])('after an unanswered stop, a game that fails to load still ends by %s', async (call, params) => {
  await start('nim.1');
  await running();
  await start('nim.2');
  await waitFor(() => expect(runs).toHaveLength(2));
  await engineCalls(call, params);
  await waitFor(() => expect(state()).toEqual(idle));
});

test.each([
  ['button', () => fireEvent.click(screen.getByText(Strings.warn_exit))],
  ['back key', () => device.pressBack()],
])('when a game cannot be downloaded, the %s closes it', async (_, press) => {
  disconnect();
  await start('nim.1');
  await screen.findByText(Strings.warn_exit);
  await act(async () => press());
  expect([state(), runs, screen.queryByText(Strings.warn_exit)]).toEqual([idle, [], null]);
  setServer(address);
});

test('the first lesson plays without a network', async () => {
  disconnect();
  const packages = CocosPackageManager.getInstance();
  await packages.addVirtualGameKeyForCourseTest(1);
  const section = store.getState().miniCourse!.miniCourseTree!.lessons[1]!.sections[1]!;
  await act(async () => MiniCourseManager.getInstance().startLesson(1, section, 1001));
  await running();
  const [{gameName, requirePackages}] = runs as [(typeof runs)[0]];
  expect([gameName, requirePackages.map(({gameKey}) => gameKey)]).toEqual(['topic', ['topic']]);
  expect(games.getInitParams()).toMatchObject({
    lesson_id: 1,
    level_id: 1001,
    lesson_config: {id: 1, lesson_type: 'normal'},
  });

  // The engine's next calls.
  const gameKey = PackageManager.getInstance().getGameKey();
  expect(await packages.getGameInfos({gameKeyArr: [gameKey]})).toMatchObject([{gameKey, requirePackages}]);
  await new Promise<void>((onSuccess, onError) => packages.unzipMiniCoursePackage(gameKey, {onSuccess, onError}));
  setServer(address);
});
