/*
 * Drives the course-stage screen through the real navigator, with the backend calls for the user
 * and the assessment mocked. Each test sets the answers and user data it needs, calls open, then
 * moves the fake clock with pass and checks the page, the route stack and the reported clicks. The
 * spies are shared by the tests, so beforeEach clears their calls and puts the default answers
 * back.
 */
import {act, fireEvent, screen, within} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {ApolloManager} from '#/managers/ApolloManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {store} from '#/state/DataStore';
import {
  blankPages,
  buildCourse,
  connectBackend,
  pass,
  renderScreens,
  resetUser,
  routeName,
  setCourse,
  setProgress,
  setUser,
  stack,
} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

blankPages('Main', 'novice-questionnaire', 'CommonWeb');
const clicks = jest.spyOn(AnalyticsModule, 'appClick');
const clickEvent = jest.spyOn(AnalyticsModule, 'clickEvent');
const server = ApolloManager.getInstance();
const sent = jest.spyOn(server, 'setUserInfo');
const askForReport = jest.spyOn(server, 'levelAssessmentReport');
const askForTests = jest.spyOn(server, 'levelAssessmentRemainTimes');

type Setting = {isNew?: boolean; previewLevel?: boolean; levelId?: number; tree?: ReturnType<typeof buildCourse>};

/**
 * Puts course-stage on top of the page it should return to, with levelId as the current level. The
 * group, tree and progress are set before rendering, so the first render already sees them.
 * Answers of the assessment mocks must be set before this call if the first queries are to get
 * them.
 */
async function open({isNew = false, previewLevel, levelId = 7002, tree = buildCourse()}: Setting = {}) {
  const below = previewLevel ? 'novice-questionnaire' : 'Main';
  jest.spyOn(UserExpGroupManager.getInstance(), 'newCourseStageExpGroupSync').mockReturnValue(isNew);
  setCourse(tree);
  await setProgress({}, levelId);
  await renderScreens();
  const routes = [{name: below}, {name: 'course-stage', params: {previewLevel}}] as const;
  await act(async () => GLOBAL.navigator.resetRoot({index: 1, routes: [...routes]}));
  await pass(50);
}
/**
 * Finds the clicks in which some value equals the name exactly, under whatever key it was sent.
 */
const reported = (name: string) =>
  clicks.mock.calls.flatMap(([click]) => (Object.values(click).includes(name) ? [click] : []));
const selectedTab = () => screen.getByRole('tab', {selected: true});
/**
 * Limits queries to one level's page, since neighbouring pages can be mounted at the same time and
 * hold the same texts.
 */
const page = (levelId: number) => within(screen.getByTestId(`level-${levelId}`));

// The backend has the levels' pictures.
beforeAll(async () => void (await connectBackend()));
// clearAllMocks forgets the calls but keeps implementations, so an answer set by one test would
// leak into the next without the defaults below.
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  resetUser();
  // Stands in for the server by storing the level as progress, which lets a test read the switch
  // back from the store.
  sent.mockImplementation(async ({level}) => {
    await setProgress({}, level);
    return undefined;
  });
  askForReport.mockResolvedValue({data: null});
  askForTests.mockResolvedValue({count: 0});
});

test('only the page where the pager stops selects its tab and is reported', async () => {
  await open();
  expect(selectedTab().textContent).toBe('L2');
  fireEvent.click(screen.getByRole('tab', {name: 'L3'}));
  await pass(350);
  fireEvent.click(screen.getByRole('tab', {name: 'L6'}));
  await pass(350);
  // L3 was left after 350 ms, and L6 has had just 350 ms too, so neither counts as a stop yet. The
  // next 100 ms bring L6 to 450 ms. The array matched at the end must have a single entry, which
  // proves that L3 was not reported.
  expect([selectedTab().textContent, reported('course_level_scrolled')]).toEqual(['L2', []]);
  await pass(100);
  expect(selectedTab().textContent).toBe('L6');
  expect(reported('course_level_scrolled')).toMatchObject([{$element_content: 6}]);
});

