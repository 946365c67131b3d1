import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from './StyledText/HBase';
import {TouchableScale, type TouchableScaleProps} from './TouchableScale';

type Props = Pick<TouchableScaleProps, 'activeScale' | 'disabled' | 'onPress' | 'sensorsdataparams' | 'style'> & {
  label: ReactNode;
  /** A darker yellow, on which white text is readable. */
  isDeep?: boolean;
  /** In units of the portrait design; everything else scales with it. */
  height?: number;
};

/** The yellow main button of a page, as wide as its parent. */
export function MainButton({label, isDeep = false, height = 54, ...touch}: Props) {
  const size = scaleSize_portrait(height);
  const borderRadius = size / 2;
  const base = {height: size, paddingBottom: size * 0.085, borderRadius};
  const shine = {top: size * 0.07, left: size * 0.45, right: size * 0.45, height: size * 0.055, borderRadius: size};
  const font = {fontSize: size * 0.36, lineHeight: size * 0.5};
  return (
    <TouchableScale activeScale={0.95} {...touch}>
      <View style={[isDeep ? styles.deepEdge : styles.edge, base, touch.disabled && styles.disabled]}>
        <View style={[styles.face, isDeep && styles.deepFace, {borderRadius}]}>
          <View style={[styles.shine, shine]} />
          {typeof label === 'string' ? (
            <HBase allowFontScaling={false} style={[styles.label, font]}>
              {label}
            </HBase>
          ) : (
            label
          )}
        </View>
      </View>
    </TouchableScale>
  );
}

const styles = StyleSheet.create({
  edge: {backgroundColor: colors.yellowEdge},
  deepEdge: {backgroundColor: '#ef8f00'},
  disabled: {opacity: 0.6},
  face: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.yellow},
  deepFace: {backgroundColor: '#ffb60f'},
  shine: {position: 'absolute', backgroundColor: 'rgba(255, 255, 255, 0.35)'},
  label: {color: colors.ink},
});
