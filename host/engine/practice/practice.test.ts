import {screen, waitFor} from '@testing-library/dom';
import {LearningType} from '../../../src/data/DataType';
import {ExitGameType} from '../../../src/data/Enumerations';
import {type Call, names, playApp, press, put, putProblemSet, usePanel} from '../testing';

usePanel();

const play = {skills: [211], n: 5};
const set = {node_id: 2101101, ps_id: 502101101, levelLabel: '学一学'};
const nextSet = {...set, node_id: 2101102};
const coins = {addCoins: 7, curCoins: 100};

beforeEach(async () => {
  await put('fun_practice', {background: '#a8c8ff'});
  await putProblemSet(set.ps_id, play);
});

type Answers = {results?: Record<string, unknown>; replies?: Record<string, unknown>; start?: object};
/** Until the first question is there. */
async function launch(operation: string, record: object, {results, replies = {}, start = {}}: Answers = {}) {
  const app = playApp(start, results, Object.assign(replies, {getPracticeRewardCoins: coins}));
  app.engine.call(operation, JSON.stringify(record));
  app.run('fun_practice', 'fun_practice');
  await waitFor(() => expect(document.querySelector('.task')).toBeTruthy());
  return {...app, end: () => app.engine.call('exitGameFromApp', '{}')};
}
const find = (calls: Call[], name: string) => calls.find(call => call.name === name);
const coinsOnCard = () => waitFor(() => expect(document.querySelector('.coins')?.textContent).toContain('+7'));

test('free practice: a result is logged before it is paid; the next set is announced before it begins', async () => {
  let log = () => {};
  const results = {setCocosExerciseRet: new Promise<void>(resolve => (log = resolve))};
  const replies: Answers['replies'] = {
    getCocosExerciseNext: {next_level: nextSet, recommend_level: []},
    checkCocosExerciseNext: {canNext: true},
    getProblemSetShareState: {showTips: true, rewardCoins: 10},
    showProblemSetPoster: {},
  };
  const record = {learning_type: LearningType.PracticeCategory, level: set};
  const {newCalls, end} = await launch('goCocosExercise', record, {results, replies});
  expect(names(newCalls())).toEqual(['getGameInitData', 'getCocosExerciseNext', 'unzip', 'loaded']);

  await press('2 ★');
  const calls = newCalls();
  expect(names(calls)).toEqual(['finish_level', 'setCocosExerciseRet', 'getProblemSetShareState']);
  expect(calls[1]).toMatchObject({
    learning_type: LearningType.PracticeCategory,
    node_id: set.node_id,
    ps_id: set.ps_id,
    stars: 2,
    right: 4,
    problem_count: 5,
    problem_json: expect.arrayContaining([{id: expect.any(Number), right: true, seconds: 3}]),
  });
  log();
  await coinsOnCard();
  expect(newCalls()).toEqual([
    {name: 'getPracticeRewardCoins', learning_type: LearningType.PracticeCategory, node_id: set.node_id},
  ]);

  expect(screen.getByText('+10')).toBeTruthy();
  await press('分享');
  await waitFor(() => expect(screen.queryByText('+10')).toBeNull());
  expect(newCalls()).toMatchObject([
    {problemSetType: 'fun_practice', node_id: set.node_id, right_num: 4, answer_num: 5, average_time: 3},
  ]);

  replies.getCocosExerciseNext = {recommend_level: []};
  await press('下一关');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(newCalls()).toMatchObject([
    {name: 'checkCocosExerciseNext', node_id: set.node_id},
    {name: 'getCocosExerciseNext', node_id: nextSet.node_id},
    {name: 'unzip', filePaths: [`${set.ps_id}.json`]},
  ]);
  await press('3 ★');
  await press('看看报告');
  expect(newCalls()).toContainEqual({name: 'ZorService.showLearningReport', node_id: nextSet.node_id});
  end();
});

const minute = {
  ...set,
  level_b: 2,
  level_a: 4,
  level_a_plus: 6,
  chapter_test_time: 60,
  max_right: 3,
  play_count: 1,
};
test.each([
  {type: LearningType.OralCalculation, next: 'getCocosOralExerciseNext', goOn: 'playCocosOralExerciseNext'},
  {type: LearningType.Tingsuan, next: 'getCocosTingsuanExerciseNext', goOn: 'playCocosTingsuanExerciseNext'},
])('a minute of sums asks $next before each run', async ({type, next, goOn}) => {
  await putProblemSet(set.ps_id, {skills: [411], by: 'keys', say: type === LearningType.Tingsuan});
  const replies = {[next]: {next_level: {...minute, node_id: 2}}, [goOn]: {canNext: true}};
  const {newCalls, end} = await launch('goCocosExercise', {learning_type: type, level: minute}, {replies});
  expect(newCalls()[1]).toEqual({name: next, node_id: set.node_id});

  await press('2 ★');
  expect(find(newCalls(), 'setCocosExerciseRet')).toMatchObject({level_rank: 'A', right: 4, stars: 2});
  expect(screen.getByText('新纪录！')).toBeTruthy();
  await press('再玩一次');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(newCalls()[0]).toEqual({name: next, node_id: set.node_id});

  await press('0 ★');
  expect(find(newCalls(), 'setCocosExerciseRet')).toMatchObject({level_rank: 'C', right: 1, stars: 0});
  await press('再玩一次');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  // One more than the best run.
  await press('score');
  expect(find(newCalls(), 'setCocosExerciseRet')).toMatchObject({right: 5});
  await press('下一关');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(newCalls().slice(-3)).toMatchObject([{name: goOn, node_id: set.node_id}, {name: next, node_id: 2}, {}]);
  end();
});

