import React from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {TourGuideZone, type TourGuideZoneProps} from './TourGuideZone';

/** The target's position in the parent. */
type Position = Partial<Record<'width' | 'height' | 'top' | 'right' | 'bottom' | 'left', number>>;
type Excluded = 'maskOffset' | 'borderRadius' | 'onPress' | 'style' | 'children';
export type TourGuideZoneByPositionProps = Omit<TourGuideZoneProps, Excluded> &
  Position & {
    /** Style of the layer around the target, which is as large as the parent. */
    containerStyle?: StyleProp<ViewStyle>;
  };

/** Marks a rectangle as a step of a tour, independent of the views below it. Empty unless `isTourGuide` is set. */
export const TourGuideZoneByPosition = ({
  isTourGuide = false,
  containerStyle,
  width,
  height,
  top,
  right,
  bottom,
  left,
  ...step
}: TourGuideZoneByPositionProps) =>
  isTourGuide && (
    <View style={[styles.layer, containerStyle]}>
      <TourGuideZone {...step} style={{position: 'absolute', width, height, top, right, bottom, left}} />
    </View>
  );

const styles = StyleSheet.create({layer: {...StyleSheet.absoluteFill, pointerEvents: 'none'}});
