import {StackActions} from '@react-navigation/native';
import {act} from '@testing-library/react';
import {loadStorage} from '../../../host/libraries/mmkv';
import {GLOBAL} from '#/common/Global';
import {ApolloManager} from '#/managers/ApolloManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {CocosModule} from '#/service/CocosModule';
import {DataDB} from '#/service/DataDB';
import {forgetUser} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {useDailiesStore} from '#/state/useDailiesStore';
import {connectBackend, renderPages, setServer, signInGuest, stack} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {getTodayDateStringPad} from '#/utils/Utils';
import {DailiesManager, isCelebrationDue} from '.';

const DAY = 86_400_000;
const MUTATION = `mutation ($lesson_id: Int, $section_logs: [GenericScalar]!) {
  addCourseLessonSectionLog(lesson_id: $lesson_id, section_logs: $section_logs) {status}
}`;

/** As the engine does: the result first, then the event. */
async function finish(section_id: number, lesson_id = 213) {
  const section_logs = [{section_id, stars: 3, client_timestamp: Math.floor(Date.now() / 1000)}];
  void Promise.allSettled([ApolloManager.getInstance().mutateGraphQL(MUTATION, {lesson_id, section_logs})]);
  CocosModule.trackEvent({eventName: 'finish_section', eventData: {section_id, lesson_id}});
  await finishIo();
  // The lesson's grade is requested for up to 10 s.
  await jest.advanceTimersByTimeAsync(10_000);
}
const recorded = () => useDailiesStore.getState().checkInRecords.map(({date}) => date);

let address: string;
let user: Awaited<ReturnType<typeof signInGuest>>;
function connect(server: string) {
  setServer(server);
  ApolloManager.getInstance().resetClient();
}
/** Simulates a restart: only stored data remain. */
async function restartApp() {
  jest.clearAllTimers();
  jest.resetModules();
  await loadStorage();
  DataDB.init();
  store.dispatch(updateUser(user));
}

beforeEach(async () => {
  address = await connectBackend();
  user = await signInGuest();
  forgetUser();
  DataDB.login(false, user.subid, user.user_code);
  ApolloManager.getInstance().resetClient();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test('a day has one check-in, whose celebration opens once and replaces the game', async () => {
  const badge = {local: 'badge.png', remote_url: 'badge.png'};
  const month = {
    startTimestamp: 0,
    endTimestamp: 1e15,
    title: '',
    badge: {active: badge, inactive: badge},
    main: {calendarAccentColor: ''},
    finishedPopup: {background: {}},
  };
  jest.spyOn(ResourceManager.getInstance(), 'getConfigByResourceId').mockResolvedValue([month]);
  await DailiesManager.getInstance().getAllMonthConfig();
  await renderPages({Main: null, Cocos: null, 'finish-daily': null}, [{name: 'Main'}, {name: 'Cocos'}]);
  const leaveLesson = () => act(() => CocosModule.goFinishDailyOrBack());

  await finish(2);
  expect([recorded(), await CocosModule.getFinishDailyEntryIcon()]).toEqual([[], '']);
  await finish(3);
  // Played again before leaving the game.
  await finish(3);
  expect(await CocosModule.getFinishDailyEntryIcon()).toContain('badge.png');
  await leaveLesson();
  expect(stack()).toEqual(['Main', 'finish-daily']);

  const today = getTodayDateStringPad();
  LocalStorageHelper.viewedFinishDailyScreen = today;
  await act(async () => GLOBAL.navigator.dispatch(StackActions.push('Cocos')));
  await finish(7);
  expect(await CocosModule.getFinishDailyEntryIcon()).toBe('');
  await leaveLesson();
  expect(stack()).toEqual(['Main', 'finish-daily']);
  expect([recorded(), useDailiesStore.getState().checkInDays]).toEqual([[today], {[today.slice(0, 7)]: 1}]);
});

test('an offline check-in survives a restart, and the server counts it for its own day', async () => {
  connect('http://127.0.0.1:1');
  const today = getTodayDateStringPad();
  await finish(6);
  await restartApp();
  connect('http://127.0.0.1:1');
  await finish(3);
  expect([recorded(), isCelebrationDue()]).toEqual([[today], true]);

  await restartApp();
  connect(address);
  await admin('clock', {add_ms: DAY});
  const [year, month] = today.split('-').map(Number) as [number, number];
  await useDailiesStore.fetch(year, month - 1);
  const {checkInRecords, checkInDays} = useDailiesStore.getState();
  expect(checkInRecords).toMatchObject([{date: today, lessonTitle: expect.stringMatching(/\p{Script=Han}/u)}]);
  expect(checkInDays[today.slice(0, 7)]).toBe(1);
});

test('after a restart without a network, a check-in adds to those that are stored', async () => {
  connect('http://127.0.0.1:1');
  jest.setSystemTime(new Date(2026, 2, 9, 12));
  await finish(6);
  await restartApp();
  connect('http://127.0.0.1:1');
  DailiesManager.getInstance();
  await finishIo();
  jest.setSystemTime(new Date(2026, 2, 19, 12));
  await finish(3);
  expect(useDailiesStore.getState().checkInDays).toEqual({'2026-03': 2});
});
