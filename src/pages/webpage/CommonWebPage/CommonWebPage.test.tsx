import {StackActions} from '@react-navigation/native';
import {act, fireEvent, screen} from '@testing-library/react';
import {settings} from '../../../../common/settings';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {h5DebugEnvKEY, localIpKEY, localPortKEY} from '#/common/StorageKeys';
import {LoginStatus} from '#/data/DataType';
import {H5DebugEnv} from '#/data/Enumerations';
import type {LoginRoadParams} from '#/data/types/account';
import {EnvManager} from '#/managers/env/EnvManager';
import {changeInitialAppRouteName} from '#/Navigator';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {H5Module, type WebTarget} from '#/service/H5Module';
import {blankPages, loadWebPage, pressBack, renderScreens, stack} from '#/testing';
import {CommonWebRotate} from '../CommonWebRotate';
import {pageAddress} from './pageAddress';

blankPages('Settings');
const CDN = 'https://cdn.test/';
const CHOSEN = 'https://chosen.test/';
beforeAll(() => {
  settings.cdn.default = CDN;
  settings.api = 'https://api.test/api';
  Config.CDN_URL = CHOSEN;
});
afterEach(() => {
  jest.restoreAllMocks();
  EnvManager.getInstance().devDataCache = {};
});

const on = {isOpenH5Debug: true};
const custom = {[h5DebugEnvKEY]: H5DebugEnv.custom, [localIpKEY]: '10.0.0.2', [localPortKEY]: '80'};
test.each([
  [{}, `${CDN}a.html`, `${CHOSEN}a.html`],
  [{}, 'https://other.test/a.html', 'https://other.test/a.html'],
  [custom, `${CDN}h5/landing/a.html`, `${CDN}h5/landing/a.html`],
  [{...on, isOpenVConsoleDebug: true}, `${CDN}a.html`, `${CHOSEN}a.html?tt=5&isOpenVConsoleDebug=true`],
  [
    {...on, [h5DebugEnvKEY]: H5DebugEnv.preRelease},
    `${CDN}h5/landing/landing/a.html?x=1`,
    `${CHOSEN}h5/prerelease/landing/a.html?x=1&tt=5`,
  ],
  [{...on, ...custom}, `${CDN}h5/landing/a/a.html?x=1`, 'http://10.0.0.2:80/test/h5_debug/a?x=1&tt=5'],
  [
    {...on, ...custom, isOpenH5ProxyDebug: true},
    `${CDN}h5/landing/a/index.html`,
    'https://api.test/test/h5_debug/a/?tt=5&proxy_ip=10.0.0.2&proxy_port=80&proxy_base_url=test%2Fh5_debug',
  ],
])('with %j the page %s is loaded from %s', (record, source, address) => {
  jest.spyOn(Date, 'now').mockReturnValue(5);
  EnvManager.getInstance().devDataCache = record;
  expect(pageAddress(source).address).toBe(address);
});

const source = `${CDN}h5/landing/a.html?user_token=abc`;

const loadPage = (address = source.replace(CDN, CHOSEN)) => loadWebPage(address);
/** On Android a page counts as loaded if no failure follows. */
const endLoad = () => act(async () => {});

async function open(params?: object) {
  changeInitialAppRouteName('Settings');
  await renderScreens();
  await act(async () => GLOBAL.navigator.dispatch(StackActions.push('CommonWeb', {source, ...params})));
}

test.each([
  ['CommonWeb', 'javascript:alert(1)', 'about:blank'],
  ['Discover', 'https://other.test/', `${CHOSEN}h5/landing/discover/discover.html`],
])('%s ignores the source %s, and loads %s', async (name, given, address) => {
  const replace = jest.fn();
  jest
    .spyOn(HTMLIFrameElement.prototype, 'contentWindow', 'get')
    .mockReturnValue(Object({location: {replace}, stop() {}}));
  changeInitialAppRouteName('Settings');
  await renderScreens();
  await act(async () => GLOBAL.navigator.dispatch(StackActions.push(name, {source: given})));
  expect(replace.mock.calls).toEqual([[address]]);
});

