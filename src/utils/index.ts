import {GLOBAL} from '#/common/Global';
import {EnvManager} from '#/managers/env/EnvManager';
import {timestampToDay} from './Utils';

export {delay} from 'es-toolkit/promise';
export {defaultLevel, upgradeCurrentLevelIdV6ToV7} from './levels';
export {initOpenInstall} from './openInstall';
export {useRenderingTrace} from '#/hooks/useRenderingTrace';
export {getTodayDateString} from './Utils';

export const createAction =
  <Type extends string>(type: Type) =>
  <Payload>(payload: Payload) => ({type, payload});

/** "应用宝" is "\u5e94\u7528\u5b9d": headers carry English letters only. */
export const decToHex = (text: string) =>
  `\\u${text
    .split('')
    .map(unit => unit.charCodeAt(0).toString(16).padStart(4, '0'))
    .join('\\u')}`;

/** "9.4.2" is 90402, to compare versions by; their later parts stay below 100. */
export const versionStringToNumber = (version: string) =>
  Number(
    version
      .split('.')
      .map((part, at) => (at > 0 && Number(part) < 10 ? `0${part}` : part))
      .join(''),
  );

/** Not URL-decoded; nothing for an address without a "?". */
export function getUrlParams(url: string): Record<string, string> | undefined {
  const query = url.split('?')[1];
  if (query === undefined) return undefined;
  const pairs = query.split('&').filter(pair => pair.includes('='));
  return Object.fromEntries(pairs.map(pair => pair.split('=', 2)));
}

/** Whether `time` lies on another day than `now`, which may be an earlier one when the clock was set back. */
export const isNewLocalDay = (time: number, now = EnvManager.getInstance().getAppTime()) =>
  timestampToDay(time) !== timestampToDay(now);

/**
 * For a page that asks several times. `const isLatest = newest(ref)` before the request, `if (!isLatest()) return` after
 * it: true only for the newest one.
 */
export function newest(ref: {current: number}) {
  const own = ++ref.current;
  return () => ref.current === own;
}

/** For a text that stands beside its only use. */
export const byLang = <T>(zh: T, en: T) => (GLOBAL.shortLang === 'en' ? en : zh);
