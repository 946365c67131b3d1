import {unitTestOf} from '#/common/rules/home';
import type {DialogParams} from '#/data/types/dialogs';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {onUserLeave} from '#/service/userChange';
import {openDialog, readyNavigator} from '#/utils/NavigationUtils';
import {placeInLevel} from './placeInLevel';
import {homeFinishMark, homeUtils} from './Utils';

const clearMarks = () => void Object.assign(homeFinishMark, {unit: undefined, lesson: undefined});
// The next kid may have a grade of their own for the same test.
onUserLeave(clearMarks);

/** The dialog for the test that was started on the home. While the test has no result, the marks are kept. */
function dueCelebration(): DialogParams | undefined {
  const {unit, lesson} = homeFinishMark;
  const {tree, levelId, unitIds} = placeInLevel();
  const testId = unit && tree && unitTestOf(tree, unit.course_id);
  if (!testId) return undefined;
  const courses = MiniCourseManager.getInstance();
  const status = courses.getLessonFinishedStatus(testId);
  const isSkip = !lesson;
  if (isSkip ? status !== 'skipped' : !courses.checkLessonStatusHasGrade(status)) return undefined;

  const isLastUnit = unit.course_id === unitIds.at(-1);
  return {
    type: 'FinishCourseTest',
    data: isSkip
      ? {targetUnitId: unit.course_id}
      : {currentUnitName: unit.label, nextLevelName: isLastUnit ? tree.levels[levelId + 1]?.label : undefined},
    callback({targetUnitId}: {targetUnitId?: number}) {
      // The button to the next level is at the end. The next unit is already in view.
      if (!targetUnitId && isLastUnit) homeUtils.scrollToEnd?.();
    },
  };
}

/** Popups wait while this is true, because they would cover the celebration. The focus after it shows them. */
export const isTestCelebrationDue = () => Boolean(dueCelebration());

function celebrate() {
  // Would replace a dialog opened at this focus. Closing that dialog focuses the home again.
  if (readyNavigator()?.getCurrentRoute()?.name === 'dialog') return;
  const celebration = dueCelebration();
  if (!celebration) return;
  openDialog(celebration);
  clearMarks();
}

/** Celebrates a unit test or skip test that was started on the home, when the kid returns with its result. */
export function useTestCelebration() {
  useWhileFocused(() => {
    const {unit} = homeFinishMark;
    // The check of an earlier focus may have celebrated it already.
    if (unit) setTimeout(() => homeFinishMark.unit === unit && celebrate(), 200);
  }, []);
}
