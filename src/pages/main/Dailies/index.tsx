/*
 * Draws the button to the check-in calendar: a pill with a count, partly covered by an icon that
 * tells the state of the day. The store of the dailies supplies both, looked up by `today`: the
 * whole string finds the day's record, and its first seven characters find the month's count and
 * gifts. The store is refreshed on mounting and whenever the user or the day changes.
 */
import React, {useEffect} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {MonthAnimation} from '#/component/MonthAnimation';
import {ShakingIcon} from '#/component/ShakingIcon';
import {HBase} from '#/component/StyledText/HBase';
import type {MonthConfig} from '#/data/types/dailies';
import {useToday} from '#/hooks/useToday';
import {useMonthConfig} from '#/managers/DailiesManager';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {useAppSelector} from '#/state/AppStore';
import {useDailiesStore} from '#/state/useDailiesStore';
import {byLang} from '#/utils';

/**
 * 'a/b/c.png' gives 'c.png', and a path without a slash is returned whole.
 */
const fileName = (path: string) => path.split('/').at(-1) ?? '';

function Icon({month, today}: {month: MonthConfig; today: string}) {
  const styles = useStyleSheet(makeStyles);
  const isCheckedIn = useDailiesStore(state => Boolean(state.checkInRecordMap[today]));
  // Slicing turns 'YYYY-MM-DD' into 'YYYY-MM'. A month without an entry counts as having no gift.
  const hasGift = useDailiesStore(({bluePrintMap}) =>
    Boolean(bluePrintMap[today.slice(0, 'YYYY-MM'.length)]?.some(gift => gift.isAcquired && !gift.isClaimed)),
  );
  // The order decides: an open check-in hides a waiting gift, which shows up once today's check-in
  // is recorded.
  if (!isCheckedIn) {
    const badge = fileName(month.badge.active.local);
    // The name of the mask is derived from the badge's: 'c.png' becomes 'c_mask.png'. `replace`
    // changes just the first dot, so the name must not have another one before its extension.
    const fill = {'checkIn_pic.png': badge, 'checkIn_picMask.png': badge.replace('.', '_mask.')};
    return <MonthAnimation motion="homepage_checkIn" fill={fill} loop style={styles.icon} />;
  }
  if (!hasGift) return <Image source={pictures.daily_finished.source} style={styles.icon} />;
  return (
    <ShakingIcon isActive style={styles.icon}>
      <Image source={pictures.daily_gift.source} style={styles.icon} />
    </ShakingIcon>
  );
}

function open() {
  AnalyticsModule.appClick({$element_id: 'go_dailies_from_main'});
  GLOBAL.navigator.navigate('dailies');
}

/** Button to the check-in calendar. Shows whether today's check-in is done, and the month's number of check-ins. */
export function Dailies() {
  const styles = useStyleSheet(makeStyles);
  const today = useToday();
  const month = useMonthConfig();
  const count = useDailiesStore(state => state.checkInDays[today.slice(0, 'YYYY-MM'.length)]);
  const userId = useAppSelector(state => state.user.doduva_id);
  // `void` keeps the result of `refresh` from React, which would take a returned value for a
  // cleanup function.
  useEffect(() => void useDailiesStore.refresh(), [userId, today]);
  // Stays below the hooks, because React needs the same hooks to run at each render.
  if (!month) return null;
  return (
    <TouchableScale
      accessibilityLabel={byLang('打卡日历', 'Check-in calendar')}
      activeScale={0.95}
      style={styles.row}
      onPress={open}
    >
      <View style={styles.pill}>
        <HBase style={styles.count}>{count}</HBase>
      </View>
      <Icon month={month} today={today} />
    </TouchableScale>
  );
}

/**
 * With the overlap of 18 the pill starts at 30 - 18 = 12, and with its width of 45 the row becomes
 * 57 wide.
 */
const ICON = 30;
/** Part of the pill that lies behind the icon. */
const OVERLAP = 18;

const makeStyles = () =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      width: scaleSize(ICON - OVERLAP + 45),
      height: scaleSize(ICON),
      marginRight: isHdMode() ? 0 : scaleSize(10),
    },
    pill: {
      position: 'absolute',
      left: scaleSize(ICON - OVERLAP),
      justifyContent: 'center',
      width: scaleSize(45),
      height: scaleSize(20),
      paddingRight: scaleSize(7),
      borderRadius: scaleSize(10),
      backgroundColor: 'rgba(0, 0, 0, 0.3)',
    },
    count: {fontSize: scaleSize(15), lineHeight: scaleSize(20), textAlign: 'right', color: colors.white},
    icon: {width: scaleSize(ICON), height: scaleSize(ICON)},
  });
