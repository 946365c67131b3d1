import React, {useEffect, useRef, useState} from 'react';
import {Animated, StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle} from 'react-native';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {drumLooks} from './motion';
import {useDeskInput} from './useDeskInput';
import {Wheel} from './Wheel';

type Props<Value> = {
  items: readonly {label: string; value: Value}[];
  /** If no item has this value, the middle stays empty until the wheel is turned. */
  selectedValue?: Value;
  /** Called once the wheel has stopped on a row other than the selected one. */
  onValueChange: (value: Value, index: number) => void;
  /** Called as soon as the wheel starts to turn to a row, which may be the selected one. */
  onTurn?: (value: Value, index: number) => void;
  height: number;
  rowHeight: number;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
  itemStyle?: StyleProp<TextStyle>;
};

const actions = [{name: 'increment'}, {name: 'decrement'}];

/** A drum of texts that the user drags, flings or taps. It always stops with one of them in the middle. */
export function WheelPicker<Value>(props: Props<Value>) {
  const {items, selectedValue, onValueChange, height, rowHeight, accessibilityLabel, style, itemStyle} = props;
  const selected = items.findIndex(({value}) => value === selectedValue);
  const settings = useSyncedRef({
    count: items.length,
    rowHeight,
    onTurn(row: number) {
      const item = items[row];
      if (item) props.onTurn?.(item.value, row);
    },
    onSettle(row: number) {
      const item = items[row];
      if (item && row !== selected) onValueChange(item.value, row);
    },
  });
  const [wheel] = useState(() => new Wheel(selected, settings));
  const view = useRef<View>(null);
  useDeskInput(view, wheel.turnBy);
  useEffect(() => wheel.show(selected), [wheel, selected]);
  useEffect(() => () => wheel.stop(), [wheel]);

  function lookOf(row: number) {
    const {positions, opacities, shifts, heights} = drumLooks(row, rowHeight, height / 2);
    const along = (outputRange: number[]) =>
      wheel.position.interpolate({inputRange: positions, outputRange, extrapolate: 'clamp'});
    return {
      top: (height - rowHeight) / 2,
      height: rowHeight,
      opacity: along(opacities),
      transform: [{translateY: along(shifts)}, {scaleY: along(heights)}],
    };
  }

  return (
    <View
      ref={view}
      accessible
      tabIndex={0}
      accessibilityRole="adjustable"
      accessibilityLabel={accessibilityLabel}
      aria-valuetext={items[selected]?.label}
      accessibilityActions={actions}
      onAccessibilityAction={({nativeEvent}) => wheel.turnBy(nativeEvent.actionName === 'increment' ? 1 : -1)}
      style={[styles.wheel, style, {height}]}
      {...wheel.handlers}
    >
      {items.map(({label}, row) => (
        <Animated.View key={row} style={[styles.row, lookOf(row)]} onStartShouldSetResponder={() => wheel.touch(row)}>
          <Text numberOfLines={1} style={[styles.label, itemStyle]}>
            {label}
          </Text>
        </Animated.View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  wheel: {overflow: 'hidden', cursor: 'pointer'},
  row: {position: 'absolute', left: 0, right: 0, justifyContent: 'center'},
  label: {textAlign: 'center', userSelect: 'none'},
});
