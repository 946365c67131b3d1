import {groupBy} from 'es-toolkit';
import {skillOf} from '../../../content/questions/makeQuestion';
import type {GameSettings} from '../../../content/questions/types';
import {PackId} from '../../../src/data/Enumerations/resources';
import type {AppSide} from '../AppSide';
import type {Answer} from '../kit/Host';
import type {Exercise} from './Exercise';

export const LEVEL_EVALUATION = 10;
/** Asked when the app names a grade that has no test. */
const FIRST_GRADE = '21_0_0';

const title = {zh: '水平测评', en: 'Level check'};

const bySkill = (answers: Answer[]) =>
  Object.values(groupBy(answers, ({question}) => skillOf(question.id).code)).map(ofSkill => ({
    code: skillOf(ofSkill[0]!.question.id).code,
    right: ofSkill.filter(({right}) => right).length,
    count: ofSkill.length,
  }));

/** Compares a child with others of a grade. Its report is based on the right answers of each skill. */
export function openLevelEvaluation(app: AppSide, grade_id: string, {evaluations = {}}: GameSettings): Exercise {
  const play = evaluations[grade_id] ?? evaluations[FIRST_GRADE];
  if (!play) throw new Error('There is no level evaluation to play');
  return {
    about: {learning_type: LEVEL_EVALUATION, node_id: PackId.levelEvaluation},
    play: {...play, title},
    describe: (_, answers) => ({problem_json: {grade_id, skills: bySkill(answers)}}),
    report: () => app.tell('showLevelEvaluationReport', {}),
  };
}
