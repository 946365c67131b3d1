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

/** Where months overlap, the first one wins. */
export const monthAt = (months: readonly MonthConfig[], time: number) =>
  months.find(({startTimestamp, endTimestamp}) => startTimestamp <= time && time < endTimestamp);

export const readMonths = (list: unknown) => (Array.isArray(list) ? list.filter(isMonth) : undefined);
