import React, {useEffect, useImperativeHandle, useMemo, useRef, useState, type ComponentType, type Ref} from 'react';
import {StatusBar, TouchableOpacity, View, type LayoutRectangle, type StyleProp, type ViewStyle} from 'react-native';
import Reanimated, {Easing, type SharedValue} from 'react-native-reanimated';
import {platform} from '../../common/platform';
import {getStatusBarHeight, scaleSize_portrait} from '#/common/ScreenUtils';
import {ClosePicture} from '#/component/ClosePicture';
import {Images} from '#/resource/Images';
import {place, type Target} from './placement';
import {styles} from './styles';
import {SvgMask, type MaskLook} from './SvgMask';
import {Tooltip, type TooltipProps} from './Tooltip';
import {useTooltipMotion} from './useTooltipMotion';

export interface TourOverlayHandle {
  /** Resolves once the mask and the tooltip have started to move to the target. */
  animateMove(target: Target): Promise<void>;
  /** Opacity of the tooltip. */
  opacity: SharedValue<number>;
}
export type TourLook = MaskLook & {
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
type Props = TourLook &
  Pick<TooltipProps, 'currentStep' | 'isFirstStep' | 'isLastStep'> & {
    ref?: Ref<TourOverlayHandle>;
    visible: boolean;
    next(): void;
    prev(): void;
    stop(): void;
  };

const ELASTIC = Easing.elastic(0.7);
/** For Android phones that don't report the height of their status bar. */
const USUAL_STATUS_BAR = 30;

/** Covers the screen during a tour and takes every touch: the mask, the tooltip and a close button. */
export function TourOverlay({
  ref,
  visible,
  currentStep,
  isFirstStep,
  isLastStep,
  next,
  prev,
  stop,
  labels = {},
  tooltipComponent: TooltipComponent = Tooltip,
  tooltipStyle,
  androidStatusBarVisible = false,
  animationDuration = 400,
  easing = ELASTIC,
  preventOutsideInteraction = false,
  showCloseButton = true,
  onClickBlankArea,
  ...maskLook
}: Props) {
  const [container, setContainer] = useState<LayoutRectangle>();
  const [target, setTarget] = useState<Target>();
  const placement = useMemo(() => container && target && place(target, container), [container, target]);
  const timing = {duration: animationDuration + 200, easing};
  const {opacity, ...tooltip} = useTooltipMotion(placement, timing, currentStep?.keepTooltipPosition);

  const moves = useRef<(() => void)[]>([]);
  useEffect(() => {
    if (placement) for (const resolve of moves.current.splice(0)) resolve();
  }, [placement]);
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
              {...maskLook}
              {...placement.hole}
              {...{currentStep, stop, easing, animationDuration}}
              style={styles.overlayContainer}
            />
            {visible && (
              <Reanimated.View style={[styles.tooltip, tooltipStyle, tooltip.style]} onLayout={tooltip.onLayout}>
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
