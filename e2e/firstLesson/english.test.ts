/*
 * Runs the same path on a phone and a tablet: win the medal, put the device away, find it on
 * another.
 */
import {prepareFamily} from './family';

const {newDevice, expectMedalOnSecondDevice} = prepareFamily('en', 'Six and seven', 'Eight and nine');

test.each(['phone', 'tablet'] as const)(
  'on a %s the first medal is won with a new account, and kept there',
  async layout => {
    const device = await newDevice(layout);
    await device.winMedal();
    await device.putAway();
    await expectMedalOnSecondDevice(layout);
  },
);
