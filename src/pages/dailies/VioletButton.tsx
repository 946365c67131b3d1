/*
 * Draws a pill-shaped button with the caller's label and press handler.
 */
import React from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';

/**
 * The width is in design units and gets scaled here, so callers pass it unscaled.
 */
type Props = {label: string; width?: number; onPress(): void};

/** Closes the popups of the check-in calendar. */
export function VioletButton({label, width = 215, onPress}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale activeScale={0.95} style={[styles.button, {width: unit(width)}]} onPress={onPress}>
      <HBase style={styles.label}>{label}</HBase>
    </TouchableScale>
  );
}

/**
 * The radius is half the height, which makes the ends round. The bottom border takes 4 of the 50
 * units, so the label is centred in the 46 above it.
 */
const makeStyles = () =>
  StyleSheet.create({
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      height: unit(50),
      borderRadius: unit(25),
      borderBottomWidth: unit(4),
      borderColor: colors.night,
      backgroundColor: colors.violet,
    },
    label: {fontSize: unit(18), lineHeight: unit(26), color: colors.white},
  });
