import React from 'react';
import {BackHandler} from 'react-native';
import {act, screen} from '@testing-library/react';
import {device} from '../../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {BindOffiaccountPopupStatus, type CommonPopUpType} from '#/data/DataType';
import {changeInitialAppRouteName} from '#/Navigator';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {blankPages, connectBackend, pass, pressBack, renderScreens, routeName, settle, signInGuest} from '#/testing';

const queue = RootPopUpManager.getInstance();
const START = 'Settings';
/** Waits in the queue behind the tested popup: it shows after `hide`, but not after `hideRootPop`. */
const NEXT = 'ChapterTest';

const raise = (type: CommonPopUpType, data: object = {}) =>
  act(async () => queue._showSinglePop({popup_id: '1', priority: 1, type, data, screen: GLOBAL.currentScreen}));
// With hidden ones, because a search for visible buttons takes most of the time here.
const buttons = () => screen.getAllByRole('button', {hidden: true}).filter(button => !button.closest('[data-route]'));
const nameOf = (button: HTMLElement) => button.getAttribute('aria-label') ?? button.textContent;
/** All presses within one frame, as with a fast double tap. */
async function press(...names: string[]) {
  const found = names.map(name => buttons().find(button => nameOf(button) === name)!);
  await act(async () => found.forEach(button => button.click()));
}

async function raiseBeforeNext(type: CommonPopUpType, data?: object) {
  await raise(type, data);
  await raise(type === NEXT ? 'Shipping' : NEXT);
}
function outcome() {
  if (!queue._isShowingPopUp) return 'closes the layer';
  return queue._popUps.length > 0 ? 'stays' : 'shows the next';
}

