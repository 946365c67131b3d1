import {PushModule} from '../../modules/PushModule';
import {device} from '../../host/libraries/device';
import * as keys from '#/common/StorageKeys';
import {CocosActionType} from '#/data/actionTypes';
import {TaskCond} from '#/data/EventNames';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {store} from '#/state/DataStore';
import {pass, setUser} from '#/testing';
import {NotificationManager} from './NotificationManager';
import {RootPopUpManager} from './RootPopUpManager';
import {TaskManager} from './TaskManager';

const DAY = 86_400_000;
const manager = NotificationManager.getInstance();
const handleUrl = jest.spyOn(UrlNavigationService.getInstance(), 'handleUrl').mockResolvedValue(undefined);
const opened = () => handleUrl.mock.calls.splice(0).flat().filter(Boolean);

const tapped = (url_scheme: unknown) => ({notificationEventType: 'notificationOpened', extras: {url_scheme}});
const send = (detail: unknown) => window.dispatchEvent(new CustomEvent('push', {detail}));
const showGame = (isShow: boolean) => store.dispatch({type: CocosActionType.CHANGE_COCOS, isShow, gameKey: ''});
async function enterHome() {
  await TaskManager.getInstance().sendTask(TaskCond.HomePageEnter);
  await pass(0);
}

beforeAll(() => {
  jest.useFakeTimers({now: new Date(2026, 2, 2, 9)});
  DataDB.init();
  setUser({is_finish_guide: true});
});

test('a learning tablet gets no push service, but opens the notification that launched the app, once', async () => {
  const init = jest.spyOn(PushModule!, 'init');
  device.set({downloadChannel: '步步高'});
  send(tapped('launch'));
  await enterHome();
  await enterHome();
  expect(opened()).toEqual(['launch']);
  expect(init).not.toHaveBeenCalled();
  device.set({downloadChannel: ''});
});

test('only a tapped notification opens its link, once, and not during the guide or a game', async () => {
  device.set({notifications: false});
  await enterHome();
  await enterHome();
  expect(device.settings.storagePermission).toBe(false);
  const arrived = {...tapped('arrived'), notificationEventType: 'notificationArrived'};
  for (const event of [
    tapped('a'),
    arrived,
    {},
    null,
    tapped(''),
    tapped(7),
    {platform: 1, extras: {url_scheme: 'b'}},
  ]) {
    send(event);
  }
  showGame(true);
  send(tapped('in a game'));
  showGame(false);
  setUser({is_finish_guide: false});
  send(tapped('in the guide'));
  expect(opened()).toEqual(['a', 'b']);
});

test('the registration id is asked for until the service has one, and reported once', async () => {
  const report = jest.spyOn(AnalyticsModule, 'set_super_properties');
  await pass(16_000);
  expect(DataDB.getItem(keys.STORE_JPUSH_REGISTRATION_ID)).toBe('browser-push-id');
  expect(report).not.toHaveBeenCalled();
  await pass(80_000);
  expect(report.mock.calls).toEqual([[{jpush_registration_id: 'browser-push-id'}]]);
});

test('the popup for disabled notifications shows from the second day, then after 7, 14, 14 and 30 days', async () => {
  const offer = jest.spyOn(RootPopUpManager.getInstance(), 'showNotificationSetting').mockImplementation();
  const start = Date.now();
  DataDB.setItem(keys.STORE_FIRST_OPEN_APP_TIMESTAMP, String(start));
  setUser({first_open_app: false});
  const days: number[] = [];
  for (let day = 0; day < 80; day++) {
    // A little earlier each day: a pause of seven days is over on the eighth.
    jest.setSystemTime(start + day * (DAY - 1000));
    device.set({notifications: day === 1});
    // A restart keeps nothing but storage.
    if (await new NotificationManager().checkNotificationStatus()) days.push(day);
  }
  expect(days).toEqual([2, 10, 25, 40, 71]);
  expect(offer).toHaveBeenCalledTimes(5);
  setUser({first_open_app: true});
  jest.setSystemTime(start + 200 * DAY);
  expect(await manager.checkNotificationStatus()).toBe(false);
});
