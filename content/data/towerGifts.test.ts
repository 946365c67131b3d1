/** @jest-environment node */
import {range, uniqBy} from 'es-toolkit';
import {badges} from './items/badges';
import {furniture} from './items/furniture';
import {outfits} from './items/outfits';
import {towerGifts} from './towerGifts';

test('every month has gifts of its own, and every gift exists', () => {
  // Three years from January 2026: `i` = 12 gives 2027 and month 1.
  const gifts = range(36).flatMap(i => towerGifts(2026 + Math.floor(i / 12), 1 + (i % 12)));
  expect(uniqBy(gifts, ({id}) => id)).toHaveLength(36 * 7);
  const things = {dress: outfits(), furniture: furniture(), badge: badges()};
  // Coins are ruled out first, as `things` has no list for them.
  const missing = gifts.filter(
    ({giftType, giftId}) => giftType !== 'coin' && !things[giftType].some(({id}) => id === giftId),
  );
  expect(missing).toEqual([]);
  // A month's things differ from each other and from those of the month before.
  const given = gifts.filter(({giftType}) => giftType !== 'coin');
  // Without its two coin gifts a month has five things, so ten from a multiple of five are two
  // neighbouring months.
  for (const i of range(0, given.length - 10, 5)) {
    expect(uniqBy(given.slice(i, i + 10), ({giftType, giftId}) => `${giftType} ${giftId}`)).toHaveLength(10);
  }
});
