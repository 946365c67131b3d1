import blob from 'react-native-blob-util';
import {device} from '../../../host/libraries/device';
import {Config} from '#/common/Config';
import {homeItemsOffset, initialAppRoute} from '#/common/screenRecords';
import {MergeActionType} from '#/data/actionTypes';
import {PackId} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import type {CourseTree, LessonStatus, SectionRecord} from '#/data/types/course';
import type {MiniCourseState, UserState} from '#/data/types/store';
import '#/flows/reactions';
import {ApolloManager} from '#/managers/ApolloManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {TaskManager} from '#/managers/TaskManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {forgetUser} from '#/service/userChange';
import {resetUserInfo} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {getWritablePath} from '#/utils/FileUtils';
import {hdHomeItemsSelector, lessonFinishedStatusMapSelector, MiniCourseManager} from '.';
import {selectCurrentUnitByLevelId} from './level';

const manager = MiniCourseManager.getInstance();
const packs = ResourceManager.getInstance();
const groups = UserExpGroupManager.getInstance();
const updateUser = (payload: UserState) => store.dispatch({type: MergeActionType.user, payload});
const updateTrees = (payload: MiniCourseState) => store.dispatch({type: MergeActionType.miniCourse, payload});
const tree = () => store.getState().miniCourse!.miniCourseTree!;
const readTree = async () => (await packs.getConfigByResourceId<CourseTree>(PackId.courseTree, 'tree.json'))!;

let address = '';
async function post(path: string, body: object = {}, headers = {}) {
  const init = {method: 'POST', headers: {'content-type': 'application/json', ...headers}, body: JSON.stringify(body)};
  return (await fetch(address + path, init)).json();
}
async function until(isSo: () => boolean) {
  while (!isSo()) await new Promise(resolve => setTimeout(resolve, 10));
}

/** Ids in level 7001: the first unit, its second lesson and its test, and the test of the second unit. */
const [unit, lesson, test1, test2] = [2101, 1283, 961, 1085];
const play = (lessonId: number, sectionId: number, record: SectionRecord) =>
  PackageManager.getInstance().setGamePrivateData(`section_${lessonId}_${sectionId}`, 'user_data', {
    [sectionId]: record,
  });
const answers = (right: number) =>
  JSON.stringify(Array.from({length: 10}, (_, i) => ({is_success: i < right, duration: 1})));

