import React from 'react';
import {StyleSheet, View} from 'react-native';
import {chunk} from 'es-toolkit';
import {scaleSize_portrait as unit} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {Glyph} from '../Glyph';
import {SolidButton} from '../SolidButton';
import {TouchableScale} from '../TouchableScale';

export const ERASE_KEY = 'x';
export const ONE_TO_NINE = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];
export const ZERO_TO_NINE = ['0', ...ONE_TO_NINE];
/** In rows of three, as on a phone: the blank key keeps "0" under "8". */
export const PHONE_KEYS = [...ONE_TO_NINE, '', '0', ERASE_KEY];

export type KeyLook = {face: string; base: string; label: string};
export const keyLooks = {
  plain: {face: colors.cloud, base: colors.cloudEdge, label: colors.ink},
  violet: {face: colors.violet, base: colors.night, label: colors.white},
} satisfies Record<string, KeyLook>;

/** In design units. `depth` is how far a key sinks when it is pressed. */
type KeySize = {width: number; height: number; depth: number; radius: number};

/** "delete" takes back one digit, "reset" all of them. */
type Erase = 'delete' | 'reset';

type Props = {
  /** Labels in display order: a digit, `ERASE_KEY`, or "" for a gap. A short last row is centred. */
  keys: readonly string[];
  columns: number;
  size: KeySize;
  /** In design units. */
  gap: {row: number; column: number};
  erase?: Erase;
  lookOf(digit: string): KeyLook;
  onKey(key: string): void;
};

/** The keys of a parent gate. */
export function Keypad({keys, columns, size, gap, erase = 'delete', lookOf, onKey}: Props) {
  function renderKey(key: string) {
    if (!key) return <View key={key} style={{width: unit(size.width)}} />;
    if (key === ERASE_KEY) return <EraseKey key={key} erase={erase} size={size} onPress={() => onKey(key)} />;
    const {face, base, label} = lookOf(key);
    return (
      <SolidButton
        key={key}
        text={key}
        width={unit(size.width)}
        height={unit(size.height)}
        offetY={unit(size.depth)}
        foregroundColor={face}
        backgroundColor={base}
        textStyle={{fontSize: unit(26), color: label}}
        style={{borderRadius: unit(size.radius)}}
        onPress={() => onKey(key)}
      />
    );
  }
  return (
    <View style={{gap: unit(gap.row)}}>
      {chunk(keys, columns).map(row => (
        <View key={row.join()} style={[styles.row, {height: unit(size.height), gap: unit(gap.column)}]}>
          {row.map(renderKey)}
        </View>
      ))}
    </View>
  );
}

type EraseProps = {erase: Erase; size: Pick<KeySize, 'width' | 'height'>; onPress(): void};

export function EraseKey({erase, size, onPress}: EraseProps) {
  const isReset = erase === 'reset';
  return (
    <TouchableScale
      accessibilityLabel={isReset ? byLang('重新输入', 'Start again') : Strings.delete}
      activeScale={isReset ? 1 : 0.9}
      style={[styles.erase, {width: unit(size.width), height: unit(size.height)}]}
      onPress={onPress}
    >
      <Glyph name={isReset ? 'refresh' : 'backspace'} size={unit(30)} color={colors.mute} />
    </TouchableScale>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'center'},
  erase: {alignItems: 'center', justifyContent: 'center'},
});
