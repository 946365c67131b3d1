import blob from 'react-native-blob-util';
import {waitFor} from '@testing-library/react';
import {settings} from '../../../common/settings';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {ParentTerminalManager} from '#/managers/ParentTerminalManager';
import {ReportShareRewardManager} from '#/managers/ReportShareRewardManager';
import {ToastManager} from '#/managers/ToastManager';
import {FunService} from '#/service/FunService';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {H5Module, onServerTaskMessage} from '.';

const OWN = 'https://cdn.example.test';
const bridge = H5Module.getInstance();

/** A web view that runs what is injected as its page would. */
function openPage(debugAddress?: string) {
  const heard: Record<string, unknown>[] = [];
  const location = {origin: OWN};
  const window = {dispatchEvent: ({data}: MessageEvent) => heard.push(data)};
  const target = {
    isWebHandleBack: false,
    debugAddress,
    injectJavaScript: (script: string) => new Function('window', 'location', script)(window, location),
  };
  const postText = (data: string, url = `${location.origin}/page.html`) =>
    bridge.withRef(target).onMessage({nativeEvent: {data, url}});
  const post = (request: object) => postText(JSON.stringify(request));
  async function ask(__type__: string, fields?: object) {
    heard.length = 0;
    post({__type__, __callbackId__: 7, ...fields});
    await waitFor(() => expect(heard).toMatchObject([{__callbackId__: 7}]), {interval: 2});
    return heard[0]!.data;
  }
  return {heard, location, target, postText, post, ask};
}
const settled = () => new Promise(resolve => setTimeout(resolve));

