import type {CheckInMonth} from '#/data/types/dailies';
import {data, field} from './request';

export const dailies = {
  /** `month` counts from 1, here and below. */
  checkInMonth: (year: number, month: number) =>
    data<CheckInMonth>(
      `query GiftTower($year: Int!, $month: Int!) {
        giftTower(year: $year, month: $month) {
          dailyCheckin
          bluePrint {
            id year month day giftType giftPart giftId giftCount isSsr isAcquired isClaimed iconUrl isBlindbox
          }
        }
        checkInRecords(year: $year, month: $month) {records {date lessonTitle}}
        checkInDays(year: $year, month_list: [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]) {month checkInDays}
      }`,
      {year, month},
    ),

  acquireGiftFromTower: (giftIds: number[], year: number, month: number) =>
    field<{success: boolean}>(
      `mutation GiftTower($giftIds: [Int]!, $year: Int!, $month: Int!) {
        acquireGiftFromTower(gift_ids: $giftIds, year: $year, month: $month) {success}
      }`,
      {giftIds, year, month},
    ),
};