beforeEach(async () => {
  await connectBackend();
  await signInGuest();
  queue.hideRootPop();
  queue._popUps = [];
  blankPages('Main', 'CommonWeb', 'login', 'course-trial-report');
  changeInitialAppRouteName(START);
  await renderScreens({}, <OverFullScreen isRoot />);
  GLOBAL.currentScreen = START;
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each<[type: CommonPopUpType, outcome: string, isPassedOn: boolean]>([
  ['ChapterTest', 'shows the next', false],
  ['ContentIsMaking', 'shows the next', false],
  ['TxServiceAttention', 'shows the next', false],
  ['NetworkSetting', 'closes the layer', false],
  ['NotificationSetting', 'stays', false],
  ['OpenFreeTrialReport', 'stays', false],
  ['DemoCourse', 'stays', true],
  ['Shipping', 'stays', true],
  ['DressRegister', 'stays', true],
  ['NetworkError', 'stays', true],
  ['CommonPop', 'stays', true],
  ['SignRewardAnim', 'stays', false],
  ['CommonRewardAnim', 'shows the next', false],
  ['DressRewardAnim', 'stays', true],
  ['ChallengeRegister', 'stays', true],
  ['RestorePop', 'stays', true],
])('on the back key %s %s', async (type, expected, isPassedOn) => {
  const below = jest.fn(() => true);
  const subscription = BackHandler.addEventListener('hardwareBackPress', below);
  const callback = jest.fn();
  await raiseBeforeNext(type, {callback});
  await pressBack();
  subscription.remove();
  expect([outcome(), below.mock.calls.length > 0]).toEqual([expected, isPassedOn]);
  expect(callback).not.toHaveBeenCalled();
});

test.each<[type: CommonPopUpType, button: string, outcome: string, route: string, ...clicks: unknown[]]>([
  ['ContentIsMaking', '好的', 'shows the next', START],
  ['Shipping', '知道了', 'shows the next', START],
  ['DemoCourse', '关闭', 'shows the next', START],
  ['DemoCourse', '免费领取', 'closes the layer', 'CommonWeb', 'demoCoursePopUp_click'],
  ['DressRegister', '关闭', 'shows the next', START],
  ['NotificationSetting', '关闭', 'shows the next', START, 'NotificationSettingsPopup_Close'],
  ['NotificationSetting', '去打开', 'closes the layer', START, 'NotificationSettingsPopup_Open'],
  ['NetworkSetting', '知道了', 'closes the layer', START],
  ['NetworkSetting', '去设置', 'closes the layer', 'NetworkTips', 'NetworkSettingsPopup_Open'],
  ['TxServiceAttention', '关闭', 'shows the next', START],
  ['TxServiceAttention', '去关注', 'closes the layer', 'TxServiceAttention'],
  ['OpenFreeTrialReport', '关闭', 'shows the next', START],
  ['OpenFreeTrialReport', '立即查看', 'closes the layer', 'course-trial-report'],
  ['ChallengeRegister', '关闭', 'shows the next', START],
  ['VideoRegister', '关闭', 'shows the next', START],
  ['RegisterReward', '知道了', 'shows the next', START],
])('%s: a double tap on %s %s, and ends on %s', async (type, button, expected, route, ...clicks) => {
  const click = jest.spyOn(AnalyticsModule, 'click');
  await raiseBeforeNext(type);
  await press(button, button);
  await settle();
  expect([outcome(), routeName(), ...click.mock.calls.flat()]).toEqual([expected, route, ...clicks]);
});

test.each<[type: CommonPopUpType, button: string, eventDetail: string]>([
  ['DressRegister', '去注册', 'Dress_Reward_Pop'],
  ['ChallengeRegister', '立即注册', 'Challenge_Pop'],
  ['VideoRegister', '免费注册', 'FunClassList_Pop'],
])('%s reports its entry once and opens the login', async (type, button, eventDetail) => {
  const click = jest.spyOn(AnalyticsModule, 'clickEvent');
  await raiseBeforeNext(type, {isRegister: true});
  await press(button, button);
  await settle();
  expect([outcome(), routeName()]).toEqual(['closes the layer', 'login']);
  expect(click.mock.calls).toEqual([[{eventName: 'Register_Entry', eventDetail}]]);
});

test('a gift day shows a box, and its outfit leads to the wardrobe', async () => {
  blankPages('DressUp');
  jest.useFakeTimers();
  await raiseBeforeNext('SignRewardAnim', {rewardCoins: 10, rewardDay: 7});
  await press('打开');
  expect([outcome(), screen.queryByText('获得新装扮') !== null]).toEqual(['stays', true]);
  await press('去换装');
  expect(outcome()).toBe('stays');
  await pass(500);
  await press('去换装', '关闭');
  await settle();
  expect([outcome(), routeName()]).toEqual(['closes the layer', 'DressUp']);
});

test.each([
  ['JumpToHome', 'closes the layer', 'Main Home', 'CommonRewardAnim_jump', 'home'],
  ['JumpToStroe', 'closes the layer', 'DressUp', 'CommonRewardAnim_jump', 'store'],
  ['Hide', 'shows the next', START, 'CommonRewardAnim_Hide', 'Hide'],
  ['MissionCenter', 'shows the next', START, 'CommonRewardAnim_Hide', 'MissionCenter'],
  ['unknown', 'stays', START],
])('the button of a reward with type %s %s', async (btnType, expected, route, ...event) => {
  blankPages('DressUp');
  const click = jest.spyOn(AnalyticsModule, 'clickEvent');
  const cb = jest.fn();
  await raiseBeforeNext('CommonRewardAnim', {title: '', subtitle: '', img: '', btnText: 'Go', btnType, cb});
  await press('Go');
  await settle();
  const events = click.mock.calls.flatMap(([{eventName, eventDetail}]) => [eventName, eventDetail]);
  const {name, params = {}}: {name: string; params?: object} = GLOBAL.navigator.getCurrentRoute()!;
  const place = 'screen' in params ? `${name} ${String(params.screen)}` : name;
  expect([outcome(), place, ...events]).toEqual([expected, route, ...event]);
  expect(cb).toHaveBeenCalledTimes(btnType === 'MissionCenter' ? 1 : 0);
});

test('the notification prompt reports one view and opens the settings; the service prompt marks the user', async () => {
  const view = jest.spyOn(AnalyticsModule, 'trackViewScreen');
  device.set({notifications: false});
  await raise('NotificationSetting');
  await press('去打开');
  expect([view.mock.calls, device.settings.notifications]).toEqual([[['打开通知', '打开通知']], true]);

  await raise('TxServiceAttention');
  expect(store.getState().user.bindOffiaccountPopupStatus).toBe(BindOffiaccountPopupStatus.Showed);
});

test('only the first tap counts, and the chapter test starts after its popup has closed', async () => {
  const heard: unknown[] = [];
  const hear = (name: string) => () => void heard.push([name, queue._isShowingPopUp]);
  const two = [
    {name: 'No', action: hear('first')},
    {name: 'Yes', action: hear('second')},
  ];
  for (const [type, data, ...taps] of [
    ['ChapterTest', {callback: hear('cancelled')}, '取消', '确定'],
    ['ChapterTest', {callback: hear('test')}, '确定', '确定'],
    ['NetworkError', {retry: hear('retry'), goBack: hear('back')}, '重新加载', '返回'],
    ['NetworkError', {retry: hear('retry'), goBack: hear('back')}, '返回', '返回'],
    ['CommonPop', {buttons: two}, 'Yes', 'No'],
    ['RestorePop', {buttons: two}, '重新开始', '继续'],
  ] as const) {
    await raise(type, data);
    await press(...taps);
  }
  expect(heard).toEqual([
    ['test', false],
    ['retry', true],
    ['back', true],
    ['second', true],
    ['first', true],
  ]);
});

function fail() {
  throw new Error('broken');
}

test.each<[type: CommonPopUpType, data: object, names: string[]]>([
  ['CommonPop', {title: {a: 1}, content: [{}], buttons: 'text'}, ['我知道了']],
  ['CommonPop', {title: 0, buttons: [null, 7]}, ['我知道了']],
  ['CommonPop', {buttons: [null, {name: 5, action: 'text', style: 'red'}]}, ['5']],
  ['CommonPop', {buttons: [{name: 'Throws', action: fail}]}, ['Throws']],
  ['RestorePop', {content: {}, buttons: [null, null, {}]}, ['我知道了']],
  ['RestorePop', {buttons: [null, {}]}, ['继续']],
  ['NetworkError', {retry: 'text'}, ['返回', '重新加载']],
  ['ChapterTest', {}, ['取消', '确定']],
])('%s with %j shows %j, and can be closed', async (type, data, names) => {
  await raise(type, data);
  expect(buttons().map(nameOf)).toEqual(names);
  await press(names.at(-1)!);
  expect(queue._isShowingPopUp).toBe(false);
});

const [YELLOW, GREY] = ['rgb(255, 211, 37)', 'rgb(200, 202, 208)'];
test.each([
  [[{}], [YELLOW]],
  [
    [{}, {}, {}],
    [GREY, YELLOW, GREY],
  ],
  [
    [{}, {style: {backgroundColor: 'red'}}],
    [GREY, 'rgb(255, 0, 0)'],
  ],
])('the common popup colours %j as %j', async (records, colours) => {
  await raise('CommonPop', {buttons: records});
  expect(buttons().map(button => getComputedStyle(button).backgroundColor)).toEqual(colours);
});

test.each([
  [{gradeIndex: 4}, '4年级的练习正在制作中'],
  [{id: 9, popup_type: 'ContentIsMaking'}, '1年级的练习正在制作中'],
])("the content notice with %j names that grade, or else the kid's", async (data, title) => {
  store.dispatch(updateUser({grade_sem_id: '21_1'}));
  await raise('ContentIsMaking', data);
  expect(screen.getByText(title)).toBeTruthy();
});

describe('the success page of the demo course stays closed', () => {
  async function claim(meanwhile?: () => unknown) {
    const reply = holdReply('demo_course_receive');
    await raise('DemoCourse');
    await press('免费领取');
    await meanwhile?.();
    reply.release();
    await settle();
  }

  test('after a failure, and for a second claim', async () => {
    await admin('next', {match: 'demo_course_receive', http: 500});
    await claim();
    expect([routeName(), screen.queryByText('网络异常，请稍后再试')]).toEqual([START, expect.anything()]);

    await claim();
    await pressBack();
    await claim();
    expect([routeName(), screen.queryByText('你已经领取过啦')]).toEqual([START, expect.anything()]);
  });

  test('over a screen that was opened in the meantime', async () => {
    await claim(() => (GLOBAL.currentScreen = 'Cocos'));
    expect([routeName(), screen.queryByText('领课成功')]).toEqual([START, expect.anything()]);
  });

  test('for another user', async () => {
    await claim(() => DataDB.login(false, 1, 'other'));
    expect([routeName(), screen.queryByText('领课成功')]).toEqual([START, null]);
  });
});
