/*
 * Plays whole greetings on a fake clock, from the hook on the main page through the dialog and
 * back to the page below. The voice player and the popups are stubs that record their calls, and
 * the tests compare those records with the stack of pages. Reading the voices with `heard` also
 * empties their record, so the order of the assertions matters.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../../host/libraries/device';
import {Track} from '../../../../host/spine/Track';
import {GLOBAL} from '#/common/Global';
import {homeUtils} from '#/common/screenRecords';
import type {RouteName} from '#/data/routes';
import {ApolloManager} from '#/managers/ApolloManager';
import {AppStateManager} from '#/managers/AppStateManager';
import {GreetPopupListManager} from '#/managers/GreetPopupListManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {useGreeting} from '#/pages/main/useGreeting';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {OneLoginService} from '#/service/OneLoginService';
import {SoundService} from '#/service/SoundService';
import {
  connectBackend,
  goBack,
  pass,
  passUntil,
  pressBack,
  renderPages,
  resetUser,
  setLayout,
  settle,
  signInGuest,
  stack,
} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {DialogScreen, dialogs} from '../DialogScreen';

const sounds = SoundService.getInstance();
/**
 * The stub never calls back, so after a click the action's voice starts through the 300 ms timeout
 * in `Voices`. `clearAllMocks` empties the record but keeps the stub.
 */
const play = jest.spyOn(sounds, 'playEffectNew').mockImplementation();
const stop = jest.spyOn(sounds, 'stopEffect');
const click = jest.spyOn(AnalyticsModule, 'clickEvent');
const showPopUps = jest.spyOn(RootPopUpManager.getInstance(), 'showPopUps').mockResolvedValue();
// Empty content for the tests that need some other dialog on the stack.
dialogs.RecentStudyRule = () => null;

/** Since the last call. */
const heard = () => play.mock.calls.splice(0).map(([{name, isRepeat}]) => `${name}${isRepeat ? ' loop' : ''}`);
const press = (name: string) => fireEvent.click(screen.getByRole('button', {name}));
/**
 * Settles first, so that pending promises can set their timers before the clock moves, and again
 * so that the results are there for the assertions.
 */
async function wait(ms: number) {
  await settle();
  await pass(ms);
  await settle();
}

/**
 * Contains just the hook, so nothing else on the page can open a dialog or make a sound.
 */
function Main() {
  useGreeting();
  return null;
}
const others = {login: null, LevelChoose: null, LoginLaunch: null, CommonWeb: null, Settings: null};
const show = (...routes: {name: RouteName; params?: object}[]) =>
  renderPages({Main, dialog: DialogScreen, ...others}, routes.length ? routes : undefined);
/** From the main screen. */
async function greet(id = 1001) {
  // Set before the page mounts, so that the hook finds a greeting waiting.
  LocalStorageHelper.greetPopupList = [{id}];
  await show();
  await wait(100);
  expect(stack()).toEqual(['Main', 'dialog']);
}
function returnToForeground() {
  // Makes sure that the manager exists before the state changes.
  AppStateManager.getInstance();
  for (const appState of ['background', 'active'] as const) device.set({appState});
}
/**
 * The change is shallow: a new `intro` replaces the whole list. The stored object then holds
 * greeting 1001 alone.
 */
function changeGreeting(change: object) {
  const greeting = LocalStorageHelper.greetAnimationJson.animations[1001]!;
  LocalStorageHelper.greetAnimationJson = {animations: {1001: {...greeting, ...change}}};
}

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  await connectBackend();
  DataDB.removeAllItems();
  setLayout('portrait');
  resetUser();
  const {user_code} = await signInGuest();
  ApolloManager.getInstance().resetClient();
  // Needs the `user_code` from the sign-in, and must come before the list is loaded.
  await admin('kid', {user_code, set: {offers: 'greeting'}});
  await GreetPopupListManager.getInstance().initPopupList();
});

test('the character comes in, speaks, performs the tapped action and leaves; in HD the popups follow', async () => {
  setLayout('HD');
  await greet();
  // 599 ms and then 1 ms pin the start of the voices to 600 ms after `greet` returns.
  await wait(599);
  expect(heard()).toEqual([]);
  await wait(1);
  // Demands the shipped pack and a folder without a slash at its end.
  expect(play).toHaveBeenCalledWith(
    expect.objectContaining({basePath: expect.stringMatching(/^asset:.*3170\/voice$/)}),
  );
  expect(heard()).toEqual(['greet_hint', 'hello']);
  await wait(1000);
  expect(await ApolloManager.getInstance().greetPopup()).toMatchObject({read_today: true});
  await wait(10_000);
  expect([heard(), stack()]).toEqual([['idle loop'], ['Main', 'dialog']]);

  press('抱一抱');
  expect(stop).toHaveBeenCalledWith('idle');
  await wait(100);
  press('跳舞');
  await wait(200);
  // The second tap, 100 ms after the first, leaves no trace. The hug's voice is due now, at 100 +
  // 200 = 300 ms.
  expect(heard()).toEqual(['click', 'hug']);
  expect(click.mock.calls).toEqual([[{eventName: 'greet-animation-action', eventDetail: 'Pipo_抱一抱'}]]);
  // The hug lasts 2.5 s, the way out 0.5 s.
  await wait(2300);
  // 2600 ms after the tap the hug is over, but the character is still on its way out. That ends at
  // 3000 ms, and the next check comes at 3200.
  expect([stack(), showPopUps.mock.calls.length]).toEqual([['Main', 'dialog'], 0]);
  await wait(500);
  await wait(100);
  expect([stack(), showPopUps.mock.calls.length]).toEqual([['Main'], 1]);
});

