import React, {useRef, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import {VoiceType} from '#/data/Enumerations';
import type {MonthConfig} from '#/data/types/dailies';
import {toast} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {byLang} from '#/utils';

export const CELL = 40;
export const CELL_MARGIN = 4;
/** Height of the tooltip. In the first week it must still fit on the calendar, because the page clips what is above. */
const TOOLTIP = 26;
const SCREEN_EDGE = 8;

type Props = {
  /** Of the month. */
  day: number;
  isToday: boolean;
  /** The day that divides past days from coming ones. */
  today: number;
  monthConfig?: MonthConfig;
  /** What the day's check-in was earned with; undefined without one. */
  checkInRecord?: string;
};

function Content({day, isToday, today, monthConfig, checkInRecord}: Props) {
  const styles = useStyleSheet(makeStyles);
  const hasRecord = checkInRecord !== undefined;
  if (day < today || (isToday && hasRecord)) {
    const {active, inactive} = monthConfig?.badge ?? {};
    const badge = hasRecord ? active : inactive;
    return badge && <ResourceImage source={badge} style={styles.badge} />;
  }
  if (isToday) {
    return (
      <HBase
        allowFontScaling={false}
        style={[styles.today, {color: monthConfig?.main.calendarAccentColor ?? colors.yellow}]}
      >
        {byLang('今天', 'Today')}
      </HBase>
    );
  }
  return day > today && <View style={styles.dot} />;
}

/** Placed in a row as wide as the screen, whose free space is divided so that the tooltip stays above `middle`. */
function Tooltip({middle, text}: {middle: number; text?: string}) {
  const styles = useStyleSheet(makeStyles);
  const edge = scaleSize(SCREEN_EDGE);
  const width = useDimensions().width - 2 * edge;
  const before = middle - edge;
  return (
    <View style={[styles.tooltip, {left: scaleSize(CELL / 2) - before, width}]}>
      <View style={{flex: before}} />
      <HBase numberOfLines={1} style={styles.lesson}>
        {text}
      </HBase>
      <View style={{flex: width - before}} />
    </View>
  );
}

/** A cell of the calendar. While pressed, it shows how the check-in was earned. */
export function Day(props: Props) {
  const {day, isToday, checkInRecord} = props;
  const styles = useStyleSheet(makeStyles);
  const cell = useRef<View>(null);
  /** Middle of the cell on the screen while the tooltip shows. */
  const [middle, setMiddle] = useState<number>();

  function onPressIn() {
    AnalyticsModule.appClick({$element_id: 'dailies_screen_click_day'});
    if (checkInRecord) {
      cell.current?.measureInWindow((x, _, width) => setMiddle(x + width / 2));
    } else if (isToday && checkInRecord === undefined) {
      toast(byLang('今天还没有打卡哦', 'No check-in yet today'));
      SoundService.getInstance().playEffect(VoiceType.TO_FINISH_DAILY);
    }
  }
  return (
    <Pressable
      ref={cell}
      accessibilityRole="button"
      accessibilityLabel={String(day)}
      style={[styles.cell, isToday && styles.current]}
      onPressIn={onPressIn}
      onPressOut={() => setMiddle(undefined)}
    >
      <Content {...props} />
      {middle !== undefined && <Tooltip middle={middle} text={checkInRecord} />}
    </Pressable>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    cell: {
      alignItems: 'center',
      justifyContent: 'center',
      width: scaleSize(CELL),
      height: scaleSize(CELL),
      margin: scaleSize(CELL_MARGIN),
      borderRadius: scaleSize(12),
    },
    current: {backgroundColor: 'rgba(255, 255, 255, 0.2)'},
    badge: {width: scaleSize(28), height: scaleSize(28)},
    today: {fontSize: scaleSize(12), lineHeight: scaleSize(18)},
    dot: {
      width: scaleSize(28),
      height: scaleSize(28),
      borderRadius: scaleSize(14),
      backgroundColor: 'rgba(255, 255, 255, 0.1)',
    },
    tooltip: {
      position: 'absolute',
      bottom: scaleSize(CELL + 4),
      flexDirection: 'row',
      pointerEvents: 'none',
    },
    lesson: {
      flexShrink: 1,
      paddingHorizontal: scaleSize(12),
      borderRadius: scaleSize(TOOLTIP / 2),
      backgroundColor: colors.white,
      color: colors.ink,
      fontSize: scaleSize(13),
      lineHeight: scaleSize(TOOLTIP),
      overflow: 'hidden',
    },
  });
