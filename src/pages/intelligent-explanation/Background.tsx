import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {colors} from '#/common/theme';

/** Behind the pages that explain formulas. */
export const Background = memo(function Background() {
  return <View style={[StyleSheet.absoluteFill, {backgroundColor: colors.violet}]} />;
});
