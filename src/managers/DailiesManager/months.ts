import {isPlainObject} from 'es-toolkit';
import type {MonthConfig} from '#/data/types/dailies';
import type {ResourceImageRef} from '#/data/types/resources';

const isPicture = (picture: unknown): picture is ResourceImageRef =>
  isPlainObject(picture) && typeof picture.local === 'string';

const isText = (value: unknown) => typeof value === 'string';

const isMonth = (month: unknown): month is MonthConfig =>
  isPlainObject(month) &&
  Number.isFinite(month.startTimestamp) &&
  Number.isFinite(month.endTimestamp) &&
  isPicture(month.badge?.active) &&
  isPicture(month.badge?.inactive) &&
  isText(month.title) &&
  isText(month.main?.calendarAccentColor) &&
  isPlainObject(month.finishedPopup?.background);

/**
 * The configured months begin at midnight in Beijing. Elsewhere their first or last hours are in another month, so the
 * middle of the month is looked up.
 */
function middleOfMonth(time: number) {
  const date = new Date(time);
  return new Date(date.getFullYear(), date.getMonth(), 15, 12).getTime();
}

/** The config for the phone's own month at `time`. Where months overlap, the first one wins. */
export function monthAt(months: readonly MonthConfig[], time: number) {
  const middle = middleOfMonth(time);
  return months.find(({startTimestamp, endTimestamp}) => startTimestamp <= middle && middle < endTimestamp);
}

export const readMonths = (list: unknown) => (Array.isArray(list) ? list.filter(isMonth) : undefined);
