// Positions of a month's gifts along their path. Lengths are in design units.
import type {GiftEntry} from '#/data/types/dailies';

/** Width that the landscape layout gives the rows of gifts, and that of one gift. */
export const TOWER_WIDTH = 700;
export const GIFT_WIDTH = 76;

/** The U path in the units of its view box: two straight lines of this length, joined by a half circle. */
export const U_PATH = {width: 740, height: 210, straight: 630, radius: 100, top: 4};
const BEND = Math.PI * U_PATH.radius;
const LENGTH = 2 * U_PATH.straight + BEND;

/** Wider than the rows, so that the last gift still hangs on the straight part. */
export const U_WIDTH = 860;
/** From the path's left end to the rows. */
export const U_INSET = 14;

const topCount = (count: number) => Math.floor(count / 2);

/** The gifts of a row, left to right. In HD they run along the top of the U and back below; else there is one row. */
export function giftsOfRow<Gift>(gifts: readonly Gift[], row: 0 | 1, isHd: boolean): Gift[] {
  if (!isHd) return row ? [] : [...gifts];
  const half = topCount(gifts.length);
  return row ? gifts.slice(half).reverse() : gifts.slice(0, half);
}

/** Distance of one gift to the next. */
const pitchOf = (count: number) => (TOWER_WIDTH - 12) / topCount(count);
export function marginOf(place: number, count: number, isHd: boolean) {
  if (!isHd) return 0;
  return place ? pitchOf(count) - GIFT_WIDTH : -16;
}

/** Place of each gift on the path, from 0 to 1. */
function placesOf(count: number, isHd: boolean) {
  return Array.from({length: count}, (_, i) => {
    if (!isHd) return (i + 0.5) / count;
    const half = topCount(count);
    const column = i < half ? i : count - 1 - i;
    const middle = U_INSET - 16 + GIFT_WIDTH / 2 + (column && column * pitchOf(count));
    const x = (middle * U_PATH.width) / U_WIDTH;
    return (i < half ? x : LENGTH - x) / LENGTH;
  });
}

/**
 * How far the progress reaches, from 0 to 1: to the last unlocked gift, and on towards the next one by the share of the
 * check-ins between them. Past the last gift it goes on to the end of the month.
 */
export function progressOf(
  gifts: Pick<GiftEntry, 'day' | 'isAcquired'>[],
  checkIns: number,
  daysInMonth: number,
  isHd: boolean,
) {
  const places = placesOf(gifts.length, isHd);
  const stops = [{day: 0, at: 0}, ...gifts.map(({day}, i) => ({day, at: places[i]!}))];
  stops.push({day: Math.max(daysInMonth, stops.at(-1)!.day + 1), at: 1});
  // The server can have unlocked a gift before the phone knows of the check-in.
  const count = Math.max(checkIns, ...gifts.map(({day, isAcquired}) => (isAcquired ? day : 0)));
  const last = stops.reduce((found, {day}, i) => (day <= count ? i : found), 0);
  const [from, to] = [stops[last]!, stops[last + 1]];
  return to ? from.at + ((to.at - from.at) * (count - from.day)) / (to.day - from.day) : 1;
}
