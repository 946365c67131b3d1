import {courseTree} from '../../../content/data/courseTree';
import {base} from '../../../content/data/next';
import {scaleSize} from '#/common/ScreenUtils';
import {MergeActionType} from '#/data/actionTypes';
import {EXP_GROUPS} from '#/data/Enumerations';
import {PackageManager} from '#/managers/PackageManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {utilSlice} from '#/state/reducers/utilSlice';
import {
  getLessonGrade,
  selectFirstItemHeight,
  selectHomeItemsByLevelId,
  updateSavedCocosData,
  updateScrolledUnitIndex,
} from './UtilActions';

const LEVEL = 7001;
const tree = courseTree('zh', base);

/** Sets the user's experiment groups, with the new tree that they cause in the app. */
function join(...groups: string[]) {
  UserExpGroupManager.getInstance()._userExpGroups = groups.map(group => ({exp_name: group.split('/')[0]!, group}));
  store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree: {...tree}}});
}
beforeEach(() => {
  DataDB.init();
  join();
});

test("the home items follow a late change of the home's style, and stay the same object otherwise", () => {
  const items = () => selectHomeItemsByLevelId(store.getState(), LEVEL);
  const units = () =>
    items().flatMap(({type, index, height}) => (type === 'unit' ? [[index, Math.round(height)]] : []));
  const first = () => selectFirstItemHeight(store.getState(), LEVEL);
  const classic = [first(), units()[0]];
  expect(classic).toEqual([items()[0]!.height, [1, Math.round(scaleSize(44))]]);

  join(EXP_GROUPS.V8_HOME_STYLE);
  expect([first(), units()[0]]).toEqual([Math.round(scaleSize(70) + 34), [0, Math.round(scaleSize(50))]]);
  const kept = items();
  store.dispatch(utilSlice.actions.changeIsHomeScrolling(true));
  expect(items()).toBe(kept);
  join();
  expect([first(), units()[0]]).toEqual(classic);
  expect(selectHomeItemsByLevelId(store.getState(), 1)).toEqual([]);
});

test('the unit in view is the last one that has come near the top', () => {
  const scrollTo = (y: number) => {
    store.dispatch(updateScrolledUnitIndex({isLandScape: false, scrollPoint: {x: 0, y}, levelId: LEVEL}));
    return store.getState().util.scrolledUnitIndexByLevelId[LEVEL];
  };
  selectFirstItemHeight(store.getState(), LEVEL);
  expect(scrollTo(10)).toBe(-1);
  store.dispatch(utilSlice.actions.updateUnitLocation({levelId: LEVEL, location: [0, 1000, 2000]}));
  const edge = 1000 - scaleSize(44 + 56 - 28);
  expect([0, edge - 1, edge + 1, 5000, -1].map(scrollTo)).toEqual([0, 0, 1, 2, 2]);
});

test('a lesson is graded by its own saved sections, once all but the report have a star', () => {
  const play = (section: number, star: number) => {
    PackageManager.getInstance().setGamePrivateData(`section_1283_${section}`, 'user_data', {[section]: {star}});
    store.dispatch(updateSavedCocosData());
    return getLessonGrade(store.getState().util.savedCocosData, '', tree.lessons[1283]!);
  };
  expect([play(1, 3), play(2, 3), play(3, 1)]).toEqual([undefined, undefined, 'A']);
  const saved = store.getState().util.savedCocosData;
  store.dispatch(updateSavedCocosData());
  expect(store.getState().util.savedCocosData).toBe(saved);
  expect([saved['1283_4'], saved['10021_1'], saved['311_1']]).toEqual([null, null, undefined]);
  expect(getLessonGrade(saved, 'skipped', tree.lessons[1283]!)).toBe('skipped');
});
