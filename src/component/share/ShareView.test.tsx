import React from 'react';
import {noop} from 'es-toolkit';
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import * as files from '../../../host/libraries/files';
import {camera} from '../../../host/libraries/viewShot';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {ShareChannelSubtype, ShareChannelType, ShareConfigKey} from '#/data/Enumerations';
import type {ShareConfig, ShareExtInfo} from '#/data/types/sharing';
import {ApolloManager} from '#/managers/ApolloManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {GameManager} from '#/managers/GameManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {WeChatService} from '#/service/WeChatService';
import {connectBackend, pass, renderView, setLanguage, settle, signInGuest} from '#/testing';
import {noRank, placeholderChallenge} from '#/managers/ChallengeManager/records';
import {playChallenge} from '#/pages/challenge-first/play';
import {shareChallenge} from '#/pages/challenge-first/share';
import {CocosModule} from '#/service/CocosModule';
import {GamePoster} from './views/GamePoster';

const {MY_FRIEND, PROBLEM_SET, ACTIVITY, STUDY_REPORT} = ShareConfigKey;
const manager = ShareManager.getInstance();
const url = 'https://share.example.test/s?c=1';
const channels = (subtype?: number) =>
  Object.values(ShareChannelType).map(channel_type => ({channel_type, title: 'T', icon: 'i.png', url, subtype}));
const links = {default: {is_all_link: true, channel: channels()}};
const posters = {default: {image: 'p.png', is_preview: true, channel: channels(ShareChannelSubtype.POSTER)}};
const config: ShareConfig = {
  activity: links,
  problem_set: links,
  my_friend: posters,
  challenge_friend: posters,
  challenge_achievement: posters,
  study_report: posters,
  oral_calc: posters,
};

const events = jest.spyOn(AnalyticsModule, 'share');
const shared = () =>
  events.mock.calls.map(([{share_channel, is_success, fail_reason}]) => [share_channel, is_success, fail_reason]);
const isOpen = () => screen.queryByText('分享到') !== null;
const press = async (label: string) => {
  fireEvent.click(await screen.findByText(label));
  await settle();
};
/** The user returns to the app from the chat app, or any other. */
const comeBack = async () => {
  await act(async () => device.set({appState: 'background'}));
  await act(async () => device.set({appState: 'active'}));
  await settle();
};
async function open(scene: ShareConfigKey, extInfo?: ShareExtInfo) {
  await act(() => manager.share(scene, StoreManager.getInstance().getUserInfo(), extInfo));
  await settle();
}

/** Replaces the browser's image loader: every picture loads. */
class Loader {
  naturalWidth = 375;
  naturalHeight = 667;
  onload?: (event: object) => void;
  set src(_address: string) {
    setTimeout(() => this.onload?.({}));
  }
}

beforeAll(async () => {
  Object.assign(window, {Image: Loader});
  setLanguage('zh');
  await connectBackend();
  await signInGuest();
  await WeChatService.getInstance().init();
});
beforeEach(async () => {
  await renderView(<OverFullScreen />);
  manager.updateConfig({timestamp: 1, config});
  events.mockClear();
  GLOBAL.networkState = {isConnected: true, type: 'wifi'};
  device.set({
    network: 'wifi',
    weChat: true,
    qq: true,
    platform: 'android',
    refusesPermissions: false,
    systemVersion: '12',
  });
});

test('returning from a chat app counts as one share, and a problem set pays once a day', async () => {
  const callback = jest.fn();
  const coins = () => StoreManager.getInstance().getCurCoins() ?? 0;
  await RewardSystemManager.getInstance().getCurCoins();
  const before = coins();
  const days = [0, 0, 86_400_000];
  const clock = jest.spyOn(Date, 'now');
  for (const [i, passed] of days.entries()) {
    clock.mockReturnValue(new Date('2026-03-02T23:59').getTime() + passed);
    // The first time, the phone's storage is full.
    device.set({freeBytes: i ? 1e9 : 0});
    await open(PROBLEM_SET, {callback, node_id: 3});
    await press(i ? '微信好友' : 'QQ好友');
    expect(device.otherApps.chat).toMatchObject({kind: 'page', app: i ? 'weChat' : 'qq'});
    await comeBack();
    await screen.findByText(i === 1 ? '分享成功' : '领取金币成功');
    expect([isOpen(), callback.mock.calls.length, coins() - before]).toEqual([false, i + 1, i < 2 ? 10 : 20]);
  }
  clock.mockRestore();
  await comeBack();
  expect(callback).toHaveBeenCalledTimes(3);
});

