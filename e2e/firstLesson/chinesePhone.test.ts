import {prepareFamily} from './family';

const {newDevice, expectMedalOnSecondDevice} = prepareFamily('zh', '数6和7', '数8和9');

test('on a phone a guest wins the first medal, which the new account keeps', async () => {
  const phone = await newDevice('phone');
  await phone.winMedal();
  await phone.logInFromHome();
  await phone.expectMedal();
  await phone.putAway();
  await expectMedalOnSecondDevice('phone');
});
