import {waitFor} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {STORE_TREECONFIG_PREFIX, STORE_UNSENT_RECORDS} from '#/common/StorageKeys';
import {GameKey, ResType} from '#/data/Enumerations';
import type {GamePrivateData} from '#/data/types/game';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {sendUnsent} from '#/service/outbox';
import {forgetUser} from '#/service/userChange';
import {resetAllGameData, updateGameInfo} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {connectBackend, signInGuest} from '#/testing';
import {smallCatalogue} from '#/testing/smallCourse';
import {PackageManager} from '.';

const manager = PackageManager.getInstance();
const server = FunService.getInstance();
const game = 'section_20001_1';

/** Devices of one account: each has a store of its own. */
function onDevice(name: string) {
  forgetUser();
  DataDB.login(false, undefined, name);
}
const play = (count: number) => manager.setGamePrivateData(game, 'stars', count);
const stars = () => manager.getGamePrivateData(game, 'stars');
const serverHas = (expected: object, gameKey: string = game) =>
  waitFor(async () => {
    const {data} = await server.getUserData<GamePrivateData>([`user_data_${gameKey}`]);
    expect(data).toEqual({[`user_data_${gameKey}`]: expected});
  });

beforeEach(async () => {
  await connectBackend();
  await signInGuest();
  DataDB.removeAllItems();
  onDevice('phone');
});
afterEach(() => jest.restoreAllMocks());

test('the device on which a game was played more often wins', async () => {
  play(1);
  play(3);
  await serverHas({stars: 3, __id__: 2});

  onDevice('tablet');
  expect(stars()).toBeUndefined();
  await manager.syncGamePrivateData([game]);
  expect(stars()).toBe(3);
  play(2);
  await serverHas({stars: 2, __id__: 3});

  onDevice('phone');
  expect(stars()).toBe(3);
  await manager.syncGamePrivateData([game]);
  expect(stars()).toBe(2);
});

test('of two devices on which a game was played equally often, the one in use wins', async () => {
  play(1);
  await serverHas({stars: 1, __id__: 1});
  onDevice('tablet');
  play(2);
  await serverHas({stars: 2, __id__: 2});
  expect(stars()).toBe(2);
});

test('a new device gets the number of chapter reviews', async () => {
  manager.setGamePrivateData(GameKey.practice, 'chapter_reviews', {21010: 3});
  await serverHas({chapter_reviews: {21010: 3}, __id__: 1}, GameKey.practice);
  onDevice('tablet');
  await manager.syncAllRemoteData();
  expect(manager.getGamePrivateData(GameKey.practice, 'chapter_reviews')).toEqual({21010: 3});
});

test('a record that the server refuses is sent again with all others only', async () => {
  await admin('next', {match: 'set_user_data', code: 1102});
  manager.setGamePrivateData(GameKey.practice, 'chapter_reviews', {21010: 3});
  await finishIo();
  expect(DataDB.getUserItemList(STORE_UNSENT_RECORDS)).toEqual([]);
  await manager.syncAllRemoteData();
  await serverHas({chapter_reviews: {21010: 3}, __id__: 1}, GameKey.practice);
});

test('new stars do not wait for the exchange of all records, and do not repeat it if they fail', async () => {
  const fetch = server.getUserData.bind(server);
  const isAll = (keys: string[] = []) => keys.includes(`user_data_${GameKey.practice}`);
  const ask = jest.spyOn(server, 'getUserData');
  ask.mockImplementation(async keys => (isAll(keys) ? {} : fetch(keys)));
  await manager.syncAllRemoteData();
  play(1);
  await serverHas({stars: 1, __id__: 1});

  ask.mockImplementation(fetch);
  await admin('next', {match: 'set_user_data', http: 500, times: 9});
  play(2);
  await manager.syncAllRemoteData();
  ask.mockClear();
  sendUnsent();
  await finishIo();
  expect(ask.mock.calls).toEqual([[[`user_data_${game}`]]]);
});

