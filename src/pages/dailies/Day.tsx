import React, {useRef, useState} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {clamp} from 'es-toolkit';
import {getAppSize, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import {VoiceType} from '#/data/Enumerations';
import type {MonthConfig} from '#/data/types/dailies';
import {ToastManager} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {byLang} from '#/utils';

export const CELL = 40;
export const CELL_MARGIN = 4;
const TOOLTIP_WIDTH = 150;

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
      <HBase style={[styles.today, {color: monthConfig?.main.calendarAccentColor ?? colors.yellow}]}>
        {byLang('今天', 'Today')}
      </HBase>
    );
  }
  return day > today && <View style={styles.dot} />;
}

/** A cell of the calendar. While it is touched, it tells what the check-in was earned with. */
export function Day(props: Props) {
  const {day, isToday, checkInRecord} = props;
  const styles = useStyleSheet(makeStyles);
  const cell = useRef<View>(null);
  /** Left edge of the tooltip, counted from the cell. */
  const [tooltipLeft, setTooltipLeft] = useState<number>();

  function onPressIn() {
    AnalyticsModule.appClick({$element_id: 'dailies_screen_click_day'});
    if (checkInRecord) {
      cell.current?.measureInWindow((x, _, width) => {
        const tooltip = scaleSize(TOOLTIP_WIDTH);
        const edge = scaleSize(8);
        setTooltipLeft(clamp(x + (width - tooltip) / 2, edge, getAppSize().width - tooltip - edge) - x);
      });
    } else if (isToday && checkInRecord === undefined) {
      ToastManager.getInstance().show({contentText: byLang('今天还没有打卡哦', 'No check-in yet today')});
      SoundService.getInstance().playEffect(VoiceType.TO_FINISH_DAILY);
    }
  }
  return (
    <Pressable
      ref={cell}
      accessibilityLabel={String(day)}
      style={[styles.cell, isToday && styles.current]}
      onPressIn={onPressIn}
      onPressOut={() => setTooltipLeft(undefined)}
    >
      <Content {...props} />
      {tooltipLeft !== undefined && (
        <View style={[styles.tooltip, {left: tooltipLeft}]}>
          <HBase numberOfLines={2} style={styles.lesson}>
            {checkInRecord}
          </HBase>
        </View>
      )}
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
      alignItems: 'center',
      width: scaleSize(TOOLTIP_WIDTH),
      pointerEvents: 'none',
    },
    lesson: {
      paddingHorizontal: scaleSize(12),
      paddingVertical: scaleSize(7),
      borderRadius: scaleSize(12),
      backgroundColor: colors.white,
      color: colors.ink,
      fontSize: scaleSize(13),
      lineHeight: scaleSize(18),
      textAlign: 'center',
      overflow: 'hidden',
    },
  });
