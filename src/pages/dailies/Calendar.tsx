/*
 * Lays a month out as a card: one row of weekday names, then one row for each seven places of
 * calendarDays. Check-ins come from the dailies store and are looked up by day, while the caller
 * supplies the month, the current time and the artwork. Day draws each cell from what is passed to
 * it here.
 */
import React from 'react';
import {StyleSheet, View} from 'react-native';
import {chunk} from 'es-toolkit';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import type {MonthConfig} from '#/data/types/dailies';
import {useDailiesStore} from '#/state/useDailiesStore';
import {byLang} from '#/utils';
import {timestampToDay} from '#/utils/Utils';
import {CELL, CELL_MARGIN, Day} from './Day';
import {calendarDays, dividingDay, isSameMonth} from './month';

/** From Monday on. */
export const weekDays = () => byLang('一二三四五六日', 'MTWTFSS').split('');

/** The days of a month with the stickers of its check-ins. */
export function Calendar({date, now, config}: {date: Date; now: Date; config?: MonthConfig}) {
  const records = useDailiesStore(state => state.checkInRecordMap);
  const styles = useStyleSheet(makeStyles);
  // The shown month need not be the current one, so a day that equals this number is marked as
  // today only if isSameMonth agrees.
  const today = dividingDay(date, now);
  const draw = (day: number | undefined, place: number) => {
    // Negative keys keep blanks apart from days in the same row: a blank in place 2 gets -2, which
    // cannot clash with day 2.
    if (day === undefined) return <View key={-place} style={styles.blank} />;
    // Built from local midnight of the day. It must have the same form as the keys of
    // checkInRecordMap; a day without a record yields undefined, which Day takes as no check-in.
    const key = timestampToDay(new Date(date.getFullYear(), date.getMonth(), day).getTime());
    return (
      <Day
        key={day}
        day={day}
        isToday={day === today && isSameMonth(date, now)}
        today={today}
        monthConfig={config}
        checkInRecord={records[key]?.lessonTitle}
      />
    );
  };
  return (
    <View style={styles.card}>
      <View style={styles.week}>
        {weekDays().map((name, place) => (
          <HBase key={place} style={styles.name}>
            {name}
          </HBase>
        ))}
      </View>
      {chunk(calendarDays(date), 7).map((week, i) => (
        <View key={i} style={styles.week}>
          {week.map(draw)}
        </View>
      ))}
    </View>
  );
}

const makeStyles = () => {
  // A cell with its margins, 40 + 2 × 4 = 48 units. Names and blanks share this width, or the
  // columns would not line up.
  const width = scaleSize(CELL + 2 * CELL_MARGIN);
  return StyleSheet.create({
    card: {
      padding: scaleSize(8),
      borderRadius: scaleSize(20),
      backgroundColor: 'rgba(255, 255, 255, 0.08)',
    },
    week: {flexDirection: 'row'},
    name: {
      width,
      fontSize: scaleSize(12),
      lineHeight: scaleSize(18),
      textAlign: 'center',
      color: 'rgba(255, 255, 255, 0.7)',
    },
    blank: {width, height: width},
  });
};
