import {device} from '../../../host/libraries/device';
import {STORE_ACTION_HISTORY, STORE_REWARD_CONFIG, STORE_TOTAL_COINS} from '#/common/StorageKeys';
import {GameType, RewardActionType} from '#/data/DataType';
import {TaskCond} from '#/data/EventNames';
import type {RewardRequest} from '#/data/types/game';
import '#/flows/reactions';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {GameManager} from '#/managers/GameManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {forgetUser} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {setServer} from '#/testing/backend';
import {RewardSystemManager} from '.';

const rewards = RewardSystemManager.getInstance();
const stars = (grades: number, node_id = 1) => ({
  module_name: 'fun_practice',
  action_type: RewardActionType.Achievement,
  reward_item: {node_id, grades},
});
const coins = () => store.getState().user.curCoins;
const left = () => DataDB.getUserItemList(STORE_ACTION_HISTORY).length;

const server = jest.spyOn(FunService.getInstance(), 'syncUserActionLog');
/** Waits until every request sent has been answered or has failed with a network error. */
async function settle() {
  for (let sent = 0; sent < server.mock.results.length; sent++) await server.mock.results[sent]!.value;
  await finishIo();
}

async function enter(subid: number) {
  forgetUser();
  DataDB.login(false, subid, 'parent');
  store.dispatch(updateUser((await FunService.getInstance().registerGuest()).data!));
}

beforeAll(async () => {
  setServer(await startBackend());
  DataDB.init();
});
beforeEach(async () => {
  for (const level of ['log', 'debug', 'warn'] as const) jest.spyOn(console, level).mockReturnValue();
  await admin('reset');
});

test('coins are credited at once, and the server gets the same balance, even after a lost reply', async () => {
  await enter(1);
  const [one, two, three] = await Promise.all(
    [1, 2, 3].map(async grades => (await rewards.getRewardObj('fun_practice'))?.rewards?.[grades - 1]?.coins ?? 0),
  );
  expect(await rewards.getCurCoins()).toBe(200);

  await admin('next', {match: 'sync_user_action_log', lost: true});
  await rewards.syncUserActionLog([stars(1)], one!);
  await settle();
  expect([coins(), left()]).toEqual([200 + one!, 1]);

  // The third is credited while the first two are under way.
  await rewards.syncUserActionLog([stars(2)], two!);
  await rewards.syncUserActionLog([stars(3)], three!);
  expect(coins()).toBe(200 + one! + two! + three!);
  await settle();
  expect([coins(), left()]).toEqual([200 + one! + two! + three!, 0]);
  await rewards.syncRemoteCurCoins();
  expect(coins()).toBe(200 + one! + two! + three!);
});

test('unsent coins are kept when the balance is fetched from the server', async () => {
  await enter(12);
  for (const trouble of [{http: 500}, {code: 1301}]) await admin('next', {match: 'sync_user_action_log', ...trouble});
  const three = (await rewards.getRewardObj('fun_practice'))?.rewards?.[2]?.coins ?? 0;
  await rewards.syncUserActionLog([stars(3)], three);
  await settle();
  await rewards.syncRemoteCurCoins();
  expect([coins(), left()]).toEqual([200 + three, 1]);
  await rewards.syncRemoteCurCoins();
  expect([coins(), left()]).toEqual([200 + three, 0]);
});

test('the server’s balance replaces coins of a lesson only when it has answered for them', async () => {
  await enter(7);
  function win(log: object) {
    ActionLogManager.getInstance().addLearningJourneyActionLog(log as RewardRequest);
    rewards.updateLocalCurCoins(rewards.readCoins() + 60);
  }
  for (let request = 0; request < 2; request++) await admin('next', {match: 'sync_learning_journey', http: 500});
  win({rewards: [{id: 1, count: 60}]});
  await rewards.syncUserActionLog([], 0);
  await settle();
  await rewards.syncRemoteCurCoins();
  const offline = coins();
  await rewards.syncRemoteCurCoins();
  expect([offline, coins()]).toEqual([260, 260]);

  win({rewards: 'malformed'});
  await rewards.syncRemoteCurCoins();
  expect(coins()).toBe(260);
});

test('the old balance of an overtaken reply is not shown', async () => {
  await enter(9);
  const {syncLearningJourney} = FunService.getInstance();
  let deliver = () => {};
  const isLate = new Promise<void>(resolve => void (deliver = resolve));
  let answered: Promise<unknown> | undefined;
  jest.spyOn(FunService.getInstance(), 'syncLearningJourney').mockImplementationOnce(async logs => {
    const reply = syncLearningJourney(logs);
    answered = reply;
    await isLate;
    return reply;
  });
  const shown: unknown[] = [];
  const unsubscribe = store.subscribe(() => shown.at(-1) !== coins() && shown.push(coins()));
  rewards.updateLocalCurCoins(260);
  ActionLogManager.getInstance().addLearningJourneyActionLog({rewards: [{id: 1, count: 60}]} as RewardRequest);
  await answered;
  await rewards.syncUserActionLog([stars(1)], 3);
  await settle();
  deliver();
  await settle();
  await rewards.syncRemoteCurCoins();
  unsubscribe();
  expect(shown).toEqual([260, 263]);
});

