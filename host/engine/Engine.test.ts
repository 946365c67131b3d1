/*
 * Plays whole games through the engine in a DOM and checks what the app hears. A test puts the
 * packages it needs, gives `playApp` the start data and the app's answers by call name, runs a
 * game and presses buttons as a child or tester would. `newCalls` hands over the calls made since
 * it was last read, so a bare `newCalls()` drops those that the next check should not see. Start
 * data and answers are sometimes changed in place between two runs, and the engine then meets the
 * new values.
 */
import {screen, waitFor} from '@testing-library/dom';
import {ExitGameType} from '../../src/data/Enumerations';
import {names, playApp, press, put, usePanel} from './testing';

usePanel();

/**
 * Section 2 follows section 1, so the end of the first must offer a way on. The first test starts
 * at 1002, the last stage of section 1, and so needs just one play to finish that section.
 */
const lesson_config = {
  sections: [
    {id: 1, levels: {1001: {skills: [211], n: 5}, 1002: {skills: [211], n: 5}}},
    {id: 2, levels: {2001: {skills: [211], n: 5}}},
  ],
};
/**
 * The lesson reads `requirePackages` from the first entry of this list. Its `gameKey` has to match
 * the name under which a test puts the package.
 */
const info = [{requirePackages: [{gameKey: 'topic', gameKeyWithVersion: 'topic/7'}]}];

test('a lesson: stage by stage, with stars, coins and logs, and on to the next section', async () => {
  await put('topic', {background: '#ffd98a'});
  const start = {lesson_id: 1283, id: 1, level_id: 1002, lesson_config};
  // Stage 1001 already has two stars, so three for 1002 complete the section. The clock ends in
  // 900 milliseconds to show that the log's timestamp is cut to whole seconds, 1,750,000,000, and
  // not rounded up.
  const {run, newCalls, engine} = playApp(start, {
    'ZorService.getGameInfos': info,
    'ZorService.getAppTime': 1_750_000_000_900,
    userData: {1: {star: 0, levels: [{id: 1001, star: 2}]}},
    showLoading: {duration: 0, startTime: 0},
  });
  run('topic', 'topic');
  await screen.findByRole('main');
  // The order counts here: `enter_level` is tracked as the stage starts, and `loaded` follows once
  // the question has been handed to the run.
  expect(names(newCalls())).toEqual([
    'getGameInitData',
    'ZorService.getGameInfos',
    'ZorService.unzipGame',
    'readPrivateData',
    'enter_level',
    'loaded',
  ]);

  await press('3 ★');
  await waitFor(() => expect(document.querySelector('.coins')?.textContent).toContain('+100'));
  const calls = newCalls();
  // The section's log starts before the payment but first has to ask for the time. The payment
  // goes out during that wait, which puts `getReward` between `getAppTime` and the log itself.
  // `finish_section` waits for the log and comes last.
  expect(names(calls)).toEqual([
    'finish_level',
    'privateData',
    'ZorService.getAppTime',
    'getReward',
    'ZorService.mutateGraphQL',
    'finish_section',
  ]);
  // Just the named fields are compared, so the empty object stands for a call whose content
  // doesn't matter. The section had 0 stars before and has 3 now, so the reward is the section's
  // and not the stage's, with the section's id 1 as `level`.
  expect(calls).toMatchObject([
    {
      eventData: {
        lesson_id: 1283,
        section_id: 1,
        level_id: 1002,
        star: 3,
        detail: expect.stringContaining('"problem_id":211'),
      },
    },
    {
      gameKey: 'section_1283_1',
      value: {
        1: {
          star: 3,
          levels: [
            {id: 1001, star: 2},
            {id: 1002, star: 3},
          ],
        },
      },
    },
    {},
    {rewards: [{id: 1, count: 100}], data: {strategies_id: 1, chapter: '1283', level: 1, star: 3}},
    {
      variables: {
        lesson_id: 1283,
        section_logs: [{section_id: 1, stars: 3, levels: [{star: 2}, {star: 3}], client_timestamp: 1_750_000_000}],
      },
    },
    {eventData: {section_id: 1, lesson_id: 1283}},
  ]);

  // Going on to a section reads the start data again, so the app's choice must already name
  // section 2 when the button is pressed.
  Object.assign(start, {id: 2, level_id: 2001});
  await press('下一关');
  await waitFor(() => expect(document.querySelector('.points-sign')).toBeTruthy());
  // The loading screen is asked for with the key and first stage of the next section, before
  // anything of that section is read.
  expect(newCalls()[0]).toEqual({name: 'showLoading', game_key: 'section_1283_2', level_id: 2001});

  // The engine ends the game at once but answers in a microtask. That one is queued before the
  // test's own wait, so the answer is there when the next line runs.
  engine.call('exitGameFromApp', '{}');
  await Promise.resolve();
  expect(newCalls().at(-1)).toEqual({name: 'exitGame', type: ExitGameType.normal});
  // A copy of the last picture is still in the document, but hidden from assistive technology, so
  // a search by role must not find it.
  expect(screen.queryByRole('main')).toBeNull();
  expect(screen.queryByText('3 ★')).toBeNull();
});

