/*
 * Tests the practice page through its real navigation, with a fake clock and a mocked query for
 * the recommended module. A test sets the server's answer with `answer`, opens the page, moves the
 * clock with `pass` and then checks what `look` sees or which route is current. `answer` has to
 * come before the step that starts the search, since it affects only later queries.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {ApolloManager} from '#/managers/ApolloManager';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {delay} from '#/utils';
import {goBack, pass, renderPages, resetUser, setLayout} from '#/testing';
import {SpecializedPractice} from '.';

// No test looks at the animation, whose frames would take half a minute on the fake clock.
jest.mock('./ai-recommend/tracks', () => ({
  ...jest.requireActual('./ai-recommend/tracks'),
  updateAnimationBeforeNetwork() {},
  updateAnimationAfterNetwork() {},
}));

/**
 * An open, unfinished module; the tests spread it and override single fields.
 */
const module = {module_name: 'oral', is_finished: false, is_closed: false, closed_reason: null};
const ask = jest.spyOn(ApolloManager.getInstance().getClient(), 'query');
/**
 * Goes to the game's route without running a game, so that going back counts as a return from it.
 */
const start = jest.spyOn(CocosPackageManager.getInstance(), 'runAiRecommendTest').mockImplementation(() => {
  GLOBAL.navigator.navigate('Cocos', {} as never);
});
jest.spyOn(ApolloManager.getInstance(), 'getWrongProblemsCounter').mockResolvedValue({});

/** Mocks the server's answer after `ms`; an error makes the request fail. */
const answer = (recommendModule: unknown, ms = 200) =>
  ask.mockImplementation(async () => {
    // Waits on the fake clock. A query already under way keeps its own delay and answer when
    // `answer` is called again.
    await delay(ms);
    if (recommendModule instanceof Error) throw recommendModule;
    return {data: {recommendModule}} as never;
  });
/**
 * `Main` lies below the page, so that there is somewhere to go back to.
 */
const open = () =>
  renderPages({Main: null, SpecializedPractice, Cocos: null, OralCalcList: null}, [
    {name: 'Main'},
    {name: 'SpecializedPractice'},
  ]);
const reload = () => screen.queryByLabelText('重新加载');
/**
 * The error comes first, because a failed reload can show the retry button together with the
 * earlier module.
 */
const look = () => (reload() ? 'error' : screen.queryByLabelText('口算加练') ? 'module' : 'search');
const press = (name: string) => act(async () => void fireEvent.click(screen.getByLabelText(name)));

beforeEach(() => {
  jest.useFakeTimers();
  // Forgets the calls but keeps the mocked implementations, so the spies above stay in force.
  jest.clearAllMocks();
  resetUser();
  setLayout('portrait');
});

// `end` is when the result should appear. A module or an empty answer after 200 ms waits until
// 3000, while a late answer or a failure shows when it arrives. `toString` is a name that plain
// objects inherit, so it catches a lookup that takes inherited keys for known modules.
test.each([
  ['an early answer', module, 200, 3000, 'module'],
  ['a late one', module, 4500, 4500, 'module'],
  ['a failed request', new Error('offline'), 1000, 1000, 'error'],
  ['no module', null, 200, 3000, 'error'],
  ['a module of a later version', {...module, module_name: 'toString'}, 200, 3000, 'error'],
])('%s shows in time', async (_, given, ms, end, shown) => {
  answer(given, ms);
  await open();
  // Looks 50 ms before and 50 ms after `end`: for 3000, at 2950 and at 3050.
  await pass(end - 50);
  expect(look()).toBe('search');
  await pass(100);
  expect(look()).toBe(shown);
});

// The third case is both closed and finished, and shows that closed wins. The last one expects no
// tab, so only the route's name is compared.
test.each([
  ['starts an open module', {}, 'portrait', ['Cocos']],
  ['does nothing with a finished one', {is_finished: true}, 'portrait', ['SpecializedPractice']],
  ['leads from a closed one to the home', {is_closed: true, is_finished: true}, 'portrait', ['Main', 'Home']],
  ['and on a tablet back', {is_closed: true}, 'HD', ['Main']],
] as const)('a tap %s', async (_, state, layout, [route, tab]) => {
  setLayout(layout);
  answer({...module, ...state});
  await open();
  // A tablet renders the page in steps.
  for (const ms of [20, 20, 3100]) await pass(ms);
  await press('口算加练');
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: route, ...(tab && {params: {screen: tab}})});
  expect(start.mock.calls).toEqual(route === 'Cocos' ? [['oral', 'oral']] : []);
});

