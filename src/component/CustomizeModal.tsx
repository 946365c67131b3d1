import React, {useCallback, useState, type ReactNode} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {CustomizeModal as Layer} from '../../common/CustomizeModal';
import {useDimensions} from '#/common/ScreenUtils';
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
  /**
   * For content of a fixed size: shrinks it if the window is too low, such as on a phone that has turned since the modal
   * opened. Heights in per cent have no effect in it. Always on with `animatableVisibility`.
   */
  isFitted?: boolean;
  /** Style of the backdrop; ignored with `animatableVisibility`. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

function Fitted({children}: Pick<Props, 'children'>) {
  const {height} = useDimensions();
  const [contentHeight, setContentHeight] = useState(0);
  // Rounded lengths must not count as too high.
  const isTooHigh = contentHeight > height + 1;
  return (
    <View
      onLayout={({nativeEvent}) => setContentHeight(nativeEvent.layout.height)}
      style={[
        styles.fitted,
        // Hidden back faces keep the browser from painting a dark box around the shrunken content.
        isTooHigh && {transform: [{scale: height / contentHeight}], backfaceVisibility: 'hidden'},
      ]}
    >
      {children}
    </View>
  );
}

/** The shell of popups, dialogs and overlays. It covers the views before it in the same screen. */
export function CustomizeModal({
  visible = false,
  animatableVisibility,
  onRequestClose,
  isFitted,
  style,
  children,
}: Props) {
  const [shown, setShown] = useState(false);
  if (animatableVisibility && !shown) setShown(true);

  // Stable across renders: a new callback would be called before those of modals that opened later.
  const latestClose = useSyncedRef(onRequestClose);
  const close = useCallback(() => latestClose.current?.(), [latestClose]);
  const onBack = onRequestClose && (visible || animatableVisibility) ? close : undefined;

  if (animatableVisibility === undefined) {
    return (
      <Layer visible={visible} onRequestClose={onBack} style={style}>
        {isFitted ? <Fitted>{children}</Fitted> : children}
      </Layer>
    );
  }
  return (
    <Layer visible={shown} onRequestClose={onBack} style={styles.layer}>
      <View style={styles.backdrop} />
      <Fitted>
        <View>{children}</View>
      </Fitted>
    </Layer>
  );
}

const styles = StyleSheet.create({
  layer: {zIndex: 1, backgroundColor: 'transparent'},
  // The padding is for what overhangs the content, such as a close button.
  fitted: {width: '100%', minHeight: '100%', alignItems: 'center', justifyContent: 'center', paddingVertical: 16},
  backdrop: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.6)'},
});
