import type {Play} from './types';

/**
 * Stars for a game of `count` questions that was played to its end. `goal` has the right answers for one, two and
 * three stars. Without it, three stars take all, two allow a mistake in every five questions, and one is for any result.
 */
export const starsFor = (
  right: number,
  count: number,
  goal: Play['goal'] = [0, count - Math.floor(count / 5), count],
) => goal.filter(least => right >= least).length;

/** A number of right answers that earns just these stars. Without a `goal`, none earns 0. */
export const rightFor = (
  stars: number,
  count: number,
  goal: Play['goal'] = [count - Math.floor(count / 5) - 1, count - 1, count],
) => goal[stars - 1] ?? goal[0] - 1;
