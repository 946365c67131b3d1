import type {NativeSyntheticEvent} from 'react-native';
import {scaleSize, useDimensions} from '#/common/ScreenUtils';
import {
  interpolate,
  type SharedValue,
  useAnimatedStyle,
  useEvent,
  useHandler,
  withSpring,
} from 'react-native-reanimated';

/** How far the pager has moved from the page at its left edge towards the next one, 0 to 1. */
type PageScroll = {position: number; offset: number};
type Handlers = {onPageScroll?: (event: PageScroll) => void};

/** For `AnimatedPagerView`: follows its pages on the animation thread. */
export function useAnimatedPagerScrollHandler(handlers: Handlers, dependencies?: unknown[]) {
  const {doDependenciesDiffer} = useHandler<PageScroll, Record<string, unknown>>(handlers, dependencies);
  return useEvent<NativeSyntheticEvent<PageScroll>>(
    event => {
      'worklet';
      if (event.eventName.endsWith('onPageScroll')) handlers.onPageScroll?.(event);
    },
    ['onPageScroll'],
    doDependenciesDiffer,
  );
}

/** Four equal cells span the header, with a margin at both sides. */
export const useHeaderCellWidth = () => (useDimensions().width - scaleSize(40)) / 4 + 1;

/**
 * Way of an element that moves one cell with each page: it rests for the first `delay` of a page (0 to 0.4), moves
 * evenly over the next 0.6, and rests again.
 */
export function travel(position: number, delay: number, cell: number) {
  'worklet';
  const page = Math.floor(position);
  return cell * (page + interpolate(position - page, [0, delay, 0.6 + delay, 1], [0, 0, 1, 1]));
}

/** For an indicator over the positions 0, 1 and 2. */
export function useCreateAnimation(sharedValue: SharedValue<number>, delayDistance: number) {
  const cell = useHeaderCellWidth();
  return useAnimatedStyle(() => ({
    transform: [{translateX: travel(Math.min(Math.max(sharedValue.get(), 0), 2), delayDistance, cell)}],
  }));
}

/** For an indicator over any number of positions. */
export function useCreateSplitAnimation(dotPositionSharedValue: SharedValue<number>, delayDistance: number) {
  const cell = useHeaderCellWidth();
  return useAnimatedStyle(() => ({
    transform: [{translateX: travel(dotPositionSharedValue.get(), delayDistance, cell)}],
  }));
}

/** For a header title: opaque while the position lies between `start` and `end`. */
export function useCreateAnimatedPagerButton(dotPositionSharedValue: SharedValue<number>, start: number, end: number) {
  return useAnimatedStyle(() => {
    const position = dotPositionSharedValue.get();
    return {opacity: withSpring(start <= position && position <= end ? 1 : 0.6, {damping: 200})};
  });
}
