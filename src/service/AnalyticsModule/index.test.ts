import {device} from '../../../host/libraries/device';
import {hostModules} from '../../../host/modules';
import {FunService} from '#/service/FunService';
import {AnalyticsModule} from './index';
import {trackEventMap} from './trackEventMap';

const native = hostModules.NativeUtilsModule as {isTDAnalyticsSDKInitialized?: () => Promise<boolean>};
const settled = () => jest.advanceTimersByTimeAsync(0);
/** Events that arrived since the last call, without the time that all carry. */
const arrived = () =>
  device.events.splice(0).map(({eventName, properties: {client_timestamp: _, ...properties}, ...when}) => ({
    eventName,
    properties,
    ...when,
  }));

beforeEach(() => {
  jest.useFakeTimers({now: 1000});
  jest.spyOn(console, 'log').mockImplementation();
});

test('keeps events on Android until the service is ready, and then sends the newest first', async () => {
  let isReady = false;
  const ask = jest.fn(async () => isReady);
  native.isTDAnalyticsSDKInitialized = ask;
  for (const name of ['a', 'b']) {
    AnalyticsModule.track(name);
    await jest.advanceTimersByTimeAsync(500);
  }
  expect(arrived()).toEqual([]);

  isReady = true;
  AnalyticsModule.track('c');
  await settled();
  AnalyticsModule.track('d');
  const {timeZone} = Intl.DateTimeFormat().resolvedOptions();
  expect(arrived()).toEqual([
    {eventName: 'b', properties: {}, time: 1500, timeZone},
    {eventName: 'a', properties: {}, time: 1000, timeZone},
    {eventName: 'c', properties: {}},
    {eventName: 'd', properties: {}},
  ]);
  expect(ask).toHaveBeenCalledTimes(3);
});

test('without the readiness check of Android, events are sent at once', async () => {
  AnalyticsModule._isTDAnalyticsSDKInitialized = false;
  delete native.isTDAnalyticsSDKInitialized;
  AnalyticsModule.track('android');
  await settled();
  AnalyticsModule._isTDAnalyticsSDKInitialized = false;
  native.isTDAnalyticsSDKInitialized = async () => false;
  device.set({platform: 'ios'});
  AnalyticsModule.track('ios');
  expect(arrived().map(({eventName}) => eventName)).toEqual(['android', 'ios']);
});

test('names and properties are adapted to the service', () => {
  AnalyticsModule.track('a', {$b$c: 1, client_timestamp: 5, user_token: 'secret'});
  expect(device.events[0]?.properties).toEqual({_b$c: 1, client_timestamp: 1000, user_token: '***'});
  arrived();

  AnalyticsModule.trackViewScreen('Home', 'Main', {$referrer: undefined, level: '', $title: 'Start'});
  AnalyticsModule.click('Back');
  AnalyticsModule.clickEvent({eventName: 'Go', eventDetail: 5, extraDetail: {$element_type: 'tap', id: 1}});
  AnalyticsModule.loginUser('my', 'phone', undefined, 'a@b.c', true);
  AnalyticsModule.profileSetOnce({$utm: 1});
  expect(arrived()).toEqual([
    {eventName: 'ta_app_view', properties: {_title: 'Start', _screen_name: 'Main', level: ''}},
    {eventName: '_WebClick', properties: {_element_name: 'Back', '#element_type': 'click'}},
    {eventName: '_WebClick', properties: {_element_name: 'Go', _element_type: 'tap', _element_content: 5, id: 1}},
    {eventName: '(profile)', properties: {phone_number: undefined, email: 'a@b.c'}},
    {
      eventName: 'LoginResult',
      properties: {
        register_method: 'phone',
        phone_number: '',
        email: 'a@b.c',
        is_success: true,
        fail_reason: '',
        entry_point: 'my',
      },
    },
    {eventName: '(profile)', properties: {$utm: 1}},
  ]);
});

test("copies for the app's own server have the original names, no time and no secrets", () => {
  const eventTrack = jest.spyOn(FunService.getInstance(), 'eventTrack').mockResolvedValue({});
  AnalyticsModule.click('Back', true);
  AnalyticsModule.clickEvent({eventName: 'Go'});
  AnalyticsModule.share({$id: 1, url: '/s?user_token=secret'});
  expect(eventTrack.mock.calls).toEqual([
    [[{_element_name: 'Back', '#element_type': 'click', event: '_WebClick'}]],
    [[{$id: 1, url: '/s?user_token=***', event: 'share'}]],
  ]);
});

test('fills in the click parameters of an element', () => {
  trackEventMap.set('card', {data: {lesson: 'lesson.id', unit: 'lesson.unit', none: 'lesson.a.b', who: 'name'}});
  const other = {$element_id: 'other'};
  expect(AnalyticsModule.trackEventMapFunction({sensorsdataparams: other})).toEqual({$element_id: 'other'});
  const card = {$element_id: 'card', name: 'shown'};
  const filled = AnalyticsModule.trackEventMapFunction({
    sensorsdataparams: card,
    privateSensorsdataparams: {lesson: {id: 7, unit: {id: 1}}, name: 'hidden'},
  });
  expect(filled).toBe(card);
  expect(filled).toEqual({
    $element_id: 'card',
    name: 'shown',
    lesson: 7,
    unit: '{"id":1}',
    none: undefined,
    who: 'shown',
  });
});
