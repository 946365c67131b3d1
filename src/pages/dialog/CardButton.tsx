import React from 'react';
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {isHdMode, scaleSize_portrait} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';

/** Lengths of a dialog card: the portrait design, at three quarters of its size in HD. */
export const cardUnit = (length: number) => scaleSize_portrait(length) * (isHdMode() ? 0.75 : 1);

interface Props {
  label: string;
  /** In points, already scaled. */
  fontSize: number;
  /** Size, corners and place. */
  style: StyleProp<ViewStyle>;
  /** Grey, beside a yellow one. */
  isQuiet?: boolean;
  onPress(): void;
}

/** A flat button with a white label. */
export const CardButton = ({label, fontSize, style, isQuiet = false, onPress}: Props) => (
  <TouchableScale style={[styles.button, isQuiet && styles.quiet, style]} onPress={onPress}>
    <HBase style={[isQuiet ? styles.quietLabel : styles.label, {fontSize, lineHeight: fontSize * 1.4}]}>{label}</HBase>
  </TouchableScale>
);

/** A white label needs a shadow to be readable on these backgrounds. */
const edged = (textShadowColor: string) =>
  ({color: colors.white, textShadowColor, textShadowOffset: {width: 0, height: 1}, textShadowRadius: 3}) as const;

const styles = StyleSheet.create({
  button: {alignItems: 'center', justifyContent: 'center', backgroundColor: '#ffc926'},
  quiet: {backgroundColor: colors.line},
  label: edged('#a85a00'),
  quietLabel: edged(colors.body),
});
