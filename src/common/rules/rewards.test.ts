import {coinsForStars, StarStrategy} from './rewards';

test.each([
  {star: 3, before: 0, coins: 100},
  {star: 3, before: 1, coins: 75},
  {star: 2, before: 2, coins: 1},
])('a section with $star stars after $before pays $coins', ({star, before, coins}) => {
  expect(coinsForStars(StarStrategy.section, star, before)).toBe(coins);
});
