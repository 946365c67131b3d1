import React from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {colors} from '#/common/theme';
import {ErrorView} from '#/component/NetworkRequestWrapper/views/ErrorView';

/** Covers a web view whose page did not load. `style`: for the content of the cover. */
export const PageError = ({reload, style}: {reload: () => void; style?: StyleProp<ViewStyle>}) => (
  <View style={styles.cover}>
    <ErrorView tintStyle="black" refetch={reload} style={style} />
  </View>
);

const styles = StyleSheet.create({
  cover: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.white},
});
