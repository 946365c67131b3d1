/*
 * Checks `starsFor` against whole rows of results, and that `rightFor` finds a result that earns
 * the wanted stars.
 */
import {rightFor, starsFor} from './stars';
import type {Play} from './types';

test.each<{stars: string; goal?: Play['goal']}>([
  {stars: '11113'},
  {stars: '111123'},
  {stars: '11111111223'},
  {stars: '00000011223', goal: [6, 8, 10]},
])('$stars are the stars for 0, 1, 2 … right answers with the goal $goal, and back', ({stars, goal}) => {
  // There is a digit for each result from 0 up, so "11113" means four questions.
  const count = stars.length - 1;
  expect(Array.from(stars, (_, right) => starsFor(right, count, goal)).join('')).toBe(stars);
  for (const wanted of new Set(stars)) expect(stars[rightFor(Number(wanted), count, goal)]).toBe(wanted);
});
