import {act, renderHook} from '@testing-library/react';
import React, {type ReactNode} from 'react';
import {Provider} from 'react-redux';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {finish, startPractice} from '#/testing/practice';
import {KnowledgeManager} from '.';
import {
  useChapterReviewTimesInfo,
  useChapterTestInfo,
  useGradeInfo,
  useGradeRecentlyLearn,
  useOralProblemSetInfo,
  useProblemSetInfo,
  useRecommendSectionIds,
  useSectionInfo,
} from './hooks';

const practice = KnowledgeManager.getInstance();
const play = (node_id: number, stars = 3) => act(() => practice.addProblemSetLog([finish(node_id, {stars})]));
const wrapper = ({children}: {children: ReactNode}) => <Provider store={store}>{children}</Provider>;

beforeEach(async () => {
  DataDB.removeAllItems();
  DataDB.init();
  store.dispatch(updateUser({grade_sem_id: '11_0'}));
  await startPractice();
});

test('a screen follows the records that it shows, and no others', () => {
  let renders = 0;
  const {result, rerender, unmount} = renderHook(
    id => {
      renders++;
      return [useSectionInfo(id)?.starNum, useProblemSetInfo(id + 1)?.starNum];
    },
    {initialProps: 20},
  );
  expect(result.current).toEqual([0, 0]);
  play(21);
  expect(result.current).toEqual([3, 3]);
  play(41);
  expect(renders).toBe(2);
  rerender(30);
  expect(result.current).toEqual([0, 0]);
  play(31);
  play(21);
  expect([result.current, renders]).toEqual([[3, 3], 4]);
  unmount();
  play(31);
  expect(renders).toBe(4);
});

test('plays during a game show in one update when the game is over', () => {
  let renders = 0;
  const {result} = renderHook(() => {
    renders++;
    return useGradeInfo('11_0')?.answeredNum;
  });
  practice.stopDispatch();
  for (const node_id of [21, 31, 21]) act(() => practice.addProblemSetLog([finish(node_id, {problem_count: 8})]));
  expect([result.current, renders]).toEqual([0, 1]);
  act(() => practice.resumeDispatch());
  expect([result.current, renders]).toEqual([24, 2]);
});

test('after a change of user every screen shows the new one', async () => {
  const {result} = renderHook(
    () => ({
      test: useChapterTestInfo(19)?.finish_chapter_test,
      sums: useOralProblemSetInfo(61)?.max_right,
      recent: useGradeRecentlyLearn('11_0').length,
      reviews: useChapterReviewTimesInfo('1').total_times,
      next: useRecommendSectionIds(),
    }),
    {wrapper},
  );
  const nobody = {test: false, sums: 0, recent: 0, reviews: 0, next: [10]};
  expect(result.current).toEqual(nobody);
  act(() => {
    practice.addProblemSetLog([
      finish(21, {stars: 1}),
      finish(61, {learning_type: 5, right: 12}),
      finish(19, {learning_type: 2, stars: 3}),
    ]);
    practice.updateChapterReviewTimesInfo('1');
  });
  expect(result.current).toEqual({test: true, sums: 12, recent: 1, reviews: 1, next: [30]});

  await act(async () => {
    DataDB.login(false, 1, 'parent');
    practice.enterUser();
    await practice.initData(true);
    practice.notifyAll();
  });
  expect(result.current).toEqual(nobody);
});
