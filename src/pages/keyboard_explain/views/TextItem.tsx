import React, {memo, useRef, type Ref} from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {HBase} from '#/component/StyledText/HBase';

/** The first frame is visible, because it is the one shown with reduced motion. */
const blink: Keyframe[] = [
  {at: 0, opacity: 1},
  {at: 0.2, opacity: 1},
  {at: 0.5, opacity: 0},
  {at: 0.7, opacity: 0},
  {at: 1, opacity: 1},
];
const CYCLE = 1000;

/** A space alone would have no width. */
const SPACE = '\u00a0';

interface Props {
  inputText: string;
  itemIndex: number;
  /** Index of the item in the same list that has the cursor at its right. */
  cursorIndex: number;
  /** For a character of a fraction: the cursor's item in the formula, and the fraction's own index there. */
  outerCursorIndex?: number;
  outerItemIndex?: number;
  onClickTextItem(x: number, itemIndex: number): void;
  /** Closes an empty pair of brackets, which would look like a zero without extra space. */
  closesBlank?: boolean;
  color?: string;
  /** Gets the cursor while this item shows it. */
  cursorRef?: Ref<View>;
}

/** One key's text in the formula that is typed, or one character of its fractions. */
export const TextItem = memo(function TextItem({
  inputText,
  itemIndex,
  cursorIndex,
  outerCursorIndex,
  outerItemIndex,
  onClickTextItem,
  closesBlank = false,
  color = colors.white,
  cursorRef,
}: Props) {
  const styles = useStyleSheet(makeStyles);
  const view = useRef<View>(null);
  const hasCursor = itemIndex === cursorIndex && outerItemIndex === outerCursorIndex;
  return (
    <Pressable
      ref={view}
      accessible={false}
      style={[styles.item, closesBlank && styles.blank]}
      onPress={() => view.current?.measureInWindow(x => onClickTextItem(x, itemIndex))}
    >
      <HBase style={[styles.text, {color}]}>{inputText === ' ' ? SPACE : inputText}</HBase>
      <View
        ref={hasCursor ? cursorRef : undefined}
        testID={hasCursor ? 'cursor' : undefined}
        style={[styles.cursor, {opacity: hasCursor ? 1 : 0}]}
      >
        <Keyframes
          loop
          frames={blink}
          duration={CYCLE}
          delay={-CYCLE / 2}
          easing="linear"
          style={[StyleSheet.absoluteFill, {backgroundColor: color}]}
        />
      </View>
    </Pressable>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    item: {height: scaleSize(27), justifyContent: 'center'},
    blank: {paddingLeft: scaleSize(8)},
    // An empty text is a line high on a phone, but not in a browser.
    text: {height: scaleSize(24), fontSize: scaleSize(18), lineHeight: scaleSize(24)},
    cursor: {position: 'absolute', right: -scaleSize(2), top: 0, bottom: 0, width: scaleSize(2), pointerEvents: 'none'},
  });
