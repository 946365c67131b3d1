import {NetworkStatus} from '@apollo/client';
import {act, renderHook} from '@testing-library/react';
import {EventManager} from '#/managers/EventManager';
import {connectBackend, settle, signInGuest} from '#/testing';
import * as Apollo from './hooks';
import {ApolloManager} from './index';

const manager = () => ApolloManager.getInstance();
const requests = async () => (await readLog()).requests.filter(({fields}) => fields.length);

/** The root fields that the server is asked for during `step`. */
async function askedDuring(step: () => unknown) {
  const before = (await requests()).length;
  await act(async () => void (await step()));
  await settle();
  const all = await requests();
  return all
    .slice(0, all.length - before)
    .flatMap(({fields}) => fields)
    .toSorted();
}
const send = (event: string) => askedDuring(() => EventManager.getInstance().sendEvent(event));
const alerts = (is_discover: boolean) => admin('kid', {set: {alerts: {is_discover}}});

beforeEach(async () => {
  await connectBackend();
  await signInGuest();
  manager().resetClient();
});

test.each<[event: string, variables: object, hook: () => {networkStatus: NetworkStatus}]>([
  ['updateLearningReport', {stage_id: 3, tree_version: 'a"\\\n'}, () => Apollo.useLearningReportQuery(3, 'a"\\\n')],
  ['updateRecentStudyData', {}, () => Apollo.useRecentStudyData()],
  ['updateRecentStudyReport', {type: 2}, () => Apollo.useRecentStudyReport(2)],
  ['updateRecentStudyReport', {type: '1) {a'}, () => Apollo.useRecentStudyReport2('1) {a')],
  ['updateRecentStudyReport', {}, () => Apollo.useRecentStudyReport3()],
  ['courseLessonStudyReport_1_2', {course_id: 1, lesson_id: 2}, () => Apollo.useCourseLessonStudyReport(1, 2)],
  ['chapterTestReport_7', {tree_version: '1', chapter_ps_id: 7}, () => Apollo.useChapterTestReport('1', 7)],
  ['appAlert', {}, () => Apollo.useAppAlert()],
])('the hook for %s with %j loads its data, and refetches on its event', async (event, variables, hook) => {
  const {result} = renderHook(hook);
  await settle();
  expect(result.current.networkStatus).toBe(NetworkStatus.ready);
  expect(JSON.parse((await requests())[0]!.sent || '{}')).toEqual(variables);
  expect(await send(event)).toHaveLength(1);
});

test('an accepted section log refetches the reports that it affects, but not after their screen is gone', async () => {
  const FIELD = 'addCourseLessonSectionLog';
  const finishSection = () =>
    manager().mutateGraphQL(
      `mutation ($lesson_id: Int, $section_logs: [GenericScalar]!) {
        ${FIELD}(lesson_id: $lesson_id, section_logs: $section_logs) {status}
      }`,
      {course_id: 12, lesson_id: 345, section_logs: [{section_id: 1, stars: 3, client_timestamp: 1}]},
    );
  const {unmount} = renderHook(() => [
    Apollo.useRecentStudyData(),
    Apollo.useRecentStudyReport3(),
    Apollo.useCourseLessonStudyReport(12, 345),
    Apollo.useCourseLessonStudyReport(12, 346),
  ]);
  await settle();
  expect(await askedDuring(finishSection)).toEqual([
    FIELD,
    'courseLessonStudyReport',
    'recentStudyData',
    'recentStudyReport3',
  ]);
  unmount();
  expect(await askedDuring(finishSection)).toEqual([FIELD]);
});

test('a second screen begins with the cached first reply; refetches stay out of the cache and show a failure', async () => {
  const first = renderHook(Apollo.useAppAlert).result;
  await settle();
  await alerts(true);
  await send('appAlert');
  expect(first.current.data?.appAlert?.is_discover).toBe(true);

  const second = renderHook(Apollo.useAppAlert).result;
  expect(second.current).toMatchObject({data: {appAlert: {is_discover: false}}, networkStatus: NetworkStatus.loading});
  await settle();
  expect(second.current.data?.appAlert?.is_discover).toBe(true);

  await admin('next', {match: 'appAlert', http: 500});
  expect(await askedDuring(first.current.refetch)).toEqual(['appAlert']);
  expect(first.current.networkStatus).toBe(NetworkStatus.error);
});

test("after a change of user the hook shows, and refetches, the new user's data", async () => {
  const {result} = renderHook(Apollo.useAppAlert);
  await settle();
  await alerts(true);
  await send('appAlert');

  await signInGuest();
  await askedDuring(() => manager().resetClient());
  expect(result.current.data?.appAlert?.is_discover).toBe(false);
  await alerts(true);
  await send('appAlert');
  expect(result.current.data?.appAlert?.is_discover).toBe(true);
});

test('changed arguments bypass the cache, and the first event name still refetches', async () => {
  const {rerender} = renderHook(lesson => Apollo.useCourseLessonStudyReport(1, lesson), {initialProps: 2});
  await settle();
  const cached = manager().getClient().extract();
  expect(await askedDuring(() => rerender(3))).toEqual(['courseLessonStudyReport']);
  expect(manager().getClient().extract()).toEqual(cached);
  expect(await send('courseLessonStudyReport_1_2')).toHaveLength(1);
  expect(JSON.parse((await requests())[0]!.sent)).toEqual({course_id: 1, lesson_id: 3});
});
