import type {GameSettings} from '../../../content/questions/types';
import {LearningType} from '../../../src/data/DataType';
import type {OralProblemSetInfo} from '../../../src/data/types/practice';
import type {Run} from '../Run';
import {openChapterReview} from './chapterReview';
import {type ChapterTestLevel, openChapterTest} from './chapterTest';
import type {Exercise} from './Exercise';
import {LEVEL_EVALUATION, openLevelEvaluation} from './levelEvaluation';
import {openProblemSet, type ProblemSetLevel} from './problemSet';
import {openSums} from './sums';

/** What the practice game is to play. The app sends it before it runs the game. */
export type Launch = {
  learning_type: number;
  /** Its form depends on the learning type. The app sends null for an unknown node. */
  level?: unknown;
  /** Of a level evaluation. */
  grade_id?: unknown;
  extInfo?: {isSound?: boolean};
};

const {PracticeCategory, OralCalculation, Tingsuan, ChapterTestNew, ChapterReview} = LearningType;

/** By learning type. */
const openers: Partial<Record<number, (run: Run, launch: Launch, settings: GameSettings) => Promise<Exercise>>> = {
  [PracticeCategory]: ({app}, {level}) => openProblemSet(app, level as ProblemSetLevel),
  [OralCalculation]: ({app}, {level}) => openSums(app, OralCalculation, level as OralProblemSetInfo),
  [Tingsuan]: ({app}, {level}) => openSums(app, Tingsuan, level as OralProblemSetInfo),
  [ChapterTestNew]: ({app, language}, {level}) => openChapterTest(app, level as ChapterTestLevel, language),
  [ChapterReview]: ({app}, {level}) => openChapterReview(app, (level as {chapter: number}).chapter),
  [LEVEL_EVALUATION]: async ({app}, {grade_id}, settings) => openLevelEvaluation(app, String(grade_id), settings),
};

export async function openLaunch(run: Run, launch: Launch, settings: GameSettings) {
  const open = openers[launch.learning_type];
  if (!open || (!launch.level && launch.learning_type !== LEVEL_EVALUATION))
    throw new Error(`There is nothing to practise: ${launch.learning_type}`);
  return open(run, launch, settings);
}
