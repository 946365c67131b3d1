import {Image} from 'react-native';
import {act, cleanup, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {PushMessageType} from '#/data/DataType';
import {PushMessageManager, type UnreadCounts} from '#/managers/PushMessageManager';
import {changeInitialAppRouteName} from '#/Navigator';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {forgetUser} from '#/service/userChange';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {store} from '#/state/DataStore';
import {connectBackend, pressBack, renderScreens, resetUser, setLayout, settle, signInGuest} from '#/testing';
import {readMessage} from './readMessage';
import {trySaveToAlbum} from './savePicture';

const {WELFARE, DOCTOR, SYSTEM} = PushMessageType;
const manager = PushMessageManager.getInstance();

beforeAll(connectBackend);
beforeEach(async () => {
  // All guests of these tests share their storage.
  DataDB.init();
  await manager.setLocalPushMessages([]);
  resetUser();
  setLayout('portrait');
  device.set({network: 'wifi', systemVersion: '12', storagePermission: false, refusesPermissions: false});
  await signInGuest();
});
afterEach(async () => {
  cleanup();
  await settle();
  jest.restoreAllMocks();
});

/** Sets the user's messages on the server, and loads what the app loads after a login. */
async function login(messages: 'usual' | 'many' | 'misshapen' | 'none') {
  await admin('kid', {user_code: store.getState().user.user_code, set: {messages}});
  await manager.initRequests();
}
async function open() {
  changeInitialAppRouteName('MyMessage');
  await renderScreens();
  await screen.findAllByRole('tab');
  await settle();
}
const tabs = () =>
  screen
    .getAllByRole('tab')
    .map(tab => `${tab.textContent}${tab.getAttribute('aria-selected') === 'true' ? ' *' : ''}`);
async function press(tab: string) {
  fireEvent.click(screen.getByRole('tab', {name: new RegExp(tab)}));
  await settle();
}
const hasDot = () => store.getState().user.hasNewUnreadPushMsg;
const viewed = async () => (await readLog()).requests.filter(({fields}) => fields.includes('viewPushMessage')).length;

test('it opens on the first tab with unread messages; a viewed tab stays read, and viewing the last one removes the dot', async () => {
  await login('many');
  const before = await viewed();
  await open();
  expect(tabs()).toEqual(['福利消息', '学习助手 *', '99+系统通知']);
  expect([hasDot(), (await viewed()) - before]).toEqual([true, 1]);
  await press('系统通知');
  expect([tabs(), hasDot()]).toEqual([['福利消息', '学习助手', '系统通知 *'], false]);

  // The next login counts again.
  forgetUser();
  await manager.initRequests();
  expect(await manager.getUnreadMsgCountData()).toEqual({[WELFARE]: 0, [DOCTOR]: 0, [SYSTEM]: 0});
});

test('an answer that arrives after a newer one does not bring the dot back', async () => {
  await login('many');
  const reply = holdReply('viewPushMessage');
  await open();
  await press('系统通知');
  reply.release();
  await settle();
  expect(hasDot()).toBe(false);
});

test('a tab chosen before the list has loaded stays open, and is marked as read afterwards', async () => {
  await admin('kid', {user_code: store.getState().user.user_code, set: {messages: 'many'}});
  const reply = holdReply('get_push_messages');
  changeInitialAppRouteName('MyMessage');
  await renderScreens();
  fireEvent.click(await screen.findByRole('tab', {name: '系统通知'}));
  await settle();
  reply.release();
  await screen.findByText('2');
  await settle();
  expect(tabs()).toEqual(['福利消息', '2学习助手', '系统通知 *']);
});

test('a flicked page selects its tab, one that was dragged and released at rest does not', async () => {
  await login('usual');
  await open();
  const track = jest.spyOn(AnalyticsModule, 'trackViewScreen');
  const pager = screen.getByTestId('message-pages') as HTMLElement & {getScrollResponder(): {props: Handlers}};
  type Handlers = Record<'onScrollEndDrag' | 'onMomentumScrollEnd', (event: object) => void>;
  async function swipe(velocity: number | undefined, x: number) {
    const {props} = pager.getScrollResponder();
    await act(async () => {
      props.onScrollEndDrag({nativeEvent: {velocity: velocity === undefined ? undefined : {x: velocity, y: 0}}});
      props.onMomentumScrollEnd({nativeEvent: {contentOffset: {x, y: 0}}});
    });
    await settle();
    return tabs().findIndex(tab => tab.endsWith('*'));
  }
  expect([
    await swipe(-0.8, 375.0001),
    await swipe(0, 750),
    await swipe(undefined, 750),
    await swipe(-0.8, 749.9999),
    await swipe(0.8, 375),
    await swipe(0.8, 0),
  ]).toEqual([1, 1, 1, 2, 1, 0]);
  expect(track.mock.calls.map(([, type]) => type)).toEqual([1, 2, 2, 2, 3, 2]);
  expect(tabs()).toEqual(['福利消息 *', '学习助手', '系统通知']);
});

test('cards open their link while their activity runs; malformed ones break nothing', async () => {
  await login('misshapen');
  const follow = jest.spyOn(UrlNavigationService.getInstance(), 'handleUrl').mockResolvedValue(undefined);
  const click = jest.spyOn(AnalyticsModule, 'clickEvent');
  await open();
  fireEvent.click(screen.getByText('摘星周开始啦'));
  fireEvent.click(screen.getByText('春日野餐'));
  expect(follow.mock.calls).toEqual([['zavazedev://game?game_key=nim']]);
  const name = 'Message_<p>摘星周开始啦</p>';
  expect(click.mock.calls).toEqual([[{eventName: name, eventDetail: name}]]);
  expect([screen.getByLabelText('进行中'), screen.getByLabelText('已结束')]).toHaveLength(2);
  expect(screen.queryByText('No tab has this type')).toBeNull();
});

test('without a network, messages that were viewed before are shown', async () => {
  await login('usual');
  await open();
  cleanup();
  forgetUser();
  device.set({network: 'none'});
  await open();
  expect(screen.getByText('摘星周开始啦')).toBeTruthy();
});

test('a list that cannot be loaded is not empty; it appears after a retry, and when the app asks again by itself', async () => {
  const {user_code} = store.getState().user;
  await admin('kid', {user_code, set: {messages: 'usual'}});
  await manager.setUnreadMsgCountData({[WELFARE]: 2});
  await admin('next', {match: 'get_push_messages', http: 500, times: 2});
  await open();
  expect([tabs()[0], screen.queryAllByText('没有更多消息了')]).toEqual(['2福利消息 *', []]);
  fireEvent.click(screen.getAllByText('点击重试')[0]!);
  await settle();
  expect(screen.getAllByText('点击重试')).toHaveLength(3);
  await act(async () => manager.initRequests());
  await screen.findByText('摘星周开始啦');
  await settle();
  expect([tabs()[0], screen.queryAllByText('点击重试')]).toEqual(['福利消息 *', []]);
});

test('a picture opens on black and can be saved to the album; an error page in its place cannot', async () => {
  await login('usual');
  await open();
  const measured: {getSize(uri: string): Promise<object>} = Image;
  const size = jest.spyOn(measured, 'getSize').mockResolvedValue({width: 343, height: 440});
  fireEvent.click(screen.getByRole('button', {name: '查看图片'}));
  const save = () => fireEvent.click(screen.getByRole('button', {name: '保存到相册'}));
  const kept = jest.spyOn(device, 'keepPicture').mockImplementation();
  async function outcome() {
    save();
    save();
    await settle();
    return kept.mock.calls.length;
  }
  expect(await outcome()).toBe(1);
  await admin('next', {match: 'week_plan', http: 404});
  expect(await outcome()).toBe(1);
  size.mockRejectedValue(new Error('No picture'));
  expect(await outcome()).toBe(1);
  size.mockResolvedValue({width: 343, height: 440});
  device.set({storagePermission: false, refusesPermissions: true});
  expect(await outcome()).toBe(1);
  device.set({systemVersion: '13'});
  expect(await outcome()).toBe(2);
  await trySaveToAlbum(`${Config.CDN_URL}static/tibbo_math/introduction/images/favicon.jpg?v=2`);
  expect(device.log).toContainEqual(expect.stringMatching(/message_\d+\.jpg /));

  await pressBack();
  expect(screen.queryByText('保存到相册')).toBeNull();
  expect(screen.getAllByRole('tab')).toHaveLength(3);
});

test.each([
  [Date.parse('2025-01-01T00:30'), '2025年01月01日 00:30'],
  [String(Date.parse('2024-03-05T14:07')), '2024年03月05日 14:07'],
  ['soon', ''],
  [undefined, ''],
])('a message sent at %j shows %j', (push_time, time) => {
  expect(readMessage({message_type: WELFARE, push_time: push_time!}).time).toBe(time);
});

test('unread messages are counted by type and user, and resetting one type keeps the others', async () => {
  const counts = (): UnreadCounts => manager.unreadCountData;
  const message = (message_type: PushMessageType) => ({message_type, push_time: 1});
  await manager.setLocalPushMessages([message(WELFARE), message(DOCTOR)]);
  // The last one has a type that no tab shows.
  await manager.calcUnreadMsg([WELFARE, WELFARE, WELFARE, SYSTEM, '2' as never].map(message));
  expect(counts()).toEqual({[WELFARE]: 2, [DOCTOR]: 0, [SYSTEM]: 1});
  await manager.calcUnreadMsg([]);
  forgetUser();
  await manager.setUnreadMsgCountData({[WELFARE]: 0});
  expect(counts()).toEqual({[WELFARE]: 0, [DOCTOR]: 0, [SYSTEM]: 1});

  const reply = holdReply('get_push_messages');
  const request = manager.initRequests();
  DataDB.login(false, 1, 'other');
  reply.release();
  await request;
  expect(manager.pushMessages).toBeUndefined();
});
