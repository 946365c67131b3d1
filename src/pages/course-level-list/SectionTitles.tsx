/*
 * Draws a section's name in white, centred on the plate picture that belongs to the section's id.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {lookOf} from './sectionLooks';

interface Props {
  /** Both in design units. */
  sectionTitleContainerHeight: number;
  sectionTitleContainerMarginTop: number;
  name?: string;
  id: number;
}

/** The plate with a section's name. */
export function SectionTitles({sectionTitleContainerHeight, sectionTitleContainerMarginTop, name, id}: Props) {
  // A look may lack a plate; the name then stands on the bare view, which keeps its size.
  const {plate} = lookOf(id);
  const growth = isHdMode() ? 1.4 : 1;
  // The growth applies after scaling and to both sides alike, so the plate keeps its proportions:
  // a height of 89 / 3, about 29.7, becomes about 41.5 in HD.
  const size = {width: scaleSize(275 / 3) * growth, height: scaleSize(sectionTitleContainerHeight) * growth};
  return (
    <View style={[styles.plate, size, {marginTop: scaleSize(sectionTitleContainerMarginTop)}]}>
      {plate && <Image source={plate.source} resizeMode="stretch" style={[styles.picture, size]} />}
      <HBase
        numberOfLines={1}
        style={{color: colors.white, fontSize: scaleSize(17, 24), marginBottom: scaleSize(3, 4)}}
      >
        {name}
      </HBase>
    </View>
  );
}

/**
 * The picture is absolute and rendered first, so it lies behind the name without moving it.
 */
const styles = StyleSheet.create({
  plate: {alignItems: 'center', justifyContent: 'center'},
  picture: {position: 'absolute'},
});
