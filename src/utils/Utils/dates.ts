import {getServerTime} from '#/managers/env/serverClock';
import {Strings} from '#/resource/Strings';

// Times are in milliseconds; days and hours are those of the device's time zone.

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

const two = (value: number) => String(value).padStart(2, '0');
const clock = (seconds: number) =>
  [seconds / 3600, (seconds % 3600) / 60, seconds % 60].map(part => two(Math.floor(part)));

/**
 * "yyyy年MM月dd日 hh:mm": y year, M month, d day, h hour of 24, m minute, s second, q quarter, S milliseconds.
 * Only the first run of each letter is a field; two letters pad it with a zero.
 */
export function formatDate(date: Date, pattern: string) {
  const month = date.getMonth() + 1;
  const fields: [RegExp, number][] = [
    [/M+/, month],
    [/d+/, date.getDate()],
    [/h+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.ceil(month / 3)],
    [/S/, date.getMilliseconds()],
  ];
  const withYear = pattern.replace(/y{1,4}/, run => String(date.getFullYear()).slice(-run.length));
  return fields.reduce(
    (text, [run, value]) => text.replace(run, found => (found.length > 1 ? two(value) : String(value))),
    withYear,
  );
}

/** "mm:ss", from an hour on "HH:mm:ss". Before a video is loaded, `seconds` is undefined or NaN. */
export function formatVideoDuration(seconds: number | undefined) {
  if (!Number.isFinite(seconds)) return '00:00';
  const [hours, ...rest] = clock(Number(seconds));
  return (hours === '00' ? rest : [hours, ...rest]).join(':');
}

/** The time between `a` and `b` as "HH:mm:ss". */
export const getTimeLeft = (a: number, b: number) => clock(Math.abs(a - b) / SECOND).join(':');

/** From `time` to the next midnight. */
export function calDayLeftMilliSeconds(time: number) {
  const date = new Date(time);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + 1).getTime() - time;
}

/** The dates from `time` to `now`, 0 on the same day. When clocks change, a day has 23 or 25 hours. */
export function daysBetween(time: number, now: number) {
  const [from, to] = [time, now].map(each => {
    const date = new Date(each);
    return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY;
  });
  return to! - from!;
}

/** Whether a new day has begun since `time`. Days begin at 5 a.m.; before that hour, `time` must be two dates back. */
export function shouldUpdateRecently(time: number | undefined, now = Date.now()) {
  if (!time) return true;
  const days = daysBetween(time, now);
  if (days > 1) return true;
  const hasBegun = new Date(now).getHours() >= 5;
  return hasBegun && (days === 1 || new Date(time).getHours() < 5);
}

/** The more often the popup was shown, the longer the pause before the next time. */
export function isShowNotificationSettingsPopup(
  lastShown: number | undefined,
  now: number,
  shownCount: number | undefined,
) {
  if (!lastShown || !shownCount) return true;
  const pause = {1: 7, 2: 14, 3: 14}[shownCount] ?? 30;
  return now - lastShown > pause * DAY;
}

const dayOfMonth = (date: Date) => formatDate(date, 'M月d日');

/** "09:07" on the day of `reference`, else "3月5日". */
export function transformTimestamp(time: number, reference = new Date()) {
  const date = new Date(time);
  return date.toDateString() === reference.toDateString() ? formatDate(date, 'hh:mm') : dayOfMonth(date);
}

/** "03-05 09:07", or "2024-03-05 09:07" if `reference` is in another year. */
export function transformTimestampToSecond(time: number, reference = new Date()) {
  const date = new Date(time);
  const isSameYear = date.getFullYear() === reference.getFullYear();
  return formatDate(date, isSameYear ? 'MM-dd hh:mm' : 'yyyy-MM-dd hh:mm');
}

/** "2024年3月5日" */
export const timestampToDate = (time: number) => formatDate(new Date(time), 'yyyy年M月d日');
/** "2024-03-05" */
export const timestampToDay = (time: number) => formatDate(new Date(time), 'yyyy-MM-dd');
/** "2024-03-05", by the app's clock. */
export const getTodayDateStringPad = () => timestampToDay(getServerTime());
/** In the usual date format of the device's language. */
export const timestampToExpired = (time: number) =>
  new Date(time).toLocaleDateString(undefined, {year: 'numeric', month: 'short', day: 'numeric'});

/** "3月5 周二" */
export function timestampToLessonDate(time: number) {
  const date = new Date(time);
  return `${formatDate(date, 'M月d')} 周${'日一二三四五六'[date.getDay()]}`;
}

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sept', 'Oct', 'Nov', 'Dec'] as const;
const weekDays = ['Sun', 'Mon', 'Tues', 'Wed', 'Thur', 'Fri', 'Sat'] as const;

/** Today, in the language of the app. */
export function timestampToLessonDateNew() {
  const today = new Date();
  return {
    month: Strings[months[today.getMonth()]!],
    day: today.getDate(),
    weekDay: Strings[weekDays[today.getDay()]!],
  };
}

/** "2024-3-5" by the device's clock. */
export const getTodayDateString = () => formatDate(new Date(), 'yyyy-M-d');

/** "2024-3-5" by the clock of the app, which follows the server. */
export const getDevTodayDateString = () => formatDate(new Date(getServerTime()), 'yyyy-M-d');