test('the back key goes to a page that handles it, then through the history, then leaves the screen', async () => {
  await open();
  await loadPage().post('jump2AppPage', {page: 'CommonWeb', source, popPages: 2});
  await loadPage().post('setWebHandleBack');
  // A new page does not handle the key yet.
  const inner = loadPage(`${CHOSEN}inner.html`);
  await pressBack();
  expect(inner.location.replace).toHaveBeenCalledWith(expect.stringContaining('a.html'));

  const first = loadPage();
  await first.post('setWebHandleBack');
  await pressBack();
  expect(first.heard()).toContain('onBack');
  expect(stack()).toEqual(['Settings', 'CommonWeb', 'CommonWeb']);
  // The arrow always leaves.
  await act(async () => fireEvent.click(screen.getAllByLabelText('返回').at(-1)!));
  expect(stack()).toEqual(['Settings']);
});

test('a foreign page whose history never ends can be closed', async () => {
  await open({source: 'https://other.test/'});
  loadPage('https://other.test/');
  loadPage('https://other.test/next');
  fireEvent.click(screen.getByLabelText('返回'));
  expect(stack()).toEqual(['Settings', 'CommonWeb']);
  await act(async () => fireEvent.click(screen.getByLabelText('关闭')));
  expect(stack()).toEqual(['Settings']);
});

test('a loaded page is reported without its token, a failed one can be reloaded', async () => {
  const log = jest.spyOn(console, 'log');
  const track = jest.spyOn(AnalyticsModule, 'track');
  const reports = () => track.mock.calls.filter(([, told]) => told?.fail_reason === 'CommonWeb onLoadEnd succ');
  EnvManager.getInstance().devDataCache = on;
  await open();
  screen.getByRole('progressbar');
  const {frame, location} = loadPage();
  await endLoad();
  expect(screen.queryByRole('progressbar')).toBeNull();
  expect(reports()).toMatchObject([['debug', {'#url': expect.stringContaining(`${CHOSEN}h5/landing/a.html`)}]]);
  const ownLines = log.mock.calls.filter(([first]) => /^(onLoadEnd|CommonWebPage)/.test(first));
  expect(JSON.stringify([reports(), ownLines, document.body.textContent])).not.toContain('abc');

  fireEvent.load(frame);
  await endLoad();
  expect(reports()).toHaveLength(1);
  fireEvent.click(screen.getByText('点击重试'));
  expect(location.replace).toHaveBeenCalledTimes(1);
  loadPage();
  await endLoad();
  expect(screen.queryByText('网络不可用')).toBeNull();

  // The time spent on the previous page is not part of the loading time.
  const began = Date.now();
  jest.spyOn(Date, 'now').mockReturnValue(began + 60_000);
  loadPage(`${CHOSEN}next.html`);
  await endLoad();
  expect(reports().at(-1)![1]).toMatchObject({event_timer: 0});
});

test('the parameters of a landscape page are stored while it is open, and its loading timer ends with the load', async () => {
  await open({isLandscape: true});
  expect(CommonWebRotate.viewProps).toMatchObject({source});
  const {loadingTimer} = H5Module.getInstance().webviewRef as WebTarget;
  const clear = jest.spyOn(window, 'clearInterval');
  loadPage();
  await endLoad();
  expect(loadingTimer).toBeDefined();
  expect(clear).toHaveBeenCalledWith(loadingTimer);
  await pressBack();
  expect(CommonWebRotate.viewProps).toBeUndefined();
});

test.each([
  ['goToLogin', {}, LoginStatus.Success, /"__callbackId__":5/],
  ['goToLogin', {}, LoginStatus.Cancel, /^(?!.*"__callbackId__":5)/],
  ['goToLogin', {successCallback: 'a', callback: 'b', finishLogin: 'c'}, LoginStatus.Success, /^(?!.*dataArr)/],
  ['jump2Login', {}, LoginStatus.Success, /"isLogin":true/],
  ['jump2Login', {}, LoginStatus.Cancel, /"isLogin":false/],
])('%s with %j, ending in %s', async (type, fields, status, told) => {
  await open();
  const {post, heard} = loadPage();
  await post(type, {__callbackIds__: [5], ...fields});
  const routeParams = GLOBAL.navigator.getCurrentRoute()!.params as LoginRoadParams;
  await act(async () => routeParams.finishLogin!({status, routeParams}));
  expect(stack()).toEqual(['Settings', 'CommonWeb']);
  expect(heard()).toMatch(told);
});
