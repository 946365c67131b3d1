/*
 * Draws a scrolling strip of tabs with a plate behind the current one. The pager's progress
 * arrives as a shared value: one reaction places the plate and another scrolls the strip, both
 * without a React render. A press goes the other way, through the manual-press flag and the
 * store's index, which the pager watches.
 */
import React from 'react';
import {StyleSheet, View, type ImageSourcePropType} from 'react-native';
import Reanimated, {
  scrollTo,
  useAnimatedReaction,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {useObserved} from '#/common/observable';
import {
  INIT_TAB_INDEX,
  TAB_HEIGHT,
  TAB_ITEM_TOTAL_WIDTH,
  TAB_ITEM_WIDTH,
  TAB_PADDING_WIDTH,
  useSharedState,
  type PageType,
} from '../Provider';
import {DressStore$} from '../Store';
import {TabItem} from './TabItem';

type Props = {
  type: PageType;
  tabs: {key: string; label: string; icon?: ImageSourcePropType; hasRedDot: boolean}[];
  /** Of the visible strip, in points. */
  width: number;
  isLandscape: boolean;
};

/**
 * Damping of 20 is the critical value for this stiffness and mass, 2 * √(100 * 1), so the plate
 * settles without swinging back and forth.
 */
const SPRING = {
  damping: 20,
  stiffness: 100,
  mass: 1,
  overshootClamping: false,
  restDisplacementThreshold: 0.1,
  restSpeedThreshold: 0.1,
};

/** The categories of a page. Its plate follows the pager, and the strip keeps the current tab in its middle. */
export function Tab({type, tabs, width, isLandscape}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {sharedProgress, isManualPressRef, isInitScrolledRef} = useSharedState();
  const selected = useObserved(DressStore$.tabIndex)[type];

  const strip = useAnimatedRef<Reanimated.ScrollView>();
  const scrollX = useSharedValue(0);
  const indicator = useSharedValue(0);
  // The strip's latest accepted offset. It is used again when a tab is too near an end to be
  // centred.
  const lastValidPosition = useSharedValue(0);
  /** True while a finger scrolls the strip, which then doesn't follow the pager. */
  const isAnimating = useSharedValue(false);

  const count = tabs.length;
  const pitch = scaleSize(TAB_ITEM_TOTAL_WIDTH);
  // The padding at both sides and one whole tab, then one pitch for each further tab, as no gap
  // follows the last.
  const contentWidth = scaleSize(2 * TAB_PADDING_WIDTH + TAB_ITEM_WIDTH) + (count - 1) * pitch;
  /** The strip's offset that centres a tab is the tab's place less this. */
  const middleOffset = (width - scaleSize(TAB_ITEM_WIDTH)) / 2 - scaleSize(TAB_PADDING_WIDTH);
  const isBeyondTabWidth = contentWidth > width;

  // `onScroll` also reports the scrolling that `scrollTo` causes, so `scrollX` is right in both
  // cases. The drag flag drops as the finger lifts, so the momentum after it doesn't count as a
  // drag.
  const onScroll = useAnimatedScrollHandler({
    onScroll: ({contentOffset}) => scrollX.set(contentOffset.x),
    onBeginDrag: () => isAnimating.set(true),
    onEndDrag: () => isAnimating.set(false),
  });

  useAnimatedReaction(
    () => ({progress: sharedProgress.get(), offset: scrollX.get()}),
    ({progress, offset}, before) => {
      // The plate lies outside the scroll view, so the strip's offset must be taken off. With a
      // pitch of 70, progress 2 and offset 40, it moves 100 from its first place.
      const position = progress * pitch - offset;
      // When the strip alone moves, the plate must stick to its tab at once. A spring would trail
      // behind the finger.
      const isStripOnly = before !== null && before.progress === progress && before.offset !== offset;
      // With 8 tabs the spring works from progress 2 to 5. With fewer than 5 tabs the range is
      // empty and the plate is placed directly.
      const springs = isBeyondTabWidth && !isStripOnly && progress >= 2 && progress <= count - 3;
      indicator.set(springs ? withSpring(position, SPRING) : position);
    },
    [pitch, isBeyondTabWidth, count],
  );
  useAnimatedReaction(
    () => sharedProgress.get(),
    progress => {
      // At rest the kid can scroll the strip freely.
      if (isAnimating.get() || Number.isInteger(progress)) return;
      const target = progress * pitch;
      const isInside = target >= middleOffset && target <= contentWidth - middleOffset;
      // Until `isInitScrolledRef` is set, the range isn't checked and the strip follows each
      // target. Afterwards a target outside the range leaves the last offset in force.
      if (!isInitScrolledRef.get() || isInside) lastValidPosition.set(target - middleOffset);
      // Not animated, because progress itself changes step by step and each step scrolls again.
      scrollTo(strip, lastValidPosition.get(), 0, false);
    },
    [pitch, middleOffset, contentWidth],
  );
  const moved = useAnimatedStyle(() => ({transform: [{translateX: indicator.get()}]}));

  function choose(index: number) {
    // Without this check the flag would be raised although the index stays the same, and the pager
    // would have no scroll to make.
    if (index === DressStore$.tabIndex.get()[type]) return;
    // Must come before the store changes: the pager scrolls to a new index only if it finds this
    // flag set.
    isManualPressRef.current = true;
    // Starting from `INIT_TAB_INDEX` puts the other page types back to their initial tabs.
    DressStore$.tabIndex.set({...INIT_TAB_INDEX, [type]: index});
  }
  // The plate comes before the scroll view, so it is drawn under the icons.
  return (
    <View style={[styles.bar, isLandscape && styles.landscape]}>
      <Reanimated.View style={[styles.indicator, isLandscape && styles.lowered, moved]} />
      <Reanimated.ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        contentContainerStyle={styles.tabs}
      >
        {tabs.map(({key, label, icon, hasRedDot}, index) => (
          <TabItem
            key={key}
            label={label}
            isSelected={index === selected}
            iconSource={icon}
            hasRedDot={hasRedDot}
            onPress={() => choose(index)}
          />
        ))}
      </Reanimated.ScrollView>
    </View>
  );
}

/**
 * The gap is the pitch less the tab's width, so the tabs stand exactly one pitch apart. The
 * plate's `left` equals the strip's padding, so it covers the first tab at progress 0. Padding
 * doesn't move an absolute view, hence `lowered`: 2 + 10 = 12.
 */
const makeStyles = () =>
  StyleSheet.create({
    bar: {height: scaleSize(TAB_HEIGHT), overflow: 'hidden'},
    landscape: {height: scaleSize(TAB_HEIGHT + 10), paddingTop: scaleSize(10)},
    tabs: {paddingHorizontal: scaleSize(TAB_PADDING_WIDTH), gap: scaleSize(TAB_ITEM_TOTAL_WIDTH - TAB_ITEM_WIDTH)},
    indicator: {
      position: 'absolute',
      top: scaleSize(2),
      left: scaleSize(TAB_PADDING_WIDTH),
      width: scaleSize(TAB_ITEM_WIDTH),
      height: scaleSize(TAB_HEIGHT - 4),
      borderRadius: scaleSize(14),
      backgroundColor: 'rgba(255, 255, 255, 0.9)',
    },
    lowered: {top: scaleSize(12)},
  });
