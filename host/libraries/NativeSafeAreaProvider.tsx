import React, {useEffect, type ReactNode} from 'react';
import {View, type StyleProp, type ViewStyle} from 'react-native';
import type {Metrics} from 'react-native-safe-area-context';
import {device} from './device';

const measure = (): Metrics => ({insets: device.insets, frame: {x: 0, y: 0, ...device.size}});

export const initialWindowMetrics = measure();
export const initialWindowSafeAreaInsets = initialWindowMetrics.insets;

type Props = {
  children: ReactNode;
  style?: StyleProp<ViewStyle>;
  onInsetsChange(event: {nativeEvent: Metrics}): void;
};

/** The insets of the phone around the app; a browser's own are always 0. */
export function NativeSafeAreaProvider({children, style, onInsetsChange}: Props) {
  useEffect(() => {
    let known = '';
    // Calls only for new insets: each call is a state update, and React keeps it until the provider renders again.
    const tell = () => {
      const metrics = measure();
      const now = JSON.stringify(metrics);
      if (now === known) return;
      known = now;
      onInsetsChange({nativeEvent: metrics});
    };
    tell();
    return device.watch(tell);
  }, [onInsetsChange]);
  return <View style={style}>{children}</View>;
}
