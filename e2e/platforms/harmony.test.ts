import {preparePlatform} from './walk';

const {openWithUpdate, expectMedalWithUpdate} = preparePlatform('harmony');

test('on HarmonyOS an update installs, and leads to the first medal', async () => {
  await expectMedalWithUpdate(await openWithUpdate());
});
