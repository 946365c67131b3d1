import {act, fireEvent, screen, waitFor, within} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {goToLogin, goToRegister} from '#/flows/loginRoad';
import {ApolloManager} from '#/managers/ApolloManager';
import {ToastManager} from '#/managers/ToastManager';
import {Register} from '#/pages/register';
import {Strings} from '#/resource/Strings';
import {PermissionService} from '#/service/PermissionService';
import {UserData} from '#/service/UserData';
import {connectBackend, postToBackend, pressBack, renderPages, setLanguage, setUser, settle, stack} from '#/testing';
import {LoginEN} from './LoginEN';

const {navigator} = GLOBAL;
const logIn = jest.spyOn(UserData, 'loginUser').mockResolvedValue();
const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();

/** The last input with this label: that of the top page, or of its sheet if one is open. */
const field = (label: string) => screen.getAllByLabelText<HTMLInputElement>(label).at(-1)!;
const type = (label: string, value: string) => fireEvent.change(field(label), {target: {value}});
const press = (text: string) => fireEvent.click(screen.getAllByText(text).at(-1)!);
function submit(button: string, email: string, password = 'secret') {
  type(Strings.email, email);
  type(Strings.password, password);
  press(button);
}
async function confirmAlert(message: string) {
  const alert = within(await screen.findByRole('alertdialog'));
  alert.getByText(message);
  act(() => alert.getByText(Strings.ok).click());
}

beforeAll(async () => {
  setLanguage('en');
  await connectBackend();
  for (const name of ['known', 'forgetful'])
    await ApolloManager.getInstance().loginEmail(`${name}@example.test`, 'secret', true);
});
beforeEach(async () => {
  logIn.mockClear();
  toast.mockClear();
  await setUser({user_token: ''});
  const pages = {Main: null, DressUp: null, Cocos: null, login_en: LoginEN, register: Register};
  await renderPages(pages, [{name: 'Main'}, {name: 'DressUp'}]);
});

test('a login returns to the screen that asked for it, and to the game that this screen then starts', async () => {
  const successCallback = jest.fn(() => navigator.dispatch({type: 'PUSH', payload: {name: 'Cocos'}}));
  await act(async () => goToLogin({successCallback}));
  submit(Strings.login_user, 'known@example.test', 'not this');
  await confirmAlert(Strings.login_tips_2);
  expect([field(Strings.email).value, field(Strings.password).value]).toEqual(['known@example.test', '']);

  submit(Strings.login_user, 'Known@Example.test');
  await waitFor(() => expect(stack()).toEqual(['Main', 'DressUp', 'Cocos']));
  expect(successCallback.mock.calls).toMatchObject([[{data: {email: 'known@example.test', user_info: {subid: 1}}}]]);
});

test('the back key cancels once, and an answer that comes later closes nothing', async () => {
  const callback = jest.fn();
  await act(async () => goToLogin({callback}));
  const reply = holdReply('known@example.test');
  submit(Strings.login_user, 'known@example.test');
  await pressBack();
  reply.release();
  await waitFor(() => expect(logIn).toHaveBeenCalled());
  await settle();
  expect([stack(), callback.mock.calls]).toMatchObject([['Main', 'DressUp'], [[{status: 'cancel'}]]]);
});

test.each([
  ['a screen', (onSuccess: () => void) => goToRegister({successCallback: onSuccess})],
  ['a game', (cocosModuleCB: () => void) => navigator.navigate('register', {cocosModuleCB})],
])('%s opens the registration, and a login from there closes both pages', async (_, open) => {
  const onSuccess = jest.fn();
  await act(async () => open(onSuccess));
  submit(Strings.register, 'known@example.test');
  await confirmAlert(Strings.register_tips_4);
  expect([field(Strings.email).value, field(Strings.password).value]).toEqual(['', '']);

  await act(async () => press(`${Strings.login_user_1}.`));
  await pressBack();
  expect(stack()).toEqual(['Main', 'DressUp', 'register']);
  await act(async () => press(`${Strings.login_user_1}.`));
  submit(Strings.login_user, 'known@example.test');
  await waitFor(() => expect(onSuccess).toHaveBeenCalledTimes(1));
  expect(stack()).toEqual(['Main', 'DressUp']);
});

test('a login that was opened by a link returns to the page below it', async () => {
  await act(async () => navigator.navigate('login_en'));
  submit(Strings.login_user, 'known@example.test');
  await waitFor(() => expect(stack()).not.toContain('login_en'));
  expect(stack()).toEqual(['Main', 'DressUp']);
});

test('a registration turns the guest into an account, even if the guest is still being registered', async () => {
  const guest = jest.spyOn(UserData, 'loginGuest');
  const registration = holdReply('register_guest');
  void PermissionService.getInstance().registerOnce();
  await act(async () => navigator.navigate('register'));
  submit(Strings.register, 'new@example.test');
  await settle();
  registration.release();
  await waitFor(() => expect(stack()).toEqual(['Main', 'DressUp']));
  expect(logIn.mock.calls).toMatchObject([[{user_code: guest.mock.calls[0]![0].user_code}, true]]);
  expect(toast.mock.lastCall).toMatchObject([{contentText: 'Account created'}]);
});

test('a registration says so even if its page was closed before the reply', async () => {
  await act(async () => navigator.navigate('register'));
  const reply = holdReply('loginEmail');
  submit(Strings.register, 'late@example.test');
  await settle();
  await pressBack();
  reply.release();
  await waitFor(() => expect(toast.mock.lastCall).toMatchObject([{contentText: 'Account created'}]));
  expect(stack()).toEqual(['Main', 'DressUp']);
});

test('without an answer, the login and the reset of the password say so', async () => {
  const seeToast = () =>
    waitFor(() => expect(toast.mock.calls).toMatchObject([[{contentText: Strings.toast_network_error}]]));
  await act(async () => goToLogin());
  await admin('next', {match: 'loginEmail', http: 500});
  submit(Strings.login_user, 'known@example.test');
  await seeToast();
  toast.mockClear();
  press(Strings.login_tips);
  type(Strings.email, 'known@example.test');
  await admin('next', {match: 'sendResetPasswdEmail', http: 500});
  press(Strings.reset_password_link);
  await seeToast();
});

test('a forgotten password: one mail is sent, and its link works once', async () => {
  function askForLink(email: string) {
    type(Strings.email, email);
    press(Strings.reset_password_link);
  }
  await act(async () => goToLogin());
  press(Strings.login_tips);
  askForLink('nobody@example.test');
  await confirmAlert(Strings.reset_password_tips_2);
  expect(field(Strings.email).value).toBe('');
  for (const times of [1, 2]) {
    press(Strings.login_tips);
    askForLink('forgetful@example.test');
    await waitFor(() => expect(screen.queryByText(Strings.reset_password)).toBeNull());
    expect(toast).toHaveBeenCalledTimes(times);
  }

  const mails = await readInbox();
  expect(mails).toMatchObject([{to: 'forgetful@example.test'}]);
  const reset = async (reset_token?: string) =>
    (await postToBackend('/reset_password', {reset_token, password: 'another'})).data;
  const secret = mails[0]!.text.split('#')[1];
  expect([await reset(), await reset(secret), await reset(secret)]).toEqual([undefined, 'ok', undefined]);
  submit(Strings.login_user, 'forgetful@example.test', 'another');
  await waitFor(() => expect(logIn).toHaveBeenCalled());
});