test.each([
  ['微信好友', {weChat: false}, '没有安装微信', 'Wechat_Not_Install'],
  ['朋友圈', {network: 'none'}, '没有安装微信', 'Wechat_Not_Install'],
  ['QQ好友', {qq: false}, '没有安装QQ', 'QQ_Not_Install'],
] as const)(
  '%s with %j counts nothing, and the sheet stays for another channel',
  async (label, phone, text, reason) => {
    const callback = jest.fn();
    await open(ACTIVITY, {callback});
    await act(async () => device.set(phone));
    GLOBAL.networkState = {isConnected: !('network' in phone), type: 'wifi'};
    await press(label);
    await screen.findByText(text);
    expect(shared()).toMatchObject([[expect.any(String), false, reason]]);
    await act(async () => device.set({network: 'wifi'}));
    GLOBAL.networkState.isConnected = true;
    await comeBack();
    expect([isOpen(), callback.mock.calls.length]).toEqual([true, 0]);
    await press('取消');
    expect(isOpen()).toBe(false);
  },
);

test('a share whose page could not be prepared is not counted later', async () => {
  const callback = jest.fn();
  await open(ACTIVITY, {callback});
  jest.spyOn(ApolloManager.getInstance(), 'getRecentStudyData').mockRejectedValueOnce(new Error('no answer'));
  await press('微信好友');
  await screen.findByText('网络异常，请重试');
  await comeBack();
  expect([isOpen(), callback.mock.calls.length, device.otherApps.chat]).toEqual([true, 0, undefined]);
  await press('取消');
});

test('a share counts only after its page is prepared, which is sent once, and never from a closed sheet', async () => {
  const callback = jest.fn();
  const send = jest.spyOn(WeChatService.getInstance(), 'shareWebpage');
  for (const isClosed of [true, false]) {
    await open(ACTIVITY, {callback});
    const replies = [holdReply('recentStudyData'), holdReply('recentStudyData')];
    await press('微信好友');
    await press('微信好友');
    await comeBack();
    expect([isOpen(), callback.mock.calls.length]).toEqual([true, 0]);
    if (isClosed) await press('取消');
    for (const reply of replies) reply.release();
    await settle();
    expect(send).toHaveBeenCalledTimes(isClosed ? 0 : 1);
  }
  await comeBack();
  expect([isOpen(), callback.mock.calls.length]).toEqual([false, 1]);
});

test.each([
  // Platform, version, whether the permission is refused, toast
  ['android', '12', false, '保存成功'],
  ['android', '12', true, '保存失败'],
  ['android', '13', true, '保存成功'],
  ['ios', '17', false, '保存成功'],
  ['ios', '17', true, '保存失败'],
] as const)('a poster is saved to the album: %s %s, refused %s', async (platform, systemVersion, refused, text) => {
  camera.draw = async element => new Blob([element.textContent!]);
  device.set({platform, systemVersion, refusesPermissions: refused, storagePermission: false});
  const kept = device.album.length;
  await open(MY_FRIEND, {problemSets: 12});
  fireEvent.click(await screen.findByText('保存到相册'));
  await press('保存到相册');
  await screen.findByText(text);
  await comeBack();
  expect([isOpen(), events.mock.calls.length, device.album.length - kept]).toEqual([
    false,
    0,
    text === '保存成功' ? 1 : 0,
  ]);
});

test('the page that draws a game poster gets its texts unchanged, also on iOS', async () => {
  const replace = jest.fn();
  const page = {location: {replace}, stop() {}} as never;
  const frame = jest.spyOn(HTMLIFrameElement.prototype, 'contentWindow', 'get').mockReturnValue(page);
  device.set({platform: 'ios'});
  const uri = `${location.origin}/game.html?title=西瓜 %26 100%&image=g`;
  await renderView(<GamePoster data={{uri}} viewShotCallback={jest.fn()} />);
  const {searchParams} = new URL(replace.mock.lastCall?.[0]);
  expect([...searchParams.values()]).toEqual(['西瓜 & 100%', 'g']);
  frame.mockRestore();
});

