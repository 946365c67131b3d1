import React, {useEffect, useRef, useState} from 'react';
import {Image, ScrollView, StyleSheet, View} from 'react-native';
import type {CarouselRef} from 'react-native-reanimated-carousel';
import {scaleSize_landscape as s, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {BadgePicture} from '#/component/BadgePicture';
import {CarouselBase} from '#/component/CarouselBase';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import type {UserBadge} from '#/data/types/badges';
import {earnedDate} from '#/pages/badge-detail/earned';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {FirstBadge} from './FirstBadge';

/** Width of a page of the carousel. */
const PAGE = 225;
const PAGE_HEIGHT = 290;
const look = {layout: {type: 'parallax', scale: 1, adjacentScale: 0.7, offset: 0}} as const;

/** Distance from one small picture to the next. */
const STRIP_STEP = 57;
/** How long after a change of badge the strip scrolls, in ms. */
const STRIP_DELAY = 200;

function Arrow({isLeft, isFaint, onPress}: {isLeft: boolean; isFaint: boolean; onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      accessibilityLabel={isLeft ? byLang('上一枚', 'Previous badge') : byLang('下一枚', 'Next badge')}
      hitSlop={s(10)}
      style={[styles.arrow, {alignItems: isLeft ? 'flex-start' : 'flex-end', opacity: isFaint ? 0.2 : 1}]}
      onPress={onPress}
    >
      <Glyph name={isLeft ? 'back' : 'right'} size={s(20)} color={colors.white} />
    </TouchableScale>
  );
}

function BannerItem({badge, onPress}: {badge: UserBadge; onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.page}>
      <TouchableScale accessibilityLabel={badge.badge_name} activeScale={1} onPress={onPress}>
        <BadgePicture id={badge.badge_id} isEarned size={s(PAGE)} />
      </TouchableScale>
      <HBase numberOfLines={1} style={styles.name}>
        {badge.badge_name}
      </HBase>
      <HBase style={styles.date}>{earnedDate(badge)}</HBase>
    </View>
  );
}

/** All earned badges as small pictures, with the current one of the carousel in the middle. */
function Strip({badges, current}: {badges: UserBadge[]; current: number}) {
  const styles = useStyleSheet(makeStyles);
  const strip = useRef<ScrollView>(null);
  useEffect(() => {
    setTimeout(() => strip.current?.scrollTo({x: current * s(STRIP_STEP), animated: true}), STRIP_DELAY);
  }, [current]);
  return (
    <View style={styles.stripGround}>
      <ScrollView
        ref={strip}
        testID="badge-strip"
        horizontal
        scrollEnabled={false}
        showsHorizontalScrollIndicator={false}
        style={styles.strip}
        contentContainerStyle={styles.stripContent}
      >
        {badges.map(({badge_id}, i) => (
          <View key={badge_id} style={[styles.small, i !== current && styles.faint]}>
            <BadgePicture id={badge_id} isEarned size={s(i === current ? 37 : 33)} />
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

interface Props {
  badgeList: UserBadge[];
  goToBadgeDetail: (badge: UserBadge) => void;
}

/** The earned badges, one at a time. */
export function LandscapeLeft({badgeList, goToBadgeDetail}: Props) {
  const styles = useStyleSheet(makeStyles);
  const carousel = useRef<CarouselRef>(null);
  const [current, setCurrent] = useState(0);

  function onSnap(index: number) {
    setCurrent(index);
    AnalyticsModule.track('swipe_left_badges', {$element_content: badgeList[index]?.badge_name});
  }
  function press(badge: UserBadge) {
    goToBadgeDetail(badge);
    AnalyticsModule.clickEvent({eventName: 'click_left_badges', eventDetail: badge.badge_name});
  }
  function turn(step: 'prev' | 'next', eventName: string) {
    carousel.current?.[step]();
    AnalyticsModule.clickEvent({eventName, eventDetail: ''});
  }
  return (
    <View style={styles.pane}>
      <View style={styles.heading}>
        <HBase style={styles.title}>{Strings.my_badges}</HBase>
        <View style={styles.counter}>
          <HBase style={styles.count}>{badgeList.length}</HBase>
          <HBase style={styles.unit}>
            {badgeList.length === 1 ? byLang(Strings.badges_unit, 'badge') : Strings.badges_unit}
          </HBase>
        </View>
      </View>
      <View style={styles.carouselRow}>
        <Image source={pictures.badge_halo.source} style={styles.halo} />
        <Arrow isLeft isFaint={current === 0} onPress={() => turn('prev', 'click_badges_left_arrow')} />
        <View style={styles.carousel}>
          {badgeList.length === 0 ? (
            <FirstBadge />
          ) : (
            <CarouselBase
              ref={carousel}
              data={badgeList}
              renderItem={badge => <BannerItem badge={badge} onPress={() => press(badge)} />}
              width={s(PAGE)}
              height={s(PAGE_HEIGHT)}
              look={look}
              onSnap={onSnap}
            />
          )}
        </View>
        <Arrow
          isLeft={false}
          isFaint={current >= badgeList.length - 1}
          onPress={() => turn('next', 'click_badges_right_arrow')}
        />
      </View>
      <Strip badges={badgeList} current={current} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    pane: {width: s(280), height: s(660)},
    heading: {marginTop: s(20), flexDirection: 'row', alignItems: 'flex-end', justifyContent: 'space-between'},
    title: {fontSize: s(24), lineHeight: s(30), color: colors.white},
    counter: {flexDirection: 'row', alignItems: 'baseline', gap: s(4)},
    count: {fontSize: s(22), lineHeight: s(28), color: colors.yellow},
    unit: {fontSize: s(14), color: colors.yellow},
    carouselRow: {width: s(280), marginTop: s(90), flexDirection: 'row', justifyContent: 'space-evenly'},
    halo: {position: 'absolute', left: s(27), width: s(PAGE), height: s(PAGE)},
    arrow: {width: s(27), height: s(54), marginTop: s(85), justifyContent: 'center'},
    carousel: {width: s(PAGE), height: s(PAGE_HEIGHT)},
    page: {width: s(PAGE), alignItems: 'center'},
    name: {marginTop: s(5), fontSize: s(20), lineHeight: s(26), color: colors.white},
    date: {marginTop: s(9), fontSize: s(12), lineHeight: s(16), color: 'rgba(255, 255, 255, 0.5)'},
    stripGround: {
      position: 'absolute',
      bottom: s(150),
      alignSelf: 'center',
      width: s(250),
      height: s(49),
      borderRadius: s(24.5),
      alignItems: 'center',
      backgroundColor: 'rgba(255, 255, 255, 0.12)',
    },
    strip: {width: s(140), height: s(49), flexGrow: 0},
    stripContent: {height: s(49), alignItems: 'center', gap: s(20), paddingHorizontal: s(56)},
    /** As wide as the current one, so that the steps are equal. */
    small: {width: s(37), alignItems: 'center'},
    faint: {opacity: 0.2},
  });
