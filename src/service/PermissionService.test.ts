import {device} from '../../host/libraries/device';
import {Config} from '#/common/Config';
import {TaskCond} from '#/data/EventNames';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {FunService} from '#/service/FunService';
import '#/service/HttpService';
import {PermissionService} from './PermissionService';

test('a first start without a connection gets its guest, one only, when the home screen finds one', async () => {
  for (const level of ['log', 'debug', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  Config.NEW_SERVICE_DOMAIN = `${await startBackend()}/api/cn`;
  const register = jest.spyOn(FunService.getInstance(), 'registerGuest');
  const service = PermissionService.getInstance();
  const user = StoreManager.getInstance();

  device.set({network: 'none'});
  await service.init();
  await service.loginGuest();
  expect([user.isFirstOpenApp(), register.mock.calls.length]).toEqual([true, 0]);

  await TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
  device.set({network: 'cellular'});
  device.set({network: 'wifi'});
  await service.registerOnce();
  expect(user.getUserToken()).toBeTruthy();
  await service.loginGuest();
  expect(register).toHaveBeenCalledTimes(1);

  await service.init();
  expect(user.isFirstOpenApp()).toBe(false);
});
