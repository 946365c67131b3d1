import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BadgePicture} from '#/component/BadgePicture';
import {MainButton} from '#/component/MainButton';
import {HBase} from '#/component/StyledText/HBase';
import type {UserBadge} from '#/data/types/badges';
import {BadgeManager} from '#/managers/BadgeManager';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {earnedLine} from './earned';

export const PAGE_WIDTH = 300;

/** The kid's progress towards a badge. */
function Progress({badge_progress, badge_progress_cap}: UserBadge) {
  const styles = useStyleSheet(makeStyles);
  if (!(badge_progress_cap > 0)) return null;
  const done = Math.min(Math.max(badge_progress || 0, 0), badge_progress_cap);
  return (
    <View style={styles.progress}>
      <View style={styles.track}>
        <View style={[styles.bar, {width: `${(100 * done) / badge_progress_cap}%`}]} />
      </View>
      <HBase style={styles.date}>{`${done}/${badge_progress_cap}`}</HBase>
    </View>
  );
}

interface Props {
  badge: UserBadge;
  index: number;
  activeIndex: number;
  /** Opens the poster. */
  share: () => void;
}

/** One badge, large. Only an earned one can be shown to others. */
export function BannerItem({badge, index, activeIndex, share}: Props) {
  const styles = useStyleSheet(makeStyles);
  const isEarned = badge.badge_count > 0;
  return (
    <View style={styles.page}>
      <View style={styles.picture}>
        {isEarned && index === activeIndex && <Image source={pictures.badge_light.source} style={styles.light} />}
        <BadgePicture id={badge.badge_id} isEarned={isEarned} size={scaleSize(200)} />
      </View>
      <HBase numberOfLines={2} style={styles.name}>
        {badge.badge_name}
      </HBase>
      <HBase numberOfLines={3} style={styles.condition}>
        {BadgeManager.getInstance().getBadgeItemResource(badge.badge_id)?.badge_obtain_condition}
      </HBase>
      {isEarned ? (
        <>
          <HBase style={styles.date}>{earnedLine(badge)}</HBase>
          <MainButton label={byLang('晒徽章', 'Share it')} height={46} style={styles.button} onPress={share} />
        </>
      ) : (
        <Progress {...badge} />
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {width: scaleSize(PAGE_WIDTH), height: '100%', alignItems: 'center', justifyContent: 'center'},
    picture: {width: scaleSize(240), height: scaleSize(224), alignItems: 'center', justifyContent: 'center'},
    light: {position: 'absolute', width: scaleSize(270), height: scaleSize(270)},
    name: {
      marginTop: scaleSize(14),
      fontSize: scaleSize(22),
      lineHeight: scaleSize(28),
      textAlign: 'center',
      color: colors.white,
    },
    condition: {
      marginTop: scaleSize(6),
      paddingHorizontal: scaleSize(20),
      fontSize: scaleSize(15),
      lineHeight: scaleSize(21),
      textAlign: 'center',
      color: 'rgba(255, 255, 255, 0.8)',
    },
    date: {marginTop: scaleSize(8), fontSize: scaleSize(13), lineHeight: scaleSize(18), color: colors.mist},
    button: {width: scaleSize(170), marginTop: scaleSize(18)},
    progress: {alignItems: 'center', marginTop: scaleSize(20)},
    track: {
      width: scaleSize(180),
      height: scaleSize(10),
      borderRadius: scaleSize(5),
      overflow: 'hidden',
      backgroundColor: 'rgba(255, 255, 255, 0.18)',
    },
    bar: {height: '100%', borderRadius: scaleSize(5), backgroundColor: colors.yellow},
  });
