import {prepareDevices, type DeviceOptions, type OpenDevice} from '../driver';
import {roadOf} from '../road';

/** A platform other than Android, whose road is walked in firstLesson and whose updates in update.test.ts. */
export function preparePlatform(platform: DeviceOptions['platform']) {
  const {open, admin, readInbox} = prepareDevices();
  jest.setTimeout(300_000);

  /** The business package is a forced update, which runs in the start that installs it. */
  async function openWithUpdate() {
    await admin('publish', {thing: 'business', variant: 'forced'});
    return open({platform});
  }
  async function expectMedalWithUpdate(device: OpenDevice) {
    const road = roadOf(device, {readInbox});
    await road.reachHome();
    await device.see('New version');
    await road.playFirstLesson();
    expect(await road.countFullStars()).toBe(5);
    expect(device.errors).toEqual([]);
    await device.close();
  }
  return {openWithUpdate, expectMedalWithUpdate};
}
