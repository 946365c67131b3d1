import {StackActions} from '@react-navigation/native';
import {act} from '@testing-library/react';
import {settings} from '../../../common/settings';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {LoginStatus} from '#/data/DataType';
import {guideRoutes, type RouteParams} from '#/data/routes';
import type {ChallengeInfo} from '#/data/types/challenges';
import type {GamePopupItem} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ResManager, ResType} from '#/managers/ResManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {FunService} from '#/service/FunService';
import {PermissionService} from '#/service/PermissionService';
import {forgetUser} from '#/service/userChange';
import {UserData} from '#/service/UserData';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {blankPages, goBack, pass, pressBack, renderScreens, setUser, stack} from '#/testing';
import {delay} from '#/utils';
import {AsyncTaskQueue} from '#/utils/AsyncTaskQueue';
import type {Readers} from './parameters';
import {UrlNavigationService, type LayoutMode} from '.';

blankPages('Main', 'Catalog', 'CommonWeb', 'Discover', 'Cocos', 'dialog', 'login', 'LoginLaunch', 'verify');

// Parameters without a reader reach their screen unchecked. A route that takes parameters of any name would allow that.
// @ts-expect-error
const noReaders: Readers = {};
void noReaders;

const OWN = 'https://cdn.example.test';
const SURVEY = `https://${settings.surveyHost}/survey`;
const CHAT = settings.customerContact;
const service = UrlNavigationService.getInstance();

const host = (rest: string) => `zavazedev://${rest}`;
const json = (steps: unknown) => host(`stack?para=${JSON.stringify(steps)}`);
const page = (name: unknown, fields?: object) => ({host: 'apppage', page: name, ...fields});
const web = (source: string, fields?: object) => page('CommonWeb', {source, ...fields});
const miniProgram = {userName: 'gh_1', miniProgramType: 0, path: 'pages/a'};

/** Opens the link. The result is filled in when its step has ended. */
async function follow(link: string, mode?: LayoutMode) {
  const step: {value?: unknown; error?: string} = {};
  await act(async () => {
    service.handleUrl(link, mode).then(
      value => (step.value = value),
      ({message}: Error) => (step.error = message),
    );
  });
  return step;
}
const above = () => stack()?.slice(1);
const params = <Name extends keyof RouteParams>() =>
  GLOBAL.navigator.getCurrentRoute()?.params as NonNullable<RouteParams[Name]>;
const debugLines = () => device.events.map(({properties}) => properties?.fail_reason).join('\n');

const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();
const startGame = jest.spyOn(GameManager.getInstance(), 'startGame').mockImplementation();
const showPopup = jest.spyOn(RootPopUpManager.getInstance(), '_showSinglePop').mockImplementation();
const logout = jest.spyOn(UserData, 'logout').mockResolvedValue(true);

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  Config.CDN_URL = `${OWN}/`;
  Object.assign(GLOBAL, {isHomePageReady: true, isVerify: false});
  device.set({weChat: true, appState: 'active'});
  device.log.length = device.events.length = 0;
  await setUser({
    is_finish_guide: true,
    is_registered_user: false,
    user_token: 'a+b',
    user_code: 'c0de',
    had_entered_questionnaire: false,
  });
  await renderScreens();
});
afterEach(() => {
  AsyncTaskQueue.getInstance().clearAllTasks();
  jest.useRealTimers();
});

