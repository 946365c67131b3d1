/*
 * Wins the first medal on an iPhone for which a forced update is published.
 */
import {prepareFamily} from './family';

const {newDevice, expectMedalOnSecondDevice, publishUpdate} = prepareFamily('zh', '数6和7', '数8和9');

test('on an iPhone that installs an update, a guest wins the first medal, which the new account keeps', async () => {
  await publishUpdate();
  const phone = await newDevice({layout: 'phone', platform: 'ios'});
  await phone.reachHome();
  await phone.see('New version');
  await phone.winMedal();
  // The start-up package takes effect from the next start on, which is the restart at the end of
  // winMedal.
  await phone.see('New start-up');
  await phone.see('New version');
  await phone.expectMedal();
  await phone.logInFromHome();
  await phone.expectMedal();
  await phone.putAway();
  await expectMedalOnSecondDevice('phone');
});
