import {waitFor} from '@testing-library/react';
import {Config} from '#/common/Config';
import type {GamePrivateData} from '#/data/types/game';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {forgetUser} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {PackageManager} from '.';

const manager = PackageManager.getInstance();
const server = FunService.getInstance();
const [game, other] = ['section_20001_1', 'section_20001_2'] as const;

const register = async () => store.dispatch(updateUser({user_token: '', ...(await server.registerGuest()).data}));

/** Devices of one account: each has a store of its own. */
function onDevice(name: string) {
  forgetUser();
  DataDB.currentUserKey = name;
}
const play = (stars: number, gameKey: string = game) => manager.setGamePrivateData(gameKey, 'stars', stars);
const stars = () => manager.getGamePrivateData(game, 'stars');
const serverHas = (expected: object, gameKey: string = game) =>
  waitFor(async () => {
    const {data} = await server.getUserData<GamePrivateData>([`user_data_${gameKey}`]);
    expect(data).toEqual({[`user_data_${gameKey}`]: expected});
  });

beforeAll(async () => {
  const address = await startBackend();
  Config.NEW_SERVICE_DOMAIN = `${address}/api/cn`;
});
beforeEach(async () => {
  for (const level of ['log', 'debug', 'warn'] as const) jest.spyOn(console, level).mockReturnValue();
  await admin('reset');
  await register();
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

test('what the server has not taken goes with the next result of any game', async () => {
  await admin('next', {match: 'set_user_data', http: 500});
  play(1);
  await waitFor(() => expect(manager.syncFailGameKeyCache).toEqual([game]));
  play(2, other);
  await serverHas({stars: 1, __id__: 1});
  await serverHas({stars: 2, __id__: 1}, other);
});

test('a reply for the kid before goes nowhere', async () => {
  play(3);
  await serverHas({stars: 3, __id__: 1});
  onDevice('tablet');
  await admin('next', {match: 'get_user_data', delay_ms: 50});
  const late = manager.syncGamePrivateData(game);
  onDevice('her brother');
  await late;
  expect(stars()).toBeUndefined();
});
