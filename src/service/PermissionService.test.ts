import {device} from '../../host/libraries/device';
import type * as Phone from '../../host/libraries/mmkv';
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import {changeUserInfo} from '#/flows/changeUserInfo';
import '#/flows/networkState';
import {EnvManager} from '#/managers/env/EnvManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {changeGradeSemId, finishGuide, updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, setServer, signInGuest} from '#/testing';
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

test("a guest's level that the server has not accepted is sent after a restart, when the home opens", async () => {
  const address = await connectBackend();
  const guest = await signInGuest();
  await admin('next', {match: 'setUserInfo', http: 500});
  void changeUserInfo({level: 7003});
  await finishIo();

  jest.resetModules();
  await jest.requireActual<typeof Phone>('../../host/libraries/mmkv').loadStorage();
  setServer(address);
  // As the app does when it starts: nothing else loads what keeps unsent data.
  require('#/managers');
  require('#/service');
  GLOBAL.shortLang = 'en';
  EnvManager.getInstance().isFetchSucc = true;
  DataDB.init();
  store.dispatch(updateUser(guest));
  for (let visit = 0; visit < 2; visit++) {
    await TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
    await finishIo();
  }
  const sent = (await readLog()).requests.filter(({sent: text}) => text.includes('"level":7003'));
  expect(sent.length).toBe(2);
});
