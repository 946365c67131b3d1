import React from 'react';
import {StyleSheet, View} from 'react-native';
import {platform} from '../../../common/platform';
import {CocosView} from '#/component/Cocos';
import {DebugOverlayEntry} from '#/component/DebugOverlayEntry';
import {useTestersTools} from '#/managers/env/testersTools';
import {useHarmonyCocosStore} from '#/state/harmonyCocos';

/** On HarmonyOS the engine lies over the whole app, seen only while a game is ready. */
export function CocosPageOverlay() {
  const {showingHarmonyCocos, isCovered} = useHarmonyCocosStore();
  const hasTestersTools = useTestersTools();
  if (platform.name !== 'harmony') return null;
  const isSeen = showingHarmonyCocos && !isCovered;
  const alpha = isSeen ? 1 : 0;
  const touches = {pointerEvents: isSeen ? 'auto' : 'none'} as const;
  return (
    <View style={[StyleSheet.absoluteFill, touches, {opacity: alpha, zIndex: alpha - 1}]}>
      <CocosView alpha={alpha} style={[StyleSheet.absoluteFill, touches]} />
      {isSeen && hasTestersTools && <DebugOverlayEntry />}
    </View>
  );
}
