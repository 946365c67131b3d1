import React, {useImperativeHandle, useRef, type Ref} from 'react';
import type {NativeSyntheticEvent} from 'react-native';
import PagerView, {type PagerViewProps, type PagerViewRef} from 'react-native-pager-view';
import Reanimated, {useEvent, useSharedValue, type SharedValue} from 'react-native-reanimated';

export type PagerHandle = Pick<PagerViewRef, 'setPage' | 'setPageWithoutAnimation'>;

type PageScroll = {position: number; offset: number};

type Props = Pick<PagerViewProps, 'children' | 'initialPage' | 'scrollEnabled' | 'style' | 'testID'> & {
  ref?: Ref<PagerHandle>;
  /** The scroll position in pages, updated on the animation thread: 1.5 is half-way from the second to the third. */
  position?: SharedValue<number>;
  /** Called when another page is selected: by `setPage` at once, by a drag at its end at the latest. */
  onSelect?(page: number): void;
  /** Called when the pages start to move, by a drag or by themselves. */
  onMove?(isDragged: boolean): void;
  /** Called when the pages have stopped. */
  onSettle?(page: number): void;
};

/** Takes the animated props and event handlers of Reanimated. */
export const AnimatedPagerView = Reanimated.createAnimatedComponent(PagerView);

/** Pages side by side, turned by a drag, a fling or `setPage`. Each child is one page and fills the pager. */
export function Pager({ref, position, onSelect, onMove, onSettle, initialPage = 0, ...rest}: Props) {
  const pager = useRef<PagerViewRef>(null);
  const page = useRef(initialPage);
  /** Whether the pages move to a requested one. */
  const isRequested = useRef(false);
  function select(next: number) {
    // Some platforms report the first page too.
    if (next === page.current) return;
    page.current = next;
    onSelect?.(next);
  }
  // Android reports a page only when the pages have stopped, and not at all after a drag back to the former one.
  const go = (command: keyof PagerHandle) => (next: number) => {
    isRequested.current = true;
    select(next);
    pager.current?.[command](next);
  };
  useImperativeHandle(ref, () => ({
    setPage: go('setPage'),
    setPageWithoutAnimation: go('setPageWithoutAnimation'),
  }));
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
      ref={pager}
      initialPage={initialPage}
      onPageScroll={onPageScroll}
      onPageSelected={({nativeEvent}) => {
        // After a second request, Android can report the page that the pages were just passing.
        if (!isRequested.current) select(nativeEvent.position);
      }}
      onPageScrollStateChanged={({nativeEvent}) => {
        const {pageScrollState} = nativeEvent;
        if (pageScrollState !== 'settling') isRequested.current = false;
        if (pageScrollState !== 'idle') return onMove?.(pageScrollState === 'dragging');
        // iOS can report the new page only after the pages have stopped.
        const stop = Math.round(place.get());
        select(stop);
        onSettle?.(stop);
      }}
    />
  );
}
