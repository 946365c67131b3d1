import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {STORE_FINISH_GOLD_GUIDE} from '#/common/StorageKeys';
import {DecorationItemState, FurnitureType} from '#/data/DataType';
import type {UserBadge} from '#/data/types/badges';
import type {DressItem, FurnitureItem} from '#/data/types/dressUp';
import {BadgeManager} from '#/managers/BadgeManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {changeDress, changeFurniture, updateUser} from '#/state/actions/UserActions';
import {pass, pressBack, renderPages, routeName, setLayout} from '#/testing';
import {DressStore$, resetDressStore} from '../Store';
import {DressContainer} from '.';

// They have tests of their own, and rendering their frames is slow here.
jest.mock('../views/AnimationRabbit', () => ({AnimationRabbit: () => null}));
jest.mock('../views/AnimationFloor', () => ({AnimationFloor: () => null}));

const {NotExchanged, Exchanged, Dressed} = DecorationItemState;
const [outfits, furniture, coins] = [
  DressUpManager.getInstance(),
  FurnitureManager.getInstance(),
  RewardSystemManager.getInstance(),
];
const store = StoreManager.getInstance();

const outfit = (id: number, cost: number, facts: Partial<DressItem> = {}): DressItem => ({
  id,
  part: Math.floor(id / 1000) as DressItem['part'],
  cost,
  state: NotExchanged,
  type: 0,
  ...facts,
});
const sofa = (id: number, cost: number, state?: DecorationItemState): FurnitureItem => ({
  id,
  version: Date.UTC(2026, 2, 2, 12),
  data: {furniture_id: id, type: FurnitureType.sofa, cost, state, is_show: true, img: {display: [], preview: []}},
});

const carpet = (id: number): FurnitureItem => {
  const {data, ...item} = sofa(id, 100, Exchanged);
  return {...item, data: {...data, type: FurnitureType.carpet}};
};

const changeRoom = jest.spyOn(furniture, 'changeFurnitures');
const wear = jest.spyOn(outfits, 'changeDress');
const buyOutfit = jest.spyOn(outfits, 'buyDress');
const buyPiece = jest.spyOn(furniture, 'buyFurniture');
const refreshBadges = jest.spyOn(BadgeManager.getInstance(), 'updateUserBadgesList').mockImplementation();
const toast = jest.spyOn(ToastManager.getInstance(), 'show');
const track = jest.spyOn(AnalyticsModule, 'track');

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  setLayout('portrait');
  resetDressStore();
  DataDB.init();
  DataDB.setItem(STORE_FINISH_GOLD_GUIDE, 'true');
  coins.updateLocalCurCoins(500);
  store.dispatch(changeDress([1001]));
  store.dispatch(changeFurniture([17001]));
  jest.spyOn(coins, 'syncRemoteCurCoins').mockResolvedValue();
  jest.spyOn(outfits, 'syncDressData').mockResolvedValue();
  jest.spyOn(furniture, 'syncFurnitureData').mockResolvedValue();
  const clothes = [outfit(1001, 300, {state: Exchanged}), outfit(1002, 400), outfit(1003, 501), outfit(5001, 100)];
  jest.spyOn(outfits, 'getDressIdList').mockReturnValue([1001, 1002, 1003, 1012, 5001]);
  jest.spyOn(outfits, 'getDressList').mockResolvedValue([...clothes, outfit(1012, 0)]);
  const pieces = [sofa(17001, 700, Exchanged), sofa(17002, 200)];
  jest.spyOn(furniture, 'getFurnitureList').mockResolvedValue(pieces);
  changeRoom.mockImplementation(async ids => void store.dispatch(changeFurniture(ids)));
  wear.mockImplementation(id => void store.dispatch(changeDress([id])));
});

async function open(params: object = {}) {
  const shown = await renderPages({Main: null, DressSystem: DressContainer, GoldStrategy: null, dialog: null}, [
    {name: 'Main'},
    {name: 'DressSystem', params},
  ]);
  await pass(1000);
  return shown;
}
// By text, because role queries skip buttons that are still fading in.
const button = (label: string) => screen.getAllByText(label)[0]!;
const press = async (label: string) => {
  fireEvent.click(button(label));
  await pass(0);
};
/** The balance that the server returns from now on. */
const setServerCoins = (balance: number) =>
  jest.mocked(coins.syncRemoteCurCoins).mockImplementation(async () => coins.updateLocalCurCoins(balance));
const texts = () => toast.mock.calls.map(([{contentText}]) => contentText);

