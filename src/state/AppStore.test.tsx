import React from 'react';
import {act, render, screen} from '@testing-library/react';
import {Text} from 'react-native';
import {Provider} from 'react-redux';
import {switchSound} from './actions/DevicesActions';
import {changeCurCoins, changeUserName} from './actions/UserActions';
import {createAppAsyncThunk, RootStateProxy, useAppStateSelector} from './AppStore';
import {store} from './DataStore';

const {user, miniCourse, devices} = RootStateProxy;

test('a screen re-renders only when a value that it selects changes', () => {
  let draws = 0;
  function Coins() {
    draws++;
    const {coins, version} = useAppStateSelector({coins: user.curCoins, version: miniCourse.miniCourseTree.version});
    const isSound = useAppStateSelector(devices.isSound);
    return <Text>{JSON.stringify([coins, version, isSound])}</Text>;
  }
  render(<Coins />, {wrapper: ({children}) => <Provider store={store}>{children}</Provider>});
  // No tree is loaded, so the path to its version ends early.
  expect(screen.queryByText('[0,null,true]')).toBeTruthy();

  act(() => void store.dispatch(changeUserName('Mia')));
  act(() => void store.dispatch(changeCurCoins(0)));
  expect(draws).toBe(1);
  act(() => void store.dispatch(changeCurCoins(5)));
  act(() => void store.dispatch(switchSound(false)));
  expect(draws).toBe(3);
  expect(screen.queryByText('[5,null,false]')).toBeTruthy();
});

test('selecting without a path is an error', () => {
  expect(() => useAppStateSelector(undefined as never)).toThrow('useAppStateSelector 参数不能为空');
});

test('a thunk reads and changes the state', async () => {
  const earn = createAppAsyncThunk('earn', (coins: number, {getState, dispatch}) => {
    dispatch(changeCurCoins(getState().user.curCoins! + coins));
    return 'done';
  });
  store.dispatch(changeCurCoins(1));
  await expect(store.dispatch(earn(2)).unwrap()).resolves.toBe('done');
  expect(store.getState().user.curCoins).toBe(3);
});
