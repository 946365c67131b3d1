/*
 * Repeats the coin purchases on the English tablet layout, where the games are reached by a button
 * of their own. The restart comes between the opened modes and the wardrobe, so the coins must
 * survive it to pay twice for 100.
 */
import {prepareChild} from './child';

const {atHome} = prepareChild({build: 'en', layout: 'tablet', family: 'grade1'});

test('on the tablet too, a game opens two modes, and its coins dress the rabbit and its room', async () => {
  const child = await atHome();
  await child.tap(child.button('Games'), 1500);
  await child.openTwoModes();
  await child.panel('Restart');
  await child.road.seeHome();

  await child.openWardrobe();
  await child.closeTips();
  await child.tap(child.outfits());
  await child.buyFor100();
  await child.tap(child.room());
  await child.tap(child.carpets());
  await child.buyFor100();
  await child.expectBought();
  expect(child.errors).toEqual([]);
  await child.close();
});
