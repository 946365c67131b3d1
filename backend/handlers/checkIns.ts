/*
 * Derives check-ins from the lesson sections that a kid has finished, and unlocks the gifts of a
 * month by their number. Check-ins are not stored: `checkInsOf` works them out anew, so a lesson
 * that arrives late still counts for its own day. `towerOf` compares the month's count with the
 * day of each gift, and `hand` pays a gift under a key of its own, by which later requests
 * recognise it as claimed.
 */
import {sortBy, uniqBy} from 'es-toolkit';
import {type TowerGift, towerGifts} from '../../content/data/towerGifts';
import {closingSections} from '../../src/data/Enumerations/learning';
import type {CheckInRecord, GiftEntry} from '../../src/data/types/dailies';
import {type Handler, Refusal} from '../Context';
import {give, giveBadge, isPaid, pay} from '../ledger';
import {dayOf} from '../offers';
import type {Kid} from '../store';
import {Progress} from './courses';

const DAY = 86_400_000;
/**
 * Days are numbered from 1 January 1970: day 1 gives '1970-01-02'.
 */
const dateOf = (day: number) => new Date(day * DAY).toISOString().slice(0, 'YYYY-MM-DD'.length);

/** The first closing section of each day, by days; `at` in ms. */
export function checkInsOf({sections = []}: Kid) {
  // A section stored with its `day` keeps it; otherwise the day is derived from the timestamp.
  const played = sections
    .filter(({section_id}) => closingSections.includes(section_id))
    .map(({lesson_id = 0, client_timestamp, day = dayOf(client_timestamp * 1000)}) => ({
      day,
      date: dateOf(day),
      at: client_timestamp * 1000,
      lesson_id,
    }));
  // `uniqBy` keeps the first entry of each day, so the sorting by time must come before it.
  return uniqBy(sortBy(played, ['day', 'at']), ({day}) => day);
}

/** `month` counts from 1. */
export function checkInsIn(kid: Kid, year: number, month: number) {
  // March 2026 gives '2026-03-', which the dates of that month start with. Without the zero
  // nothing would match.
  const start = `${year}-${String(month).padStart(2, '0')}-`;
  return checkInsOf(kid).filter(({date}) => date.startsWith(start));
}

// ───── The gift tower ─────

const NOT_UNLOCKED = 4002;
type Month = {year: number; month: number};

const claimKey = ({id}: Pick<GiftEntry, 'id'>) => ['tower', id];

function towerOf(kid: Kid, {year, month}: Month): GiftEntry[] {
  if (month < 1 || month > 12 || year < 2000 || year > 9999) throw new Refusal(1102);
  // The number of days counts, not their dates: check-ins on the 5th, 9th and 20th unlock the
  // gifts up to day 3.
  const count = checkInsIn(kid, year, month).length;
  return towerGifts(year, month).map(gift => {
    const isClaimed = isPaid(kid, claimKey(gift));
    return {...gift, isAcquired: isClaimed || gift.day <= count, isClaimed};
  });
}

function hand(kid: Kid, gift: TowerGift, now: number) {
  const {giftType, giftId, giftCount} = gift;
  // Gifts other than coins are paid with 0 coins, just to note their key. If it is there already,
  // nothing is given again.
  if (!pay(kid, claimKey(gift), giftType === 'coin' ? giftCount : 0, now)) return;
  if (giftType === 'badge') giveBadge(kid, giftId, now);
  else if (giftType !== 'coin') give(kid, giftType, [giftId], now);
}

export const fields: Record<string, Handler> = {
  checkInRecords({year, month}: Month, context): {records: CheckInRecord[]} {
    const {lessons} = new Progress(context).tree;
    const checkIns = checkInsIn(context.session().kid, year, month);
    return {records: checkIns.map(({date, lesson_id}) => ({date, lessonTitle: lessons[lesson_id]?.label ?? ''}))};
  },

  checkInDays({year, month_list}: {year: number; month_list?: number[] | null}, context) {
    const {kid} = context.session();
    // A missing list and null both mean the whole year.
    const months = month_list ?? Array.from({length: 12}, (_, i) => i + 1);
    return months.map(month => ({month, checkInDays: checkInsIn(kid, year, month).length}));
  },

  giftTower(sent: Month, context) {
    const {kid} = context.session();
    // Today depends on the time zone of the phone that asks.
    const today = dayOf(context.store.now, context.timeZone);
    return {dailyCheckin: checkInsOf(kid).some(({day}) => day === today), bluePrint: towerOf(kid, sent)};
  },

  /** Gives all of them or none. A phone that got no reply claims its gifts again. */
  acquireGiftFromTower({gift_ids, ...sent}: Month & {gift_ids: number[]}, context) {
    const {kid} = context.session();
    const tower = towerOf(kid, sent);
    const gifts = gift_ids.map(id => tower.find(gift => gift.id === id && gift.isAcquired));
    // Ids that are unknown or locked have become undefined above. All are checked before the first
    // gift is handed over, so a refusal changes nothing.
    if (!gifts.length || !gifts.every(gift => gift !== undefined)) throw new Refusal(NOT_UNLOCKED);
    for (const gift of gifts) hand(kid, gift, context.store.now);
    return {success: true};
  },
};
