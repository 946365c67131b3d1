/*
 * Wins the first medal on a Chinese tablet with two experiment groups set, then checks the account
 * on the server.
 */
import type {Account} from '../../backend/store';
import {EXP_GROUPS} from '../../src/data/Enumerations/experiments';
import {prepareFamily} from './family';

const {admin, readAccounts, newDevice} = prepareFamily('zh', '数6和7', '数8和9');

test('on a tablet the parent logs in at the level choice, and the first medal is the account’s', async () => {
  // The newer way, by the road of levels, asks for no login.
  await admin('groups', {groups: [EXP_GROUPS.BEGINNER_QUESTION_SELECT_SKILL, EXP_GROUPS.VIDEO_SECTION]});
  const tablet = await newDevice({layout: 'tablet'});
  await tablet.reachHome();
  await tablet.winMedal();
  await tablet.expectMedal();
  await tablet.putAway();
  const account = (readAccounts() as Account[]).find(({phone}) => phone);
  // Matches exactly three sections, in this order, each with 3 stars; a section may have further
  // fields.
  expect(account?.kids[0]?.sections).toMatchObject([1, 2, 3].map(section_id => ({section_id, stars: 3})));
});
