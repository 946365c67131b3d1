import {sortBy} from 'es-toolkit';
import type {Context} from './Context';
import {failProblems, playAt, playChapterTest, playOralSet, playSet} from './plays';
import {practiceTree, semestersOf} from './practice';

const DAY = 86_400_000;
const SEMESTER = '21_0';
/** Both are taught in the semester. */
const LEVELS = [7003, 7004] as const;
/** Stars of the sets that were played, by chapter and section. */
const STARS = [['333333', '3233', '32331323'], ['333332', '31'], [], [], ['2331']];
const TESTED = [0];
const SUMS = [0, 1, 2];

/** Sets, sums and a test, spread over so many weeks; the last one was played yesterday. */
export function practiseWeeks(context: Context, weeks: number) {
  const {chapters} = semestersOf(practiceTree(context)).find(({key}) => key === SEMESTER)!;
  const sets = STARS.flatMap((ofChapter, i) => [
    ...ofChapter.flatMap((stars, k) =>
      [...stars].map((star, n) => () => {
        playSet(context, chapters[i]!.children[k]!.children[n]!, Number(star));
        // The same day also has wrong answers in a lesson.
        failProblems(context, LEVELS[n % 2]!, 1);
      }),
    ),
    ...(TESTED.includes(i) ? [() => playChapterTest(context, chapters[i]!, 2)] : []),
  ]);
  const sums = (['kousuan', 'tingsuan'] as const).flatMap(type =>
    SUMS.map(place => () => playOralSet(context, type, LEVELS[1], place)),
  );
  // Both all along: the last week has some of each.
  const spread = [sums, sets].flatMap(list => list.map((play, i) => ({play, place: (i + 1) / list.length})));
  const plays = sortBy(spread, ['place']).map(({play}) => play);
  const {now} = context.store;
  const pause = ((7 * weeks - 2) * DAY) / plays.length;
  for (const [i, play] of plays.entries()) playAt(context, now - DAY - (plays.length - 1 - i) * pause, play);
}
