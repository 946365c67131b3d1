import {act, screen} from '@testing-library/react';
import {StackActions} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import type {RouteName} from '#/data/routes';
import {ApolloManager} from '#/managers/ApolloManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {CourseUnitReport} from '#/pages/course-unit-report';
import {connectBackend, pressBack, renderPages, resetUser, settle, setUser, signInGuest, stack} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {CourseTrialReport} from '.';

const QUERY = 'courseLessonTrialReport';
const isOld = jest.spyOn(UserExpGroupManager.getInstance(), 'checkOldTrialReportSync');

async function open(name: RouteName, params: object) {
  const pages = {
    Main: null,
    Settings: null,
    'course-trial-report': CourseTrialReport,
    'course-unit-report': CourseUnitReport,
  };
  await renderPages(pages, [{name: 'Main'}, {name: 'Settings'}]);
  await act(async () => GLOBAL.navigator.dispatch(StackActions.push(name, params)));
  await settle();
}
const openTrial = (...lesson_id_list: number[]) => open('course-trial-report', {lesson_id_list});
const copy = (value: number) =>
  ({rating: 'A', game_count_sum: value, lesson_info: [{title: 'L', knowledge_point: ['First', '', 'Third']}]}) as never;
const count = (label: string) => screen.queryByLabelText(new RegExp(`^${label} \\d+$`))?.getAttribute('aria-label');

beforeEach(async () => {
  await connectBackend();
  resetUser();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
  isOld.mockReturnValue(false);
});

test('the page asks for its own lessons; the copy in the store counts only when it is about the same ones', async () => {
  await setUser({courseTrialReport: copy(77), courseTrialReportLessons: [10021]});
  await admin('next', {match: QUERY, http: 500, times: 2});
  await openTrial(10021);
  expect(count('游戏')).toBe('游戏 77');
  expect(LocalStorageHelper.viewedTrialReports).toEqual([]);
});

test('without a report the page shows no figures and no lessons, but a retry button', async () => {
  await setUser({courseTrialReport: copy(77), courseTrialReportLessons: [10021]});
  await admin('next', {match: QUERY, http: 500});
  await openTrial(10022);
  expect([count('游戏'), screen.queryByText('First'), screen.queryByLabelText('奖牌')]).toEqual([
    undefined,
    null,
    expect.anything(),
  ]);
  screen.getByRole('button', {name: '再看一看'}).click();
  await settle();
  screen.getByText('奖牌还在路上');
  expect(LocalStorageHelper.viewedTrialReports).toEqual(['10022']);
});

test.each([
  [true, {isCloseFrontPage: true}, ['Main']],
  [false, {isCloseFrontPage: true}, ['Main']],
  [false, {lesson_id_list: 'text'}, ['Main', 'Settings']],
])('in the old design (%s) with the parameters %j, the back key leads to %j', async (old, params, expected) => {
  isOld.mockReturnValue(old);
  await open('course-trial-report', {lesson_id_list: [10021], ...params});
  expect(Boolean(screen.queryByLabelText('奖牌'))).toBe(!old);
  await pressBack();
  expect(stack()).toEqual(expected);
});

test.each([
  ['course-trial-report', {lesson_id_list: [10021]}, ['First', '', 'Third']],
  ['course-unit-report', {report_id: 219}, ['First', 'Third']],
] as const)('%s with an empty point', async (name, params, expected) => {
  const apollo = ApolloManager.getInstance();
  jest.spyOn(apollo, 'courseLessonTrialReport').mockResolvedValue({courseLessonTrialReport: copy(1)});
  jest.spyOn(apollo, 'courseMulLessonStudyReport').mockResolvedValue(copy(1));
  await open(name, params);
  expect(screen.getAllByTestId('point').map(({textContent}) => textContent)).toEqual(expected);
});
