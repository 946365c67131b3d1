import {prepareDevices, type DeviceOptions} from '../driver';
import {roadOf, type Grade} from '../road';

type Options = Pick<DeviceOptions, 'layout' | 'platform'> & {grade?: Grade};

/** A family with a new account for each test. `first` and `second`: names of the lessons that the home shows. */
export function prepareFamily(build: DeviceOptions['build'], first = '', second = '') {
  // The lesson's video keeps one star when it is skipped.
  const isVideoWatched = build === 'zh';
  const fullStars = isVideoWatched ? 6 : 5;
  const {open, admin, readInbox, readAccounts} = prepareDevices();
  afterEach(() => admin('reset'));

  async function newDevice({grade, ...options}: Options) {
    const device = await open({build, ...options});
    const road = roadOf(device, {readInbox, grade});

    async function expectMedal() {
      expect(await road.readHome()).toEqual({medals: [first], current: second});
      await road.tap(first);
      expect(await road.countFullStars()).toBe(fullStars);
      await device.panel('Back');
      await device.advance(500);
    }
    /** Starts at the home, and restarts the app at the end. */
    async function winMedal() {
      await road.playFirstLesson(1, isVideoWatched);
      expect(await road.countFullStars()).toBe(fullStars);
      await device.panel('Back');
      expect(await road.readHome()).toEqual({medals: [first], current: second});
      await device.panel('Restart');
    }
    async function putAway() {
      expect(device.errors).toEqual([]);
      await device.close();
    }
    return {...device, ...road, expectMedal, winMedal, putAway};
  }

  async function expectMedalOnSecondDevice(layout: DeviceOptions['layout']) {
    const other = await newDevice({layout});
    await other.comeBack();
    await other.expectMedal();
    await other.putAway();
  }
  /** Both packages are forced updates: the business one runs at once, the start-up one from the next start on. */
  async function publishUpdate() {
    for (const thing of ['common', 'business']) await admin('publish', {thing, variant: 'forced'});
  }
  return {admin, readAccounts, newDevice, expectMedalOnSecondDevice, publishUpdate};
}
