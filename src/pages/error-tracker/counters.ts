import type {WrongProblemCount} from '#/data/types/practice';
import {ApolloManager} from '#/managers/ApolloManager';
import {logFailure} from '#/utils/logFailure';

/** One counter for each level, in this order; those that the server leaves out have 0. */
export const countersOf = (levelIds: number[], list: (WrongProblemCount | null)[]): WrongProblemCount[] =>
  levelIds.map(level_id => ({
    level_id,
    unsolved_problem_count: list.find(counter => counter?.level_id === level_id)?.unsolved_problem_count ?? 0,
  }));

/** Returns the server's counters of these levels; null for a reply without a list, undefined after a failure. */
export const fetchCounters = (levelIds: number[]) =>
  logFailure('Counting the wrong problems', async () => {
    const {data} = await ApolloManager.getInstance().getWrongProblemsCounter(levelIds);
    const list = data?.wrongProblemsCounter;
    return Array.isArray(list) ? countersOf(levelIds, list) : null;
  });
