import React, {memo, useEffect, useRef, useState} from 'react';
import {Pressable, StyleSheet, View, type TextStyle} from 'react-native';
import {platform} from '../../../../common/platform';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import type {GlyphName} from '#/resource/glyphs';
import {getConfirmString} from '../data/ExplainManager';

/** In ms. */
const REPEAT = 100;

export interface KeyInfo {
  /** Sent by the key. */
  text?: string;
  /** Shown in place of the text. */
  img?: GlyphName;
  /** Sent by a key without a text, again and again while it is held. */
  index?: number;
  /** Name of a key that shows no readable text. */
  label?: string;
  size?: number;
  color?: string;
  backgroundColor: string;
}

export interface KeyHandlers {
  pressText(text: string): void;
  pressImg(index: number): void;
  pressConfirm(): void;
}

/** One key. It keeps its first `itemInfo`, and sends when it is released. */
export const KeyboardItem = memo(function KeyboardItem({
  itemInfo,
  pressText,
  pressImg,
  pressConfirm,
}: KeyHandlers & {itemInfo: KeyInfo}) {
  const [{text, img, index = -1, label = text, size = 24, color = '#3e424f', backgroundColor}] = useState(itemInfo);
  const [isClickItem, setClickItem] = useState(false);
  const styles = useStyleSheet(makeStyles);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  useEffect(() => () => clearInterval(timer.current), []);
  const isConfirm = text === getConfirmString();

  function send() {
    if (isConfirm) pressConfirm();
    else if (text === undefined) pressImg(index);
    else pressText(text);
  }

  // A press ends with `onPressOut` and `onPress`, in either order. If the finger slides off the key, only `onPressOut`
  // is called; for a screen reader, only `onPress`.
  const press = useRef<'none' | 'down' | 'sent'>('none');
  function onPressIn() {
    press.current = 'down';
    setClickItem(true);
  }
  function onPressOut() {
    setClickItem(false);
    const isDue = press.current === 'down' && timer.current === undefined;
    press.current = isDue ? 'sent' : 'none';
    clearInterval(timer.current);
    timer.current = undefined;
    if (isDue) send();
  }
  function onPress() {
    const {current} = press;
    press.current = current === 'down' ? 'sent' : 'none';
    if (current !== 'sent') send();
  }
  function repeat() {
    timer.current = setInterval(() => pressImg(index), REPEAT);
  }

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      pressRetentionOffset={0}
      style={[styles.key, isConfirm && styles.confirm, {backgroundColor}]}
      onPressIn={onPressIn}
      onPressOut={onPressOut}
      onPress={onPress}
      onLongPress={text === undefined ? repeat : undefined}
    >
      {img ? (
        <Glyph name={img} size={scaleSize(size)} color={color} />
      ) : (
        <Label text={text ?? ''} style={isConfirm ? styles.confirmLabel : [styles.label, {color}]} />
      )}
      {isClickItem && <View style={styles.pressed} />}
    </Pressable>
  );
});

/** On Android the Chinese label of the confirm key is wrapped by a narrow box instead of its line break. */
function Label({text, style}: {text: string; style: TextStyle | TextStyle[]}) {
  const isStacked = platform.name === 'android' && text.startsWith('确');
  return (
    <HBase style={[style, isStacked && {width: scaleSize(23)}]}>{isStacked ? text.replace('\n', '') : text}</HBase>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    key: {
      width: scaleSize(68, 148),
      height: scaleSize(56),
      marginRight: scaleSize(6),
      marginBottom: scaleSize(6),
      borderRadius: scaleSize(12),
      overflow: 'hidden',
      alignItems: 'center',
      justifyContent: 'center',
    },
    confirm: {height: scaleSize(119)},
    label: {fontSize: scaleSize(33), lineHeight: scaleSize(40), textAlign: 'center'},
    confirmLabel: {fontSize: scaleSize(22), lineHeight: scaleSize(30), color: colors.white, textAlign: 'center'},
    pressed: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0,0,0,0.2)'},
  });