describe('a link', () => {
  const catalog = page('Catalog');
  test.each<[string, string, object, LayoutMode?]>([
    [json(catalog), 'Catalog', {host: 'apppage', page: 'Catalog', callback: expect.any(Function)}],
    [host(`stack?para=${encodeURIComponent(JSON.stringify(catalog))}`), 'Catalog', catalog],
    [`zavazedev:stack:80/path?${JSON.stringify(catalog)}#end`, 'Catalog', catalog],
    [json(page('Catalog', {navigateType: 'RESET', func_new_other: 1})), 'Catalog', {func_new_other: 1}],
    [host('apppage?page=Catalog&chapter_index=2&note=2=3'), 'Catalog', {chapterIndex: 2, note: '2'}],
    [host('apppage?page=Catalog&doc_flow=false'), 'Catalog', {docFlow: false}],
    [host('apppage?page=course-home&show_nav_back=false'), 'course-home', {showNavBack: true}],
    [host('webview?url=https://a.test/?b=1&title=Hi'), 'CommonWeb', {source: 'https://a.test/?b', title: 'Hi'}],
    [json(web('https://a.test/?b=1&c=2')), 'CommonWeb', {source: 'https://a.test/?b=1&c=2', isLandscape: false}],
    [json(web('https://a.test/?b=1')), 'CommonWeb', {source: 'https://a.test/?b=1&mode=hd', isLandscape: true}, 'hd'],
    [json(page('CommonVideo', {from: 'parentClass', videos: []})), 'CommonVideo', {videos: []}],
    [host('apppage?page=login'), 'login', {finishLogin: expect.any(Function)}],
  ])('%s opens %s', async (...[link, name, fields, mode]) => {
    await follow(link, mode);
    expect(above()).toEqual([name]);
    expect(params()).toMatchObject(fields);
  });

  test.each([
    json(catalog).replace('zavazedev', 'ZAVAZEDEV'),
    json(page('Catalog', {title: '#1'})),
    json(page('Catalog', {title: '100%'})),
    json([null, 'Catalog', {page: 'Catalog'}]),
    host('apppage'),
    host('app_page?page=Catalog'),
    host('constructor?page=Catalog'),
    service.buildNavigationUrl('apppage', {page: 'Catalog'}),
    ...['nowhere', 'debug', 'Cocos', 'GameWeb', 'finish-video', ...guideRoutes, ['Settings'], null].map(name =>
      json(page(name)),
    ),
    json(page('CommonVideo', {from: 'section', videos: [{id: '1'}], extra: {lessonId: 1, sectionId: 0}})),
    ...['javascript:alert(1)', 'data:text/html,a', 'file:///data/a', ' https://a.test', ''].flatMap(address => [
      json(web(address)),
      json(page('KeyboardWeb', {source: address})),
      json({host: 'webview', url: address}),
    ]),
    ...['force_update', 'not_force_update', 'UpdateProgress'].map(type =>
      json({host: 'popup', data: {id: 1, popup_type: type}}),
    ),
    host('popup?data=text'),
    host('game?game_key=unknown'),
    ...['fun_practice', 'kousuan', 'tingsuan', 'other'].map(entry => host(`exercise?entry=${entry}&node_id=1`)),
    host('linking?url=javascript:1'),
  ])('%s opens nothing', async link => {
    const step = await follow(link);
    await pass(2400);
    expect([above(), showPopup.mock.calls, startGame.mock.calls]).toEqual([[], [], []]);
    expect(step).toStrictEqual({value: undefined});
  });

  test('brings no field that would be called, run or crash a screen', async () => {
    const hostile = {onBack: 'a', callBack: 'b', title: {}, popPages: 'many', state: {}, source: 'javascript:1'};
    await follow(json(page('Discover', {...hostile, callback: 'c', data: {onClose: 'd', toString: 1, text: 'e'}})));
    expect(params()).toEqual({...page('Discover'), callback: expect.any(Function), data: {text: 'e'}});

    await follow(json(page('Main', {screen: 'Discover', params: {...hostile, popPages: 0, is: 'kept'}})));
    expect(params<'Main'>().params).toEqual({is: 'kept'});

    const data = {id: 1, popup_type: 'CommonPop', callback: 'a', buttons: [{name: 'OK', action: 'b'}]};
    await follow(json({host: 'popup', data}));
    expect(showPopup.mock.calls[0]?.[0].data).toEqual({id: 1, popup_type: 'CommonPop', buttons: [{name: 'OK'}]});
  });

  test.each<[Record<string, unknown>, string]>([
    [{host: 'webview', url: `${OWN}/a?b=1`}, `${OWN}/a?b=1&user_token=a%2Bb`],
    [{host: 'webview', url: 'http://cdn.example.test/a'}, ''],
    [{host: 'webview', url: `${OWN}@evil.test/`}, ''],
    [{host: 'webview', url: SURVEY}, ''],
    [web(SURVEY), `${SURVEY}?openid=c0de`],
    [web(`${SURVEY}?a=1`), `${SURVEY}?a=1&openid=c0de`],
    [web(`https://evil.test/?${SURVEY}`), ''],
    [web(`https://${settings.surveyHost}.evil.test/`), ''],
    [{host: 'linking', url: CHAT}, `${CHAT}?customer_channel=c0de`],
    [{host: 'linking', url: `${CHAT}?a=1`}, `${CHAT}?a=1&customer_channel=c0de`],
    [{host: 'linking', url: `https://evil.test/?${CHAT}`}, ''],
  ])('%j adds data of the user only as %j', async (step, address) => {
    await follow(json(step));
    const opened = params<'CommonWeb'>()?.source ?? device.log.at(-1)?.replace('opens ', '');
    expect(opened).toBe(address || (step.url ?? step.source));
  });

  test('replaces the top screen, but never the home under it', async () => {
    for (const name of ['Catalog', 'Report']) {
      await follow(json(page(name, {navigateType: 'REPLACE'})));
      expect(stack()).toEqual(['Main', name]);
    }
  });

  test('of a foreign page closes only that page, and its next ones open nothing for a moment', async () => {
    service.startListen();
    const send = (link: string) => act(async () => device.otherApps.open('link', link));
    const open = (name: string) => host(`apppage?page=${name}`);
    for (const url of [OWN, 'https://a.test/']) await follow(host(`webview?url=${url}`));
    await follow(open('Catalog'));
    // The return from a chat app.
    await send('wx1://pay');
    expect(above()).toEqual(['CommonWeb', 'CommonWeb', 'Catalog']);

    for (const name of ['Report', 'kids', 'dialog']) await send(open(name));
    expect(above()).toEqual(['CommonWeb', 'Catalog', 'Report']);
    await pass(1000);
    await send(open('kids'));
    expect(above()).toEqual(['CommonWeb', 'Catalog', 'Report', 'kids']);

    await follow(host('webview?url=https://a.test/'));
    await setUser({is_finish_guide: false});
    await send(open('Report'));
    expect(above()).toHaveLength(5);
    await setUser({is_finish_guide: true});
    await send(host('apppage?navigate_type=POP'));
    expect(above()).toEqual(['CommonWeb', 'Catalog', 'Report', 'kids']);

    // One step of a list runs. The pages below stay, and the attribution service is no way around this.
    const foreign = web('https://a.test/');
    for (const [url, name] of [
      [json([foreign, foreign]), 'CommonWeb'],
      [json([page('Main', {navigateType: 'POP'}), page('Report')]), 'Report'],
      [json(page('Report', {navigateType: 'REPLACE'})), 'Report'],
    ]) {
      await pass(1000);
      await follow(json(foreign));
      await act(async () => service.openInstallCallback({data: JSON.stringify({url})}));
      expect(above()).toEqual(['CommonWeb', 'Catalog', 'Report', 'kids', name]);
      await goBack();
      await pass(1000);
      expect(above()).toHaveLength(4);
    }
  });

  test('passes no callback to the login wall, which then opens the login itself', async () => {
    await follow(host('apppage?page=dialog&type=LoginWall'));
    expect(params<'dialog'>().callback).toBeUndefined();
  });

  test('is reported without its token', async () => {
    await follow(host(`stack?para=${encodeURIComponent(JSON.stringify(web(`${OWN}/?user_token=secret`)))}`));
    expect(debugLines()).toContain('UrlNavigationService handleUrl : zavazedev://stack');
    expect(debugLines()).not.toContain('secret');
  });

  test('is dropped during the guide and during a game', async () => {
    await setUser({is_finish_guide: false});
    await follow(json(catalog));
    await setUser({is_finish_guide: true});
    await follow(json(page('Report')));
    await act(async () => GLOBAL.navigator.dispatch({type: 'PUSH', payload: {name: 'Cocos'}}));
    await follow(json(catalog));
    expect(above()).toEqual(['Report', 'Cocos']);
    // The day's game time is over, but a parent can extend it.
    await act(async () => GLOBAL.navigator.navigate('parental-control', {isLandscape: false}));
    await follow(json(catalog));
    expect(above()).toEqual(['Report', 'Cocos', 'parental-control']);
  });

  test('starts a game of the catalogue, in its first mode when it names none', async () => {
    const item = {game_schema: 'Nim', children: [{game_id: 'nim.3'}]} as GamePopupItem;
    const find = jest.spyOn(StoreManager.getInstance(), 'getGamePopupInfo').mockReturnValue(item);
    await follow(host('pkgame?game_key=nim&game_chapter=4&game_level=2&pkroom_id=7&resource_id=5&is_landscape=false'));
    await follow(host('game?game_key=nim&game_level=-5'));
    find.mockRestore();
    expect(startGame.mock.calls.flat()).toEqual([
      {gameId: 'nim.4', gameSchema: 'Nim', level: 2, pkRoomId: '7', resource: {resourceId: 5, isLandscape: false}},
      {gameId: 'nim.3', gameSchema: 'Nim'},
    ]);
  });

  test.each([
    ['fun_practice', 21_010_101, {showExercise: [21_010_101, false]}],
    ['kousuan', 1_000_101, {showOralExercise: [1_000_101, 'kousuan']}],
    ['tingsuan', 2_000_101, {showOralExercise: [2_000_101, 'tingsuan']}],
  ])('opens the %s exercise %i in the practice game', async (entry, nodeId, actionsBeforeRunGame) => {
    await startBackend();
    await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
    await KnowledgeManager.getInstance().init();
    await follow(host(`exercise?entry=${entry}&node_id=${nodeId}`));
    expect(above()).toEqual(['Cocos']);
    expect(params()).toMatchObject({gameKey: 'fun_practice', resourceId: 9, extra: {actionsBeforeRunGame}});
    expect(GLOBAL.problemSetEntry).toBe(entry);
    await goBack();
    await follow(host(`exercise?entry=${entry}&node_id=1`));
    expect([above(), KnowledgeManager.getInstance().pSetLogList]).toEqual([[], []]);
  });

  test.each([
    ['miniprogram?user_name=gh_1&mini_program_type=1&path=pages/a', true, true, []],
    [`stack?${JSON.stringify(web(OWN, miniProgram))}`, true, true, []],
    [`stack?${JSON.stringify(web(OWN, miniProgram))}`, false, false, ['CommonWeb']],
    [`stack?${JSON.stringify(web(OWN, {...miniProgram, userName: 'refused'}))}`, true, false, ['CommonWeb']],
    [`stack?${JSON.stringify({host: 'webview', url: OWN, ...miniProgram, userName: 'refused'})}`, true, false, []],
    [`stack?${JSON.stringify({host: 'webview', url: OWN, ...miniProgram})}`, false, false, ['CommonWeb']],
  ])('%s with WeChat %s opens its mini program: %s', async (link, weChat, isOpen, screens) => {
    device.set({weChat});
    await follow(host(link));
    expect([device.settings.appState === 'background', above()]).toEqual([isOpen, screens]);
    await act(async () => device.set({appState: 'inactive'}));
    expect(debugLines().includes('Open miniprogram success : pages/a')).toBe(isOpen);
  });
});

