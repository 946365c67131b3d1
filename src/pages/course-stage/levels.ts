import {createSelector} from '@reduxjs/toolkit';
import type {LevelNode} from '#/data/types/course';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';
import {changeUserInfo} from '#/utils/changeUserInfo';

/** In the order in which the tree lists them. */
export const selectLevels = createSelector(
  [selectCourseTree],
  tree => tree?.root.children.flatMap(({level_id}) => tree.levels[level_id] ?? []) ?? [],
);

/** Where the lists open: at the level, or at the first one when the tree has lost it. */
export const placeOfLevel = (levels: LevelNode[], id?: number) =>
  Math.max(
    0,
    levels.findIndex(({level_id}) => level_id === id),
  );

/** The home shows the new level at once; the server hears of a change only. */
export function switchLevel(level: number) {
  if (level !== store.getState().user.miniCourse?.currentLevelId) changeUserInfo({level});
}
