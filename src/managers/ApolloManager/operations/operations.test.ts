import {device} from '../../../../host/libraries/device';
import {Config} from '#/common/Config';
import {ErrorCodes} from '#/common/ErrorCodes';
import {MergeActionType} from '#/data/actionTypes';
import {changeUserInfo, unsentUserInfo} from '#/flows/changeUserInfo';
import '#/flows/reactions';
import {ApolloManager} from '#/managers/ApolloManager';
import {toReply} from '#/managers/ApolloManager/operations/request';
import {PackageManager} from '#/managers/PackageManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

const manager = ApolloManager.getInstance();
const updateUser = (payload: object) => store.dispatch({type: MergeActionType.user, payload});

const realFetch = window.fetch;
let address: string;
async function post(path: string, body: object = {}) {
  const init = {method: 'POST', headers: {'content-type': 'application/json'}, body: JSON.stringify(body)};
  return (await realFetch(address + path, init)).json();
}
const newGuest = async () => (await post('/api/cn/register_guest')).data;
/** Sets the reply to all further requests. */
const answer = (reply: object) => (window.fetch = async () => Response.json(reply));
const breakLine = () => (window.fetch = () => Promise.reject(new TypeError('Network request failed')));

beforeAll(async () => {
  for (const level of ['log', 'debug', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  address = await startBackend();
  Config.GRAPHQL_SERVICE_DOMAIN = `${address}/api/cn/graphql/v1`;
});
beforeEach(async () => {
  await admin('reset');
  window.fetch = realFetch;
  DataDB.removeAllItems();
  DataDB.init();
  store.dispatch({type: 'reset_user_info'});
  updateUser(await newGuest());
  manager.resetClient();
});

test('an e-mail address and a password open an account, and a refusal keeps the current user', async () => {
  const email = 'a"b\\c\u0001){status}@example.test';
  const guest = store.getState().user;
  const long = 'x'.repeat(106);
  const cases: [whose: string, password: string, isNew: boolean, result: object][] = [
    [email, long, false, {error: {message: ErrorCodes[1401], code: 1401}}],
    [email, `${long}x`, true, {error: {}}],
    [email, long, true, {data: {loginEmail: {user: {user_token: guest.user_token}, account: {email}}}}],
    [email, long, true, {error: {message: ErrorCodes[1403], code: 1403}}],
    [email, 'other', false, {error: {message: ErrorCodes[1208], code: 1208}}],
    [email, long, false, {data: {loginEmail: {user: {user_code: guest.user_code}}}}],
  ];
  const games = PackageManager.getInstance();
  games.curGameTreeInfo = {popup: {1: {children: [{game_id: 'count.1'}], resource_info: {}}}} as object;
  await post(`/api/cn/set_user_data?user_token=${guest.user_token}`, {key: 'user_data_count', data: {best: 5}});
  for (const [whose, password, isNew, result] of cases) {
    expect(await manager.loginEmail(whose, password, isNew)).toMatchObject(result);
  }
  await finishIo();
  expect(games.getGamePrivateData('count', 'best')).toBe(5);
  const token = manager.currentToken();
  expect(token).not.toBe(guest.user_token);
  answer({data: {loginEmail: {user: null}}});
  expect(await manager.loginEmail(email, '', false)).toEqual({error: {}});
  breakLine();
  expect(await manager.loginEmail(email, '', false)).toEqual({error: {}});
  expect([manager.currentToken(), store.getState().user.user_token]).toEqual([token, token]);
});

test('a login works on a phone whose clock is a day behind', async () => {
  await admin('clock', {add_ms: 86_400_000});
  // Every reply has the server's time.
  await manager.getUserBasicInfo();
  expect(await manager.loginEmail('dad@example.test', 'secret', true)).toMatchObject({data: {}});
});

test('signing out revokes the token of the leaving user, not of the next one', async () => {
  const [parent, guest] = [store.getState().user, await newGuest()];
  const left = manager.deleteToken();
  updateUser(guest);
  manager.resetClient();
  expect(await left).toMatchObject({data: {deleteToken: {status: true}}});
  expect(await manager.getUserBasicInfo()).toMatchObject({doduva_id: guest.user_info.doduva_id});
  manager.resetClient(parent.user_token);
  await expect(manager.getUserBasicInfo()).rejects.toThrow('invalid token');
});

test('a level is limited to the course tree, and the phone keeps a change that the server refuses', async () => {
  const levelOnServer = async () => (await manager.getUserBasicInfo())?.level;
  const profile = () => device.events.findLast(({eventName}) => eventName === '(profile)')?.properties;
  const set = async (level: number) => {
    await changeUserInfo({level});
    return [await levelOnServer(), profile()];
  };
  expect(await set(9000)).toEqual([9000, {child_level: 9000}]);
  const children = [7002, 7001, 7009].map(level_id => ({level_id}));
  store.dispatch({
    type: MergeActionType.miniCourse,
    payload: {miniCourseTree: {root: {children}, levels: {}, courses: {}, lessons: {}}},
  });
  for (const [level, taken] of [
    [9000, 7009],
    [5, 7001],
    [7002, 7002],
    [0, 0],
  ] as const) {
    expect(await set(level)).toEqual([taken, {child_level: taken}]);
    expect(store.getState().user.miniCourse?.currentLevelId).toBe(taken || 7002);
  }

  await changeUserInfo({is_finish_guide: false});
  expect(store.getState().user.is_finish_guide).toBeFalsy();
  await admin('next', {match: 'setUserInfo', code: 1000});
  await changeUserInfo({is_finish_guide: true});
  expect([store.getState().user.is_finish_guide, unsentUserInfo().waiting]).toEqual([true, undefined]);
});

test('replies are saved in the store and the settings, but not after a change of user', async () => {
  const whiteListStatus = {is_level_unlock: true, is_home_level_unlock: false};
  const courseTrialReport = {rating: 'A'};
  const ask = () => Promise.all([manager.whiteListStatus(), manager.courseLessonTrialReport([10001])]);
  answer({data: {whiteListStatus, courseLessonTrialReport: courseTrialReport}});
  const late = ask();
  DataDB.login(false, 2, 'parent');
  await late;
  expect(store.getState().user.openUnitTest).toBeUndefined();
  expect(store.getState().user.courseTrialReport).toBeUndefined();
  await ask();
  const held = {whiteListStatus, openUnitTest: true, courseTrialReport, courseTrialReportLessons: [10001]};
  expect(store.getState().user).toMatchObject(held);

  answer({data: {whiteListStatus: {is_level_unlock: true, is_home_level_unlock: true}}});
  await manager.whiteListStatus();
  expect(store.getState().user.openUnitTest).toBe(false);

  for (const config of [{21: 7003}, null]) {
    answer({data: {childLevelRecommend: {config}}});
    await manager.childLevelRecommend();
    expect(LocalStorageHelper.childLevelRecommend).toEqual({21: 7003});
  }
});

test('without a new trial report the last one is returned; if there is none, a warning is logged', async () => {
  const warnings = () =>
    jest.mocked(console.warn).mock.calls.filter(line => line[1] === 'get courseLessonTrialReport fail');
  breakLine();
  expect(await manager.courseLessonTrialReport([10001])).toBeUndefined();
  expect(warnings()).toHaveLength(1);
  updateUser({courseTrialReport: {rating: 'A'}});
  expect(await manager.courseLessonTrialReport([10001])).toBe(store.getState().user);
  expect(warnings()).toHaveLength(1);
  answer({data: {courseLessonTrialReport: null}});
  await manager.courseLessonTrialReport([10001]);
  expect(store.getState().user.courseTrialReport).toEqual({rating: 'A'});
});

test('what a caller gets when the server refuses a request, and when it cannot be reached', async () => {
  const errors = [{message: 'no', extensions: {code: 1000}}];
  const withCode = [{error: {message: errors, code: 1000}}, {error: {message: []}}];
  const noGifts = {myTabGiftList: {gift_list: []}};
  const cases: [ask: () => Promise<unknown>, results: unknown[]][] = [
    [() => manager.getYearReportList(), withCode],
    [() => manager.getRecommendPractice(), withCode],
    [() => manager.sendResetPasswdEmail('a@example.test'), withCode],
    [() => manager.getStageStudyReport(7, '1'), [{error: {message: errors}}, {error: {message: []}}]],
    [() => manager.getAppResource(['app_switch']), [{}, {}]],
    [() => manager.giftList(), [noGifts, noGifts]],
    [() => manager.getResourceInfo(6).catch(({message}) => message), ['no', 'Network request failed']],
  ];
  for (const [ask, results] of cases) {
    answer({errors});
    const refused = await ask();
    breakLine();
    expect([refused, await ask()]).toEqual(results);
  }
});

test('variables reach the server as expected, and equal requests are all sent', async () => {
  const logs = [{problem_id: 1}];
  await Promise.all([manager.addProblemLog(logs, 7001), manager.addProblemLog(logs, 7001)]);
  await manager.startCourseSkipUnitTest(7001, 2101, 2102);
  await manager.getResourceInfo('6');
  await manager.getUserExpGroup();
  const {requests} = await readLog();
  expect(requests.slice(0, -1).map(({sent}) => JSON.parse(sent))).toEqual([
    {anonymous_id: expect.any(String), location: null},
    {resource_id: 6},
    {level_id: 7001, from_course_node_id: 2101, to_course_node_id: 2102, is_parent: null},
    // Equal requests are not merged.
    {logs, level_id: 7001},
    {logs, level_id: 7001},
  ]);
});

test('a refusal in the result of a mutation is no success, and an internal error has no code', async () => {
  const outcomes = [
    {status: 1},
    {status: true},
    {state: 'ok'},
    {saved_count: 0},
    undefined,
    {status: 0},
    {state: 'no'},
  ];
  const replies = await Promise.all(outcomes.map(outcome => toReply(Promise.resolve(outcome))));
  expect(replies.map(({data}) => Boolean(data))).toEqual([true, true, true, true, true, false, false]);
  answer({errors: [{message: 'Internal Server Error'}], data: {setUserInfo: null}});
  expect(await toReply(manager.setUserInfo({level: 7002}))).toMatchObject({error: {code: ''}});
});
