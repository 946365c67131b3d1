/*
 * Makes cases for skipping a unit and for the end of a unit test. The data comes from the user's
 * real place in the level, so the dialogs name units that exist. It is read when a case is opened.
 */
import {unitTestOf} from '#/common/rules/home';
import type {DialogParams} from '#/data/types/dialogs';
import {placeInLevel} from '#/pages/main/placeInLevel';
import {offerSkip} from '#/pages/main/skipUnit';
import {closeDialog, openDialog} from '#/utils/NavigationUtils';
import type {Cases} from './Case';

/** The unit after the current one. */
function nextUnit() {
  const {tree, unitIds, current} = placeInLevel();
  // With the current unit at index 2 this is `unitIds[3]`. The course tree must be loaded and the
  // current unit must not be the last, or there is no next unit to read from.
  return tree!.courses[unitIds[current!.index + 1]!]!;
}
function skipToNext() {
  const {tree, current} = placeInLevel();
  const to_course_node_id = nextUnit().course_id;
  const to_unit_test_lesson_id = unitTestOf(tree!, to_course_node_id)!;
  return {from_course_node_id: current!.id, to_course_node_id, to_unit_test_lesson_id};
}
/**
 * Takes a function, because the place in the level is not known yet when the module loads.
 */
const finish = (data: () => Extract<DialogParams, {type: 'FinishCourseTest'}>['data']) => () =>
  openDialog({type: 'FinishCourseTest', data: data(), callback: closeDialog});

export const unitTests: Cases = {
  'Unit test, skip': () => offerSkip(nextUnit(), 'home'),
  'Unit test, parent skips': () => openDialog({type: 'ConfirmParentSkip', data: skipToNext()}),
  'Unit test, overwrite': () => openDialog({type: 'OverwriteUnitTestWarning'}),
  'Unit test, sound': () => openDialog({type: 'VolumeWarning'}),
  'Unit test, finished': finish(() => ({currentUnitName: nextUnit().label})),
  'Unit test, last of its level': finish(() => ({currentUnitName: nextUnit().label, nextLevelName: 'L2'})),
  'Unit test, skipped': finish(() => ({targetUnitId: nextUnit().course_id})),
  DiskSpaceWarn: () => openDialog({type: 'DiskSpaceWarn'}),
};
