import {range} from 'es-toolkit';
import type {CheckInRecord, GiftEntry} from '#/data/types/dailies';
import {timestampToDay} from '#/utils/Utils';

export type WeekDay = {
  /** "YYYY-MM-DD" */
  date: string;
  look: 'today' | 'lit' | 'unlit' | 'plain';
  /** The first day on which daily check-ins would reach a gift. */
  hasGift: boolean;
};

type Known = {
  now: Date;
  records: Record<string, CheckInRecord>;
  gifts: Pick<GiftEntry, 'day'>[];
  /** The month's check-ins with today's. */
  count: number;
};

/** The week around today, from Monday on. Days of the last month stay plain. */
export function weekOf({now, records, gifts, count}: Known): WeekDay[] {
  const column = (now.getDay() + 6) % 7;
  const days = range(-column, 7 - column).map(
    ahead => new Date(now.getFullYear(), now.getMonth(), now.getDate() + ahead),
  );
  const reaches = (day: Date, i: number) =>
    i > column && gifts.some(gift => gift.day === count + day.getDate() - now.getDate());
  const next = days.findIndex(reaches);
  return days.map((day, i) => {
    const date = timestampToDay(day.getTime());
    const look = (): WeekDay['look'] => {
      if (i === column) return 'today';
      if (i > column || day.getMonth() !== now.getMonth()) return 'plain';
      return records[date] ? 'lit' : 'unlit';
    };
    return {date, look: look(), hasGift: i === next};
  });
}

export const isFull = (week: WeekDay[], records: Record<string, CheckInRecord>) =>
  week.every(({date}) => records[date]);
