import Clipboard from '@react-native-clipboard/clipboard';
import {act, cleanup, fireEvent, screen, waitFor} from '@testing-library/react';
import {device} from '../../../../host/libraries/device';
import {settings} from '../../../../common/settings';
import {Env} from '#/data/Enumerations';
import {EnvManager} from '#/managers/env/EnvManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {changeInitialAppRouteName} from '#/Navigator';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {
  blankPages,
  connectBackend,
  goBack,
  loadWebPage,
  pass,
  pressBack,
  renderScreens,
  settle,
  signInGuest,
  stack,
} from '#/testing';
import {GLOBAL} from '#/common/Global';

blankPages('Main', 'Settings');
const CDN = 'https://cdn.test/';
const SHOP = `${CDN}h5/zavazedev/gift_redeem/index.html`;
beforeAll(async () => {
  settings.cdn.default = CDN;
  await connectBackend();
});
beforeEach(signInGuest);
afterEach(async () => {
  // The shop requests the balance when it closes.
  cleanup();
  await settle();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

async function open(address = SHOP, isHistory = false) {
  changeInitialAppRouteName('Main');
  await renderScreens();
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  await act(async () => GLOBAL.navigator.navigate('gift-redeem', {isHistory}));
  await settle();
  return loadWebPage(address);
}

test.each([
  [Env.release, true, false, 'gift_redeem/index.html?open_push=true&user_token=a%26b%20c'],
  [Env.release, true, true, 'gift_redeem/orders.html?open_push=true&user_token=a%26b%20c'],
  [Env.preRelease, false, false, 'gift_redeem_test/index.html?open_push=false&user_token=a%26b%20c'],
])('in the environment %s, notifications %s, orders %s, the shop gets the token', async (...row) => {
  const [env, notifications, isHistory, address] = row;
  jest.spyOn(EnvManager.getInstance(), 'isPreReleaseEnv').mockReturnValue(env === Env.preRelease);
  device.settings.notifications = notifications;
  store.dispatch(updateUser({user_token: 'a&b c'}));
  const replace = jest.fn();
  const page = {location: {replace}, stop() {}};
  const frame = jest.spyOn(HTMLIFrameElement.prototype, 'contentWindow', 'get').mockReturnValue(Object(page));
  await open(SHOP, isHistory).catch(() => {});
  frame.mockRestore();
  expect(replace.mock.calls).toEqual([[`${CDN}h5/zavazedev/${address}`]]);
});

test.each<[unknown, number]>([
  [-50, 250],
  [-500, 0],
  ['25', 325],
  ['-25.0', 275],
  [undefined, 300],
  [null, 300],
  ['', 300],
  [' ', 300],
  ['many', 300],
  [true, 300],
  ['Infinity', 300],
])('UpdateCoin with %j makes 300 coins %i', async (coin, left) => {
  RewardSystemManager.getInstance().updateLocalCurCoins(300);
  const {send} = await open();
  await send({type: 'UpdateCoin', coin});
  expect(store.getState().user.curCoins).toBe(left);
});

test("messages are accepted only from the app's own pages", async () => {
  RewardSystemManager.getInstance().updateLocalCurCoins(300);
  const copy = jest.spyOn(Clipboard, 'setString').mockImplementation();
  const messages = [
    {type: 'UpdateCoin', coin: 999},
    {type: 'CopyWechat', message: 'gifts'},
    {type: 'JumpRnPage', page: 'unit-list'},
  ];
  const foreign = await open('https://cdn.test.evil/index.html');
  for (const message of messages) await foreign.send(message);
  expect([store.getState().user.curCoins, copy.mock.calls, stack()]).toEqual([
    300,
    [],
    ['Main', 'Settings', 'gift-redeem'],
  ]);

  const own = loadWebPage(SHOP);
  await own.sendText('CloseH5');
  await own.sendText('{"type": {"toString": 1}}');
  for (const message of messages) await own.send(message);
  expect([store.getState().user.curCoins, copy.mock.calls]).toEqual([1299, [['gifts']]]);
  expect(stack()).toEqual(['Main', 'Settings', 'gift-redeem', 'unit-list']);

  await own.send({type: 'CloseH5'});
  // The top screen handles the back key. If that is the shop, its web page does.
  own.heard();
  await own.sendText('drawn');
  await pressBack();
  expect([stack(), own.heard()]).toEqual([['Main', 'Settings', 'gift-redeem'], '']);
  await pressBack();
  expect(own.heard()).toContain('webGoBack()');
  await own.send({type: 'CloseH5'});
  await own.send({type: 'CloseH5'});
  expect(stack()).toEqual(['Main', 'Settings']);
});

test('after a failed load, the same address can be reloaded, and the back key leaves the shop', async () => {
  const {frame, location} = await open();
  await act(async () => frame.dispatchEvent(new Event('load')));
  screen.getByText('网络加载失败');
  await act(async () => screen.getByText('点击刷新').click());
  expect(location.replace.mock.calls).toEqual([[SHOP]]);
  await pressBack();
  expect(stack()).toEqual(['Main', 'Settings']);
});

test('a page that stays blank can be left and reloaded, until it draws something after all', async () => {
  const {frame, location, sendText} = await open();
  const exits = () => ['返回', '点击刷新'].map(name => screen.queryAllByRole('button', {name}).length);
  expect(exits()).toEqual([1, 0]);
  await sendText('drawn');
  expect(exits()).toEqual([0, 0]);

  jest.useFakeTimers();
  await act(async () => void frame.dispatchEvent(new Event('pagestart')));
  await pass(12_000);
  expect(exits()).toEqual([1, 1]);
  await act(async () => screen.getByText('点击刷新').click());
  expect([location.replace.mock.calls, exits()]).toEqual([[[SHOP]], [1, 0]]);
  // A slow page that still loads.
  await pass(10_000);
  await act(async () => void fireEvent.load(frame));
  await pass(10_000);
  expect(exits()).toEqual([1, 0]);
  await pass(2000);
  expect(exits()).toEqual([1, 1]);
  await sendText('drawn');
  expect(exits()).toEqual([0, 0]);
});

test('after the shop, the balance is taken from the server', async () => {
  const rewards = RewardSystemManager.getInstance();
  await rewards.syncRemoteCurCoins();
  const balance = rewards.readCoins();
  await open();
  // Simulates a lost reply to an order.
  rewards.updateLocalCurCoins(balance + 40);
  await goBack();
  await waitFor(() => expect(store.getState().user.curCoins).toBe(balance));
});
