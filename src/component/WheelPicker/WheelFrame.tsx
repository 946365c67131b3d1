import React from 'react';
import {StyleSheet, View} from 'react-native';
import {Glyph} from '../Glyph';

const VIOLET = '#786ef0';

type Props = {
  /** Height of the wheel. All lengths here are in points. */
  height: number;
  rowHeight: number;
  borderRadius: number;
  /** Length of one design unit. */
  unit: number;
  /** Without it only the two arrows show. */
  hasOutline?: boolean;
};

/** Marks a wheel's middle row. Render it before the wheel, which covers it and takes the touches. */
export function WheelFrame({height, rowHeight, borderRadius, unit, hasOutline = true}: Props) {
  const place = {top: (height - rowHeight) / 2, height: rowHeight};
  const look = {borderRadius, borderWidth: 2 * unit, paddingHorizontal: 7 * unit};
  // The icon fills three fifths of its box.
  const arrow = <Glyph name="right" size={18 * unit} color={VIOLET} />;
  return (
    <View style={[styles.frame, place, look, hasOutline && styles.outline]}>
      {arrow}
      <View style={styles.turned}>{arrow}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    position: 'absolute',
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderColor: 'transparent',
  },
  outline: {borderColor: VIOLET, backgroundColor: '#f3f1ff'},
  turned: {transform: [{rotate: '180deg'}]},
});
