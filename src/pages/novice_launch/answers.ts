import {GRADE_MAP} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import type {GradeQuestion} from '#/data/types/account';
import {changeUserInfo} from '#/flows/changeUserInfo';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UserData} from '#/service/UserData';

/**
 * By page index: the text of the one option, or all selected texts with a ";" after each. "" if all have been
 * deselected again.
 */
export type Answers = Partial<Record<number, string>>;

const SEPARATOR = ';';

const partsOf = (answer = '') => answer.split(SEPARATOR);
export const isChosen = (answer: string | undefined, option: string) => partsOf(answer).includes(option);

export function toggled(answer = '', option: string) {
  if (!isChosen(answer, option)) return answer + option + SEPARATOR;
  return partsOf(answer)
    .filter(part => part !== option)
    .join(SEPARATOR);
}

/** Index of the chosen grade: 0 for a skipped question, -1 for no answer yet. */
export function gradeIndexOf([question]: readonly GradeQuestion[], {0: answer}: Answers) {
  if (!question || answer === undefined) return -1;
  return Math.max(
    question.options.findIndex(option => isChosen(answer, option)),
    0,
  );
}

/** Index of the highest grade with its own questions. */
const lastAskedIndex = () => (GLOBAL.shortLang === 'en' ? 5 : 4);
const askedGradeId = (gradeIndex: number) => GRADE_MAP[Math.min(gradeIndex, lastAskedIndex())];

export function optionsOf({options, grade_options}: GradeQuestion, gradeIndex: number) {
  const own = grade_options?.[askedGradeId(gradeIndex) ?? ''];
  return own?.length ? own : options;
}

export const reportGrade = (gradeIndex: number) =>
  AnalyticsModule.set_super_properties({child_grade: askedGradeId(gradeIndex)});

/** Sets the kid's grade, in its last semester, and finishes the guide. */
export function applyGrade(chosen: number, changeGradeIndex: (index: number) => void) {
  GLOBAL.selectNoviceGradeIndex = chosen;
  AnalyticsModule.clickEvent({eventName: 'NovicePage_Grade', eventDetail: `grade: ${chosen}`});
  const isTooHigh = GLOBAL.shortLang === 'zh' && chosen > lastAskedIndex();
  GLOBAL.isGradeExceriseReady = !isTooHigh;
  const gradeIndex = isTooHigh ? lastAskedIndex() : chosen;
  changeGradeIndex(gradeIndex);

  const child_grade = GRADE_MAP[gradeIndex];
  const grades = KnowledgeManager.getInstance().getGradesAndSemesters();
  const grade = grades.find(({grade_id}) => grade_id === child_grade);
  const semester = grade ? grade.semesters.length - 1 : 0;
  if (grade) UserData.changeGradeSemester(gradeIndex, grade.grade_id, semester);
  changeUserInfo({is_finish_guide: true, child_grade, semester_id: String(semester)});
}
