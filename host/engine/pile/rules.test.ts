import {Random} from '../../../content/questions/Random';
import {after, chooseMove, isLost, layHeaps} from './rules';

const random = new Random(7);

test.each([
  {heaps: [4], lost: true},
  {heaps: [5], lost: false},
  {heaps: [12], lost: true},
  {heaps: [3, 3], lost: true},
  {heaps: [3, 7], lost: true},
  {heaps: [3, 6], lost: false},
])('the player who must take from $heaps loses: $lost', ({heaps, lost}) => {
  expect(isLost(heaps)).toBe(lost);
});

test.each([
  {level: 2, heaps: [0, 2]},
  {level: 4, heaps: [6]},
  {level: 7, heaps: [11]},
  {level: 10, heaps: [17]},
  {level: 12, heaps: [9, 10]},
])('on level $level the rival finds the winning move for $heaps', ({level, heaps}) => {
  for (let i = 0; i < 9; i++) expect(isLost(after(heaps, chooseMove(heaps, level, random)))).toBe(true);
});

test.each([1, 2])('%i heap(s): the player can always win', count => {
  for (let level = 1; level <= 12; level++) {
    for (const rivalBegins of [true, false]) {
      expect(isLost(layHeaps(count, level, rivalBegins, random))).toBe(rivalBegins);
    }
  }
});
