import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {initialAppRoute} from '#/common/screenRecords';
import {CourseType} from '#/data/DataType';
import {PackId} from '#/data/Enumerations';
import type {CourseTree} from '#/data/types/course';
import type {VideoPageParams} from '#/data/types/video';
import {ApolloManager} from '#/managers/ApolloManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {
  connectBackend,
  goBack,
  pass,
  passUntil,
  renderScreens,
  routeName,
  setCourse,
  setProgress,
  settle,
  signInGuest,
} from '#/testing';
import {flightOffsets, tellMedalLanded} from './sectionListUtils';

const {navigator} = GLOBAL;
const packs = ResourceManager.getInstance();
const startGame = jest.spyOn(GameManager.getInstance(), 'startGame');
const toast = jest.spyOn(ToastManager.getInstance(), 'show');

beforeAll(async () => {
  await connectBackend();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
  await packs.init();
  // The tree exactly as in the file: the first lesson of a unit begins with a video.
  const miniCourseTree = await packs.getConfigByResourceId<CourseTree>(PackId.courseTree, 'tree.json');
  setCourse(miniCourseTree!);
  initialAppRoute.name = 'FunClassList';
});
beforeEach(() => {
  jest.useFakeTimers({doNotFake: ['queueMicrotask']});
  startGame.mockReset().mockImplementation();
  toast.mockClear();
});

async function open(id: number) {
  await renderScreens();
  const params = {id, course_id: 2101, lessonIndex: 0, course_type: CourseType.FREE};
  await act(async () => navigator.navigate('course-level-list', params));
}
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));
const reach = (route: string) => passUntil(() => routeName() === route);
const see = (text: string) => passUntil(() => screen.queryByText(text));
const started = (games: number) => passUntil(() => startGame.mock.calls.length >= games);

const cover = () => act(async () => navigator.navigate('CommonVideo', {videos: [], from: 'section'}));
/** Gives the lesson's three sections these stars. */
async function winAll(lessonId: number, star: number) {
  for (const id of [1, 2, 3]) {
    await act(async () =>
      PackageManager.getInstance().setGamePrivateData(`section_${lessonId}_${id}`, 'user_data', {[id]: {star}}),
    );
  }
}
/** The same while another screen covers the page, which then returns. */
async function playAll(lessonId: number, star: number) {
  await cover();
  if (star) await winAll(lessonId, star);
  await goBack();
}
const isCelebrating = () => screen.queryByTestId('medal-celebration') !== null;
const isReportNew = () => screen.queryByText('新报告') !== null;
const land = () => act(async () => tellMedalLanded());

test('a lesson that ships with the app starts at once, in the order of its levels', async () => {
  await open(1283);
  await press('探究 2，未解锁');
  expect(toast).toHaveBeenCalledWith({contentText: Strings.toast_finish_previous_lesson, delay: 1000});
  await press('探究 1');
  expect(screen.queryByText(Strings.toast_loading_plan)).toBe(null);
  await started(1);
  expect(startGame.mock.calls).toMatchObject([[{gameId: 'section_1283_1', gameLevelIdInLessonConfig: 1001}]]);
});

test('each better grade is celebrated once, and its report is new until the server has marked it as read', async () => {
  await open(1283);
  await playAll(1283, 2);
  expect([isCelebrating(), isReportNew(), screen.queryByLabelText('奖牌 B')]).toEqual([true, true, null]);
  await land();
  screen.getByLabelText('奖牌 B');
  screen.getByRole('button', {name: '训练 4，2 颗星'});

  const markRead = jest.spyOn(ApolloManager.getInstance(), 'markReportRead');
  await admin('next', {match: 'markReportRead', times: 1, code: 1102});
  for (const isStillNew of [true, false]) {
    await press('报告，奖牌 B');
    await reach('CommonWeb');
    await act(() => markRead.mock.results.at(-1)!.value);
    await goBack();
    expect([isCelebrating(), isReportNew()]).toEqual([false, isStillNew]);
  }
  await playAll(1283, 3);
  expect([isCelebrating(), isReportNew()]).toEqual([true, true]);
});

test('a medal that arrives from another device appears on the open page, without a celebration', async () => {
  await open(224);
  await winAll(224, 3);
  expect([isCelebrating(), isReportNew()]).toEqual([false, false]);
  screen.getByLabelText('奖牌 A+');
});

