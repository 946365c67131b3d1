import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {platform} from '../../../../common/platform';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Backdrop} from '#/component/Backdrop';
import {useTabBarHeight} from '#/component/BottomTabBarSub';
import {growIn, Keyframes} from '#/component/Keyframes';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {useBottomBannerRoom} from './HomeOverlay/useBottomBannerRoom';

/** Button back to the current lesson, shown while that is out of view, above or below. */
export function ScrollToTop({scrollToCurrentLesson}: {scrollToCurrentLesson: () => void}) {
  const isAway = useAppSelector(({util}) => util.currentLessonInViewport !== 0);
  const bottom = useTabBarHeight() + useBottomBannerRoom() + scaleSize_portrait(10);
  const styles = useStyleSheet(makeStyles);
  if (!isAway) return null;
  return (
    <Keyframes frames={growIn(0.6)} duration={160} easing="ease-out" style={[styles.place, {bottom}]}>
      <TouchableScale
        accessibilityLabel={byLang('回到当前的课', 'Back to the current lesson')}
        activeScale={0.9}
        style={styles.button}
        onPress={scrollToCurrentLesson}
      >
        <View style={[styles.shape, styles.face]}>
          {platform.name === 'ios' && <Backdrop blurType="light" blurAmount={5} style={StyleSheet.absoluteFill} />}
          <Image source={pictures.home_arrow.source} style={styles.arrow} />
        </View>
        <View style={[styles.shape, styles.ring]} />
      </TouchableScale>
    </Keyframes>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    place: {position: 'absolute', right: scaleSize_portrait(10)},
    button: {
      width: scaleSize_portrait(50),
      height: scaleSize_portrait(50),
      alignItems: 'center',
      justifyContent: 'center',
    },
    shape: {borderRadius: scaleSize_portrait(25), borderBottomRightRadius: scaleSize_portrait(10)},
    face: {
      width: scaleSize_portrait(49),
      height: scaleSize_portrait(49),
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: 'rgba(0,0,0,0.3)',
    },
    arrow: {width: scaleSize_portrait(74 / 3), height: scaleSize_portrait(46 / 3)},
    ring: {...StyleSheet.absoluteFill, borderWidth: scaleSize_portrait(2), borderColor: colors.white},
  });
