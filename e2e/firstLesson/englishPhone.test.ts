/*
 * Wins the first medal in the English build on a phone, then expects it on a second phone once
 * that one is closed.
 */
import {prepareFamily} from './family';

const {newDevice, expectMedalOnSecondDevice} = prepareFamily('en', 'Six and seven', 'Eight and nine');

test('on a phone the first medal is won with a new account, and kept there', async () => {
  const phone = await newDevice({layout: 'phone'});
  await phone.reachHome();
  await phone.winMedal();
  await phone.expectMedal();
  await phone.putAway();
  await expectMedalOnSecondDevice('phone');
});
