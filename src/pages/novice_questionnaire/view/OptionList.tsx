import React, {useState, type ReactNode} from 'react';
import {ScrollView, StyleSheet, View, type ViewStyle} from 'react-native';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import type {TouchableScaleProps} from '#/component/TouchableScale';
import {fittingGap} from '../style/fittingGap';
import {Entrance} from './Entrance';

type OptionLook = {
  row: ViewStyle & {height: number};
  plain: ViewStyle;
  selected: ViewStyle;
  /** The gap between two rows, if there is room for it. */
  gap: number;
};

type RowProps = TouchableScaleProps & {look: OptionLook; isSelected: boolean};

const popping: Keyframe[] = [0.3, 1.2, 1].map(scale => ({transform: [{scale}]}));

/** One answer. It gets the colours of a selected one as soon as it is touched. */
export function OptionRow({look, isSelected, children, ...rest}: RowProps) {
  const [isPressed, setPressed] = useState(false);
  const side = 0.44 * look.row.height;
  return (
    <View style={styles.holder}>
      <TouchableScale
        {...rest}
        aria-selected={isSelected}
        style={[styles.row, look.row, isSelected || isPressed ? look.selected : look.plain]}
        onPressIn={() => setPressed(true)}
        onPressOut={() => setPressed(false)}
      >
        {children}
      </TouchableScale>
      {isSelected && (
        <Keyframes frames={popping} duration={260} style={[styles.tick, {width: side, height: side, right: -side / 2}]}>
          <Glyph name="tick" size={0.7 * side} color={colors.white} />
        </Keyframes>
      )}
    </View>
  );
}

type ListProps = {
  look: Pick<OptionLook, 'gap'> & {row: {height: number}};
  /** Room above the first row. */
  above: number;
  children: ReactNode[];
};

export function OptionList({look, above, children}: ListProps) {
  const [height, setHeight] = useState(Infinity);
  // Part of the space above is inside the list, for content that extends above the first row.
  const edge = 0.6 * look.gap;
  const gap = fittingGap(height - edge, children.length, look.row.height, look.gap);
  return (
    <ScrollView
      style={[styles.list, {marginTop: above - edge, marginBottom: edge}]}
      contentContainerStyle={[styles.column, {paddingTop: edge, gap}]}
      alwaysBounceVertical={false}
      // A hidden page has no height.
      onLayout={({nativeEvent: {layout}}) => layout.height > 0 && setHeight(layout.height)}
    >
      {children.map((row, place) => (
        <Entrance key={place} order={place + 1}>
          {row}
        </Entrance>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: {flex: 1, alignSelf: 'stretch'},
  column: {alignItems: 'center'},
  holder: {justifyContent: 'center'},
  row: {alignItems: 'center', justifyContent: 'center'},
  tick: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: '50%',
    backgroundColor: '#786ef0',
    pointerEvents: 'none',
  },
});
