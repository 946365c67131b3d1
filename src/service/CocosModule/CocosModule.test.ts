import {DeviceEventEmitter} from 'react-native';
import blob from 'react-native-blob-util';
import {device} from '../../../host/libraries/device';
import {Archive} from '../../../modules/Archive';
import {CocosViewModule, type EngineReport} from '../../../modules/CocosViewModule';
import {ScreenModule} from '../../../modules/ScreenModule';
import {COCOS_PACKAGE_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {ExitGameType, ResourceId, sectionGameKey} from '#/data/Enumerations';
import {MergeActionType} from '#/data/actionTypes';
import type {ChallengeInfo} from '#/data/types/challenges';
import type {GamePackageInfo, RequiredPackage} from '#/data/types/game';
import {ApolloManager} from '#/managers/ApolloManager';
import {GameManager} from '#/managers/GameManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, signInGuest} from '#/testing';
import {getWritablePath} from '#/utils/FileUtils';
import {CocosModule} from '.';

/** What the engine has received: answers by id, oldest first, and calls. */
let answers: [id: number, value: unknown][] = [];
let calls: [name: string, value: unknown][] = [];
Object.assign(CocosViewModule!, {
  callEngineCallback: async (id: number, json: string) => void answers.push([id, JSON.parse(json)]),
  callEngine: async (name: string, json: string) => void calls.push([name, JSON.parse(json)]),
  setEngineGlobal: async (json: string) => void calls.push(['globals', JSON.parse(json)]),
});

const emit = (message: object) => DeviceEventEmitter.emit('CocosEvent', message);
/** Calls the app as the engine does, and returns the answers when the app is idle. */
async function ask(fName: string, params: unknown, callbackIds = [1, 2]) {
  answers = [];
  const fParam = params === undefined ? '' : encodeURIComponent(JSON.stringify(params));
  emit({fName, fParam, callbackIds: JSON.stringify(callbackIds)});
  await finishIo();
  return answers;
}
const report = (what: EngineReport) => DeviceEventEmitter.emit('CocosGameEvent', what);

const game = GameManager.getInstance();
function start(options = {}) {
  game.startGame({
    gameId: 'nim.3',
    gameSchema: 'Nim_Watermelon',
    level: 2,
    config: {name: 'a lesson'},
    courseId: 12,
    old_course_id: 7,
    resource: {resourceId: 5, isLandscape: true},
    ...options,
  });
  void CocosModule.cocosRunSubGame('nim', []);
  emit({fName: 'getGameInitData', fParam: '', callbackIds: ''});
}

beforeAll(async () => {
  await connectBackend();
  await signInGuest();
  CocosModule.init();
  CocosModule.init();
  CocosModule.registerStore(store);
});
beforeEach(() => {
  start();
  device.events.length = 0;
});

const played = {module_name: 'nim', game_stage: 4, difficulty: 1, grades: 90, game_duration: 30, stars: 3};
const coins = {curCoins: expect.any(Number), addCoins: expect.any(Number)};
const rules = {rewards: [{action_type: 'Replay', coins: 2}]};
const earned = (addCoins: number, logs: number) => ({
  returnToCocos: expect.objectContaining({addCoins}),
  actionLogs: Array(logs).fill(expect.any(Object)),
});
const guide = {type: 'NAVIGATE', payload: {name: 'VideoExplain', params: {id: 5}}};

/** `reply`: on the second callback id. */
test.each<[name: string, params: unknown, result: unknown, reply?: unknown]>([
  // Session calls
  ['getGameInitData', undefined, {}, expect.objectContaining({chapter: '3', level: 2, course_id: 7})],
  ['exitGame', {type: 1}, {}],
  ['resetCocos', {}, {}],
  ['showLoading', {game_key: 'section_12_3', level_id: 2}, {duration: 0, startTime: expect.any(Number)}],
  ['unzip', {filePaths: ['a.json'], compressedFilePath: 'a.ZIP'}, true],
  ['awaitCheckLevel', {level: 3}, {}, {canNext: true}],
  ['reChallenge', {challenge_id: 3}, {}, {canReChallenge: true}],

  // Result calls
  ['finishStage', played, {}],
  ['clickEvent', {eventName: 'hint', eventDetail: 'first'}, {}],
  ['trackViewScreen', {title: 'nim', screen_name: 'nim', ps_id: 3}, {}],

  // Reward calls
  ['getPracticeRewardCoins', {learning_type: 1, node_id: 5}, {}, coins],
  ['getPKCoins', {rank: 1}, {}, coins],
  ['getReward', {rewards: [{id: 1, count: 5}], is_show: false}, {rewards: [{id: 1, count: expect.any(Number)}]}],
  ['getFunPracticeRewards', rules, earned(2, 1)],
  ['getOralCalculationRewards', rules, earned(0, 0)],
  ['getTingsuanCalculationRewards', rules, earned(0, 0)],
  ['getChapterReviewRewards', rules, earned(2, 2)],
  ['ZorService.getAppReward', {module_name: 'fun_practice', action_type: 'Replay'}, coins],
  ['ZorService.getAppReward', {module_name: 'fun_practice', action_type: 'Other'}, {...coins, addCoins: 0}],

  // App service calls
  ['ZorService.getDevData', 'isTestMode', null],
  ['ZorService.getAppTime', undefined, expect.any(Number)],
  ['ZorService.getWrongProblems', undefined, {name: 'a lesson'}],
  ['ZorService.set_super_properties', {dev_module_name: 'nim'}, null],
  ['ZorService.unset_super_property', 'dev_module_name', null],
  ['ZorService.queryGraphQL', {queryStr: '{userData(game_key_list: []) {data}}'}, {data: expect.any(Object)}],
  ['ZorService.queryGraphQL', {queryStr: 'no query'}, {err: expect.stringContaining('Syntax Error')}],
  ['ZorService.mutateGraphQL', {mutation: 'mutation {nothing}'}, {err: expect.stringContaining('nothing')}],
])('%s %j', async (name, params, ...[result, reply]) => {
  const expected = [...(reply ? [[2, reply]] : []), [1, result]];
  expect(await ask(name, params)).toEqual(expected);
});

test('a game starts with its globals and packages, and an engine that never asks for its start data is reported', async () => {
  jest.useFakeTimers();
  const fail = jest.spyOn(console, 'error');
  fail.mockClear();
  calls = [];
  store.dispatch(updateUser({whiteListStatus: {is_level_unlock: true} as never}));
  await CocosModule.cocosRunSubGame('nim', [{gameKey: 'nim', gameKeyWithVersion: 'nim/3'}]);
  expect(calls).toEqual([
    ['globals', expect.objectContaining({lang: 'zh-cn', isAtUK: false, isSound: true, isUnLockJourney: true})],
    [
      'cocosRunSubGame',
      {gameName: 'nim', requirePackages: [{gameKey: 'nim', gameKeyWithVersion: 'nim/3'}], isTestMode: false},
    ],
  ]);
  emit({fName: 'getGameInitData', fParam: '', callbackIds: ''});
  jest.advanceTimersByTime(50_000);
  expect(fail).not.toHaveBeenCalled();

  void CocosModule.cocosRunSubGame('nim', []);
  void CocosModule.cocosRunSubGame('nim', []);
  jest.advanceTimersByTime(50_000);
  expect(fail.mock.calls).toEqual([[expect.anything(), 'cocosRunSubGame Timeout check']]);
  emit({fName: 'exitGame', fParam: '', callbackIds: ''});
  jest.useRealTimers();
});

test.each([
  ['goCocosOralExercise', 'CocosZor not exist'],
  ['constructor', 'CocosZor not exist'],
  ['goCocosExercise', 'CocosZor not exist'],
  ['Other.getAppTime', 'CocosZor Module not exist'],
  ['ZorService.showNothing', 'ZorService Module not exist'],
  ['ZorService.toString', 'ZorService Module not exist'],
])('%s cannot be called by games', async (name, warning) => {
  const warn = jest.spyOn(console, 'warn');
  warn.mockClear();
  emit({fName: name, fParam: '{}', callbackIds: '[1,2]'});
  answers = [];
  await finishIo();
  expect(answers).toEqual([]);
  expect(warn.mock.lastCall?.[1]).toContain(warning);
});

test('an unreadable call gets no answer, but a failing one and the next one do', async () => {
  answers = [];
  const callbackIds = '[1]';
  emit({fName: 'awaitCheckLevel', callbackIds});
  emit({fName: 'awaitCheckLevel', fParam: '{"level', callbackIds});
  emit({fName: 'awaitCheckLevel', fParam: '{}', callbackIds: '[1'});
  emit({fName: 'showLoading', fParam: '{}', callbackIds: '[0,7]'});
  // The other ids are the buttons of a popup.
  emit({fName: 'ZorService.showLearningReport', fParam: 'null', callbackIds: '[9,10,11]'});
  emit({fName: 'awaitCheckLevel', fParam: '{}', callbackIds: '[0,8]'});
  await finishIo();
  expect(answers.toSorted(([a], [b]) => a - b)).toEqual([
    [7, {err: expect.any(String)}],
    [8, {canNext: true}],
    [9, {err: expect.any(String)}],
  ]);
});

test('a toast shows the rabbit that the game names, and ignores unknown options', async () => {
  const show = jest.spyOn(ToastManager.getInstance(), 'show');
  await ask('showToast', {contentText: '真棒', rightImg: 'LIKE', headerImg: 'none'});
  expect(show).toHaveBeenLastCalledWith({contentText: '真棒', rightImg: Images.COMPONENT.RABBIT_LIKE});
  await ask('showToast', {rightImg: 'toString'});
  expect(show).toHaveBeenLastCalledWith({});
});

test('a game that closes because it cannot be loaded says so', async () => {
  const show = jest.spyOn(ToastManager.getInstance(), 'show');
  await ask('exitGame', {type: ExitGameType.bundle_error});
  expect(show).toHaveBeenLastCalledWith({contentText: Strings.warn_network_retry});
});

test('a game gets problem sets out of 7z archives, and the error when that fails', async () => {
  const unzip = jest.spyOn(Archive!, 'unzip').mockResolvedValue(undefined);
  expect(await ask('unzip', {filePaths: ['1.json']})).toEqual([[1, true]]);
  const folder = getWritablePath('ProblemSetPack');
  expect(unzip).toHaveBeenLastCalledWith(getWritablePath('latest/ProblemSetPack.7z'), folder, ['1.json']);
  unzip.mockRejectedValueOnce(new Error('damaged'));
  expect(await ask('unzip', {filePaths: ['1.json'], compressedFilePath: '/other.7Z'}, [1])).toEqual([
    [1, {err: 'Error: damaged'}],
  ]);
  Object.assign(Archive!, {unzip: undefined});
  expect(await ask('unzip', {filePaths: ['1.json']}, [1])).toEqual([[1, {err: expect.any(String)}]]);
});

test('without a running game, the engine gets only the settings', async () => {
  await game.handleGameExit();
  expect(await ask('getGameInitData', {}, [0, 2])).toEqual([[2, {global_config: expect.any(Object)}]]);
});

test('a section is fetched, unpacked and, when the engine cannot load it, removed', async () => {
  const lesson = {sections: [{id: 2}], resource_info: {resource_id: 20001}};
  const tree = {lessons: {1: lesson}, courses: {}, levels: {}, category: {}};
  store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree: tree}});
  const gameKey = sectionGameKey(1, 2);
  const outcome = async (name: string, params: object) => {
    await ask(`ZorService.${name}`, params, [1, 2, 3, 4]);
    return answers.filter(([id]) => id > 2);
  };

  expect(await outcome('downloadGame', {gameKey})).toEqual([[3, null]]);
  start({gameId: gameKey, resource: {resourceId: 20001, isLandscape: true}});
  expect(await outcome('unzipGame', {gameKey})).toEqual([[3, null]]);
  expect(answers).toContainEqual([2, 1]);
  const [[, infos]] = (await ask('ZorService.getGameInfos', {gameKeyArr: [gameKey]})) as [[1, GamePackageInfo[]]];
  const [{gameKeyWithVersion}] = infos[0]!.requirePackages as [RequiredPackage];
  const folder = getWritablePath(COCOS_PACKAGE_PATH + gameKeyWithVersion);
  expect(await blob.fs.exists(folder)).toBe(true);
  expect(await outcome('unzipGame', {gameKeyArr: ['topic']})).toEqual([[3, null]]);

  await ask('ZorService.onLoadBundleFail', {bundleName: 'topic', err: 'broken'});
  expect([await blob.fs.exists(folder), game.getInitParams()]).toEqual([false, undefined]);

  start();
  expect(await outcome('unzipGame', {gameKey: 'section_1_9'})).toEqual([[4, 'some game download fail']]);
  expect(await outcome('downloadGame', {gameKey: 'section_9_9'})).toEqual([[4, {err: 'some game download fail'}]]);
});

