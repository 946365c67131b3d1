import React, {useCallback, useEffect, useRef, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {Carousel, type CarouselPanGesture, type CarouselRef} from 'react-native-reanimated-carousel';
import {isPortraitTablet, isTabletDevice, scaleSize, useDimensions} from '#/common/ScreenUtils';
import {useTimeout} from '#/hooks/useTimeout';
import {images} from '../images';
import {useObserved} from '#/common/observable';
import {
  DressSystemMap,
  INIT_TAB_INDEX,
  PORTRAIT_TABLET_OFFSET,
  TAB_HEIGHT,
  useIsLandscapeReadyState,
  useNavigationHeightState,
  useSharedState,
  type Area,
  type PageType,
} from '../Provider';
import {DressStore$, resetDressStore} from '../Store';
import {List, type RenderItem} from './List';

type Props<Item> = {
  isLandscape: boolean;
  type: PageType;
  /** Of the rabbit's stage or room. */
  showArea: Area;
  data: Record<string, Item[]>;
  keys: string[];
  renderItem: RenderItem<Item>;
};

const SPRING = {
  type: 'spring',
  damping: 50,
  stiffness: 100,
  mass: 1,
  overshootClamping: false,
  restDisplacementThreshold: 0.1,
  restSpeedThreshold: 0.1,
} as const;

/** Only accepts clearly horizontal swipes, because the grids inside scroll vertically. */
function panSideways(pan: CarouselPanGesture) {
  const start = isTabletDevice() ? 20 : 30;
  pan.maxPointers(1).activeOffsetX([-start, start]).config.touchAction = 'pan-y';
}

/** Further than any swipe, in points. */
const FAR = 100_000;
/** Turns swiping off. The library's own switch has no effect on an attached gesture, but a changed gesture has. */
function panNever(pan: CarouselPanGesture) {
  pan.activeOffsetX([-FAR, FAR]).config.touchAction = 'pan-y';
}

/** Swiping is off at first, so that it can't interrupt the entrance animation. */
function useSwiping(type: PageType) {
  const [isOn, setOn] = useState(false);
  useTimeout(() => setOn(true), DressSystemMap[type].animationDuration, type);
  return isOn;
}

function Pages<Item extends {id: number}>({isLandscape, type, showArea, data, keys, renderItem}: Props<Item>) {
  const {sharedProgress, isManualPressRef, isInitScrolledRef} = useSharedState();
  const {width, height} = useDimensions();
  const [navigationHeight] = useNavigationHeightState();
  const tabIndex = useObserved(DressStore$.tabIndex);
  const carousel = useRef<CarouselRef>(null);
  const isSwiping = useSwiping(type);
  const shown = tabIndex[type];
  const count = keys.length;

  useEffect(() => {
    const first = DressStore$.tabIndex.get()[type];
    if (first <= 0 || isInitScrolledRef.get()) return undefined;
    // The tab that a link asked for has no items.
    if (first >= count) return resetDressStore();
    const frame = requestAnimationFrame(() => {
      isInitScrolledRef.set(true);
      carousel.current?.scrollTo({index: first, animated: true});
    });
    return () => cancelAnimationFrame(frame);
  }, [type, count, isInitScrolledRef]);

  const goToPressed = useCallback(
    (index: number) => {
      carousel.current?.scrollTo({index, animated: true});
      // `scrollTo` has cleared it through `onScrollStart`.
      isManualPressRef.current = true;
    },
    [isManualPressRef],
  );
  useEffect(() => {
    if (isManualPressRef.current) goToPressed(shown);
  }, [shown, isManualPressRef, goToPressed]);

  useEffect(
    () => () => {
      resetDressStore();
      isManualPressRef.current = false;
      sharedProgress.set(0);
    },
    [isManualPressRef, sharedProgress],
  );

  /** A swipe can interrupt the scroll to a pressed tab. Then the tab follows the page that the swipe reaches. */
  function onScrollStart() {
    isManualPressRef.current = false;
  }
  function onSettle(index: number) {
    const stored = DressStore$.tabIndex.get()[type];
    if (index === stored) isManualPressRef.current = false;
    // The pager ignores a press on the tab that it is just passing.
    else if (isManualPressRef.current) goToPressed(stored);
    else DressStore$.tabIndex.set({...INIT_TAB_INDEX, [type]: index});
  }

  const rest = height - scaleSize(TAB_HEIGHT) - navigationHeight;
  const size = isLandscape
    ? {width: width - showArea[0], height: rest}
    : {width, height: rest - showArea[1] + (isPortraitTablet ? PORTRAIT_TABLET_OFFSET : 0)};
  const {source, width: w, height: h} = images.BOTTOM_DODUVA;
  return (
    <View style={{backgroundColor: DressSystemMap[type].color.third}}>
      <Image
        source={source}
        tintColor="white"
        style={[styles.hills, {width: size.width, height: (size.width * h) / w}]}
      />
      <Carousel
        ref={carousel}
        data={keys}
        keyExtractor={key => key}
        renderItem={({item: key, index}) => (
          <List type={type} data={data[key] ?? []} pagination={index} renderItem={renderItem} />
        )}
        loop={false}
        overscrollEnabled={false}
        // The page on show and one at each side.
        renderWindowSize={2}
        animation={SPRING}
        progress={sharedProgress}
        onConfigurePanGesture={isSwiping ? panSideways : panNever}
        onScrollStart={onScrollStart}
        onSnapToItem={onSettle}
        style={size}
      />
    </View>
  );
}

/** One grid for each category, side by side. */
export function PageCarousel<Item extends {id: number}>(props: Props<Item>) {
  const [isLandscapeReady] = useIsLandscapeReadyState();
  return (!props.isLandscape || isLandscapeReady) && <Pages {...props} />;
}

const styles = StyleSheet.create({hills: {position: 'absolute', bottom: 0, opacity: 0.1}});
