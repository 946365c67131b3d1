import React from 'react';
import {StyleSheet, View} from 'react-native';
import {useStart} from '#/hooks/useStart';
import {load} from './load';

/** Lies over the screens until the first one is there; the host's launch picture shows through. */
export function AppLoadingPageNew({onLoadingFinish}: {onLoadingFinish: () => void}) {
  useStart(() => load().then(onLoadingFinish));
  return <View style={StyleSheet.absoluteFill} />;
}
