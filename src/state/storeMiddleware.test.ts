import {device} from '../../host/libraries/device';
import {storage} from '../../common/storege';
import {STORE_DEVICES, STORE_GAME, STORE_USER} from '#/common/StorageKeys';
import {MergeActionType} from '#/data/actionTypes';
import {DataDB} from '#/service/DataDB';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {initDevicesInfo, switchSound} from './actions/DevicesActions';
import {initAllGameData} from './actions/GameActions';
import {changeCurCoins, initUserInfo} from './actions/UserActions';
import {store} from './DataStore';
import {utilSlice} from './reducers/utilSlice';

const frame = () => jest.advanceTimersByTime(20);
const stored = (key: string) => JSON.parse(storage.getString(DataDB.getCurrentUserKey() + key) ?? 'null');
const coins = () => stored(STORE_USER)?.curCoins;
const mergeUser = (payload: object) => store.dispatch({type: MergeActionType.user, payload});

beforeAll(() => {
  jest.useFakeTimers();
  DataDB.init();
});

test('each slice is stored once per frame, and only after a change', () => {
  store.dispatch(initUserInfo({user_name: 'Mia'}));
  store.dispatch(initDevicesInfo({isVibrate: false}));
  store.dispatch(initAllGameData({gameData: {}}));
  frame();
  expect(stored(STORE_USER)).toBeNull();

  const write = jest.spyOn(storage, 'set');
  mergeUser({overlayData: [{id: 1}]});
  for (let i = 1; i <= 10; i++) store.dispatch(changeCurCoins(i));
  expect(write).not.toHaveBeenCalled();
  frame();
  expect(stored(STORE_USER)).toMatchObject({user_name: 'Mia', curCoins: 10});
  expect(stored(STORE_USER)).not.toHaveProperty('overlayData');
  expect(stored(STORE_DEVICES)).toMatchObject({isVibrate: false, isSound: true});

  write.mockClear();
  store.dispatch(switchSound(false));
  store.dispatch(utilSlice.actions.layoutLevelBar(5));
  frame();
  expect(write).toHaveBeenCalledTimes(1);
  expect(stored(STORE_DEVICES).isSound).toBe(false);
});

test('the course trees are written when an update contains one, even if it was changed in place', () => {
  const update = (payload: object) => {
    const write = jest.spyOn(storage, 'set').mockClear();
    store.dispatch({type: MergeActionType.miniCourse, payload});
    frame();
    return write.mock.calls.length;
  };
  const miniCourseTree = {version: 1};
  expect([update({miniCourseTree}), update({})]).toEqual([1, 0]);
  miniCourseTree.version = 2;
  expect([update({miniCourseTree}), update({})]).toEqual([1, 0]);
  expect(LocalStorageHelper.miniCourseState).toEqual({miniCourseTree: {version: 2}});
});

test('a change of user stores the last coins of the previous one, and what the next one takes over', () => {
  store.dispatch(changeCurCoins(11));
  DataDB.login(false, undefined, 'other');
  store.dispatch(changeCurCoins(3));
  expect(stored(STORE_GAME)).toBeNull();
  frame();
  expect(coins()).toBe(3);
  expect(stored(STORE_GAME)).toMatchObject({gameData: {}});
  expect(stored(STORE_DEVICES).isSound).toBe(false);
  DataDB.logout('other');
  expect(coins()).toBe(11);
  DataDB.login(false, undefined, 'other');
});

test('in the background, changes are stored without a frame', () => {
  store.dispatch(changeCurCoins(5));
  device.set({appState: 'background'});
  expect(coins()).toBe(5);
  store.dispatch(changeCurCoins(6));
  jest.runAllTicks();
  expect(coins()).toBe(6);
  device.set({appState: 'active'});
});
