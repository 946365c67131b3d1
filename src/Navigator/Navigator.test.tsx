import React, {useState} from 'react';
import {Text} from 'react-native';
import {act, screen, waitFor} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {getAppSize, syncAppExtData, useDimensions} from '#/common/ScreenUtils';
import {AppStateManager} from '#/managers/AppStateManager';
import {DataDB} from '#/service/DataDB';
import {useAppSelector} from '#/state/AppStore';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {blankPages, renderPages, renderScreens} from '#/testing';
import {changeInitialAppRouteName} from '.';
import {pages} from './routes';

blankPages('Main', 'LoginLaunch');
const {navigator} = GLOBAL;
const stack = () => navigator.getRootState()?.routes.map(({name}) => name);
const sent = (name: string) =>
  device.events.flatMap(event => (event.eventName === name ? [event.properties ?? {}] : []));
function pageViews() {
  const views = sent('ta_app_view').map(({_referrer, _screen_name}) => [_referrer, _screen_name]);
  device.events.length = 0;
  return views;
}
const marked = () => performance.getEntriesByName('trackViewScreen').map(entry => 'detail' in entry && entry.detail);
const pressBack = () => act(async () => device.pressBack());

beforeEach(() => jest.spyOn(console, 'log').mockImplementation());

async function start(name: Parameters<typeof changeInitialAppRouteName>[0]) {
  const manager = AppStateManager.getInstance();
  changeInitialAppRouteName('translation');
  changeInitialAppRouteName(name);
  const onRef = jest.fn();
  await renderScreens({onStateChange: state => manager._onNavigationStateChange(state), onRef});
  expect(onRef.mock.calls).toEqual([[navigator]]);
  return manager;
}

test('navigation updates the current screen, calls the hooks and reports page views', async () => {
  const manager = await start('LoginLaunch');
  expect(pageViews()).toEqual([[undefined, 'LoginLaunch']]);
  expect(marked()).toEqual([{screen: 'LoginLaunch', preScreen: undefined}]);

  const calls: string[] = [];
  const once = () => {
    calls.push(`once on ${GLOBAL.currentScreen}`);
    manager.removeNavigationStateChangeHooks(once);
  };
  manager.addNavigationStateChangeHooks(once);
  manager.addNavigationStateChangeHooks(() => calls.push(`always on ${GLOBAL.currentScreen}`));
  await act(async () => navigator.navigate('Settings'));
  await act(async () => navigator.navigate('PracticeCategory', {nodeId: 7}));
  expect(calls).toEqual(['once on LoginLaunch', 'always on LoginLaunch', 'always on Settings']);
  expect(GLOBAL).toMatchObject({
    routeName: 'PracticeCategory',
    previousRouteName: 'Settings',
    currentScreen: 'PracticeCategory',
    preScreen: 'Settings',
  });
  expect(marked()).toEqual([{screen: 'PracticeCategory', preScreen: 'Settings'}]);
  expect(sent('enter_section')).toMatchObject([{module_name: 'Settings', section_id: 7}]);
  expect(pageViews()).toEqual([
    ['LoginLaunch', 'Settings'],
    ['Settings', 'PracticeCategory'],
  ]);

  // The same screen with other parameters is not a new page view.
  await act(async () => navigator.navigate('PracticeCategory', {nodeId: 8}));
  expect(pageViews()).toEqual([]);
  // Navigating to a screen that is already in the stack goes back to it.
  await act(async () => navigator.navigate('LoginLaunch'));
  expect(stack()).toEqual(['LoginLaunch']);
});

test('the back key goes to the page first, then to the stack, and never leaves a game', async () => {
  await start('Main');
  const onBack = jest.fn(() => true);
  await act(async () => navigator.navigate('KeyboardWeb', {source: '', onBack}));
  await pressBack();
  expect(stack()).toEqual(['Main', 'KeyboardWeb']);
  onBack.mockReturnValue(false);
  await pressBack();
  expect(stack()).toEqual(['Main']);

  await act(async () => navigator.dispatch({type: 'NAVIGATE', payload: {name: 'Cocos'}}));
  await pressBack();
  expect(stack()).toEqual(['Main', 'Cocos']);
  expect(device.running).toBe(true);
  await act(async () => navigator.goBack());
  await pressBack();
  expect(device.running).toBe(false);
});

test('a change of user remounts a screen, but not the one that changes the user', async () => {
  DataDB.init();
  const Visit = () => <Text testID="visitor">{useState(DataDB.getCurrentUserKey)[0]}</Text>;
  await renderPages({DressSystem: Visit, kids: Visit}, [{name: 'DressSystem'}, {name: 'kids'}]);
  const visitors = () => screen.getAllByTestId('visitor').map(({textContent}) => textContent);
  const guest = DataDB.getCurrentUserKey();
  async function enter(bindCurrent: boolean, account: string) {
    DataDB.login(bindCurrent, 1, account);
    await act(async () => void store.dispatch(updateUser({user_code: account})));
  }
  await enter(true, 'registered');
  expect(visitors()).toEqual([guest, guest]);
  await enter(false, 'other');
  expect(visitors()).toEqual([DataDB.getCurrentUserKey(), guest]);
});

test.each([
  {phone: 'an upright phone', settings: {platform: 'android', side: 'portrait'}},
  {phone: 'an iPad that lies on its side at the start', settings: {platform: 'ios', side: 'landscape'}},
] as const)('on $phone an upright screen keeps its width below a landscape one', async ({settings}) => {
  device.set({width: 400, height: 800, ...settings});
  await syncAppExtData(device.size);
  const widths: number[] = [];
  pages.Settings = () => {
    widths.push(useDimensions().width);
    return useAppSelector(({user}) => user.user_name);
  };
  blankPages('CommonVideo');
  await start('Settings');
  await waitFor(() => expect(device.settings.side).toBe('portrait'));

  await act(async () => navigator.navigate('CommonVideo', {videos: [], from: 'section'}));
  await waitFor(() => expect(getAppSize().width).toBe(800));
  await act(async () => updateUser({user_name: 'Ann'}));
  await act(async () => navigator.goBack());
  await waitFor(() => expect(getAppSize().width).toBe(400));
  expect(new Set(widths)).toEqual(new Set([400]));
});
