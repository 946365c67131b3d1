/*
 * Shows the check-in calendar, its gifts, the celebration after a lesson and the home widget for
 * kids with different histories. A `Kid` is a short description that `setKid` expands into an app
 * time, gifts and check-in records in the dailies store; the case then navigates, and may press an
 * element. The store's loading methods are replaced before its state is set, so the made-up month
 * stays. The app time remains changed after a case, which the widget case takes into account by
 * reading it.
 */
import React from 'react';
import {StyleSheet, View} from 'react-native';
import {range} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import type {CheckInRecord, GiftEntry} from '#/data/types/dailies';
import {DailiesManager} from '#/managers/DailiesManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {Dailies} from '#/pages/main/Dailies';
import {monthKey, useDailiesStore} from '#/state/useDailiesStore';
import {byLang} from '#/utils';
import {timestampToDay} from '#/utils/Utils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

const YEAR = 2026;
const MARCH = 3;
type Kind = Pick<GiftEntry, 'day' | 'giftType'> & Partial<GiftEntry>;
/**
 * Ordered by the number of stickers each gift costs. `claimed` counts from the front of this list,
 * so the order decides which gifts a kid has.
 */
const kinds: Kind[] = [
  {day: 1, giftType: 'coin', giftCount: 50},
  {day: 3, giftType: 'dress', giftPart: 1},
  {day: 6, giftType: 'coin', giftCount: 100},
  {day: 10, giftType: 'furniture', giftPart: 4},
  {day: 15, giftType: 'dress', giftPart: 2, isBlindbox: true},
  {day: 20, giftType: 'badge'},
  {day: 25, giftType: 'dress', giftPart: 5},
];

type Kid = {
  /** Days of March with a check-in. */
  days: number[];
  /** Gifts that the kid has, from the first on. */
  claimed?: number;
  /**
   * Day of the month that counts as today; left out, it is the last check-in, or 1 without
   * check-ins.
   */
  today?: number;
};

/** Sets the date to a day in March. The server does not have this data. */
function setKid({days, claimed = 0, today = Math.max(1, ...days)}: Kid, year = YEAR, month = MARCH) {
  // Six in the evening local time, well away from midnight, so the date stays the intended one.
  // Months count from zero in `Date`, hence the subtraction.
  const time = new Date(year, month - 1, today, 18).getTime();
  EnvManager.getInstance().getAppTime = () => time;
  // Loading and claiming do nothing, so neither can replace the state set below.
  useDailiesStore.refresh = useDailiesStore.fetch = useDailiesStore.acquireGift = async () => {};
  // A gift is earned once the number of check-ins reaches its `day`. With 11 check-ins and
  // `claimed: 2`, the gifts for 1, 3, 6 and 10 are earned and the first two of them are claimed.
  // `kind` comes last so that its `isBlindbox` wins over the default.
  const gifts = kinds.map((kind, i) => ({
    id: i + 1,
    year,
    month,
    isAcquired: days.length >= kind.day,
    isClaimed: i < claimed,
    isBlindbox: false,
    ...kind,
  })) as GiftEntry[];
  const records = days.map((day): [string, CheckInRecord] => {
    const date = timestampToDay(new Date(year, month - 1, day).getTime());
    return [date, {date, lessonTitle: byLang('10以内加法：得数是10', 'Adding within ten: making 10')}];
  });
  // The list, the map by date and the monthly counts describe the same check-ins and must agree.
  // The month before gets 12, so that it is not empty; this holds for February to December, as
  // January would give month 0.
  useDailiesStore.setState({
    checkInDays: {[monthKey(year, month)]: days.length, [monthKey(year, month - 1)]: 12},
    checkInRecords: records.map(([, record]) => record),
    checkInRecordMap: Object.fromEntries(records),
    bluePrintMap: {[monthKey(year, month)]: gifts},
  });
}

const calendar = (kid: Kid) => () => {
  setKid(kid);
  GLOBAL.navigator.navigate('dailies');
};
/** Opens the calendar, and presses the element with this name. */
async function openAndPress(kid: Kid, zh: string, en: string) {
  calendar(kid)();
  await press(byLang(zh, en), 1500);
}
const pressed =
  (...what: Parameters<typeof openAndPress>) =>
  () =>
    void openAndPress(...what);
/**
 * The name must match the label on the gift exactly, including the English singular: 'Gift for 1
 * sticker', but 'Gift for 3 stickers'.
 */
const gift = (kid: Kid, day: number) =>
  pressed(kid, `${day}个贴纸的礼物`, `Gift for ${day} sticker${day === 1 ? '' : 's'}`);
/**
 * Without `today`, the last check-in sets the weekday: `[1, 2]` is Monday 2 March 2026, and
 * `range(2, 9)` stops at Sunday the 8th. An undefined month falls back to March.
 */
const celebration = (kid: Kid, month?: number) => () => {
  setKid(kid, YEAR, month);
  GLOBAL.navigator.navigate('finish-daily');
};

/**
 * Eleven check-ins with gaps and none yet today, which leaves the 15-sticker gift out of reach.
 */
const middle = {days: [2, 3, 4, 6, 7, 9, 10, 11, 13, 14, 16], claimed: 2, today: 17};
/**
 * `range` leaves out its end, so this is 1 to 30; that is enough for the 25-sticker gift, and the
 * 7 claimed are the whole list.
 */
const all = {days: range(1, 31), claimed: 7};

const styles = StyleSheet.create({ground: {padding: 60, backgroundColor: '#523cb9'}});

export const dailies: Cases = {
  'Daily calendar, start': calendar({days: [], today: 2}),
  'Daily calendar, middle': calendar(middle),
  'Daily calendar, end': calendar(all),
  'Daily calendar, months': pressed(middle, '月份', 'Months'),
  'Daily calendar, rules': pressed(middle, '规则', 'Rules'),
  'Daily gift, coins': gift({days: [2]}, 1),
  'Daily gift, outfit': gift({...middle, claimed: 1}, 3),
  'Daily gift, mystery': gift({...all, claimed: 4}, 15),
  'Daily gift, locked': gift(middle, 20),
  'Daily gift, locked box': gift(middle, 15),
  'Daily gift, claimed outfit': gift(middle, 3),
  'Daily gift, claimed coins': gift(middle, 1),
  'Daily gift, claimed badge': gift(all, 20),
  'Daily celebration, Monday': celebration({days: [1, 2]}),
  'Daily celebration, Wednesday': celebration({days: [1, 2, 4]}),
  'Daily celebration, Sunday': celebration({days: range(2, 9)}),
  'Daily celebration, December': celebration({days: [7, 8, 9, 10, 11]}, 12),
  'Daily celebration, no month'() {
    DailiesManager.getInstance().getCurrentMonthSync = () => undefined;
    celebration({days: [2, 3, 5]})();
  },
  'Daily widget'() {
    // The first seven characters of the day serve as the key of the current month, so the widget
    // finds its count whether or not another case has moved the date.
    const month = timestampToDay(EnvManager.getInstance().getAppTime()).slice(0, 7);
    useDailiesStore.refresh = async () => {};
    useDailiesStore.setState({checkInDays: {[month]: 12}});
    return (
      <View style={styles.ground}>
        <Dailies />
      </View>
    );
  },
};
