import type {TestResult} from '#/data/types/reports';
import {ApolloManager} from '#/managers/ApolloManager';
import {connectBackend, signInGuest} from '#/testing';
import {ActionLogManager} from '.';

const DAY = 86_400_000;
const manager = ActionLogManager.getInstance();
const answers = [{problem_id: 211001, text: '1+1', answer: '3', is_success: false, duration: 2.5}];
const result = {ps_id: 70, node_id: 7, score: 60, comment: ''} as TestResult;

beforeEach(async () => {
  await connectBackend();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
  jest.spyOn(console, 'log').mockReturnValue();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

const ask = async (query: string) => {
  await finishIo();
  return ApolloManager.getInstance().queryGraphQL(`{${query}}`);
};
const afterRetry = async () => {
  await finishIo();
  await jest.advanceTimersByTimeAsync(60_000);
};

test.each([
  {
    match: 'addProblemDetailLog',
    send: () => manager.addProblems(answers, 7001),
    query: 'wrongProblemsCounter(level_id_list: [7001]) {unsolved_problem_count}',
    known: {wrongProblemsCounter: [{unsolved_problem_count: 1}]},
  },
  {
    match: 'setChapterTestStudyReport',
    send: () => manager.addTestResult(result),
    query: 'chapterTestStudyReportList(chapter_ps_id: 70) {report_list {score}}',
    known: {chapterTestStudyReportList: {report_list: [{score: 60}]}},
  },
  {
    match: 'recommendSyncLog',
    send: () => manager.addRecommended(answers),
    query: 'recommendModule {is_finished}',
    known: {recommendModule: {is_finished: true}},
  },
])('$match reaches the server after a failed request, and counts once after a lost reply', async entry => {
  for (const trouble of [{http: 500}, {code: 1301}, {lost: true}])
    await admin('next', {match: entry.match, ...trouble});
  entry.send();
  for (let retry = 0; retry < 3; retry++) await afterRetry();
  expect((await ask(entry.query)).data).toMatchObject(entry.known);
});

test("yesterday's recommended practice does not finish today's", async () => {
  await admin('next', {match: 'recommendSyncLog', http: 500});
  manager.addRecommended(answers);
  await finishIo();
  jest.setSystemTime(Date.now() + DAY);
  await afterRetry();
  expect((await ask('recommendModule {is_finished}')).data).toMatchObject({recommendModule: {is_finished: false}});
});
