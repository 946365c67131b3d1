import {GLOBAL} from '#/common/Global';
import {LearningType, ProblemSetEntry, ProblemSetLogType, RewardActionType} from '#/data/DataType';
import {ShareConfigKey} from '#/data/Enumerations';
import {chapterTestReportEvent} from '#/data/EventNames';
import type {OralType, PracticeResult} from '#/data/types/practice';
import {ApolloManager} from '#/managers/ApolloManager';
import {EventManager} from '#/managers/EventManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ShareManager} from '#/managers/ShareManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {showChapterTestExercise, showExercise, showOralExercise} from '#/state/actions/CocosActions';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {startPractice} from '#/testing/practice';
import {CocosModule} from '.';
import {overRate} from '#/managers/ShareManager/overRate';

const practice = KnowledgeManager.getInstance();
const engine = jest.spyOn(CocosModule, 'callCocosZor').mockResolvedValue(undefined);
const reply = jest.spyOn(CocosModule, 'callCocosZorCallback').mockImplementation();
const launched = () => JSON.parse(engine.mock.lastCall![1] as string);
const report = jest.spyOn(ApolloManager.getInstance(), 'getStageStudyReport').mockResolvedValue(null as never);

const {PracticeCategory, OralCalculation, Tingsuan, ChapterTest, ChapterTestNew, ChapterReview} = LearningType;
const finish = (node_id: number, learning_type: LearningType, result: Partial<PracticeResult> = {}) =>
  CocosModule.setCocosExerciseRet({node_id, learning_type, ...result});
const logs = () => practice.pSetLogList;

beforeEach(async () => {
  DataDB.removeAllItems();
  DataDB.init();
  store.dispatch(updateUser({grade_sem_id: '11_0', miniCourse: {currentLevelId: 7001}}));
  await startPractice();
  engine.mockClear();
  reply.mockClear();
});

// ───── Launch ─────

test('a set starts with the stars that the kid has reached, and is logged', () => {
  practice.addProblemSetLog([{node_id: 101, type: ProblemSetLogType.FINISH, stars: 2, updateTime: 1}]);
  void showExercise(101);
  expect(launched()).toMatchObject({
    learning_type: PracticeCategory,
    level: {node_id: 101, title: 'section 10-set 101', sectionLabel: 'section 10', levelLabel: 'set 101'},
    selfInfo: {starNum: 2, sectionStarNum: 2, sectionTotalStarNum: 9},
    extInfo: {isAutoPlayBgMusic: true},
  });
  expect(logs().at(-1)).toEqual({node_id: 101, type: ProblemSetLogType.ENTER, updateTime: expect.any(Number)});
});

test('mental sums have a shorter time in one experiment, listening sums never', () => {
  const inPlanB = jest.spyOn(UserExpGroupManager.getInstance(), 'oralCalcTimeLimitInPlanB');
  const time = (isPlanB: boolean, nodeId: number, type: OralType) => {
    inPlanB.mockReturnValue(isPlanB);
    void showOralExercise(nodeId, type);
    return [launched().learning_type, launched().level.chapter_test_time];
  };
  expect([time(true, 62, 'kousuan'), time(false, 62, 'kousuan'), time(true, 71, 'tingsuan')]).toEqual([
    [OralCalculation, 240],
    [OralCalculation, 300],
    [Tingsuan, 300],
  ]);
  expect(practice.getOralProblemSet(62)).toMatchObject({version: 3, version_list: [3]});

  inPlanB.mockReturnValue(true);
  CocosModule.getCocosOralExerciseNext({node_id: 61}, 2);
  expect(reply.mock.lastCall![1]).toMatchObject({next_level: {node_id: 62, chapter_test_time: 240}});
});

test('unknown sets do not start and are not logged', () => {
  const starts = [
    () => showExercise(999),
    () => showExercise(61),
    () => showOralExercise(101, 'kousuan'),
    () => showOralExercise(71, 'toString' as OralType),
    () => showChapterTestExercise(101),
  ];
  for (const start of starts) expect(start).toThrow('no node');
  CocosModule.checkCocosExerciseNext({node_id: 999}, 2);
  expect([engine.mock.calls, logs()]).toEqual([[], []]);
});

// ───── The next exercise ─────

