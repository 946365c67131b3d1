import type {
  CourseNode,
  CourseTree,
  LessonKind,
  LessonNode,
  LessonSection,
  LessonStatus,
  LevelNode,
} from '#/data/types/course';
import {
  gradeLesson,
  landscapeRows,
  lessonStatus,
  nextUnitIndex,
  portraitRows,
  unitsOf,
  withStarsOfStages,
} from './home';

/** One level with the given units. Lessons are numbered from 1 on, units from 100. */
function treeOf(...units: LessonKind[][]) {
  const tree: CourseTree = {version: 1, root: {children: []}, levels: {}, category: {}, courses: {}, lessons: {}};
  let count = 0;
  const children = units.map((kinds, i) => {
    const lessons = kinds.map(lesson_type => {
      const lesson_id = ++count;
      tree.lessons[lesson_id] = {lesson_id, lesson_type} as LessonNode;
      return {lesson_id};
    });
    tree.courses[100 + i] = {children: lessons} as CourseNode;
    return {node_id: 100 + i};
  });
  tree.category[2] = {node_id: 2, children};
  tree.levels[7001] = {children: [{node_id: 1}, {node_id: 2}]} as LevelNode;
  return tree;
}

test('a lesson is graded by its stars', () => {
  const grades = [4, 5, 6, 7, 8, 9].map(stars => gradeLesson({}, [{star: 2}, {}, undefined, {star: stars - 2}]));
  expect(grades).toEqual(['B-', 'B', 'B', 'A', 'A', 'A+']);
});

test.each<[stored: LessonStatus, stars: number[], LessonStatus, LessonKind]>([
  ['B', [3, 3, 3], 'A+', 'normal'],
  ['A+', [1, 1, 1], 'A+', 'normal'],
  ['B', [3, 3, 0], 'B', 'normal'],
  ['history_completed', [1, 1, 1], 'B-', 'normal'],
  ['', [3, 3, 1], 'A', 'normal'],
  // For a unit test, the newest result counts.
  ['C', [3], 'C', 'course_test'],
  ['skipped', [3], 'skipped', 'course_test'],
])('a lesson with the status "%s" and sections with %j stars has "%s"', (stored, stars, status, lesson_type) => {
  const sections = stars.map((_, i) => ({id: i + 1}));
  const records = stars.map(star => ({star, levels: [{detail: '[{"is_success": true, "duration": 1}]'}]}));
  expect(lessonStatus({sections, lesson_type} as LessonNode, records, stored)).toBe(status);
});

test('a section whose stages were played on two phones has the stars of all', () => {
  const section = {children: [1, 2].map(level_id => ({level_id}))} as LessonSection;
  const [one, other] = [
    {id: 1, star: 3},
    {id: 2, star: 2},
  ];
  const records = [
    {levels: [one]},
    {levels: [one, other]},
    {star: 1, levels: [one, other]},
    {star: 3, levels: [other]},
  ];
  expect(records.map(record => withStarsOfStages(section, record).star)).toEqual([undefined, 3, 3, 3]);
});

const gradeTest = (detail?: string, max_speed?: number) =>
  gradeLesson({lesson_type: 'course_test', max_speed}, [{star: 3}], detail);

test.each([
  [9, 60, undefined, 'A+'],
  [9, 90, undefined, 'A'],
  [9, 90, 4, 'A+'],
  [9, 0, undefined, 'A+'],
  [7, 10, undefined, 'B+'],
  [6, 10, undefined, 'B'],
  [5, 10, undefined, 'C'],
])('a unit test with %d of 10 right in %d seconds, at a speed of %s: %s', (right, seconds, speed, grade) => {
  const answers = Array.from({length: 10}, (_, i) => ({is_success: i < right, duration: seconds / right}));
  expect(gradeTest(JSON.stringify(answers), speed)).toBe(grade);
});

test('a unit test without answers, and one with an unreadable record', () => {
  const details = ['[]', '{"is_success": true}', '[{"is_succ', undefined];
  expect(details.map(detail => gradeTest(detail))).toEqual(['C', undefined, undefined, undefined]);
});

test.each([
  ['nothing yet', {}, 0],
  ['a lesson of the second unit', {4: 'B'}, 1],
  ['a test with a result', {1: 'A', 3: 'C'}, 1],
  ['a skipped test', {3: 'A', 5: 'skipped'}, 1],
  ['a result before a later lesson', {3: 'A', 4: 'skipped'}, 1],
  ['the last test', {6: 'B'}, 2],
] as const)('the next unit after %s', (_, statuses, index) => {
  const tree = treeOf(['normal', 'normal', 'course_test'], ['normal', 'course_test'], ['course_test']);
  expect(nextUnitIndex(tree, unitsOf(tree, 7001), statuses)).toBe(index);
});

test('rows of the landscape home', () => {
  const tree = treeOf(['normal', 'normal', 'course_test'], ['calculate'], []);
  const heights = {
    firstItemHeight: 1,
    unitDividerHeight: 2,
    itemHeight: 10,
    lessonDividerHeight: 5,
    itemEnhanceMargin: 7,
  };
  const rows = landscapeRows(tree.category[2]!, tree, heights);
  expect(rows.map(({type, index, height}) => [type, index, height])).toEqual([
    ['firstUnit', 0, 1],
    ['firstInUnit', 0, 10],
    ['lesson', 1, 15],
    ['calculate', 2, 17],
    ['unit', 1, 2],
    ['calculate', 0, 17],
    ['unit', 2, 2],
  ]);
  expect(rows[5]).toMatchObject({lesson_id: 4, unitIndex: 1, length: 1, course_node_id: 101});
});

test.each([
  [0, 'currentFirstInUnit 131, currentNext 100, calculate 140, lesson 111, lastInUnit 131'],
  [1, 'firstInUnit 120, current 122, currentNextCalculate 129, lesson 111, lastInUnit 131'],
  [2, 'firstInUnit 120, currentPrevious 111, currentCalculate 151, currentNext 100, lastInUnit 131'],
  [4, 'firstInUnit 120, lesson 111, calculate 140, currentPrevious 111, currentLastInUnit 131'],
  [-1, 'firstInUnit 120, lesson 111, calculate 140, lesson 111, lastInUnit 131'],
])('rows of the portrait home while lesson %d of the second unit is current', (index, expected) => {
  const tree = treeOf(['calculate'], ['normal', 'normal', 'calculate', 'course_test', 'calculate']);
  const lengths = {itemHeight: 100, lessonDividerHeight: 11, unitPadding: 20, itemEnhanceMargin: 40};
  const current = {id: 101, index: 1, lesson: {id: 0, index, section: {index: 0, level: {index: 0}}}};
  const rows = portraitRows(tree.category[2]!, tree, {...lengths, firstItemHeight: 5, unitDividerHeight: 7}, current);
  expect(rows.map(({type, height}) => `${type} ${height}`).join(', ')).toBe(
    `firstUnit 5, firstInUnit 120, unit 7, ${expected}`,
  );
});
