import React, {type ReactNode} from 'react';
import {StatusBar, StyleSheet, View} from 'react-native';
import {useHasTurned} from '#/common/ScreenUtils';

/** Covers the screen in white, and stays empty until the phone has turned to the game's orientation. */
export function LoadingFrame({children}: {children: ReactNode}) {
  return (
    <View style={styles.layer}>
      {useHasTurned() && (
        <>
          <StatusBar hidden />
          {children}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.99)',
  },
});
