import {portraitRows} from '#/common/rules/home';
import {applyHomeLook, homeItemsOffset} from '#/common/screenRecords';
import type {CourseTree, CurrentUnit} from '#/data/types/course';
import {cardTop, isLessonItem, layOutPath, offsetShowing} from './pathLayout';

const kinds = ['normal', 'normal', 'normal', 'calculate', 'normal', 'course_test'];
const tree = {
  courses: {1: {children: kinds.map((_, lesson_id) => ({lesson_id}))}},
  lessons: kinds.map(lesson_type => ({lesson_type})),
} as unknown as CourseTree;

/** The upper edges of the unit's cards while one of its lessons is the current one. */
function cardsWith(index: number) {
  applyHomeLook(false);
  const current = {id: 1, lesson: {index}} as CurrentUnit;
  const items = portraitRows({node_id: 0, children: [{node_id: 1}]}, tree, homeItemsOffset, current);
  const {rows} = layOutPath(items, 0);
  return items.flatMap((item, i) => (isLessonItem(item) ? Math.round(rows[i]!.offset + cardTop(item)) : []));
}

test.each([0, 1, 2, 3, 5])('the cards stay where they are when lesson %i becomes the current one', index => {
  expect(cardsWith(index)).toEqual(cardsWith(-1));
});

test.each([
  ['to the middle of what is not covered', 1000, 610],
  ['not beyond the end', 2950, 2200],
  ['not before the start', 100, 0],
  ['not to where the header is half gone', 430, 0],
])('the path scrolls %s', (_, place, offset) => {
  expect(offsetShowing(place, {height: 800, coveredTop: 80, coveredBottom: 100, dockHeight: 80}, 3000)).toBe(offset);
});
