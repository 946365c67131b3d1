import React from 'react';
import {StyleSheet} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H17, TouchableScale} from '#/component';

/** The plain button of the test pages for skeletal animations. */
export function TextButton({label, onPress}: {label: string; onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale onPress={onPress} style={styles.button}>
      <H17 style={styles.label}>{label}</H17>
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    button: {
      minHeight: scaleSize(50),
      justifyContent: 'center',
      paddingHorizontal: scaleSize(12),
      backgroundColor: colors.deepRed,
    },
    label: {color: colors.white},
  });
