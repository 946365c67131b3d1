import {isAheadOf, type LessonPlace} from '#/common/rules/home';
import {CourseType, LessonType} from '#/data/DataType';
import type {ById} from '#/data/types/ById';
import type {CourseNode, LessonNode, LessonStatus} from '#/data/types/course';

export interface Tap {
  lesson?: Pick<LessonNode, 'lesson_id' | 'lesson_type' | 'type' | 'lesson_for_study_report'>;
  place: LessonPlace;
  courseType: CourseNode['course_type'];
}

/** What is known at the moment of a tap. */
export interface Known {
  current: LessonPlace;
  isOrderFree: boolean;
  statuses: ById<LessonStatus>;
  /** One for each lesson of the tapped unit, empty for those that have nothing to finish. */
  savedLessons?: {lesson_id?: number}[];
  /** The tapped lesson has a grade, or was completed in an older version of the app. */
  isFinished: boolean;
}

export type Decision =
  | {to: 'refuse' | 'offer skip' | 'open report' | 'open exam' | 'start game' | 'open lesson' | 'do nothing'}
  /** The report has to wait for the lesson at this place of the unit. */
  | {to: 'name unfinished'; lessonIndex: number}
  | {to: 'start test'; isRepeated: boolean; isCelebrated: boolean};

/** What a tap on a lesson of the home does. The first rule that fits counts. */
export function decideLessonTap(known: Known, {lesson, place, courseType}: Tap): Decision {
  const {current, isOrderFree, statuses, savedLessons = [], isFinished} = known;
  if (!isOrderFree && isAheadOf(current, place)) return {to: 'refuse'};
  if (place.unitIndex > current.unitIndex && place.lessonIndex === 0) return {to: 'offer skip'};
  if (!lesson) return {to: 'do nothing'};

  const isExtended = courseType === CourseType.SPACE;
  if (lesson.lesson_for_study_report) {
    const lessonIndex = isExtended ? -1 : savedLessons.findIndex(({lesson_id}) => lesson_id && !statuses[lesson_id]);
    return lessonIndex < 0 ? {to: 'open report'} : {to: 'name unfinished', lessonIndex};
  }
  if (isExtended) return {to: lesson.type === LessonType.Exam ? 'open exam' : 'start game'};
  if (lesson.lesson_type !== 'course_test') return {to: 'open lesson'};
  return {to: 'start test', isRepeated: isFinished, isCelebrated: !isFinished && place.unitIndex === current.unitIndex};
}
