import React, {useCallback, useState, type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {CustomizeModal as Layer} from '../../common/CustomizeModal';
import {useSyncedRef} from '#/hooks/useSyncedRef';

interface Props {
  visible?: boolean;
  /**
   * In place of `visible`: backdrop and content lie beside each other, so that the content can move alone. What was
   * shown once stays until the shell is unmounted.
   */
  animatableVisibility?: boolean;
  /** For the hardware back key; without it the key goes to whoever is next. */
  onRequestClose?: () => void;
  /** Style of the backdrop; ignored with `animatableVisibility`. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** The shell of popups, dialogs and overlays, over the views that precede it in the same screen. */
export function CustomizeModal({visible = false, animatableVisibility, onRequestClose, style, children}: Props) {
  const [shown, setShown] = useState(false);
  if (animatableVisibility && !shown) setShown(true);

  // Stable across renders: a new callback would give this modal the back key ahead of those opened after it.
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
