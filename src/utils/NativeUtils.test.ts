import {store} from '#/state/DataStore';
import {switchVibrate} from '#/state/actions/DevicesActions';
import {device} from '../../host/libraries/device';
import {HapticFeedbackTypes, HapticFeedbackUtils} from './HapticFeedbackUtils';
import {enforceDesiredDeviceOrientation, getDocumentsFolderCreatedDateTime, startWebDav} from './NativeUtils';

const notes = () => device.log.splice(0);
beforeEach(() => device.set({platform: 'android'}));

test('a developer reaches the files of the phone: on iOS one server is enough', async () => {
  await startWebDav();
  await startWebDav();
  device.set({platform: 'harmony'});
  await startWebDav();
  device.set({platform: 'ios'});
  await startWebDav();
  await startWebDav(8080);
  expect(notes()).toEqual(['shares its files', 'shares its files', 'shares its files on port 80']);
});

test('the phone turns to a known side only; the time of installation is in seconds everywhere', async () => {
  const lock = jest.spyOn(device, 'lock');
  expect(await enforceDesiredDeviceOrientation('SIDEWAYS')).toBe(true);
  expect(await enforceDesiredDeviceOrientation('LANDSCAPE')).toBe(true);
  expect(lock.mock.calls).toEqual([['landscape']]);

  const onAndroid = await getDocumentsFolderCreatedDateTime();
  device.set({platform: 'ios'});
  expect([onAndroid, await getDocumentsFolderCreatedDateTime()]).toEqual([1_770_000_000, 1_770_000_000]);
});

test('the phone vibrates as its platform should, and only for people who want it', () => {
  const {LIGHT, SOFT, SELECTION} = HapticFeedbackTypes;
  const shake = () => {
    HapticFeedbackUtils.trigger(SOFT);
    HapticFeedbackUtils.triggerOnPlatform(SELECTION);
    HapticFeedbackUtils.triggerOnPlatform(SELECTION, LIGHT);
    HapticFeedbackUtils.registerVibrateEvents({win: HapticFeedbackTypes.SUCCESS, lose: LIGHT});
    HapticFeedbackUtils.unregisterVibrateEvents(['lose']);
    for (const event of ['win', 'lose', undefined]) HapticFeedbackUtils.triggerEvent(event);
    return notes();
  };
  expect(shake()).toEqual(['vibrates: soft', 'vibrates: impactLight', 'vibrates: notificationSuccess']);
  store.dispatch(switchVibrate(false));
  expect(shake()).toEqual([]);
});
