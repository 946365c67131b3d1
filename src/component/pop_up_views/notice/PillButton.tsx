import React from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale, type TouchableScaleProps} from '#/component/TouchableScale';

/** Lengths are in units of the portrait design. */
interface PillLook {
  width: number;
  height: number;
  /** By default the ends are fully round. */
  radius?: number;
  fontSize: number;
  isBold?: boolean;
}

/** The size of a card's only button. */
export const wideButton: PillLook = {width: 240, height: 50, fontSize: 20};

type Props = PillLook &
  Pick<TouchableScaleProps, 'activeOpacity' | 'activeScale' | 'onPress' | 'style'> & {label: string; color: string};

/** The flat button of the notice popups: a white label on one colour. */
export function PillButton({
  label,
  color,
  width,
  height,
  radius = height / 2,
  fontSize,
  isBold,
  style,
  ...touch
}: Props) {
  const shape = {
    width: scaleSize_portrait(width),
    height: scaleSize_portrait(height),
    borderRadius: scaleSize_portrait(radius),
    backgroundColor: color,
  };
  const font = {fontSize: scaleSize_portrait(fontSize), lineHeight: scaleSize_portrait(fontSize * 1.3)};
  return (
    <TouchableScale {...touch} style={[styles.button, shape, style]}>
      <HBase numberOfLines={1} style={[pillLabel, font, isBold && styles.bold]}>
        {label}
      </HBase>
    </TouchableScale>
  );
}

/** The shadow keeps white letters readable on yellow and light grey. */
export const pillLabel = {
  paddingHorizontal: 4,
  color: colors.white,
  textShadowColor: 'rgba(31, 39, 62, 0.55)',
  textShadowOffset: {width: 0, height: 1},
  textShadowRadius: 2,
};

const styles = StyleSheet.create({
  button: {alignItems: 'center', justifyContent: 'center'},
  bold: {fontWeight: 'bold'},
});