test('a chapter test has a score of a hundred, and a report of its own', async () => {
  await putProblemSet(set.ps_id, {...play, n: 10, goal: [6, 8, 10]});
  const record = {learning_type: LearningType.ChapterTestNew, level: {...set, chapter_test_time: 300}};
  const {newCalls, end} = await launch('goCocosChapterTestExercise', record);
  await press('跳过这题');
  expect(screen.getByText('2 / 10')).toBeTruthy();
  await press('0 ★');
  expect(find(newCalls(), 'setCocosExerciseRet')).toMatchObject({score: 50, stars: 0, is_win: false, right: 5});
  await press('看看报告');
  expect(newCalls()).toMatchObject([
    {
      name: 'jump2ChapterTestReport',
      node_id: set.node_id,
      ps_id: set.ps_id,
      reportData: {score: 50, stars: 0, question_right: 5, question_wrong: 5, question_skip: 0, combo: 5},
    },
  ]);
  end();
});

test('a chapter review continues after the last one, and names the sets that were solved', async () => {
  const sets = [1, 2, 3, 4, 5, 6].map(place => ({node_id: place, ps_id: 500 + place}));
  await putProblemSet('review_21010', {sets});
  for (const {ps_id} of sets) await putProblemSet(ps_id, play);
  const record = {learning_type: LearningType.ChapterReview, level: {chapter: 21010}};
  const counts = {21010: 1, 21020: 4};
  const {newCalls, end} = await launch('goCocosChapterReview', record, {results: {userData: counts}});
  newCalls();
  await press('2 ★');
  const calls = newCalls();
  expect(find(calls, 'privateData')).toMatchObject({gameKey: 'fun_practice', value: {...counts, 21010: 2}});
  const result = find(calls, 'setCocosExerciseRet')!;
  expect(result).toMatchObject({node_id: 21010, times: 2, right: 9, problem_count: 10, continuous_right: 9});
  // The first answer was wrong.
  expect((result.userData as Call[]).map(({node_id}) => node_id)).toEqual([1, 2, 3, 4]);
  end();
});

test('a level evaluation reports the right answers of each skill, and is not paid', async () => {
  await put('fun_practice', {evaluations: {'21_0_0': {skills: [211, 212], n: 4}}});
  const record = {learning_type: 10, grade_id: '21_0_0', resource_id: 1962};
  const {newCalls, end} = await launch('goCocosLevelEvaluation', record);
  newCalls();
  await press('2 ★');
  const skills = [
    {code: 211, right: 1, count: 2},
    {code: 212, right: 2, count: 2},
  ];
  const calls = newCalls();
  expect(names(calls)).toEqual(['finish_level', 'setCocosExerciseRet']);
  expect(calls[1]).toMatchObject({learning_type: 10, node_id: 1962, problem_json: {grade_id: '21_0_0', skills}});
  expect(screen.queryByText('再玩一次')).toBeNull();
  await press('看看报告');
  expect(names(newCalls())).toEqual(['showLevelEvaluationReport']);
  end();
});

test('leaving early is logged as such; the next run needs a new launch', async () => {
  const record = {learning_type: LearningType.PracticeCategory, level: set};
  const replies = {getCocosExerciseNext: {}};
  const {newCalls, run, engine} = await launch('goCocosExercise', record, {replies});
  newCalls();
  await press('离开');
  expect(newCalls()).toMatchObject([
    {name: 'setCocosExercisQuit', learning_type: LearningType.PracticeCategory, node_id: set.node_id, detail: []},
    {name: 'exitGame', type: ExitGameType.normal},
  ]);

  for (const level of [undefined, null]) {
    if (level === null) engine.call('goCocosExercise', JSON.stringify({...record, level}));
    run('fun_practice', 'fun_practice');
    await waitFor(() => expect(newCalls().at(-1)).toMatchObject({type: ExitGameType.bundle_error}));
  }
});

test('an exam is played although an exercise was launched before and left while it loaded', async () => {
  const record = {gameKey: 'extend_course_7051_20514', name: 'course_final_test_2051'};
  const start = {lesson_id: 20514, lesson_config: {...play, record}};
  const {newCalls, end} = await launch('goCocosExercise', {learning_type: 1, level: set}, {start});
  await press('3 ★');
  expect(find(newCalls(), 'privateData')).toMatchObject({entry: record.name});
  end();
});
