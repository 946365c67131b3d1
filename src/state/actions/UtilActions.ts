import {createSelector, type Dispatch} from '@reduxjs/toolkit';
import {PixelRatio} from 'react-native';
import {isEqual} from 'es-toolkit';
import {lessonStatus, portraitRows, unitsOf} from '#/common/rules/home';
import {getAppSize, isHdMode} from '#/common/ScreenUtils';
import {applyHomeLook, currentLevelBarStyle, homeItemsOffset} from '#/common/screenRecords';
import {BannerPosition} from '#/data/DataType';
import type {HomeItem, LessonNode, LessonStatus} from '#/data/types/course';
import type {RootState, UtilState} from '#/data/types/store';
import {BannerManager} from '#/managers/BannerManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {hdHomeItemsSelector, MiniCourseManager} from '#/managers/MiniCourseManager';
import {selectCurrentUnitByLevelId} from '#/managers/MiniCourseManager/level';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {utilSlice} from '#/state/reducers/utilSlice';
import {FIRST_LEVEL} from './UserActions';

// ───── The level and the kid's place in it ─────

export const selectCourseTree = (state: RootState) => state.miniCourse?.miniCourseTree;
export const selectCurrentLevelId = (state: RootState) => state.user.miniCourse?.currentLevelId ?? FIRST_LEVEL;

/** The category of the numbered units. */
export function numberCategoryByLevelIdSelector(state: RootState, levelId: number) {
  const tree = selectCourseTree(state);
  const node = tree?.levels[levelId]?.children[1];
  return node && tree.category[node.node_id];
}

/** The level's trial unit, and its first lesson. */
export const selectFreeUnitByLevelId = createSelector(
  [selectCourseTree, (_: RootState, levelId: number) => levelId],
  (tree, levelId) => {
    const freeUnitNodeId = tree && unitsOf(tree, levelId, 0)[0]?.node_id;
    return {freeUnitNodeId, freeLessonId: tree?.courses[freeUnitNodeId ?? 0]?.children[0]?.lesson_id};
  },
);

/** Testers and users on the server's whitelist may open everything in any order. */
export const selectIsAllUnlocked = ({user: {whiteListStatus}}: RootState) =>
  Boolean(whiteListStatus?.is_level_unlock) || EnvManager.getInstance().isUnLockJourney();
/** Another whitelist allows this only for the lessons of the home. */
export const selectIsOrderFree = (state: RootState) =>
  Boolean(state.user.whiteListStatus?.is_home_level_unlock) || selectIsAllUnlocked(state);

// ───── The items of the path ─────

/** Checked once for each tree, not at each change of the store: experiment groups that arrive late cause a new tree. */
export const selectIsV8Home = createSelector(
  [selectCourseTree],
  () => !isHdMode() && UserExpGroupManager.getInstance().checkV8HomeStyleSync(),
);

/** Only the V8 style shows banners: at the path's start, or in the header with the new-banner experiment. */
export const selectBannerPlace = createSelector([selectIsV8Home, selectCourseTree], isV8 => {
  if (!isV8) return undefined;
  return UserExpGroupManager.getInstance().checkNewBanner20250618Sync() ? 'header' : 'path';
});

/** The store's list only signals a change: the manager's is the filtered one that the views show. */
export const selectHasHomeBanners = createSelector(
  [(state: RootState) => state.util.banners],
  () => BannerManager.getInstance().getBanners(BannerPosition.Game).length > 0,
);

/** Must run before the lengths in `homeItemsOffset` are read, because it adapts them to the home's style. */
export function selectFirstItemHeight(state: RootState, _levelId: number) {
  applyHomeLook(selectIsV8Home(state), selectBannerPlace(state) === 'path' && selectHasHomeBanners(state));
  return PixelRatio.roundToNearestPixel(homeItemsOffset.firstItemHeight);
}

/** In the V8 style the first item renders with the height of `selectFirstItemHeight`, not with its own `height`. */
export const selectHomeItemsByLevelId = createSelector(
  [
    numberCategoryByLevelIdSelector,
    selectCourseTree,
    selectCurrentUnitByLevelId,
    selectIsV8Home,
    selectFirstItemHeight,
  ],
  (category, tree, current, isV8): HomeItem[] => {
    if (!category || !tree) return [];
    if (isHdMode()) return hdHomeItemsSelector(category, tree);
    const heights = {...homeItemsOffset, firstItemHeight: homeItemsOffset.underBarHeight};
    return portraitRows(category, tree, heights, current).flatMap(row => {
      const item = {...row, height: PixelRatio.roundToNearestPixel(row.height)};
      const hasDivider = isV8 && item.type === 'firstUnit';
      return hasDivider ? [item, {...item, type: 'unit', height: heights.unitDividerHeight}] : item;
    });
  },
);

