import {device} from '../../host/libraries/device';
import {TaskCond} from '#/data/EventNames';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {FunService} from '#/service/FunService';
import '#/service/HttpService';
import {changeGradeSemId, finishGuide} from '#/state/actions/UserActions';
import {connectBackend} from '#/testing';
import {PermissionService} from './PermissionService';

test('a first start without a connection gets its guest, one only, when the home screen finds one', async () => {
  for (const level of ['log', 'debug', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  await connectBackend();
  const register = jest.spyOn(FunService.getInstance(), 'registerGuest');
  const service = PermissionService.getInstance();
  const user = StoreManager.getInstance();

  device.set({network: 'none'});
  await service.init();
  await service.loginGuest();
  expect([user.isFirstOpenApp(), register.mock.calls.length]).toEqual([true, 0]);

  // The family answers the first questions all the same.
  user.dispatch(finishGuide());
  user.dispatch(changeGradeSemId('31_1'));
  await TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
  device.set({network: 'cellular'});
  device.set({network: 'wifi'});
  await service.registerOnce();
  expect(user.getUserToken()).toBeTruthy();
  await service.loginGuest();
  expect(register).toHaveBeenCalledTimes(1);
  await finishIo();
  const grades = (await readLog()).requests.filter(({sent}) => sent.includes('"child_grade":31,"semester_id":"1"'));
  expect(grades.length).toBe(1);

  await service.init();
  expect(user.isFirstOpenApp()).toBe(false);
});
