import React, {type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {FormulaText} from '#/pages/keyboard_explain/views/FormulaText';

interface Props {
  text: string;
  onPress(text: string): void;
  style?: StyleProp<ViewStyle>;
  /** After the formula. */
  label?: ReactNode;
  /** At the right end; handles its own presses. */
  children?: ReactNode;
}

/** A formula whose explanation opens on a press. */
export function ExplainCard({text, onPress, style, label, children}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={[styles.card, style]}>
      <TouchableScale style={styles.formula} onPress={() => onPress(text)}>
        <FormulaText text={text} fontSize={scaleSize(16)} color={colors.ink} style={styles.text} />
        {label}
      </TouchableScale>
      {children}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scaleSize(339),
      height: scaleSize(70),
      flexDirection: 'row',
      borderRadius: scaleSize(15),
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(3)}px ${scaleSize(8)}px rgba(31, 39, 62, 0.16)`,
    },
    formula: {flex: 1, flexDirection: 'row', alignItems: 'center', paddingLeft: scaleSize(16)},
    // A long formula leaves room for the label.
    text: {flexShrink: 1},
  });
