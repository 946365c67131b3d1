import {act, fireEvent, screen} from '@testing-library/react';
import {range} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import type {WrongProblem} from '#/data/types/practice';
import {ApolloManager} from '#/managers/ApolloManager';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {ToastManager} from '#/managers/ToastManager';
import {buildCourse, goBack, renderPages, resetUser, setCourse, setProgress} from '#/testing';
import {ErrorTracker} from '.';
import {WrongProblemList} from './WrongProblemList';

const ask = jest.spyOn(ApolloManager.getInstance().getClient(), 'query');
const count = jest.spyOn(ApolloManager.getInstance(), 'getWrongProblemsCounter');
const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();

const seconds = (...local: [number, number, number, number, number]) => new Date(...local).getTime() / 1000;
const problem = (problem_id: number, create_time = seconds(2024, 2, 5, 12, 0)) =>
  ({ps_id: 1, problem_id, level_id: 7001, create_time, thumb_img_url: `${problem_id}.png`}) as WrongProblem;
const page = (cursor: number | null, wrong_problems: (WrongProblem | null)[] | null) =>
  ({data: {wrongProblemsSequential: {cursor, wrong_problems}}}) as never;
const asked = () =>
  ask.mock.calls.map(([{variables}]) => [
    (variables as {level_id: number}).level_id,
    (variables as {cursor: number}).cursor,
  ]);

beforeEach(() => {
  ask.mockReset();
  jest.clearAllMocks();
});

test('problems are grouped by local day, in the server’s order and without duplicates', async () => {
  const list = new WrongProblemList(7001);
  const [late, early] = [seconds(2024, 2, 5, 23, 30), seconds(2024, 2, 6, 0, 10)];
  ask.mockResolvedValueOnce(
    page(20, [problem(1, early), problem(2, late), ...range(3, 21).map(id => problem(id, early))]),
  );
  // The list has grown by one on the server.
  ask.mockResolvedValueOnce(page(22, [problem(20, early), null, problem(21, late)]));
  await list.getWrongProblemsSequential();
  await list.getWrongProblemsSequential();
  await list.getWrongProblemsSequential();
  const days = list.state.get().sections.map(({date, data: [row]}) => [date, row.map(({problem_id}) => problem_id)]);
  expect(days).toEqual([
    ['2024.3.6', [1, ...range(3, 21)]],
    ['2024.3.5', [2, 21]],
  ]);
  expect(asked()).toEqual([
    [7001, 0],
    [7001, 20],
  ]);
});

test('a page is asked for once at a time, and again after a failure', async () => {
  const list = new WrongProblemList(7001);
  const twenty = range(20).map(id => problem(id));
  const steps = [
    () => ask.mockRejectedValueOnce(new Error('offline')),
    () => ask.mockResolvedValueOnce(page(20, twenty)),
    () => ask.mockRejectedValueOnce(new Error('offline')),
    () => ask.mockResolvedValueOnce(page(null, null)),
    () => {},
  ];
  const seen = [];
  for (const step of steps) {
    step();
    await Promise.all([list.getWrongProblemsSequential(), list.getWrongProblemsSequential()]);
    seen.push(list.state.get().status);
  }
  expect(seen).toEqual(['error', 'success', 'success', 'success', 'success']);
  expect(asked().map(([, cursor]) => cursor)).toEqual([0, 0, 20, 20]);
});

const thumbs = () =>
  Array.from(document.querySelectorAll('img'), ({src}) => /(\d+)\.png/.exec(src)?.[1]).filter(Boolean);
const press = (text: string) => act(async () => void fireEvent.click(screen.getByText(text)));

test('a retry after a failure brings the problems and their number', async () => {
  resetUser();
  setCourse(buildCourse());
  await setProgress({}, 7002);
  ask.mockRejectedValueOnce(new Error('offline'));
  count.mockRejectedValueOnce(new Error('offline'));
  await renderPages({'error-tracker': ErrorTracker});
  ask.mockResolvedValueOnce(page(1, [problem(21), {...problem(22), thumb_img_url: null} as never]));
  count.mockResolvedValueOnce({data: {wrongProblemsCounter: [{level_id: 7002, unsolved_problem_count: 2}]}});
  await press('点击重试');
  expect(thumbs()).toEqual(['21']);
  expect(screen.getByText(/还有 2 道错题/)).toBeTruthy();
});

test('each level has its own problems, and a played test reloads them', async () => {
  resetUser();
  setCourse(buildCourse());
  await setProgress({}, 7002);
  const left: Record<number, number> = {7002: 2, 7003: 1};
  count.mockImplementation(async ids => ({
    data: {wrongProblemsCounter: ids.map(level_id => ({level_id, unsolved_problem_count: left[level_id] ?? 0}))},
  }));
  let answerFirst = (_: never) => {};
  ask.mockReturnValueOnce(new Promise(resolve => (answerFirst = resolve)));
  await renderPages({'error-tracker': ErrorTracker, Cocos: null});

  await press('错题库 L2');
  await press('L1');
  expect(toast).toHaveBeenCalledTimes(1);
  ask.mockResolvedValueOnce(page(1, [problem(31)]));
  await press('L3');
  await act(async () => answerFirst(page(2, [problem(21), problem(22)])));
  expect(thumbs()).toEqual(['31']);

  const start = jest.spyOn(CocosPackageManager.getInstance(), 'runWrongProblemTest').mockImplementation(() => {
    GLOBAL.navigator.navigate('Cocos', {} as never);
  });
  const button = screen.getByText('消灭错题');
  await act(async () => [1, 2].forEach(() => fireEvent.click(button)));
  left[7003] = 0;
  ask.mockResolvedValueOnce(page(0, []));
  await goBack();
  expect(start.mock.calls).toEqual([[5, 7003]]);
  expect(asked()).toEqual([
    [7002, 0],
    [7003, 0],
    [7003, 0],
  ]);
  expect(thumbs()).toEqual([]);
  await press('消灭错题');
  expect(start).toHaveBeenCalledTimes(1);
});
