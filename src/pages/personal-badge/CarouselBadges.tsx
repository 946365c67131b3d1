import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H20, TouchableScale} from '#/component';
import {BadgePicture} from '#/component/BadgePicture';
import type {UserBadge} from '#/data/types/badges';
import {BadgeCarousel} from '#/pages/badge-detail/BadgeCarousel';
import {earnedDate} from '#/pages/badge-detail/earned';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';

const PAGE_WIDTH = 200;
const HEIGHT = 235;
const LIGHT = 240;

interface Props {
  badges: UserBadge[];
  goToBadgeDetail: (badge: UserBadge) => void;
}

function BannerItem({badge, onPress}: {badge: UserBadge; onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.page}>
      <View style={styles.box}>
        <TouchableScale accessibilityLabel={badge.badge_name} activeScale={1} onPress={onPress}>
          <BadgePicture id={badge.badge_id} isEarned size={scaleSize(160)} />
        </TouchableScale>
        <H20 numberOfLines={1} style={styles.name}>
          {badge.badge_name}
        </H20>
      </View>
      <H12 style={styles.date}>{earnedDate(badge)}</H12>
    </View>
  );
}

/** The earned badges, one at a time, in front of a light. */
export function CarouselBadges({badges, goToBadgeDetail}: Props) {
  const styles = useStyleSheet(makeStyles);
  function press(badge: UserBadge) {
    goToBadgeDetail(badge);
    AnalyticsModule.clickEvent({eventName: 'click_head_badges', eventDetail: badge.badge_name});
  }
  return (
    <View>
      <Image source={pictures.badge_light.source} style={styles.light} />
      <BadgeCarousel
        badges={badges}
        pageWidth={scaleSize(PAGE_WIDTH)}
        height={scaleSize(HEIGHT)}
        renderPage={badge => <BannerItem badge={badge} onPress={() => press(badge)} />}
        onSnap={index => AnalyticsModule.track('swipe_head_badges', {$element_content: badges[index]?.badge_name})}
      />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    // Centred on the picture.
    light: {
      position: 'absolute',
      top: scaleSize((PAGE_WIDTH - LIGHT) / 2),
      alignSelf: 'center',
      width: scaleSize(LIGHT),
      height: scaleSize(LIGHT),
    },
    page: {width: scaleSize(PAGE_WIDTH), alignItems: 'center'},
    box: {width: scaleSize(PAGE_WIDTH), height: scaleSize(200), alignItems: 'center', justifyContent: 'center'},
    name: {position: 'absolute', bottom: 0, lineHeight: scaleSize(26), color: colors.white},
    date: {marginTop: scaleSize(9), lineHeight: scaleSize(17), color: 'rgba(255, 255, 255, 0.5)'},
  });
