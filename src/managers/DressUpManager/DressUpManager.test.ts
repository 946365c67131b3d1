import {GLOBAL} from '#/common/Global';
import {STORE_DRESS_CONFIG_GRAPHQL} from '#/common/StorageKeys';
import {DecorationItemState} from '#/data/DataType';
import {ApolloManager} from '#/managers/ApolloManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {sendUnsent} from '#/service/outbox';
import {forgetUser, loadUser} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {connectBackend, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {DressUpManager} from '.';

const dresses = DressUpManager.getInstance();
const worn = () => StoreManager.getInstance().getCurDress();
const wear = (cur_dress?: number[]) => StoreManager.getInstance().dispatch(updateUser({cur_dress}));
const stored = () => DataDB.getUserItemList<{id: number}>(STORE_DRESS_CONFIG_GRAPHQL);
const give = (set: object) => admin('kid', {user_code: StoreManager.getInstance().getUserCode(), set});

/** Switches to another kid in the order of a login. */
async function enter(subid: number) {
  forgetUser();
  const user = await signInGuest();
  DataDB.login(false, subid, user.user_code);
  loadUser();
  wear([]);
  ApolloManager.getInstance().resetClient();
}

beforeAll(async () => {
  await connectBackend();
  await ResourceInfoListManager.getInstance().init();
});
beforeEach(async () => {
  await enter(1);
  LocalStorageHelper.needShowDressUpdateRedDot = false;
});
afterEach(finishIo);

test('a part has one outfit, or the mark that it was taken off', async () => {
  wear([1003, 2001, 3000]);
  const steps = [2005, 2000, 2007].map(id => {
    dresses.changeDress(id);
    return worn();
  });
  expect(steps).toEqual([
    [1003, 2005],
    [1003, 2000],
    [1003, 2007],
  ]);
  await finishIo();
  await FunService.getInstance().useDress([1003, 2000, 0, 5002]);
  await dresses.syncDressData();
  expect(worn()).toEqual([1003, 5002]);
});

test('offline the shipped outfits are loaded, and later the stored ones', async () => {
  await admin('next', {match: 'dressList', http: 500, times: 2});
  await dresses.init();
  await finishIo();
  expect(stored()).toHaveLength((await dresses.getDressList()).length);
  expect(stored().map(({id}) => id)).toContain(1001);

  forgetUser();
  DataDB.setUserItemList(STORE_DRESS_CONFIG_GRAPHQL, [{id: 1001, state: DecorationItemState.Exchanged}]);
  const synced = holdReply('dressList');
  await dresses.init();
  expect([dresses.checkDress(1001), dresses.checkDress(1002), await dresses.getDressList()]).toEqual([
    true,
    false,
    [expect.objectContaining({id: 1001})],
  ]);
  synced.release();
});

test('the kid owns an outfit once the server has accepted the purchase', async () => {
  await dresses.syncDressData();
  expect([await dresses.buyDress(2001), dresses.checkDress(2001)]).toEqual([false, false]);
  expect([await dresses.buyDress(1001), dresses.checkDress(1001)]).toEqual([true, true]);
  expect(stored()).toContainEqual(expect.objectContaining({id: 1001, state: DecorationItemState.Exchanged}));
  await admin('next', {match: 'buyDress', lost: true});
  expect(await dresses.buyDress(1001)).toBe(false);
});

test('a seen reward stays read although the mark is lost, and is marked later; those without pictures don’t count', async () => {
  await give({dress: [5001, 1012]});
  const isKnown = jest.spyOn(dresses, 'getDressIdList').mockReturnValue([5001]);
  await dresses.syncDressData();
  isKnown.mockRestore();
  expect([dresses.getUnReadDressIds(), await dresses.getNeedShowDressUpdateRedDot()]).toEqual([[5001], true]);

  await admin('next', {match: 'setDressAlerted', http: 500});
  expect(dresses.readDressIds([5001])).toEqual([]);
  await finishIo();
  await dresses.syncDressData();
  expect(dresses.getUnReadDressIds()).toEqual([1012]);
  sendUnsent();
  await finishIo();
  await dresses.syncDressData();
  expect((await dresses.getDressList()).filter(item => item.is_alerted).map(({id}) => id)).toEqual([5001]);
});

test('the gift for registering waits for the registration, and is put on once', async () => {
  const reload = jest.fn();
  GLOBAL.callbackList.dressPageRegister = reload;
  await dresses.syncDressData();
  expect([reload.mock.calls.length, worn()]).toEqual([0, []]);

  StoreManager.getInstance().dispatch(updateUser({is_registered_user: true}));
  await dresses.syncDressData();
  await dresses.syncDressData();
  expect([reload.mock.calls.length, worn()]).toEqual([1, [1012]]);

  // The account wears an outfit that this phone has not loaded yet.
  await finishIo();
  await FunService.getInstance().useDress([2001]);
  wear([]);
  GLOBAL.callbackList.dressPageRegister = reload;
  const late = holdReply('get_use_dress');
  const sync = dresses.syncDressData();
  await late.asked;
  await finishIo();
  late.release();
  await sync;
  expect(worn()).toEqual([2001, 1012]);
  StoreManager.getInstance().dispatch(updateUser({is_registered_user: false}));
});

test('a reply requested before a purchase does not remove the outfit', async () => {
  const old = holdReply('dressList');
  const sync = dresses.syncDressData();
  await old.asked;
  expect(await dresses.buyDress(1001)).toBe(true);
  old.release();
  await sync;
  expect(dresses.checkDress(1001)).toBe(true);
});

test('a reply requested before the latest choice, or for a former kid, changes nothing', async () => {
  const old = holdReply('get_use_dress');
  const sync = dresses.syncDressData();
  await old.asked;
  dresses.changeDress(1001);
  old.release();
  await sync;
  expect(worn()).toEqual([1001]);

  await give({dress: [5001]});
  const replies = ['dressList', 'get_use_dress'].map(holdReply);
  const late = dresses.syncDressData();
  await Promise.all(replies.map(({asked}) => asked));
  await enter(2);
  for (const reply of replies) reply.release();
  await late;
  expect([dresses.getUnReadDressIds(), stored(), worn()]).toEqual([[], [], []]);
});

test('an outfit without pictures has an empty one, and the path of the others leads to a file', async () => {
  expect(dresses.getDressIcon(1999, 'avatar')).toEqual([{local: '', remote_url: ''}]);
  expect(await dresses.getDressLocalPathById(1999, 'avatar')).toBe('');
  expect(await dresses.getDressLocalPathById(1001, 'exchange')).toMatch(/dress\/images\/1001_\w+\.png$/);
});
