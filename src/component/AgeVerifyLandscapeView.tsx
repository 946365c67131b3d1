import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {AgeGate, type AgeGateProps, type EntryProps} from './gate/AgeGate';
import {YEAR_PATTERN} from './gate/birthYear';
import {BOX_SIZE, InputBoxes} from './gate/InputBoxes';
import {ERASE_KEY, EraseKey, Keypad, keyLooks, ONE_TO_NINE} from './gate/Keypad';

const CARD = {width: 430, height: 303};
const KEYS = [...ONE_TO_NINE, '0'];
const COLUMNS = 5;
const KEY = {width: 66, height: 52, depth: 4, radius: 16};
const GAP = {row: 10, column: 10};
/** Fills the space between the input boxes and the keypad's right edge, so that the boxes are centred. */
const ERASE = {width: 80, height: BOX_SIZE};

function Entry({input, onKey}: EntryProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <>
      <View style={styles.inputRow}>
        <InputBoxes count={YEAR_PATTERN.length} input={input} />
        <EraseKey erase="delete" size={ERASE} onPress={() => onKey(ERASE_KEY)} />
      </View>
      <Keypad keys={KEYS} columns={COLUMNS} size={KEY} gap={GAP} lookOf={() => keyLooks.violet} onKey={onKey} />
    </>
  );
}

/** The age gate as a landscape popup; `VerifyPopupManager` opens it. */
export const AgeVerifyLandscapeView = (props: AgeGateProps) => <AgeGate {...props} size={CARD} Entry={Entry} />;
export default AgeVerifyLandscapeView;

const makeStyles = () =>
  StyleSheet.create({
    inputRow: {
      width: unit(COLUMNS * KEY.width + (COLUMNS - 1) * GAP.column),
      flexDirection: 'row',
      justifyContent: 'flex-end',
    },
  });
