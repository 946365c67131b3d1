import React from 'react';
import {StyleSheet, View} from 'react-native';
import {range} from 'es-toolkit';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H25} from '../StyledText';

/** Side of a box, in design units. */
export const BOX_SIZE = 45;

/** One box for each digit to type. The next one is highlighted, the filled ones fade. */
export function InputBoxes({count, input}: {count: number; input: string}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View testID="gate-input" style={styles.row}>
      {range(count).map(i => (
        <View key={i} style={[styles.box, i === input.length && styles.next, i < input.length && styles.filled]}>
          <H25 style={styles.digit}>{input[i]}</H25>
        </View>
      ))}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', gap: unit(10)},
    box: {
      width: unit(BOX_SIZE),
      height: unit(BOX_SIZE),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: unit(2),
      borderRadius: unit(12),
      borderColor: colors.cloudEdge,
      backgroundColor: colors.paper,
    },
    next: {borderColor: colors.violet, backgroundColor: colors.white},
    filled: {opacity: 0.5},
    digit: {color: 'black'},
  });
