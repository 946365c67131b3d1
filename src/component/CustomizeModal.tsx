import React, {useCallback, useState, type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {CustomizeModal as Layer} from '../../common/CustomizeModal';
import {useSyncedRef} from '#/hooks/useSyncedRef';

interface Props {
  visible?: boolean;
  /**
   * Replaces `visible` if the content has its own animation: the backdrop is then a sibling of the content, not its
   * parent. Once shown, both stay until the modal unmounts.
   */
  animatableVisibility?: boolean;
  /** Handles the hardware back key. If absent, the next handler gets it. */
  onRequestClose?: () => void;
  /** Style of the backdrop; ignored with `animatableVisibility`. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The shell of popups, dialogs and overlays. It covers the views before it in the same screen. */
export function CustomizeModal({visible = false, animatableVisibility, onRequestClose, style, children}: Props) {
  const [shown, setShown] = useState(false);
  if (animatableVisibility && !shown) setShown(true);

  // Stable across renders: a new callback would be called before those of modals that opened later.
  const latestClose = useSyncedRef(onRequestClose);
  const close = useCallback(() => latestClose.current?.(), [latestClose]);
  const onBack = onRequestClose && (visible || animatableVisibility) ? close : undefined;

  if (animatableVisibility === undefined) {
    return (
      <Layer visible={visible} onRequestClose={onBack} style={style}>
        {children}
      </Layer>
    );
  }
  return (
    <Layer visible={shown} onRequestClose={onBack} style={styles.layer}>
      <View style={styles.backdrop} />
      <View>{children}</View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  layer: {zIndex: 1, backgroundColor: 'transparent'},
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.6)'},
});
