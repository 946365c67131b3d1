import {createSelector} from '@reduxjs/toolkit';
import type {LevelNode} from '#/data/types/course';
import {changeUserInfo} from '#/flows/changeUserInfo';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';

/** In the order in which the tree lists them. */
export const selectLevels = createSelector(
  [selectCourseTree],
  tree => tree?.root.children.flatMap(({level_id}) => tree.levels[level_id] ?? []) ?? [],
);

/** Index of the level at which the lists open; 0 if the tree no longer has the level. */
export const placeOfLevel = (levels: LevelNode[], id?: number) =>
  Math.max(
    0,
    levels.findIndex(({level_id}) => level_id === id),
  );

/** Updates the store at once and sends the level to the server. Does nothing if it is the current level. */
export function switchLevel(level: number) {
  if (level !== store.getState().user.miniCourse?.currentLevelId) changeUserInfo({level});
}
