import {act, fireEvent, screen} from '@testing-library/react';
import {changeInitialAppRouteName} from '#/common/screenRecords';
import {turnOnTestersTools} from '#/managers/env/testersTools';
import {NavigatorManager} from '#/managers/NavigatorManager';
import {store} from '#/state/DataStore';
import {pressBack, renderScreens, routeName, settle} from '#/testing';

const press = (label: string) => act(async () => fireEvent.click(screen.getByText(label)));

test('a tester gives the kid a grade that some pages lack, and comes back from a page that fails', async () => {
  turnOnTestersTools();
  changeInitialAppRouteName('debug-error-boundary');
  await renderScreens({onRef: navigator => NavigatorManager.getInstance().setNavigator(navigator)});
  await screen.findByText('特意改坏state报错');
  await press('特意改坏state报错');
  expect(store.getState().user).toMatchObject({grade_index: 4, grade_sem_id: '51_1'});
  await press('跳转到一个报错的Page');
  await settle();
  expect(routeName()).toBe('error-view');
  await pressBack();
  expect(routeName()).toBe('debug-error-boundary');
});
