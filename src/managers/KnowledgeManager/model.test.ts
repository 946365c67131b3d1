import {LearningType, ProblemSetLogType} from '#/data/DataType';
import type {ProblemSetLog} from '#/data/types/practice';
import {DataDB} from '#/service/DataDB';
import {finish, startPractice} from '#/testing/practice';
import {KnowledgeManager} from '.';

const practice = KnowledgeManager.getInstance();
/** Adds the batches one after the other. Returns what the last one has changed. */
const fold = (...batches: ProblemSetLog[][]) => batches.map(practice.updateData).at(-1);

beforeEach(async () => {
  DataDB.removeAllItems();
  DataDB.init();
  await startPractice();
});

const set = (stars: number, more = {}) => finish(101, {stars, problem_count: 8, right: 6, ...more});
const nothing = {updateProblemSetIds: [], updateSectionIds: [], updateGradeRecentlyIdxs: []};

test.each<[name: string, batches: ProblemSetLog[][], found: object, changed: object]>([
  [
    'a start moves nothing',
    [[{node_id: 101, type: ProblemSetLogType.ENTER, updateTime: 9}]],
    {section: {starNum: 0, recentIdx: 0, answeredNum: 0, finishedTime: 0}, begun: undefined},
    nothing,
  ],
  [
    'a first star is worth 10 percent at least',
    [[set(1, {updateTime: 5})]],
    {
      set: {starNum: 1, answeredNum: 8, finishedTime: 5},
      section: {starNum: 1, totalRate: 11, recentIdx: 1, right: 6, mastered: 0, finishedTime: 5},
      grade: {finished_problem_sets_num: 1, answeredNum: 8, mastered: 0},
      begun: [10],
    },
    {updateProblemSetIds: [101], updateSectionIds: [10], updateGradeRecentlyIdxs: ['11_0']},
  ],
  [
    'a worse play keeps the stars and counts what was answered',
    [[set(3)], [set(1, {updateTime: 1e9})]],
    {
      set: {starNum: 3, answeredNum: 16, finishedTime: 1e9},
      section: {starNum: 3, mastered: 1, answeredNum: 16},
      grade: {finished_problem_sets_num: 1, mastered: 1},
    },
    {updateProblemSetIds: [101], updateSectionIds: [], updateGradeRecentlyIdxs: ['11_0']},
  ],
  [
    'three stars are mastered once, on whichever way they came',
    [[set(1)], [set(3)], [set(3, {updateTime: 1})]],
    {section: {starNum: 3, mastered: 1}, grade: {mastered: 1, finished_problem_sets_num: 1}},
    {updateProblemSetIds: [101], updateSectionIds: [], updateGradeRecentlyIdxs: []},
  ],
  [
    'of unknown nodes and other figures nothing is left',
    [[finish(999, {stars: 3}), finish(101, {stars: null as never, problem_count: 'many' as never})]],
    {set: {starNum: 0, answeredNum: 0}, section: {starNum: 0}},
    {updateProblemSetIds: [101], updateSectionIds: []},
  ],
  [
    'ids come in the order of their text, and once',
    [[finish(31, {stars: 1}), set(1), set(2), finish(21, {stars: 1}), finish(51, {stars: 1})]],
    {section: {recentIdx: 1}},
    {
      updateProblemSetIds: [101, 21, 31, 51],
      updateSectionIds: [10, 20, 30, 5],
      updateGradeRecentlyIdxs: ['11_0', '21_0'],
    },
  ],
])('%s', (_name, batches, found, changed) => {
  expect(fold(...batches)).toMatchObject(changed);
  expect({
    set: practice.getProblemSet(101),
    section: practice.getSectionInfo(10),
    grade: practice.getGradeInfo('11_0'),
    begun: practice.gradeTreeList.get('11_0'),
  }).toMatchObject(found);
});

test.each([
  [1, 30, 10],
  [29, 100, 28],
  [9, 9, 100],
])('%d of %d stars are %d percent', (stars, totalStarNum, totalRate) => {
  Object.assign(practice.getSectionInfo(10)!, {starNum: stars - 1, totalStarNum});
  fold([set(1)]);
  expect(practice.getSectionInfo(10)).toMatchObject({starNum: stars, totalRate});
});

test.each([
  [[12], {play_count: 1, level_b_count: 1, max_right: 12, right: 12}],
  [[15], {play_count: 1, level_b_count: 0, max_right: 15, right: 15}],
  [[12, 9], {play_count: 1, level_b_count: 1, max_right: 12, right: 9}],
])('mental sums with %j right answers', (plays, found) => {
  for (const [learning_type, node_id] of [
    [LearningType.OralCalculation, 61],
    [LearningType.Tingsuan, 71],
  ] as const) {
    for (const right of plays) fold([finish(node_id, {learning_type, right, problem_count: 20})]);
    const record = practice.getOralProblemSet(node_id) ?? practice.getTingsuanProblemSet(node_id);
    expect(record).toMatchObject({...found, problem_count: 20});
  }
});

const old = (stars: number) => finish(19, {learning_type: LearningType.ChapterTest, stars});
const scored = (score: number, stars: number) => finish(19, {learning_type: LearningType.ChapterTestNew, score, stars});
test.each<[name: string, batches: ProblemSetLog[][], found: object]>([
  ['two passes of one batch count once', [[old(3), old(3)]], {finish_chapter_test_times: 1, finish_chapter_test: true}],
  ['of two batches twice', [[old(3)], [old(3)], [old(0)]], {finish_chapter_test_times: 2, finish_chapter_test: true}],
  ['a failed test is none', [[old(0)]], {finish_chapter_test_times: 0, finish_chapter_test: false}],
  [
    'a lower score changes nothing',
    [[scored(80, 2)], [scored(60, 3)]],
    {finish_chapter_test_times: 1, score: 80, starNum: 2},
  ],
  ['an equal one counts', [[scored(80, 2)], [scored(80, 2)]], {finish_chapter_test_times: 2, score: 80}],
  ['in one batch the newest wins', [[scored(80, 2), scored(60, 1)]], {finish_chapter_test_times: 1, score: 60}],
])('chapter tests: %s', (_name, batches, found) => {
  fold(...batches);
  expect(practice.getChapterTestInfo(19)).toMatchObject(found);
});
