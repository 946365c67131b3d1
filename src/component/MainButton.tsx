import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from './StyledText/HBase';
import {TouchableScale, type TouchableScaleProps} from './TouchableScale';

type Props = Pick<TouchableScaleProps, 'disabled' | 'onPress' | 'sensorsdataparams' | 'style'> & {
  label: ReactNode;
  /** A yellow deep enough for white letters. */
  isDeep?: boolean;
  /** In units of the portrait design; all else grows with it. */
  height?: number;
};

/** The one yellow button of a page, as wide as its place. */
export function MainButton({label, isDeep = false, height = 54, ...touch}: Props) {
  const styles = makeStyles(scaleSize_portrait(height), isDeep);
  return (
    <TouchableScale accessibilityRole="button" activeScale={0.95} {...touch}>
      <View style={[styles.base, touch.disabled && styles.disabled]}>
        <View style={styles.face}>
          <View style={styles.shine} />
          {typeof label === 'string' ? <HBase style={styles.label}>{label}</HBase> : label}
        </View>
      </View>
    </TouchableScale>
  );
}

const makeStyles = (height: number, isDeep: boolean) =>
  StyleSheet.create({
    base: {
      height,
      paddingBottom: height * 0.085,
      borderRadius: height / 2,
      backgroundColor: isDeep ? '#ef8f00' : colors.yellowEdge,
    },
    disabled: {opacity: 0.6},
    face: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: height / 2,
      backgroundColor: isDeep ? '#ffb60f' : colors.yellow,
    },
    shine: {
      position: 'absolute',
      top: height * 0.07,
      left: height * 0.45,
      right: height * 0.45,
      height: height * 0.055,
      borderRadius: height,
      backgroundColor: 'rgba(255, 255, 255, 0.35)',
    },
    label: {fontSize: height * 0.36, lineHeight: height * 0.5, color: colors.ink},
  });
