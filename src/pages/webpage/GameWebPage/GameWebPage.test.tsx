import {act, fireEvent, screen} from '@testing-library/react';
import {settings} from '../../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {CocosLoadingStyle} from '#/data/DataType';
import type {GameRecord} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {loadUser} from '#/service/userChange';
import {appLock} from '#/state/appLock';
import {updateGameInfo} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {
  blankPages,
  connectBackend,
  loadWebPage,
  pass,
  pressBack,
  renderScreens,
  routeName,
  settle,
  signInGuest,
} from '#/testing';
import {newStars} from './newStars';

blankPages('Main');
const stars = (...list: number[]) => list.map(star => ({star}));
const record = (...list: number[]): GameRecord => ({1: {levels: stars(...list)}});
const coins = () => store.getState().user.curCoins;

/** Opens the game as screens do, and returns its page. */
async function open() {
  await act(async () =>
    GameManager.getInstance().startGame({
      gameId: 'cube_puzzle.1',
      gameSchema: 'Cube_Puzzle',
      resource: {resourceId: 50_301, isLandscape: true},
      loadingType: CocosLoadingStyle.GameLoading,
    }),
  );
  const page = loadWebPage(`${location.origin}/android_asset/subpackages/cube_puzzle/index.html`);
  page.heard();
  /** The app's answers, which reach the page as texts. */
  const answers = () =>
    [...page.heard().matchAll(/\{data: (".*")\}/g)].map(([, text]) => JSON.parse(JSON.parse(text!)));
  return {...page, answers};
}

afterEach(() => jest.restoreAllMocks());
beforeEach(async () => {
  await connectBackend();
  await signInGuest();
  store.dispatch(updateGameInfo({cube_puzzle: record(1)}));
  await renderScreens();
});

test.each([
  ['from one star to three', [1], [3], [8, 12]],
  ['a new level', [3], [3, 1], [5]],
  ['only the first of two', [1, 1], [2, 3], [8]],
  ['none after a new level without a star', [1], [1, 0, 3], []],
  ['none without a new star', [2, 3], [2, 1], []],
])('paid stars: %s', (_, before, now, paid) => {
  const rules = [5, 8, 12].map((pays, i) => ({action_type: 'Achievement' as const, coins: pays, grades: i + 1}));
  expect(newStars(stars(...before), stars(...now), rules).map(rule => rule.coins)).toEqual(paid);
});

test('a game gets its start parameters, and new stars are paid once, in the app and on the server', async () => {
  const track = jest.spyOn(AnalyticsModule, 'track');
  const {send, answers} = await open();
  await send({type: 'init'});
  expect(answers()).toMatchObject([{user_data: record(1), chapter: '1', global_config: {vibrate: true}}]);

  const params = {game_stage: 1, stars: 3};
  await send({type: 'log', event: 'finish_stage', params});
  await send({type: 'log', event: 'finish_stage', params: {game_stage: 9, is_success: false}});
  expect(track).toHaveBeenCalledWith('finish_stage', {...params, game_module: 'cube_puzzle', game_sub_module: '1'});
  await send({type: 'user_data', user_data: record(3)});
  const upload = jest.spyOn(RewardSystemManager.getInstance(), 'syncUserActionLog');
  const before = await RewardSystemManager.getInstance().getCurCoins();
  await send({type: 'getCoins'});
  await settle();
  await send({type: 'getCoins'});
  await settle();
  expect(answers()).toEqual([
    {type: 'getCoins', curCoins: before, addCoins: 20},
    {type: 'getCoins', curCoins: before + 20, addCoins: 0},
  ]);
  expect(upload.mock.calls.map(([logs]) => logs.map(log => log.reward_item))).toEqual([
    [2, 3].map(grades => ({game_stage: 1, grades, chapter: '1', best: grades})),
  ]);
  await act(async () => RewardSystemManager.getInstance().syncRemoteCurCoins());
  expect(coins()).toBe(before + 20);
});

test.each<[string, (page: Awaited<ReturnType<typeof open>>) => Promise<unknown>]>([
  ['its own exit', ({sendText}) => sendText('exit')],
  ['the back key', pressBack],
  [
    'a change of user',
    () =>
      act(async () => {
        DataDB.login(false, 2, 'parent');
        loadUser();
      }),
  ],
])('%s ends the game once and resumes the music; later messages of its page are ignored', async (_, leave) => {
  const music = jest.spyOn(SoundService.getInstance(), 'switchBgMusic');
  const page = await open();
  await page.send({type: 'init'});
  expect([routeName(), music.mock.lastCall]).toEqual(['GameWeb', [false]]);
  const exit = jest.spyOn(GameManager.getInstance(), 'handleGameExit');
  await leave(page);
  expect([routeName(), PackageManager.getInstance().getGameKey()]).toEqual(['Main', '']);
  expect([exit.mock.calls.length, music.mock.lastCall]).toEqual([1, [true]]);
  const {gameData} = store.getState().game;
  await page.send({type: 'user_data', user_data: record(3, 3)});
  expect(store.getState().game.gameData).toBe(gameData);
});

test('the page is hidden for its game while a lock covers it, also one that loads meanwhile', async () => {
  const page = await open();
  const states: boolean[] = [];
  document.addEventListener('visibilitychange', () => states.push(document.hidden));
  // The scripts for this page run in the test's own document.
  const run = () => window.eval(page.heard());
  const load = () => {
    fireEvent(page.frame, new Event('pagestart'));
    fireEvent.load(page.frame);
  };
  for (const change of [() => appLock.set(true), load, () => appLock.set(false)]) {
    await act(async () => void change());
    run();
  }
  expect([states, document.hidden]).toEqual([[true, true, false], false]);
});

test("the bar shows the game's progress, even after a game with another loading view", async () => {
  GameManager.getInstance().setLoadingType(CocosLoadingStyle.Toast);
  const {send} = await open();
  await send({type: 'loadingProgress', progress: 0.5});
  await send({type: 'loadingProgress', progress: {valueOf: 1, toString: 1}});
  expect(screen.getByText(/\(93%\)/)).toBeTruthy();
});

test.each<[string, (page: Awaited<ReturnType<typeof open>>) => unknown]>([
  ['reports that it cannot load', ({send}) => send({type: 'onLoadFailed'})],
  ['keeps silent', () => pass(30_000)],
])('a game that %s leaves its page open, with a back button', async (_, fail) => {
  jest.useFakeTimers();
  const page = await open();
  await pass(20_000);
  await page.send({type: 'loadingProgress', progress: 0.5});
  await pass(20_000);
  // The page below can have such a button too.
  const wayOut = () => screen.queryByRole('button', {name: '返回'});
  expect(wayOut()).toBeNull();
  await fail(page);
  jest.useRealTimers();
  expect(routeName()).toBe('GameWeb');
  await act(async () => wayOut()!.click());
  expect(routeName()).toBe('Main');
});

test('an address outside the app’s games is not loaded', async () => {
  const replace = jest.fn();
  jest.spyOn(HTMLIFrameElement.prototype, 'contentWindow', 'get').mockReturnValue(Object({location: {replace}}));
  const params = {gameKey: 'cube_puzzle', source: `${settings.cdn.default}evil.html`, isLandScape: true};
  await act(async () => GLOBAL.navigator.dispatch({type: 'NAVIGATE', payload: {name: 'GameWeb', params}}));
  expect([routeName(), replace.mock.calls]).toEqual(['GameWeb', []]);
});
