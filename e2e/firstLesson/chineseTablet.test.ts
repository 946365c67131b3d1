import {prepareFamily} from './family';

const {expectMedalWonAndKept} = prepareFamily('zh', '数6和7', '数8和9');

test('on a tablet the parent logs in at the level choice, and the first medal is the account’s', async () => {
  await expectMedalWonAndKept('tablet');
});