test('the game gets the next set, and may always continue', () => {
  const ask = (
    name: 'getCocosExerciseNext' | 'getCocosOralExerciseNext' | 'getCocosTingsuanExerciseNext',
    id: number,
  ) => {
    CocosModule[name]({node_id: id}, 2);
    return reply.mock.lastCall![1];
  };
  expect(ask('getCocosExerciseNext', 101)).toMatchObject({
    next_level: {node_id: 102, title: 'section 10-set 102'},
    recommend_level: [],
  });
  expect(ask('getCocosExerciseNext', 103)).toEqual({recommend_level: []});
  expect(ask('getCocosOralExerciseNext', 61)).toMatchObject({next_level: {node_id: 62, version: 3}});
  expect(ask('getCocosOralExerciseNext', 65)).toEqual({});
  expect(ask('getCocosTingsuanExerciseNext', 71)).toMatchObject({next_level: {node_id: 72}});

  CocosModule.checkCocosExerciseNext({node_id: 101}, 2);
  expect([reply.mock.lastCall, logs()]).toMatchObject([
    [2, {canNext: true}],
    [{node_id: 102, type: ProblemSetLogType.ENTER}],
  ]);
});

// ───── Results ─────

test.each<[before: number, results: number[], compared: [old: number, now: number]]>([
  [1, [3], [1, 3]],
  [0, [2, 3], [2, 3]],
  [0, [0, 3], [0, 3]],
  // Stars that the kid has are not paid for again.
  [0, [3, 1, 3], [3, 3]],
  [2, [1, 2], [2, 2]],
])('with %d stars before, after %j the result to reward is %j', (before, results, compared) => {
  practice.addProblemSetLog([{node_id: 101, type: ProblemSetLogType.FINISH, stars: before, updateTime: 1}]);
  void showExercise(101);
  for (const stars of results) finish(101, PracticeCategory, {stars});
  expect([CocosModule.oldProblemSetStar, CocosModule.newProblemSetStar]).toEqual(compared);
});

test('a test pays for its first pass, and then for each repetition', () => {
  const {Replay, Achievement} = RewardActionType;
  const entry = {
    rewards: [
      {action_type: Replay, coins: 2},
      {action_type: Achievement, coins: 20},
    ],
  };
  const earn = (score: number) => {
    finish(19, ChapterTestNew, {score, stars: score > 60 ? 1 : 0});
    const {returnToCocos, actionLogs} = CocosModule.getChapterTesetRewards(entry as never, {
      learning_type: ChapterTestNew,
      node_id: 19,
    });
    return [returnToCocos.addCoins, ...actionLogs.map(({action_type}) => action_type)];
  };
  expect([40, 50, 80, 70, 30, 90].map(earn)).toEqual([
    [0],
    [0],
    [20, Achievement],
    [2, Replay],
    [2, Replay],
    [2, Replay],
  ]);
});

test('each kind of exercise is logged in its own way', () => {
  const end = {type: ProblemSetLogType.FINISH, updateTime: expect.any(Number)};
  finish(101, PracticeCategory, {stars: 2, detail: [1], game_duration: 5});
  finish(19, ChapterTest, {stars: 2, is_win: false});
  finish(19, ChapterTest, {stars: 0, is_win: true});
  const entry = (node_id: number) => ({node_id, ps_id: 1000 + node_id, stars: 1, learning_type: PracticeCategory});
  finish(1, ChapterReview, {userData: [entry(21), entry(31)], times: 2, continuous_right: 4});
  const reviewed = {stars: 1, problem_count: 2, right: 2, moduleName: 'PracticeCategory', ...end};
  expect(logs()).toEqual([
    {node_id: 101, learning_type: PracticeCategory, moduleName: 'PracticeCategory', stars: 2, game_duration: 5, ...end},
    {node_id: 19, learning_type: ChapterTest, moduleName: 'ChapterTest', stars: 0, is_win: false, ...end},
    {node_id: 19, learning_type: ChapterTest, moduleName: 'ChapterTest', stars: 3, is_win: true, ...end},
    {node_id: 21, ps_id: 1021, ...reviewed},
    {node_id: 31, ps_id: 1031, ...reviewed},
  ]);
  expect(practice.getChapterReviewTimesInfo('1')).toEqual({chapter_id: '1', today_times: 1, total_times: 1});

  // The report of a section is made when its last set is finished.
  expect(report).not.toHaveBeenCalled();
  finish(103, PracticeCategory);
  expect(report.mock.calls).toEqual([[10, '0']]);
});

