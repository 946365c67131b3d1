import React from 'react';
import {StyleSheet, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {byLang} from '#/utils';
import {Glyph} from '../Glyph';
import {TouchableScale} from '../TouchableScale';

/** The close button in the upper right corner of a gate's card or page. */
export function CornerClose({style, onPress}: {style?: StyleProp<ViewStyle>; onPress(): void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      accessibilityLabel={byLang('关闭', 'Close')}
      activeScale={0.9}
      hitSlop={unit(8)}
      style={[styles.button, style]}
      onPress={onPress}
    >
      <Glyph name="close" size={unit(16)} color={colors.body} />
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    button: {
      position: 'absolute',
      top: unit(12),
      right: unit(12),
      width: unit(30),
      height: unit(30),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(15),
      backgroundColor: 'rgba(0, 0, 0, 0.07)',
    },
  });
