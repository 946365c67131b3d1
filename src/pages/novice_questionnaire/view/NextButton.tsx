import React from 'react';
import {StyleSheet, type TextStyle, type ViewStyle} from 'react-native';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';
import {Strings} from '#/resource/Strings';

type Props = {look: {button: ViewStyle; label: TextStyle}; disabled: boolean; onPress: () => void};

export function NextButton({look, disabled, onPress}: Props) {
  return (
    <TouchableScale
      activeScale={0.98}
      activeOpacity={0.8}
      disabled={disabled}
      style={[styles.button, look.button, disabled ? styles.resting : styles.ready]}
      onPress={onPress}
    >
      <HBase style={[styles.label, look.label]}>{Strings.next_step}</HBase>
    </TouchableScale>
  );
}

const styles = StyleSheet.create({
  button: {alignSelf: 'center', alignItems: 'center', justifyContent: 'center'},
  resting: {backgroundColor: colors.mist},
  ready: {backgroundColor: colors.lilac, boxShadow: '0 4px 0 #745de6'},
  label: {color: colors.white},
});
