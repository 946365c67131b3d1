import React from 'react';
import {StyleSheet, View, type ColorValue, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {H11} from '#/component/StyledText';

type Props = {label: string; bgColor: ColorValue; style?: StyleProp<ViewStyle>};

/** A small tag in the upper right corner of a card. Render it as a sibling of the card. */
export function GameCardStatusBadge({label, bgColor, style}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={[styles.tag, {backgroundColor: bgColor}, style]}>
      <H11 style={styles.label}>{label}</H11>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    tag: {
      position: 'absolute',
      top: 0,
      right: 0,
      height: scaleSize_portrait(17),
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: scaleSize_portrait(5),
      borderTopRightRadius: scaleSize_portrait(12),
      borderBottomLeftRadius: scaleSize_portrait(10),
      pointerEvents: 'none',
    },
    label: {color: 'rgb(255,255,255)', lineHeight: scaleSize_portrait(11)},
  });
