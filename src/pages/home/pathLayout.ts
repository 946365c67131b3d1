import {clamp} from 'es-toolkit';
import {homeItemsOffset} from '#/common/screenRecords';
import type {HomeItem, HomeLessonItem} from '#/data/types/course';

export const isLessonItem = (item: HomeItem): item is HomeLessonItem => 'lesson_id' in item;

/** How far the panel of a calculation lesson reaches above and below its card. */
export const panelRim = () => (homeItemsOffset.itemEnhanceMargin - homeItemsOffset.lessonDividerHeight) / 2;

export const hasPanel = ({type}: HomeLessonItem) =>
  type === 'calculate' || type === 'currentCalculate' || type === 'currentNextCalculate';

/** Distance from the row's upper edge to its card. */
export function cardTop(item: HomeLessonItem) {
  const {itemHeight, lessonDividerHeight, unitPadding} = homeItemsOffset;
  const {type, height} = item;
  const isLast = type === 'lastInUnit' || type === 'currentLastInUnit';
  const keepsGap = type === 'current' || type === 'currentFirstInUnit' || type === 'currentCalculate';
  const below = (isLast ? unitPadding : 0) + (keepsGap ? lessonDividerHeight : 0) + (hasPanel(item) ? panelRim() : 0);
  // A row's height is rounded to pixels, a card's is not.
  return Math.max(0, height - itemHeight - below);
}

/** Positions of the rows, the units and the current lesson. The first row is rendered `firstItemHeight` high. */
export function layOutPath(items: HomeItem[], firstItemHeight: number, currentLessonId?: number) {
  const rows: {index: number; offset: number; length: number}[] = [];
  /** By the unit's index. */
  const unitOffsets: number[] = [];
  let lessonMiddle = 0;
  let offset = 0;
  for (const [index, item] of items.entries()) {
    const length = item.type === 'firstUnit' ? firstItemHeight : item.height;
    rows.push({index, offset, length});
    if (!isLessonItem(item)) unitOffsets[item.index] = offset;
    else if (item.lesson_id === currentLessonId) lessonMiddle = offset + cardTop(item) + homeItemsOffset.itemHeight / 2;
    offset += length;
  }
  return {rows, rowsHeight: offset, unitOffsets, lessonMiddle};
}

export const rowAt = (rows: {offset: number}[], y: number) =>
  Math.max(
    0,
    rows.findLastIndex(({offset}) => offset <= y),
  );

export type Viewport = {
  height: number;
  /** Heights that the level bar and the tab bar cover. */
  coveredTop: number;
  coveredBottom: number;
  /** Scroll distance over which the level bar replaces the header; 0 without a header. */
  dockHeight: number;
};

/** The range of scroll offsets at which a position in the content is visible. */
export const rangeShowing = (place: number, {height, coveredTop, coveredBottom}: Viewport) => ({
  start: place - height + coveredBottom,
  end: place - coveredTop,
});

/** The scroll offset that centres a position, but never leaves the header half hidden. */
export function offsetShowing(place: number, viewport: Viewport, contentHeight = Infinity) {
  const {start, end} = rangeShowing(place, viewport);
  const offset = clamp((start + end) / 2, 0, Math.max(0, contentHeight - viewport.height));
  return offset < viewport.dockHeight ? 0 : offset;
}