test('a status without a medal does not darken the page', async () => {
  await open(213);
  await setProgress({213: 'history_completed'});
  await playAll(213, 0);
  expect([isCelebrating(), isReportNew()]).toEqual([false, true]);
});

test('an experience lesson offers its report once the medal has landed and no other screen covers it', async () => {
  await open(10022);
  await playAll(10022, 3);
  expect(screen.queryByText('查看报告')).toBe(null);
  await cover();
  await land();
  expect(screen.queryByText('查看报告')).toBe(null);
  await goBack();
  await press('查看报告');
  expect(navigator.getCurrentRoute()).toMatchObject({name: 'course-trial-report', params: {lesson_id_list: [10022]}});
});

test('the rating question opens after the medal has landed, and never over another screen', async () => {
  const rate = jest.spyOn(RootPopUpManager.getInstance(), 'showQuestionnaire').mockImplementation();
  await open(214);
  await playAll(214, 2);
  expect(rate).not.toHaveBeenCalled();
  await land();
  expect(rate.mock.calls).toEqual([[2101, 214]]);

  await playAll(214, 3);
  await cover();
  await land();
  expect(rate).toHaveBeenCalledTimes(1);
  await goBack();
  expect(rate).toHaveBeenCalledTimes(2);
});

test('the medal flies from the centre of one place to the centre of the other', () => {
  const start = {x: -5, y: 100, width: 400, height: 419};
  const {x, y} = flightOffsets({start, end: {x: 278.5, y: 638, width: 43, height: 43}});
  expect([x, y].map(Math.round)).toEqual([300, 1000]);
});

describe('a missing pack', () => {
  /** Returns the held reply: the pack is still downloading after the cancel. */
  async function tapAndCancel() {
    const pack = holdReply('/packs/');
    await press('探究 1');
    await see(Strings.toast_loading_plan);
    await press('关闭');
    return pack;
  }

  test('starts nothing after a cancel', async () => {
    await open(222);
    const pack = await tapAndCancel();
    pack.release();
    await passUntil(() => packs.getResourceInfo(20222));
    await pass(600);
    expect(startGame).not.toHaveBeenCalled();
  });

  test('starts one game after tap, cancel, tap, and is not fetched again', async () => {
    await open(223);
    const pack = await tapAndCancel();
    await press('探究 1');
    await settle();
    pack.release();
    await started(1);
    await pass(500);
    expect(startGame).toHaveBeenCalledTimes(1);

    const download = jest.spyOn(packs, 'downloadResource');
    await press('探究 1');
    await started(2);
    expect(startGame).toHaveBeenCalledTimes(2);
    expect(download).not.toHaveBeenCalled();
  });

  test('shows a toast when its download fails, and starts the game after a retry', async () => {
    await open(232);
    await admin('next', {match: 'resourceInfo', times: 1, http: 500});
    await press('探究 1');
    await see('下载');
    expect(toast).toHaveBeenCalledWith({contentText: Strings.warn_network_retry});
    expect(startGame).not.toHaveBeenCalled();
    await press('下载');
    await started(1);
    expect(startGame).toHaveBeenCalledTimes(1);
  });
});

test('leaving a video is reported with its reason', async () => {
  await open(1);
  await press('视频');
  await reach('CommonVideo');
  const {callback, videos, extra} = navigator.getCurrentRoute()!.params as VideoPageParams;
  expect(extra).toEqual({lessonId: 1, sectionId: 0});

  const sent: unknown[] = [];
  jest.spyOn(AnalyticsModule, 'track').mockImplementation((name, more) => sent.push([name, more?.$element_content]));
  jest.spyOn(AnalyticsModule, 'appClick').mockImplementation(more => void sent.push(more?.$element_name));
  jest.setSystemTime(Date.now() + 60_000);
  for (const reason of ['try_skip', 'back', 'skip', 'finish'] as const) {
    callback!({video: videos[0]!, curSeconds: 7, reason});
  }
  const finished = ['finish_section', expect.closeTo(60, -1)];
  expect(sent).toEqual(['try_skip_section_video', ['quit_section', 7], 'skip_section_video', finished, finished]);
});