test('each run of a challenge is compared with the one before, even if the server answers late', async () => {
  const result = (rank: number, score: number) => ({
    data: {
      user_rank: {rank, score, head_score: score + 1, back_score: score - 1, nickname: '小兔'} as never,
      user_count: 9,
    },
  });
  const server = jest.spyOn(FunService.getInstance(), 'addRankLog');
  const run = (score: number) => ask('initChallengeRet', {score});
  const results = () => ask('getChallengeRet', {isFinish: true}, [0, 2]);
  const replies: (() => void)[] = [];
  const answerLate = (rank: number, score: number) =>
    server.mockReturnValueOnce(new Promise(resolve => replies.push(() => resolve(result(rank, score)))));
  /** The game asks first; the server's replies come afterwards, oldest first. */
  async function lateResults() {
    await results();
    for (const reply of replies.splice(0)) {
      reply();
      await finishIo();
    }
    return answers;
  }

  start({challengeId: 3});
  await ask('getGameInitData', {});
  server.mockResolvedValueOnce(result(8, 50));
  await run(50);
  expect(await results()).toEqual([]);
  answerLate(5, 70);
  await run(70);
  const second = {
    oldRank: 8,
    currentRank: 5,
    userCount: 9,
    bestScore: 50,
    preScore: 71,
    nextScore: 69,
    nickname: '小兔',
  };
  expect(await lateResults()).toEqual([[2, second]]);

  answerLate(4, 80);
  await run(80);
  answerLate(3, 90);
  await run(90);
  expect(await lateResults()).toEqual([[2, expect.objectContaining({oldRank: 4, currentRank: 3})]]);
  expect(server).toHaveBeenLastCalledWith(3, 90);

  // After a switch to another kid, the result does not count for that kid.
  answerLate(2, 95);
  await run(95);
  await results();
  DataDB.login(false, 2, 'a brother');
  GLOBAL.challengeList = [{id: 3} as ChallengeInfo];
  replies.splice(0).forEach(reply => reply());
  await finishIo();
  expect([answers, GLOBAL.challengeList]).toEqual([[], [{id: 3}]]);
  DataDB.logout('a brother');
});

