import React, {memo, useCallback, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {fractionParts} from '../data/formulaInput';
import {TextItem} from './TextItem';

type OnClick = (x: number, characterIndex: number, itemIndex: number) => void;

interface Props {
  inputText: string;
  itemIndex: number;
  cursorIndex: number;
  numeratorIndex: number;
  denominatorIndex: number;
  onClickNumerator: OnClick;
  onClickDenominator: OnClick;
  cursorRef?: Ref<View>;
}

/** A fraction in the formula that is typed. Its boxes are highlighted while it has the cursor or no denominator. */
export const FractionItem = memo(function FractionItem({
  inputText,
  itemIndex,
  cursorIndex,
  numeratorIndex,
  denominatorIndex,
  onClickNumerator,
  onClickDenominator,
  cursorRef,
}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {numerator, denominator} = fractionParts(inputText);
  const isLit = cursorIndex === itemIndex || denominator.length <= 1;

  const clickNumerator = useCallback(
    (x: number, place: number) => onClickNumerator(x, place, itemIndex),
    [onClickNumerator, itemIndex],
  );
  const clickDenominator = useCallback(
    (x: number, place: number) => onClickDenominator(x, place, itemIndex),
    [onClickDenominator, itemIndex],
  );

  const box = (part: string[], index: number, onClick: typeof clickNumerator) => (
    <View style={[styles.box, isLit && styles.litBox]}>
      {part.map((character, place) => (
        <TextItem
          key={place}
          inputText={character}
          itemIndex={place}
          cursorIndex={index}
          outerCursorIndex={cursorIndex}
          outerItemIndex={itemIndex}
          onClickTextItem={onClick}
          closesBlank={character === ')' && part[place - 1] === '('}
          color={isLit ? INK : colors.white}
          cursorRef={cursorRef}
        />
      ))}
    </View>
  );
  return (
    <View style={styles.fraction}>
      {box(numerator, numeratorIndex, clickNumerator)}
      <View style={styles.line} />
      {box(denominator, denominatorIndex, clickDenominator)}
    </View>
  );
});

const INK = 'rgb(51,51,51)';

const makeStyles = () =>
  StyleSheet.create({
    // Without this margin its line looks like a minus sign after the number before it.
    fraction: {marginHorizontal: scaleSize(3)},
    box: {
      flexDirection: 'row',
      justifyContent: 'center',
      minWidth: scaleSize(27),
      // Balances the space at the start of the part.
      paddingRight: scaleSize(4),
      height: scaleSize(27),
      borderRadius: scaleSize(5),
    },
    litBox: {backgroundColor: 'rgb(226,232,242)'},
    line: {height: 1, backgroundColor: colors.white, marginVertical: scaleSize(2)},
  });
