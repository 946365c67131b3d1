import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from './Glyph';
import {TouchableScale} from './TouchableScale';

type Props = {isTicked: boolean; label: string; onPress(): void};

/** A small round checkbox with a touch area large enough for a finger. */
export function TickBox({isTicked, label, onPress}: Props) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={isTicked}
      activeScale={0.85}
      style={styles.reach}
      onPress={onPress}
    >
      <View style={[styles.ring, isTicked && styles.ticked]}>
        {isTicked && <Glyph name="tick" size={scaleSize_portrait(13)} color={colors.ink} />}
      </View>
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    reach: {
      paddingVertical: scaleSize_portrait(12),
      paddingLeft: scaleSize_portrait(12),
      paddingRight: scaleSize_portrait(7),
    },
    ring: {
      width: scaleSize_portrait(18),
      height: scaleSize_portrait(18),
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: scaleSize_portrait(2),
      borderRadius: scaleSize_portrait(9),
      borderColor: colors.yellow,
    },
    ticked: {backgroundColor: colors.yellow},
  });