test('a preview of furniture sends nothing to the server; a bought piece is placed in the room', async () => {
  const {unmount} = await open();
  await press('200');
  await press('不要');
  expect([changeRoom.mock.calls, buyPiece.mock.calls]).toEqual([[], []]);
  expect(screen.queryByText('放进小屋吗？')).toBeNull();

  buyPiece.mockResolvedValue({isSuccess: true, remaining_coins: 290});
  setServerCoins(290);
  await pass(1000);
  await press('200');
  const confirm = button('兑换');
  fireEvent.click(confirm);
  fireEvent.click(confirm);
  await pass(0);
  expect(buyPiece.mock.calls).toEqual([[17002]]);
  expect(changeRoom.mock.calls).toEqual([[[17002]]]);
  expect(texts()).toEqual(['正在兑换', '兑换成功']);
  expect(store.getCurCoins()).toBe(290);
  const sold = {status: 'success', furniture_id: 17002, furniture_type: 7, cost: 200, version: '2026-03-02'};
  expect(track).toHaveBeenCalledWith('buy_furniture', sold);
  expect(refreshBadges).toHaveBeenCalledTimes(1);

  await pass(1000);
  const bought = screen.getAllByText('已拥有')[1]!;
  for (const wait of [1000, 0]) {
    fireEvent.click(bought);
    await pass(wait);
  }
  expect(changeRoom.mock.calls.slice(1)).toEqual([[[]], [[17002]]]);
  unmount();
  const room = {using_furniture_sum: 1, furniture_type_sum: {7: 2}};
  expect(track).toHaveBeenCalledWith('current_furniture', room);
});

test('two quick taps in the shop leave no unpaid piece in the room, and no unknown piece of another device is lost', async () => {
  const pieces = [sofa(17002, 200), {...carpet(15002), data: {...carpet(15002).data, cost: 300, state: NotExchanged}}];
  jest.spyOn(furniture, 'getFurnitureList').mockResolvedValue([...pieces, carpet(15001)]);
  store.dispatch(changeFurniture([19099, 15099]));
  await open();
  fireEvent.click(button('200'));
  await press('300');
  await press('不要');
  await press('已拥有');
  expect(changeRoom.mock.calls).toEqual([[[19099, 15001]]]);
});

test('an outfit is bought once and worn, and a second press takes it off', async () => {
  await open({dressPageType: 'Outfits'});
  buyOutfit.mockResolvedValue(true);
  await press('400');
  const confirm = button('兑换');
  fireEvent.click(confirm);
  fireEvent.click(confirm);
  await pass(0);
  expect([buyOutfit.mock.calls, wear.mock.calls, store.getCurCoins()]).toEqual([[[1002]], [[1002]], 100]);
  expect(texts()).toEqual(['正在兑换', '兑换成功']);
  // Owned ones come first, in the order in which the page was loaded.
  await pass(1000);
  fireEvent.click(screen.getAllByText('已拥有')[1]!);
  await pass(0);
  expect(wear.mock.calls).toEqual([[1002], [1000]]);
});

test('an outfit costs its price once, also when the server’s balance comes before its answer', async () => {
  await open({dressPageType: 'Outfits'});
  const takeBalance = async () => coins.updateLocalCurCoins(100);
  jest.mocked(coins.syncRemoteCurCoins).mockImplementation(takeBalance);
  buyOutfit.mockImplementation(async () => {
    await takeBalance();
    return true;
  });
  await press('400');
  await press('兑换');
  expect(store.getCurCoins()).toBe(100);
});

test.each(['before', 'after'])('the server’s room is kept if it arrives %s a preview ends', async moment => {
  const pieces = [sofa(17001, 700, Exchanged), sofa(17002, 200), carpet(15001)];
  jest.spyOn(furniture, 'getFurnitureList').mockResolvedValue(pieces);
  let finish = () => {};
  jest.spyOn(furniture, 'syncFurnitureData').mockReturnValue(new Promise(resolve => (finish = resolve)));
  await open();
  await press('200');
  if (moment === 'after') await press('不要');
  store.dispatch(changeFurniture([15001]));
  finish();
  await pass(0);
  if (moment === 'before') await press('不要');
  expect(pieces.map(({data}) => data.state)).toEqual([Exchanged, undefined, Dressed]);
  await pass(1000);
  fireEvent.click(screen.getAllByText('已拥有').at(-1)!);
  await pass(0);
  expect(changeRoom.mock.calls.flat(2).sort()).toEqual([15001, 17001]);
});

test('a purchase without an answer fails after a timeout, and a later answer still counts', async () => {
  await open();
  let sell = (_answer: {isSuccess: boolean; remaining_coins: number}) => {};
  buyPiece.mockReturnValueOnce(new Promise(resolve => (sell = resolve)));
  await press('200');
  await press('兑换');
  await pass(10_000);
  expect(texts()).toEqual(['正在兑换', '兑换失败，请稍后再试']);
  const syncs = () =>
    [furniture.syncFurnitureData, coins.syncRemoteCurCoins].map(sync => jest.mocked(sync).mock.calls.length);
  expect(syncs()).toEqual([1, 1]);

  await press('200');
  sell({isSuccess: true, remaining_coins: 300});
  await pass(0);
  expect([changeRoom.mock.calls, syncs()]).toEqual([[], [2, 2]]);
  buyPiece.mockResolvedValue({isSuccess: true, remaining_coins: 100});
  setServerCoins(100);
  await press('兑换');
  expect([changeRoom.mock.calls, store.getCurCoins()]).toEqual([[[[17002]]], 100]);
});

