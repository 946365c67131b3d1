import type {Play} from '../../../content/questions/types';
import {LearningType, ProblemSetEntry} from '../../../src/data/DataType';
import type {OralProblemSetInfo} from '../../../src/data/types/practice';
import type {AppSide} from '../AppSide';
import {texts} from '../kit/texts';
import {readProblemSet} from '../packages';
import type {Exercise} from './Exercise';

/** By stars. */
const ranks = ['C', 'B', 'A', 'A+'];

const kinds = {
  [LearningType.OralCalculation]: {name: 'Oral', poster: ProblemSetEntry.OralCalculation},
  [LearningType.Tingsuan]: {name: 'Tingsuan', poster: ProblemSetEntry.Tingsuan},
};
type SumsType = keyof typeof kinds;

/**
 * A minute of mental or listening sums. The engine has to ask for the next set before each run, because the app then
 * notes the set that it compares the run with.
 */
export async function openSums(app: AppSide, learning_type: SumsType, level: OralProblemSetInfo): Promise<Exercise> {
  const {node_id, ps_id, level_b, level_a, level_a_plus, chapter_test_time: sec, max_right, play_count} = level;
  const {name, poster} = kinds[learning_type];
  const {next_level: next} = await app.askForReply<{next_level?: OralProblemSetInfo}>(`getCocos${name}ExerciseNext`, {
    node_id,
  });
  const play = await readProblemSet<Play>(app, ps_id);
  return {
    about: {learning_type, node_id, ps_id},
    play: {...play, sec, goal: [level_b, level_a, level_a_plus]},
    best: max_right,
    describe: ({star}) => ({level_rank: ranks[star]}),
    verdict: ({right}) => (play_count > 0 && right > max_right ? texts.newRecord : undefined),
    poster,
    again: ({right}) =>
      openSums(app, learning_type, {
        ...level,
        max_right: Math.max(max_right, right),
        play_count: play_count + 1,
      }),
    next:
      next &&
      (async () => {
        await app.askForReply(`playCocos${name}ExerciseNext`, {node_id});
        return openSums(app, learning_type, next);
      }),
  };
}
