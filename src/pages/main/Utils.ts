import type {CourseNode, LessonNode} from '#/data/types/course';

export {
  currentLevelBarStyle,
  homeFinishMark,
  homeItemsOffset,
  homeUtils,
  mainUtils,
  lessonFinishedStatusImageMap,
  unitNameHeight,
} from '#/common/screenRecords';

/** A tap on a lesson of the home; `lessonIndex` is its place in the unit. */
export type OnLessonClicked = (lesson: LessonNode | undefined, lessonIndex: number, unit: CourseNode) => void;
