import type {CourseNode, LessonRef} from '#/data/types/course';
import {readyNavigator} from '#/utils/NavigationUtils';

/** The page before the final test of a course whose lessons are engine projects. */
export function openExam({lesson_id, config}: LessonRef, {course_id}: CourseNode) {
  const exam = {type: 'course', isFinishTest: false, config, courseId: course_id, lessonId: lesson_id} as const;
  readyNavigator()?.navigate('ChapterTestOld', exam);
}
