import {TIME_LIMIT_OPTIONS} from '#/common/Constants';
import type {DurationItem} from '#/data/types/account';

/** A limit as the server has it: minutes, 0 or less for none, and when it was set, 0 for never. */
type ServerLimit = {minutes: number; timestamp: number};

/**
 * `item`: this device's limit from now on, undefined if the app has no such option. `take`: it differs from the one
 * before. `push`: the server must get it.
 */
type Decision = {act: 'keep' | 'take' | 'push'; item?: DurationItem};

const [UNLIMITED] = TIME_LIMIT_OPTIONS;
const findOption = (minutes: number): DurationItem | undefined =>
  TIME_LIMIT_OPTIONS.find(({value}) => value === minutes);

/** The later choice wins. If both were made at the same time, the server's does. */
export function weighLimit(own: DurationItem | undefined, {minutes, timestamp}: ServerLimit): Decision {
  const option = minutes > 0 ? findOption(minutes) : UNLIMITED;
  const item = option && {...option, timestamp};
  if (!own) return {act: 'take', item};
  // No limit was ever chosen on either side.
  if (minutes <= 0 && !own.value && !timestamp && !own.timestamp) return {act: 'keep', item: own};
  // A limit without a time is a sibling's (`enterLimits`). Any choice for this kid is newer, also one that is still unsent.
  if (!timestamp || timestamp < (own.timestamp ?? 0)) {
    return {act: 'push', item: {...own, timestamp: own.timestamp || 1}};
  }
  return {act: item && item.value === own.value ? 'keep' : 'take', item};
}

/** `minutes`: -1 for no limit. The time is later than that of the limit before, even if the clock was ahead then. */
export const chooseLimit = (own: DurationItem | undefined, minutes: number): DurationItem => ({
  ...(findOption(minutes) ?? UNLIMITED),
  timestamp: Math.max(Date.now(), (own?.timestamp ?? 0) + 1),
});
