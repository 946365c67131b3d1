/*
 * Draws what both layouts of the game detail page share: the dark, blurred backdrop, the layout's
 * own views passed in as children, and the corner buttons. Siblings are drawn in order, so the
 * buttons come last to lie above the children. The backdrop and the buttons fade in by themselves
 * when the page opens, while the closing fade comes from outside, through the opacity in
 * `bgAnimatedStyle`.
 */
import React, {useEffect, type ReactNode} from 'react';
import {Image, StyleSheet} from 'react-native';
import Reanimated, {useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {TouchableScale} from '#/component/TouchableScale';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {AnimatedBlurView} from '#/pages/game-list/animated';
import {byLang} from '#/utils';
import {images} from './images';
import type {GameDetailProps} from './types';
import {gameDetailPage, GameAnimationDetailConfig} from './utils';

const fadeIn: Keyframe[] = [{opacity: 0}, {opacity: 1}];

/** Each layer fades in by itself: a blur inside a view that fades finds nothing to blur. */
function OpenerBehind() {
  const opacity = useSharedValue(0);
  // Runs once after mounting, because the shared value stays the same object between renders. The
  // backdrop is complete after 300 / 2 = 150 ms.
  useEffect(() => {
    opacity.set(withTiming(1, {duration: GameAnimationDetailConfig.defaultDuration / 2}));
  }, [opacity]);
  const appearing = useAnimatedStyle(() => ({opacity: opacity.get()}));
  return (
    <>
      <Reanimated.View style={[styles.tint, appearing]} />
      {gameDetailPage.backgroundViewTag !== 0 && (
        <AnimatedBlurView
          blurType="dark"
          blurAmount={8}
          reducedTransparencyFallbackColor="black"
          style={[StyleSheet.absoluteFill, appearing]}
        />
      )}
    </>
  );
}

type Props = Pick<GameDetailProps, 'bgAnimatedStyle' | 'onClosePress'> & {
  /** Without it the share button is missing. */
  onSharePress?: () => void;
  children: ReactNode;
};

/** The previous screen, dark and blurred, behind the layout's views, and the buttons in the corner. */
export function Frame({bgAnimatedStyle, onClosePress, onSharePress, children}: Props) {
  const sheet = useStyleSheet(makeStyles);
  const {top} = useInitialSafeAreaInsets();
  const {defaultDuration} = GameAnimationDetailConfig;
  // The buttons show only a picture, so `label` is the name by which screen readers and the tests
  // find them.
  const corner = (name: 'close' | 'share', label: string, onPress: () => void) => (
    <TouchableScale accessibilityLabel={label} activeScale={0.9} hitSlop={scaleSize(10)} onPress={onPress}>
      <Image source={images[name].source} style={sheet.button} />
    </TouchableScale>
  );
  // The buttons wait 0.75 * 300 = 225 ms and then fade in for 300 / 4 = 75 ms, so they are
  // complete at 300 ms, after the backdrop.
  return (
    <Reanimated.View style={[styles.page, bgAnimatedStyle]}>
      <FocusAwareStatusBar hidden translucent backgroundColor="transparent" showHideTransition="fade" />
      <OpenerBehind />
      {children}
      <Keyframes
        frames={fadeIn}
        duration={defaultDuration / 4}
        delay={0.75 * defaultDuration}
        style={[sheet.corner, {top: top + scaleSize(10, 24)}]}
      >
        {onSharePress && corner('share', byLang('分享', 'Share'), onSharePress)}
        {corner('close', byLang('关闭', 'Close'), onClosePress)}
      </Keyframes>
    </Reanimated.View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1},
  tint: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.3)'},
});

/**
 * A function, unlike `styles`, because the scaled sizes are worked out when the component passes
 * it to `useStyleSheet`, not when the module loads.
 */
const makeStyles = () =>
  StyleSheet.create({
    corner: {position: 'absolute', right: scaleSize(16, 30), flexDirection: 'row', gap: scaleSize(12, 20)},
    button: {width: scaleSize(28, 44), height: scaleSize(28, 44)},
  });
