import React, {useRef, type Ref} from 'react';
import type {NativeSyntheticEvent} from 'react-native';
import PagerView, {type PagerViewProps, type PagerViewRef} from 'react-native-pager-view';
import Reanimated, {useEvent, useSharedValue, type SharedValue} from 'react-native-reanimated';

export type PagerHandle = PagerViewRef;

type PageScroll = {position: number; offset: number};

type Props = Pick<PagerViewProps, 'children' | 'initialPage' | 'scrollEnabled' | 'style' | 'testID'> & {
  ref?: Ref<PagerHandle>;
  /** The scroll position in pages, updated on the animation thread: 1.5 is half-way from the second to the third. */
  position?: SharedValue<number>;
  /** Called when another page is selected, which can be before its animation ends. */
  onSelect?(page: number): void;
  /** Called when the pages start to move, by a drag or by themselves. */
  onMove?(isDragged: boolean): void;
  /** Called when the pages have stopped. */
  onSettle?(page: number): void;
};

/** Takes the animated props and event handlers of Reanimated. */
export const AnimatedPagerView = Reanimated.createAnimatedComponent(PagerView);

/** Pages side by side, turned by a drag, a fling or `setPage`. Each child is one page and fills the pager. */
export function Pager({position, onSelect, onMove, onSettle, initialPage = 0, ...rest}: Props) {
  const page = useRef(initialPage);
  const place = useSharedValue(initialPage);
  const onPageScroll = useEvent<NativeSyntheticEvent<PageScroll>>(
    event => {
      'worklet';
      place.set(event.position + event.offset);
      position?.set(event.position + event.offset);
    },
    ['onPageScroll'],
  );
  return (
    <AnimatedPagerView
      {...rest}
      initialPage={initialPage}
      onPageScroll={onPageScroll}
      onPageSelected={({nativeEvent}) => {
        // Some platforms report the first page too.
        if (nativeEvent.position === page.current) return;
        page.current = nativeEvent.position;
        onSelect?.(page.current);
      }}
      onPageScrollStateChanged={({nativeEvent}) => {
        const {pageScrollState} = nativeEvent;
        // iOS can report the new page only after the pages have stopped.
        if (pageScrollState === 'idle') onSettle?.(Math.round(place.get()));
        else onMove?.(pageScrollState === 'dragging');
      }}
    />
  );
}
