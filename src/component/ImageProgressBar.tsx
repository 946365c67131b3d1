/*
 * Draws a track and, over it, a fill whose width is a percentage of the space between the track's
 * side borders.
 */
import React, {memo} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';

interface Props {
  /** In percent. Not limited to 0–100. */
  progress?: number;
  width?: number;
  height?: number;
  borderWidth?: number;
  borderColor?: string;
  /** Colour of the track. */
  progressBarColor?: string;
  progressColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** A bar that fills from the left. The border is added around `width`. */
export const ImageProgressBar = memo(function ImageProgressBar({
  progress = 100,
  width = scaleSize_portrait(160),
  height = scaleSize_portrait(20),
  borderWidth = 0,
  borderColor = 'rgb(255,255,255)',
  progressBarColor = 'rgb(238,234,234)',
  progressColor = 'rgb(252,126,2)',
  style,
}: Props) {
  const borderRadius = height / 2;
  // With a width of 100 and a border of 5, the box is 90 wide and the track reaches from -5 to 95.
  // A fill of 100% thus ends at the inner edge of the border, and 50% is 45 wide.
  const track = {left: -borderWidth, width, height, borderWidth, borderColor, backgroundColor: progressBarColor};
  const fill = {width: `${progress}%`, height: height - 2 * borderWidth, backgroundColor: progressColor} as const;
  return (
    <View style={[styles.box, {width: width - 2 * borderWidth, height}, style]}>
      <View style={[styles.track, track, {borderRadius}]} />
      <View style={[fill, {borderRadius}]} />
    </View>
  );
});

/**
 * The track is out of the flow, so it lies behind the fill, and the box centres both vertically.
 */
const styles = StyleSheet.create({
  box: {justifyContent: 'center'},
  track: {position: 'absolute'},
});
