import React from 'react';
import {act, fireEvent, screen, waitFor, within} from '@testing-library/react';
import {device} from '../../../../host/libraries/device';
import {OneLoginModule} from '../../../../modules/OneLoginModule';
import {GLOBAL} from '#/common/Global';
import {PRIVACY_AGREE_KEY} from '#/common/StorageKeys';
import type {RouteParams} from '#/data/routes';
import type {LoginData} from '#/data/types/account';
import {endRoad} from '#/flows/loginRoad';
import {ApolloManager} from '#/managers/ApolloManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {OneLoginService} from '#/service/OneLoginService';
import {PermissionService} from '#/service/PermissionService';
import {store} from '#/state/DataStore';
import {connectBackend, pass, renderPages, setUser, settle, stack} from '#/testing';
import {LoginLaunchPage} from '.';
import {useLaunch} from './useLaunch';

const {navigator} = GLOBAL;
const press = async (text: string) => {
  const button = await screen.findByText(text);
  await act(async () => fireEvent.click(button));
};
const carrierPage = () => document.querySelector<HTMLElement>('.carrier');

async function open({isNewLook = false, oneTapLogin = false, Page = LoginLaunchPage} = {}) {
  jest.spyOn(UserExpGroupManager.getInstance(), 'checkNewLoginLunchExpGroup20250625Sync').mockReturnValue(isNewLook);
  device.set({oneTapLogin});
  OneLoginService.init();
  await renderPages({LoginLaunch: Page, login: null, Main: null, 'novice-questionnaire': null});
}

beforeEach(async () => {
  await connectBackend();
  jest.spyOn(ApolloManager.getInstance(), 'childLevelRecommend').mockResolvedValue();
  device.set({platform: 'android'});
  await setUser({user_token: ''});
});
afterEach(() => jest.restoreAllMocks());

test('a guest starts at once, and the late answer to their registration does not replace a login', async () => {
  await open();
  expect(device.settings.barsHidden).toBe(true);
  const registration = holdReply('register_guest');
  const register = jest.spyOn(FunService.getInstance(), 'registerGuest');
  await press(Strings.start);
  expect([stack(), device.settings.barsHidden, register.mock.calls.length]).toEqual([
    ['novice-questionnaire'],
    false,
    1,
  ]);

  const account = {user_token: 'of the parent', is_registered_user: true};
  await setUser(account);
  const registered = PermissionService.getInstance().registerOnce();
  registration.release();
  await registered;
  expect(store.getState().user).toMatchObject(account);
});

function FromOneTapPage() {
  const {startAsGuest} = useLaunch();
  return <button onClick={() => startAsGuest(true)}>{Strings.start}</button>;
}

test.each([
  ['LaunchPage_Jump2NoviceAsGuest', LoginLaunchPage],
  ['OneloginPage_Jump2NoviceAsGuest', FromOneTapPage],
])('the guest start reports where it came from: %s', async (event, Page) => {
  await setUser({user_token: 'of a guest'});
  await open({Page});
  const click = jest.spyOn(AnalyticsModule, 'click');
  await press(Strings.start);
  expect([click.mock.calls, stack()]).toEqual([[[event]], ['novice-questionnaire']]);
});

test('a registration that fails is tried four times, then reported', async () => {
  await open();
  const register = jest.spyOn(FunService.getInstance(), 'registerGuest').mockRejectedValue(new Error(': silence'));
  const track = jest.spyOn(AnalyticsModule, 'track');
  await press(Strings.start);
  expect(register).toHaveBeenCalledTimes(4);
  expect(track).toHaveBeenCalledWith('debug', {fail_reason: 'LoginLaunchPage : get user_token fail: silence'});
});

test.each([
  {user_info: {child_grade: 11}, next: 'Main'},
  {user_info: {}, next: 'novice-questionnaire'},
])('an account with $user_info goes on to $next', async ({user_info, next}) => {
  await open();
  await press('已有账号登录');
  const routeParams = navigator.getCurrentRoute()?.params as RouteParams['login'];
  await act(async () => routeParams?.finishLogin?.({status: 'success', data: {user_info} as LoginData, routeParams}));
  expect(stack()).toEqual([next]);
});

