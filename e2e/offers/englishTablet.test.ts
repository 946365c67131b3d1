import {prepareVisit} from './visit';

const visit = prepareVisit();

test('on a learning tablet the greeting, the popups, the entry and the splash come in their order', async () => {
  const kid = await visit({build: 'en', layout: 'tablet', family: 'grade1'});
  await kid.admin('kid', {set: {offers: 'usual'}});
  await kid.panel('Restart');
  await kid.beGreeted();
  await kid.closePopups();
  await kid.followEntry();
  await kid.restartWithSplash();
  expect(kid.errors).toEqual([]);
  await kid.close();
});
