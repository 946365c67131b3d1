import React, {type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';

/** Dims the screen below the dialog and centres a card over it. */
export const DimmedPage = ({opacity = 0.5, children}: {opacity?: number; children: ReactNode}) => (
  <View style={[styles.page, {backgroundColor: `rgba(0, 0, 0, ${opacity})`}]}>
    <FocusAwareStatusBar translucent backgroundColor="transparent" barStyle="light-content" />
    {children}
  </View>
);

const styles = StyleSheet.create({page: {flex: 1, alignItems: 'center', justifyContent: 'center'}});
