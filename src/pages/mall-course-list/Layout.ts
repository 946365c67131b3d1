import type {CourseNode, CourseSummary, LessonRef} from '#/data/types/course';

/** Props of both layouts. */
export interface Layout {
  /** Of the category, in order. */
  courses: CourseNode[];
  /** By node id. */
  savedCoursesDataMap: Partial<Record<number, CourseSummary>>;
  /** An `old_course_id`. */
  currentStudyMallCourseId: number;
  title: string;
  /** Lessons open in any order. */
  isUnlocked: boolean;
  lessonClicked(lesson: LessonRef | undefined, lessonIndex: number, course: CourseNode): void;
}
