import {EXP_GROUPS} from '../../src/data/Enumerations/experiments';
import {prepareFamily} from './family';

const {admin, expectMedalWonAndKept} = prepareFamily('zh', '数6和7', '数8和9');

test('on a tablet the parent logs in at the level choice, and the first medal is the account’s', async () => {
  // The newer way, by the road of levels, asks for no login.
  await admin('groups', {groups: [EXP_GROUPS.BEGINNER_QUESTION_SELECT_SKILL, EXP_GROUPS.VIDEO_SECTION]});
  await expectMedalWonAndKept('tablet');
});
