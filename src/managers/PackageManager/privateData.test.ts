import {waitFor} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GameKey} from '#/data/Enumerations';
import type {GamePrivateData} from '#/data/types/game';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {forgetUser} from '#/service/userChange';
import {connectBackend, signInGuest} from '#/testing';
import {PackageManager} from '.';

const manager = PackageManager.getInstance();
const server = FunService.getInstance();
const [game, other] = ['section_20001_1', 'section_20001_2'] as const;

/** Devices of one account: each has a store of its own. */
function onDevice(name: string) {
  forgetUser();
  DataDB.login(false, undefined, name);
}
const play = (stars: number, gameKey: string = game) => manager.setGamePrivateData(gameKey, 'stars', stars);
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

test('a new device gets the number of chapter reviews', async () => {
  manager.setGamePrivateData(GameKey.practice, 'chapter_reviews', {21010: 3});
  await serverHas({chapter_reviews: {21010: 3}, __id__: 1}, GameKey.practice);
  onDevice('tablet');
  await manager.syncAllRemoteData();
  expect(manager.getGamePrivateData(GameKey.practice, 'chapter_reviews')).toEqual({21010: 3});
});

test('a record that failed to upload is sent with the next result of any game', async () => {
  await admin('next', {match: 'set_user_data', http: 500});
  play(1);
  await waitFor(() => expect(manager.syncFailGameKeyCache).toEqual([game]));
  play(2, other);
  await serverHas({stars: 1, __id__: 1});
  await serverHas({stars: 2, __id__: 1}, other);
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