test('closing the one-tap page shows the film and its controls', async () => {
  await open({isNewLook: true, oneTapLogin: true});
  expect(screen.queryByText('快速登录')).toBeNull();
  await press('✕');
  await screen.findByText('快速登录');
  await waitFor(() => expect(carrierPage()).toBeNull());
  await press('跳过');
  expect(stack()).toEqual(['novice-questionnaire']);
});

test.each([
  {control: '跳过', screens: ['novice-questionnaire'], late: '跳过'},
  {control: '快速登录', screens: ['LoginLaunch', 'login'], late: '✕'},
])(
  "the controls come after a while if the carrier's page doesn't open; if it opens after $control, it only closes",
  async ({control, screens, late}) => {
    const openPage = jest.spyOn(OneLoginModule!, 'requestToken').mockReturnValue();
    jest.useFakeTimers();
    await open({isNewLook: true, oneTapLogin: true});
    await pass(9999);
    expect(screen.queryByText(control)).toBeNull();
    await pass(1);
    // The carrier's token has expired.
    jest.spyOn(OneLoginService, 'canGetOneLoginToken').mockReturnValue(false);
    fireEvent.click(screen.getByText(control));
    await pass(0);
    expect([stack(), OneLoginService.isAsking]).toEqual([screens, false]);
    const [options] = openPage.mock.calls[0]!;
    openPage.mockRestore();
    OneLoginModule!.requestToken!(options);
    fireEvent.click(within(carrierPage()!).getByText(late));
    await pass(1000);
    expect([stack(), carrierPage()]).toEqual([screens, null]);
    jest.useRealTimers();
  },
);

test("on Android the carrier's page shows again after the login page, and its skip button closes both", async () => {
  await open({isNewLook: true, oneTapLogin: true});
  await press('其他方式登录');
  await waitFor(() => expect(stack()).toEqual(['LoginLaunch', 'login']));
  const routeParams = navigator.getCurrentRoute()?.params as RouteParams['login'];
  await act(async () => endRoad(routeParams, {status: 'cancel'}));
  await press('跳过');
  expect(stack()).toEqual(['novice-questionnaire']);
});

test('a login that was skipped during its request does not take effect later', async () => {
  await open({isNewLook: true, oneTapLogin: true});
  const reply = holdReply('geetest_onelogin');
  await press('本机号码一键登录');
  await press('跳过');
  await waitFor(() => expect(carrierPage()).toBeNull());
  reply.release();
  await settle();
  expect([stack(), store.getState().user.is_registered_user]).toEqual([['novice-questionnaire'], false]);
});

test('on iOS the one-tap page waits for the consent, which is asked once, and can be skipped', async () => {
  device.set({platform: 'ios'});
  await open({isNewLook: true, oneTapLogin: true});
  await settle();
  fireEvent.click(screen.getByText(Strings.agree_and_continue));
  expect(carrierPage()).toBeNull();
  await press('跳过');
  expect(stack()).toEqual(['novice-questionnaire']);
  await waitFor(() => expect(carrierPage()).toBeNull());

  await act(async () => navigator.navigate('LoginLaunch'));
  expect(screen.queryByText(Strings.agree_and_continue)).toBeNull();
});

test('on iOS the controls stay away during a login by one tap, however long it takes', async () => {
  device.set({platform: 'ios'});
  DataDB.setItem(PRIVACY_AGREE_KEY, 'true');
  jest.useFakeTimers();
  await open({isNewLook: true, oneTapLogin: true});
  await pass(9000);
  const reply = holdReply('geetest_onelogin');
  fireEvent.click(screen.getByText('本机号码一键登录'));
  await pass(5000);
  expect([carrierPage(), screen.queryByText('跳过')]).toEqual([null, null]);
  jest.useRealTimers();
  reply.release();
  await waitFor(() => expect(stack()).toEqual(['novice-questionnaire']));
});

test('on iOS a refused consent ends the app', async () => {
  device.set({platform: 'ios'});
  DataDB.setItem(PRIVACY_AGREE_KEY, '');
  await open();
  await press(Strings.not_agree);
  await waitFor(() => expect(device.running).toBe(false));
  device.start();
});
