import type {CourseProgress, LessonStatus} from '#/data/types/course';
import {field} from './request';

export const courses = {
  /** `info` is "" for a lesson without a status. */
  getLessonOverview: (lesson_id_list: number[]) =>
    field<{lesson_overview: {lesson_id: number; info: LessonStatus}[]}>(
      `query courseOverview($lesson_id_list: [Int]!) {
        courseOverview {lesson_overview(lesson_id_list: $lesson_id_list) {lesson_id info}}
      }`,
      {lesson_id_list},
    ),

  /** The reply omits levels that the server has no data for. */
  getCourseProgress: (level_ids: number[]) =>
    field<{current_course_data: CourseProgress[]}>(
      `query courseOverview($level_ids: [Int]!) {
        courseOverview {
          current_course_data(level_ids: $level_ids) {level_id course_node_id max_course_node_id update_ts}
        }
      }`,
      {level_ids},
    ),
};
