import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {MonthAnimation} from '#/component/MonthAnimation';
import {HBase} from '#/component/StyledText/HBase';
import type {MonthConfig} from '#/data/types/dailies';
import {weekDays} from '#/pages/dailies/Calendar';
import {pictures} from '#/resource/generated';
import type {WeekDay} from './week';

type Props = {
  week: WeekDay[];
  month?: MonthConfig;
  /** Today's sticker comes with the sun. */
  isSunShown: boolean;
  isFull: boolean;
};

function Today({month, isFull}: Pick<Props, 'month' | 'isFull'>) {
  const styles = useStyleSheet(makeStyles);
  const badge = month?.badge.active.local.split('/').at(-1) ?? '';
  return (
    <MonthAnimation
      motion={isFull ? 'bigsun_active' : 'sun_active'}
      fill={{'Sun_small_4.png': badge}}
      loop={false}
      style={isFull ? styles.bigSun : styles.sun}
    />
  );
}

function Cell({day: {look, hasGift}, month}: {day: WeekDay; month?: MonthConfig}) {
  const styles = useStyleSheet(makeStyles);
  if (month && look !== 'plain') {
    const {active, inactive} = month.badge;
    return <ResourceImage source={look === 'lit' ? active : inactive} style={styles.badge} />;
  }
  return <View style={styles.dot}>{hasGift && <Image source={pictures.daily_gift.source} style={styles.gift} />}</View>;
}

/** This week with its stickers. */
export function WeekRow({week, month, isSunShown, isFull}: Props) {
  const styles = useStyleSheet(makeStyles);
  return weekDays().map((name, place) => {
    const day = week[place]!;
    const today = isSunShown && <Today month={month} isFull={isFull} />;
    return (
      <View key={day.date} style={day.look === 'today' ? styles.todayColumn : styles.column}>
        <HBase style={styles.name}>{name}</HBase>
        <View style={styles.cell}>{day.look === 'today' ? today : <Cell day={day} month={month} />}</View>
      </View>
    );
  });
}

const CELL = 40;
const over = (side: number) =>
  ({
    position: 'absolute',
    top: unit((CELL - side) / 2),
    left: unit((CELL - side) / 2),
    width: unit(side),
    height: unit(side),
  }) as const;

const makeStyles = () => {
  const column = {alignItems: 'center', marginHorizontal: unit(4)} as const;
  return StyleSheet.create({
    column,
    /** Its light falls on the neighbours. */
    todayColumn: {...column, zIndex: 1},
    name: {marginBottom: unit(18), fontSize: unit(13), lineHeight: unit(18), textAlign: 'center', color: colors.white},
    cell: {alignItems: 'center', justifyContent: 'center', width: unit(CELL), height: unit(CELL)},
    sun: over(120),
    bigSun: over(200),
    badge: {width: unit(30), height: unit(30)},
    dot: {
      alignItems: 'center',
      justifyContent: 'center',
      width: unit(25),
      height: unit(25),
      borderRadius: unit(12.5),
      backgroundColor: 'rgba(255,255,255,0.1)',
    },
    gift: {width: unit(15), height: unit(15)},
  });
};
