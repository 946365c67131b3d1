import {NativeModules} from 'react-native';
import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {EnvManager} from '#/managers/env/EnvManager';
import {ToastManager} from '#/managers/ToastManager';
import {changeInitialAppRouteName} from '#/Navigator';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UserData} from '#/service/UserData';
import {store} from '#/state/DataStore';
import {blankPages, connectBackend, pressBack, renderPages, renderScreens, routeName, setUser, settle} from '#/testing';
import {Login} from '.';

const finishLogin = jest.fn();
const outcomes = () => finishLogin.mock.calls.map(([{status, data}]) => [status, data?.phone]);
const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();

const press = (name: string) => fireEvent.click(screen.queryByText(name) ?? screen.getByLabelText(name));
const field = (label: string) => screen.getByLabelText<HTMLInputElement>(label);
const type = (label: string, value: string) => fireEvent.change(field(label), {target: {value}});
const seeToast = (contentText: string) => waitFor(() => expect(toast).toHaveBeenLastCalledWith({contentText}));
const sentCode = async () => /\d{4}/.exec((await readInbox())[0]!.text)![0];

const open = () => renderPages({login: Login}, [{name: 'login', params: {finishLogin}}]);
function askForCode(phone: string) {
  type(Strings.login_phone_number, phone);
  press(Strings.login_get_code);
}
async function openCodeStep(phone: string) {
  await open();
  fireEvent.click(screen.getByRole('checkbox'));
  askForCode(phone);
  await screen.findByText('输入验证码');
}
function submit(code: string) {
  type(Strings.login_enter_code, code);
  press(Strings.login_done);
}

beforeEach(async () => {
  await connectBackend();
  await setUser({user_token: '', is_registered_user: false, lenovo_openid: undefined});
  finishLogin.mockClear();
  toast.mockClear();
});

test('no code is sent without consent; with it, the code turns the guest into an account', async () => {
  await open();
  askForCode('1380013800');
  expect(screen.queryByText('不同意')).toBeNull();
  askForCode('138001380009');
  press('不同意');
  await waitFor(() => expect(screen.queryByText('不同意')).toBeNull());
  expect(await readInbox()).toEqual([]);

  press(Strings.login_get_code);
  press('同意并继续');
  await screen.findByText(/138 0013 8000/);
  submit(await sentCode());
  press(Strings.login_done);
  await waitFor(() => expect(outcomes()).toEqual([['success', '13800138000']]));
  expect(store.getState().user).toMatchObject({phone: '13800138000', is_registered_user: true});
  const asked = (await readLog()).requests.map(({path}) => path.split('/').at(-1)!).toReversed();
  expect(asked.filter(name => /login|guest/.test(name))).toEqual(['register_guest', 'code_login']);
});

test.each([{code: 1301}, {http: 500}])(
  'if the code could not be sent, the code step does not open: %j',
  async trouble => {
    await admin('next', {match: '/send_code', ...trouble});
    await open();
    fireEvent.click(screen.getByRole('checkbox'));
    askForCode('13800138000');
    await seeToast(Strings.code_send_error);
    expect(screen.queryByText('输入验证码')).toBeNull();
  },
);

test('a failed login shows the reason and clears the boxes; the back key goes back step by step', async () => {
  await openCodeStep('+4915112345678');
  for (const [trouble, text] of [
    [{code: 1207}, '验证码输入错误，请重试'],
    [{code: 1000}, Strings.login_error_backend],
    [{code: 1301}, Strings.login_error_code_ended],
    [{code: 1401}, Strings.login_error_server],
    [{http: 500}, Strings.login_error_overtime],
  ] as const) {
    await admin('next', {match: '/code_login', ...trouble});
    submit('1234');
    await seeToast(text);
    await waitFor(() => expect(field(Strings.login_enter_code).value).toBe(''));
  }
  await pressBack();
  expect([field(Strings.login_phone_number).value, outcomes()]).toEqual(['+4915112345678', []]);
  await pressBack();
  expect(outcomes()).toEqual([['cancel', undefined]]);
});

test('if the answer to a login is lost, the code is called used, not wrong, and a new one can be requested', async () => {
  await openCodeStep('13800138000');
  const code = await sentCode();
  await admin('next', {match: '/code_login', lost: true});
  for (const text of [Strings.login_error_overtime, Strings.login_error_code_used]) {
    submit(code);
    await seeToast(text);
    await waitFor(() => expect(field(Strings.login_enter_code).value).toBe(''));
  }
  press('重新发送');
  await waitFor(async () => expect(await readInbox()).toHaveLength(2));
  submit(await sentCode());
  await waitFor(() => expect(outcomes()).toEqual([['success', '13800138000']]));
});

test('a pasted number is brought into its usual form, and after too many wrong codes a new one can be requested', async () => {
  await openCodeStep('+86 138-0013-8000');
  screen.getByText(/138 0013 8000/);
  const code = await sentCode();
  for (let tries = 1; tries <= 5; tries++) {
    submit(code === '0000' ? '0001' : '0000');
    await seeToast(tries < 5 ? '验证码输入错误，请重试' : '输错太多次，请获取新验证码');
    await waitFor(() => expect(field(Strings.login_enter_code).value).toBe(''));
    toast.mockClear();
  }
  press('重新发送');
  await waitFor(async () => expect(await readInbox()).toHaveLength(2));
  // Some keyboards write full-width digits.
  submit((await sentCode()).replace(/\d/g, digit => String.fromCharCode(0xff10 + Number(digit))));
  await waitFor(() => expect(outcomes()).toEqual([['success', '13800138000']]));
});

test('opened without parameters, the page closes by itself after the login', async () => {
  changeInitialAppRouteName('Settings');
  blankPages('Settings');
  await renderScreens();
  await act(async () => GLOBAL.navigator.navigate('login'));
  fireEvent.click(screen.getByRole('checkbox'));
  askForCode('13800138000');
  await screen.findByText('输入验证码');
  submit(await sentCode());
  await waitFor(() => expect(routeName()).toBe('Settings'));
});

test('a login with a Lenovo account succeeds, and asks for a phone number to bind', async () => {
  jest.replaceProperty(GLOBAL, 'downloadChannel', '联想');
  jest.spyOn(NativeModules.LenovoAccountModule, 'signIn').mockResolvedValue('lenovo-1');
  const track = jest.spyOn(AnalyticsModule, 'track');
  await open();
  fireEvent.click(screen.getByRole('checkbox'));
  press('联想账号登录');
  await screen.findByText('绑定手机号');
  await settle();
  await pressBack();
  expect(outcomes()).toEqual([['success', '']]);

  askForCode('13800138000');
  await screen.findByText('输入验证码');
  submit((await sentCode()) === '0000' ? '0001' : '0000');
  await seeToast('验证码输入错误，请重试');
  submit(await sentCode());
  await waitFor(() => expect(outcomes()[1]).toEqual(['success', '13800138000']));
  expect(track).toHaveBeenCalledWith('lenovo_bind_phone', expect.anything());
});

test('on the device chosen for debugging, the code grows by one digit at a time, and no digit is reported', async () => {
  jest.spyOn(UserData, 'getIdentify').mockReturnValue('watched');
  EnvManager.getInstance().devDataCache.codeInputDebugDeviceId = 'watched';
  await openCodeStep('13800138000');
  const track = jest.spyOn(AnalyticsModule, 'track');
  type(Strings.login_enter_code, '1234');
  expect(field(Strings.login_enter_code).value).toBe('1');
  expect(track).toHaveBeenLastCalledWith('debug', {message: 'onInputCode, text: ****'});
});
