/*
 * Draws a one-line label in a rounded, coloured box, with a rotated square behind the text whose
 * protruding corner forms the tail.
 */
import React from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {HBase} from '#/component/StyledText/HBase';

type Props = {
  text: string;
  color: string;
  /** Font size in points; everything else scales with it. */
  size: number;
  /** The side of the tail. */
  tail: 'left' | 'down';
  style?: StyleProp<ViewStyle>;
};

/** A speech bubble with a short white text. */
export function Bubble({text, color, size, tail, style}: Props) {
  const side = size * 0.7;
  const corner = {width: side, height: side, borderRadius: size * 0.15, backgroundColor: color};
  // The square is shifted outwards by 36% of its side: at size 20 its side is 14 and the shift
  // 5.04. Turned by 45 degrees, its rounded corner then reaches about 6.7 beyond the body.
  const place = tail === 'left' ? {left: -side * 0.36} : {bottom: -side * 0.36, left: size * 1.4};
  const body = {height: size * 1.9, borderRadius: size, paddingHorizontal: size * 0.8, backgroundColor: color};
  return (
    <View style={[styles.body, body, style]}>
      <View style={[styles.tail, corner, place]} />
      <HBase numberOfLines={1} style={[styles.text, {fontSize: size, lineHeight: size * 1.35}]}>
        {text}
      </HBase>
    </View>
  );
}

const styles = StyleSheet.create({
  body: {justifyContent: 'center'},
  tail: {position: 'absolute', transform: [{rotate: '45deg'}]},
  text: {color: 'white'},
});