test('without an answer about the balance, that of the last reply counts', async () => {
  await enter(10);
  // Paid to another phone of the family.
  await FunService.getInstance().syncUserActionLog([{...stars(1, 2), client_timestamp: 1}]);
  await admin('next', {match: 'userCash', http: 500});
  await rewards.syncUserActionLog([stars(1)], 3);
  await settle();
  expect(coins()).toBe(206);
});

test('after a start, the balance includes what another device of the family has earned', async () => {
  await enter(11);
  await FunService.getInstance().syncUserActionLog([{...stars(1, 2), client_timestamp: 1}]);
  await TaskManager.getInstance().sendTask(TaskCond.ShowNavigation);
  await settle();
  expect(coins()).toBe(203);
});

test('a reward to which the server gives this kid no right does not keep the balance old', async () => {
  await enter(13);
  const claim = jest.spyOn(FunService.getInstance(), 'syncLearningJourney').mockResolvedValue({error: {code: '1205'}});
  ActionLogManager.getInstance().addLearningJourneyActionLog({rewards: [{id: 1, count: 60}]} as RewardRequest);
  // Paid to another phone of the family.
  await FunService.getInstance().syncUserActionLog([{...stars(1, 2), client_timestamp: 1}]);
  await rewards.syncRemoteCurCoins();
  claim.mockRestore();
  expect(await rewards.getCurCoins()).toBe(203);
});

test('coins that were refused without a token are kept while they are sent again', async () => {
  await enter(8);
  const {user_token} = store.getState().user;
  store.dispatch(updateUser({user_token: ''}));
  ActionLogManager.getInstance().addLearningJourneyActionLog({rewards: [{id: 1, count: 60}]} as RewardRequest);
  rewards.updateLocalCurCoins(260);
  await ActionLogManager.getInstance().sendRewards();

  store.dispatch(updateUser({user_token}));
  jest.spyOn(FunService.getInstance(), 'syncLearningJourney').mockReturnValueOnce(new Promise(() => {}));
  void ActionLogManager.getInstance().sendRewards();
  await rewards.syncUserActionLog([], 0);
  await settle();
  expect(coins()).toBe(260);
});

test('coins that are being sent during a change of kid stay with the former kid', async () => {
  await enter(2);
  await rewards.syncUserActionLog([stars(3)], 7);
  await enter(3);
  await rewards.syncUserActionLog([], 0);
  await settle();
  expect([coins(), left()]).toEqual([200, 0]);

  forgetUser();
  DataDB.login(false, 2, 'parent');
  expect([await rewards.getCurCoins(), left()]).toEqual([207, 0]);
});

test.each(['{"cut', 'null'])('with the stored text %s as rules and as queue, rewards are still paid', async text => {
  await enter(4);
  DataDB.setItem(STORE_REWARD_CONFIG, text);
  DataDB.setUserItem(STORE_ACTION_HISTORY, text);
  const restarted = new RewardSystemManager();
  await restarted.init();
  expect(restarted.getLevelReward('fun_practice', 3)).toBeGreaterThan(0);

  await restarted.syncUserActionLog([stars(3)], 7);
  expect(server).toHaveBeenLastCalledWith([expect.objectContaining(stars(3))]);
  await settle();
});

test('a balance of 0 is kept after a restart, and a balance is never below 0', async () => {
  await enter(5);
  const balances = ['0', '35', '', 'x'].map(text => {
    DataDB.setUserItem(STORE_TOTAL_COINS, text);
    return new RewardSystemManager().peekCoins();
  });
  expect(balances).toEqual([0, 35, 200, 200]);
  rewards.updateLocalCurCoins(-50);
  expect(coins()).toBe(0);
});

test('with full storage, coins are credited and sent to the server', async () => {
  await enter(6);
  const {freeBytes} = device.settings;
  device.set({freeBytes: 0});
  await rewards.syncUserActionLog([stars(3)], 7);
  expect(server).toHaveBeenLastCalledWith([expect.objectContaining(stars(3))]);
  await settle();
  device.set({freeBytes});
  expect(left()).toBe(0);
});

test.each([
  {key: 'nim', chapter: '3', paid: 3},
  {key: 'nim', chapter: '4', paid: 1},
  {key: 'new_game', paid: 5},
  {key: 'new_game', gameType: GameType.ENDLESS, paid: 7},
])('what a game pays: %j', async ({key, chapter, gameType, paid}) => {
  const entry = (pays: number) => ({rewards: [{action_type: RewardActionType.Achievement, coins: pays}]});
  const config = {nim: {...entry(1), 3: entry(3)}, game_nostar_default: entry(5), game_endless_default: entry(7)};
  jest.spyOn(FunService.getInstance(), 'getRewardConfig').mockResolvedValue({data: {config}});
  rewards.syncRewardConfig();
  GameManager.getInstance().handleGameInit({gameData: {}, gameKey: key, gameSelectChapter: chapter, gameType});
  expect(await rewards.getRewardObj(key)).toMatchObject(entry(paid));
});