const track = (eventName: string, eventData: object) => ask('trackEvent', {eventName, eventData});

test.each([
  ['quit_level', {detail: '[1]'}, 'quit_level', {detail: '[1]'}],
  ['finish_level', {detail: 'no JSON'}, 'finish_level', {detail: 'no JSON'}],
  [
    '$WebClick',
    {$element_name: 'hint', $element_content: 'first'},
    '_WebClick',
    {_element_name: 'hint', _element_content: 'first', game_module: 'nim', game_sub_module: 3},
  ],
  [
    '$AppViewScreen',
    {$title: 'map'},
    'ta_app_view',
    {_title: 'map', _screen_name: 'map', game_schema: 'Nim_Watermelon'},
  ],
])('%s %j reaches analytics', async (name, data, eventName, properties) => {
  await track(name, data);
  expect(device.events.filter(event => event.eventName !== 'debug')).toEqual([
    {eventName, properties: expect.objectContaining(properties)},
  ]);
});

test('tracked events also upload problems, count stages and store the recent course', async () => {
  const apollo = ApolloManager.getInstance();
  const problems = jest.spyOn(apollo, 'addProblemLog');
  const recommended = jest.spyOn(apollo, 'addRecommendSyncLog');
  start({resource: {resourceId: ResourceId.aiRecommend, isLandscape: true}});
  await track('quit_level', {detail: '[{"problem_id":1}]'});
  expect([problems.mock.lastCall, recommended.mock.lastCall]).toEqual([[[{problem_id: 1}], 7001], undefined]);
  await track('finish_level', {detail: '[{"problem_id":2}]'});
  expect(recommended.mock.lastCall).toEqual([[{problem_id: 2}]]);

  const attribution = jest.spyOn(AnalyticsModule, 'logEventToAppsFlyer');
  DataDB.setUserItem('finish_stage_key', 'damaged');
  for (let stage = 1; stage <= 6; stage++) await track('finish_stage', {});
  expect(attribution.mock.calls).toEqual([['exper_level_2']]);

  const course = (course_id: number, lesson_id: number) => ({course_id, children: [{lesson_id}]});
  const miniCourseTree = {
    levels: {7001: {children: [{node_id: 1}, {node_id: 2}]}},
    category: {1: {children: [{node_id: 11}]}, 2: {children: [{node_id: 21}, {node_id: 22}]}},
    courses: {11: course(11, 5), 21: course(21, 6), 22: course(22, 7)},
    lessons: {},
  };
  store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree}});
  await track('enter_level', {chapter_id: 7});
  expect(MiniCourseManager.getInstance().getRecentCourseId(7001)).toBe(22);
});

