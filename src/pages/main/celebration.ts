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

/** The dialog for the test that was begun on the home. One without its result keeps the marks for a later look. */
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
      // The way to the next level lies there. The next unit is in view by itself.
      if (!targetUnitId && isLastUnit) homeUtils.scrollToEnd?.();
    },
  };
}

/** Popups would cover it. Its closing brings the next focus, and with that the popups. */
export const isTestCelebrationDue = () => Boolean(dueCelebration());

function celebrate() {
  // It would replace a dialog that this focus has opened. Closing that one brings the next focus.
  if (readyNavigator()?.getCurrentRoute()?.name === 'dialog') return;
  const celebration = dueCelebration();
  if (!celebration) return;
  openDialog(celebration);
  clearMarks();
}

/** A unit test or skip test that was begun on the home is celebrated when the kid is back with its result. */
export function useTestCelebration() {
  useWhileFocused(() => {
    const {unit} = homeFinishMark;
    // The check of an earlier focus may have celebrated it already.
    if (unit) setTimeout(() => homeFinishMark.unit === unit && celebrate(), 200);
  }, []);
}
