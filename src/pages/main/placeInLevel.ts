import {unitsOf} from '#/common/rules/home';
import {selectCourseTree, selectCurrentLevelId, selectCurrentUnitByLevelId} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';

/** The current level's numbered units and the kid's place among them, as the store has them now. */
export function placeInLevel() {
  const state = store.getState();
  const tree = selectCourseTree(state);
  const levelId = selectCurrentLevelId(state);
  const unitIds = tree ? unitsOf(tree, levelId).map(({node_id}) => node_id) : [];
  return {tree, levelId, unitIds, current: selectCurrentUnitByLevelId(state, levelId)};
}
