import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {storage} from '../../../common/storege';
import {envKEY} from '#/common/StorageKeys';
import {Env} from '#/data/Enumerations';
import {changeInitialAppRouteName} from '#/Navigator';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {DataDB} from '#/service/DataDB';
import {initDevicesInfo} from '#/state/actions/DevicesActions';
import {changeCurCoins} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {pass, renderScreens} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

test('the English app offers no withdrawal', async () => {
  store.dispatch(initDevicesInfo({isChinese: false}));
  changeInitialAppRouteName('PrivacySettingWeb');
  await renderScreens();
  expect(screen.queryByText('撤回同意')).toBeNull();
  act(() => void store.dispatch(initDevicesInfo({isChinese: true})));
});

test('withdrawing consent deletes everything but the environment, despite late writes, and ends the app', async () => {
  jest.useFakeTimers();
  DataDB.init();
  DataDB.setItem(envKEY, Env.preRelease);
  DataDB.setUserItem('any', 'text');
  changeInitialAppRouteName('PrivacySettingWeb');
  await renderScreens();
  const ask = jest.spyOn(WarnPopupManager.getInstance(), 'popupPrivacyRevoke').mockImplementation();
  fireEvent.click(screen.getByText('撤回同意'));
  expect(DataDB.getUserItem('any')).toBe('text');

  act(() => ask.mock.calls[0]![0]());
  store.dispatch(changeCurCoins(8));
  LocalStorageHelper.deviceIdentify = 'device';
  await pass(400);
  DataDB.setItem('late', 'reply');
  expect(device.running).toBe(true);
  await pass(100);
  expect(device.running).toBe(false);
  expect(storage.getAllKeys().map(key => [key, storage.getString(key)])).toEqual([[envKEY, Env.preRelease]]);
});