// ───── The unit in view ─────

/** Offset of each unit; undefined until the home has shown the level. */
export const selectUnitLocationByLevelId = (state: RootState, levelId: number) =>
  state.util.unitLocationByLevelId[levelId];

/** Distance from the visible start of the list at which a unit counts as the one in view. */
function reach() {
  if (isHdMode()) return getAppSize().width / 2;
  return homeItemsOffset.unitDividerHeight + currentLevelBarStyle.height - homeItemsOffset.levelBarCrossDistance;
}

type Scroll = {isLandScape: boolean; scrollPoint: {x: number; y: number}; levelId: number};

/** Stores -1 while no unit is reached or their places are unknown. Runs for each scroll event. */
export const updateScrolledUnitIndex =
  ({isLandScape, scrollPoint, levelId}: Scroll) =>
  (dispatch: Dispatch, getState: () => RootState) => {
    const position = isLandScape ? scrollPoint.x : scrollPoint.y;
    if (position < 0) return;
    const edge = position + reach();
    const index = selectUnitLocationByLevelId(getState(), levelId)?.findLastIndex(start => start <= edge) ?? -1;
    // Even an action that changes nothing notifies all subscribers of the store.
    if (index === getState().util.scrolledUnitIndexByLevelId[levelId]) return;
    dispatch(utilSlice.actions.changeScrolledUnitIndex({levelId, index}));
  };

// ───── What the kid has reached ─────

/** The status of a lesson, from the stored one and the saved records of its sections. */
export function getLessonGrade(
  sectionData: UtilState['savedCocosData'] | undefined,
  storedStatus: LessonStatus | undefined,
  lesson: LessonNode,
) {
  const {getSectionDataKey} = MiniCourseManager.getInstance();
  const records = lesson.sections.map(({id}) => sectionData?.[getSectionDataKey(lesson.lesson_id, id)] ?? undefined);
  return records.length > 0 ? lessonStatus(lesson, records, storedStatus) : storedStatus || undefined;
}
export {getLessonGrade as lessonGradeFromSections, selectCurrentUnitByLevelId};

/** The numbered units of the current level and its trial unit, each with its lessons. */
function unitsAtHome(state: RootState) {
  const tree = selectCourseTree(state);
  if (!tree) return [];
  const levelId = selectCurrentLevelId(state);
  return [...unitsOf(tree, levelId), ...unitsOf(tree, levelId, 0).slice(0, 1)].map(({node_id}) => ({
    unitId: node_id,
    lessons: (tree.courses[node_id]?.children ?? []).map(({lesson_id}) => tree.lessons[lesson_id]),
  }));
}

/** Copies the records of the current level's sections into the store. */
export const updateSavedCocosData = () => (dispatch: Dispatch, getState: () => RootState) => {
  const {getSectionData, getSectionDataKey} = MiniCourseManager.getInstance();
  const value: UtilState['savedCocosData'] = {};
  for (const lesson of unitsAtHome(getState()).flatMap(({lessons}) => lessons)) {
    for (const {id} of lesson?.sections ?? []) {
      const record = getSectionData(lesson!.lesson_id, id);
      value[getSectionDataKey(lesson!.lesson_id, id)] = Object.keys(record).length ? record : null;
    }
  }
  // A new record would recalculate the status of every lesson in the tree.
  if (!isEqual(value, getState().util.savedCocosData)) dispatch(utilSlice.actions.savedCocosData({key: '', value}));
};

/** The same for the progress of its lessons, unit by unit. */
export const updateSavedGameDataMap = () => (dispatch: Dispatch, getState: () => RootState) => {
  const progressOf = (lesson?: LessonNode) =>
    lesson?.sections?.length
      ? {lesson_id: lesson.lesson_id, ...MiniCourseManager.getInstance().getMiniCourseLessonData(lesson.lesson_id)}
      : {};
  const units = unitsAtHome(getState()).map(({unitId, lessons}) => [unitId, {lessons: lessons.map(progressOf)}]);
  dispatch(utilSlice.actions.updateSavedGameDataMap(Object.fromEntries(units)));
};
