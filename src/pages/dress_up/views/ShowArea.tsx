/*
 * Shows either the furnished room or the stage, with the rabbit drawn over it. The size and the
 * previews come from shared state, while two effect flags live on `visit` and are passed down as a
 * value with its setter. Changing the page type replaces the ground and fades the new one in. The
 * rabbit sits outside that wrapper, so it keeps its view.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {Keyframes} from '#/component/Keyframes';
import {placeOf} from '../DressScreen/room';
import type {Visit} from '../DressScreen/visit';
import {images} from '../images';
import {useObserved} from '#/common/observable';
import {
  PageType,
  usePreviewDressItemState,
  usePreviewFurnitureTypeState,
  useShowAreaState,
  useUsingFurnitureState,
  type Area,
} from '../Provider';
import {AnimationFloor} from './AnimationFloor';
import {AnimationRabbit} from './AnimationRabbit';
import {FurnitureDisplay} from './FurnitureDisplay';

const APPEAR = [{opacity: 0}, {opacity: 1}];

/**
 * `pieces` must hold at most one item for each type, because the type is both the React key and
 * what `placeOf` gets to find the position.
 */
function Room({area, visit}: {area: Area; visit: Visit}) {
  const [pieces] = useUsingFurnitureState();
  const [previewType] = usePreviewFurnitureTypeState();
  // The setter handed to the pieces writes this same observable, so a change made through it
  // renders the room again.
  const showStarEffectType = useObserved(visit.showStarEffectType);
  return pieces.map(item => (
    <FurnitureDisplay
      // A piece takes the view of the one that it replaces.
      key={item.data.type}
      item={item}
      previewType={previewType}
      showStarEffectType={showStarEffectType}
      setShowStarEffectType={visit.showStarEffectType.set}
      style={[styles.piece, placeOf(item.data.type, area)]}
    />
  ));
}

/** In proportion to the area's width. */
const acrossFoot = (width: number, {width: w, height: h}: {width: number; height: number}) => ({
  width,
  height: (width * h) / w,
});

/**
 * Takes just the width of the area and derives the heights from it: at a width of 400 the floor is
 * 128 high. The images are stacked in the order written, with the sky at the back.
 */
function Stage({area: [width], visit}: {area: Area; visit: Visit}) {
  const playActiveAnimation = useObserved(visit.playActiveAnimation);
  const {BG_STAR, BOTTOM_DODUVA, NET_BASE} = images;
  return (
    <>
      <Image source={BG_STAR.source} resizeMode="cover" style={styles.sky} />
      <Image source={BOTTOM_DODUVA.source} style={[styles.foot, acrossFoot(width, BOTTOM_DODUVA)]} />
      <Image source={NET_BASE.source} style={[styles.foot, acrossFoot(width, NET_BASE)]} />
      <AnimationFloor
        width={width}
        height={width * 0.32}
        playActiveAnimation={playActiveAnimation}
        setPlayActiveAnimation={visit.playActiveAnimation.set}
      />
    </>
  );
}

/** The rabbit on its stage, or in its room. */
export function ShowArea({pageType, visit}: {pageType: PageType; visit: Visit}) {
  const [area] = useShowAreaState();
  const [previewType] = usePreviewFurnitureTypeState();
  const [previewDressItem] = usePreviewDressItemState();
  // `Room` and `Stage` take the same props, so either can stand in the same place below.
  const Ground = pageType === PageType.Furniture ? Room : Stage;
  // The key on `Keyframes` makes it mount again when the page type changes. Without it the wrapper
  // would stay mounted, and the fade would not start afresh.
  return (
    <View style={[styles.area, {width: area[0], height: area[1]}]}>
      <Keyframes key={pageType} frames={APPEAR} duration={300} style={StyleSheet.absoluteFill}>
        <Ground area={area} visit={visit} />
      </Keyframes>
      <View style={styles.rabbit}>
        <AnimationRabbit pageType={pageType} previewType={previewType} previewDressItem={previewDressItem} />
      </View>
    </View>
  );
}

/**
 * `hidden` cuts off what reaches past the area. With `box-none` the rabbit's layer takes no
 * touches itself, so those beside the rabbit still reach the ground under it.
 */
const styles = StyleSheet.create({
  area: {overflow: 'hidden'},
  piece: {position: 'absolute'},
  sky: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
  foot: {position: 'absolute', bottom: 0},
  rabbit: {
    ...StyleSheet.absoluteFill,
    zIndex: 2,
    alignItems: 'center',
    justifyContent: 'flex-end',
    pointerEvents: 'box-none',
  },
});
