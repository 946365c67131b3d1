import React, {useRef, useState, type ReactElement, type Ref} from 'react';
import {Easing, useAnimatedReaction, useSharedValue} from 'react-native-reanimated';
import {
  Carousel,
  type CarouselItemAnimation,
  type CarouselLayout,
  type CarouselPanGesture,
  type CarouselRef,
} from 'react-native-reanimated-carousel';
import {scheduleOnRN} from 'react-native-worklets';
import {useIsInFront} from '#/hooks/useIsInFront';

type Props<Item> = {
  data: Item[];
  /** A loop of one or two items renders each of them more than once. */
  renderItem: (item: Item) => ReactElement;
  /** Size of the carousel, and of each page unless `pageWidth` is set. */
  width: number;
  height: number;
  /** Width of pages that are narrower than the carousel. `itemAnimation` then has to position them. */
  pageWidth?: number;
  /** The page that shows first. */
  startIndex?: number;
  /** Replaces the side-by-side movement of the pages by a layout or an animation. */
  look?: {layout: CarouselLayout} | {itemAnimation: CarouselItemAnimation};
  loop?: boolean;
  vertical?: boolean;
  /** Time between automatic turns, in ms. Without it, only the user turns the pages. */
  autoplayInterval?: number;
  /** Called before the snap, as soon as another page is the nearest one. */
  onSettle?: (index: number) => void;
  /** Called once another page has come to rest; not when a turn ends where it began. */
  onSnap?: (index: number) => void;
  /** Turns the pages by `prev` and `next`. */
  ref?: Ref<CarouselRef>;
};

const TURN = {type: 'timing', duration: 500, easing: Easing.bezier(0.25, 1, 0.5, 1)} as const;
/** Movements of fewer points count as a press. */
const SLOP = 10;

// Drags in the other direction are left to the list around the carousel.
function panSideways(pan: CarouselPanGesture) {
  pan.activeOffsetX([-SLOP, SLOP]).failOffsetY([-SLOP, SLOP]).config.touchAction = 'pan-y';
}
function panUpAndDown(pan: CarouselPanGesture) {
  pan.activeOffsetY([-SLOP, SLOP]).failOffsetX([-SLOP, SLOP]).config.touchAction = 'pan-x';
}

/** Shows one item a page and snaps by whole pages. Autoplay pauses while the screen is covered. */
export function CarouselBase<Item>(props: Props<Item>) {
  const {data, renderItem, width, height, pageWidth, startIndex = 0, look} = props;
  const {loop, vertical, autoplayInterval, onSettle, onSnap, ref} = props;
  const isInFront = useIsInFront();
  const progress = useSharedValue(startIndex);
  const restsOn = useRef(startIndex);
  const [hasTurned, setTurned] = useState(false);
  const count = data.length;
  useAnimatedReaction(
    // In a loop the progress continues beyond both ends.
    () => (count ? ((Math.round(progress.get()) % count) + count) % count : 0),
    (index, before) => {
      if (onSettle && index !== (before ?? startIndex)) scheduleOnRN(onSettle, index);
    },
  );
  function snap(index: number) {
    if (index === restsOn.current) return;
    restsOn.current = index;
    setTurned(true);
    onSnap?.(index);
  }
  return (
    <Carousel
      ref={ref}
      data={data}
      renderItem={({item}) => renderItem(item)}
      style={{width, height}}
      itemSize={pageWidth}
      defaultIndex={startIndex}
      {...look}
      loop={loop}
      orientation={vertical ? 'vertical' : 'horizontal'}
      animation={TURN}
      autoplay={autoplayInterval !== undefined && isInFront}
      // The library counts its interval from the end of the last turn, if there was one.
      autoplayInterval={autoplayInterval && Math.max(0, autoplayInterval - (hasTurned ? TURN.duration : 0))}
      progress={progress}
      onSnapToItem={snap}
      onConfigurePanGesture={vertical ? panUpAndDown : panSideways}
    />
  );
}
