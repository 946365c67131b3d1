import type {ValueOf} from '../../common/ValueOf';

// ───── managers/MiniCourseManager ─────

/** `unitSkipTest` occurs in logs only; no lesson holds such a section. */
export const SectionId = {
  video: 0,
  explore: 1,
  train: 2,
  test: 3,
  report: 4,
  buildUp: 5,
  sprint: 6,
  unitTest: 7,
  unitSkipTest: 8,
} as const;
export type SectionId = ValueOf<typeof SectionId>;

/** Grades of a lesson, the best first. */
export const lessonGrades = ['A+', 'A', 'B+', 'B', 'B-', 'C'] as const;

/** The first of these that a kid finishes on a day is the day's check-in. */
export const closingSections: readonly unknown[] = [SectionId.test, SectionId.sprint, SectionId.unitTest];

/** Stars in the log of a passed `unitSkipTest`. */
export const SKIP_TEST_PASSED = 999;
