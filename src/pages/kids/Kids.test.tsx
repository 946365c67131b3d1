import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {beginnerQuestions} from '../../../content/data/beginnerQuestions';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import type {RouteName} from '#/data/routes';
import {ApolloManager} from '#/managers/ApolloManager';
import {GreetPopupListManager} from '#/managers/GreetPopupListManager';
import {ToastManager} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {
  blankPages,
  connectBackend,
  pressBack,
  renderScreens,
  resetUser,
  setLanguage,
  settle,
  signInGuest,
  stack,
} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

blankPages('Main', 'dialog');

const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();
const toasts = () => toast.mock.calls.map(([{contentText}]) => contentText);
const switchKid = jest.spyOn(UserData, 'switchKid');
const greet = jest.spyOn(GreetPopupListManager.getInstance(), 'initPopupList').mockResolvedValue();

const kids = () => store.getState().user.kids ?? [];
const names = (list = kids()) => list.map(({user_info}) => user_info.nickname);
const marked = () => names(kids().filter(({isSelected}) => isSelected));
const onServer = async () => (await ApolloManager.getInstance().characterList()) ?? [];

const press = (name: string | RegExp, role = 'button') =>
  act(async () => void fireEvent.click(screen.getByRole(role, {name})));
async function open(name: RouteName, params?: object) {
  await renderScreens();
  await act(async () => GLOBAL.navigator.dispatch({type: 'NAVIGATE', payload: {name, params}}));
  await settle();
}

beforeEach(async () => {
  setLanguage('zh');
  await connectBackend();
  resetUser();
  ApolloManager.getInstance().resetClient((await signInGuest()).user_token);
  store.dispatch(updateUser({user_code: 'parent', user_name: 'Ann'}));
  await ApolloManager.getInstance().setUserInfo({nickname: 'Ann', child_grade: 21});
  for (const nickname of ['Ben', 'Cleo']) await ApolloManager.getInstance().addCharacter({nickname, child_grade: 31});
  for (const mock of [toast, switchKid, greet]) mock.mockClear();
});
afterEach(() => jest.useRealTimers());

test('a switch marks the new kid and runs once', async () => {
  await open('kids');
  await press('Ann', 'radio');
  expect(screen.queryByText('切换孩子')).toBeNull();
  // The switch waits a second for the list at most.
  jest.useFakeTimers();
  const reply = holdReply('characterList');
  await press('Ben', 'radio');
  const confirm = screen.getByText('确定');
  await act(async () => [1, 2].forEach(() => fireEvent.click(confirm)));
  await pressBack();
  expect(stack()).toEqual(['Main', 'kids']);
  reply.release();
  await settle();
  expect([switchKid.mock.calls.length, toasts(), marked(), names()]).toEqual([
    1,
    ['切换成功'],
    ['Ben'],
    ['Ann', 'Ben', 'Cleo'],
  ]);
});

test('a kid whom another phone has deleted leaves the list at a tap, and is never switched to', async () => {
  await open('kids');
  await ApolloManager.getInstance().deleteCharacter(3);
  jest.useFakeTimers();
  const reply = holdReply('characterList');
  await press('Cleo', 'radio');
  await reply.asked;
  await press('确定');
  reply.release();
  await settle();
  expect([switchKid.mock.calls, marked(), names()]).toEqual([[], ['Ann'], ['Ann', 'Ben']]);
});

test("a switch that fails because another account logs in leaves that account's kids alone, and the page can be left", async () => {
  switchKid.mockImplementationOnce(async () => {
    DataDB.login(false, 1, 'aunt');
    store.dispatch(updateUser({user_code: 'aunt', kids: []}));
    throw new Error('user_code_changed');
  });
  await open('kids');
  await press('Ben', 'radio');
  const ask = jest.spyOn(ApolloManager.getInstance(), 'characterList').mockResolvedValue(null);
  await press('确定');
  await settle();
  expect([toasts(), names()]).toEqual([[], []]);
  await pressBack();
  expect(stack()).toEqual(['Main']);
  ask.mockRestore();
});

