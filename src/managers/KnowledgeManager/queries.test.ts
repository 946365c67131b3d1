import {GLOBAL} from '#/common/Global';
import {STORE_RECOMMEND_SECTION_IDS_NEW, STORE_RECOMMEND_SECTION_IS_NEW} from '#/common/StorageKeys';
import {RecommendManager} from '#/managers/RecommendManager';
import {DataDB} from '#/service/DataDB';
import {switchIsChinese} from '#/state/actions/DevicesActions';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {finish, startPractice} from '#/testing/practice';
import {KnowledgeManager, calTimeDiff} from '.';

const practice = KnowledgeManager.getInstance();
const play = (node_id: number, stars: number, updateTime?: number) =>
  practice.updateData([finish(node_id, {stars, ...(updateTime && {updateTime})})]);
/** Each set of the sections gets a star. */
const complete = (...sections: number[]) =>
  sections.flatMap(id => practice.getSectionInfo(id)!.children).forEach(id => play(id, 1));

beforeEach(async () => {
  DataDB.removeAllItems();
  DataDB.init();
  store.dispatch(switchIsChinese(true));
  GLOBAL.isFromRecommendSection = false;
  store.dispatch(updateUser({grade_sem_id: '11_0', miniCourse: {currentLevelId: 7001}}));
  RecommendManager.getInstance().load();
  await startPractice();
});

test('in Chinese, the label of a grade has the semester, if there is more than one', () => {
  const labels = (grade_sem_id: string) => {
    store.dispatch(updateUser({grade_sem_id}));
    return [practice.getGradeAndSemLabel(), practice.getGradeLabel()];
  };
  expect(['11_1', '21_0', '11_7', '99_0'].map(labels)).toEqual([
    ['学前下', '学前'],
    ['一年级', '一年级'],
    ['', '学前'],
    ['', ''],
  ]);
  expect(practice.getGradeLabel(11)).toBe('学前');
  store.dispatch(switchIsChinese(false));
  expect(labels('11_1')).toEqual(['学前', '学前']);
});

test('the position of a set in the sums of the grade', () => {
  const places = () => [61, 63, 71].map(id => practice.getCurOralIndex(id));
  expect([places(), practice.getCurTingsuanIndex(72)]).toEqual([[0, 2, -1], 1]);
  store.dispatch(updateUser({grade_sem_id: '21_0'}));
  expect(places()).toEqual([0, 0, 0]);
});

test('the next set of a section, and of the sums of a level', () => {
  const next = [101, 103, 999, '101' as never].map(id => practice.getNextProblemSet(id)?.node_id);
  expect(next).toEqual([102, undefined, undefined, undefined]);
  const sums = ([id, type]: [number | string, 'kousuan' | 'tingsuan']) =>
    practice.getNextOralProblemSet(id, type)?.node_id;
  const asked: [number | string, 'kousuan'][] = [
    [61, 'kousuan'],
    ['64', 'kousuan'],
    [65, 'kousuan'],
    [61, 'tingsuan' as never],
    [61, 'other' as never],
  ];
  expect(asked.map(sums)).toEqual([62, 65, undefined, undefined, undefined]);
});

test.each<[name: string, open: number[], from: number | string, skip: boolean, next: number | string]>([
  ['itself', [62, 63], 62, false, 62],
  ['the one after it', [62, 63], '62', true, 63],
  ['from the start again', [61], 63, true, 61],
  ['never the last one', [65], 62, true, 62],
  ['an unknown one', [61], 999, true, 999],
])('the next recommended sums: %s', (_name, open, from, skip, next) => {
  for (const id of [61, 62, 63, 64, 65]) {
    // Mastered by one good run, or by three that were good enough.
    const run = id % 2 ? {max_right: 20} : {max_right: 14, level_b_count: 3};
    if (!open.includes(id)) Object.assign(practice.getOralProblemSet(id)!, run);
  }
  expect(practice.getNextRecommendOralProblemSet(from, skip, 'kousuan')).toBe(next);
});

test('each caller gets its own copy of the details', () => {
  const [one, other] = [1, 2].map(() => practice.getProblemSetDatailByNodeId(101)!);
  expect(one).toMatchObject({node_id: 101, ps_id: 1101, section_id: 10, starNum: 0});
  Object.assign(one!.preview_image, {width: 9});
  expect([other!.preview_image.width, practice.getProblemSet(101)!.preview_image.width]).toEqual([1, 1]);
  expect(practice.getChapterTestDatailByNodeId(19)).toEqual({node_id: 19, ps_id: 1019, chapter_test_time: 300});
  expect([practice.getChapterTestDatailByNodeId(101), practice.getProblemSetDatailByNodeId(19)]).toEqual([
    undefined,
    undefined,
  ]);
});

