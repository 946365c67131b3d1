import React, {memo} from 'react';
import {type StyleProp, type TextStyle} from 'react-native';
import {Fraction} from '#/component/Fraction';
import {onBaseline} from '#/component/Fraction/onBaseline';
import {HBase} from '#/component/StyledText/HBase';

interface Props {
  text: string;
  /** How many blanks are drawn with room between their brackets. */
  wideBlanks?: number;
  fontSize: number;
  color: string;
  style?: StyleProp<TextStyle>;
}

/** Fractions are smaller, to fit into one line. */
const FRACTION_SIZE = 0.8;
const LINE_HEIGHT = 1.3;

/** One line with a formula as the keyboard stores it, its fractions stacked. What doesn't fit ends in an ellipsis. */
export const FormulaText = memo(function FormulaText({text, wideBlanks = 1, fontSize, color, style}: Props) {
  let shown = text.replaceAll(' ', '');
  for (let blank = 0; blank < wideBlanks; blank++) shown = shown.replace('()', '(  )');
  // Splitting keeps what the pattern captures, so every second part is a fraction.
  const parts = shown.split(/\{\{(.*?)\}\}/);
  const size = fontSize * FRACTION_SIZE;
  return (
    <HBase numberOfLines={1} style={[{fontSize, color, lineHeight: fontSize * LINE_HEIGHT}, style]}>
      {parts.map((part, index) => {
        if (index % 2 === 0) return part;
        const [numerator = '', denominator = ''] = part.split('/');
        return (
          <Fraction
            key={index}
            numerator={numerator}
            denominator={denominator}
            fontSize={size}
            color={color}
            style={onBaseline(size)}
          />
        );
      })}
    </HBase>
  );
});
