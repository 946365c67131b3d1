import React, {type ReactNode} from 'react';
import {StatusBar, StyleSheet, View} from 'react-native';
import {useHasTurned} from '#/common/ScreenUtils';

/** White all over the screen, and empty until the phone has turned to the game's side. */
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