// The last row has the same section as the first but another report: a lesson id between 10,000
// and 20,000 decides before the section is looked at.
test.each([
  {lesson_id: 1283, last: 2, report: 'jump2CourseProgress'},
  {lesson_id: 1283, last: 6, report: 'showComputingTopicsReport'},
  {lesson_id: 1283, last: 7, report: 'jump2UnitTestReport'},
  {lesson_id: 10021, last: 2, report: 'jump2SectionReport'},
])('lesson $lesson_id, ended by section $last, opens $report and then the badge of the day', async lesson => {
  const {lesson_id, last, report} = lesson;
  await put('topic', {});
  // With one section of one stage nothing can follow, and only then does a lesson offer its report
  // and look for a badge.
  const sections = [{id: last, levels: {2001: {skills: [211], n: 5}}}];
  const start = {lesson_id, id: last, level_id: 2001, lesson_config: {sections}};
  const badge = '/data/files/badge.png';
  const results = {'ZorService.getGameInfos': info, getFinishDailyEntryIcon: badge};
  const {run, newCalls} = playApp(start, results);
  run('topic', 'topic');
  await screen.findByRole('main');
  await press('1 ★');
  await waitFor(() => expect(document.querySelector('img')?.src).toContain(badge));
  // The badge is asked for after the section's log and event are done, so these two must be
  // neighbours in this order.
  expect(names(newCalls()).slice(-2)).toEqual(['finish_section', 'getFinishDailyEntryIcon']);
  // A double tap counts once.
  await press('看看报告');
  await press('看看报告');
  await press('完成');
  // A finished lesson leaves through `goFinishDailyOrBack`, where a game that is left early would
  // send `exitGame`.
  expect(newCalls()).toEqual([{name: report, lesson_id}, {name: 'goFinishDailyOrBack'}]);
});

test('a game of the catalogue: from its levels to a new record', async () => {
  await put('nim', {chapters: {2: {kind: 'pile', heaps: 2, levels: 4}}});
  // Chapter 1 is there to show that saving a result in chapter 2 leaves the other chapters as they
  // were.
  const user_data = {1: {max_score: 35, levels: [{star: 3}]}, 2: {max_score: 10, levels: [{star: 1, score: 10}]}};
  const {run, newCalls, engine} = playApp(
    {chapter: '2', level: 0, user_data},
    {'ZorService.getAppReward': {addCoins: 5}},
  );
  const removeView = run('nim', 'nim');
  // Level 0 in the start data means that no level is chosen yet, so the game opens with its list.
  await press('2');
  newCalls();

  // Only the app's stop or the game's own exit ends it.
  removeView();
  // The engine has a single screen element, which moves into the new frame together with the
  // running game.
  engine.showIn(document.body);
  await press('2 ★');
  // The new `max_score` of 20 is the higher of the two levels' scores, 10 and 20, and not their
  // sum of 30.
  expect(newCalls()).toMatchObject([
    {name: 'finishStage', module_name: 'nim', game_stage: 2, stars: 2},
    {eventName: 'finish_stage', eventData: {is_success: true}},
    {
      name: 'userData',
      1: user_data[1],
      2: {
        max_score: 20,
        levels: [
          {star: 1, score: 10},
          {star: 2, score: 20},
        ],
      },
    },
    {name: 'ZorService.getAppReward', reward_item: {game_stage: 2, chapter: '2'}},
  ]);

  // The level was chosen from the list, so the first press leads back there and the second one
  // leaves the game.
  await press('离开');
  await press('离开');
  expect(names(newCalls())).toEqual(['exitGame']);
});

