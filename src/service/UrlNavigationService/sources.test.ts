import {waitFor} from '@testing-library/react';
import {NativeUtilsModule} from '../../../modules/NativeUtilsModule';
import {device} from '../../../host/libraries/device';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import '#/service/WeChatService';
import {connectBackend, setUser, settle, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {UrlNavigationService} from '.';

const {otherApps} = device;
const service = UrlNavigationService.getInstance();
const send = (phase: string) => TaskManager.getInstance().sendTask(phase);

const link = (name: string) => `zavazedev://linking?url=https://${name}`;
const referral = (name: string, timestamp: number) => ({channel: 'poster', data: {url: link(name), timestamp}});
/** The names of the links that have opened since the last call. */
async function opened() {
  await settle();
  return device.log.splice(0).flatMap(line => /^opens https:\/\/(.*)/.exec(line)?.[1] ?? []);
}

test('links wait for the home and open once, from every source, also after the login flow', async () => {
  await connectBackend();
  await setUser({is_finish_guide: true});
  const profileSet = jest.spyOn(AnalyticsModule, 'profileSet');
  jest.spyOn(NativeUtilsModule!, 'getInitialURL').mockResolvedValue('tal://a?talDeviceSn=A%201&talId=7');
  otherApps.launchLink = link('launch');
  otherApps.installedFrom = referral('install', 1);
  void service.handleUrl(link('early'));
  expect(await opened()).toEqual([]);

  await send(TaskCond.HomePageEnter);
  await waitFor(() => expect(LocalStorageHelper.openInstallDeepLinks).toEqual({1: link('install')}));
  expect(await opened()).toEqual(['early', 'launch', 'install']);
  expect(profileSet.mock.calls.flat()).toEqual([{talDeviceSn: 'A 1'}, {talId: '7'}]);

  // The channel is reported only when there is a token.
  const reports = async () => (await readLog()).requests.filter(({fields}) => fields.includes('trackAdData'));
  expect(await reports()).toEqual([]);
  await signInGuest();
  await settle();
  expect(await reports()).toMatchObject([{sent: expect.stringContaining('poster')}]);
  expect(device.events.filter(({eventName}) => eventName === 'openinstall_callback')).toHaveLength(1);

  await send(TaskCond.HomePageExit);
  otherApps.open('wakeUp', referral('unheard', 2));
  await send(TaskCond.HomePageEnter);
  otherApps.open('link', link('system'));
  otherApps.open('weChat', link('wechat'));
  otherApps.open('wakeUp', referral('install', 1));
  otherApps.open('wakeUp', referral('another', 1));
  service.openInstallCallback({data: '{"url'});
  expect(await opened()).toEqual(['system', 'wechat', 'another']);
});
