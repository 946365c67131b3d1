import type {CourseSummary, PlayedLesson} from '#/data/types/course';

// ───── Lessons ─────

/** Lessons open up to the first unfinished one, and all of them once the course is done. */
export function isOpen(lessonIndex: number, summary: CourseSummary | undefined, isUnlocked: boolean) {
  if (isUnlocked || lessonIndex === 0) return true;
  return summary !== undefined && (summary.currentLessonIndex === -1 || lessonIndex <= summary.currentLessonIndex);
}

export type LessonLook = 'done' | 'current' | 'open' | 'locked';
export function lookOf({levelData}: PlayedLesson, lessonIndex: number, summary: CourseSummary, isUnlocked: boolean) {
  if (levelData?.complete_lesson || levelData?.is_finished) return 'done';
  if (lessonIndex === summary.currentLessonIndex) return 'current';
  return isOpen(lessonIndex, summary, isUnlocked) ? 'open' : 'locked';
}

/** In percent. A final test has no stages to count. */
export function progressOf({levelData = {}}: PlayedLesson) {
  const {totalLevelCount: total = 0, finishLevelCount: finished = 0} = levelData;
  if (levelData.complete_lesson || levelData.is_finished) return 100;
  return total ? Math.min(100, (100 * finished) / total) : 0;
}

// ───── Courses ─────

const NONE = -1;
type Studied = {current: number; finished: number[]};

/**
 * The current course: the stored one until it is done, then the first unfinished one; if there is none, the one that
 * was finished last. Ids are `old_course_id`. `order`: all courses of the mall; `done`: those found to be finished.
 */
export function settleCourse(order: number[], stored: Studied, done: ReadonlySet<number>): Studied {
  const finished = [...stored.finished];
  const choose = () => order.find(id => !finished.includes(id)) ?? finished.findLast(id => order.includes(id)) ?? NONE;
  // An empty order means that the mall could not be loaded.
  let current = !order.length || order.includes(stored.current) ? stored.current : choose();
  while (done.has(current)) {
    if (!finished.includes(current)) finished.push(current);
    const next = choose();
    if (next === current) break;
    current = next;
  }
  return {current, finished};
}
