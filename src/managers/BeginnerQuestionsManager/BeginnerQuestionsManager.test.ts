import {beginnerQuestions} from '../../../content/data/beginnerQuestions';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {SOURCE_QUESTION} from '#/data/sourceQuestion';
import type {BeginnerQuestion, BeginnerQuestions} from '#/data/types/account';
import {FunService} from '#/service/FunService';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {BeginnerQuestionsManager} from '.';

const shipped = beginnerQuestions('zh');
const [source, grade, years, knowledge] = shipped;
const older = [source, {...grade, topic: 'older'}, years, knowledge];

async function start(stored: unknown[]) {
  LocalStorageHelper.beginnerQuestions = stored as BeginnerQuestion[];
  const manager = new BeginnerQuestionsManager();
  await manager.initQuestions();
  return manager;
}

beforeAll(async () => {
  Config.NEW_SERVICE_DOMAIN = `${await startBackend()}/api/cn`;
  GLOBAL.shortLang = 'zh';
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('the server’s list replaces the stored one', async () => {
  expect((await start(older)).getQuestions()).toEqual(shipped);
});

test.each<[string, unknown[], unknown[]]>([
  ['nothing stored', [], shipped],
  ['a stored list', older, older],
  ['no source question', older.slice(1), [SOURCE_QUESTION, ...older.slice(1)]],
  ['its id as a text', [{...source, id: '4'}, grade], [{...source, id: '4'}, grade, years, knowledge]],
  ['misshapen questions', [source, source, null, grade], shipped],
  ['more grades than there are', [source, {...grade, options: [...'123456']}, years, knowledge], shipped],
])('without the server, and with %s', async (_, stored, questions) => {
  await admin('next', {match: 'get_beginner_questions', times: 1, http: 500});
  expect((await start(stored)).getQuestions()).toEqual(questions);
});

test('a start waits three seconds, and a later answer still counts', async () => {
  jest.useFakeTimers();
  const data = shipped.slice(1) as BeginnerQuestions;
  const late = new Promise<{data: BeginnerQuestions}>(answer => setTimeout(answer, 3100, {data}));
  jest.spyOn(FunService.getInstance(), 'getBeginnerQuestions').mockReturnValue(late);
  const started = jest.fn();
  void start(older).then(started);
  await jest.advanceTimersByTimeAsync(2999);
  expect(started).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect([started.mock.calls.length, LocalStorageHelper.beginnerQuestions]).toEqual([1, older]);
  await jest.advanceTimersByTimeAsync(100);
  expect(LocalStorageHelper.beginnerQuestions).toEqual(shipped);
});
