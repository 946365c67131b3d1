/*
 * Checks `findLocks` on up to three modes of one game, with a table of requirements, records and
 * expected tips. An empty tip stands for an open mode, so one list of texts describes both fields
 * of each lock.
 */
import {GameMode, GameType} from '#/data/DataType';
import type {ChapterRecord, GameModeItem, GameRecord} from '#/data/types/game';
import {findLocks} from './locks';

/** Modes A, B, C … that require these numbers of levels, or these scores. */
const modes = (needs: number[]): GameModeItem[] =>
  needs.map((need, i) => ({
    game_id: `sum.${i + 1}`,
    title: 'ABC'[i],
    game_mode: GameMode.Common,
    unlock_next: {level_num: need, score: need},
  }));
/**
 * One star each is enough, because the number of entries is what counts.
 */
const cleared = (count: number): ChapterRecord => ({levels: Array.from({length: count}, () => ({star: 1}))});
const scored = (max_score: number): ChapterRecord => ({max_score});

const {LEVEL_MODE, ENDLESS, PROGRESS} = GameType;
/**
 * Expected for B and for C: B requires nothing itself, so C's tip goes back to A.
 */
const afterA = '先通过“A”的3关';

// Reaching the requirement exactly is enough, as 99 and 100 show. With 4 of B's 5 levels, C stays
// locked and its tip names B.
test.each<{name: string; type: GameType; needs: number[]; records: GameRecord; tips: string[]}>([
  {name: 'no progress', type: LEVEL_MODE, needs: [3, 0, 0], records: {}, tips: ['', afterA, afterA]},
  {name: '2 levels of A', type: LEVEL_MODE, needs: [3, 0, 0], records: {1: cleared(2)}, tips: ['', afterA, afterA]},
  {name: '3 levels of A', type: LEVEL_MODE, needs: [3, 0, 0], records: {1: cleared(3)}, tips: ['', '', '']},
  {name: 'progress in C only', type: LEVEL_MODE, needs: [3, 0, 0], records: {3: cleared(1)}, tips: ['', '', '']},
  {
    name: 'B open, and not yet enough of it',
    type: LEVEL_MODE,
    needs: [3, 5, 0],
    records: {1: cleared(3), 2: cleared(4)},
    tips: ['', '', '先通过“B”的5关'],
  },
  {name: 'a best of 99', type: ENDLESS, needs: [100, 0], records: {1: scored(99)}, tips: ['', '先在“A”得到100分']},
  {name: 'a best of 100', type: ENDLESS, needs: [100, 0], records: {1: scored(100)}, tips: ['', '']},
  {name: 'per cent', type: PROGRESS, needs: [100, 0], records: {}, tips: ['', '']},
])('$name', ({type, needs, records, tips}) => {
  expect(findLocks(type, modes(needs), {sum: records})).toEqual(tips.map(tip => ({isLocked: tip !== '', tips: tip})));
});
