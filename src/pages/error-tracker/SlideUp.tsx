import React, {type ReactNode} from 'react';
import {Pressable, StyleSheet} from 'react-native';
import Reanimated, {SlideInDown, SlideOutDown} from 'react-native-reanimated';
import {CustomizeModal} from '#/component/CustomizeModal';

type Props = {
  /** For the back key. */
  onClose(): void;
  /** A tap beside the content. */
  onBackdropPress?(): void;
  /** At the lower edge, in place of the middle. */
  isSheet?: boolean;
  children: ReactNode;
};

/** Dims the whole page under what slides in from below. */
export function SlideUp({onClose, onBackdropPress, isSheet = false, children}: Props) {
  return (
    <CustomizeModal visible onRequestClose={onClose} style={[styles.layer, isSheet && styles.low]}>
      <Pressable accessible={false} style={StyleSheet.absoluteFill} onPress={onBackdropPress} />
      <Reanimated.View entering={SlideInDown} exiting={SlideOutDown} style={styles.content}>
        {children}
      </Reanimated.View>
    </CustomizeModal>
  );
}

const styles = StyleSheet.create({
  layer: {zIndex: 1, backgroundColor: 'rgba(0, 0, 0, 0.7)'},
  // Touches beside the children reach the backdrop.
  content: {pointerEvents: 'box-none'},
  low: {justifyContent: 'flex-end'},
});
