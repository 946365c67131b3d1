import React, {memo} from 'react';
import {Image, StyleSheet, View, type ViewStyle} from 'react-native';
import Svg, {Path} from 'react-native-svg';
import {isHdMode, scaleSize} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';

/** Lengths of the list, in points. A card leaves room on one side, where the road passes it. */
export const road = {
  get width() {
    return scaleSize(375, 780);
  },
  get rowHeight() {
    return scaleSize(164, 168);
  },
  /** From the list's edge to the middle of the road. */
  get margin() {
    return scaleSize(32, 56);
  },
};

/** Of the whole road with its darker edge. */
const EDGE_WIDTH = 24;

const flowers = [pictures.stage_flowers, pictures.stage_sparks, pictures.stage_mushrooms];
const trees = [pictures.stage_tree, pictures.stage_bush];

function Plant({picture, style}: {picture: (typeof flowers)[0]; style: ViewStyle}) {
  const size = {width: scaleSize(picture.width), height: scaleSize(picture.height)};
  return (
    <View style={[styles.plant, style]}>
      <Image source={picture.source} style={size} />
    </View>
  );
}

/** The piece of the road beside one card; the pieces join in the middle of the gaps. It is mirrored for odd rows. */
export const Road = memo(function Road({index, isLast}: {index: number; isLast: boolean}) {
  const {width, rowHeight: height, margin} = road;
  const far = width - margin;
  const bend = scaleSize(34);
  const middle = width / 2;
  const path = (overlap: number) => {
    // The first piece comes down from the house.
    const start = index === 0 ? `M${middle} ${-scaleSize(EDGE_WIDTH) / 2 - overlap}V0` : `M${middle - overlap} 0`;
    const out = `${start}H${far - bend}Q${far} 0 ${far} ${bend}`;
    return isLast
      ? `${out}V${height / 2}`
      : `${out}V${height - bend}Q${far} ${height} ${far - bend} ${height}H${middle - overlap}`;
  };
  const line = {fill: 'none', strokeLinejoin: 'round'} as const;
  // Reaches a little over the neighbours: the darker edge's end would show as a seam.
  const surface = path(1.5);
  const edge = {right: scaleSize(2, 14)};
  return (
    <View style={[styles.piece, index % 2 === 1 && styles.mirrored]}>
      <Svg width={width} height={height} style={styles.road}>
        <Path {...line} d={path(0.5)} stroke="#dfb96f" strokeWidth={scaleSize(EDGE_WIDTH)} />
        <Path {...line} d={surface} stroke="#f8e3b4" strokeWidth={scaleSize(19)} />
        <Path
          {...line}
          d={surface}
          stroke="#ffffff"
          strokeWidth={scaleSize(2.5)}
          strokeDasharray={`${scaleSize(7)} ${scaleSize(9)}`}
        />
      </Svg>
      <Plant picture={flowers[index % flowers.length]!} style={{...edge, bottom: scaleSize(26)}} />
      {isHdMode() && <Plant picture={trees[index % trees.length]!} style={{right: -scaleSize(110), top: 0}} />}
    </View>
  );
});

const styles = StyleSheet.create({
  piece: {...StyleSheet.absoluteFill, pointerEvents: 'none'},
  mirrored: {transform: [{scaleX: -1}]},
  road: {position: 'absolute', overflow: 'visible'},
  plant: {position: 'absolute'},
});
