import type {OpenDevice} from '../driver';
import {guideOf, type Grade} from './guide';
import {handOf} from './hand';
import {homeOf} from './home';
import {lessonOf} from './lesson';
import {loginOf, type Login} from './login';

export {answersOf, grades, type Grade} from './guide';

type Surroundings = Login & {
  /** Called on each screen, once it has come to rest. */
  onScreen?(name: string): Promise<unknown>;
  grade?: Grade;
  /** An English family that makes no account. The Chinese guide asks for none on a phone. */
  isGuest?: boolean;
};

/** The steps from the first start to the first medal, as a parent and a child take them. */
export function roadOf(device: OpenDevice, {onScreen, grade = 'kindergarten', isGuest, ...access}: Surroundings) {
  const isChinese = device.build === 'zh';
  const hand = handOf(device, onScreen);
  const {tap} = hand;
  const home = homeOf(hand);
  const {start, answerQuestions} = guideOf(hand, home, grade);
  const login = loginOf(hand, access);

  /** The English guide ends with a new account. The Chinese one offers the login on a learning tablet only. */
  async function reachHome() {
    await start(false);
    const hasLogin = await answerQuestions();
    if (isGuest) await tap('Start');
    else if (!isChinese) await login.saveProgress(false);
    else if (hasLogin && device.layout === 'tablet') await login.logInByCode();
  }
  /** The same parent, on a new device. */
  async function comeBack() {
    await start(true);
    if (isChinese) return login.logInByCode();
    await answerQuestions();
    await login.saveProgress(true);
  }
  /** If the carrier knows the phone's number, the guest's "Me" tab offers the login. */
  async function logInFromHome() {
    await device.panel('One-tap login');
    await device.panel('Restart');
    await home.seeHome();
    await tap('我的');
    await hand.pass('one-tap', '其他方式登录');
    await login.logInByCode();
    await tap('首页');
  }
  const lesson = lessonOf(hand, home, grade);
  return {tap, answerQuestions, reachHome, comeBack, logInFromHome, ...login, ...home, ...lesson};
}
