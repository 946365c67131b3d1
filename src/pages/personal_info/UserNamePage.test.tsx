import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {ApolloManager} from '#/managers/ApolloManager';
import {ToastManager} from '#/managers/ToastManager';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {blankPages, connectBackend, renderScreens, resetUser, settle, signInGuest, stack} from '#/testing';

blankPages('Main');
const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();

const field = () => screen.getByPlaceholderText<HTMLInputElement>('请输入名字');
const write = (value: string) => act(async () => void fireEvent.change(field(), {target: {value}}));
async function save() {
  await act(async () => void fireEvent.click(screen.getByText('保存')));
  await settle();
}
const onServer = async () => (await ApolloManager.getInstance().getUserBasicInfo())?.nickname;

test('a name that the page or the server refuses changes nothing; a valid one closes the page', async () => {
  await connectBackend();
  resetUser();
  await signInGuest();
  const [kid] = (await ApolloManager.getInstance().characterList())!;
  store.dispatch(updateUser({user_name: 'Ann', kids: [{...kid!, isSelected: true}]}));
  const before = await onServer();
  await renderScreens();
  await act(async () => GLOBAL.navigator.navigate('personal-info'));
  await act(async () => void fireEvent.click(screen.getByText('名字')));
  expect(field().value).toBe('Ann');

  for (const [name, tip] of [
    ['   ', '名字不能为空'],
    ['<b>', '名字不合适，请换一个'],
    ['Dora Copper', '最多10个字'],
  ] as const) {
    await write(name);
    await save();
    expect([screen.queryByText(tip)?.textContent, field().value, await onServer()]).toEqual([tip, name, before]);
    await write(`${name}a`);
    expect(screen.getByText('最多10个字')).toBeTruthy();
  }
  // The server has no name of some kids.
  store.dispatch(updateUser(JSON.parse('{"user_name": null}')));
  await write('Eve ');
  await save();
  const {user_name, kids} = store.getState().user;
  expect(stack()).toEqual(['Main', 'personal-info']);
  expect([user_name, kids?.[0]?.user_info.nickname, await onServer()]).toEqual(Array(3).fill('Eve '));
  expect(screen.getByText('Eve')).toBeTruthy();
  expect(toast.mock.calls.map(([{contentText}]) => contentText)).toEqual(['保存失败', '保存成功']);
});