test.each([
  ['refused', () => Promise.resolve(false), 'response is not success'],
  ['failing', () => Promise.reject(new Error('No server')), 'No server'],
])('a %s purchase leaves coins and rabbit as they were', async (_, buy, fail_reason) => {
  await open({dressPageType: 'Outfits'});
  buyOutfit.mockImplementation(buy);
  await press('400');
  await press('兑换');
  expect([wear.mock.calls, store.getCurCoins(), screen.queryByText('兑换')]).toEqual([[], 500, null]);
  expect(texts()).toEqual(['正在兑换', '兑换失败，请稍后再试']);
  expect(track).toHaveBeenCalledWith('buy_dress', {status: 'failure', fail_reason});
});

test.each([
  ['the screen has closed', () => pressBack(), 100],
  ['another kid is in', () => void DataDB.login(false, 7, 'another'), 500],
])('when %s, a late purchase changes no outfit and shows no toast', async (_, leave, balance) => {
  await open({dressPageType: 'Outfits'});
  let sell = (_sold: boolean) => {};
  buyOutfit.mockReturnValue(new Promise(resolve => (sell = resolve)));
  await press('400');
  await press('兑换');
  // The first press of the key closes the popup.
  await act(async () => void (await leave()));
  await act(async () => void (await leave()));
  await pass(1000);
  sell(true);
  await pass(0);
  expect([wear.mock.calls, store.getCurCoins(), texts()]).toEqual([[], balance, ['正在兑换']]);
});

test('with too few coins the popup leads to the ways to earn some', async () => {
  await open({dressPageType: 'Outfits'});
  await press('501');
  await press('兑换');
  expect([buyOutfit.mock.calls, screen.queryByText('兑换')]).toEqual([[], null]);
  await press('去赚金币');
  expect(routeName()).toBe('GoldStrategy');
});

test('the gift for registering asks a guest to register, and is free for a registered kid', async () => {
  const ask = jest.spyOn(RootPopUpManager.getInstance(), 'showDressRegister').mockImplementation();
  await open({dressPageType: 'Outfits'});
  await press('注册领取');
  expect([ask.mock.calls.length, buyOutfit.mock.calls]).toEqual([1, []]);
  await act(async () => void store.dispatch(updateUser({is_registered_user: true})));
  buyOutfit.mockResolvedValue(true);
  await pass(1000);
  await press('点击领取');
  expect([wear.mock.calls, store.getCurCoins(), texts()[1]]).toEqual([[[1012]], 500, '恭喜获得注册奖励']);
  store.dispatch(updateUser({is_registered_user: false}));
});

test.each([
  [5, 4],
  [99, 0],
])('a link to outfits of part %i opens tab %i', async (productType, tab) => {
  const clothes = [1001, 2001, 3001, 4001, 5001].map(id => outfit(id, 100));
  jest.spyOn(outfits, 'getDressIdList').mockReturnValue(clothes.map(({id}) => id));
  jest.spyOn(outfits, 'getDressList').mockResolvedValue(clothes);
  DressStore$.tabIndex.set({Furniture: 3, Outfits: 1});
  await open({dressPageType: 'Outfits', productType});
  expect(DressStore$.tabIndex.get()).toEqual({Furniture: 0, Outfits: tab});
});

test.each([
  ['early, new rewards stay as the managers know them', false, [1003], true],
  ['later, those are left that the kid has not looked at', true, [], false],
])('when the kid leaves %s', async (_, isRefreshed, left, hasRedDot) => {
  let finish = () => {};
  outfits.setUnReadDressIds([]);
  furniture.setUnReadFurnitureIds([]);
  jest.spyOn(outfits, 'syncDressData').mockReturnValue(new Promise(resolve => (finish = resolve)));
  const {unmount} = await open();
  if (isRefreshed) finish();
  await pass(0);
  outfits.setUnReadDressIds([1003]);
  LocalStorageHelper.needShowDressUpdateRedDot = true;
  unmount();
  expect([outfits.getUnReadDressIds(), LocalStorageHelper.needShowDressUpdateRedDot]).toEqual([left, hasRedDot]);
  const events = track.mock.calls.filter(([name]) => name.startsWith('exposure'));
  expect(events).toEqual([
    ['exposure_furniture', {ids: []}],
    ['exposure_dress', {ids: []}],
  ]);
});

test.each([
  ['at the home', false, 'dialog'],
  ['not once the kid has gone on', true, 'GoldStrategy'],
])('an earned badge is awarded after leaving the wardrobe: %s', async (_, hasGoneOn, route) => {
  const badges: Partial<UserBadge>[] = [
    {badge_id: 1, badge_count: 0},
    {badge_id: 2, badge_count: 1, badge_claimed: 1},
    {badge_id: 3, badge_count: 1, badge_expired: 1},
    {badge_id: 4, badge_count: 1},
  ];
  store.dispatch(updateUser({user_all_badges: badges as UserBadge[]}));
  await open();
  fireEvent.click(screen.getByLabelText('返回'));
  await pass(1000);
  if (hasGoneOn) await act(async () => GLOBAL.navigator.navigate('GoldStrategy'));
  await pass(1000);
  const data = route === 'dialog' ? {badge_item: {badge_id: 4}} : undefined;
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: route, params: data && {type: 'Badge', data}});
});
