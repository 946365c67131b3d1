import {createSelector} from '@reduxjs/toolkit';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';
import {changeUserInfo} from '#/utils/changeUserInfo';

/** In the order in which the tree lists them. */
export const selectLevels = createSelector(
  [selectCourseTree],
  tree => tree?.root.children.flatMap(({level_id}) => tree.levels[level_id] ?? []) ?? [],
);

/** The home shows the new level at once; the server hears of a change only. */
export function switchLevel(level: number) {
  if (level !== store.getState().user.miniCourse?.currentLevelId) changeUserInfo({level});
}
