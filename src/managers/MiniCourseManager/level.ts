import {createSelector} from '@reduxjs/toolkit';
import {isEqual} from 'es-toolkit';
import {newerProgress, nextUnitIndex, unitsOf} from '#/common/rules/home';
import {STORE_MINI_COURSE_MANAGER_RECENT_COURSE_ID_NEW} from '#/common/StorageKeys';
import type {ById} from '#/data/types/ById';
import type {CurrentUnit, RecommendedUnit} from '#/data/types/course';
import type {RootState} from '#/data/types/store';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {upgradeCurrentLevelIdV6ToV7} from '#/service/levels';
import {storedRecord} from '#/service/storedRecords';
import {updateUser} from '#/state/actions/UserActions';
import {courseTree, currentLevelId, updateTrees} from '#/state/courses';
import {store} from '#/state/DataStore';
import {utilSlice} from '#/state/reducers/utilSlice';
import {Log} from '#/utils/LogUtils';
import type {MiniCourseManager} from './index';
import {getMiniCourseLessonData, lessonFinishedStatusMapSelector} from './status';

/**
 * The unit and lesson with which the kid continues in a level; undefined for a level without units. The server may know
 * of a later unit.
 */
export const selectCurrentUnitByLevelId = createSelector(
  [
    (state: RootState) => state.miniCourse?.miniCourseTree,
    ({user}: RootState, levelId: number) =>
      newerProgress(user.courseProgressFromServer?.[levelId], user.lastLocalSectionLogUpdateTimestamp),
    lessonFinishedStatusMapSelector,
    (_: RootState, levelId: number) => levelId,
  ],
  (tree, progress, statuses, levelId): CurrentUnit | undefined => {
    console.debug('selectCurrentUnitByLevelId', `Selector for item ID: ${levelId} is recomputing...`);
    if (!tree) return undefined;
    const units = unitsOf(tree, levelId);
    const index = Math.max(
      units.findIndex(({node_id}) => node_id === progress?.max_course_node_id),
      nextUnitIndex(tree, units, statuses),
    );
    const id = units[index]?.node_id ?? 0;
    const lessons = tree.courses[id]?.children ?? [];
    const done = lessons.findLastIndex(({lesson_id}) => (statuses[lesson_id] || 'skipped') !== 'skipped');
    const next = done + 1 < lessons.length ? done + 1 : -1;
    const lessonId = lessons.at(next)?.lesson_id;
    if (!lessonId) return undefined;

    const place = getMiniCourseLessonData(lessonId);
    const section = {index: place.currentSectionIndexInLesson, level: {index: place.currentLevelIndexInSection}};
    return {id, index, lesson: {id: lessonId, index: next, section}};
  },
  {
    // Most changes of records don't change the kid's place. A new object would render the whole path again.
    memoizeOptions: {resultEqualityCheck: isEqual},
  },
);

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