test('a kid leaves the list only if the server has deleted it', async () => {
  await open('delete-kids');
  await press('删除 Ann');
  await act(async () => void store.dispatch(updateUser({kids: kids().map(kid => ({...kid, isSelected: false}))})));
  await press('删除 Ann');
  expect(toasts()).toEqual(['不能删除正在使用的孩子', '不能删除第一个孩子']);

  const remove = async (name: string) => {
    await press(`删除 ${name}`);
    expect(screen.getByText(`确定删除“${name}”吗？学习记录无法恢复`)).toBeTruthy();
    await press('确定');
    await settle();
    return names();
  };
  const send = jest.spyOn(ApolloManager.getInstance(), 'deleteCharacter');
  send.mockResolvedValueOnce({deleteCharacter: {status: false}});
  expect(await remove('Cleo')).toEqual(['Ann', 'Ben', 'Cleo']);
  expect(await remove('Cleo')).toEqual(['Ann', 'Ben']);
  // To the second try, the server answers that there is no such kid.
  await admin('next', {match: 'deleteCharacter', lost: true});
  expect(await remove('Ben')).toEqual(['Ann', 'Ben']);
  expect(names(await onServer())).toEqual(['Ann']);
  expect(await remove('Ben')).toEqual(['Ann']);
  const failure = '网络异常，请稍后再试';
  expect(toasts().slice(2)).toEqual([failure, '删除成功', failure, '删除成功']);
});

