import {isNewLocalDay} from '#/utils';

/** Makers of learning tablets, whose parents are always offered the login. */
const loginFirstChannels = new Set(['步步高', '读书郎', '优学派', '学习机', '科大讯飞', '希沃', '京东方', '懒人教育']);

export interface FinishFacts {
  /** Missing when the phone does not tell. */
  channel?: string;
  hasOneTapLogin: boolean;
  /** The launch page has asked for the login already. */
  hasLoginLaunch: boolean;
  /** When the daily offer was last made; 0 for never. */
  lastOffer: number;
  now: number;
}

/** Where the Chinese guide leads in the end. A "daily login" is one whose time has to be kept. */
export function finishStep({channel = '', hasOneTapLogin, hasLoginLaunch, lastOffer, now}: FinishFacts) {
  if (loginFirstChannels.has(channel)) return 'login';
  if (!hasOneTapLogin || hasLoginLaunch) return 'home';
  return lastOffer === 0 || isNewLocalDay(lastOffer, now) ? 'daily login' : 'home';
}
