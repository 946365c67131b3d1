import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {clamp, isPlainObject} from 'es-toolkit';
import {isPad, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {LinearGradient} from '#/component/LinearGradient';
import {NavHeader} from '#/component/NavHeader';
import type {RouteParams} from '#/data/routes';
import type {UserBadge} from '#/data/types/badges';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {PageRoot} from '#/pages/PageRoot';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {BadgeCarousel} from './BadgeCarousel';
import {BadgePoster} from './BadgePoster';
import {BannerItem, PAGE_WIDTH} from './BannerItem';

/** A link can bring any parameters. */
function readParams({index, badgeList}: Partial<RouteParams['badge-detail']> = {}) {
  const badges = Array.isArray(badgeList) ? badgeList.filter((badge): badge is UserBadge => isPlainObject(badge)) : [];
  return {badges, startIndex: clamp(Math.floor(Number(index)) || 0, 0, Math.max(0, badges.length - 1))};
}

const sky = ['#1a1145', '#2f2176', '#46349f'];

/** The badges of one series or group, each on a page. */
export function BadgeDetail() {
  const styles = useStyleSheet(makeStyles);
  const {params} = useRoute<RouteProp<RouteParams, 'badge-detail'>>();
  const [{badges, startIndex}] = useState(() => readParams(params));
  const [activeIndex, setActiveIndex] = useState(startIndex);
  const [isPosterShown, setPosterShown] = useState(false);
  const {top} = useInitialSafeAreaInsets();
  const {height} = useDimensions();
  const active = badges[activeIndex];

  const above = isPad ? scaleSize(40) : top + scaleSize(86);
  const dotsBottom = scaleSize(isPad ? 50 : 100);
  const share = () => setPosterShown(true);
  function onSnap(index: number) {
    setActiveIndex(index);
    AnalyticsModule.track('swipe_badge_detail', {$element_content: badges[index]?.badge_name});
  }
  return (
    <PageRoot titleBar={null} background={<LinearGradient colors={sky} style={StyleSheet.absoluteFill} />}>
      {badges.length > 0 && (
        <View style={{paddingTop: above}}>
          <BadgeCarousel
            badges={badges}
            pageWidth={scaleSize(PAGE_WIDTH)}
            height={height - above - dotsBottom - scaleSize(20)}
            startIndex={startIndex}
            renderPage={badge => (
              <BannerItem badge={badge} index={badges.indexOf(badge)} activeIndex={activeIndex} share={share} />
            )}
            onSnap={onSnap}
          />
        </View>
      )}
      {badges.length > 1 && (
        <View testID="badge-dots" style={[styles.dots, {bottom: dotsBottom}]}>
          {badges.map((_, i) => (
            <View key={i} style={[styles.dot, i === activeIndex && styles.activeDot]} />
          ))}
        </View>
      )}
      <NavHeader tintColor="white" />
      {isPosterShown && active && (
        <BadgePoster key={active.badge_id} badge={active} hide={() => setPosterShown(false)} />
      )}
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    dots: {
      position: 'absolute',
      alignSelf: 'center',
      height: scaleSize(10),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(6),
    },
    dot: {
      width: scaleSize(8),
      height: scaleSize(8),
      borderRadius: scaleSize(5),
      backgroundColor: 'rgba(255, 255, 255, 0.2)',
    },
    activeDot: {width: scaleSize(10), height: scaleSize(10), backgroundColor: colors.white},
  });