test.each([
  ['a later greeting gives no hint', 1001, undefined, ['hello']],
  ['a holiday has its own line', 1020, undefined, ['greet_liuyi', 'hello']],
  ['a single intro loops', 1001, {intro: [{name: 'idle', audio: 'voice/idle.mp3'}]}, ['idle loop']],
])('%s', async (_, id, change, voices) => {
  // Marks the hint as already heard, so `greet_hint` is missing from all three rows.
  LocalStorageHelper.viewedGreetInitSound = true;
  if (change) changeGreeting(change);
  await greet(id);
  await wait(1000);
  expect(heard()).toEqual(voices);
});

test("the intro's end, reported just after the tap, does not replace the action", async () => {
  // The spy records which track each call ran on, so the test can move the one in use past the end
  // of the intro.
  const advance = jest.spyOn(Track.prototype, 'advance');
  await greet();
  await wait(1000);
  press('抱一抱');
  // The phone has already sent the event, but the player has not received the action yet.
  act(() => (advance.mock.contexts.at(-1) as Track).advance(60));
  await passUntil(() => stack()?.length === 1, 3500);
  // First reading in this test, so it covers everything since the dialog opened.
  expect(heard()).not.toContain('idle loop');
});

test('the sound button and a page on top silence the voices; closing stops them', async () => {
  await greet();
  press('关闭声音');
  await wait(3000);
  // The intro passes in silence, but the repeating voice is remembered. Turning the sound on
  // therefore gives the idle loop and not the missed hello.
  expect(heard()).toEqual([]);
  press('打开声音');
  await settle();
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  expect([heard(), stop.mock.calls]).toEqual([['idle loop'], [['idle']]]);
  await goBack();
  await settle();
  press('关闭');
  await wait(1000);
  // `stop` keeps its count, unlike `heard`: one call for the page on top and one for closing.
  expect([heard(), stop.mock.calls.length, stack()]).toEqual([['idle loop'], 2, ['Main']]);
});

test('a greeting that is closed before the character appears does not open again', async () => {
  await greet();
  await pressBack();
  await wait(1000);
  expect([stack(), heard(), showPopUps.mock.calls]).toEqual([['Main'], [], []]);
});

// Both rows keep an action labelled 击掌, so one test body can press it.
test.each([
  ['files', {model: 'green'}],
  ['animation', {actions: [{name: 'fly', description: '击掌', image: 'a.png', image1: 'b.png'}]}],
])('without its %s the character doesn’t move, and an action ends the dialog', async (_, change) => {
  changeGreeting(change);
  await greet();
  await wait(2000);
  press('击掌');
  await wait(100);
  expect(document.querySelector('canvas')).toBeNull();
  await passUntil(() => stack()?.length === 1, 2500);
});

test('the greeting waits for the home’s entrance animation, and is cancelled if the home loses focus', async () => {
  homeUtils.mainPageEnterFinishedCallback = () => {};
  await show();
  await wait(500);
  // Runs whatever the property holds by now, which need not be the function set above.
  homeUtils.mainPageEnterFinishedCallback();
  homeUtils.mainPageEnterFinishedCallback = undefined;
  // Leaves before the clock moves on, while the greeting is still due. It is only put off: it
  // opens after the way back.
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  await wait(500);
  expect(stack()).toEqual(['Main', 'Settings']);
  await goBack();
  await wait(100);
  expect(stack()).toEqual(['Main', 'dialog']);
});

test.each<[RouteName[], boolean]>([
  [['Main', 'Settings'], true],
  [['Main', 'CommonWeb'], false],
  [['Main', 'LevelChoose'], false],
  [['Main', 'login'], false],
  [['Main', 'dialog'], false],
  [['LoginLaunch'], false],
])('a return to the foreground on %s greets: %s', async (names, isGreeted) => {
  // Every route gets the same params; `type` is there for `dialog`.
  await show(...names.map(name => ({name, params: {type: 'RecentStudyRule'}})));
  returnToForeground();
  await wait(100);
  // Looks for the character's name, because in the row with a dialog the stack couldn't tell the
  // two dialogs apart.
  expect(screen.queryByText('Pipo') !== null).toBe(isGreeted);
});

// `void` drops the login's promise, so that `act` doesn't wait for it while the login page is
// still open.
test.each<[string, () => unknown, () => unknown]>([
  ['a page that a link opens', () => GLOBAL.navigator.navigate('CommonWeb', {source: 'https://example.com'}), goBack],
  ["the carrier's login page", () => void OneLoginService.oneLogin(), () => press('✕')],
])('a return to the foreground does not greet over %s', async (_, open, close) => {
  await show({name: 'Main'}, {name: 'Settings'});
  returnToForeground();
  // Opens the page after the return but before the greeting has had time to appear.
  await act(async () => open());
  await wait(100);
  expect(stack()).not.toContain('dialog');
  await close();
  // A second return greets, which shows that the open page was what held the first one back.
  returnToForeground();
  await wait(100);
  expect(stack()).toContain('dialog');
});

test('an unknown greeting from a link closes at once', async () => {
  await show({name: 'Settings'});
  await act(async () => GLOBAL.navigator.navigate('dialog', {type: 'Welcome', data: {greetId: 5}}));
  expect(stack()).toEqual(['Settings']);
});
