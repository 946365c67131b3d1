import React, {useEffect, useRef, useState, type ReactNode} from 'react';
import {StyleSheet, View, type GestureResponderEvent} from 'react-native';
import {GestureHandlerRootView} from 'react-native-gesture-handler';
import {ExtraCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

const SIZE = 40;

/** Fills the window and shows where it is touched, when a developer has switched that on. */
export function TouchMarker({children}: {children: ReactNode}) {
  const [isEnabled, setEnabled] = useState(LocalStorageHelper.isTouchPointHighlightEnabled);
  const [point, setPoint] = useState<{x: number; y: number}>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    const readAgain = () => setEnabled(LocalStorageHelper.isTouchPointHighlightEnabled);
    const name = ExtraCond.isTouchPointHighlightEnabled;
    TaskManager.getInstance().registerTask(name, readAgain, {debugName: name});
    return () => {
      TaskManager.getInstance().unregisterTask(name, readAgain);
      clearTimeout(timer.current);
    };
  }, []);

  /** Marks every touch, but never claims it. */
  function mark({nativeEvent: {pageX, pageY}}: GestureResponderEvent) {
    if (LocalStorageHelper.isTouchPointHighlightEnabled) {
      clearTimeout(timer.current);
      setPoint({x: pageX, y: pageY});
      timer.current = setTimeout(() => setPoint(undefined), 1000);
    }
    return false;
  }

  return (
    <GestureHandlerRootView onStartShouldSetResponderCapture={mark}>
      {children}
      {isEnabled && point && (
        <View pointerEvents="none" style={[styles.marker, {left: point.x - SIZE / 2, top: point.y - SIZE / 2}]} />
      )}
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({
  marker: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 1,
    borderColor: 'rgba(255, 255, 255, 0.8)',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
});
