import {useEffect} from 'react';
import type {LayoutChangeEvent} from 'react-native';
import {useAnimatedStyle, useSharedValue, withDelay, withTiming, type WithTimingConfig} from 'react-native-reanimated';
import type {Placement} from './placement';

/** Hides the tooltip at each new placement, then fades it in there. With `staysPut` it keeps its position. */
export function useTooltipMotion(placement: Placement | undefined, timing: WithTimingConfig, staysPut = false) {
  const opacity = useSharedValue(0);
  const edge = useSharedValue(400);
  const isAbove = useSharedValue(false);
  // A tooltip above its target is positioned by its lower edge, which stays in place when its height changes.
  const height = useSharedValue(0);
  const style = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    transform: [{translateY: edge.get() - (isAbove.get() ? height.get() : 0)}],
  }));

  useEffect(() => {
    if (!placement) return;
    const later = (value: number) => withDelay(timing.duration ?? 0, withTiming(value, timing));
    opacity.set(0);
    opacity.set(later(1));
    if (staysPut) return;
    isAbove.set(placement.verticalPosition === 'top');
    edge.set(later(placement.edge));
    // Only a new placement moves the tooltip.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [placement]);

  return {opacity, style, onLayout: ({nativeEvent: {layout}}: LayoutChangeEvent) => height.set(layout.height)};
}
