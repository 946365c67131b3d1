import {unitTestOf} from '#/common/rules/home';
import type {CourseNode} from '#/data/types/course';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {toast} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {closeDialog, openDialog} from '#/utils/NavigationUtils';
import {placeInLevel} from './placeInLevel';
import {homeFinishMark} from './Utils';

/** Offers the test for skipping to a later unit of the current level. The unit list closes before it starts. */
export function offerSkip(unit: CourseNode, enter_from: 'onLessonClicked' | 'home' | 'unit-list') {
  const {tree, levelId, unitIds, current} = placeInLevel();
  if (!tree || !current) return;
  const to_course_node_id = unit.course_id;
  const to_unit_test_lesson_id = unitTestOf(tree, to_course_node_id);
  if (!to_unit_test_lesson_id) {
    toast(byLang(`《${unit.label}》没有算力测试`, `“${unit.label}” has no unit test`));
    return;
  }
  openDialog({
    type: 'SkipUnitWarning',
    data: {
      index: unitIds.indexOf(to_course_node_id),
      from_course_node_id: current.id,
      to_course_node_id,
      to_unit_test_lesson_id,
    },
    callback(isParent) {
      AnalyticsModule.appClick({
        enter_from,
        $element_name: 'skip_unit_test_start',
        from: String(current.id),
        to_course_node_id,
        ...(enter_from === 'home' && {$element_type: isParent ? 'parent' : ''}),
      });
      if (enter_from === 'unit-list') closeDialog();
      CocosPackageManager.getInstance().runCourseSkipUnitTest(levelId, current.id, to_course_node_id);
      // Also clears the lesson, which a cancelled unit test leaves here.
      Object.assign(homeFinishMark, {unit, lesson: undefined});
    },
  });
}

/** For testers who have unlocked all levels, so that there is nothing to skip. */
export const toastUnlocked = () =>
  toast(byLang('Pipo工具箱《学习之旅关卡全开》已生效', 'Pipo toolbox: all levels of the journey are open'));

/** For the "skip to here" mark of the unit after the current one. */
export function skipToNextUnitTest(isAsked: boolean) {
  if (!isAsked) return;
  if (EnvManager.getInstance().isUnLockJourney()) {
    toastUnlocked();
    return;
  }
  const {tree, unitIds, current} = placeInLevel();
  const next = current && tree?.courses[unitIds[current.index + 1] ?? 0];
  if (next && store.getState().user.openUnitTest) offerSkip(next, 'home');
}
