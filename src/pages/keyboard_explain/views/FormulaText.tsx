import React, {memo} from 'react';
import {StyleSheet, View, type StyleProp, type TextStyle} from 'react-native';
import {HBase} from '#/component/StyledText/HBase';
import {Fraction} from '#/component/Fraction';

interface Props {
  text: string;
  /** How many blanks are drawn with room between their brackets. */
  wideBlanks?: number;
  fontSize: number;
  color: string;
  style?: StyleProp<TextStyle>;
}

/** One line with a formula as the keyboard stores it, its fractions stacked. */
export const FormulaText = memo(function FormulaText({text, wideBlanks = 1, fontSize, color, style}: Props) {
  let shown = text;
  for (let blank = 0; blank < wideBlanks; blank++) shown = shown.replace('()', '(  )');
  const words = (part: string, key?: number) => (
    <HBase key={key} numberOfLines={1} style={[{fontSize, color}, key === undefined && styles.whole, style]}>
      {part}
    </HBase>
  );
  // Splitting keeps what the pattern captures, so every second part is a fraction.
  const parts = shown.split(/\{\{(.*?)\}\}/);
  if (parts.length === 1) return words(shown);

  return (
    <View style={styles.row}>
      {parts.map((part, index) => {
        if (index % 2 === 0) return part.trim() !== '' && words(part, index);
        const [numerator = '', denominator = ''] = part.replaceAll(' ', '').split('/');
        return (
          <Fraction
            key={index}
            numerator={numerator}
            denominator={denominator}
            fontSize={fontSize * 0.8}
            color={color}
          />
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({
  whole: {flexShrink: 1},
  row: {flexDirection: 'row', alignItems: 'center', flexShrink: 1, overflow: 'hidden'},
});
