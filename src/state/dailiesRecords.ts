import {isPlainObject, mapValues, pickBy} from 'es-toolkit';
import type {CheckInRecord, DailiesState, GiftEntry} from '#/data/types/dailies';

const isCheckIn = (record: unknown): record is CheckInRecord =>
  isPlainObject(record) && /^\d{4}-\d\d-\d\d$/.test(record.date) && typeof record.lessonTitle === 'string';

const isGift = (gift: unknown): gift is GiftEntry =>
  isPlainObject(gift) &&
  [gift.id, gift.year, gift.month, gift.day].every(Number.isFinite) &&
  (gift.giftType !== 'coin' || Number.isFinite(gift.giftCount));

const recordOf = (value: unknown): Record<string, unknown> => (isPlainObject(value) ? value : {});

/** Malformed entries are left out. */
export const readCheckIns = (list: unknown) => (Array.isArray(list) ? list.filter(isCheckIn) : []);
export const readGifts = (list: unknown) => (Array.isArray(list) ? list.filter(isGift) : []);

/** From storage. */
export function readDailies(stored: unknown): Partial<DailiesState> {
  if (!isPlainObject(stored)) return {};
  const {checkInDays, checkInRecords, checkInRecordMap, bluePrintMap} = stored;
  return {
    checkInDays: pickBy(recordOf(checkInDays), Number.isFinite) as DailiesState['checkInDays'],
    checkInRecords: readCheckIns(checkInRecords),
    checkInRecordMap: pickBy(recordOf(checkInRecordMap), isCheckIn) as DailiesState['checkInRecordMap'],
    bluePrintMap: mapValues(recordOf(bluePrintMap), readGifts),
  };
}
