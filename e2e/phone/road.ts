// The way of a family through the app, as on the device page (`e2e/road`).
import {readyLinks} from '../../host/page/readyLinks';
import {answersOf} from '../road';
import {handOf, type Words} from './hand';
import type {Phone} from './Phone';

/** Long enough for a page to slide in, in ms. */
const TURN = 900;

export function roadOf(phone: Phone) {
  const {clock} = phone;
  const {isChinese, isTablet, platform, window} = phone.options;
  const isHd = window.width > window.height;
  const hand = handOf(phone);
  const say = (zh: string, en: string) => (isChinese ? zh : en);

  async function tap(words: Words, rest = TURN) {
    await hand.see(words);
    await clock.advance(TURN);
    await hand.press(words);
    await clock.advance(rest);
  }
  const next = () => tap(say('下一步', 'Next'));
  const currentLesson = say('数6和7', 'Six and seven');

  /** From the first start, as a guest. */
  async function reachHome() {
    if (isChinese) {
      await tap('同意并继续');
      // An experiment decides which of the two is shown.
      await tap(/^(开始学习|跳过)$/);
    } else if (platform === 'ios') await tap('Start');
    const {rows, level} = answersOf(isChinese ? 'zh' : 'en', 'kindergarten');
    if (!isTablet) {
      await tap(say('其他', 'The app store'));
      await next();
    }
    for (const row of rows) await tap(row);
    await next();
    if (isChinese) {
      await tap('中班');
      await next();
    }
    // On the road of levels, or on a page of its own.
    await tap(new RegExp(say(`^(L${level} 从这轮开始|从 L${level} 开始)$`, `^Start at L${level}$`)));
    if (!isChinese) await tap('Start');
    // Learning tablets have no tour.
    if (!isHd) {
      for (let step = 1; step < 3; step++) await next();
      await tap(say('开始探索', 'Start exploring'));
    }
    await hand.see(currentLesson);
  }

  async function openLesson() {
    await tap(currentLesson);
    await hand.see(say('视频', 'Watch'));
    await tap(say('返回', 'Back'));
    await hand.see(currentLesson);
  }

  type Login = {phone?: string; email?: string; password: string; readInbox(): Promise<{to: string; text: string}[]>};
  async function logIn({phone: number = '', email = '', password, readInbox}: Login) {
    await tap(say('我的', 'Me'));
    await tap(say('一键登录', 'Log in'));
    if (isChinese) {
      await hand.write('请输入手机号', number);
      await tap('获取验证码');
      await tap('同意并继续');
      const message = (await readInbox()).find(({to}) => to.includes(number));
      await hand.write('请输入验证码', /\d{4}/.exec(message?.text ?? '')?.[0] ?? '');
      await tap('完成');
    } else {
      await tap('Log in.');
      await hand.write('Email address', email);
      await hand.write('Password', password);
      await tap('Log in');
    }
  }
  /** The Chinese account of the seed has two kids, the English one gets its second here. */
  async function switchKid() {
    const kid = say('豆豆', 'Kim');
    await tap(isHd ? '朵朵' : say('当前孩子', 'Current child'));
    if (!isChinese) {
      await tap('Add a child');
      await hand.write("Your child's name", kid);
      await next();
      await tap('Done');
    }
    await tap(kid);
    await tap(say('确定', 'OK'), 4000);
    await tap(say('返回', 'Back'));
    await hand.see(kid);
    return kid;
  }
  /** After a restart. */
  async function seeKid(kid: string) {
    await tap(say('我的', 'Me'));
    await hand.see(kid);
  }
  /** To the screens behind the home. */
  async function followLinks() {
    const links = Object.values(readyLinks(isChinese ? 'zh' : 'en'));
    // No game engine runs here, and no link interrupts a game.
    for (const link of links.filter(one => !/:\/\/(pk_?game|game|exercise)\b/i.test(one))) {
      phone.call('RCTDeviceEventEmitter', 'emit', 'url', {url: link});
      await clock.advance(2000);
      // iOS has no back key.
      const exit = hand.find(/^(返回|关闭|Back|Close)$/).at(-1);
      await (exit ? hand.touch(exit) : hand.pressBack());
      await clock.advance(TURN);
    }
  }
  return {reachHome, openLesson, logIn, switchKid, seeKid, followLinks};
}