test('the records that the engine reports are stored, and can be read again', async () => {
  report({kind: 'userData', data: {3: {max_score: 12}}});
  expect(store.getState().game.gameData.nim).toEqual({3: {max_score: 12}});
  const entry = {gameKey: 'section_1_2', name: 'user_data'};
  report({kind: 'privateData', data: {...entry, value: {2: {star: 3}}}});
  answers = [];
  report({kind: 'readPrivateData', data: entry, callbackId: 4});
  expect(answers).toEqual([[4, {2: {star: 3}}]]);
});

test('an explanation video opens over the game, which gets an answer when it is closed', async () => {
  await ask('ZorService.navigate', guide, [0, 9]);
  const {isVideoExplainVisible, videoExplainModel, callback} = store.getState().common.videoExplain;
  expect([isVideoExplainVisible, videoExplainModel, answers]).toEqual([true, {id: 5}, []]);
  callback?.();
  expect(answers).toEqual([[9, guide]]);
});

test('a screen that a game opens can answer it', async () => {
  jest.spyOn(GLOBAL.navigator, 'isReady').mockReturnValue(true);
  const dispatch = jest.spyOn(GLOBAL.navigator, 'dispatch').mockImplementation();
  const action = {type: 'NAVIGATE', payload: {name: 'verify', params: {page: 'Cocos'}}};
  await ask('ZorService.AppRoute', action, [0, 6]);
  const callback = expect.any(Function);
  expect(dispatch).toHaveBeenCalledWith({...action, payload: {name: 'verify', params: {page: 'Cocos', callback}}});
  const [{payload}] = dispatch.mock.lastCall as [{payload: {params: {callback(value: string): void}}}];
  payload.params.callback('passed');
  expect(answers).toEqual([
    [0, null],
    [6, 'passed'],
  ]);
});

