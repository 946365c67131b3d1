import {store} from '#/state/DataStore';
import {switchVibrate} from '#/state/actions/DevicesActions';
import {device} from '../../host/libraries/device';
import {HapticFeedbackTypes, HapticFeedbackUtils} from './HapticFeedbackUtils';
import {enforceDesiredDeviceOrientation, getDocumentsFolderCreatedDateTime, startWebDav} from './NativeUtils';

const notes = () => device.log.splice(0);
beforeEach(() => device.set({platform: 'android'}));

test("developers can reach the phone's files, and on iOS only one server is started", async () => {
  await startWebDav();
  await startWebDav();
  device.set({platform: 'harmony'});
  await startWebDav();
  device.set({platform: 'ios'});
  await startWebDav();
  await startWebDav(8080);
  expect(notes()).toEqual(['shares its files', 'shares its files', 'shares its files on port 80']);
});

test('the phone turns only to known orientations, and the installation time is in seconds on all platforms', async () => {
  const lock = jest.spyOn(device, 'lock');
  expect(await enforceDesiredDeviceOrientation('SIDEWAYS')).toBe(true);
  expect(await enforceDesiredDeviceOrientation('LANDSCAPE')).toBe(true);
  expect(lock.mock.calls).toEqual([['landscape']]);

  const onAndroid = await getDocumentsFolderCreatedDateTime();
  device.set({platform: 'ios'});
  expect([onAndroid, await getDocumentsFolderCreatedDateTime()]).toEqual([1_770_000_000, 1_770_000_000]);
});

test('vibration depends on the platform, and the user can switch it off', () => {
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
