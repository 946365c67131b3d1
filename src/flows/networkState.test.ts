import {device} from '../../host/libraries/device';
import {TaskCond} from '#/data/EventNames';
import {EnvManager} from '#/managers/env/EnvManager';
import {TaskManager} from '#/managers/TaskManager';
import {PermissionService} from '#/service/PermissionService';
import {UserData} from '#/service/UserData';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import './networkState';

test('the app fetches again, or registers its guest, if it returns ten minutes after its start or the last fetch', async () => {
  jest.useFakeTimers({now: Date.now()});
  UserData.init();
  EnvManager.getInstance().isFetchSucc = true;
  store.dispatch(updateUser({user_token: 'token'}));
  await TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
  const fetches = jest.spyOn(TaskManager.getInstance(), 'sendTask').mockResolvedValue();
  const counts = [5, 6, 5, 6].map(minutes => {
    device.set({appState: 'background'});
    jest.setSystemTime(Date.now() + minutes * 60_000);
    device.set({appState: 'active'});
    return fetches.mock.calls.length;
  });
  expect(counts).toEqual([0, 1, 1, 2]);

  // The server has refused the guest's registration.
  store.dispatch(updateUser({user_token: ''}));
  const register = jest.spyOn(PermissionService.getInstance(), 'registerAsGuest').mockResolvedValue();
  device.set({appState: 'background'});
  jest.setSystemTime(Date.now() + 11 * 60_000);
  device.set({appState: 'active'});
  expect(register).toHaveBeenCalledTimes(1);
});
