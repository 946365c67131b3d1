import {STORE_FURNITURE_CONFIG_GRAPHQL} from '#/common/StorageKeys';
import {DecorationItemState} from '#/data/DataType';
import type {ItemRecord} from '#/data/types/resources';
import {ApolloManager} from '#/managers/ApolloManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {forgetUser, loadUser} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {connectBackend, signInGuest} from '#/testing';
import {FurnitureManager} from '.';

const furniture = FurnitureManager.getInstance();
const {Exchanged, Dressed, NotExchanged} = DecorationItemState;
const CARPET = 15_001;
const SOFA = 17_001;

const room = () => StoreManager.getInstance().getCurFurniture();
const piece = async (id: number) => (await furniture.getFurnitureList()).find(item => item.id === id)!;
const stateOf = async (id: number) => (await piece(id)).data.state;
const give = (set: object) => admin('kid', {user_code: StoreManager.getInstance().getUserCode(), set});

/** Switches to another kid in the order of a login. */
async function enter(subid: number) {
  forgetUser();
  const user = await signInGuest();
  DataDB.login(false, subid, user.user_code);
  loadUser();
  StoreManager.getInstance().dispatch(updateUser({cur_furniture: []}));
  ApolloManager.getInstance().resetClient();
}

beforeAll(async () => {
  await connectBackend();
  await ResourceInfoListManager.getInstance().init();
});
beforeEach(() => enter(1));
afterEach(finishIo);

test('a changed piece replaces the old one at the same position', async () => {
  forgetUser();
  const record = (resource_id: number, version: number) => ({
    resource_id,
    version,
    dependencies: [{file_type: 'json_data', data: {furniture_id: resource_id, cost: version}}],
  });
  const offer = (...records: object[]) =>
    jest.spyOn(ResourceInfoListManager.getInstance(), 'getResourceInfoList').mockReturnValue(records as ItemRecord[]);
  offer(record(1, 5), record(2, 5));
  furniture.initFurnitureList();
  offer(record(1, 6), record(2, 4), record(3, 1)).mockName('next');
  furniture.initFurnitureList();
  const list = await furniture.getFurnitureList();
  jest.restoreAllMocks();
  expect(list.map(({id, version, data}) => [id, version, data.cost])).toEqual([
    [1, 6, 6],
    [2, 5, 5],
    [3, 1, 1],
  ]);
});

test('the kid owns a piece once the server has accepted the purchase; a refusal returns the balance too', async () => {
  expect(await furniture.buyFurniture(SOFA)).toEqual({isSuccess: false, remaining_coins: 200});
  expect(await furniture.buyFurniture(CARPET)).toEqual({isSuccess: true, remaining_coins: 100});
  expect([await stateOf(CARPET), await stateOf(SOFA)]).toEqual([Exchanged, undefined]);
  await admin('next', {match: 'buyFurniture', http: 500});
  await expect(furniture.buyFurniture(SOFA)).rejects.toThrow('does not answer');
  await expect(furniture.buyFurniture(1.5)).rejects.toThrow('no furniture 1.5');

  await furniture.syncFurnitureData();
  expect([await stateOf(CARPET), await stateOf(SOFA)]).toEqual([Exchanged, NotExchanged]);
  expect(DataDB.getUserItemList(STORE_FURNITURE_CONFIG_GRAPHQL)).toEqual(await furniture.getFurnitureList());
});

test('a reply requested before a purchase does not undo it, and the next kid does not own the piece', async () => {
  const old = holdReply('furniturePurchaseState');
  const sync = furniture.syncFurnitureData();
  await old.asked;
  await furniture.buyFurniture(CARPET);
  old.release();
  await sync;
  expect(await stateOf(CARPET)).toBe(Exchanged);

  await enter(2);
  await furniture.buyFurniture(CARPET);
  await enter(3);
  expect(await stateOf(CARPET)).toBeUndefined();
});

test('pieces in the room are marked, also on a second device and after a sync', async () => {
  await furniture.buyFurniture(CARPET);
  await furniture.changeFurnitures([CARPET]);
  expect(await furniture.getUsingFurnitureIds()).toEqual([CARPET]);
  await furniture.syncFurnitureData();
  expect(await stateOf(CARPET)).toBe(Dressed);

  StoreManager.getInstance().dispatch(updateUser({cur_furniture: []}));
  const late = holdReply('furnitureInUse');
  const sync = furniture.syncFurnitureData();
  // Waits until the list of owned pieces is loaded.
  await finishIo();
  late.release();
  await sync;
  expect([room(), await stateOf(CARPET)]).toEqual([[CARPET], Dressed]);
});

test('a reply requested before the latest choice, or for a former kid, changes nothing', async () => {
  const old = holdReply('furnitureInUse');
  const sync = furniture.syncFurnitureData();
  await old.asked;
  await furniture.changeFurnitures([CARPET]);
  old.release();
  await sync;
  expect(room()).toEqual([CARPET]);

  await give({furniture: [SOFA]});
  const replies = ['furniturePurchaseState', 'furnitureInUse'].map(holdReply);
  const late = furniture.syncFurnitureData();
  await Promise.all(replies.map(({asked}) => asked));
  await enter(2);
  for (const reply of replies) reply.release();
  await late;
  expect([furniture.getUnReadFurnitureIds(), await stateOf(SOFA), room()]).toEqual([[], undefined, []]);
});

test('a reward is unread until the kid has seen it', async () => {
  await give({furniture: [SOFA]});
  await furniture.syncFurnitureData();
  expect(furniture.getUnReadFurnitureIds()).toEqual([SOFA]);
  expect(furniture.readFurnitureIds([SOFA])).toEqual([]);
  await finishIo();
  await furniture.syncFurnitureData();
  expect([furniture.getUnReadFurnitureIds(), (await piece(SOFA)).data.is_alerted]).toEqual([[], true]);
});

test('the picture of a piece', async () => {
  const {img} = (await piece(SOFA)).data;
  expect([furniture.getFurnitureIcon(SOFA, 'display'), furniture.getFurnitureIcon(1, 'display')]).toEqual([
    img.display[0],
    {local: '', remote_url: ''},
  ]);
});
