import {prepareDevices, type DeviceOptions} from '../driver';
import {roadOf} from '../road';

/** A family with a new account for each test. `first` and `second` are the names of their first lessons. */
export function prepareFamily(build: DeviceOptions['build'], first: string, second: string) {
  // The lesson's video keeps one star when it is skipped.
  const isVideoWatched = build === 'zh';
  const fullStars = isVideoWatched ? 6 : 5;
  const {open, admin, readInbox} = prepareDevices();
  afterEach(() => admin('reset'));

  async function newDevice(layout: DeviceOptions['layout']) {
    const device = await open({build, layout});
    const road = roadOf(device, {readInbox});

    async function expectMedal() {
      expect(await road.readHome()).toEqual({medals: [first], current: second});
      await road.tap(first);
      expect(await road.countFullStars()).toBe(fullStars);
      await device.panel('Back');
      await device.advance(500);
    }
    async function winMedal() {
      await road.reachHome();
      await road.playFirstLesson(1, isVideoWatched);
      expect(await road.countFullStars()).toBe(fullStars);
      await device.panel('Back');
      expect(await road.readHome()).toEqual({medals: [first], current: second});
      await device.panel('Restart');
      await expectMedal();
    }
    async function putAway() {
      expect(device.errors).toEqual([]);
      await device.close();
    }
    return {...road, expectMedal, winMedal, putAway};
  }

  async function expectMedalOnSecondDevice(layout: DeviceOptions['layout']) {
    const other = await newDevice(layout);
    await other.comeBack();
    await other.expectMedal();
    await other.putAway();
  }
  async function expectMedalWonAndKept(layout: DeviceOptions['layout']) {
    const device = await newDevice(layout);
    await device.winMedal();
    await device.putAway();
    await expectMedalOnSecondDevice(layout);
  }
  return {admin, newDevice, expectMedalOnSecondDevice, expectMedalWonAndKept};
}
