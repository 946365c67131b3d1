import {GRADE_MAP} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {EXP_GROUPS} from '#/data/Enumerations';
import {changeUserInfo} from '#/flows/changeUserInfo';
import {BeginnerQuestionsManager} from '#/managers/BeginnerQuestionsManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {defaultLevel} from '#/service/levels';
import {UserData} from '#/service/UserData';
import {store} from '#/state/DataStore';
import {readyNavigator, resetTo} from '#/utils/NavigationUtils/readyNavigator';

/** An option of the grade question, and its place when it was chosen. */
export type Grade = {text: string; index: number};
/** With `hasNext` the page after `pageIndex` opens; without it the questionnaire ends. */
export type ToNextPage = (pageIndex?: number, hasNext?: boolean) => void;

const PRESCHOOL = '学前';

export const getQuestions = () => BeginnerQuestionsManager.getInstance().getQuestions();
export const isInGroup = (group: string) => UserExpGroupManager.getInstance().checkBeginnerQuestionSync(group);

/** Falls back to the index, because the server's list can arrive after the choice with other names for the grades. */
export function gradeIndexOf({text, index}: Grade) {
  const found = getQuestions()[1]?.options.indexOf(text) ?? -1;
  return found < 0 ? index : found;
}

/** The question that follows this grade, if there is one. */
export function followUpOf(grade: Grade) {
  const [, , years, knowledge] = getQuestions();
  if (grade.text === PRESCHOOL && years) return {kind: 'years', question: years} as const;
  if (isInGroup(EXP_GROUPS.BEGINNER_QUESTION_DEFAULT)) return undefined;
  return knowledge?.options[gradeIndexOf(grade)]?.length
    ? ({kind: 'knowledge', question: knowledge} as const)
    : undefined;
}

export const reportAnswer = (question: string, answer: string, shown: readonly unknown[]) =>
  AnalyticsModule.complete_questionnaire({question, answer, answer_list: JSON.stringify(shown)});

/** Sets the kid's grade and level. The last page must already have stored its answer, which decides the level. */
export function confirmUserData(grade: Grade) {
  try {
    const gradeIndex = gradeIndexOf(grade);
    const gradeId = GRADE_MAP[gradeIndex]!;
    UserData.changeGradeSemester(gradeIndex, gradeId, 0);
    const level = defaultLevel(gradeIndex, store.getState().user.grade_11_index ?? 0);
    changeUserInfo({level, child_grade: gradeId, is_finish_guide: true, semester_id: '0'});
    void UserExpGroupManager.getInstance().getUserExpGroups(true, {location: 'new'});
  } catch (error) {
    console.warn('上传用户信息出错：', error);
  }
}

export function leaveQuestionnaire() {
  if (GLOBAL.shortLang !== 'zh') resetTo('LevelChoose');
  else if (UserExpGroupManager.getInstance().newCourseStageExpGroupSync()) {
    readyNavigator()?.navigate('course-stage', {previewLevel: true});
  } else readyNavigator()?.resetRoot({index: 1, routes: [{name: 'Main'}, {name: 'LevelChoose'}]});
}