test('the orientation lock is repeated up to five times, until the game wants another side or another game starts', async () => {
  jest.useFakeTimers();
  jest.spyOn(GLOBAL.navigator, 'getCurrentRoute').mockReturnValue({name: 'Cocos'} as never);
  const lock = jest.spyOn(ScreenModule!, 'lockOrientation').mockResolvedValue();
  answers = [];
  const turn = (orientation: string) => {
    const fParam = encodeURIComponent(JSON.stringify({orientation}));
    emit({fName: 'attemptRotationToOrientation', fParam, callbackIds: '[0,2]'});
  };
  turn('LANDSCAPE');
  await jest.advanceTimersByTimeAsync(100);
  expect(answers).toEqual([[2, {result: true}]]);
  await jest.advanceTimersByTimeAsync(9000);
  expect(lock.mock.calls).toEqual(Array(5).fill(['LANDSCAPE_LEFT']));

  lock.mockClear();
  turn('LANDSCAPE_RIGHT');
  await jest.advanceTimersByTimeAsync(100);
  turn('PORTRAIT');
  await jest.advanceTimersByTimeAsync(9000);
  expect(lock.mock.calls).toEqual([['LANDSCAPE_RIGHT'], ['PORTRAIT']]);

  device.set({platform: 'harmony'});
  lock.mockClear();
  turn('LANDSCAPE');
  await jest.advanceTimersByTimeAsync(100);
  start();
  await jest.advanceTimersByTimeAsync(9000);
  expect(lock.mock.calls).toEqual([['LANDSCAPE_LEFT']]);
  device.set({platform: 'android'});
  jest.useRealTimers();
});