describe('the parent gate', () => {
  async function passGate() {
    const {callBack} = params<'verify'>();
    GLOBAL.isVerify = true;
    await goBack();
    await act(async () => callBack?.());
  }

  test.each(['Settings', 'delete-kids', 'AccountCancellation', 'PrivacySettingWeb'])('opens before %s', async name => {
    await follow(host(`apppage?page=${name}`));
    expect(stack()).toEqual(['Main', 'verify']);
    await passGate();
    expect(stack()).toEqual(['Main', name]);
  });

  test('opens before a survey until it is passed once, and only that step of a list is repeated', async () => {
    const survey = web(SURVEY, {showVerify: true});
    await follow(json([{host: 'linking', url: CHAT}, survey]), 'hd');
    await pass(800);
    expect(params()).toMatchObject({entryPoint: 'Questionnaire_Pop', isLandScape: false});
    expect(store.getState().user.had_entered_questionnaire).toBe(false);
    await passGate();
    await pass(800);
    expect(above()).toEqual(['CommonWeb']);
    expect(params()).toMatchObject({source: `${SURVEY}?openid=c0de&mode=hd`, docFlow: true});
    expect(store.getState().user.had_entered_questionnaire).toBe(true);
    expect(JSON.stringify(device.events)).toContain('Verify_Pass');
    expect(device.log.filter(line => line.startsWith('opens'))).toHaveLength(1);

    await follow(json(survey));
    expect(above()).toEqual(['CommonWeb', 'CommonWeb']);
  });
});

