// Accounts to try the app with. They are made by the handlers that the app calls, so they are what a phone leaves.
import {randomBytes} from 'node:crypto';
import {towerGifts} from '../content/data/towerGifts';
import {unitsOf} from '../src/common/rules/home';
import {Context} from './Context';
import {enter} from './handlers/account';
import {checkInsOf} from './handlers/checkIns';
import {Progress} from './handlers/courses';
import {hashPassword} from './keys';
import {welcome} from './ledger';
import {lessonsOf, playCourseLesson, playLesson} from './lessonPlays';
import {call, playAt} from './plays';
import {seedLogins} from './seedLogins';
import {practiseWeeks} from './seedPractice';
import {playTournaments} from './seedTournaments';
import type {Account, Store} from './store';

const DAY = 86_400_000;
const WEEKS = 6;
const LESSONS_A_WEEK = 2;
/** Index of the courses beside the units in a level's categories. */
const FURTHER = 2;
/** Stars of each section, lesson after lesson: most medals are the best one, not all. */
const STARS = [3, 3, 2, 3, 1, 3];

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

/** The level's lessons in their order; the last one was played yesterday. */
function playWeeks(context: Context, level: number) {
  const lessons = lessonsOf(new Progress(context), level).slice(0, WEEKS * LESSONS_A_WEEK);
  const {now} = context.store;
  for (const [i, lesson] of lessons.entries()) {
    const time = now - DAY - ((lessons.length - 1 - i) * 7 * DAY) / LESSONS_A_WEEK;
    playAt(context, time, () => playLesson(context, lesson, STARS[i % STARS.length]!, time));
  }
}

/** The first lessons of a course beside the units: one long ago, one of late. */
function playFurtherCourse(context: Context, level: number) {
  const {tree} = new Progress(context);
  const [unit] = unitsOf(tree, level, FURTHER);
  const course = tree.courses[unit!.node_id]!;
  const {now} = context.store;
  for (const [i, weeks] of [5, 1].entries()) {
    const time = now - weeks * 7 * DAY;
    playAt(context, time, () => playCourseLesson(context, course, course.children[i]!, 3 - i, time));
  }
}

/** The first gift of the month in which the last lesson was played; others wait. */
function claimGift(context: Context) {
  const yesterday = context.store.now - DAY;
  const last = checkInsOf(context.session().kid).at(-1)!;
  const [year = 0, month = 0] = last.date.split('-').map(Number);
  const [gift] = towerGifts(year, month);
  playAt(context, yesterday, () => call(context, 'acquireGiftFromTower', {gift_ids: [gift!.id], year, month}));
}

/** Without a `password`, the English account gets a random one, which "Forgot password" can replace. */
export function addSeed(store: Store, password = randomBytes(18).toString('base64url')) {
  const family = register(store, {...seedLogins.twoKids, created: store.now - WEEKS * 7 * DAY});
  finishGuide(family, {nickname: '朵朵', child_grade: 21, level: 7004});
  playWeeks(family, 7004);
  playFurtherCourse(family, 7004);
  claimGift(family);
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
