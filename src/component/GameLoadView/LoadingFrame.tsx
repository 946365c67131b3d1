import React, {useState, type ReactNode} from 'react';
import {StatusBar, StyleSheet, useWindowDimensions, View} from 'react-native';
import {isHdMode} from '#/common/ScreenUtils';

/** White all over the screen, and empty until the phone has turned to the game's side. */
export function LoadingFrame({isLandscape, children}: {isLandscape: boolean; children: ReactNode}) {
  const window = useWindowDimensions();
  const [first] = useState(window);
  // After any change: some phones turn in more than one step.
  const isReady = isHdMode() || window.width > window.height === isLandscape || window !== first;
  return (
    <View style={styles.layer}>
      {isReady && (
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
