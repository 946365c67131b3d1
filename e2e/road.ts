import type {Locator} from 'playwright-core';
import {beginnerQuestions} from '../content/data/beginnerQuestions';
import {gradesOf} from '../content/data/grades';
import {recommendedLevels} from '../src/data/recommendedLevels';
import type {OpenDevice} from './driver';
import {answerQuestion, drag, OPEN_QUESTION} from './quiz';

type Surroundings = {
  readInbox(): Promise<{to: string; text: string}[]>;
  /** Called on each screen, once it has come to rest. */
  onScreen?(name: string): Promise<unknown>;
  grade?: Grade;
  /** An English family that makes no account. The Chinese guide asks for none on a phone. */
  isGuest?: boolean;
  /** Credentials of an account that exists already. */
  login?: Partial<typeof newParent>;
};

const newParent = {phone: '13800138000', email: 'parent@example.com', password: 'six+seven'};
/** The ids of the grades that a road can choose. */
export const grades = {kindergarten: 11, grade1: 21, grade2: 31, grade4: 51};
export type Grade = keyof typeof grades;

/** What the parent answers. A school child begins at the level recommended for the grade, or else at its first. */
export function answersOf(build: OpenDevice['build'], grade: Grade) {
  const place = gradesOf[build].findIndex(({id}) => id === grades[grade]);
  const offered = beginnerQuestions(build)[3]?.options[place] ?? [];
  const start = offered.find(({level_id}) => level_id === recommendedLevels(build)[grades[grade]]) ?? offered[0];
  const rows = gradesOf[build].slice(0, place + 1).filter(({id}) => id >= grades.kindergarten);
  return {rows: rows.map(({label}) => label), topic: start?.option, level: (start?.level_id ?? 7001) - 7000};
}

/** Long enough for a page to slide in, in ms. */
const TURN = 900;
/** From a right answer until the next question has come to rest. */
const PRAISE = 2000;
/** In a first lesson. */
const GAMES = 5;
/** Time until a game's buttons respond, after its stars have appeared. */
const STARS = 2200;
/** A step of a guided tour: the highlight moves, then the tooltip appears. */
const TOUR_STEP = 1500;
/** Time until the celebration of a check-in shows its button, after the coins. */
const COINS = 5000;

