/*
 * Lets the user pick the month that the calendar displays, from a modal card with one row per
 * month. The months are derived from the current time, and each row looks up its own check-in
 * count and config. A row hands its month to the caller only if the month has begun and has a
 * config. The caller owns the visibility and the displayed date, so it also has to close the list
 * after a choice.
 */
import React from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {range} from 'es-toolkit';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import {ResourceImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import {DailiesManager} from '#/managers/DailiesManager';
import {toast} from '#/managers/ToastManager';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useDailiesStore} from '#/state/useDailiesStore';
import {byLang} from '#/utils';
import {findConfig, firstOf, isSameMonth, keyOf, monthName} from './month';

type Props = {
  visible: boolean;
  /** First day of the displayed month. */
  date: Date;
  /**
   * Decides which months are listed, which have begun and which one carries the tag for the
   * current month.
   */
  now: Date;
  onChoose(date: Date): void;
  onClose(): void;
};

function Row({month, date, now, onChoose}: Omit<Props, 'visible' | 'onClose'> & {month: Date}) {
  const styles = useStyleSheet(makeStyles);
  // A month without an entry in the store counts as 0 check-ins.
  const count = useDailiesStore(state => state.checkInDays[keyOf(month)] ?? 0);
  // Can be missing; the row then draws a plain circle in place of the badge and cannot be chosen.
  const config = findConfig(DailiesManager.getInstance().getAllMonthSync(), month);
  // The month is given as its first day at midnight, so on 10 March the rows up to March have
  // begun and April has not.
  const hasBegun = now > month;
  function choose() {
    // Sent on every tap, also when the month cannot be opened.
    AnalyticsModule.appClick({$element_id: 'dailies_screen_switch_month'});
    if (hasBegun && config) onChoose(month);
    else {
      toast(byLang('该月活动还没开始哦~', 'That month has not started yet'));
    }
  }
  // In January 2025 the row of December 2024 has the smaller year and gets the prefix for last
  // year, January gets the tag, and the later months show that they have not begun.
  return (
    <TouchableScale style={[styles.row, isSameMonth(month, date) && styles.chosen]} onPress={choose}>
      {config ? <ResourceImage source={config.badge.active} style={styles.badge} /> : <View style={styles.noBadge} />}
      <HBase style={styles.name}>
        {month.getFullYear() < now.getFullYear() && byLang('去年', 'Last ')}
        {monthName(month)}
      </HBase>
      {isSameMonth(month, now) && <HBase style={styles.tag}>{byLang('当月', 'Now')}</HBase>}
      <HBase style={styles.state}>
        {hasBegun ? byLang('打卡：', 'Check-ins: ') : byLang('未开始', 'Not yet')}
        {hasBegun && <HBase style={styles.count}>{count}</HBase>}
        {hasBegun && byLang('天', '')}
      </HBase>
    </TouchableScale>
  );
}

/** The months of this year. In January the last one too, whose gifts may still wait. */
const listedMonths = (now: Date) => range(now.getMonth() ? 0 : -1, 12).map(index => firstOf(now, index));

export function MonthList({visible, onClose, ...rest}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <CustomizeModal visible={visible} style={styles.backdrop} onRequestClose={onClose}>
      <View style={styles.card}>
        <HBase style={styles.title}>{byLang('选择月份', 'Choose a month')}</HBase>
        <ClosePicture picture={pictures.dailies_close} style={styles.close} onPress={onClose} />
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.rows}>
          {listedMonths(rest.now).map(month => (
            <Row key={keyOf(month)} {...rest} month={month} />
          ))}
        </ScrollView>
      </View>
    </CustomizeModal>
  );
}

/**
 * Every row has a transparent border, so choosing one only changes colours and shifts nothing.
 * Twelve rows of 48 with 11 gaps of 6 and the paddings of 12 and 16 come to 670 units; where the
 * card's maximum height is less, the rows scroll below the title.
 */
const makeStyles = () =>
  StyleSheet.create({
    backdrop: {backgroundColor: 'rgba(0, 0, 0, 0.5)'},
    card: {
      width: unit(335),
      maxHeight: '84%',
      paddingTop: unit(16),
      borderRadius: unit(20),
      backgroundColor: colors.white,
    },
    title: {fontSize: unit(18), lineHeight: unit(28), textAlign: 'center', color: colors.ink},
    close: {position: 'absolute', top: unit(16), right: unit(16)},
    rows: {gap: unit(6), paddingHorizontal: unit(14), paddingTop: unit(12), paddingBottom: unit(16)},
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      height: unit(48),
      paddingHorizontal: unit(10),
      borderWidth: unit(2),
      borderRadius: unit(14),
      borderColor: 'transparent',
      backgroundColor: colors.paper,
    },
    chosen: {borderColor: colors.violet, backgroundColor: '#f1edff'},
    badge: {width: unit(30), height: unit(30), borderRadius: unit(15)},
    noBadge: {width: unit(30), height: unit(30), borderRadius: unit(15), backgroundColor: colors.cloud},
    name: {marginLeft: unit(10), fontSize: unit(16), lineHeight: unit(24), color: colors.ink},
    tag: {
      marginLeft: unit(8),
      paddingHorizontal: unit(7),
      borderRadius: unit(9),
      backgroundColor: colors.violet,
      fontSize: unit(11),
      lineHeight: unit(18),
      color: colors.white,
      overflow: 'hidden',
    },
    state: {flex: 1, textAlign: 'right', fontSize: unit(14), lineHeight: unit(20), color: colors.mute},
    count: {fontSize: unit(17), lineHeight: unit(20), color: colors.orange},
  });
