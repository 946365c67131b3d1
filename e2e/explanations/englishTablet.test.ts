/*
 * Types and saves a formula on the English tablet, then opens a second device of the same family.
 * The favourite must arrive there, while the history stays on the device where the formula was
 * typed, hence 0 and 1 at the end.
 */
import {prepareChild} from './child';

const {atHome, onSecondDevice} = prepareChild({build: 'en', layout: 'tablet', family: 'grade1'});

test('on the tablet too, a typed formula is explained, and its star reaches a second device', async () => {
  const child = await atHome();
  await child.explain();
  await child.confirmOffline();
  expect(await child.readKept()).toEqual({history: 1, favourites: 1});
  expect(child.errors).toEqual([]);
  await child.close();

  const other = await onSecondDevice();
  await other.openExplanations();
  expect(await other.readKept()).toEqual({history: 0, favourites: 1});
  expect(other.errors).toEqual([]);
  await other.close();
});
