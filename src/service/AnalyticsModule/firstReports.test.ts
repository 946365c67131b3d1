import {device} from '../../../host/libraries/device';
import {OpenInstallModule} from '../../../modules/OpenInstallModule';
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import * as appsFlyer from './appsFlyer';
import './firstReports';

test('the first start and the first game are reported once, when there is a network, without delaying a phase', async () => {
  GLOBAL.shortLang = 'en';
  GLOBAL.downloadChannel = '小米应用商店';
  window.fetch = () => new Promise(() => {});
  const told = jest.spyOn(appsFlyer, 'logEventToAppsFlyer');
  const point = jest.spyOn(OpenInstallModule!, 'reportEffectPoint');
  const {PermissionInit, CocosPageEnter} = TaskCond;
  async function runPhases() {
    for (const phase of [PermissionInit, CocosPageEnter, CocosPageEnter])
      await TaskManager.getInstance().sendTask(phase);
    await new Promise(resolve => setTimeout(resolve));
    return told.mock.calls.map(([name]) => name);
  }

  device.set({network: 'none'});
  expect(await runPhases()).toEqual([]);
  device.set({network: 'wifi'});
  expect(await runPhases()).toEqual(['af_activate', 'af_content_view']);
  expect(await runPhases()).toHaveLength(2);
  expect(point.mock.calls).toEqual([['enter_cocos', 0, null]]);
});
