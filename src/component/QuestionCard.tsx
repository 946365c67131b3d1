import React, {type ReactNode} from 'react';
import {ActivityIndicator, StyleSheet, View} from 'react-native';
import {noop} from 'es-toolkit';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CustomizeModal} from './CustomizeModal';
import {H15, H17, H20} from './StyledText';
import {TouchableScale} from './TouchableScale';

type Props = {
  title: string;
  text?: string;
  children?: ReactNode;
  cancelLabel: string;
  confirmLabel: string;
  cancel: () => void;
  confirm: () => void;
  /** Handles the back key, if the left button does more than cancel. */
  close?: () => void;
  /** Disables both buttons, and shows a spinner in the right one. */
  isBusy?: boolean;
};

/** A card with a question and two buttons, over the dimmed page. */
export function QuestionCard({title, text, children, cancelLabel, confirmLabel, isBusy = false, ...on}: Props) {
  const {cancel, confirm, close = cancel} = on;
  const styles = useStyleSheet(makeStyles);
  const button = {activeScale: 0.95, disabled: isBusy} as const;
  return (
    <CustomizeModal visible style={styles.layer} onRequestClose={isBusy ? noop : close}>
      <View style={styles.card}>
        <H20 accessibilityRole="header" style={styles.title}>
          {title}
        </H20>
        {text && <H15 style={styles.text}>{text}</H15>}
        {children}
        <View style={styles.buttons}>
          <TouchableScale {...button} style={[styles.button, styles.cancel]} onPress={cancel}>
            <H17 style={styles.label}>{cancelLabel}</H17>
          </TouchableScale>
          <TouchableScale {...button} style={[styles.button, styles.confirm, isBusy && styles.busy]} onPress={confirm}>
            {isBusy ? <ActivityIndicator color={colors.white} /> : <H17 style={styles.label}>{confirmLabel}</H17>}
          </TouchableScale>
        </View>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    layer: {backgroundColor: 'rgba(0, 0, 0, 0.5)'},
    card: {
      width: scaleSize(315, 440),
      alignItems: 'center',
      padding: scaleSize(24, 30),
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
    title: {textAlign: 'center', color: 'black'},
    text: {marginTop: scaleSize(12), lineHeight: scaleSize(22, 26), textAlign: 'center', color: colors.mute},
    buttons: {alignSelf: 'stretch', flexDirection: 'row', gap: scaleSize(14), marginTop: scaleSize(24)},
    button: {flex: 1, height: scaleSize(48, 58), alignItems: 'center', justifyContent: 'center', borderRadius: 100},
    cancel: {backgroundColor: colors.cloud},
    confirm: {backgroundColor: colors.yellow},
    busy: {opacity: 0.5},
    label: {color: colors.ink},
  });
