import {isNewLocalDay} from '#/utils';

/** Makers of learning tablets, whose parents are always offered the login. */
const loginFirstChannels = new Set(['步步高', '读书郎', '优学派', '学习机', '科大讯飞', '希沃', '京东方', '懒人教育']);

export interface FinishFacts {
  /** Undefined if the phone does not report it. */
  channel?: string;
  hasOneTapLogin: boolean;
  /** The launch page has asked for the login already. */
  hasLoginLaunch: boolean;
  /** When the daily offer was last made; 0 for never. */
  lastOffer: number;
  now: number;
}

/** The page after the Chinese guide. For a "daily login" the caller has to store the time of the offer. */
export function finishStep({channel = '', hasOneTapLogin, hasLoginLaunch, lastOffer, now}: FinishFacts) {
  if (loginFirstChannels.has(channel)) return 'login';
  if (!hasOneTapLogin || hasLoginLaunch) return 'home';
  return lastOffer === 0 || isNewLocalDay(lastOffer, now) ? 'daily login' : 'home';
}
