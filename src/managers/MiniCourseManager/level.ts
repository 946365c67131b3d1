import {newerProgress, nextUnitIndex, unitsOf} from '#/common/rules/home';
import {STORE_MINI_COURSE_MANAGER_RECENT_COURSE_ID_NEW} from '#/common/StorageKeys';
import type {ById} from '#/data/types/ById';
import type {RecommendedUnit} from '#/data/types/course';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {FIRST_LEVEL, updateUser} from '#/state/actions/UserActions';
import {selectCurrentUnitByLevelId} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';
import {utilSlice} from '#/state/reducers/utilSlice';
import {upgradeCurrentLevelIdV6ToV7} from '#/utils/levels';
import {Log} from '#/utils/LogUtils';
import type {MiniCourseManager} from './index';
import {lessonFinishedStatusMapSelector} from './status';
import {courseTree, updateTrees} from './trees';

export const currentLevelId = () => StoreManager.getInstance().getCurrentLevelId() ?? FIRST_LEVEL;

export function changeCurrentLevel(this: MiniCourseManager, levelId?: number) {
  if (!levelId) return;
  const state = store.getState();
  const unit = selectCurrentUnitByLevelId(state, levelId);
  const miniCourse = {...state.user.miniCourse, currentLevelId: levelId, currentUnitId: unit?.id};
  store.dispatch(updateUser({miniCourse}));
  if (unit) store.dispatch(utilSlice.actions.changeScrolledUnitIndex({levelId, index: unit.index}));
  this.initRecommendCourse();
}

/** The unit to continue with, by default in the current level. */
export function getRecommendCourseData(options: {levelId?: number} = {}): RecommendedUnit | undefined {
  const tree = courseTree();
  if (!tree) return undefined;
  let levelId = options.levelId ?? currentLevelId();
  if (!tree.levels[levelId]) {
    Log.d('debug getRecommendCourseData currentLevelIndex is not exist, index : ', 'id', levelId);
    levelId = upgradeCurrentLevelIdV6ToV7(levelId);
  }

  const state = store.getState();
  const {courseProgressFromServer, lastLocalSectionLogUpdateTimestamp} = state.user;
  const units = unitsOf(tree, levelId);
  const known = newerProgress(courseProgressFromServer?.[levelId], lastLocalSectionLogUpdateTimestamp);
  const index = known
    ? units.findIndex(({node_id}) => node_id === known.max_course_node_id)
    : nextUnitIndex(tree, units, lessonFinishedStatusMapSelector(state));
  // A level without numbered units uses its introductory unit.
  const unitId = known?.max_course_node_id ?? (units[index] ?? unitsOf(tree, levelId, 0)[0])?.node_id;
  return unitId === undefined ? undefined : {unitId, unitIndexInNumberCategory: Math.max(0, index)};
}

// ───── The unit that was entered last, by level ─────

const recentCourses = () =>
  storedRecord<ById<number>>(DataDB.getCurrentUserKey() + STORE_MINI_COURSE_MANAGER_RECENT_COURSE_ID_NEW);

export function setRecentCourseId(courseId: number, levelId = currentLevelId()) {
  DataDB.setUserItemObj(STORE_MINI_COURSE_MANAGER_RECENT_COURSE_ID_NEW, {...recentCourses(), [levelId]: courseId});
  // Notifies subscribers of the course tree.
  updateTrees({});
}

/** Reads by grade index, although `setRecentCourseId` writes by level id. */
export const getRecentCourseId = (key = StoreManager.getInstance().getGradeIndex()): number | undefined =>
  recentCourses()[key ?? 0];
