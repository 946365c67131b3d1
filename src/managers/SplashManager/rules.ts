import type {SplashConfig} from '#/data/types/resources';

const DEFAULT_SECONDS = 5;

/** Why the splash is not due at `now` (in seconds), or undefined when it is. */
export function findObstacle(config: Partial<SplashConfig>, now: number, shownToday: number) {
  const {start_timestamp: start, end_timestamp: end, day_limit: limit} = config;
  if (start && now < start) return 'not started';
  if ((end ?? Infinity) <= now) return 'ended';
  // This showing is not counted yet, so a limit of 2 allows three a day.
  if (limit && limit < shownToday) return 'day limit reached';
  return undefined;
}

function seconds(value: unknown, byDefault: number) {
  const isGiven = typeof value === 'string' ? value.trim() !== '' : typeof value === 'number' && value !== 0;
  return isGiven && Number.isFinite(Number(value)) ? Number(value) : byDefault;
}

/** In seconds: the length of the count-down, and the wait before it can be skipped. */
export const timingOf = (config: Partial<SplashConfig> = {}) => ({
  length: seconds(config.total_seconds, DEFAULT_SECONDS),
  skipDelay: seconds(config.min_skip_seconds, 0),
});
