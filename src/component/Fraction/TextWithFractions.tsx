import {pick} from 'es-toolkit';
import React, {memo, useMemo} from 'react';
import {StyleSheet, type TextProps} from 'react-native';
import {HBase} from '../StyledText/HBase';
import {Fraction} from './Fraction';
import {onBaseline} from './onBaseline';
import {cutIntoPieces} from './pieces';

const DEFAULT_SIZE = 16;
const LINE_HEIGHT = 1.3;
/** Styles to repeat on inner texts, which have their own defaults. Opacity and spacing would apply twice. */
const LETTERING = ['color', 'fontFamily', 'fontSize', 'lineHeight'] as const;

type Props = TextProps & {className?: string};

/** A text that shows "1/2" as a stacked fraction. */
export const TextWithFractions = memo(function TextWithFractions({children, style, className, ...rest}: Props) {
  const pieces = useMemo(() => (typeof children === 'string' ? cutIntoPieces(children) : []), [children]);
  if (!pieces.some(piece => piece.type === 'fraction')) {
    return (
      <HBase {...rest} style={style} className={className}>
        {children}
      </HBase>
    );
  }

  const given = StyleSheet.flatten(style) ?? {};
  const {fontSize = DEFAULT_SIZE, color, lineHeight = fontSize * LINE_HEIGHT} = given;
  const whole = {...given, lineHeight};
  return (
    <HBase {...rest} style={whole} className={className}>
      {pieces[0]?.type === 'fraction' ? ' ' : ''}
      {pieces.map((piece, index) =>
        piece.type === 'text' ? (
          <HBase key={index} style={pick(whole, LETTERING)} className={className}>
            {piece.value}
          </HBase>
        ) : (
          <Fraction
            key={index}
            numerator={piece.numerator}
            denominator={piece.denominator}
            fontSize={fontSize}
            color={typeof color === 'string' ? color : undefined}
            style={onBaseline(fontSize)}
          />
        ),
      )}
    </HBase>
  );
});
