import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import type {TabType} from '#/data/tabTypes';
import type {LoginData} from '#/data/types/account';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UserData} from '#/service/UserData';
import {finishGuide} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {
  blankPages,
  connectBackend,
  pass,
  postToBackend,
  renderScreens,
  routeName,
  settle,
  signInGuest,
  stack,
} from '#/testing';

blankPages('Main', 'MyTab', 'LoginLaunch');
const PHONE = '13800000001';

const press = (name: string) => act(async () => fireEvent.click(screen.getAllByText(name).at(-1)!));
const isRegistered = () => StoreManager.getInstance().getIsRegisteredUser();

/** Signs in as the parent of an account and opens the step that asks whether to delete it. */
async function open(tabs: TabType[] = []) {
  await connectBackend();
  await signInGuest();
  const {data} = await postToBackend<LoginData>('/geetest_onelogin', {token: `phone-${PHONE}`});
  await UserData.loginUser(data!);
  await renderScreens({tabConfig: {default: 'Home', tab: tabs.map(type => ({type, label: ''}))}});
  await act(async () => GLOBAL.navigator.navigate('AccountCancellation'));
  await press('下一步');
  expect(screen.queryByText('提示')).toBeNull();
  await act(async () => fireEvent.click(screen.getByRole('checkbox')));
  await press('下一步');
}

test('signing out instead of deleting keeps the account', async () => {
  await open();
  await press('退出登录');
  await waitFor(() => expect(routeName()).toBe('LoginLaunch'));
  expect(isRegistered()).toBeFalsy();
  expect(screen.queryByText('账号注销成功')).toBeNull();
  // The former guest has become the account, and this one is new to the server.
  await waitFor(() => expect(StoreManager.getInstance().getUserToken()).toBeTruthy());
});

test.each<[string, TabType[], string[]]>([
  ['as a tab', ['MyTab'], ['Main']],
  ['as a screen', ['Home'], ['Main', 'MyTab']],
])('after the guide, a sign-out opens "My page" %s and closes the account’s pages', async (_, tabs, left) => {
  await open(tabs);
  const guide = jest.spyOn(StoreManager.getInstance(), 'isFinishGuide').mockReturnValue(true);
  await press('退出登录');
  await waitFor(() => expect(stack()).toEqual(left));
  guide.mockRestore();
});

test('only the code from the inbox deletes the account', async () => {
  const events = jest.spyOn(AnalyticsModule, 'clickEvent');
  await open();
  await press('注销账号');
  await screen.findByText(/138\*\*\*\*0001/);
  await press('获取验证码');
  await screen.findByText('60s后重发');
  await press('60s后重发');
  const [message, ...others] = (await readInbox()).filter(({to}) => to === PHONE);
  expect(others).toEqual([]);
  const type = (text: string) => fireEvent.change(screen.getByLabelText('验证码'), {target: {value: text}});

  type('12a4');
  await press('注销账号');
  type(String((Number(/\d{4}/.exec(message!.text)![0]) + 1) % 10_000).padStart(4, '0'));
  await press('注销账号');
  await settle();
  expect(isRegistered()).toBe(true);

  store.dispatch(finishGuide());
  type(/\d{4}/.exec(message!.text)![0]);
  await press('注销账号');
  await waitFor(() => expect(isRegistered()).toBeFalsy());
  const ends = events.mock.calls.filter(([{eventName}]) => eventName === 'Validation_Delete_Account');
  expect(ends.map(([{extraDetail}]) => extraDetail)).toEqual([{is_success: false}, {is_success: true}]);
});

test('the page says why a code is not sent or not accepted, and after too many wrong ones asks for another', async () => {
  const toast = jest.spyOn(ToastManager.getInstance(), 'show');
  const seeToast = (contentText: string) => waitFor(() => expect(toast).toHaveBeenLastCalledWith({contentText}));
  await open();
  // The number is shown and used even if it cannot be loaded.
  await admin('next', {match: 'account', http: 500});
  await press('注销账号');
  await settle();
  screen.getByText(/138\*\*\*\*0001/);
  await admin('next', {match: 'send_code', http: 500});
  await press('获取验证码');
  await seeToast('验证码发送失败');
  await press('获取验证码');
  await screen.findByText('60s后重发');
  fireEvent.change(screen.getByLabelText('验证码'), {target: {value: '1234'}});
  for (const [code, text] of [
    [1207, '验证码错误'],
    [1301, '输错太多次，请获取新验证码'],
  ] as const) {
    await admin('next', {match: 'deleteUserAccountPhone', code});
    await press('注销账号');
    await seeToast(text);
  }
  screen.getByText('获取验证码');
});

test('a code can be asked for again after a minute', async () => {
  await open();
  await press('注销账号');
  await screen.findByText(/138\*\*\*\*0001/);
  jest.useFakeTimers();
  await press('获取验证码');
  await settle();
  await pass(59_000);
  expect(screen.getByText('1s后重发')).toBeTruthy();
  await pass(1000);
  expect(screen.getByText('获取验证码')).toBeTruthy();
  jest.useRealTimers();
});