test('an unsent entry of an unknown form does not hold up new stars', async () => {
  onDevice('another version');
  DataDB.setUserItemList(STORE_UNSENT_RECORDS, [{odd: true}]);
  play(1);
  await serverHas({stars: 1, __id__: 1});
  await finishIo();
  expect(DataDB.getUserItemList(STORE_UNSENT_RECORDS)).toEqual([]);
});

test.each(['get_user_data', 'set_user_data'])('after a lost %s, the stars are kept and sent later', async match => {
  await admin('next', {match, http: 500});
  play(1);
  await finishIo();
  expect(DataDB.getUserItemList(STORE_UNSENT_RECORDS)).toEqual([{keys: [`user_data_${game}`]}]);
  sendUnsent();
  await serverHas({stars: 1, __id__: 1});
  await finishIo();
  expect(DataDB.getUserItemList(STORE_UNSENT_RECORDS)).toEqual([]);
});

test('stars of the other device that arrive during a game survive its next result', async () => {
  const [first, second] = [1, 2].map(id => ({id, star: 3}));
  const win = (...levels: object[]) => manager.setGamePrivateData(game, 'user_data', {1: {levels}});
  win(first!);
  await finishIo();
  onDevice('tablet');
  await manager.syncGamePrivateData(game);
  expect(manager.getGamePrivateData(game, 'user_data')).toEqual({1: {levels: [first]}});
  win(first!, second!);
  await finishIo();

  onDevice('phone');
  await manager.syncGamePrivateData(game);
  win({id: 1, star: 1}, {id: 3, star: 1});
  expect(manager.getGamePrivateData(game, 'user_data')).toEqual({1: {levels: [first, {id: 3, star: 1}, second]}});
});

test('levels won on two devices are merged on both, and then one request is enough', async () => {
  const levels = (...won: number[]) => ({count: {1: {levels: won.map(star => ({star}))}}});
  const readGames = () => store.getState().game.gameData;
  async function win(...won: number[]) {
    store.dispatch(updateGameInfo(levels(...won)));
    await manager.syncRecords(['count']);
  }
  const {curGameTreeInfo} = manager;
  manager.curGameTreeInfo = {popup: {1: JSON.parse('{"resource_info": {}, "children": [{"game_id": "count.1"}]}')}};
  await win(3, 1);
  store.dispatch(resetAllGameData());
  await admin('next', {match: 'get_user_data', http: 500});
  await win(1, 2, 1);
  expect(readGames()).toEqual(levels(1, 2, 1));
  await manager.syncAllRemoteData();
  expect(readGames()).toEqual(levels(3, 2, 1));

  store.dispatch(updateGameInfo(levels(3, 1)));
  const before = (await readLog()).requests.length;
  await manager.syncAllRemoteData();
  expect(readGames()).toEqual(levels(3, 2, 1));
  expect((await readLog()).requests.length - before).toBe(1);
  manager.curGameTreeInfo = curGameTreeInfo;
});

test('with full storage, the stars are kept in memory and sent to the server', async () => {
  const {freeBytes} = device.settings;
  device.set({freeBytes: 0});
  play(3);
  expect(stars()).toBe(3);
  await serverHas({stars: 3, __id__: 1});
  device.set({freeBytes});
});

test('a reply for the former kid is dropped', async () => {
  play(3);
  await serverHas({stars: 3, __id__: 1});
  onDevice('tablet');
  const reply = holdReply('get_user_data');
  const late = manager.syncGamePrivateData(game);
  await reply.asked;
  onDevice('her brother');
  reply.release();
  await late;
  expect(stars()).toBeUndefined();
});

test('a start fetches the results of all games, even while it sends what the last run has left', async () => {
  const count = {1: {levels: [{star: 3}]}};
  await server.setUserData('count', count);
  store.dispatch(resetAllGameData());
  DataDB.setItemObj(STORE_TREECONFIG_PREFIX + ResType.velkor_press_tree, smallCatalogue);
  void manager.syncAllRemoteData();
  await manager.init();
  await waitFor(() => expect(store.getState().game.gameData).toEqual({count}));
});
