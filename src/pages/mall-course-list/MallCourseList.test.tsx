import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {initialAppRoute} from '#/common/screenRecords';
import {MergeActionType} from '#/data/actionTypes';
import {extendCourseGameKey, PackId} from '#/data/Enumerations';
import type {CourseNode, CourseTree} from '#/data/types/course';
import {ApolloManager} from '#/managers/ApolloManager';
import {GameManager} from '#/managers/GameManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {connectBackend, goBack, pass, passUntil, renderScreens, routeName, settle, signInGuest} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

const packs = ResourceManager.getInstance();
const startGame = jest.spyOn(GameManager.getInstance(), 'startGame');
const toast = jest.spyOn(ToastManager.getInstance(), 'show');
const {navigator} = GLOBAL;

/** The courses of both shelves, by their names. */
let courses: Record<string, CourseNode>;
const oldId = (name: string) => courses[name]!.old_course_id!;
const packOf = (name: string) => courses[name]!.resource_info!.resource_id;
const gameOf = (name: string, lesson: number) =>
  extendCourseGameKey(oldId(name), courses[name]!.children[lesson]!.lesson_id);

beforeAll(async () => {
  await connectBackend();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
  await packs.init();
  const file = await packs.getConfigByResourceId<CourseTree>(PackId.mallTree, 'tree.json');
  const mallCourseTree = MiniCourseManager.getInstance().processMallCourseTree(file!);
  store.dispatch({type: MergeActionType.miniCourse, payload: {mallCourseTree}});
  courses = Object.fromEntries(Object.values(mallCourseTree.courses).map(course => [course.label, course]));
  initialAppRoute.name = 'FunClassList';
});
beforeEach(() => {
  jest.useFakeTimers();
  startGame.mockReset().mockImplementation();
  toast.mockClear();
  device.set({network: 'wifi'});
});

const show = (course_id: number) =>
  act(async () => navigator.navigate('mall-course-list', {course_id, title: '课程商城'}));
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));
const hasPanel = () => screen.queryByText(/^(下载|\d+%|开始|完成)$/) !== null;
const fetched = (name: string) => passUntil(() => packs.getResourceInfo(packOf(name)) && !hasPanel());
const started = () => startGame.mock.calls.map(([{gameId}]) => gameId);

/** Stores records as games do: finishes the first `lessons` lessons of the course. */
function play(name: string, lessons: number) {
  const {course_id, children} = courses[name]!;
  for (const [index, {type}] of children.slice(0, lessons).entries()) {
    const [field, value] = type
      ? [`course_final_test_${course_id}`, {is_finished: true}]
      : ['game', {levels: [1, 2, 3].map(id => ({id, star: 3}))}];
    PackageManager.getInstance().setGamePrivateData(gameOf(name, index), field, value);
  }
}

/** Switches to another kid. */
function enter(kid: number) {
  PackageManager.getInstance().clearAllGamePrivateData();
  DataDB.login(false, kid, 'parent');
}

test('the pack of the current course is downloaded in advance, on Wi-Fi without asking, and starts nothing', async () => {
  await renderScreens();
  await show(650);
  await fetched('积木空间');
  await goBack();

  // The kid finished its final test just before the app was closed.
  play('积木空间', 4);
  device.set({network: 'cellular'});
  await show(650);
  await passUntil(hasPanel);
  await pass(3000);
  expect(packs.getResourceInfo(packOf('小侦探'))).toBeUndefined();
  await press('下载');
  await fetched('小侦探');
  await pass(1000);
  expect(started()).toEqual([]);
});

test('a tap downloads a missing pack and then starts its lesson, also after a failure; without the lesson nothing happens', async () => {
  await renderScreens();
  await show(650);
  await admin('next', {match: 'resourceInfo', times: 1, http: 500});
  await press('第一间小屋');
  await passUntil(() => toast.mock.calls.length);
  expect([toast.mock.calls, started()]).toEqual([[[{contentText: Strings.warn_network_retry}]], []]);
  await press('下载');
  await passUntil(() => started().length);
  await pass(1000);
  expect(startGame.mock.calls).toMatchObject([
    [{gameId: gameOf('数独小屋', 0), courseId: 3553, config: {levels: {1: {n: 8}}}, resource: {resourceId: 43553}}],
  ]);
  expect(LocalStorageHelper.currentMallCourseId).toBe(oldId('数独小屋'));

  toast.mockClear();
  const read = jest.spyOn(packs, 'getLocalJsonInResourceInfo').mockResolvedValue({lessons: []});
  await press('第一间小屋');
  await passUntil(() => read.mock.calls.length);
  await settle();
  read.mockRestore();
  expect([toast.mock.calls, started().length]).toEqual([[], 1]);
});

test('a download that the user has cancelled or replaced starts nothing', async () => {
  await renderScreens();
  await show(651);
  const tap = async (lesson: string) => {
    const pack = holdReply('/packs/');
    await press(lesson);
    await passUntil(hasPanel);
    return pack;
  };
  const first = await tap('认硬币和纸币');
  await press('关闭');
  first.release();
  await fetched('钱币商店');

  const second = await tap('整点和半点');
  await press('认硬币和纸币');
  await passUntil(() => started().length);
  second.release();
  await fetched('钟表王国');

  const third = await tap('量一量');
  await goBack();
  third.release();
  await fetched('测量小队');
  await pass(1000);
  expect(started()).toEqual([gameOf('钱币商店', 0)]);
});

test('lessons open in order, and after the final test the first unfinished course becomes current, for each kid', async () => {
  async function comeBack() {
    await act(async () => navigator.navigate('Settings'));
    await goBack();
  }
  enter(7);
  await renderScreens();
  await show(650);
  await press('从哪面看，未解锁');
  expect(toast).toHaveBeenCalledWith({contentText: Strings.toast_finish_previous_lesson, delay: 1000});

  play('小侦探', 4);
  play('积木空间', 3);
  await comeBack();
  expect(screen.getAllByText('27/27').length).toBe(2);
  await press('结业测试');
  await passUntil(() => routeName() === 'ChapterTestOld');
  expect(navigator.getCurrentRoute()?.params).toMatchObject({courseId: 3551, config: {n: 10}, isFinishTest: false});
  await goBack();
  expect(LocalStorageHelper.currentMallCourseId).toBe(oldId('积木空间'));

  play('积木空间', 4);
  await comeBack();
  const studied = () => [LocalStorageHelper.currentMallCourseId, LocalStorageHelper.finishMallCourseIds];
  expect(studied()).toEqual([oldId('数独小屋'), [oldId('积木空间'), oldId('小侦探')]]);

  enter(8);
  await comeBack();
  expect(studied()).toEqual([oldId('积木空间'), []]);
  expect(screen.getAllByText('0/27').length).toBe(3);
});
