/*
 * Draws the sign-out button as a white card of its own and leaves the action to the caller.
 */
import React from 'react';
import {StyleSheet, TouchableOpacity} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Strings} from '#/resource/Strings';
import {useTexts} from './Row';

export function SignOutButton({onPress}: {onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  // The same sizes as the rows, but the bare text component, so the red needs no ink color to
  // override.
  const {Label} = useTexts();
  return (
    <TouchableOpacity accessibilityRole="button" activeOpacity={0.6} style={styles.button} onPress={onPress}>
      <Label style={styles.label}>{Strings.login_sign_out}</Label>
    </TouchableOpacity>
  );
}

/**
 * The corner radius matches that of the cards of rows.
 */
const makeStyles = () =>
  StyleSheet.create({
    button: {
      height: scaleSize(54),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
    label: {color: colors.deepRed},
  });
