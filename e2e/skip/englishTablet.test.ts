import {prepareUnits} from './units';

const {openAtHome, open, admin, readLog, withSteps} = prepareUnits();

test('a parent lets the child skip a test offline: it survives a restart and reaches the second device', async () => {
  const kid = withSteps(await openAtHome({build: 'en', layout: 'tablet', family: 'grade1'}));
  const {panel, advance, close, errors} = kid;
  const restart = async () => {
    await panel('Restart');
    await kid.seeHome();
    await advance(1000);
  };
  /** Number of requests that have reported the skip to the server. */
  async function told() {
    const {requests}: {requests: {fields: string[]}[]} = await readLog();
    return requests.filter(({fields}) => fields.includes('startCourseSkipUnitTest')).length;
  }

  await panel('Cut network');
  await kid.askToSkip();
  const skip = kid.dialog.getByText('Skip without a test');
  await kid.see(skip);
  await skip.dblclick({force: true});
  await kid.celebrate('Go to this unit', 'New unit unlocked', 'Teen numbers, plus and minus');
  // Once a day the home says that it is offline.
  await kid.tap('Got it');
  const place = await kid.readPlace();
  await restart();
  expect([await kid.readPlace(), await told()]).toEqual([place, 0]);

  await admin('next', {match: 'startCourseSkipUnitTest', lost: true});
  await panel('Connect network');
  await advance(1000);
  await restart();
  expect([await kid.readPlace(), await told()]).toEqual([place, 2]);
  expect(errors.filter(text => !/ERR_|Network request failed|Failed to fetch/.test(text))).toEqual([]);
  await close();

  const second = withSteps(await open({build: 'en', layout: 'tablet'}));
  await second.comeBack();
  await second.seeHome();
  expect(await second.readPlace()).toBe(place);
  await second.close();
});
