import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {store} from '#/state/DataStore';
import {changeLimitDurationItem} from '#/state/actions/DevicesActions';
import {blankPages, pass, pressBack, renderScreens, routeName, setLanguage} from '#/testing';
import {OverFullScreen} from './OverFullScreen';

blankPages('Main', 'Settings');

test('the lock covers every screen and blocks the back key until it ends or a parent passes the gate', async () => {
  jest.useFakeTimers({now: new Date(2026, 2, 2, 12)});
  setLanguage('en');
  store.dispatch(changeLimitDurationItem({label: '', value: 15}));
  await renderScreens({}, <OverFullScreen isRoot />);
  await act(() => TimeLimitManager.getInstance().init());
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  await pass(899_000);
  expect(screen.queryByText('Time for a break')).toBeNull();
  await pass(2000);
  screen.getByText('04:59');

  const askParent = () => fireEvent.click(screen.getByRole('button', {name: 'Parent unlock'}));
  await pressBack();
  askParent();
  screen.getByText(/year/);
  await pressBack();
  expect(routeName()).toBe('Settings');
  askParent();
  for (const digit of '1990') fireEvent.click(screen.getByRole('button', {name: digit}));
  await pass(500);
  expect(screen.queryByText('Time for a break')).toBeNull();

  await pass(900_000);
  screen.getByText('Time for a break');
  await pass(300_000);
  expect(screen.queryByText('Time for a break')).toBeNull();
  await pressBack();
  expect(routeName()).toBe('Main');
});
