import {act, within} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {LoginStatus} from '#/data/DataType';
import {TaskCond} from '#/data/EventNames';
import type {RouteName, RouteParams} from '#/data/routes';
import type {LoginData} from '#/data/types/account';
import {goToLogin} from '#/flows/loginRoad';
import {TaskManager} from '#/managers/TaskManager';
import {ToastManager} from '#/managers/ToastManager';
import {dialogs} from '#/pages/dialog/DialogScreen';
import {OneLoginService} from '#/service/OneLoginService';
import {UserData} from '#/service/UserData';
import {blankPages, renderScreens} from '#/testing';
import {
  backToHomePage,
  closeDialog,
  findPreRouteName,
  goPrivacyCN,
  goTermsCN,
  goToLinkCustomer,
  jump2UnitTestReport,
  leaveToLoginStart,
  openDialog,
} from '.';

blankPages('Main', 'translation', 'LoginLaunch', 'login', 'CommonWeb');
const {navigator} = GLOBAL;
const stack = () => navigator.getRootState()?.routes.map(({name}) => name);
const params = () => navigator.getCurrentRoute()?.params;
const show = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();

beforeEach(async () => {
  jest.spyOn(console, 'log').mockImplementation();
  // React Navigation warns about callbacks in route parameters.
  jest.spyOn(console, 'warn').mockImplementation();
  // Has no effect before the navigation container is mounted.
  backToHomePage();
  await renderScreens();
});
afterEach(() => {
  GLOBAL.shortLang = 'zh';
  show.mockClear();
});

const prize = {prize: {}} as LoginData;

test.each<{from: RouteName[]; status: LoginStatus; data?: LoginData; left: RouteName[]; toast?: string}>([
  {from: ['Main', 'GoldStrategy'], status: 'success', left: ['Main', 'GoldStrategy'], toast: '欢迎回来'},
  {from: ['Main', 'ChallengeDetail'], status: 'success', left: ['Main', 'ChallengeDetail'], toast: '注册成功'},
  {from: ['Main', 'DressUp'], status: 'success', data: prize, left: ['Main', 'DressUp']},
  {from: ['Main', 'GoldStrategy'], status: 'cancel', left: ['Main', 'GoldStrategy']},
  {from: ['translation'], status: 'success', left: ['Main']},
])('a login from $from ends with $status', async ({from, status, data, left, toast}) => {
  const heard: string[] = [];
  await act(async () => navigator.resetRoot({index: from.length - 1, routes: from.map(name => ({name}))}));
  await act(async () =>
    goToLogin({
      callback: () => heard.push(`result over ${stack()?.at(-1)}`),
      successCallback: () => heard.push(`success over ${stack()?.at(-1)}`),
    }),
  );
  expect(stack()).toEqual([...from, 'login']);

  const routeParams = params() as RouteParams['login'];
  await act(async () => routeParams?.finishLogin?.({status, data, routeParams}));
  expect(stack()).toEqual(left);
  expect(heard).toEqual(['result over login', ...(status === 'success' ? [`success over ${left.at(-1)}`] : [])]);
  expect(show.mock.calls).toEqual(toast ? [[{contentText: toast, delay: 1500, needHideInstantly: false}]] : []);
});

test('after a failed one-tap login, the page for phone and code gets the same parameters', async () => {
  const callback = jest.fn();
  await act(async () => goToLogin({callback}));
  const routeParams = params() as RouteParams['login'];
  await act(async () => navigator.goBack());
  await act(async () => routeParams?.finishLogin?.({status: LoginStatus.Error, routeParams, isOneLogin: true}));
  expect([stack(), params()]).toEqual([['Main', 'login'], routeParams]);
  expect(callback).toHaveBeenCalledTimes(1);
});

test.each<{press: string; network?: 'wifi' | 'none'; left: RouteName[]; heard: LoginStatus[]}>([
  {press: '本机号码一键登录', left: ['Main'], heard: ['success']},
  {press: '本机号码一键登录', network: 'none', left: ['Main', 'login'], heard: []},
  {press: '其他方式登录', left: ['Main', 'login'], heard: []},
  {press: '✕', left: ['Main'], heard: ['cancel']},
])("on the carrier's page: $press", async ({press, network = 'wifi', left, heard}) => {
  jest.useFakeTimers();
  device.set({oneTapLogin: true, network});
  OneLoginService.init();
  const logIn = jest.spyOn(UserData, 'loginUser').mockResolvedValue();
  jest.spyOn(window, 'fetch').mockImplementation(async () => Response.json({data: prize}));
  const callback = jest.fn();
  goToLogin({callback});
  const carrier = document.querySelector<HTMLElement>('.carrier')!;
  within(carrier).getByText(press).click();
  await act(() => jest.advanceTimersByTimeAsync(600));
  expect([stack(), carrier.isConnected]).toEqual([left, false]);
  expect(callback.mock.calls.map(([{status}]) => status)).toEqual(heard);
  expect(logIn.mock.calls).toEqual(heard.includes('success') ? [[prize]] : []);
  logIn.mockRestore();
  jest.useRealTimers();
});

test('a sign-out runs the exit tasks of the home screen, then opens the start of the login', async () => {
  const heard: unknown[] = [];
  TaskManager.getInstance().registerTask(TaskCond.HomePageExit, () => heard.push(stack()));
  await act(async () => leaveToLoginStart());
  expect(stack()).toEqual(['LoginLaunch']);
  GLOBAL.shortLang = 'en';
  await act(async () => leaveToLoginStart());
  expect(stack()).toEqual(['brand-intro']);
  expect(heard).toEqual([['Main'], ['LoginLaunch']]);
});

test('dialogs and documents open above the current screen', async () => {
  dialogs.QRCode = () => null;
  await act(async () => openDialog({type: 'QRCode', data: {text: '', qrCode: ''}, sensorsdataparams: {from: 'my'}}));
  expect(params()).toMatchObject({sensorsdataparams: {from: 'my', $element_content: 'QRCode'}});
  expect(findPreRouteName(navigator.getRootState()!)).toBe('Main');
  await act(async () => closeDialog());
  expect(findPreRouteName(navigator.getRootState()!)).toBeNull();

  await act(async () => goTermsCN());
  await act(async () => goPrivacyCN());
  expect(stack()).toEqual(['Main', 'CommonWeb', 'CommonWeb']);
  await act(async () => jump2UnitTestReport({lesson_id: 5}));
  expect(params()).toMatchObject({source: expect.stringMatching(/report\.html\?lesson_id=5&isCloseCocosPage=true$/)});
  await act(async () => goToLinkCustomer(true));
  expect(params()).toMatchObject({source: expect.stringMatching(/link-customer\.html$/), isLandscape: true});
});