/** The steps from the first start to the first medal, as a parent and a child take them. */
export function roadOf(
  device: OpenDevice,
  {readInbox, onScreen, grade = 'kindergarten', isGuest, login}: Surroundings,
) {
  const parent = {...newParent, ...login};
  const {app, see, say, advance, panel} = device;
  const isChinese = device.build === 'zh';
  /** Screens below the top one are still in the document. */
  const shown = (what: Locator) => what.filter({visible: true}).last();
  const text = (words: string) => shown(app.getByText(words, {exact: true}));
  const button = (name: string) => shown(app.getByRole('button', {name, exact: true}));
  const label = (name: string) => app.getByLabel(name, {exact: true}).filter({visible: true});
  const medal = say('奖牌 A+', 'Medal A+');
  const currentLesson = shown(app.getByRole('button').and(app.locator('[aria-selected=true]')));

  /** `force`, because animated buttons never stop moving. */
  async function tap(what: string | Locator) {
    const target = typeof what === 'string' ? text(what) : what;
    await see(target);
    await target.click({force: true});
  }
  async function arrive(name: string, sign: string | Locator, rest = TURN) {
    await see(sign);
    await advance(rest);
    await onScreen?.(name);
  }

  /** Each tour that comes before the home, with the number of its steps. */
  const dueTours: [string, number][] = [];
  let isWelcomed = false;
  async function walkTour(name: string, steps: number) {
    for (let step = 1; step <= steps; step++) {
      const onwards = step < steps ? say('下一步', 'Next') : say('开始探索', 'Start exploring');
      await arrive(`${name}-${step}`, onwards, TOUR_STEP);
      await tap(onwards);
    }
  }
  async function arriveHome(name = 'home', rest?: number) {
    for (const tour of dueTours.splice(0)) await walkTour(...tour);
    await arrive(name, currentLesson, rest);
  }

  async function start() {
    if (!isChinese) {
      if (device.platform !== 'ios') return;
      await arrive('welcome', 'Start');
      await tap('Start');
      return;
    }
    await arrive('consent', '同意并继续');
    await tap('同意并继续');
    await arrive('launch', '已有账号登录');
  }

  /**
   * Ends with the press on the recommended level: on the road of levels, or on a separate page, which a login follows.
   * Returns whether it was the separate page.
   */
  async function answerQuestions() {
    const next = say('下一步', 'Next');
    // Tablets skip the question where the family has heard of the app.
    if (!/tablet|upright/.test(device.layout)) {
      await arrive('source', next);
      await tap(say('其他', 'The app store'));
      await tap(next);
      await advance(TURN);
    }
    const {rows, topic, level} = answersOf(device.build, grade);
    await arrive('grade', text(say('学前', 'Kindergarten')));
    // The wheel shows only the rows next to the chosen one.
    for (const row of rows) {
      await tap(row);
      await advance(500);
    }
    await tap(next);
    if (topic) {
      await advance(TURN);
      await tap(topic);
      await arrive('topic', topic, 300);
      await tap(next);
    } else if (isChinese) {
      await advance(TURN);
      await tap('中班');
      await arrive('year', '中班', 300);
      await tap(next);
    }
    if (device.layout !== 'tablet' && !isWelcomed) dueTours.push(['new-user-tour', 3]);
    isWelcomed = true;
    const begin = say(`从 L${level} 开始`, `Start at L${level}`);
    const onRoad = button(`L${level} 从这轮开始`);
    await arrive('level', text(begin).or(onRoad));
    const hasLogin = !(await onRoad.isVisible());
    await tap(hasLogin ? begin : onRoad);
    return hasLogin;
  }

  async function openEmailForm() {
    await arrive('plan-begun', app.locator('[data-route=translation]'), 1500);
    await arrive('plan', 'Save my progress');
    await tap('Save my progress');
    await arrive('sign-up', text('Log in.'));
  }
  async function fillEmailForm(name: string) {
    await shown(app.getByPlaceholder('Email address')).fill(parent.email);
    await shown(app.getByPlaceholder('Password')).fill(parent.password);
    await tap(button(name));
  }
  async function signUp() {
    await openEmailForm();
    await fillEmailForm('Sign up');
  }
  async function logInByEmail() {
    await openEmailForm();
    await tap('Log in.');
    await arrive('log-in', button('Log in'));
    await fillEmailForm('Log in');
  }

  async function logInByCode() {
    await arrive('number', label('请输入手机号'));
    await label('请输入手机号').fill(parent.phone);
    await tap(shown(app.getByRole('checkbox')));
    await tap(label('获取验证码'));
    await arrive('code', text('输入验证码'));
    const message = (await readInbox()).find(({to}) => to.includes(parent.phone));
    await label('请输入验证码').fill(/\d{4}/.exec(message?.text ?? '')?.[0] ?? '');
    await tap(label('完成'));
    await advance(TURN);
  }
  /** If the carrier knows the phone's number, the guest's "Me" tab offers the login. */
  async function logInFromHome() {
    await panel('One-tap login');
    await panel('Restart');
    await see(currentLesson);
    await advance(TURN);
    await tap('我的');
    await arrive('one-tap', '其他方式登录');
    await tap('其他方式登录');
    await logInByCode();
    await tap('首页');
  }

  /** The English guide ends with a new account. The Chinese one offers the login on a learning tablet only. */
  async function reachHome() {
    await start();
    if (isChinese) await tap('开始学习');
    const hasLogin = await answerQuestions();
    if (isGuest) await tap('Start');
    else if (!isChinese) await signUp();
    else if (hasLogin && device.layout === 'tablet') await logInByCode();
  }
  const seeHome = () => arriveHome();
  /** Once a day, the home announces a tournament with an unclaimed prize, and leads to its page. */
  async function closePrizeOffer() {
    await tap(say('去领取', 'Collect'));
    await advance(TURN);
    await device.panel('Back');
    await seeHome();
  }
  /** The same parent, on a new device. */
  async function comeBack() {
    await start();
    if (isChinese) {
      await tap('已有账号登录');
      await logInByCode();
    } else {
      await answerQuestions();
      await logInByEmail();
    }
  }

  /** Counts as a child does: the things in the picture, those on each card, or those that it moves. */
  async function answerByHand() {
    const cards = app.locator('.answer');
    const wanted = app.locator('h2 b');
    const piece = app.locator('.supply > .piece');
    if (await piece.count()) {
      for (let left = Number(await wanted.innerText()); left > 0; left--)
        await drag(device, piece, app.locator('.spot'));
      await tap(button(say('确定', 'Check')));
    } else if (await wanted.count()) {
      const counts = await cards.evaluateAll(all => all.map(card => card.querySelectorAll('svg > g').length));
      await cards.nth(counts.indexOf(Number(await wanted.innerText()))).click({force: true});
    } else {
      await tap(button(String(await app.locator('.shown .picture svg > g').count())));
    }
  }
  async function playByHand(game: number) {
    const open = app.locator(OPEN_QUESTION);
    const end = text(game < GAMES ? say('下一关', 'Next') : say('完成', 'Done'));
    await arrive(`game-${game}`, open);
    while (!(await end.isVisible())) {
      await (grade === 'kindergarten' && game === 1 ? answerByHand() : answerQuestion(device));
      await see(app.locator('.task .right .tick'), 1000);
      await advance(PRAISE);
      await see(open.or(end));
    }
  }

  /** From the lesson's page and back to it. Watched to its end it brings three stars, skipped one. */
  async function playVideo(isWatched: boolean) {
    await tap(button(say('视频', 'Watch')));
    const skip = text(say('跳过', 'Skip'));
    await arrive('video-intro', text(say('视频讲解', 'Watch')), 1500);
    await arrive('video', skip);
    if (!isWatched) {
      await tap(skip);
      await arrive('video-skip', text(say('继续看', 'Keep watching')));
      await tap(skip);
    }
    // A clip lasts about a minute.
    const next = app.getByRole('button', {name: /^(进入训练|Play )\d/});
    await see(next, 100_000, isWatched ? 2000 : undefined);
    await arrive('video-stars', next, 1200);
    await tap(next);
    await advance(TURN);
  }

  /**
   * The screens after the first closing section of a day: a celebration in place of the game, the calendar (only if
   * `look` runs), and the way back.
   */
  async function celebrateCheckIn(look?: () => Promise<unknown>) {
    const gifts = say('去看看礼物', 'See the gifts');
    // On HarmonyOS the game's own button of this name stays behind the app.
    const done = app.locator('[data-route="finish-daily"]').getByText(say('完成', 'Done'), {exact: true});
    await arrive('check-in', text(gifts), COINS);
    await tap(gifts);
    await arrive('calendar', button(say('月份', 'Months')));
    await look?.();
    await tap(button(say('返回', 'Back')));
    await arrive('check-in-done', done);
    await tap(done);
  }

  /** From the home to the medal on the lesson's page. Games after the first `byHand` ones are won on the panel. */
  async function playFirstLesson(byHand = 1, isVideoWatched = false) {
    await arriveHome();
    await tap(currentLesson);
    await arrive('lesson', button(say('视频', 'Watch')));
    await playVideo(isVideoWatched);
    await tap(button(say('探究 1', 'Explore 1')));
    await playByHand(1);
    for (let game = 2; game <= GAMES; game++) {
      await arrive(`stars-${game - 1}`, text(say('下一关', 'Next')), STARS);
      await tap(say('下一关', 'Next'));
      await advance(TURN);
      await see(app.locator(OPEN_QUESTION));
      await (game <= byHand ? playByHand(game) : panel('3 ★'));
    }
    await arrive('stars-5', text(say('完成', 'Done')), STARS);
    await tap(say('完成', 'Done'));
    await celebrateCheckIn();
    // The second half of a double tap must not reach the lesson page, even where it meets a button.
    await advance(200);
    await tap(shown(app.getByRole('button', {name: say('报告', 'Report')})));
    await arrive('medal', app.getByTestId('medal-celebration'), 1300);
    await arrive('lesson-done', label(medal));
    if (!isChinese) return;
    if (device.layout !== 'tablet' && isWelcomed) dueTours.push(['explore-tour', 2]);
    // It asks how the lesson was.
    await tap(button('关闭'));
    await advance(TURN);
  }

  /** The child's progress, as shown on the home. */
  async function readHome() {
    await arriveHome('home-done', 1500);
    const withMedal = app.getByRole('button').filter({has: app.getByLabel(medal), visible: true});
    return {medals: await withMedal.allInnerTexts(), current: await currentLesson.innerText()};
  }
  async function countFullStars() {
    await see(button(say('探究 1，3 颗星', 'Explore 1, 3 stars')));
    await advance(TURN);
    return label(say('3 颗星', '3 stars')).count();
  }

  return {
    tap,
    answerQuestions,
    reachHome,
    seeHome,
    closePrizeOffer,
    comeBack,
    fillEmailForm,
    logInByCode,
    logInFromHome,
    celebrateCheckIn,
    playFirstLesson,
    readHome,
    countFullStars,
  };
}
