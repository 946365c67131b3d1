import {act, fireEvent, screen} from '@testing-library/react';
import {EventName} from '#/data/EventNames';
import {ReportItemType} from '#/data/DataType';
import type {RouteName} from '#/data/routes';
import type {WebPageParams} from '#/data/types/navigation';
import type {StudyReportItem} from '#/data/types/reports';
import {ApolloManager} from '#/managers/ApolloManager';
import {EventManager} from '#/managers/EventManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {GLOBAL} from '#/common/Global';
import {
  connectBackend,
  pass,
  renderPages,
  renderView,
  setLanguage,
  setLayout,
  settle,
  signInGuest,
  stack,
} from '#/testing';
import {Report} from '.';
import {LandscapeReportItem, ReportItem} from './ReportItem';
import {fillTabs, groupByDay} from './rules';

const {MiniCourse, FunPractice, CourseUnit, NewCourse, OperationCourse, ComputingTest} = ReportItemType;
const ids = {course_id: 12, lesson_id: 345, report_id: 67, stage_id: 89};
const made = (type: number, more: Partial<StudyReportItem> = {}) =>
  ({
    type,
    label: 'Six and seven',
    location: 'L1',
    rating: 'A',
    accuracy: 0.875,
    duration: 3725,
    ...ids,
    ...more,
  }) as StudyReportItem;

beforeAll(async () => {
  setLanguage('zh');
  await connectBackend();
});

test('reports are grouped by tab and local day, in the order of the server', () => {
  const at = (day: number, hour: number, minute: number) => new Date(2026, 2, day, hour, minute).getTime();
  const times = [at(2, 0, 1), at(1, 23, 59), at(2, 12, 0)];
  const items = times.map(create_timestamp => made(FunPractice, {create_timestamp}));
  expect(groupByDay(items)).toEqual([
    {title: '2026-03-02', data: [items[0], items[2]]},
    {title: '2026-03-01', data: [items[1]]},
  ]);
  const tabs = fillTabs([...Object.values(ReportItemType), 7].map(type => made(type)));
  expect(tabs.map(tab => tab.items.map(({type}) => type))).toEqual([
    [1, 2, 3, 4, 5, 6, 7],
    [MiniCourse, NewCourse],
    [FunPractice],
  ]);
});

type Opened = [route: RouteName, address?: string, isLandscape?: boolean, width?: number];
const practicePage = 'practice-report.html?nodeId=89&isCloseFrontPage=0';
const web = (address: string, ...looks: boolean[]) =>
  looks.map((isLandscape): Opened => ['CommonWeb', address, isLandscape]);
const native = (route: RouteName): Opened[] => [[route], [route]];

/** The last column: what opens from the portrait list, and from the HD one. */
test.each<[string, Partial<StudyReportItem>, 'zh' | 'en', string | undefined, Opened[]]>([
  [
    'practice',
    made(FunPractice),
    'zh',
    '89',
    [
      ['CommonWeb', practicePage, false, 550],
      ['CommonWeb', practicePage],
    ],
  ],
  ['course', made(MiniCourse), 'zh', '12_345', web('course-report-new.html?course_id=12&lesson_id=345', false, true)],
  ['lesson', made(NewCourse), 'zh', '345', web('lesson-report.html?lessonId=345', false, true)],
  [
    'lesson, not free yet',
    made(NewCourse, {lesson_id: 10_000}),
    'zh',
    '10000',
    web('lesson-report.html?lessonId=10000', false, true),
  ],
  ['free lesson', made(NewCourse, {lesson_id: 10_001}), 'zh', '10001', native('course-trial-report')],
  ['unit', made(CourseUnit), 'zh', '67', web('course-unit-report.html?reportId=67', false, true)],
  ['unit', made(CourseUnit), 'en', '67', native('course-unit-report')],
  ['quick sums', made(OperationCourse), 'zh', '345', web('computing-topics-report.html?lessonId=345', false, true)],
  ['unit test', made(ComputingTest), 'zh', '345', web('computing-power-test-report.html?lesson_id=345', false, false)],
  ['unknown kind', made(7), 'zh', undefined, native('Main')],
  ['missing id', made(MiniCourse, {lesson_id: null}), 'zh', undefined, native('Main')],
])('a tap on a report opens it: %s (%#)', async (_, data, build, detail, expected) => {
  setLanguage(build);
  const clicks = jest.spyOn(AnalyticsModule, 'clickEvent').mockReset().mockImplementation();
  const trial = jest.spyOn(ApolloManager.getInstance(), 'courseLessonTrialReport').mockReset();
  const opened = [];
  for (const Item of [ReportItem, LandscapeReportItem]) {
    const Main = () => <Item data={data as StudyReportItem} />;
    const pages = {Main, CommonWeb: null, 'course-trial-report': null, 'course-unit-report': null};
    const {unmount} = await renderPages(pages);
    await act(async () => void fireEvent.click(screen.getByRole('button')));
    const {name, params} = GLOBAL.navigator.getCurrentRoute() as {name: RouteName; params?: Partial<WebPageParams>};
    opened.push([name, params?.source?.split('/').at(-1), params?.isLandscape, params?.landscapeWidth]);
    unmount();
  }
  expect(opened).toEqual(expected.map(one => Object.assign(Array(4).fill(undefined), one)));
  expect(clicks.mock.calls.map(([{eventDetail}]) => eventDetail)).toEqual(detail ? [detail, detail] : []);
  const isFree = expected[0]![0] === 'course-trial-report';
  expect(trial.mock.calls).toEqual(isFree ? Array(2).fill([[data.lesson_id]]) : []);
});

