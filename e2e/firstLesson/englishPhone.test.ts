import {prepareFamily} from './family';

const {expectMedalWonAndKept} = prepareFamily('en', 'Six and seven', 'Eight and nine');

test('on a phone the first medal is won with a new account, and kept there', async () => {
  await expectMedalWonAndKept('phone');
});
