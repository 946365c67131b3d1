import React from 'react';
import {StyleSheet, View} from 'react-native';
import {colors} from '#/common/theme';
import {ErrorView} from '#/component/NetworkRequestWrapper/views/ErrorView';

/** In place of a parents' page that did not load. */
export const PageError = ({reload}: {reload: () => void}) => (
  <View style={styles.cover}>
    <ErrorView tintStyle="black" refetch={reload} />
  </View>
);

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white},
});
