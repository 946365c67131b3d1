import React, {useState, type ReactNode} from 'react';
import {PanResponder, StyleSheet, View, type LayoutChangeEvent} from 'react-native';
import {clamp} from 'es-toolkit';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';

const FULL = 100;
/** In points, before a touch counts as a drag. */
const SLACK = 12;

/** A drag up or down on the right half changes the volume. Taps go through to the player. */
export function VolumeDrag({setVolume, children}: {setVolume: (level: number) => void; children: ReactNode}) {
  const styles = useStyleSheet(makeStyles);
  const [volume, setShownVolume] = useState(FULL);
  const [isDragging, setDragging] = useState(false);
  const [drag] = useState(() => {
    const size = {width: 0, height: 1};
    let level = FULL;
    let start = FULL;
    const stop = () => setDragging(false);
    const {panHandlers} = PanResponder.create({
      onMoveShouldSetPanResponder: (_, {moveX, dx, dy}) =>
        moveX > size.width / 2 && Math.abs(dy) > SLACK && Math.abs(dy) > 2 * Math.abs(dx),
      onPanResponderGrant() {
        start = level;
        setDragging(true);
      },
      onPanResponderMove(_, {dy}) {
        level = clamp(start - (dy / size.height) * FULL, 0, FULL);
        setShownVolume(level);
        setVolume(level);
      },
      onPanResponderRelease: stop,
      onPanResponderTerminate: stop,
    });
    return {...panHandlers, onLayout: ({nativeEvent}: LayoutChangeEvent) => Object.assign(size, nativeEvent.layout)};
  });
  return (
    <View {...drag} style={styles.page}>
      {children}
      {isDragging && (
        <View style={styles.sign}>
          <Glyph name={volume > 0 ? 'sound' : 'mute'} size={unit(24)} color="white" />
          <View style={styles.track}>
            <View style={[styles.level, {width: `${Math.round(volume)}%`}]} />
          </View>
        </View>
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1},
    sign: {
      position: 'absolute',
      top: unit(64),
      alignSelf: 'center',
      flexDirection: 'row',
      alignItems: 'center',
      gap: unit(10),
      paddingHorizontal: unit(14),
      paddingVertical: unit(8),
      borderRadius: unit(20),
      backgroundColor: 'rgba(31, 39, 62, 0.7)',
      pointerEvents: 'none',
    },
    track: {width: unit(120), height: unit(6), borderRadius: unit(3), backgroundColor: 'rgba(255, 255, 255, 0.3)'},
    level: {height: '100%', borderRadius: unit(3), backgroundColor: colors.yellow},
  });
