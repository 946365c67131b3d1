import React from 'react';
import {Text} from 'react-native';
import {StackActions} from '@react-navigation/native';
import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import type {RouteName} from '#/data/routes';
import type {ChapterTestInfo} from '#/data/types/practice';
import {ApolloManager} from '#/managers/ApolloManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {
  blankPages,
  connectBackend,
  pressBack,
  renderScreens,
  renderView,
  resetUser,
  settle,
  signInGuest,
  stack,
} from '#/testing';
import {PieChart} from './PieChart';
import {latestReport} from './readReport';

const QUERY = 'chapterTestStudyReportList';
const result = {score: 85, stars: 2, question_right: 7, question_wrong: 2, question_skip: 1, comment: 'Well done'};
const click = jest.spyOn(AnalyticsModule, 'click');

/** Opens the report on top of these screens, as a game or the test's page does. */
async function open(params: object, ...below: RouteName[]) {
  await renderScreens();
  await act(async () => GLOBAL.navigator.resetRoot({routes: ['Main', ...below].map(name => ({name}))}));
  const route = {psId: 7, nodeId: 7, knowledgeVersion: '1', needBackToChapterList: false, ...params};
  await act(async () => GLOBAL.navigator.dispatch(StackActions.push('chapter-test-report', route)));
  await settle();
}
/** The angles of each wedge's ends, in radians from the top. */
const wedges = () =>
  [...document.querySelectorAll('path')].map(path => {
    const points = path.getAttribute('d')!.match(/(?<=L|1 )-?[\d.]+ -?[\d.]+/g)!;
    const [first, , last] = points.map(point => {
      const [x = 0, y = 0] = point.split(' ').map(Number);
      return Math.round(((Math.atan2(y, x) + 2 * Math.PI) % (2 * Math.PI)) * 100) / 100;
    });
    return [path.getAttribute('fill'), first, last];
  });

beforeAll(() => blankPages('Main', 'Catalog', 'ChapterTest', 'Cocos'));
beforeEach(async () => {
  await connectBackend();
  resetUser();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
});

test.each<[string, unknown, string | null]>([
  ['a result', result, '70.00%'],
  ['thirds', {question_right: 1, question_wrong: 1, question_skip: 1}, '33.33%'],
  ['all right, as text', {question_right: '3'}, '100.00%'],
  ['no answers', {question_right: 0}, null],
  ['figures of other types', {question_right: null, stars: {a: 1}, comment: {a: 1}, duration: 'x'}, null],
])('a link or a game hands over %s', async (_, reportData, accuracy) => {
  await open({reportData});
  expect(screen.queryByText(/%$/)?.textContent ?? null).toBe(accuracy);
  expect(screen.getByText('答题情况')).toBeTruthy();
});

test('without a readable result, a retry after a failure loads the newest one from the server', async () => {
  await admin('next', {match: QUERY, http: 500});
  await open({reportData: 'text'});
  const fetchReal = globalThis.fetch;
  const report_list = [result, {...result, question_right: 0}];
  const fetch = jest.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
    const isAsked = String(init?.body).includes(QUERY);
    return isAsked ? Response.json({data: {[QUERY]: {report_list}}}) : fetchReal(address, init);
  });
  fireEvent.click(screen.getByText('点击重试'));
  expect(await screen.findByText('70.00%')).toBeTruthy();
  fetch.mockRestore();
});

test.each([
  ['a game that ended without a report', [], 70],
  ['a better result whose report was lost', [{score: 60, question_right: 6}], 70],
  [
    'a worse retake',
    [
      {score: 60, question_right: 6},
      {score: 70, question_right: 7},
    ],
    60,
  ],
])('after %s, it shows the latest result that is known', (_, reports, score) => {
  const test = {score: 70, starNum: 1, right: 7, play_count: 10} as ChapterTestInfo;
  expect(latestReport(reports, test)).toMatchObject({score, question_right: score / 10});
});

test('a test without results shows that there are none', async () => {
  await open({});
  expect(screen.getByText('暂时没有内容哦')).toBeTruthy();
});

const press = () => act(async () => void fireEvent.click(screen.getAllByLabelText('返回').at(-1)!));
test.each<[string, boolean, RouteName[], () => Promise<void>, string[]]>([
  ['the test’s page', false, ['Catalog', 'ChapterTest'], press, ['Main', 'Catalog', 'ChapterTest']],
  ['a game', true, ['Catalog', 'ChapterTest', 'Cocos'], press, ['Main', 'Catalog']],
  ['a game, with the back key', true, ['Catalog', 'ChapterTest', 'Cocos'], pressBack, ['Main', 'Catalog']],
  ['a game that a link led to', true, ['ChapterTest', 'Cocos'], press, ['Main', 'Catalog']],
])('opened from %s, it leads back, and no game stays open', async (_, isOverGame, below, leave, expected) => {
  await open({reportData: result, needBackToChapterList: isOverGame}, ...below);
  await leave();
  expect(stack()).toEqual(expected);
  expect(click).toHaveBeenCalledWith('ChapterTestReportGoBackTop');
});

test.each<[number[], unknown[]]>([
  [
    [3, 0, 1],
    [
      ['cyan', 0, 4.71],
      ['green', 4.71, 0],
    ],
  ],
  [
    [5, 5],
    [
      ['cyan', 0, 3.11],
      ['green', 3.14, 6.25],
    ],
  ],
  [[0, 4], [['cyan', 0, 0]]],
  [[0, 0], []],
])('a pie of %j', async (values, expected) => {
  await renderView(<PieChart data={values.map(value => ({value}))} centerLabelComponent={() => <Text>label</Text>} />);
  expect(wedges()).toEqual(expected);
  expect(Boolean(screen.queryByText('label'))).toBe(expected.length > 0);
});
