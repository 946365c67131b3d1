import {CourseType, LessonType} from '#/data/DataType';
import {decideLessonTap, type Decision, type Known, type Tap} from './lessonTap';

/** The current lesson is the third one of the second unit. */
const known: Known = {current: {unitIndex: 1, lessonIndex: 2}, isOrderFree: false, statuses: {}, isFinished: false};
const unitDone = {current: {unitIndex: 1, lessonIndex: -1}};
const free = {isOrderFree: true};
const savedLessons = [{lesson_id: 1}, {}, {lesson_id: 3}, {}];

type Tapped = Partial<Tap['lesson']> & {courseType?: CourseType};
const unitTest: Tapped = {lesson_type: 'course_test'};
const report: Tapped = {lesson_for_study_report: true};
const extended: Tapped = {courseType: CourseType.SPACE};
const startTest = (isRepeated: boolean, isCelebrated: boolean) =>
  ({to: 'start test', isRepeated, isCelebrated}) as const;

test.each<[string, [unit: number, lesson: number], Tapped, Partial<Known>, Decision | Decision['to']]>([
  ['the current lesson', [1, 2], {}, {}, 'open lesson'],
  ['a late lesson of an earlier unit', [0, 6], {}, {}, 'open lesson'],
  ['a lesson outside the numbered units', [-1, 6], {}, {}, 'open lesson'],
  ['the next lesson', [1, 3], {}, {}, 'refuse'],
  ['an early lesson of a later unit', [2, 1], {}, {}, 'refuse'],
  ['a test that is not reached yet', [1, 5], unitTest, {}, 'refuse'],
  ['a later lesson when the order is free', [2, 1], {}, free, 'open lesson'],
  ['a later lesson when the current unit is done', [2, 1], {}, unitDone, 'open lesson'],

  ['the first lesson of a later unit', [3, 0], {}, {}, 'offer skip'],
  ['the same when the order is free', [2, 0], {}, free, 'offer skip'],
  ['the same when the current unit is done', [2, 0], {}, unitDone, 'offer skip'],
  ['the first lesson of the current unit', [1, 0], {}, {}, 'open lesson'],

  ['a report too early', [0, 3], report, {savedLessons, statuses: {1: 'A'}}, {to: 'name unfinished', lessonIndex: 2}],
  ['a report of finished lessons', [0, 3], report, {savedLessons, statuses: {1: 'A', 3: 'skipped'}}, 'open report'],
  ['a report of a unit of which nothing is saved', [0, 3], report, {}, 'open report'],
  ['a report of an extended unit', [-1, 3], {...report, ...extended}, {savedLessons}, 'open report'],

  ['a lesson of an extended unit', [-1, 1], {...unitTest, ...extended}, {}, 'start game'],
  ['its final test', [-1, 3], {...extended, type: LessonType.Exam}, {}, 'open exam'],

  ['the test of the current unit', [1, 2], unitTest, {}, startTest(false, true)],
  ['a test once more', [1, 2], unitTest, {isFinished: true}, startTest(true, false)],
  ['the test of another unit', [0, 5], unitTest, {}, startTest(false, false)],
])('a tap on %s', (_, [unitIndex, lessonIndex], {courseType = CourseType.NUMBER, ...lesson}, facts, decision) => {
  const tap = {lesson: {lesson_id: 9, ...lesson}, place: {unitIndex, lessonIndex}, courseType};
  expect(decideLessonTap({...known, ...facts}, tap)).toEqual(typeof decision === 'string' ? {to: decision} : decision);
});

test('a tap on a lesson that is not in the tree does nothing, but can still skip to its unit', () => {
  const tap = (unitIndex: number) => ({place: {unitIndex, lessonIndex: 0}, courseType: CourseType.NUMBER});
  expect([1, 2].map(unit => decideLessonTap(known, tap(unit)).to)).toEqual(['do nothing', 'offer skip']);
});
