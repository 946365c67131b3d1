import {act, fireEvent, screen} from '@testing-library/react';
import {CommonActions} from '@react-navigation/native';
import {settings} from '../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {changeInitialAppRouteName} from '#/Navigator';
import {blankPages, loadWebPage, pressBack, renderScreens, stack} from '#/testing';

blankPages('Main');
const PAGE = 'https://cdn.test/h5/landing/UserResearch/user-research/index.html';

async function open() {
  changeInitialAppRouteName('Main');
  await renderScreens();
  await act(async () => GLOBAL.navigator.navigate('UserResearch', {title: 'Research'}));
  return loadWebPage(PAGE);
}

test('the page can handle the back key, but cannot keep users from leaving', async () => {
  settings.cdn.default = 'https://cdn.test/';
  const {post, heard} = await open();
  await post('setWebHandleBack');
  heard();
  await pressBack();
  expect([stack(), heard()]).toEqual([['Main', 'UserResearch'], expect.stringContaining('onBack')]);
  await act(async () => fireEvent.click(screen.getByLabelText('关闭')));
  expect(stack()).toEqual(['Main']);

  // A page that reloads no longer handles the key.
  await act(async () => GLOBAL.navigator.navigate('UserResearch'));
  await loadWebPage(PAGE).post('setWebHandleBack');
  loadWebPage(PAGE);
  await pressBack();
  expect(stack()).toEqual(['Main']);

  // As after a refused token.
  await act(async () => GLOBAL.navigator.navigate('UserResearch'));
  await loadWebPage(PAGE).post('setWebHandleBack');
  await act(async () => GLOBAL.navigator.dispatch(CommonActions.reset({routes: [{name: 'Main'}]})));
  expect(stack()).toEqual(['Main']);
});
