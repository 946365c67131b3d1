import {prepareDevices, type DeviceOptions, type OpenDevice} from '../driver';
import {roadOf} from '../road';

/** Steps for platforms other than Android, whose first lesson and updates have tests of their own. */
export function preparePlatform(platform: DeviceOptions['platform']) {
  const {open, admin, readInbox} = prepareDevices();

  /** Both packages are forced updates: the business one runs at once, the start-up one from the next start on. */
  async function openWithUpdate() {
    for (const thing of ['common', 'business']) await admin('publish', {thing, variant: 'forced'});
    return open({platform});
  }
  async function expectMedalWithUpdate(device: OpenDevice) {
    const road = roadOf(device, {readInbox});
    await road.reachHome();
    await device.see('New version');
    await road.playFirstLesson();
    expect(await road.countFullStars()).toBe(5);
    await device.panel('Restart');
    await device.see('New start-up');
    await device.see('New version');
    expect(device.errors).toEqual([]);
    await device.close();
  }
  return {openWithUpdate, expectMedalWithUpdate};
}