test('a game that loads while the engine is paused waits for the child', async () => {
  await put('nim', {chapters: {2: {kind: 'pile', heaps: 2, levels: 4}}});
  const {run, engine, newCalls} = playApp({chapter: '2', level: 1});
  // No game runs yet, so this call has nothing to pause. The game has to ask for the engine's
  // state when it loads.
  engine.pause();
  run('nim', 'nim');
  await waitFor(() => expect(names(newCalls())).toContain('loaded'));
  expect(await screen.findByRole('dialog', {name: '休息一下'})).toBeTruthy();
});

test.each([
  {call: 'goCocosTestDrawPage', sign: () => screen.findByRole('img', {name: 'Drawing'})},
  {call: 'goCocosPhoneView', sign: () => screen.findByText('PhoneView')},
])('$call opens a view for testers once, in place of the practice game', async ({call, sign}) => {
  await put('fun_practice', {});
  const {engine, run, newCalls} = playApp({});
  engine.call(call, '{}');
  run('fun_practice', 'fun_practice');
  await sign();
  await press('离开');
  expect(names(newCalls())).toEqual(['getGameInitData', 'loaded', 'exitGame']);
  // The view for testers was meant for one run. The second run opens the usual practice game,
  // which can't play with empty start data.
  run('fun_practice', 'fun_practice');
  await waitFor(() => expect(newCalls().at(-1)).toMatchObject({name: 'exitGame', type: ExitGameType.bundle_error}));
});

test.each([
  {what: 'is not there', key: 'lost', call: {name: 'ZorService.onLoadBundleFail', bundleName: 'lost'}},
  {what: 'has nothing to play', key: 'topic', call: {name: 'exitGame', type: 2}},
])('a package that $what ends the game', async ({key, call}) => {
  // The key `lost` has no package at all, while `topic` can be loaded but is empty. The game's
  // name is the same in both cases.
  await put('topic', {});
  const {run, newCalls} = playApp({});
  run('nim', key);
  await waitFor(() => expect(newCalls().at(-1)).toMatchObject(call));
});

const skipTest = {skills: [211], n: 5, to_course_node_id: 2103};
const look = {title: {zh: '跳级测试', en: ''}, background: '#8fd0ff'};

// One star fails the test and is logged as it is, while two stars pass it and are logged as 999.
test.each([
  {star: 1, stars: 1, verdict: '就差一点点！'},
  {star: 2, stars: 999, verdict: '测试通过！'},
])('a skip test with $star of three stars is logged with $stars', async ({star, stars, verdict}) => {
  await put('easy_link', {tests: {skip_unit: look}});
  const {run, newCalls} = playApp({lesson_config: skipTest}, {'ZorService.getAppTime': 1_750_000_000_900});
  run('easy_link', 'easy_link');
  await screen.findByText('跳级测试');
  newCalls();
  await press(`${star} ★`);
  expect(await screen.findByText(verdict)).toBeTruthy();
  await finishIo();
  const calls = newCalls();
  expect(names(calls)).toEqual(['finish_level', 'ZorService.getAppTime', 'ZorService.mutateGraphQL']);
  // Fewer stars mean more wrong answers: 2 stars come with 1 and 1 star with 2.
  const log = {section_id: 8, stars, to_course_node_id: 2103, client_timestamp: 1_750_000_000, wrong: 3 - star};
  expect(calls[2]).toMatchObject({variables: {to_course_node_id: 2103, section_logs: [log]}});
  await press('完成');
  expect(names(newCalls())).toEqual(['exitGame']);
});

