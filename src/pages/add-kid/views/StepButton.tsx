import React from 'react';
import {ActivityIndicator, StyleSheet} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';

type Props = {label: string; isBusy: boolean; disabled?: boolean; onPress: () => void};

/** The button at the foot of a form in steps: in the middle, in HD at the right. */
export function StepButton({label, isBusy, disabled = false, onPress}: Props) {
  const styles = useStyleSheet(makeStyles);
  const isResting = isBusy || disabled;
  return (
    <TouchableScale
      aria-busy={isBusy}
      disabled={isResting}
      style={[styles.button, isResting && styles.resting]}
      onPress={onPress}
    >
      {isBusy ? <ActivityIndicator size="large" color="white" /> : <HBase style={styles.label}>{label}</HBase>}
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    button: {
      width: scaleSize(250),
      height: scaleSize(55),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(15),
      backgroundColor: colors.lilac,
      boxShadow: `0 ${scaleSize(5)}px ${scaleSize(7)}px rgba(143, 120, 251, 0.15)`,
      ...(isHdMode() ? {alignSelf: 'flex-end', marginRight: scaleSize(20)} : {alignSelf: 'center'}),
    },
    resting: {opacity: 0.3},
    label: {fontSize: scaleSize(18, 30), color: colors.white},
  });