describe('a list', () => {
  test('continues after a callback, after the back key, and 800 ms after any other step', async () => {
    const pop = page('Main', {navigateType: 'POP'});
    const home = page('Main', {navigateType: 'NAVIGATE'});
    await follow(json([page('dialog'), page('Catalog'), pop, {host: 'other'}, home, page('Report')]));
    await pass(5000);
    expect(above()).toEqual(['dialog']);
    await act(async () => params<'dialog'>().callback?.(undefined as never));
    expect(above()).toEqual(['dialog', 'Catalog']);
    await pressBack();
    await pass(3 * 800 - 1);
    expect(above()).toEqual([]);
    await pass(1);
    expect(above()).toEqual(['Report']);
  });

  test.each([
    ['a game starts', async () => GLOBAL.navigator.dispatch(StackActions.push('Cocos')), ['Catalog', 'Cocos']],
    ['the user changes', async () => forgetUser(), ['Catalog']],
  ])('ends when %s', async (_, happen, left) => {
    await follow(json([{host: 'other'}, ...Array(9).fill(page('Catalog', {navigateType: 'POP'}))]));
    await act(async () => GLOBAL.navigator.dispatch(StackActions.push('Catalog')));
    await act(happen);
    await pass(9 * 800);
    expect(above()).toEqual(left);
  });

  test('ends at a failed step, and the next list runs', async () => {
    await follow(json([{host: 'other'}, page('Catalog', {func_new_first_challenge_id: 'none'}), page('Report')]));
    await pass(5000);
    await follow(json([page('kids')]));
    expect(above()).toEqual(['kids']);
  });
});