test('a share never sends an earlier picture, and the sheet can be closed without a picture', async () => {
  camera.draw = async element => new Blob([element.textContent!]);
  await files.write([['/data/cache/report.png', new Uint8Array([1])]]);
  // This sheet never opens, because the scene has no configuration.
  manager.updateConfig({timestamp: 1, config: {...config, study_report: undefined}});
  manager.shareSectionReport(StoreManager.getInstance().getUserInfo(), {viewShotSrc: '/data/cache/report.png'});
  await open(ShareConfigKey.ORAL_CALC);
  expect(isOpen()).toBe(false);
  fireEvent.click(screen.getByLabelText('关闭'));

  await open(MY_FRIEND, {problemSets: 12});
  await press('微信好友');
  const {message} = device.otherApps.chat as {message: {imageUrl: string}};
  expect(new TextDecoder().decode(await files.load(message.imageUrl))).toContain('我家宝贝已完成12个练习，越来越棒！');
  await comeBack();

  manager.updateConfig({timestamp: 1, config});
  manager.shareSectionReport(StoreManager.getInstance().getUserInfo(), {viewShotSrc: '/data/cache/report.png'});
  act(() => void manager.viewRef!.viewShotCallback('/data/cache/late.png'));
  await press('微信好友');
  await waitFor(() => expect(device.otherApps.chat).toMatchObject({message: {imageUrl: '/data/cache/report.png'}}));
  await comeBack();
  expect(STUDY_REPORT).toBe(events.mock.lastCall?.[0].share_from);
});

test('a tournament that is not in the list has posters for its invitation and its result', async () => {
  camera.draw = async element => new Blob([element.textContent!]);
  async function readPoster() {
    await press('微信好友');
    const {message} = device.otherApps.chat as {message: {imageUrl: string}};
    await comeBack();
    return new TextDecoder().decode(await files.load(message.imageUrl));
  }
  const title = {'zh-cn': '凑十大赛', 'en-us': 'Cup'};
  const challenge = {...placeholderChallenge(7), title, game_id: 'make_ten.1'};
  await act(() => shareChallenge(challenge, noRank));
  expect(await readPoster()).toContain('我正在参加【凑十大赛】');

  jest.spyOn(StoreManager.getInstance(), 'getIsRegisteredUser').mockReturnValueOnce(true);
  jest.spyOn(GameManager.getInstance(), 'startGame').mockReturnValueOnce();
  playChallenge(challenge, {getBoard: () => ({leaderboard: [], user_rank: noRank, user_count: 0}), onStart: noop});
  await act(async () => CocosModule.shareGame({shareConfigKey: ShareConfigKey.CHALLENGE_ACHIEVEMENT}));
  expect(await readPoster()).toContain('我完成了【凑十大赛】');
});

test('a picture, a poster or a reply that never comes does not block a share forever', async () => {
  camera.draw = async element => new Blob([element.textContent!]);
  manager.updateConfig({timestamp: 1, config: {...config, problem_set: posters}});
  jest.useFakeTimers();
  jest.spyOn(StoreManager.getInstance(), 'getCurDress').mockReturnValue([1001]);
  jest.spyOn(DressUpManager.getInstance(), 'getDressLocalPathById').mockReturnValue(new Promise(noop));
  await open(PROBLEM_SET, {node_id: 3});
  await pass(4000);
  expect(screen.queryByText('微信好友')).toBeNull();
  await pass(2000);
  await settle();
  await press('微信好友');
  await comeBack();
  await pass(5000);

  jest.spyOn(Loader.prototype, 'src', 'set').mockReturnValue(undefined);
  await open(MY_FRIEND);
  expect(screen.queryByLabelText('关闭')).toBeTruthy();
  await pass(30_000);
  screen.getByText('网络异常，请重试');
  expect(screen.queryByLabelText('关闭')).toBeNull();
  await pass(5000);

  jest.replaceProperty(Config, 'TIMEOUT', 8000);
  const reply = holdReply('recentStudyData');
  const end = jest.fn();
  void manager.share(ACTIVITY, StoreManager.getInstance().getUserInfo()).then(end);
  await reply.asked;
  await pass(8100);
  screen.getByText('网络异常，请重试');
  expect([isOpen(), end.mock.calls.length]).toEqual([false, 1]);
  reply.release();
  jest.useRealTimers();
});