beforeAll(async () => {
  Config.NEW_SERVICE_DOMAIN = `${await startBackend()}/api/cn`;
  Config.CDN_URL = `${OWN}/`;
  settings.cdn.default = 'https://first-cdn.example.test:443/';
  store.dispatch(updateUser({user_token: (await FunService.getInstance().registerGuest()).data!.user_token}));
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const notDefined = {__error___: 'function is not defined'};
test.each([
  ['getPlatform', {}, {platform: 'android'}],
  ['getLoginStatus', {}, {isLogin: false}],
  ['nothing', {}, notDefined],
  ['constructor', {}, notDefined],
  ['getInstance', {}, notDefined],
  ['navigation', {function: 'resetRoot', args: []}, notDefined],
  ['navigation', {function: 'toString', args: []}, notDefined],
  ['navigation', {function: 'goBack', args: []}, undefined],
  ['urlNavigationService', {function: 'jump2MiniProgram', args: [{userName: 'refused'}]}, false],
  ['urlNavigationService', {function: 'handleHostAndParams', args: []}, notDefined],
  ['buildNavigationUrl', {host: 'apppage', params: {a: 1}}, 'zavazedev://apppage?jsonParams={"a":1}'],
  ['wechat', {function: 'isWXAppInstalled'}, true],
  ['wechat', {function: 'shareImage', args: [{}]}, {}],
  ['wechat', {function: 'init', args: []}, notDefined],
  ['qq', {function: 'isQQInstalled'}, true],
  ['qq', {function: 'shareToQQ', args: [{type: 'image', imageUrl: '/data/none.png'}]}, {}],
  ['qq', {function: 'toString'}, notDefined],
  ['fireH5Callback', {data: {__callbackId__: -1}}, {__error___: '{}'}],
])('%s with %j is answered', async (type, fields, data) => {
  expect(await openPage().ask(type, fields)).toEqual(data);
});

test.each([
  [`${OWN}/a.html?b=1`, true],
  // Android passes only the origin.
  ['https://CDN.example.test:443', true],
  ['https://first-cdn.example.test/a.html', true],
  ['http://10.0.0.2:8080/other', true],
  ['http://10.0.0.2:8081/other', false],
  ['http://cdn.example.test/a.html', false],
  [`${OWN}:8443/a.html`, false],
  [`${OWN}.evil.test/a.html`, false],
  [`${OWN}@evil.test/a.html`, false],
  [`https://evil.test\\@cdn.example.test/`, false],
  [`https://evil.test/?${OWN}/`, false],
  ['about:blank', false],
])('a page at %s is served: %s', (url, isServed) => {
  const {target, postText} = openPage('http://10.0.0.2:8080/test/h5_debug/a');
  postText('{"__type__": "setWebHandleBack"}', url);
  expect(target.isWebHandleBack).toBe(isServed);
});

test('an invalid request gets no reply, and its token is not logged', async () => {
  const log = jest.spyOn(console, 'log').mockImplementation();
  const {heard, postText} = openPage();
  for (const text of ['', 'undefined', 'null', 'false', '{}', '{"user_token":"abc", !']) postText(text);
  await settled();
  expect(heard).toEqual([]);
  expect(log).toHaveBeenCalledTimes(1);
  expect(JSON.stringify(log.mock.calls)).not.toContain('abc');
});

test('replies and callbacks only go to the page that has sent the request', async () => {
  const [first, second, left] = [openPage(), openPage(), openPage()];
  first.post({__type__: 'getDemoCourse', __callbackId__: 'a\u2028"'});
  left.post({__type__: 'getUserToken'});
  left.location.origin = 'https://evil.test';
  await second.ask('getPlatform');
  await waitFor(() => expect(first.heard).toMatchObject([{__callbackId__: 'a\u2028"', data: {data: 'ok'}}]));
  expect([second.heard.length, left.heard.length]).toEqual([1, 0]);
  expect(await first.ask('getDemoCourse')).toEqual({code: 1002});

  jest.useFakeTimers();
  first.heard.length = 0;
  first.post({__type__: 'callBackTest', __callbackIds__: [11, 12], note: 1});
  bridge.withRef(second.target);
  await jest.advanceTimersByTimeAsync(1000);
  expect(first.heard).toStrictEqual([{}, {__callbackId__: 11, dataArr: [{note: 1}]}]);
  await jest.advanceTimersByTimeAsync(1000);
  expect(first.heard[2]).toMatchObject({__callbackId__: 12});
});

test('a registered manager serves its listed operations, each to its own kind of sender only', async () => {
  const SYNC = 'ParentTerminalManager.default.getInstance().asyncUserData';
  const SHARE = 'ReportShareRewardManager.default.getInstance().canGetShareReward';
  const page = openPage();
  const fromPage = (path: unknown, args?: unknown[]) => page.ask('manager', {function: path, args});
  const fromServer = (path: string) =>
    new Promise(resolve => {
      onServerTaskMessage(({data}) => resolve(data));
      const data = JSON.stringify({__type__: 'manager', function: path, args: null});
      bridge.withRef('RunServerTasks').onMessage({nativeEvent: {data}});
    });

  const instance = {
    kids: 2,
    init: jest.fn(),
    async asyncUserData() {
      return this.kids;
    },
    canGetShareReward: jest.fn().mockReturnValue(true),
  };
  Object.assign(ParentTerminalManager.getInstance(), instance);
  Object.assign(ReportShareRewardManager.getInstance(), instance);
  expect([await fromServer(SYNC), await fromServer(SHARE)]).toEqual([2, notDefined]);
  for (const path of [SYNC, SHARE.replace('canGetShareReward', 'init'), `${SHARE}.constructor`, [SHARE], null]) {
    expect(await fromPage(path)).toEqual(notDefined);
  }

  expect(await fromPage(SHARE, [5, null, {on: [{__callbackId__: 9}], off: {__callbackId__: 0}}])).toBe(true);
  expect(instance.canGetShareReward.mock.calls).toEqual([
    [5, null, {on: [expect.any(Function)], off: {__callbackId__: 0}}],
  ]);
  bridge.withRef('RunServerTasks');
  instance.canGetShareReward.mock.lastCall[2].on[0]('a', 1);
  expect(page.heard.at(-1)).toEqual({__callbackId__: 9, data: ['a', 1]});
});

test.each([
  ['shelf().size', 3],
  ['shelf(4,5).count', 9],
])('the operation path %s gives %s', (path, result) => {
  const shelf = (a = 1, b = 2) => ({
    size: a + b,
    count() {
      return this.size;
    },
  });
  expect(bridge.callModule({shelf}, {function: path}, {paths: [path], send() {}})).toBe(result);
});

test('a call into the page resolves with its answer, if one is needed', async () => {
  const {heard, target, ask} = openPage();
  expect(await bridge.withRef(target).callH5Zor('onFocusEvent')).toBeNull();
  const answer = bridge.onFocusEvent(true);
  expect(heard).toEqual([
    {__type__: 'onFocusEvent', __callbackId__: -1},
    {__type__: 'onFocusEvent', __callbackId__: 1, isFocused: true},
  ]);
  await ask('fireH5Callback', {data: {__callbackId__: 1, data: 'seen'}});
  expect(await answer).toBe('seen');
});

test('a page names its picture but cannot choose a path', async () => {
  const {ask} = openPage();
  const write = jest.spyOn(blob.fs, 'writeFile');
  for (const imageName of ['../a.png', 'update/a.png', 'a\\b', '.', '..', '', ['../a.png']]) {
    expect(await ask('setShareImage', {base64Image: 'AQID', imageName})).toEqual({__error___: '{}'});
  }
  expect(write).not.toHaveBeenCalled();
  expect(await ask('setShareImage', {base64Image: 'AQID', imageName: 'a..png'})).toEqual({img: '/data/files/a..png'});
  expect(await blob.fs.readFile('/data/files/a..png', 'base64')).toBe('AQID');
});

test.each([
  // Platform, the picture exists, the permission is granted, a request for it would be refused; expected: the toast,
  // the permission was requested
  ['android', true, false, false, '保存成功', true],
  ['android', true, false, true, '保存失败', true],
  ['android', false, true, false, '保存失败', false],
  ['ios', true, false, false, '保存成功', false],
  ['ios', false, false, false, '保存失败', false],
] as const)(
  'to the album: %s %s %s %s',
  async (platform, isThere, storagePermission, refusesPermissions, ...result) => {
    device.set({platform, storagePermission, refusesPermissions});
    device.log.length = 0;
    const toast = jest.spyOn(ToastManager.getInstance(), 'show');
    const {ask} = openPage();
    await ask('setShareImage', {base64Image: 'AQID'});
    if (!isThere) await blob.fs.unlink('/data/files/test.png');
    await ask('downloadImage');
    await waitFor(() => expect(toast).toHaveBeenCalledTimes(1));
    expect([toast.mock.calls[0]![0].contentText, device.log.some(line => line.startsWith('asks'))]).toEqual(result);
  },
);