test('a page lists the units and lessons of the second and third category, and no report', async () => {
  const tree = buildCourse();
  await open({tree, levelId: 7011});
  // Takes the first three categories in order. The page shows the second and third, so the first
  // one serves as the counterexample at the end.
  const [trial, numbers, more] = tree.levels[7011]!.children.map(({node_id}) => tree.category[node_id]!.children);
  const unit = tree.courses[numbers![0]!.node_id]!;
  const {getAllByText, getByText, queryByText, getAllByLabelText} = page(7011);
  // The getBy queries throw when nothing matches, so these bare calls are assertions. The getAll
  // forms allow a text that occurs more than once.
  getByText(unit.label);
  getByText(tree.courses[more![0]!.node_id]!.children[0]!.label!);
  getAllByText(unit.content_amount!);
  getAllByLabelText('1/2');
  expect(queryByText('单元报告')).toBeNull();
  expect(queryByText(tree.courses[trial![0]!.node_id]!.label)).toBeNull();
});

// A row without a level presses the button of the current level: no request is expected and 7002
// stays current.
test.each([
  {isNew: false, press: '切换到L3', level: 7003, event: {$element_type: '0', $element_content: 7003}},
  {isNew: false, press: '继续学习', level: undefined, event: {$element_type: '1', $element_content: 7002}},
  {isNew: true, press: 'L3 从这里开始', level: 7003, event: {$element_type: 'false'}},
  {isNew: true, press: 'L2 继续学', level: undefined, event: {$element_type: 'false'}},
  {isNew: true, previewLevel: true, press: 'L2 从这轮开始', level: undefined, event: {$element_type: 'true'}},
])('$press leads home', async ({press, level, event, ...setting}) => {
  // The entry at index 2 is 7002, so L2 is the recommended level. That is why its preview button
  // has another text than the button of L3.
  LocalStorageHelper.childLevelRecommend = {11: [7000, 7001, 7002]};
  await setUser({grade_index: 0, grade_11_index: 2});
  await open(setting);
  // The neighbour's page is still out of sight.
  fireEvent.click(setting.isNew ? screen.getByLabelText(press) : screen.getByText(press));
  await pass(400);
  expect([stack(), sent.mock.calls]).toEqual([['Main'], level ? [[{level}]] : []]);
  expect(store.getState().user.miniCourse?.currentLevelId).toBe(level ?? 7002);
  expect(reported(setting.isNew ? 'switch_stage' : 'switch_mini_course_level')).toMatchObject([event]);
});

test('the test can be started after three seconds, and its report opens for the grade', async () => {
  askForTests.mockResolvedValue({count: 2});
  await open();
  expect(screen.getByRole('button', {name: '3 秒后开始'}).getAttribute('aria-disabled')).toBe('true');
  expect(clickEvent).toHaveBeenCalledWith({eventName: 'left_test_times', eventDetail: '2'});
  await pass(3000);
  const start = screen.getByRole('button', {name: '开始测评 (2)'});
  expect(start.getAttribute('aria-disabled')).toBeNull();

  // From here a report exists and the count fails. The report button found below shows that a
  // failed count does not hide the report.
  askForReport.mockResolvedValue({data: {learning_type: 10}});
  askForTests.mockRejectedValue(new Error('no network'));
  await setUser({grade_index: 1});
  fireEvent.click(start);
  await pass(400);
  expect(routeName()).toBe('grade-select-test');
  GLOBAL.navigator.goBack();
  await pass(400);
  fireEvent.click(screen.getByRole('button', {name: '查看报告'}));
  await pass(400);
  const {name, params} = GLOBAL.navigator.getCurrentRoute()!;
  expect([name, params]).toMatchObject([
    'CommonWeb',
    {source: expect.stringMatching(/report\.html\?gradeId=21_0_0&hd=default$/)},
  ]);
});

test('a failed query leaves the page without the test', async () => {
  askForReport.mockRejectedValue(new Error('no network'));
  askForTests.mockResolvedValue({count: 2});
  await open({isNew: true});
  // Longer than the three-second wait, so a late button would have appeared. The pattern also
  // matches the strip's title, so finding nothing means that the whole strip is absent.
  await pass(5000);
  expect(screen.queryByText(/测评/)).toBeNull();
});

test('only a demo level has the switch that marks touches', async () => {
  const tree = buildCourse();
  const demo = {...tree.levels[7014]!, level_id: 7901, label: 'L901'};
  // The level must be in both places: the map resolves its id, and the root's children give it a
  // page.
  tree.levels[7901] = demo;
  tree.root.children.push(demo);
  await open({tree, levelId: 7901});
  // page throws if the level has no page, so this also checks that the ordinary level is mounted
  // and merely lacks the switch.
  expect(page(7014).queryByRole('switch')).toBeNull();
  fireEvent.click(page(7901).getByRole('switch'));
  expect(LocalStorageHelper.isTouchPointHighlightEnabled).toBe(true);
});
