import {device} from '../../host/libraries/device';
import {TaskCond} from '#/data/EventNames';
import '#/flows/networkState';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {FunService} from '#/service/FunService';
import {changeGradeSemId, finishGuide} from '#/state/actions/UserActions';
import {connectBackend, signInGuest} from '#/testing';
import {changeUserInfo} from '#/utils/changeUserInfo';
import {PermissionService} from './PermissionService';

test('after a first start offline, one guest is registered when the home screen finds a connection', async () => {
  for (const level of ['log', 'debug', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  await connectBackend();
  const register = jest.spyOn(FunService.getInstance(), 'registerGuest');
  const service = PermissionService.getInstance();
  const user = StoreManager.getInstance();

  device.set({network: 'none'});
  await service.init();
  await service.loginGuest();
  expect([user.isFirstOpenApp(), register.mock.calls.length]).toEqual([true, 0]);

  // The family can answer the first questions offline.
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

test("a guest's level that the server has not accepted is sent again when the home opens", async () => {
  await connectBackend();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
  const user = StoreManager.getInstance();
  user.dispatch(finishGuide());
  await admin('next', {match: 'setUserInfo', http: 500});
  const sent = async () => (await readLog()).requests.filter(({fields}) => fields.includes('setUserInfo')).length;
  changeUserInfo({level: 7003});
  await finishIo();
  const before = await sent();
  for (let start = 0; start < 2; start++) {
    await TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
    await finishIo();
  }
  expect([user.getCurrentLevelId(), await sent()]).toEqual([7003, before + 1]);
});
