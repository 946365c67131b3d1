/*
 * Builds the family of text components that differ in size and default colour. `member` makes one
 * component per size, and shares with `HBase` the rules for font scaling and empty texts. Unlike
 * `HBase`, these set no line height of their own.
 */
import React, {memo} from 'react';
import {Text, type TextProps, type TextStyle} from 'react-native';
import {appFont} from '#/common/appFont';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {growthOf, roomOf} from './HBase';

/** A text whose font and size are fixed; the caller's style may change all else. */
function member(size: number, defaults: TextStyle) {
  // Made once per size, outside the component, so that renders pass the same function to
  // `useStyleSheet`.
  const makeStyles = () => ({fontFamily: appFont(), fontSize: scaleSize_portrait(size)});
  const Member = memo(function Member({style, ...rest}: TextProps) {
    const fixed = useStyleSheet(makeStyles);
    // Later entries win: the caller's style can replace the colour or the zero height of an empty
    // text, but not font or size.
    return <Text {...growthOf(rest)} {...rest} style={[defaults, roomOf(rest.children, style), style, fixed]} />;
  });
  // Without it, all sizes would show up as `Member` in developer tools.
  Member.displayName = `H${size}`;
  return Member;
}

const plain = {color: '#3c3c43'};
const faint = {color: 'rgba(60, 60, 67, 0.6)'};
const strong = {color: 'rgba(0, 0, 0, 0.85)'};

export const H7 = member(7, plain);
export const H8 = member(8, plain);
export const H9 = member(9, plain);
export const H10 = member(10, plain);
export const H11 = member(11, plain);
/**
 * Leaves out the extra space that Android adds above and below the letters.
 */
export const H12 = member(12, {...faint, includeFontPadding: false});
export const H13 = member(13, faint);
export const H14 = member(14, faint);
export const H15 = member(15, plain);
export const H16 = member(16, plain);
export const H17 = member(17, plain);
export const H18 = member(18, plain);
export const H19 = member(19, plain);
export const H20 = member(20, strong);
export const H21 = member(21, strong);
export const H22 = member(22, strong);
export const H23 = member(23, strong);
export const H24 = member(24, strong);
export const H25 = member(25, strong);
export const H27 = member(27, strong);
export const H28 = member(28, strong);
export const H29 = member(29, strong);
export const H30 = member(30, strong);
export const H34 = member(34, strong);
export const H40 = member(40, strong);
export const H45 = member(45, strong);
