import {GLOBAL} from '#/common/Global';
import {EnvManager} from '#/managers/env/EnvManager';
import {timestampToDay} from './Utils';

export {delay} from 'es-toolkit/promise';
export {initOpenInstall} from './openInstall';
export {useRenderingTrace} from '#/hooks/useRenderingTrace';
export {getTodayDateString} from './Utils';

export const createAction =
  <Type extends string>(type: Type) =>
  <Payload>(payload: Payload) => ({type, payload});

/** "应用宝" becomes "\u5e94\u7528\u5b9d", because HTTP headers allow only ASCII. */
export const decToHex = (text: string) =>
  `\\u${text
    .split('')
    .map(unit => unit.charCodeAt(0).toString(16).padStart(4, '0'))
    .join('\\u')}`;

/** "9.4.2" becomes 90402, for comparing versions. The second and third part must be below 100. */
export const versionStringToNumber = (version: string) =>
  Number(
    version
      .split('.')
      .map((part, at) => (at > 0 && Number(part) < 10 ? `0${part}` : part))
      .join(''),
  );

/** Values stay URL-encoded. Undefined for an address without a "?". */
export function getUrlParams(url: string): Record<string, string> | undefined {
  const query = url.split('?')[1];
  if (query === undefined) return undefined;
  const pairs = query.split('&').filter(pair => pair.includes('='));
  return Object.fromEntries(pairs.map(pair => pair.split('=', 2)));
}

/** Whether `time` and `now` are on different days. `now` can be the earlier one if the clock was set back. */
export const isNewLocalDay = (time: number, now = EnvManager.getInstance().getAppTime()) =>
  timestampToDay(time) !== timestampToDay(now);

/**
 * For a request that is sent repeatedly: only the latest reply counts. Call `const isLatest = newest(ref)` before
 * the request, and `if (!isLatest()) return` after it.
 */
export function newest(ref: {current: number}) {
  const own = ++ref.current;
  return () => ref.current === own;
}

/** For texts that are used in one place only. */
export const byLang = <T>(zh: T, en: T) => (GLOBAL.shortLang === 'en' ? en : zh);
