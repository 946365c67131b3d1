import {sum, sumBy} from 'es-toolkit';
import {FIRST_COINS} from '#/common/rules/rewards';
import {STORE_ACTION_HISTORY, STORE_LEARNING_JOURNEY_ACTION_LOGS} from '#/common/StorageKeys';
import {RewardActionType} from '#/data/DataType';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {RandomPhone, SEEDS} from '#/testing/randomPhone';
import {fetchCatalogue, openWardrobe, ownedThings, visitWardrobe, welcomeGift} from '#/testing/wardrobe';

/** The coins that a user has earned, and the things that they have won or tried to buy. */
type Person = {coins: number[]; things: Set<number>};
const phone = new RandomPhone<Person>(() => ({coins: [], things: new Set()}));

const user = () => store.getState().user;
const coins = () => RewardSystemManager.getInstance().readCoins();
/** The highest price: more expensive things would never be bought. */
const MAX_PRICE = 400;

function earn(count: number) {
  phone.userIn.coins.push(count);
  return count;
}

/** Buys once, or twice at the same time. */
const tap = (buy: () => Promise<void>) => Promise.allSettled(Array.from({length: phone.random.whole(1, 2)}, buy));

/** Like the wardrobe, sends nothing without enough coins, and ignores a reply after a change of user. */
async function buyOutfit() {
  const list = await DressUpManager.getInstance().getDressList();
  const cheap = list.filter(({cost, state, type}) => cost <= MAX_PRICE && !state && !type);
  const {id, cost} = cheap.length ? phone.random.pick(cheap) : {id: 0, cost: Infinity};
  const buy = async () => {
    if (coins() < cost) return;
    phone.userIn.things.add(id);
    const isSameUser = DataDB.userStamp();
    const isBought = await DressUpManager.getInstance().buyDress(id);
    if (isBought && isSameUser()) RewardSystemManager.getInstance().updateLocalCurCoins((user().curCoins ?? 0) - cost);
  };
  await tap(buy);
}
async function buyPiece() {
  const list = await FurnitureManager.getInstance().getFurnitureList();
  const cheap = list.filter(({data}) => data.cost <= MAX_PRICE && !data.state);
  if (!cheap.length) return;
  const {id, data} = phone.random.pick(cheap);
  const buy = async () => {
    if (coins() < data.cost) return;
    phone.userIn.things.add(id);
    const isSameUser = DataDB.userStamp();
    const {isSuccess, remaining_coins} = await FurnitureManager.getInstance().buyFurniture(id);
    if (isSuccess && isSameUser()) RewardSystemManager.getInstance().updateLocalCurCoins(remaining_coins);
  };
  await tap(buy);
}

const deeds: ((time: number) => unknown)[] = [
  time => {
    const log = {module_name: 'count', action_type: RewardActionType.Replay, reward_item: {time}};
    return RewardSystemManager.getInstance().syncUserActionLog([log], earn(1));
  },
  time => {
    const reward = {rewards: [{id: 1, count: earn(60)}], is_show: false, client_timestamp: time};
    ActionLogManager.getInstance().addLearningJourneyActionLog(reward);
    RewardSystemManager.getInstance().updateLocalCurCoins(coins() + 60);
  },
  time => {
    const id = phone.random.pick([5001, 1002]);
    phone.userIn.things.add(id);
    const reward = {rewards: [{id}], is_show: false, client_timestamp: time};
    ActionLogManager.getInstance().addLearningJourneyActionLog(reward);
    DressUpManager.getInstance().exchangeDress([id]);
  },
  buyOutfit,
  buyOutfit,
  buyPiece,
  buyPiece,
  openWardrobe,
  () => DressUpManager.getInstance().changeDress(phone.random.pick([1001, 1002, 1000, 2001])),
  () => FurnitureManager.getInstance().changeFurnitures([phone.random.pick([15_001, 17_001])]),
];

/** The smallest balance that the phone has shown. */
let lowest = 0;
async function act(time: number) {
  fetchCatalogue();
  await phone.random.pick(deeds)(time);
  lowest = Math.min(lowest, user().curCoins ?? 0);
}

async function syncAll() {
  const isWaiting = () =>
    [STORE_LEARNING_JOURNEY_ACTION_LOGS, STORE_ACTION_HISTORY].some(key => DataDB.getUserItemList(key).length);
  for (let tries = 0; isWaiting() && tries < 5; tries++) {
    ActionLogManager.getInstance().syncLearningJourneyActionLogs();
    await RewardSystemManager.getInstance().syncUserActionLog([], 0);
    await phone.wait(10_000);
  }
  await visitWardrobe(phone);
}

/** Compares the phone and the server with what they should have. */
async function check(seed: number) {
  await syncAll();
  const {ledger = [], dress = {}, furniture = {}, worn = [], room = []} = phone.kidIn();
  const outfits = await DressUpManager.getInstance().getDressList();
  const pieces = await FurnitureManager.getInstance().getFurnitureList();
  const prices = new Map([...outfits, ...pieces.map(({id, data}) => ({id, cost: data.cost}))].map(p => [p.id, p.cost]));
  const things = Object.entries({...dress, ...furniture}).map(([id, owned]) => ({id: Number(id), ...owned}));
  const welcome = welcomeGift();

  const paid = sumBy(things, ({id, isReward}) => (isReward ? 0 : prices.get(id)!));
  const balance = FIRST_COINS + welcome.coins + sum(phone.userIn.coins) - paid;
  expect({seed, onServer: FIRST_COINS + sumBy(ledger, entry => entry.coins), onPhone: user().curCoins}).toEqual({
    seed,
    onServer: balance,
    onPhone: balance,
  });
  const balances = ledger.map((_, at) => FIRST_COINS + sumBy(ledger.slice(0, at + 1), entry => entry.coins));
  expect(Math.min(0, ...balances)).toBe(0);

  const known = [...phone.userIn.things, ...welcome.things];
  expect(things.filter(({id}) => !known.includes(id))).toEqual([]);
  expect((await ownedThings()).sort()).toEqual(things.map(({id}) => id).sort());
  expect([user().cur_dress, user().cur_furniture]).toEqual([worn.filter(id => id % 1000), room]);
}

test('coins and things add up in any order of earning, buying and wearing, in spite of lost requests', async () => {
  for (let seed = 0; seed < SEEDS; seed++) {
    await phone.live(seed, act);
    await phone.visitAll(() => check(seed));
    expect({seed, lowest}).toEqual({seed, lowest: 0});
  }
});
