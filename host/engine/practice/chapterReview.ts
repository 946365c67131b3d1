import type {Play, ReviewSets} from '../../../content/questions/types';
import {LearningType} from '../../../src/data/DataType';
import {GameKey} from '../../../src/data/Enumerations';
import type {AppSide} from '../AppSide';
import {readProblemSet} from '../packages';
import {drawQuestions} from '../quiz/drawQuestions';
import type {Exercise} from './Exercise';

/** Entry of the game's private data: number of reviews by chapter. */
const COUNTS = 'chapter_reviews';
const SETS = 5;
/** Number of problems that the app logs for each set. */
const PROBLEMS_OF_SET = 2;
/** Least number of problems in a review; a chapter with few sets gets more of each. */
const LEAST_PROBLEMS = 6;

const title = {zh: '章节复习', en: 'Chapter review'};

/** Asks a few problems from each of some sets. The next review continues with the sets after them. */
export async function openChapterReview(app: AppSide, chapter: number): Promise<Exercise> {
  const counts = ((await app.readPrivateData(GameKey.practice, COUNTS)) ?? {}) as Record<string, number>;
  const times = (counts[chapter] ?? 0) + 1;
  const {sets} = await readProblemSet<ReviewSets>(app, `review_${chapter}`);
  const chosen = Array.from(
    {length: Math.min(SETS, sets.length)},
    (_, i) => sets[((times - 1) * SETS + i) % sets.length]!,
  );
  const n = Math.max(PROBLEMS_OF_SET, Math.ceil(LEAST_PROBLEMS / chosen.length));
  const problems: number[] = [];
  for (const {ps_id} of chosen) {
    const play = await readProblemSet<Play>(app, ps_id);
    problems.push(...drawQuestions({...play, n}).map(({id}) => id));
  }
  return {
    about: {learning_type: LearningType.ChapterReview, node_id: chapter},
    play: {problems, title},
    finished: () =>
      app.report({
        kind: 'privateData',
        data: {gameKey: GameKey.practice, name: COUNTS, value: {...counts, [chapter]: times}},
      }),
    describe({combo}, answers) {
      // The app logs all problems of the sets named here as right. They get no stars, because they were asked too few
      // problems.
      const solved = chosen.filter((_, i) => answers.slice(i * n, (i + 1) * n).every(({right}) => right));
      return {
        continuous_right: combo,
        times,
        userData: solved.map(set => ({...set, stars: 0, learning_type: LearningType.PracticeCategory})),
      };
    },
    again: () => openChapterReview(app, chapter),
  };
}