describe('providers', () => {
  test('the running challenge of a game replaces its key', async () => {
    const challenge = (id: number, game_id: string, end_time: number) =>
      ({id, game_id, end_time, current_time: 10}) as ChallengeInfo;
    GLOBAL.challengeList = [challenge(1, 'pile.1', 10), challenge(2, 'nim.1', 10), challenge(3, 'nim.2', 11)];
    const link = (gameKey: string) => json(page('ChallengeDetail', {func_new_first_challenge_id: gameKey}));
    expect(await follow(link('pile'))).toEqual({error: 'challengeId is null'});
    await follow(link('nim'));
    expect(above()).toEqual(['ChallengeDetail']);
    expect(params()).toEqual({...page('ChallengeDetail'), challengeId: 3, callback: expect.any(Function)});

    // Right after a login. The list is slow, and the link is pressed twice.
    for (const slow of [link('nim'), json([JSON.parse(link('nim').split('=')[1]!)])]) {
      GLOBAL.challengeList = null;
      const list = jest.spyOn(FunService.getInstance(), 'getChallengeList');
      list.mockImplementationOnce(async () => {
        await delay(500);
        return {data: [challenge(4, 'nim.1', 11)]};
      });
      const before = above()!;
      await follow(slow);
      await follow(slow);
      await pass(5000);
      expect(above()).toEqual([...before, 'ChallengeDetail']);
      expect(params()).toMatchObject({challengeId: 4});
      await goBack();
      await pass(5000);
      expect(above()).toEqual(before);
    }
  });

  test('a page does not open over a game that has started during its look-up', async () => {
    GLOBAL.challengeList = null;
    const list = jest.spyOn(FunService.getInstance(), 'getChallengeList');
    list.mockImplementationOnce(async () => {
      await delay(500);
      return {data: [{id: 4, game_id: 'nim.1', current_time: 10, end_time: 11} as ChallengeInfo]};
    });
    await follow(json(page('ChallengeDetail', {func_new_first_challenge_id: 'nim'})));
    await act(async () => GLOBAL.navigator.dispatch(StackActions.push('Cocos')));
    await pass(5000);
    expect(above()).toEqual(['Cocos']);
  });

  const forAccount = (code: string) => json(page('Report', {func_new_to_check_user_login: `a_b_userCode_${code}`}));

  test('the account that a link is meant for stays logged in', async () => {
    await follow(forAccount('c0de'));
    expect([above(), logout.mock.calls]).toEqual([['Report'], []]);
  });

  test('a parent has to pass the gate before the family is logged out', async () => {
    await setUser({is_registered_user: true});
    const step = await follow(forAccount('beef'));
    expect([above(), logout.mock.calls.length]).toEqual([['verify'], 0]);
    await goBack();
    expect([above(), logout.mock.calls.length, step.error]).toEqual([[], 0, 'login error']);

    await follow(forAccount('beef'));
    GLOBAL.isVerify = true;
    await goBack();
    expect([above(), logout.mock.calls.length]).toEqual([['login'], 1]);
  });

  test.each([
    [LoginStatus.Success, 'beef', ['Report'], false],
    [LoginStatus.Success, 'dead', [], true],
    [LoginStatus.Error, 'c0de', [], true],
    [LoginStatus.Cancel, 'c0de', [], false],
  ])(
    'another account is logged out; a login that ends in %s as %s leaves %j',
    async (status, user_code, left, hasToast) => {
      const step = await follow(forAccount('beef'));
      expect([above(), logout.mock.calls.length]).toEqual([['login'], 1]);
      await setUser({user_code});
      const routeParams = params<'login'>();
      await act(async () => routeParams.finishLogin?.({status, routeParams}));
      expect(above()).toEqual(left);
      expect(step.error).toBe(left.length ? undefined : 'login error');
      expect(toast.mock.calls.map(([{contentText}]) => contentText)).toEqual(hasToast ? ['登录失败，请重试！'] : []);
    },
  );

  test('a list registers the guest of a sign-out, and continues for the account that it has logged in', async () => {
    const register = jest.spyOn(PermissionService.getInstance(), 'registerAsGuest').mockResolvedValue();
    logout.mockImplementationOnce(async () => {
      forgetUser();
      store.dispatch(updateUser({user_token: ''}));
      return true;
    });
    await follow(json([page('Catalog', {func_new_to_check_user_login: 'userCode_beef'}), page('Report')]));
    expect([above(), register.mock.calls.length]).toEqual([['login'], 1]);
    await setUser({user_code: 'beef'});
    const routeParams = params<'login'>();
    await act(async () => {
      forgetUser();
      routeParams.finishLogin?.({status: LoginStatus.Success, routeParams});
    });
    expect(above()).toEqual(['Catalog']);
    await goBack();
    expect(above()).toEqual(['Report']);
  });

  test('a guest who is left without a home goes to the start of the login flow', async () => {
    await follow(forAccount('beef'));
    await setUser({is_finish_guide: false, is_registered_user: false});
    const routeParams = params<'login'>();
    await act(async () => routeParams.finishLogin?.({status: LoginStatus.Cancel, routeParams}));
    expect(stack()).toEqual(['LoginLaunch']);
  });

  test.each([
    [true, OWN, 5, ['Report'], 0],
    [false, OWN, 5, ['CommonWeb'], 0],
    [false, 'javascript:1', 5, [], 0],
    [false, OWN, 0, [], 1],
  ])('with WeChat %s, the fall-back %s of priority %i leaves %j', async (weChat, source, priority, left, toasts) => {
    device.set({weChat});
    const checks = {func_new_to_check_wx: {priority: 1}, func_new_to_check_wx_before_linking: {source, priority}};
    const step = await follow(json(page('Report', checks)));
    expect([above(), toast.mock.calls.length]).toEqual([left, toasts]);
    expect(step.error).toBe(weChat ? undefined : '微信未安装');
  });
});
