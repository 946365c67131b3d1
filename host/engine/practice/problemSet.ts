import type {Play} from '../../../content/questions/types';
import {LearningType, ProblemSetEntry} from '../../../src/data/DataType';
import type {AppSide} from '../AppSide';
import {readProblemSet} from '../packages';
import {type Exercise, inBoth, problemsOf} from './Exercise';

export type ProblemSetLevel = {node_id: number; ps_id: number; levelLabel?: string};

/** A set of free practice. The last one of its section leads to the section's report. */
export async function openProblemSet(app: AppSide, level: ProblemSetLevel): Promise<Exercise> {
  const {node_id, ps_id, levelLabel} = level;
  const {next_level: next} = await app.askForReply<{next_level?: ProblemSetLevel}>('getCocosExerciseNext', {node_id});
  const play = await readProblemSet<Play>(app, ps_id);
  return {
    about: {learning_type: LearningType.PracticeCategory, node_id, ps_id},
    play: {...play, title: inBoth(levelLabel)},
    describe: (_, answers) => ({problem_json: problemsOf(answers)}),
    poster: ProblemSetEntry.FunPractice,
    again: () => openProblemSet(app, level),
    ...(next
      ? {
          next: async () => {
            await app.askForReply('checkCocosExerciseNext', {node_id});
            return openProblemSet(app, next);
          },
        }
      : {report: () => app.tell('ZorService.showLearningReport', {node_id})}),
  };
}
