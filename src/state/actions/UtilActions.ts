import {createSelector} from '@reduxjs/toolkit';
import {newerProgress, nextUnitIndex, unitsOf} from '#/common/rules/home';
import type {CurrentUnit} from '#/data/types/course';
import type {RootState} from '#/data/types/store';
import {MiniCourseManager, lessonFinishedStatusMapSelector} from '#/managers/MiniCourseManager';

/** Where the kid goes on in a level: nothing for a level without units. The server may know of a later unit. */
export const selectCurrentUnitByLevelId = createSelector(
  [
    (state: RootState) => state.miniCourse?.miniCourseTree,
    ({user}: RootState, levelId: number) =>
      newerProgress(user.courseProgressFromServer?.[levelId], user.lastLocalSectionLogUpdateTimestamp),
    // That module needs this one too: neither looks at the other while it loads.
    (state: RootState) => lessonFinishedStatusMapSelector(state),
    (_: RootState, levelId: number) => levelId,
  ],
  (tree, progress, statuses, levelId): CurrentUnit | undefined => {
    console.debug('selectCurrentUnitByLevelId', `Selector for item ID: ${levelId} is recomputing...`);
    if (!tree) return undefined;
    const units = unitsOf(tree, levelId);
    const index = Math.max(
      units.findIndex(({node_id}) => node_id === progress?.max_course_node_id),
      nextUnitIndex(tree, units, statuses),
    );
    const id = units[index]?.node_id ?? 0;
    const lessons = tree.courses[id]?.children ?? [];
    const done = lessons.findLastIndex(({lesson_id}) => (statuses[lesson_id] || 'skipped') !== 'skipped');
    const next = done + 1 < lessons.length ? done + 1 : -1;
    const lessonId = lessons.at(next)?.lesson_id;
    if (!lessonId) return undefined;

    const place = MiniCourseManager.getInstance().getMiniCourseLessonData(lessonId);
    const section = {index: place.currentSectionIndexInLesson, level: {index: place.currentLevelIndexInSection}};
    return {id, index, lesson: {id: lessonId, index: next, section}};
  },
);
