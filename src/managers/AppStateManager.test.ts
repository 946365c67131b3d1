import {device} from '../../host/libraries/device';
import {OpenInstallModule} from '../../modules/OpenInstallModule';
import {GLOBAL} from '#/common/Global';
import {CocosActionType} from '#/data/actionTypes';
import {updateGamePlayingStatus} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {AppStateManager} from './AppStateManager';

const open = () => {
  const manager = new AppStateManager();
  manager.init();
  return manager;
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation();
});
afterEach(() => jest.useRealTimers());

test('on a main tab the first press of the back key has no effect, in a game no press has', () => {
  const manager = new AppStateManager();
  const press = (passed: number) => {
    jest.advanceTimersByTime(passed);
    return manager.handleHardBack();
  };
  GLOBAL.currentScreen = 'Home';
  expect([press(0), press(1999), press(0), press(1), press(1999)]).toEqual([true, false, false, true, false]);
  jest.setSystemTime(0);
  expect(press(2000)).toBe(true);
  GLOBAL.currentScreen = 'Discover';
  expect(press(5000)).toBe(false);

  store.dispatch(updateGamePlayingStatus(true));
  expect(press(0)).toBe(true);
  store.dispatch(updateGamePlayingStatus(false));
  store.dispatch({type: CocosActionType.CHANGE_COCOS, isShow: true, gameKey: ''});
  expect(press(0)).toBe(true);
});

test('a return to the foreground is a page view', async () => {
  const manager = open();
  const tabs = {index: 1, routes: [{name: 'Explore'}, {name: 'Home'}, {name: 'MyTab'}]};
  manager._currentState = manager.getCurRouteState({routes: [{name: 'Grade'}, {name: 'Main', state: tabs}]});
  for (const appState of ['inactive', 'background', 'active'] as const) device.set({appState});
  await jest.advanceTimersByTimeAsync(0);
  expect(device.events.map(({properties}) => properties?._screen_name)).toEqual(['Home']);
});

test('on iOS the attribution service starts once the user has answered the tracking prompt', async () => {
  const host = OpenInstallModule as Required<NonNullable<typeof OpenInstallModule>>;
  const start = jest.spyOn(host, 'init');
  device.set({platform: 'ios', tracking: 'NotDetermined'});
  open();
  // The user answers only after the last retry; then the app returns to the foreground.
  await jest.advanceTimersByTimeAsync(60_000);
  device.set({tracking: 'Denied'});
  await jest.advanceTimersByTimeAsync(60_000);
  expect(start).not.toHaveBeenCalled();
  for (const appState of ['background', 'active', 'background', 'active'] as const) {
    device.set({appState});
    await jest.advanceTimersByTimeAsync(0);
  }
  expect(start.mock.calls).toEqual([[null]]);
});
