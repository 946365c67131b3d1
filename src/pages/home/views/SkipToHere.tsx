import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {cubicBezier} from 'react-native-reanimated';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {bob, Keyframes} from '#/component/Keyframes';
import {TouchableScale} from '#/component/TouchableScale';
import {pictures} from '#/resource/generated';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';

const SWAY = cubicBezier(0.37, 0, 0.63, 1);

/**
 * The bubble that bobs over the first lesson of a unit which the kid may skip to. It rests while the path scrolls, to
 * save frames.
 */
export function SkipToHere({onPress}: {onPress?: () => void}) {
  const isScrolling = useAppSelector(({util}) => util.isHomeScrolling);
  const styles = useStyleSheet(makeStyles);
  return (
    <Keyframes
      frames={bob(scaleSize_portrait(-5))}
      duration={600}
      loop="alternate"
      isPaused={isScrolling}
      easing={SWAY}
      style={styles.place}
    >
      {/* It has no role of its own: it lies inside the button of its lesson. */}
      <TouchableScale
        accessibilityRole="none"
        accessibilityLabel={byLang('跳到这里', 'Jump here')}
        activeScale={0.9}
        disabled={!onPress}
        onPress={onPress}
      >
        <Image source={byLang(pictures.home_skip_zh, pictures.home_skip_en).source} style={styles.bubble} />
      </TouchableScale>
    </Keyframes>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    place: {position: 'absolute', top: scaleSize_portrait(-20), right: scaleSize_portrait(10)},
    bubble: {width: scaleSize_portrait(233 / 3), height: scaleSize_portrait(89 / 3)},
  });
