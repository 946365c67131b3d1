import {preparePlatform} from './walk';

const {openWithUpdate, expectMedalWithUpdate} = preparePlatform('ios');

test('on iOS an update installs, and leads to the first medal', async () => {
  await expectMedalWithUpdate(await openWithUpdate());
});
