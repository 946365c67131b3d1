/*
 * Wins the first medal in the English build on a tablet and checks it again after the restart that
 * ends winMedal.
 */
import {prepareFamily} from './family';

const {newDevice} = prepareFamily('en', 'Six and seven', 'Eight and nine');

test('on a tablet the first medal is won with a new account, and kept', async () => {
  const tablet = await newDevice({layout: 'tablet'});
  await tablet.reachHome();
  await tablet.winMedal();
  await tablet.expectMedal();
  expect(tablet.errors).toEqual([]);
  await tablet.close();
});
