import React, {useEffect, useImperativeHandle, useMemo, useRef, useState, type ComponentType, type Ref} from 'react';
import {StatusBar, TouchableOpacity, View, type StyleProp, type ViewStyle} from 'react-native';
import Reanimated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import {platform} from '../../common/platform';
import {getStatusBarHeight, scaleSize_portrait} from '#/common/ScreenUtils';
import {ClosePicture} from '#/component/ClosePicture';
import {Images} from '#/resource/Images';
import {styles, MARGIN} from './styles';
import {SvgMask, type MaskLook} from './SvgMask';
import {Tooltip, type TooltipProps} from './Tooltip';
import type {TourStep} from './TourStep';

export interface ModalHandle {
  /** Resolves once the mask and the tooltip have started to move to the target. */
  animateMove(target: Target): Promise<void>;
  /** Opacity of the tooltip. */
  opacity: SharedValue<number>;
}
export type ModalLook = MaskLook & {
  tooltipComponent?: ComponentType<TooltipProps>;
  tooltipStyle?: StyleProp<ViewStyle>;
  labels?: TooltipProps['labels'];
  /**
   * If false, the height of Android's status bar is subtracted from the targets: they are measured from the window's
   * edge, but the tour begins below the status bar.
   */
  androidStatusBarVisible?: boolean;
  /** Adds a layer under the mask that blocks touches. */
  preventOutsideInteraction?: boolean;
  showCloseButton?: boolean;
  /** Called for presses outside of the buttons. */
  onClickBlankArea?: () => void;
};
type Props = ModalLook & {
  ref?: Ref<ModalHandle>;
  visible: boolean;
  currentStep?: TourStep;
  isFirstStep: boolean;
  isLastStep: boolean;
  next(): void;
  prev(): void;
  stop(): void;
};
type Target = {left: number; top: number; width: number; height: number};
type Size = {width: number; height: number};

const ELASTIC = Easing.elastic(0.7);
const NO_LABELS = {};
/** For Android phones that don't report the height of their status bar. */
const USUAL_STATUS_BAR = 30;

/** Places the tooltip above or below the target, where there is more room. `edge` is its edge next to the target. */
function place({left, top, width, height}: Target, container: Size) {
  const centre = top + height / 2;
  const isBelow = Math.abs(centre - container.height) > centre;
  return {
    size: {x: width, y: height},
    position: {x: Math.floor(Math.max(left, 0)), y: Math.floor(Math.max(top, 0))},
    verticalPosition: isBelow ? ('bottom' as const) : ('top' as const),
    edge: isBelow ? top + height + MARGIN : top - MARGIN,
  };
}

/** Covers the screen during a tour and takes every touch: the mask, the tooltip and a close button. */
export function Modal({
  ref,
  visible,
  currentStep,
  isFirstStep,
  isLastStep,
  next,
  prev,
  stop,
  labels = NO_LABELS,
  tooltipComponent: TooltipComponent = Tooltip,
  tooltipStyle,
  androidStatusBarVisible = false,
  backdropColor = 'rgba(0, 0, 0, 0.4)',
  animationDuration = 400,
  easing = ELASTIC,
  maskOffset,
  borderRadius,
  dismissOnPress,
  preventOutsideInteraction = false,
  showCloseButton = true,
  onClickBlankArea,
}: Props) {
  const [container, setContainer] = useState<Size>();
  const [target, setTarget] = useState<Target>();
  const placement = useMemo(() => container && target && place(target, container), [container, target]);
  const moves = useRef<(() => void)[]>([]);

  const opacity = useSharedValue(0);
  const edge = useSharedValue(400);
  const isAbove = useSharedValue(false);
  // A tooltip above its target is positioned by its lower edge, which stays in place when its height changes.
  const height = useSharedValue(0);
  const tooltipPlace = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{translateY: edge.get() - (isAbove.get() ? height.get() : 0)}],
  }));

  useImperativeHandle(ref, () => {
    const shift =
      androidStatusBarVisible || platform.name !== 'android' ? 0 : StatusBar.currentHeight || USUAL_STATUS_BAR;
    return {
      opacity,
      animateMove: ({top, ...rest}) =>
        new Promise(resolve => {
          moves.current.push(resolve);
          setTarget({...rest, top: top - shift});
        }),
    };
  }, [androidStatusBarVisible, opacity]);

  useEffect(() => {
    if (!placement) return;
    const duration = animationDuration + 200;
    const later = (value: number) => withDelay(duration, withTiming(value, {duration, easing}));
    opacity.set(0);
    opacity.set(later(1));
    if (!currentStep?.keepTooltipPosition) {
      isAbove.set(placement.verticalPosition === 'top');
      edge.set(later(placement.edge));
    }
    for (const resolve of moves.current.splice(0)) resolve();
    // Only a new placement moves the tooltip.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [placement]);

  return (
    <View style={[styles.overlayContainer, {backgroundColor: 'rgba(0,0,0,0.01)'}]}>
      <TouchableOpacity
        // Otherwise a screen reader treats the whole tour as one button.
        accessible={false}
        activeOpacity={1}
        style={styles.container}
        onLayout={({nativeEvent: {layout}}) => layout.width && setContainer(layout)}
        onPress={() => onClickBlankArea?.()}
      >
        {placement && (
          <>
            {preventOutsideInteraction && (
              <View style={[styles.overlayContainer, styles.nonInteractionPlaceholder, {borderWidth: 1}]} />
            )}
            <SvgMask
              style={styles.overlayContainer}
              position={placement.position}
              size={placement.size}
              {...{
                currentStep,
                stop,
                easing,
                animationDuration,
                backdropColor,
                maskOffset,
                borderRadius,
                dismissOnPress,
              }}
            />
            {visible && (
              <Reanimated.View
                style={[styles.tooltip, tooltipStyle, tooltipPlace]}
                onLayout={({nativeEvent: {layout}}) => height.set(layout.height)}
              >
                <TooltipComponent
                  {...{isFirstStep, isLastStep, currentStep, labels}}
                  verticalPosition={placement.verticalPosition}
                  handleNext={next}
                  handlePrev={prev}
                  handleStop={stop}
                />
              </Reanimated.View>
            )}
            {showCloseButton && (
              <ClosePicture
                picture={Images.COMPONENT.CIRCLE_CLOSE}
                size={scaleSize_portrait(28)}
                style={{
                  position: 'absolute',
                  top: getStatusBarHeight() + scaleSize_portrait(22),
                  right: scaleSize_portrait(20),
                  zIndex: 9999,
                }}
                onPress={stop}
              />
            )}
          </>
        )}
      </TouchableOpacity>
    </View>
  );
}