// ───── Recent and recommended sections ─────

const at = (day: number, hour = 0, minute = 0, ms = 0) => new Date(2026, 2, day, hour, minute, 0, ms).getTime();

test.each([
  [at(1, 23, 59), at(1, 23, 59, 999), '今天'],
  [at(1, 23, 59), at(2), '昨天'],
  [at(1, 10), at(2, 23, 59), '昨天'],
  [at(1, 10), at(3), '最近7天'],
  [at(1, 10), at(8, 23, 59), '最近7天'],
  [at(1, 10), at(9), '更早'],
])('the period of %d, seen at %d, is %s', (time, now, title) => {
  expect(calTimeDiff(time, now).title).toBe(title);
});

test('the recent sections, and the current one, which stays until it is finished', () => {
  jest.useFakeTimers({now: at(20, 12)});
  const recent = () =>
    practice.getGradeRecentlyList('11_0').map(({title, data}) => [title, ...data.map(({node_id}) => node_id)]);
  const current = () => practice.getGradeCurrentRecentlySectionId('11_0')?.node_id;
  expect([recent(), current()]).toEqual([[], undefined]);
  play(31, 1, at(1));
  play(21, 3, at(20, 9));
  play(101, 1, at(20, 11));
  expect(recent()).toEqual([
    ['今天', 10, 20],
    ['更早', 30],
  ]);
  expect(current()).toBe(10);
  play(31, 2, at(20, 12));
  expect([recent()[0], current()]).toEqual([['今天', 30, 10, 20], 10]);
  for (const id of [101, 102, 103]) play(id, 3, at(2));
  expect(current()).toBe(30);
  play(31, 3, at(3));
  expect(current()).toBe(30);
  jest.useRealTimers();
});

const stored = (key: string) => DataDB.getUserItemObj<Record<string, unknown>>(key)['11_0'];
const recommended = () => stored(STORE_RECOMMEND_SECTION_IDS_NEW);
const isNew = () => stored(STORE_RECOMMEND_SECTION_IS_NEW);
const recommend = (...sections: number[]) =>
  DataDB.setUserItemObj(STORE_RECOMMEND_SECTION_IDS_NEW, {'11_0': sections, '21_0': [5]});

test.each<[name: string, prepare: () => void, sections: number[]]>([
  ['where the kid is', () => play(21, 1), [20]],
  ['what the server recommends', () => (RecommendManager.getInstance()._recomdPractice = {'11_0': 30}), [30]],
  [
    'what comes after that, when it is complete',
    () => {
      RecommendManager.getInstance()._recomdPractice = {'11_0': 30};
      complete(30);
      practice.gradeTreeList.clear();
    },
    [10],
  ],
  ['the first section, without any data', () => {}, [10]],
  [
    'the first of all, when the server names others only',
    () => (RecommendManager.getInstance()._recomdPractice = {'21_0': 5}),
    [5],
  ],
  ['for an empty list, the next open section', () => (recommend(), complete(10)), [20]],
  ['what is stored and still there', () => recommend(999, 20, 30), [20, 30]],
  ['the first of all, when all are gone', () => recommend(998, 999), [5]],
])('a list of recommendations begins with %s', (_name, prepare, sections) => {
  prepare();
  expect([practice.getRecommendSectionIds('11_0'), recommended()]).toEqual([sections, sections]);
});

test.each<[name: string, prepare: () => void, after: number, sections: number[], isNewOne: boolean | undefined]>([
  ['stays at an open section', () => recommend(10), 10, [10], false],
  [
    'says nothing when the kid came from it',
    () => (recommend(10), (GLOBAL.isFromRecommendSection = true)),
    10,
    [10],
    undefined,
  ],
  ['goes on after a complete one', () => (recommend(10), complete(10)), 10, [10, 20], true],
  ['comes back to the start', () => (recommend(30), complete(30)), 30, [30, 10], true],
  ['ends with the last one', () => (recommend(20), complete(10, 20, 30)), 20, [20, 30], undefined],
  ['begins with the section', () => {}, 20, [20], undefined],
])('the recommendation %s', (_name, prepare, after, sections, isNewOne) => {
  prepare();
  practice.updateRecommendSection(after);
  expect([recommended(), isNew()]).toEqual([sections, isNewOne]);
  practice.deleteFinishedRecommendSectionIds();
  expect(recommended()).toEqual(sections.filter(id => practice.getSectionInfo(id)!.recentIdx >= 0));
});