test('it searches again after its game, on a retry, while it is closed, and on another day, but not otherwise', async () => {
  // Months count from 0, so this is the morning of 2 March.
  jest.setSystemTime(new Date(2026, 2, 2, 9));
  // Counts the queries that one step causes. The 3100 ms outlast the shortest search of 3000, so
  // the next step meets a settled page.
  const loads = async (step: () => unknown) => {
    ask.mockClear();
    await step();
    await pass(3100);
    return ask.mock.calls.length;
  };
  // Covers the page with another one and comes back, without playing.
  const visit = async () => {
    await act(async () => GLOBAL.navigator.navigate('OralCalcList', {type: 'kousuan'}));
    await goBack();
  };
  answer(new Error('offline'));
  const counts = [await loads(open), await loads(visit)];
  answer(module);
  counts.push(await loads(() => press('重新加载')), await loads(visit));
  answer({...module, is_closed: true});
  // The card still holds the open module, so this starts the game; the closed one arrives with the
  // search after it.
  await press('口算加练');
  counts.push(await loads(goBack), await loads(visit));
  answer({...module, is_finished: true});
  counts.push(await loads(visit), await loads(visit));
  jest.setSystemTime(new Date(2026, 2, 3, 9));
  counts.push(await loads(visit));
  // The device sleeps over midnight with the card on the screen.
  const sleep = async () => {
    await act(async () => device.set({appState: 'background'}));
    // Moves the date without firing timers, so the new day is noticed on the return to the
    // foreground.
    jest.setSystemTime(new Date(2026, 2, 4, 9));
    await act(async () => device.set({appState: 'active'}));
  };
  counts.push(await loads(sleep));
  // In order: opening 1, a visit after the failure 0, the retry 1, a visit with an open module 0,
  // the return from the game 1, a visit while closed 1, another that finds it finished 1, one more
  // 0, the next day 1, waking on the day after 1.
  expect(counts).toEqual([1, 0, 1, 0, 1, 1, 1, 0, 1, 1]);
});

// The module is closed because a closed one is searched again on return, which brings about the
// failing reload.
test('after a failed reload, the earlier module can be started or searched again', async () => {
  answer({...module, is_closed: true});
  await open();
  await pass(3100);
  answer(new Error('offline'));
  await act(async () => GLOBAL.navigator.navigate('OralCalcList', {type: 'kousuan'}));
  await goBack();
  await pass(3100);
  // The retry button is there, but not the text for an empty result, since the earlier card
  // remains.
  expect([look(), screen.queryByText('没有找到推荐，再试一次吧')]).toEqual(['error', null]);
  await press('口算加练');
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: 'Main', params: {screen: 'Home'}});
});

// The first answer is due at 4000. The kid changes at 2000, and the second answer is due at 5500.
// At 4500 the page must still search, although the first answer has come; at 6000 it shows the
// second.
test('a change of kid starts a new search, and the answer for the previous kid is ignored', async () => {
  answer(module, 4000);
  await open();
  await pass(2000);
  answer({...module, module_name: 'review'}, 3500);
  await act(async () => {
    DataDB.login(false, 2, 'parent');
    store.dispatch(updateUser({subid: 2} as never));
  });
  await pass(2500);
  expect(look()).toBe('search');
  await pass(1500);
  expect(screen.getByLabelText('复习巩固')).toBeTruthy();
});

test('outside of the tabs it has a back button', async () => {
  answer(module);
  await open();
  await press('返回');
  expect(GLOBAL.navigator.getCurrentRoute()?.name).toBe('Main');
});

test('mental and listening sums report their tap and open their list', async () => {
  answer(module);
  const report = jest.spyOn(AnalyticsModule, 'appClick');
  await open();
  await pass(100);
  await act(async () => void fireEvent.click(screen.getByText('听算')));
  // The whole list of calls is compared, so a second report, or one from merely opening the page,
  // would fail the test.
  expect(report.mock.calls).toEqual([
    [expect.objectContaining({$element_id: 'specialized-practice-tingsuan-entry', $element_content: 'tingsuan'})],
  ]);
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({
    name: 'OralCalcList',
    params: {type: 'tingsuan', sensorsdataparams: {$element_content: 'tingsuan'}},
  });
});
