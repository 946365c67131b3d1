import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';
import {sizeOf, veil} from './look';

type Props = {label: string; onPress(): void};

const beat: Keyframe[] = [{transform: [{scale: 1}]}, {transform: [{scale: 1.08}]}];

/** Button to the next step, pale while it is disabled. */
export function ArrowButton({label, disabled, onPress}: Props & {disabled: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const arrow = pictures[disabled ? 'phone_login_next_off' : 'phone_login_next'];
  const picture = <Image source={arrow.source} style={sizeOf(arrow)} />;
  return (
    <TouchableScale
      accessibilityLabel={label}
      disabled={disabled}
      activeScale={0.9}
      style={styles.arrow}
      onPress={onPress}
    >
      {disabled ? (
        picture
      ) : (
        <Keyframes frames={beat} duration={650} loop="alternate">
          {picture}
        </Keyframes>
      )}
    </TouchableScale>
  );
}

/** Button in an upper corner: "back" on the left, "close" on the right. */
export function CornerButton({sign, label, onPress}: Props & {sign: 'back' | 'close'}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      accessibilityLabel={label}
      activeScale={0.88}
      style={[styles.corner, sign === 'close' && styles.right]}
      onPress={onPress}
    >
      <View style={styles.disc}>
        <Glyph name={sign} size={unit(20)} color={colors.white} />
      </View>
    </TouchableScale>
  );
}

export function PillButton({label, isAtRight, onPress}: Props & {isAtRight?: boolean}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale activeScale={0.93} style={[styles.corner, isAtRight && styles.right]} onPress={onPress}>
      <View style={[styles.disc, styles.pill]}>
        <H14 style={styles.label}>{label}</H14>
      </View>
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    arrow: {alignSelf: 'center', marginTop: unit(18)},
    corner: {padding: unit(6)},
    right: {marginLeft: 'auto'},
    disc: {
      minWidth: unit(34),
      height: unit(34),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(17),
      backgroundColor: veil(0.16),
    },
    pill: {paddingHorizontal: unit(18)},
    label: {color: colors.white},
  });
