import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H20} from '#/component';

interface Props {
  header?: ReactNode;
  title: string;
  text: string;
  textAlign: 'center' | 'left';
  /** The buttons. */
  children: ReactNode;
}

/** The card of the prompts that lead to a system setting. */
export function SettingCard({header, title, text, textAlign, children}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.card}>
      {header}
      <H20 style={styles.title}>{title}</H20>
      <H15 style={[styles.text, {textAlign}]}>{text}</H15>
      <View style={styles.buttons}>{children}</View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {width: scale(310), alignItems: 'center', borderRadius: scale(10), backgroundColor: colors.white},
    title: {marginTop: scale(25), color: colors.ink},
    text: {marginTop: scale(20), marginHorizontal: scale(42), lineHeight: scale(23), color: 'rgba(78, 84, 102, 0.8)'},
    buttons: {flexDirection: 'row', gap: scale(15), marginVertical: scale(30)},
  });