test('a double tap opens one page', async () => {
  const Main = () => <ReportItem data={made(ComputingTest)} />;
  await renderPages({Main, CommonWeb: null});
  for (let i = 0; i < 2; i++) await act(async () => void fireEvent.click(screen.getByRole('button', {hidden: true})));
  expect(stack()).toEqual(['Main', 'CommonWeb']);
});

test.each<[Partial<StudyReportItem>, string[]]>([
  [made(FunPractice), ['同步练习', '87.5%', '02:05']],
  [made(CourseUnit, {core_knowledge_num: 5}), ['L1', '5个']],
  [made(NewCourse, {location: '', accuracy: 1, duration: 59}), ['同步练习', '100.0%', '00:59']],
  [made(9, {accuracy: undefined, duration: undefined}), ['L1', '0.0%', '00:00']],
])('texts of a row (%#)', async (data, texts) => {
  setLanguage('zh');
  await renderView(<ReportItem data={data as StudyReportItem} />);
  for (const text of texts) expect(screen.getByText(text)).toBeTruthy();
});

test.each(['portrait', 'HD'] as const)(
  '%s: after a failure a retry loads the list; an update, even a failed one, keeps it and the open tab',
  async layout => {
    setLanguage('zh');
    setLayout(layout);
    const {user_code} = await signInGuest();
    await admin('next', {match: 'recentStudyReport3', http: 500});
    const clicks = jest.spyOn(AnalyticsModule, 'clickEvent').mockReset().mockImplementation();
    await renderPages({Report});
    const retry = await screen.findByText('点击重试');
    expect(retry.style.color).toBe('rgb(0, 0, 0)');
    fireEvent.click(retry);

    await screen.findAllByText('还没有报告，先去学习吧');
    const openTab = () => screen.getAllByRole('tab').findIndex(tab => tab.ariaSelected === 'true');
    expect(openTab()).toBe(0);
    jest.useFakeTimers();
    for (let i = 0; i < 2; i++) await act(async () => void fireEvent.click(screen.getByText('练习')));
    // Waits until the pages have stopped.
    await pass(500);
    jest.useRealTimers();
    expect(clicks.mock.calls).toEqual(Array(2).fill([{eventName: 'Report_List_Title', eventDetail: '练习'}]));
    const update = () => act(async () => EventManager.getInstance().sendEvent(EventName.updateRecentStudyReport));
    await admin('next', {match: 'recentStudyReport3', http: 500});
    await update();
    await settle();
    expect(openTab()).toBe(2);
    await admin('play', {user_code, practice: 1});
    await update();
    // Without a layout, lists render no more than their first line.
    await screen.findAllByText(/^\d{4}-\d\d-\d\d$/);
    expect(openTab()).toBe(2);
  },
);
