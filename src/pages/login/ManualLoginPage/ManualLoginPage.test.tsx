import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {normalize} from '#/common/rules/contact';
import {LoginType} from '#/data/DataType';
import type {ManualLoginParams} from '#/data/types/account';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {UserData} from '#/service/UserData';
import {store} from '#/state/DataStore';
import {connectBackend, pass, pressBack, renderPages, setUser, settle, stack} from '#/testing';
import {ManualLoginPage} from '.';

const callback = jest.fn();
const outcomes = () => callback.mock.calls.map(([{isLogin}]) => isLogin);
let toast: jest.SpyInstance<void, Parameters<ToastManager['show']>>;
const toasts = () => toast.mock.calls.map(([options]) => options?.contentText);
const requests = async (path: string) => (await readLog()).requests.filter(request => request.path.endsWith(path));

const PHONE = '13800138000';
const button = (name: string) => screen.getByRole('button', {name});
const press = (name: string) => act(async () => fireEvent.click(button(name)));
const field = (label: string) => screen.getByLabelText<HTMLInputElement>(label);
const type = (label: string, value: string) => fireEvent.change(field(label), {target: {value}});
const sentCode = async () => /\d{4}/.exec((await readInbox())[0]!.text)![0];

const open = (params?: ManualLoginParams) =>
  renderPages({Settings: null, ManualLogin: ManualLoginPage, UserName: null, Main: null, Novice: null}, [
    {name: 'Settings'},
    {name: 'ManualLogin', params: {...params, callback}},
  ]);
async function askForCode(contact = PHONE, label = Strings.login_phone_number) {
  type(label, contact);
  await press(Strings.login_get_code);
  await settle();
}
async function submit(code: string) {
  type(Strings.login_enter_code, code);
  await press(Strings.login_done);
}

beforeEach(async () => {
  await connectBackend();
  await setUser({user_token: '', is_registered_user: false, is_finish_guide: true});
  callback.mockClear();
  toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();
});
afterEach(async () => {
  jest.useRealTimers();
  jest.restoreAllMocks();
  // Requests for the account must end before the next test removes it.
  await settle();
});

test.each([
  [LoginType.PHONE, '138 0013 8000', PHONE, Strings.login_phone_number],
  [LoginType.EMAIL, 'First.Parent_1@example.test ', 'first.parent_1@example.test', Strings.login_email],
])(
  'a login by %s after a wrong code, with a double tap, returns to the screen below',
  async (loginType, typed, contact, label) => {
    await open({loginType});
    await askForCode(typed, label);
    const code = await sentCode();
    await submit(code === '0000' ? '0001' : '0000');
    await waitFor(() =>
      expect([toasts(), field(Strings.login_enter_code).value]).toEqual([[Strings.login_error_code], '']),
    );
    expect([normalize[loginType](field(label).value), outcomes()]).toEqual([contact, [false]]);

    type(Strings.login_enter_code, code);
    fireEvent.click(button(Strings.login_done));
    await press(Strings.login_done);
    await waitFor(() => expect(stack()).toEqual(['Settings']));
    expect([outcomes(), (await requests('/code_login')).length]).toEqual([[false, true], 2]);
    expect(store.getState().user).toMatchObject({[loginType]: contact, is_registered_user: true});
  },
);

test('if the answer to a login is lost, its code is called used, and a new one can be requested', async () => {
  await open({loginType: LoginType.PHONE});
  await askForCode();
  const code = await sentCode();
  await admin('next', {match: '/code_login', lost: true});
  for (const text of [Strings.login_error_server, Strings.login_error_code_used]) {
    await submit(code);
    await waitFor(() => expect(toasts().at(-1)).toBe(text));
  }
  expect(outcomes()).toEqual([false]);
  expect(button(Strings.login_get_code).getAttribute('aria-disabled')).not.toBe('true');
});

test.each([
  [LoginType.PHONE, '23800138000', Strings.login_error_phone],
  [LoginType.PHONE, '1380013800', Strings.login_error_phone],
  [LoginType.EMAIL, 'a..b@example.test', Strings.login_error_email],
  [LoginType.EMAIL, 'a@example', Strings.login_error_email],
  [LoginType.EMAIL, 'a@mail.example.test', Strings.login_error_email],
  [LoginType.EMAIL, 'a'.repeat(100_000), Strings.login_error_email],
  [undefined, PHONE, undefined],
])('for login type %s no code is sent to the contact of case %#', async (loginType, contact, error) => {
  await open({loginType});
  await askForCode(contact, loginType === LoginType.EMAIL ? Strings.login_email : Strings.login_phone_number);
  await submit('1234');
  await settle();
  expect([toasts(), await readInbox(), outcomes()]).toEqual([error ? [error, error] : [], [], []]);
});

test('a new code can be requested after a minute, for another contact at once, and when none was sent', async () => {
  await open({loginType: LoginType.PHONE});
  const isLocked = (label: string) => button(label).getAttribute('aria-disabled') === 'true';
  const late = holdReply('/send_code');
  type(Strings.login_phone_number, '13800138001');
  await press(Strings.login_get_code);
  await late.asked;
  type(Strings.login_phone_number, PHONE);
  late.release();
  await settle();
  expect(isLocked(Strings.login_get_code)).toBe(false);

  jest.useFakeTimers();
  await askForCode();
  expect(isLocked('60s')).toBe(true);
  await pass(59_000);
  expect(isLocked('1s')).toBe(true);
  await pass(1000);
  expect(isLocked(Strings.login_get_code)).toBe(false);

  await askForCode();
  type(Strings.login_phone_number, '13800138001');
  expect(isLocked(Strings.login_get_code)).toBe(false);
  for (const trouble of [{code: 1301}, {http: 500}]) {
    await admin('next', {match: '/send_code', ...trouble});
    await askForCode();
    expect([toasts().at(-1), isLocked(Strings.login_get_code)]).toEqual(['验证码发送失败，请重试', false]);
  }
});

test.each([
  {guide: false, child_grade: undefined, next: 'Novice'},
  {guide: true, child_grade: undefined, next: 'Main'},
  {guide: false, child_grade: 21, next: 'Main'},
])('the page after the first login: %j', async ({guide, child_grade, next}) => {
  await setUser({user_token: '', is_finish_guide: guide});
  const loginUser = UserData.loginUser.bind(UserData);
  await open({loginType: LoginType.PHONE, loginPage: 'LoginLaunch'});
  await askForCode();
  jest.spyOn(UserData, 'loginUser').mockImplementation(async data => {
    Object.assign(data.user_info, {child_grade, is_finish_guide: false});
    await loginUser(data);
  });
  await submit(await sentCode());
  await waitFor(() => expect(stack()).toEqual([next]));
});

test('closing the page of the first login continues as a guest', async () => {
  await open({loginPage: 'LoginLaunch'});
  await press('关闭');
  expect([stack(), outcomes()]).toEqual([['Novice'], [false]]);
  await waitFor(() => expect(store.getState().user).toMatchObject({user_token: /./, is_registered_user: false}));
});

test('a login that is answered after the page was left closes no other screen', async () => {
  await open({loginType: LoginType.PHONE});
  await askForCode();
  const login = holdReply('/code_login');
  await submit(await sentCode());
  await login.asked;
  await pressBack();
  await act(async () => GLOBAL.navigator.navigate('UserName'));
  expect(outcomes()).toEqual([]);
  login.release();
  await waitFor(() => expect(outcomes()).toEqual([true]));
  await settle();
  expect(stack()).toEqual(['Settings', 'UserName']);
});
