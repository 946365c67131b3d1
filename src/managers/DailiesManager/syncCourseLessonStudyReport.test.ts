import {ApolloManager} from '#/managers/ApolloManager';
import {CocosModule} from '#/service/CocosModule';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, pass, passUntil, settle, signInGuest} from '#/testing';

const LOG = 'addCourseLessonSectionLog';
const GRADE = 'courseLessonStudyReport2';
const MUTATION = `mutation ($lesson_id: Int, $section_logs: [GenericScalar]!) {
  ${LOG}(lesson_id: $lesson_id, section_logs: $section_logs) {status}
}`;
const LESSON = 213;

const grades = () => store.getState().user.miniCourse?.lessonsFinishedStatus;
const asked = async () => (await readLog()).requests.filter(({fields}) => fields.includes(GRADE)).length;

/** As the engine does: the result first, then the event. */
function finish(section_id: number, played = [1, 2, 3]) {
  const section_logs = played.map(id => ({section_id: id, stars: 3, client_timestamp: id}));
  void ApolloManager.getInstance()
    .mutateGraphQL(MUTATION, {lesson_id: LESSON, section_logs})
    .catch(() => {});
  CocosModule.trackEvent({eventName: 'finish_section', eventData: {section_id, lesson_id: String(LESSON)}});
}

beforeEach(async () => {
  await connectBackend();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
  store.dispatch(updateUser({miniCourse: {currentLevelId: 7001, lessonsFinishedStatus: {[LESSON]: 'B', 7: 'A'}}}));
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['the server takes the result at the third try', LOG, {code: 1000, times: 2}],
  ['three questions for it fail', GRADE, {http: 500, times: 3}],
])('the grade arrives although %s', async (_, match, trouble) => {
  await admin('next', {match, ...trouble});
  finish(3);
  await passUntil(() => grades()?.[LESSON] === 'A+');
  expect(grades()).toEqual({[LESSON]: 'A+', 7: 'A'});
});

test.each<[what: string, act: () => unknown, requests: number]>([
  [
    'four questions for it have failed',
    () => admin('next', {match: GRADE, http: 500, times: 4}).then(() => finish(3)),
    4,
  ],
  ['the server has none, since a section is missing', () => finish(6, [1, 2]), 1],
  ['another section was played', () => finish(2), 0],
])('the lesson keeps its grade when %s', async (_, act, requests) => {
  await act();
  for (let i = 0; i < 10; i++) {
    await settle();
    await pass(1000);
  }
  expect([await asked(), grades()]).toEqual([requests, {[LESSON]: 'B', 7: 'A'}]);
});

test('another user does not get the grade', async () => {
  const reply = holdReply(GRADE);
  finish(7);
  await pass(0);
  await reply.asked;
  DataDB.login(false, 1, 'other');
  reply.release();
  await settle();
  expect(grades()?.[LESSON]).toBe('B');
});
