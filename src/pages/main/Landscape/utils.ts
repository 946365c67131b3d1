import {scaleSize} from '#/common/ScreenUtils';
import {unitsOf} from '#/common/rules/home';
import type {CourseTree} from '#/data/types/course';
import {selectCourseTree, selectCurrentLevelId} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';

// Positions on the strip are computed from the tree alone; nothing is measured.

export const getLessonSize = () => ({LESSON_WIDTH: scaleSize(203.5), LESSON_HEIGHT: scaleSize(288)});
export const categoryMarginLeft = (index: number) => scaleSize(index === 0 ? 30 : 75);
export const courseMarginLeft = (index: number) => scaleSize(index === 0 ? 0 : 75);
export const lessonMarginLeft = (index: number) => scaleSize(index === 0 ? 0 : 25);

/** From one card's left edge to the next one's. */
const lessonStep = () => getLessonSize().LESSON_WIDTH + lessonMarginLeft(1);

export interface PlacedUnit {
  courseId: number;
  /** Its index among the numbered units; -1 for the others. */
  unitIndex: number;
  /** Before its first card. */
  gap: number;
  /** Left edge of the unit's first card, and right edge of its last. */
  left: number;
  right: number;
}

const NUMBERED = 1;

/** The units of all the level's categories, from left to right. */
export function placeUnits(tree: CourseTree | undefined, levelId: number) {
  const placed: PlacedUnit[] = [];
  let x = 0;
  tree?.levels[levelId]?.children.forEach((_, category) => {
    x += categoryMarginLeft(category);
    unitsOf(tree, levelId, category).forEach(({node_id: courseId}, index) => {
      const left = x + courseMarginLeft(index);
      const count = tree.courses[courseId]?.children.length ?? 0;
      x = count ? left + count * lessonStep() - lessonMarginLeft(1) : left;
      const gap = left - (placed.at(-1)?.right ?? 0);
      placed.push({courseId, unitIndex: category === NUMBERED ? index : -1, gap, left, right: x});
    });
  });
  return placed;
}

/** The left edge of a lesson's card in the current level; for a unit that is not there, the end of the last one. */
export function calculateRecommendPageX(recommend?: {courseId: number; currentLessonIndex: number}) {
  const state = store.getState();
  const units = placeUnits(selectCourseTree(state), selectCurrentLevelId(state));
  const unit = units.find(({courseId}) => courseId === recommend?.courseId);
  return unit && recommend ? unit.left + recommend.currentLessonIndex * lessonStep() : (units.at(-1)?.right ?? 0);
}

/** The scroll offset at which the card at `x` is in the middle of a window of this width. */
export const offsetOfCard = (x: number, width: number) => Math.max(0, x + (getLessonSize().LESSON_WIDTH - width) / 2);

/** -1 while that card's middle is left of the window, 1 while it is right of it. */
export function sideOfCard(x: number, offset: number, width: number) {
  const middle = x + getLessonSize().LESSON_WIDTH / 2 - offset;
  if (middle < 0) return -1;
  return middle > width ? 1 : 0;
}
