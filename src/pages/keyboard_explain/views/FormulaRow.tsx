import React, {useCallback, useEffect, useRef} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import type {FormulaInput} from '../data/formulaInput';
import {FractionItem} from './FractionItem';
import {TextItem} from './TextItem';

type OnClickCharacter = (x: number, characterIndex: number, itemIndex: number) => void;

export interface FormulaRowProps {
  input: FormulaInput;
  clickCommonText(x: number, itemIndex: number): void;
  clickNumerator: OnClickCharacter;
  clickDenominator: OnClickCharacter;
}

/** Room that is kept visible beside the cursor, in design units. */
const MARGIN = 16;

/** Scrolls a row so far that the cursor is visible. */
function useVisibleCursor() {
  const row = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const cursor = useRef<View>(null);
  const width = useRef(0);
  const offset = useRef(0);

  const _changeScrollPos = useCallback(() => {
    if (!content.current) return;
    cursor.current?.measureLayout(content.current, x => {
      const margin = scaleSize(MARGIN);
      const least = Math.max(x + margin - width.current, 0);
      const most = Math.max(x - margin, 0);
      const target = Math.min(Math.max(offset.current, least), most);
      if (target === offset.current) return;
      offset.current = target;
      row.current?.scrollTo({x: target});
    });
  }, []);
  return {row, content, cursor, width, offset, _changeScrollPos};
}

/** The formula that is typed, in one line that scrolls sideways. */
export function FormulaRow({input, clickCommonText, clickNumerator, clickDenominator}: FormulaRowProps) {
  const styles = useStyleSheet(makeStyles);
  const {row, content, cursor, width, offset, _changeScrollPos} = useVisibleCursor();
  useEffect(_changeScrollPos, [input, _changeScrollPos]);
  const {inputString, cursorIndex, numeratorIndex, denominatorIndex} = input;
  return (
    <ScrollView
      ref={row}
      horizontal
      style={styles.field}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="always"
      scrollEventThrottle={16}
      onScroll={({nativeEvent}) => (offset.current = nativeEvent.contentOffset.x)}
      onLayout={({nativeEvent}) => {
        width.current = nativeEvent.layout.width;
        _changeScrollPos();
      }}
      onContentSizeChange={_changeScrollPos}
    >
      <View ref={content} collapsable={false} style={styles.row}>
        {inputString.map(({text, type}, itemIndex) =>
          type === 'fraction' ? (
            <FractionItem
              key={itemIndex}
              inputText={text}
              itemIndex={itemIndex}
              cursorIndex={cursorIndex}
              numeratorIndex={numeratorIndex}
              denominatorIndex={denominatorIndex}
              onClickNumerator={clickNumerator}
              onClickDenominator={clickDenominator}
              cursorRef={cursor}
            />
          ) : (
            <View key={itemIndex} style={styles.item}>
              <TextItem
                inputText={text}
                itemIndex={itemIndex}
                cursorIndex={cursorIndex}
                onClickTextItem={clickCommonText}
                closesBlank={text === ')' && inputString[itemIndex - 1]?.text === '('}
                cursorRef={cursor}
              />
            </View>
          ),
        )}
      </View>
    </ScrollView>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    field: {flex: 1},
    row: {flexDirection: 'row', alignItems: 'center', paddingHorizontal: scaleSize(6), paddingVertical: scaleSize(4)},
    // The empty first item has to carry the cursor too.
    item: {minWidth: 1},
  });
