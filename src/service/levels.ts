import {FIRST_DEMO_LEVEL, GRADE_MAP, GRADE_MAP_EN, LEVEL_ID_BASE} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {ApolloManager} from '#/managers/ApolloManager';
import {store} from '#/state/DataStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {logFailure} from '#/utils/logFailure';

function currentNumber(levelId: number, mayShowDemo: boolean) {
  if (levelId >= FIRST_DEMO_LEVEL && !mayShowDemo) return LEVEL_ID_BASE;
  return levelId >= LEVEL_ID_BASE ? levelId : levelId + LEVEL_ID_BASE;
}

/** Returns this version's id of a level. An old id that comes from the server is replaced there too. */
export function upgradeCurrentLevelIdV6ToV7(levelId: number) {
  const {whiteListStatus, miniCourse} = store.getState().user;
  const level = currentNumber(levelId, Boolean(whiteListStatus?.is_demo_unlock));
  // The current level comes from the phone's storage. Not sent again after a failure: the user has not chosen it.
  if (levelId < LEVEL_ID_BASE && levelId !== miniCourse?.currentLevelId) {
    void logFailure('Sending the level', () => ApolloManager.getInstance().setUserInfo({level}));
  }
  return level;
}

/** True for a preschool kid who may never have chosen a semester. The app then starts in the last one. */
export const isSemesterUnchosen = (gradeSemId?: string) =>
  gradeSemId === '11_0' && !LocalStorageHelper.hasChosenSemester;
/** By default, the server has the first semester. Any other one was chosen. */
export function noteSemester(semester?: string | null) {
  if (Number(semester) > 0) LocalStorageHelper.hasChosenSemester = true;
}

/** The recommended level for a position in the grade picker. Preschool has one level for each of its steps. */
export function defaultLevel(gradeIndex: number, kindergartenIndex = 0) {
  const grade = (GLOBAL.shortLang === 'en' ? GRADE_MAP_EN : GRADE_MAP)[gradeIndex];
  const level = grade === undefined ? undefined : LocalStorageHelper.childLevelRecommend[grade];
  return Array.isArray(level) ? level[kindergartenIndex] : level;
}

/** Grade of the level evaluation, such as "11_0_2": the last chosen one, else the kid's own. */
export function evaluationGradeId() {
  const {grade_index = 0, grade_11_index = 0} = store.getState().user;
  const grade = GRADE_MAP[grade_index] ?? GRADE_MAP[0];
  return LocalStorageHelper.levelEvaluationGradeId || `${grade}_0_${grade === 11 ? grade_11_index : 0}`;
}