const field = () => screen.getByPlaceholderText<HTMLInputElement>(/孩子的名字|Your child's name/);
const write = (value: string) => act(async () => void fireEvent.change(field(), {target: {value}}));
const turnWheel = (key: string) => act(async () => void fireEvent.keyDown(screen.getByRole('slider'), {key}));
/** Waits until the pager has hidden the previous page. */
async function nextStep(left: 'textbox' | 'slider' = 'textbox') {
  await press(/下一步|Next/);
  await waitFor(() => expect(screen.queryByRole(left)).toBeNull());
}
const isResting = (name: string) => screen.getByRole('button', {name}).getAttribute('aria-disabled') === 'true';

test('the form adds a kid at the level of its grade, and stays open after a refusal', async () => {
  LocalStorageHelper.beginnerQuestions = beginnerQuestions('zh');
  LocalStorageHelper.childLevelRecommend = {11: [7001, 7003, 7005], 21: 7009};
  await open('kids');
  await press('添加孩子');
  await write('  ');
  expect(isResting('下一步')).toBe(true);
  await write(' <b> ');
  await nextStep();
  await nextStep('slider');
  await press('大班');
  await press('完成');
  await settle();
  expect([toasts(), stack(), names()]).toEqual([
    ['名字不合适，请换一个'],
    ['Main', 'kids', 'add-kid'],
    ['Ann', 'Ben', 'Cleo'],
  ]);
  await write(' Dora ');
  await press('完成');
  await settle();
  await waitFor(() => expect(stack()).toEqual(['Main', 'kids']));
  expect([names(), marked()]).toEqual([['Ann', 'Ben', 'Cleo', 'Dora'], ['Ann']]);
  expect((await onServer())[3]!.user_info).toMatchObject({nickname: 'Dora', child_grade: 11, level: 7005});
  // The year of the new kid is not that of the current one.
  expect(store.getState().user.grade_11_index).toBeUndefined();
});

test.each([
  [1, {user_name: 'Eve', grade_index: 2, grade_sem_id: '31_0'}, ['Eve', 'Ben', 'Cleo']],
  [2, {user_name: 'Ann', grade_index: 1, grade_sem_id: '21_1'}, ['Ann', 'Eve', 'Cleo']],
])('an edit of kid %i reaches the session only when it is the current one', async (id, user, list) => {
  LocalStorageHelper.beginnerQuestions = beginnerQuestions('zh');
  store.dispatch(updateUser({grade_index: 1, grade_sem_id: '21_1', kids: await onServer()}));
  await open('add-kid', {id});
  await write('Eve');
  // The second half of a double tap sends nothing.
  const next = screen.getByRole('button', {name: '下一步'});
  await act(async () => [1, 2].forEach(() => fireEvent.click(next)));
  await waitFor(() => expect(screen.queryByRole('textbox')).toBeNull());
  // The form can be sent while the wheel still turns.
  await turnWheel(id === 1 ? 'ArrowDown' : 'ArrowUp');
  await press('完成');
  await settle();
  expect(store.getState().user).toMatchObject(user);
  expect([names(), stack(), toasts()]).toEqual([list, ['Main'], ['修改成功']]);
  expect((await onServer())[id - 1]!.user_info).toMatchObject({nickname: 'Eve', child_grade: id === 1 ? 31 : 21});
});

test('an edit that the server does not accept says so, and changes nothing', async () => {
  LocalStorageHelper.beginnerQuestions = beginnerQuestions('zh');
  store.dispatch(updateUser({kids: await onServer()}));
  await open('add-kid', {id: 1});
  await write('Eve');
  await nextStep();
  const send = jest.spyOn(ApolloManager.getInstance(), 'setUserInfo');
  send.mockResolvedValueOnce({setUserInfo: {status: false}});
  await press('完成');
  await settle();
  await admin('next', {match: 'setUserInfo', http: 500});
  await press('完成');
  await settle();
  await write('👧🏽小美');
  await press('完成');
  await settle();
  expect(toasts()).toEqual(['保存失败', '网络不可用', '名字不合适，请换一个']);
  expect([store.getState().user.user_name, names(), stack()]).toEqual([
    'Ann',
    ['Ann', 'Ben', 'Cleo'],
    ['Main', 'add-kid'],
  ]);
});

test('the English app gives no Chinese reason for an edit that the server refuses', async () => {
  setLanguage('en');
  LocalStorageHelper.beginnerQuestions = beginnerQuestions('en');
  store.dispatch(updateUser({kids: await onServer()}));
  await open('add-kid', {id: 2});
  await nextStep();
  await admin('next', {match: 'setUserInfo', code: 1401});
  await press('Done');
  await settle();
  expect(toasts()).toEqual(['Could not save']);
});

test('"back" leads to the step before, also while the pages move, and from the first one out of the form', async () => {
  await open('add-kid', {});
  await write('Dora');
  await nextStep();
  await pressBack();
  await press('下一步');
  await press('返回');
  expect(stack()).toEqual(['Main', 'add-kid']);
  await pressBack();
  expect(stack()).toEqual(['Main']);
});

test.each(['Dora', 'Nora'])(
  'a kid whose answer was lost is not added twice when the form is sent again as %s',
  async name => {
    setLanguage('en');
    LocalStorageHelper.beginnerQuestions = beginnerQuestions('en');
    await open('add-kid', {});
    await write('Dora');
    await nextStep();
    await admin('next', {match: 'addCharacter', lost: true});
    await press('Done');
    await settle();
    expect([toasts().length, names(await onServer())]).toEqual([1, ['Ann', 'Ben', 'Cleo', 'Dora']]);
    await write(name);
    await press('Done');
    await settle();
    expect([names(), names(await onServer()), stack()]).toEqual([
      ['Ann', 'Ben', 'Cleo', name],
      ['Ann', 'Ben', 'Cleo', name],
      ['Main'],
    ]);
  },
);

test("a late answer adds no kid to another user's list", async () => {
  setLanguage('en');
  LocalStorageHelper.beginnerQuestions = beginnerQuestions('en');
  await open('add-kid', {});
  await write('Dora');
  await nextStep();
  const reply = holdReply('addCharacter');
  await press('Done');
  await reply.asked;
  await act(async () => {
    DataDB.login(false, 1, 'neighbour');
    store.dispatch(updateUser({kids: []}));
  });
  reply.release();
  await settle();
  expect([names(), stack()]).toEqual([[], ['Main', 'add-kid']]);
});

test('on an iPhone, a long name is refused at the next step, and a double tap does not send the form', async () => {
  device.set({platform: 'ios'});
  setLanguage('en');
  LocalStorageHelper.beginnerQuestions = beginnerQuestions('en');
  await open('add-kid', {});
  // An input method needs more letters than the name has.
  expect(field().maxLength).toBe(-1);
  await write('Dora Copper');
  await press('Next');
  expect(toasts()).toEqual(['Up to 10 characters']);
  await write('Dora');
  await press('Next');
  await press('Done');
  await settle();
  expect(names(await onServer())).toEqual(['Ann', 'Ben', 'Cleo']);
});
