import {TIME_LIMIT_OPTIONS} from '#/common/Constants';
import type {DurationItem} from '#/data/types/account';

/** A limit as the server has it: minutes, 0 or less for none, and when it was set, 0 for never. */
type ServerLimit = {minutes: number; timestamp: number};

/**
 * `take`: use the server's limit; `item` is undefined if the app has no such option. `push`: send this device's limit.
 */
type Decision = {act: 'keep' | 'push'} | {act: 'take'; item?: DurationItem};

export const [UNLIMITED] = TIME_LIMIT_OPTIONS;
export const findOption = (minutes: number): DurationItem | undefined =>
  TIME_LIMIT_OPTIONS.find(({value}) => value === minutes);

/** The later choice wins. If both were made at the same time, the server's does. */
export function weighLimit(own: DurationItem | undefined, {minutes, timestamp}: ServerLimit): Decision {
  const isLimited = minutes > 0;
  const item = isLimited ? findOption(minutes) : {...UNLIMITED, timestamp};
  if (!own) return {act: 'take', item};
  // No limit was ever chosen on either side.
  if (!isLimited && !own.value && !timestamp && !own.timestamp) return {act: 'keep'};
  if (!timestamp || timestamp < (own.timestamp ?? 0)) return {act: 'push'};
  return isLimited && minutes === own.value ? {act: 'keep'} : {act: 'take', item};
}
