import React from 'react';
import {StyleSheet, Text, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ClosePicture} from '../ClosePicture';
import {CornerClose} from '../gate/CornerClose';
import {ERASE_KEY, Keypad, PHONE_KEYS, ZERO_TO_NINE, type KeyLook} from '../gate/Keypad';
import {H15, H22} from '../StyledText';

export type Entry = {
  /** The challenge, as numerals. */
  scripts: string[];
  /** The digits entered so far, in order. */
  answers: string[];
  /** False while the keys of a wrong entry show red. */
  isPassed: boolean;
};

type Props = Entry & {isLandscape: boolean; onKey(key: string): void; onClose(): void};

const KEY = {width: 50, height: 50, depth: 2, radius: 16};

const looks = {
  free: {face: 'rgb(255,229,106)', base: 'rgb(255,220,81)', label: 'rgb(152,106,46)'},
  entered: {face: 'rgb(74,205,163)', base: 'rgb(29,193,140)', label: 'white'},
  failed: {face: 'rgb(248,102,96)', base: 'rgb(239,94,88)', label: 'white'},
} satisfies Record<string, KeyLook>;

export function NumberScriptCard({scripts, answers, isPassed, isLandscape, onKey, onClose}: Props) {
  const styles = useStyleSheet(makeStyles);
  const keypad = isLandscape
    ? {keys: [...ZERO_TO_NINE, ERASE_KEY], columns: 5, gap: {row: 12, column: 24}}
    : {keys: PHONE_KEYS, columns: 3, gap: {row: 20, column: 32}};
  const enteredLook = isPassed ? looks.entered : looks.failed;
  return (
    <>
      <View style={[styles.card, isLandscape ? styles.landscape : styles.portrait]}>
        <View style={styles.heading}>
          <H22 accessibilityRole="header" style={styles.title}>
            家长验证
          </H22>
          <H15 numberOfLines={isLandscape ? undefined : 1} style={styles.prompt}>
            {'请依次输入 '}
            <Text style={styles.challenge}>{scripts.join(' ')}</Text>
          </H15>
        </View>
        <Keypad
          {...keypad}
          size={KEY}
          erase="reset"
          lookOf={digit => (answers.includes(digit) ? enteredLook : looks.free)}
          onKey={onKey}
        />
        {isLandscape && <CornerClose onPress={onClose} />}
      </View>
      {!isLandscape && <ClosePicture size={unit(34)} style={styles.close} onPress={onClose} />}
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {alignItems: 'center', justifyContent: 'space-evenly', borderRadius: unit(20), backgroundColor: colors.white},
    portrait: {width: unit(310), height: unit(425)},
    landscape: {width: unit(430), height: unit(305), paddingTop: unit(6)},
    heading: {alignItems: 'center', gap: unit(8)},
    title: {color: colors.ink},
    prompt: {color: colors.mute},
    challenge: {color: 'black'},
    close: {marginTop: unit(20)},
  });
