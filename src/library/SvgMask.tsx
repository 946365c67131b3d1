import React, {useState} from 'react';
import {StyleSheet, TouchableOpacity, View, type StyleProp, type ViewStyle} from 'react-native';
import Reanimated, {
  Easing,
  useAnimatedProps,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withTiming,
  type EasingFunction,
  type EasingFunctionFactory,
} from 'react-native-reanimated';
import Svg, {Path} from 'react-native-svg';
import {useDimensions} from '#/common/ScreenUtils';
import {TouchableScale} from '#/component/TouchableScale';
import {useUpdateEffect} from '#/hooks/useUpdateEffect';
import {firstPath, svgMaskPathMorph, type Pair} from './svgMaskPathMorph';
import type {TourStep} from './TourStep';

const AnimatedSvgPath = Reanimated.createAnimatedComponent(Path);

export type MaskLook = {
  /** For steps without their own value; 0 counts as none. */
  maskOffset?: number;
  borderRadius?: number;
  backdropColor?: string;
  /** In ms. */
  animationDuration?: number;
  easing?: EasingFunction | EasingFunctionFactory;
  /** A press anywhere on the mask ends the tour. */
  dismissOnPress?: boolean;
};
type Props = MaskLook & {
  /** Upper left corner and size of the target. New objects move the hole, even with the same numbers. */
  position: Pair;
  size: Pair;
  currentStep?: TourStep;
  stop: () => void;
  style?: StyleProp<ViewStyle>;
};

/**
 * Dims everything but a hole over the target. The hole moves without a render: each frame updates the SVG path. Nothing
 * is visible until the first move after mounting.
 */
export function SvgMask({
  position,
  size,
  currentStep,
  maskOffset = 0,
  borderRadius,
  backdropColor = 'rgba(0, 0, 0, 0.4)',
  animationDuration,
  easing = Easing.linear,
  dismissOnPress,
  stop,
  style,
}: Props) {
  const {width, height} = useDimensions();
  const [canvas, setCanvas] = useState<Pair>({x: width, y: height});
  const [first] = useState(() => firstPath(canvas));

  const {shape, borderRadiusObject, onPress} = currentStep ?? {};
  const to = {
    canvas,
    position,
    size,
    shape,
    maskOffset: currentStep?.maskOffset || maskOffset,
    borderRadius: currentStep?.borderRadius || borderRadius,
    borderRadiusObject,
  };
  const progress = useSharedValue(0);
  const opacity = useSharedValue(0);
  const way = useSharedValue({previousPath: first, to});
  const path = useDerivedValue(() => svgMaskPathMorph({animation: progress.get(), ...way.get()}));
  const drawn = useAnimatedProps(() => ({d: path.get()}));
  const fade = useAnimatedStyle(() => ({opacity: opacity.get()}));

  useUpdateEffect(() => {
    const timing = {duration: animationDuration, easing};
    // A move that interrupts another one continues from the visible outline.
    way.set({previousPath: path.get(), to});
    progress.set(0);
    progress.set(withTiming(1, timing));
    opacity.set(withTiming(1, timing));
  }, [position, size]);

  const reach = currentStep?.borderRadius ?? 0;
  const target = {left: position.x - reach, top: position.y, width: size.x + 2 * reach, height: size.y};
  const Area = dismissOnPress ? TouchableOpacity : View;
  return (
    <Area
      {...(dismissOnPress && {activeOpacity: 1, onPress: stop})}
      style={style}
      onLayout={({nativeEvent: {layout}}) => setCanvas({x: layout.width, y: layout.height})}
    >
      <Reanimated.View style={[styles.canvas, fade]}>
        <Svg width={canvas.x} height={canvas.y}>
          <AnimatedSvgPath d={first} fill={backdropColor} fillRule="evenodd" strokeWidth={0} animatedProps={drawn} />
        </Svg>
      </Reanimated.View>
      {onPress && <TouchableScale accessibilityRole="none" style={[styles.target, target]} onPress={() => onPress()} />}
    </Area>
  );
}

const styles = StyleSheet.create({
  canvas: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  target: {position: 'absolute'},
});
