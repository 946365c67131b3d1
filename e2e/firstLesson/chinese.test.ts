/*
 * Wins the first medal in the Chinese build, once on a phone and once on a tablet, and then
 * expects it on a second device. Only the phone test logs in as a step of its own.
 */
import {prepareFamily} from './family';

const {newDevice, expectMedalOnSecondDevice} = prepareFamily('zh', '数6和7', '数8和9');

test('on a phone a guest wins the first medal, which comes along into the account', async () => {
  const phone = await newDevice('phone');
  await phone.winMedal();
  await phone.logInFromHome();
  await phone.expectMedal();
  await phone.putAway();
  await expectMedalOnSecondDevice('phone');
});

test('on a tablet the parent logs in at the level choice, and the first medal is the account’s', async () => {
  const tablet = await newDevice('tablet');
  await tablet.winMedal();
  await tablet.putAway();
  await expectMedalOnSecondDevice('tablet');
});
