import React, {useEffect, type ReactNode} from 'react';
import {BackHandler, StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';

type Props = {
  visible: boolean;
  /** Handles the hardware back key. If absent, the next handler gets it. */
  onRequestClose?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A layer over the views that precede it within the screen; later siblings can cover it. */
export function CustomizeModal({visible, onRequestClose, style, children}: Props) {
  useEffect(() => {
    if (!visible || !onRequestClose) return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      onRequestClose();
      return true;
    });
    return () => subscription.remove();
  }, [visible, onRequestClose]);

  // A transparent layer would be flattened away on a phone, and let touches through.
  return (
    visible && (
      <View collapsable={false} style={[styles.layer, style]}>
        {children}
      </View>
    )
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
});
