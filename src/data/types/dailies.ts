import type {ResourceImageRef} from './resources';

/** Badge and looks of a month, from the pack of the check-in calendar. */
export interface MonthConfig {
  /** Milliseconds; the end is not included. */
  startTimestamp: number;
  endTimestamp: number;
  title: string;
  badge: {active: ResourceImageRef; inactive: ResourceImageRef};
  main: {calendarAccentColor: string};
  /** In the format of all views that the server describes. */
  finishedPopup: {background: Record<string, unknown>};
}

export interface CheckInRecord {
  /** "YYYY-MM-DD" */
  date: string;
  lessonTitle: string;
}

/** A gift of a month's tower. */
export interface GiftEntry {
  id: number;
  year: number;
  month: number;
  /** Check-ins of the month that unlock it. */
  day: number;
  giftType: 'coin' | 'dress' | 'furniture' | 'badge';
  /** Kind of outfit or furniture. */
  giftPart: number;
  giftId: number;
  giftCount: number;
  isSsr: boolean;
  isAcquired: boolean;
  isClaimed: boolean;
  iconUrl: string;
  /** Shown as a closed box until it is claimed. */
  isBlindbox: boolean;
}

/** Months are "YYYY-MM", days "YYYY-MM-DD". */
export interface DailiesState {
  checkInDays: Record<string, number>;
  checkInRecords: CheckInRecord[];
  checkInRecordMap: Record<string, CheckInRecord>;
  bluePrintMap: Record<string, GiftEntry[]>;
}

/** The server's records of a month, and the number of check-ins in each month of its year. */
export interface CheckInMonth {
  giftTower: {bluePrint: GiftEntry[]} | null;
  checkInRecords: {records: CheckInRecord[]} | null;
  checkInDays: {month: number | string; checkInDays: number}[] | null;
}

/** What sign-in on several days in a row has earned. */
export interface SignUpData {
  is_today_rewarded: boolean;
  reward_day: number;
}
