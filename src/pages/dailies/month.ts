import {range} from 'es-toolkit';
import type {GiftEntry, MonthConfig} from '#/data/types/dailies';
import type {ResourceImageRef} from '#/data/types/resources';
import {monthAt} from '#/managers/DailiesManager/months';
import {EnvManager} from '#/managers/env/EnvManager';
import {monthKey} from '#/state/useDailiesStore';
import {byLang} from '#/utils';

export const appDate = () => new Date(EnvManager.getInstance().getAppTime());

export const firstOf = (date: Date, monthIndex = date.getMonth()) => new Date(date.getFullYear(), monthIndex, 1);
export const keyOf = (date: Date) => monthKey(date.getFullYear(), date.getMonth() + 1);
export const isSameMonth = (a: Date, b: Date) => keyOf(a) === keyOf(b);
export const daysIn = (date: Date) => new Date(date.getFullYear(), date.getMonth() + 1, 0).getDate();
export const monthName = (date: Date) =>
  byLang(`${date.getMonth() + 1}月`, date.toLocaleDateString('en', {month: 'long'}));

export const findConfig = (months: MonthConfig[], date: Date) => monthAt(months, date.getTime());

/** Weeks from Monday on; undefined before the first day. */
export function calendarDays(date: Date): (number | undefined)[] {
  const blanks = (firstOf(date).getDay() + 6) % 7;
  return [...range(blanks).map(() => undefined), ...range(1, daysIn(date) + 1)];
}

/** The day that divides past days from coming ones: all of a past month are past, all of a coming one are to come. */
export function dividingDay(date: Date, now: Date) {
  if (isSameMonth(date, now)) return now.getDate();
  return date < now ? 32 : 0;
}

/** A picture of the calendar's pack by its file name. */
const packPicture = (name: string): ResourceImageRef => ({
  local: `resource_-6/${name}`,
  remote_url: `zubrix/dailies/${name}`,
});
/** A mystery box stays closed until it is claimed. */
export const giftPictureName = ({day, isBlindbox, isClaimed}: GiftEntry, month: string) =>
  isBlindbox && !isClaimed ? 'gift-box-pack.png' : `${month}_${day}.png`;
export const giftPicture = (gift: GiftEntry, month: string) => packPicture(giftPictureName(gift, month));
