import {GLOBAL} from '#/common/Global';
import {openUnitDetail} from '#/pages/home/views/openUnitDetail';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import type {Cases} from '../overlays/Case';

/** The kid's place is the second unit of this level. */
function openList(currentLevelId: number, unitTest: number) {
  store.dispatch(updateUser({miniCourse: {currentLevelId, lessonsFinishedStatus: {[unitTest]: 'A'}}}));
  GLOBAL.navigator.navigate('unit-list');
}

export const units: Cases = {
  UnitList: () => openList(7001, 961),
  'UnitList, fractions': () => openList(7011, 1218),
  CourseDetail: () => openUnitDetail(2101),
  'CourseDetail, fractions': () => openUnitDetail(3101),
  'CourseDetail, unknown': () => openUnitDetail(1),
};
