import React, {memo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import type {GlyphName} from '#/resource/glyphs';
import {byLang} from '#/utils';
import {getConfirmString} from '../data/ExplainManager';
import {KeyboardItem, type KeyHandlers, type KeyInfo} from './KeyboardItem';

/** What the keys without a text send. */
export const Command = {left: 0, right: 1, delete: 6} as const;

const digit = (text: string): KeyInfo => ({text, backgroundColor: colors.white});
export const signKey = (text: string, img: GlyphName, size = 26): KeyInfo => ({
  text,
  img,
  size,
  color: colors.night,
  backgroundColor: '#d8cfff',
});
const command = (index: number, img: GlyphName, label: string): KeyInfo => ({
  index,
  img,
  label,
  size: 28,
  color: colors.white,
  backgroundColor: colors.lilac,
});

/** By column, from top to bottom. */
const makeKeys = (): KeyInfo[][] => [
  [signKey('(', 'openRound'), digit('7'), digit('4'), digit('1'), digit('.')],
  [signKey(')', 'closeRound'), digit('8'), digit('5'), digit('2'), digit('0')],
  [signKey('[', 'openSquare'), digit('9'), digit('6'), digit('3'), signKey('=', 'equals')],
  [
    signKey(']', 'closeSquare'),
    signKey('÷', 'divide'),
    signKey('×', 'close'),
    signKey('-', 'minus'),
    signKey('+', 'plus'),
  ],
  [
    command(Command.delete, 'backspace', byLang('删除', 'Delete')),
    command(Command.left, 'back', byLang('左移', 'Left')),
    command(Command.right, 'right', byLang('右移', 'Right')),
    {text: getConfirmString(), label: byLang('确定', 'OK'), backgroundColor: colors.violet},
  ],
];

/** The grid of keys. */
export const KeyboardCon = memo(function KeyboardCon(handlers: KeyHandlers) {
  const styles = useStyleSheet(makeStyles);
  const [columns] = useState(makeKeys);
  return (
    <View style={styles.grid}>
      {columns.map((keys, column) => (
        <View key={column} style={styles.column}>
          {keys.map((itemInfo, row) => (
            <KeyboardItem key={row} itemInfo={itemInfo} {...handlers} />
          ))}
        </View>
      ))}
    </View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    // Balances the right margin of the keys.
    grid: {flexDirection: 'row', alignSelf: 'center', marginLeft: scaleSize(6)},
    column: {justifyContent: 'space-between'},
  });