test('leaving a set early is reported with the answered problems', () => {
  const track = jest.spyOn(AnalyticsModule, 'track');
  CocosModule.setCocosExercisQuit({learning_type: PracticeCategory, node_id: 5, detail: [1, 2]});
  CocosModule.setCocosExercisQuit({learning_type: Tingsuan, detail: [1]});
  expect(track.mock.calls).toEqual([
    [
      'quit_problem_set',
      {learning_type: 1, node_id: 5, module_name: 'PracticeCategory', detail: '[1,2]', problem_count: 2},
    ],
    ['quit_problem_set', {learning_type: Tingsuan, module_name: 'Tingsuan', detail: '[1]'}],
  ]);
});

test('the report of a test opens at once, and is saved for later visits', async () => {
  jest.spyOn(GLOBAL.navigator, 'isReady').mockReturnValue(true);
  const open = jest.spyOn(GLOBAL.navigator, 'dispatch').mockImplementation();
  const save = jest.spyOn(ApolloManager.getInstance(), 'setChapterTestStudyReport').mockResolvedValue(null as never);
  const saved = jest.fn();
  EventManager.getInstance().addListener(chapterTestReportEvent(1019), saved);
  const reportData = {total_score: 80} as never;
  CocosModule.jump2ChapterTestReport({node_id: 19, ps_id: 1019, reportData});
  const params = {knowledgeVersion: '0', nodeId: 19, psId: 1019, reportData, needBackToChapterList: true};
  expect(open.mock.lastCall).toMatchObject([{type: 'PUSH', payload: {name: 'chapter-test-report', params}}]);
  await finishIo();
  expect(save).toHaveBeenCalledWith({total_score: 80, node_id: 19, ps_id: 1019});
  expect(saved).toHaveBeenCalledTimes(1);
});

// ───── Posters ─────

test('the share of beaten children is random within the range of the rank', () => {
  const rates = (level_rank: string) =>
    Array.from({length: 200}, () => {
      finish(61, OralCalculation, {level_rank});
      return CocosModule.oralResultOverRate;
    });
  const within = (from: number, to: number) => Array.from({length: to - from + 1}, (_, i) => `${from + i}%`);
  expect([...new Set(rates('A'))].sort()).toEqual(within(85, 94));
  expect([...new Set(rates('A+'))].sort()).toEqual(within(95, 99));
  const before = CocosModule.oralResultOverRate;
  expect(new Set(rates('B'))).toEqual(new Set([before]));

  const practised = Array.from({length: 200}, () => overRate(8, 10));
  expect([...new Set(practised)].sort()).toEqual(['94%', '95%']);
  expect([overRate(3, 3), overRate(0, 0)]).toEqual(['99%', '']);
});

test('a poster praises a new record, else the rank; without a result there is none', () => {
  const share = jest.spyOn(ShareManager.getInstance(), 'share').mockResolvedValue(undefined as never);
  const poster = (problemSetType: ProblemSetEntry, more = {}) => {
    CocosModule.showProblemSetPoster({problemSetType, right_num: 23, answer_num: 40, ...more}, 2);
    return share.mock.lastCall;
  };
  CocosModule.tingsuanResult = undefined;
  expect(poster(ProblemSetEntry.Tingsuan)).toBeUndefined();

  const run = (right: number, level_rank: string) => {
    void showOralExercise(61, 'kousuan');
    finish(61, OralCalculation, {right, level_rank});
    const right_formulas = Array.from({length: 20}, (_, i) => `${i}+1`);
    return poster(ProblemSetEntry.OralCalculation, {right_formulas})![2] as {
      subtitle: string;
      right_formulas: string[];
    };
  };
  expect(run(16, 'A').subtitle).toMatch(/^太棒啦~挑战题数超过同龄\d\d%小朋友！$/);
  const better = run(19, 'A');
  expect(better).toMatchObject({subtitle: '比上次多答对3题，了不起的进步！', label: 'sums 61', level: 'A', right: 19});
  expect(better.right_formulas).toHaveLength(16);
  expect(run(3, 'C').subtitle).toBe('太棒啦~');

  const [key, , {callback, ...data}] = poster(ProblemSetEntry.FunPractice) as [unknown, unknown, {callback(): void}];
  expect([key, data]).toMatchObject([ShareConfigKey.PROBLEM_SET, {correctRate: '58%'}]);
  callback();
  expect(reply).toHaveBeenLastCalledWith(2, {});
});