beforeAll(async () => {
  for (const level of ['log', 'debug', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  address = await startBackend();
  await admin('reset');
  // Without experiment groups, lessons have no videos.
  await admin('groups', {groups: []});
  Config.NEW_SERVICE_DOMAIN = `${address}/api/cn`;
  Config.GRAPHQL_SERVICE_DOMAIN = `${Config.NEW_SERVICE_DOMAIN}/graphql/v1`;
  DataDB.init();
  updateUser((await post('/api/cn/register_guest')).data);
  await packs.init();
});

test('a start takes the newest tree of the phone, and shows the guide to the new courses after an old one', async () => {
  // When groups arrive, the tree is read from its file again.
  const noGroups = jest.spyOn(groups, 'getUserExpGroups').mockResolvedValue([]);
  const start = async () => {
    await manager.init();
    await TaskManager.getInstance().sendTask(TaskCond.WillShowNavigation);
    return initialAppRoute.name;
  };
  expect(await start()).toBe('Main');
  const {version} = tree();
  expect(tree().courses[unit]).toMatchObject({course_id: unit, old_course_id: unit + 5000});
  expect(manager.getCourseConfig(String(unit + 5000))).toBe(tree().courses[unit]);
  expect(store.getState().user.recommendCourse).toEqual({unitId: unit, unitIndexInNumberCategory: 0});

  const newer = {...tree(), version: version + 1};
  updateTrees({miniCourseTree: newer});
  expect(await start()).toBe('Main');
  expect(tree()).toBe(newer);

  updateTrees({miniCourseTree: {...newer, version: 1727417363697}});
  initialAppRoute.name = 'LoginLaunch';
  expect(await start()).toBe('LoginLaunch');
  initialAppRoute.name = 'Main';
  expect(await start()).toBe('upgrade-v9');
  expect(tree().version).toBe(version);
  noGroups.mockRestore();
});

test('the tree holds what the user may see', async () => {
  const read = async (is_demo_unlock: boolean) => {
    updateUser({whiteListStatus: {...store.getState().user.whiteListStatus!, is_demo_unlock}});
    await manager.processMiniCourseTree();
    const {root, lessons} = tree();
    return [root.children.at(-1)!.level_id, root.children.length, lessons[1]!.sections[0]!.id];
  };
  expect(await read(true)).toEqual([7901, 16, 1]);
  const hasVideos = jest.spyOn(groups, 'checkHasVideoSectionExpGroupSync').mockReturnValue(true);
  expect(await read(false)).toEqual([7014, 15, 0]);
  hasVideos.mockRestore();

  // The groups may be loaded before the start reads the trees.
  const arePulled = jest.spyOn(groups, 'getIsUserExpGroupListPulled').mockReturnValue(true);
  await manager.init();
  expect(tree().lessons[1]!.sections[0]!.id).toBe(1);
  arePulled.mockRestore();

  const stored = tree();
  const broken = await readTree();
  delete broken.courses[unit];
  jest.spyOn(packs, 'getConfigByResourceId').mockResolvedValue(broken);
  await manager.processMiniCourseTree();
  expect(tree()).toBe(stored);
  jest.mocked(packs.getConfigByResourceId).mockRestore();
  await read(false);
});

test('grades, position and next unit follow the plays, until the kid changes', async () => {
  const place = () => {
    const {index, lesson: current} = selectCurrentUnitByLevelId(store.getState(), 7001)!;
    return [index, current.index, current.section.index, current.section.level.index];
  };
  const status = async (lessonId: number) => {
    await Promise.resolve();
    const listed = lessonFinishedStatusMapSelector(store.getState())[lessonId];
    expect(listed).toBe(manager.getLessonFinishedStatus(lessonId));
    return listed;
  };
  expect(place()).toEqual([0, 0, 0, 0]);
  play(1, 1, {star: 3});
  play(1, 2, {star: 3});
  expect(await status(1)).toBeUndefined();
  play(1, 3, {star: 2});
  expect(await status(1)).toBe('A');
  play(lesson, 1, {levels: [{id: 1002, star: 1}]});
  await Promise.resolve();
  expect(place()).toEqual([0, 1, 0, 2]);
  // A broken record deletes no stage.
  play(lesson, 1, JSON.parse('{"levels": null}'));
  await Promise.resolve();
  expect(place()).toEqual([0, 1, 0, 2]);
  // The report is skipped, and the last stage stays the current one.
  expect(manager.getMiniCourseLessonData(1)).toMatchObject({
    currentSectionIndexInLesson: -1,
    finishedAllSections: true,
  });

  play(test1, 7, {star: 3, levels: [{id: 7101, star: 3, detail: '{'}]});
  expect(await status(test1)).toBeUndefined();
  play(test1, 7, {star: 3, levels: [{id: 7101, star: 3, detail: answers(7)}]});
  expect(await status(test1)).toBe('B+');
  expect(place()).toEqual([1, 0, 0, 0]);
  expect(manager.getRecommendCourseData()).toEqual({unitId: unit + 1, unitIndexInNumberCategory: 1});

  const skipped: Record<string, LessonStatus> = {[test1]: 'skipped'};
  updateUser({miniCourse: {currentLevelId: 7001, lessonsFinishedStatus: skipped}});
  expect([manager.getLessonIsFinished(test1), manager.getRecommendCourseData()?.unitId]).toEqual([false, unit]);

  forgetUser();
  DataDB.login(false, 2, 'parent');
  store.dispatch(resetUserInfo());
  expect(lessonFinishedStatusMapSelector(store.getState())).toEqual({});
});

test('the results on the server are merged, but not after a change of kid', async () => {
  const user = (await post('/api/cn/register_guest')).data;
  const log = (lesson_id: number, detail: string, client_timestamp: number) => {
    const query = `mutation ($id: Int, $logs: [GenericScalar]!) {
      addCourseLessonSectionLog(lesson_id: $id, section_logs: $logs) {status}
    }`;
    const logs = [{section_id: 7, stars: 3, detail, client_timestamp}];
    return post('/api/cn/graphql/v1', {query, variables: {id: lesson_id, logs}}, {usertoken: user.user_token});
  };
  await log(test1, answers(10), 100);
  const miniCourse = {currentLevelId: 7001, lessonsFinishedStatus: {[test1]: 'C', [test2]: 'B'} as const};
  updateUser({...user, miniCourse, courseProgressFromServer: {}, lastLocalSectionLogUpdateTimestamp: 100});

  const late = Promise.all([manager.pullFinishedStatus(), manager.pullCourseProgress()]);
  DataDB.login(false, 3, 'parent');
  await late;
  expect(store.getState().user).toMatchObject({miniCourse, courseProgressFromServer: {}});

  await Promise.all([manager.pullFinishedStatus(), manager.pullCourseProgress()]);
  const {lessonsFinishedStatus} = store.getState().user.miniCourse!;
  expect(lessonsFinishedStatus).toEqual({[test1]: 'A+', [test2]: 'B'});
  // The server's progress is as new as the phone's results, so its unit counts, although the phone has a later one.
  expect(manager.getRecommendCourseData()).toEqual({unitId: unit + 1, unitIndexInNumberCategory: 1});
  expect(selectCurrentUnitByLevelId(store.getState(), 7001)?.index).toBe(2);
  updateUser({lastLocalSectionLogUpdateTimestamp: 101});
  expect(manager.getRecommendCourseData()?.unitIndexInNumberCategory).toBe(2);

  manager.changeCurrentLevel(0);
  manager.changeCurrentLevel(7002);
  const {user: kid, util} = store.getState();
  expect(kid.miniCourse).toMatchObject({currentLevelId: 7002, currentUnitId: 2201, lessonsFinishedStatus});
  expect(util.scrolledUnitIndexByLevelId[7002]).toBe(0);
});

test('a new grade of a unit test is not replaced by an older one of the server', async () => {
  const server = ApolloManager.getInstance();
  const finishTest = (right: number, client_timestamp: number) =>
    server.mutateGraphQL(
      `mutation ($lesson_id: Int, $section_logs: [GenericScalar]!) {
        addCourseLessonSectionLog(lesson_id: $lesson_id, section_logs: $section_logs) {status}
      }`,
      {lesson_id: test1, section_logs: [{section_id: 7, stars: 1, detail: answers(right), client_timestamp}]},
    );
  const grade = () => store.getState().user.miniCourse!.lessonsFinishedStatus![test1];

  await admin('next', {match: 'addCourseLessonSectionLog', http: 500, times: 2});
  await expect(finishTest(0, 200)).rejects.toBeInstanceOf(Error);
  await manager.pullFinishedStatus([test1]);
  expect(grade()).toBe('C');

  const olderReply = holdReply('lesson_overview');
  const pulled = manager.pullFinishedStatus([test1]);
  await olderReply.asked;
  await finishTest(10, 300);
  olderReply.release();
  await pulled;
  expect(grade()).toBe('A+');

  // On a slow line, the server accepts a waiting result only after it has read the old grade.
  const accepted = holdReply('addCourseLessonSectionLog');
  const finished = finishTest(7, 400);
  await accepted.asked;
  jest.spyOn(server, 'flushGraphQLTask').mockResolvedValueOnce({code: 3, msg: 'timeout'});
  jest.spyOn(server, 'getLessonOverview').mockImplementationOnce(async () => {
    accepted.release();
    await finished;
    return {lesson_overview: [{lesson_id: test1, info: 'A+'}]};
  });
  await manager.pullFinishedStatus([test1]);
  expect(grade()).toBe('B+');
});

test('the rows of the home are computed only for the landscape layout', () => {
  const rows = () => hdHomeItemsSelector({...tree().category[511]!}, tree());
  expect([rows(), homeItemsOffset.firstItemHeight]).toEqual([[], 0]);
  DataDB.setHdMode(true);
  expect(rows()[0]).toEqual({node_id: unit, index: 0, type: 'firstUnit', height: homeItemsOffset.lessonDividerHeight});
  DataDB.setHdMode(false);
});

test('a lesson starts from the shipped files, without a network', async () => {
  const start = jest.spyOn(GameManager.getInstance(), 'startGame').mockImplementation();
  device.set({network: 'none'});
  await manager.startLesson(lesson, tree().lessons[lesson]!.sections[0]!, 1002);
  await manager.startLesson(test1, tree().lessons[test1]!.sections[0]!, 7101);
  device.set({network: 'wifi'});
  expect(start.mock.calls).toMatchObject([
    [
      {
        gameId: `section_${lesson}_1`,
        id: 1,
        lessonId: lesson,
        gameLevelIdInLessonConfig: 1002,
        resource: {resourceId: 20000 + lesson},
        config: {lesson_id: lesson, lesson_type: 'normal'},
      },
    ],
    [{gameId: `section_${test1}_7`, config: undefined, resource: {isLandscape: false}}],
  ]);
});

test('a newer tree on the server replaces the stored one', async () => {
  const {version} = tree();
  await manager.fetchMiniCourses(version);
  await admin('publish', {thing: String(PackId.courseTree), variant: 'next'});
  // Drops the server's answer, which is kept for an hour.
  packs.remoteResourceInfo = {};
  await manager.fetchMiniCourses(version);
  await until(() => tree().version > version);
  expect(tree().courses[unit]!.old_course_id).toBe(unit + 5000);
});

test('an extended course checks and downloads its own pack, though others have the same game', async () => {
  Config.CDN_URL = `${address}/https-cdn/`;
  const courses = [2151, 2251];
  expect(courses.map(id => manager.checkMiniUpdate(id))).toEqual([true, true]);
  expect(await manager.downloadMiniCourseResource(2251)).toBe(true);
  expect(courses.map(id => manager.checkMiniUpdate(id))).toEqual([true, false]);
});

test('a lesson downloads its archives once, then its games', async () => {
  const {package: path, md5} = packs.getResourceInfo(6)!.dependencies[0]!;
  const entry = (wanted: string) => ({version: 2, package: path, md5: wanted, type: 'zip', unzip_path: 'lesson'});
  const sections = [1, 2, 3].map(id => ({id, name: '', short_name: '', bundles: [], children: []}));
  const give = (wanted: string) =>
    updateTrees({
      miniCourseTree: {
        ...tree(),
        lessons: {5: {...tree().lessons[1]!, lesson_id: 5, sections, resource: {a: entry(wanted)}}},
      },
    });
  const download = jest.spyOn(PackageManager.getInstance(), 'downloadGame');
  const heard: unknown[] = [];
  const callbacks = {
    onProgress: (progress: number) => heard.push(progress),
    onSuccess: () => heard.push('done'),
    onFail: (reason: unknown) => heard.push(String(reason).slice(0, 24)),
  };
  const load = async (isSync = false) => {
    heard.length = 0;
    const result = await manager.downloadLessonResource(5, callbacks, {isSync}).catch(() => 'failed');
    return [result, ...heard];
  };

  give('0'.repeat(32));
  expect(await load()).toEqual(['failed', 'download fail, md5 check']);
  expect(download).not.toHaveBeenCalled();

  give(md5);
  download.mockImplementation((gameKey, {onProgress, onSuccess}) => {
    onProgress?.(gameKey === 'section_5_1' ? 0.25 : 1, 1);
    onSuccess?.();
  });
  expect(manager.checkLessonUpdate(5)).toBe(true);
  expect(await load()).toEqual([true, 0.25 / 3, 1.25 / 3, 0.75, 'done']);

  download
    .mockReset()
    .mockImplementation((gameKey, {onSuccess, onError}) => (gameKey === 'section_5_2' ? onError?.('') : onSuccess?.()));
  give('0'.repeat(32));
  expect(await load(true)).toEqual(['failed', 'some game download fail']);
  expect(download).toHaveBeenCalledTimes(2);
});

test.each([true, false])('archives of the tree are unpacked when they are newer (shipped: %s)', async isLocal => {
  const {package: path, md5} = packs.getResourceInfo(6)!.dependencies[0]!;
  const entry = {version: 2, package: path, md5, type: 'zip'};
  updateTrees({miniCourseTree: {...tree(), resource: {old: {...entry, unzip_path: ''}}}});
  const [old, fresh] = ['old', 'new'].map(name => `Courses/${name}_${isLocal}`);
  await manager.unzip({isLocal, resources: {old: {...entry, unzip_path: old!}, new: {...entry, unzip_path: fresh!}}});
  const list = async (folder: string) =>
    (await blob.fs.exists(getWritablePath(folder))) && blob.fs.ls(getWritablePath(folder));
  expect(await list(old!)).toBe(false);
  expect(await list(fresh!)).not.toContain(`${md5}.zip`);
  await expect(manager.unzip({isLocal, resources: {new: {...entry, unzip_path: '../out'}}})).rejects.toThrow(
    'leads out',
  );
});

test('a guest does not keep the levels of a tester who has logged out', async () => {
  DataDB.login(false, 1, 'tester');
  updateUser({whiteListStatus: {...store.getState().user.whiteListStatus!, is_demo_unlock: true}});
  await manager.processMiniCourseTree();
  expect(tree().levels[7901]).toBeDefined();
  await UserData.logout();
  await until(() => !tree().levels[7901]);
});
