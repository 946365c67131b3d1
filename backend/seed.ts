// Accounts to try the app with. They are made by the handlers that the app calls, so they are what a phone leaves.
import {randomBytes} from 'node:crypto';
import {mapValues} from 'es-toolkit';
import {isGame} from '../content/data/sections';
import {unitsOf} from '../src/common/rules/home';
import {SectionId} from '../src/data/Enumerations/learning';
import type {LessonNode} from '../src/data/types/course';
import {Context} from './Context';
import {enter} from './handlers/account';
import {Progress} from './handlers/courses';
import {hashPassword} from './keys';
import {welcome} from './ledger';
import {call, playAt} from './plays';
import {seedLogins} from './seedLogins';
import {practiseWeeks} from './seedPractice';
import {playTournaments} from './seedTournaments';
import type {Account, Store} from './store';

const DAY = 86_400_000;
const WEEKS = 6;
const LESSONS_A_WEEK = 2;
/** Stars of each section, lesson after lesson: most medals are the best one, not all. */
const STARS = [3, 3, 2, 3, 1, 3];
/** What a section pays for one, two and three stars. */
const COINS = [25, 50, 100];

const contextOf = (store: Store, token?: string, language: Context['language'] = 'zh') =>
  new Context(store, token, '', language);

function register(store: Store, members: Partial<Account>, language?: Context['language']) {
  const {account, kid, token} = enter(contextOf(store, undefined, language));
  Object.assign(account, members);
  welcome(kid, account.created);
  return contextOf(store, token, language);
}

const finishGuide = (context: Context, kid: {nickname: string; child_grade: number; level: number}) =>
  call(context, 'setUserInfo', {...kid, semester_id: '0', is_finish_guide: true});

/** Sends what the app sends for each section: its record, a game's log, and its coins. `at` is in ms. */
function playLesson(context: Context, {lesson_id, sections}: LessonNode, star: number, at: number) {
  for (const {id, children} of sections.filter(section => section.id !== SectionId.report)) {
    const answers = Array.from({length: 12}, (_, i) => ({is_success: i < 6 + 2 * star, duration: 5}));
    const detail = id === SectionId.unitTest ? JSON.stringify(answers) : undefined;
    const right = answers.filter(({is_success}) => is_success).length;
    const counts = {right, wrong: answers.length - right, duration: 5 * answers.length};
    // The engine adds these up when a stage is played again.
    const levels = isGame(id) ? children.map(({level_id}) => ({id: level_id, star, ...counts, detail})) : [{star}];
    call(context, 'set_user_data', {
      key: `user_data_section_${lesson_id}_${id}`,
      data: {user_data: {[id]: {star, levels}}, __id__: 1},
    });
    const sums = mapValues(counts, count => count * levels.length);
    const log = {section_id: id, stars: star, ...sums, detail, client_timestamp: Math.floor(at / 1000)};
    if (isGame(id)) call(context, 'addCourseLessonSectionLog', {lesson_id, section_logs: [log]});
    const reward = {rewards: [{id: 1, count: COINS[star - 1]}], is_show: false, client_timestamp: at + id};
    call(context, 'sync_learning_journey', {logs: [reward]});
  }
}

/** The level's lessons in their order; the last one was played yesterday. */
function playWeeks(context: Context, level: number) {
  const {tree} = new Progress(context);
  const lessons = unitsOf(tree, level)
    .flatMap(({node_id}) => tree.courses[node_id]?.children ?? [])
    .flatMap(({lesson_id}) => tree.lessons[lesson_id] ?? [])
    .filter(({sections}) => sections.some(({id}) => isGame(id)))
    .slice(0, WEEKS * LESSONS_A_WEEK);
  const {now} = context.store;
  for (const [i, lesson] of lessons.entries()) {
    const time = now - DAY - ((lessons.length - 1 - i) * 7 * DAY) / LESSONS_A_WEEK;
    playAt(context, time, () => playLesson(context, lesson, STARS[i % STARS.length]!, time));
  }
}

/** Without a `password` the English account gets one that nobody knows: "Forgot password" sets another. */
export function addSeed(store: Store, password = randomBytes(18).toString('base64url')) {
  const family = register(store, {...seedLogins.twoKids, created: store.now - WEEKS * 7 * DAY});
  finishGuide(family, {nickname: '朵朵', child_grade: 21, level: 7004});
  playWeeks(family, 7004);
  practiseWeeks(family, WEEKS);
  playTournaments(family);
  call(family, 'addCharacter', {nickname: '豆豆', child_grade: 11, level: 7001});

  register(store, seedLogins.noGrade);

  const tester = register(store, {...seedLogins.whiteList, white_list: true});
  finishGuide(tester, {nickname: '乐乐', child_grade: 11, level: 7001});

  const english = register(store, {...seedLogins.english, password: hashPassword(password)}, 'en');
  finishGuide(english, {nickname: 'Robin', child_grade: 11, level: 7001});
  store.save();
}
