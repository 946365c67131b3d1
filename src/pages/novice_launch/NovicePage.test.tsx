/*
 * Runs the older questionnaire through its container against a simulated backend and device.
 * `prepare` sets language, user, grades and stored questions, `open` mounts the page and waits for
 * options, and `press` then acts on it by visible name. The results are read from outside the
 * page: the navigation stack, the logged answers, the user in the store and the request sent to
 * the server.
 */
import {act, cleanup, fireEvent, screen, waitFor} from '@testing-library/react';
import {beginnerQuestions} from '../../../content/data/beginnerQuestions';
import {gradesOf} from '../../../content/data/grades';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {STORE_NOVICE_QUESTIONS} from '#/common/StorageKeys';
import type {GradeAndSemester} from '#/data/types/practice';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {connectBackend, renderPages, setLanguage, setUser, settle, signInGuest, stack} from '#/testing';
import {NovicePageContainer} from './NovicePageContainer';

/**
 * The two values of question_type used here: one answer that finishes the page, or several that
 * need a button.
 */
const SINGLE = 0;
const SEVERAL = 1;
/**
 * The keys of `grade_options` are grade ids, the part of grade_sem_id before the underscore: 21
 * for '21_1'.
 */
const ask = (id: number, question_type: number, options: string[], grade_options?: object) => ({
  id,
  topic: `topic ${id}`,
  question_type,
  options,
  grade_options,
});

/** The options of the visible page only. */
const rows = (filter?: object) =>
  (['radio', 'checkbox'] as const).flatMap(role => screen.queryAllByRole(role, filter)).map(row => row.textContent);
const options = () => rows();
/**
 * Options come before buttons in the result, so `press` prefers an option if both have the same
 * name.
 */
const controls = (name: string) =>
  (['radio', 'checkbox', 'button'] as const).flatMap(role => screen.queryAllByRole(role, {name}));
const press = (name: string) => act(async () => fireEvent.click(controls(name)[0]!));
const isResting = (name: string) => screen.getByRole('button', {name}).getAttribute('aria-disabled') === 'true';
const answers = () =>
  device.events.filter(({eventName}) => eventName === 'questionnaire').map(({properties}) => properties.answer);
const kid = () => {
  const {grade_sem_id, grade_index, is_finish_guide} = store.getState().user;
  return [grade_sem_id, grade_index, is_finish_guide];
};

/**
 * The user starts with the guide unfinished and grade '11_0', so a change made by the page is
 * visible. The events are emptied last, otherwise those logged during the setup would count as
 * answers.
 */
async function prepare(build: 'zh' | 'en', stored: object = []) {
  setLanguage(build);
  await connectBackend();
  await signInGuest();
  await setUser({is_finish_guide: false, grade_sem_id: '11_0'});
  const grades = gradesOf[build].map(({id, semesters}) => ({grade_id: id, semesters}) as unknown as GradeAndSemester);
  jest.spyOn(KnowledgeManager.getInstance(), 'getGradesAndSemesters').mockReturnValue(grades);
  DataDB.setUserItemObj(STORE_NOVICE_QUESTIONS, stored);
  device.events.length = 0;
}
/**
 * The questions are read asynchronously, so the first render has no options yet.
 */
async function open() {
  await renderPages({Novice: NovicePageContainer, Main: null});
  await waitFor(() => expect(options()).not.toEqual([]));
}

test.each([
  ['without', 'zh', '二年级', ['31_1', 2, true]],
  ['with', 'en', 'Grade 5', ['61_0', 6, true]],
] as const)('%s the server, %s: taps on "%s" and an answer lead to the home', async (way, build, grade, result) => {
  // An earlier version of the app has stored the server's list as it was.
  await prepare(build, beginnerQuestions(build));
  // Makes the request for questions fail, which leaves the stored list as the only source.
  if (way === 'without') await admin('next', {match: '/get_beginner_questions', http: 500});
  await open();
  await waitFor(() => expect(options()).toContain(grade));
  // The second half of a double tap must not answer the next question, or this one again.
  const row = controls(grade)[0]!;
  // Both clicks use the row found earlier, even though the first one already moves the page on.
  fireEvent.click(row);
  await act(async () => fireEvent.click(row));
  // Read after the grade is chosen, so this is the second option of the next question.
  const answer = options()[1]!;
  await press(answer);
  expect([stack(), answers(), kid()]).toEqual([['Main'], [grade, answer], result]);
  await settle();
  const sent = (await readLog()).requests.find(({fields}) => fields.includes('setUserInfo'))?.sent;
  // The server gets only the grade id: '31_1' is sent as 31.
  expect(sent).toContain(`"child_grade":${String(result[0]).split('_')[0]}`);
});

test("the server's list replaces the stored one, but not once a question is answered", async () => {
  const stored = [ask(1, SINGLE, ['A', 'B']), ask(2, SINGLE, ['C', 'D'])];
  // The second entry of the shared data is the one this page shows first.
  const [, {options: grades}] = beginnerQuestions('zh');
  await prepare('zh', stored);
  await open();
  await waitFor(() => expect(options()).toEqual(grades));
  // Unmounts the first page, so the next part starts without its answers.
  cleanup();

  await prepare('zh', stored);
  // Keeps the reply back until the first question is answered. The late list must then change
  // neither the page nor the storage.
  const late = holdReply('/get_beginner_questions');
  await open();
  await press('B');
  late.release();
  await settle();
  expect([options(), DataDB.getUserItemList(STORE_NOVICE_QUESTIONS)]).toEqual([['C', 'D'], stored]);
});

test('several answers can be selected and deselected, and pages skipped; a grade without its own options gets the common ones', async () => {
  await prepare('zh', [
    ask(1, SINGLE, ['A', 'B']),
    ask(2, SEVERAL, ['A', 'AB', 'C'], {11: ['only for the first grade'], 21: []}),
    ask(3, SEVERAL, ['D']),
  ]);
  // Never released, so the three questions above stay in place for the whole test.
  holdReply('/get_beginner_questions');
  await open();
  // B is the second grade, '21_1'. Its own option list is empty, so the common options appear.
  await press('B');
  expect([options(), isResting(Strings.next_step)]).toEqual([['A', 'AB', 'C'], true]);
  // A is switched on and off again, which leaves 'AB;C;'. As AB contains the letter A, this also
  // shows that options are compared whole.
  for (const option of ['AB', 'A', 'C', 'A']) await press(option);
  expect([rows({checked: true}), isResting(Strings.next_step)]).toEqual([['AB', 'C'], false]);
  await press(Strings.next_step);

  // The second press removes the only answer, so the button rests again.
  await press('D');
  await press('D');
  expect(isResting(Strings.confirm)).toBe(true);
  await press(Strings.skip);
  expect([stack(), answers(), kid()]).toEqual([['Main'], ['B', 'AB;C;', Strings.skip], ['21_1', 1, true]]);
  expect(GLOBAL.selectNoviceGradeIndex).toBe(1);
});