test('after a test of wrong problems come those that are still wrong, until none is left', async () => {
  await put('easy_link', {});
  const start = {lesson_config: {problems: [211001, 211002], level_id: 7002}};
  // The test keeps this object to change the answer later. With an error in the answer, the
  // request must be the only call that follows the press.
  const results: Record<string, unknown> = {'ZorService.loadingStart': {err: 'no network'}};
  const {run, newCalls} = playApp(start, results);
  run('easy_link', 'easy_link');
  await screen.findByRole('main');
  await press('3 ★');
  newCalls();
  await press('再玩一次');
  await finishIo();
  expect(newCalls()).toEqual([{name: 'ZorService.loadingStart', level_id: 7002, count: 5}]);

  results['ZorService.loadingStart'] = null;
  run('easy_link', 'easy_link');
  await screen.findByRole('main');
  await press('2 ★');
  newCalls();
  await press('再玩一次');
  await waitFor(() => expect(names(newCalls())).toContain('ZorService.reShowCocos'));
  // The next run reads the same start data, now with no problems left, and must show the closing
  // card instead of a question.
  start.lesson_config.problems = [];
  run('easy_link', 'easy_link');
  expect(await screen.findByText('错题全消灭啦！')).toBeTruthy();
  await press('完成');
  expect(names(newCalls()).at(-1)).toBe('exitGame');
});

test('a lesson of a further course: its stages, and the test at the end', async () => {
  await put('space_lesson', {});
  await put('fun_practice', {});
  const plays = {1: {skills: [211], n: 5}, 2: {skills: [211], n: 5}};
  const start = {lesson_id: 20511, old_course_id: 7051, lesson_config: {levels: plays} as object};
  const results = {
    userData: {levels: [{id: 1, star: 2}]} as object | undefined,
    'ZorService.getAppTime': 1_750_000_000_900,
  };
  const {run, newCalls} = playApp(start, results);
  run('space_lesson', 'space_lesson');
  await press('2');
  newCalls();
  await press('3 ★');
  await finishIo();
  // The record of level 1 stays as the app sent it, and level 2 is added. Both now have stars,
  // which makes the lesson complete.
  const levels = [
    {id: 1, star: 2},
    {id: 2, star: 3, levelType: 1, isTobuLevel: false},
  ];
  expect(newCalls()).toMatchObject([
    {eventName: 'finish_level', eventData: {lesson_id: 20511, level_id: 2}},
    {name: 'privateData', entry: 'game', gameKey: 'extend_course_7051_20511', value: {levels, complete_lesson: true}},
    {name: 'ZorService.getAppTime'},
    {name: 'getReward', rewards: [{id: 1, count: 20}]},
    {
      name: 'ZorService.mutateGraphQL',
      variables: {course_id: 7051, lesson_id: 20511, user_data: {level_id: 2, stars: 3, right: 5}},
    },
  ]);

  const record = {gameKey: 'extend_course_7051_20514', name: 'course_final_test_2051'};
  Object.assign(start, {lesson_id: 20514, lesson_config: {skills: [211], n: 5, record}});
  // Without stored data the final test starts with no earlier stars.
  delete results.userData;
  run('fun_practice', 'fun_practice');
  await waitFor(() => expect(names(newCalls())).toContain('loaded'));
  await press('1 ★');
  // The first call is the event for the finished level, so the saved record is the second.
  expect(newCalls()[1]).toMatchObject({entry: record.name, gameKey: record.gameKey, value: {is_finished: true}});
});
