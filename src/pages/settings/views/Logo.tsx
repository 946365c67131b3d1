/*
 * Draws the logo with the app's name below it and passes repeated taps on the picture to the
 * caller. The caller also decides about the red dot, so this view keeps no state and knows nothing
 * of what the mark means.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {APP_NAME_EN, APP_NAME_ZH} from '#/common/Constants';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H17} from '#/component';
import {CrazyClickButton} from '#/component/CrazyClickButton';
import {RedDot} from '#/component/RedDot';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** Five quick taps open the contact to the developers. */
export function Logo({isMarked, onPress}: {isMarked: boolean; onPress: () => void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.place}>
      <CrazyClickButton
        accessibilityRole="button"
        accessibilityLabel="Logo"
        activeOpacity={0.8}
        crazyClickCount={5}
        crazyTime={3000}
        onPress={onPress}
      >
        <Image source={pictures.settings_logo.source} style={styles.logo} />
        {isMarked && <RedDot size={12} offset={-2} />}
      </CrazyClickButton>
      <H17 style={styles.name}>{byLang(APP_NAME_ZH, APP_NAME_EN)}</H17>
    </View>
  );
}

/**
 * A function, so the sizes are computed when `useStyleSheet` calls it and not at load. Width and
 * height of the logo take the same pair of numbers to keep it square.
 */
const makeStyles = () =>
  StyleSheet.create({
    place: {alignItems: 'center', paddingTop: scaleSize(12, 4), paddingBottom: scaleSize(18)},
    logo: {width: scaleSize(64, 72), height: scaleSize(64, 72)},
    name: {marginTop: scaleSize(8), color: colors.ink},
  });
