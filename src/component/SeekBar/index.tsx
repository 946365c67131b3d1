/*
 * Draws a video's progress bar and turns a drag along it into a seek. The width of the filled part
 * has two writers: a layout effect sets it from `curTime` after a render, and the pan gesture sets
 * it from the finger. A ref marks the drag and keeps the effect from pulling the bar back
 * meanwhile. The gesture moves the bar on the UI thread and hands the position to `report` on the
 * React Native thread, which converts it to seconds and calls the owner.
 */
import React, {useLayoutEffect, useRef, useState} from 'react';
import {
  StyleSheet,
  View,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import {GestureDetector, State, usePanGesture} from 'react-native-gesture-handler';
import Animated, {useAnimatedStyle, useSharedValue} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {colors} from '#/common/theme';
import {Image} from '#/component/AppImage';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';

type Props = {
  /** Both in seconds. */
  curTime: number;
  /**
   * While it is 0, `curTime` leaves the bar empty and a drag reports 0 seconds.
   */
  duration?: number;
  seekVideo(seconds: number): void;
  /** Called with `State.ACTIVE` during a drag, `State.END` when it ends, and `State.CANCELLED` when it is cancelled. */
  onSeeking?(seconds: number, state: State): void;
  /** Step size of the filled part: whole percents of the track, or whole points. */
  steps?: 'percent' | 'points';
  /** Style of the touch area, which has the track in its middle. */
  containerStyle?: StyleProp<ViewStyle>;
  progressBgStyle?: StyleProp<ViewStyle>;
  progressFgStyle?: StyleProp<ViewStyle>;
  progressThumb?: ImageSourcePropType;
  /** Without a picture, the thumb is a dot of the track's height. */
  progressThumbStyle?: {width?: number; height?: number} & Pick<
    ViewStyle & ImageStyle,
    'backgroundColor' | 'borderRadius'
  >;
};

/** Shows a video's position, which the user can drag. The bar follows the finger without re-rendering. */
export function SeekBar({curTime, duration = 0, seekVideo, onSeeking, steps = 'percent', ...looks}: Props) {
  const styles = useStyleSheet(makeStyles);
  // Measured on the touch area but used as the track's length, so horizontal padding in
  // `containerStyle` would set finger and bar apart.
  const [width, setWidth] = useState(0);
  const isDragged = useRef(false);
  const filled = useSharedValue(0);

  const part = duration > 0 ? Math.min(Math.max(curTime / duration, 0), 1) : 0;
  // With a width of 300 and 45.6% played, percent steps give 0.45 * 300 = 135 points, and point
  // steps give 136.
  const reached = steps === 'percent' ? (Math.floor(part * 100) / 100) * width : Math.floor(part * width);
  // Has no dependency list, so the first render after a drag brings the bar back in line with
  // `curTime`, even if that has not changed.
  useLayoutEffect(() => {
    if (!isDragged.current) filled.value = reached;
  });

  function report(x: number, state: State) {
    isDragged.current = state === State.ACTIVE;
    // At x = 75 on a bar of 300 points, a video of 120 seconds gives second 30.
    const seconds = width > 0 ? Math.floor((duration * x) / width) : 0;
    // Without a measured width no position can be told, so nothing is sought. The drag mark is
    // already cleared by then.
    if (state === State.END && !width) return;
    onSeeking?.(seconds, state);
    if (state === State.END) seekVideo(seconds);
  }
  const pan = usePanGesture({
    onUpdate({x}) {
      filled.value = Math.min(Math.max(x, 0), width);
      scheduleOnRN(report, filled.value, State.ACTIVE);
    },
    // The finger can leave the bar during a drag, so x is limited here as in `onUpdate`. A
    // cancelled drag is reported but does not seek.
    onDeactivate({x, canceled}) {
      scheduleOnRN(report, Math.min(Math.max(x, 0), width), canceled ? State.CANCELLED : State.END);
    },
  });
  const fill = useAnimatedStyle(() => ({width: filled.value}));

  const {containerStyle, progressBgStyle, progressFgStyle, progressThumb, progressThumbStyle} = looks;
  const {width: thumbWidth = 0, height: thumbHeight = 0} = progressThumbStyle ?? {};
  // Centres the thumb on the end of the filled part: one of 20 by 20 points is moved 10 to the
  // right and 10 up from the middle line.
  const onEnd = {right: -thumbWidth / 2, marginTop: -thumbHeight / 2};
  return (
    <GestureDetector gesture={pan}>
      <View
        style={[styles.container, containerStyle]}
        onLayout={({nativeEvent}) => setWidth(nativeEvent.layout.width)}
        accessibilityRole="adjustable"
        accessibilityValue={{min: 0, max: Math.floor(duration), now: Math.floor(curTime)}}
      >
        <View style={[styles.track, progressBgStyle]}>
          <Animated.View style={[styles.fill, progressFgStyle, fill]}>
            {progressThumb ? (
              <Image source={progressThumb} resizeMode="contain" style={[styles.thumb, progressThumbStyle, onEnd]} />
            ) : (
              <View
                style={[styles.dot, progressThumbStyle, progressThumbStyle?.height ? [styles.thumb, onEnd] : undefined]}
              />
            )}
          </Animated.View>
        </View>
      </View>
    </GestureDetector>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    container: {justifyContent: 'center', height: scaleSize(32)},
    track: {height: scaleSize(6), borderRadius: scaleSize(3), backgroundColor: 'rgba(255, 255, 255, 0.4)'},
    fill: {height: '100%', borderRadius: scaleSize(3), backgroundColor: colors.yellow},
    thumb: {position: 'absolute', top: '50%'},
    dot: {
      position: 'absolute',
      right: 0,
      height: '100%',
      aspectRatio: 1,
      borderRadius: 100,
      backgroundColor: colors.white,
    },
  });
