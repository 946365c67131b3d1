import {Strings} from '#/resource/Strings';

/** Rounded to minutes. */
function partsOf(seconds: number) {
  const minutes = Math.round(seconds / 60);
  const hours = Math.floor(minutes / 60);
  return {days: Math.floor(hours / 24), hours: hours % 24, minutes: minutes % 60};
}

const isKnown = (now: number, end: number) => now > 0 && end > 0;

/** Time left, or how the tournament has ended for the kid. Times in seconds. */
export function getCountDownStr(now: number, end: number, isReward: boolean) {
  if (!isKnown(now, end)) return '';
  if (now >= end) return isReward ? Strings.challenge_tournament_is_over5 : Strings.challenge_tournament_is_over4;
  const {days, hours, minutes} = partsOf(end - now);
  const {challenge_count_down, challenge_day, challenge_hour, challenge_minute} = Strings;
  return `${challenge_count_down}${days}${challenge_day}${hours}${challenge_hour}${minutes}${challenge_minute}`;
}

/** The same in two units, for cards. */
export function getListCountDownStr(now: number, end: number) {
  if (!isKnown(now, end)) return '';
  if (now >= end) return Strings.challenge_tournament_is_over3;
  const {days, hours, minutes} = partsOf(end - now);
  const {challenge_day, challenge_hour, challenge_minute} = Strings;
  return days >= 1
    ? `${days}${challenge_day}${hours}${challenge_hour}`
    : `${hours}${challenge_hour}${minutes}${challenge_minute}`;
}
