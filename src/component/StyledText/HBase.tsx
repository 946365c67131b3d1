import React, {memo, type ReactNode, type Ref} from 'react';
import {StyleSheet, Text, type StyleProp, type TextProps, type TextStyle} from 'react-native';
import {appFont} from '#/common/appFont';
import {cn} from '#/utils/String';
import {classStyle} from './classStyle';

type Props = TextProps & {className?: string; ref?: Ref<Text>};

/** Sets the line height to the font size, unless the style has a line height or is an array. */
function withLineHeight(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  if (!style || Array.isArray(style)) return style;
  const {fontSize, lineHeight} = StyleSheet.flatten(style);
  return lineHeight || !fontSize ? style : [style, {lineHeight: fontSize}];
}

const none = {height: 0};
/** Removes the height of an empty text, which is one line on a phone. A minimum height in the style is kept. */
export const roomOf = (text: ReactNode, style: StyleProp<TextStyle>) =>
  !text && text !== 0 && !StyleSheet.flatten(style)?.minHeight && none;

const growing = {maxFontSizeMultiplier: 1.3};
const fixed = {allowFontScaling: false};
/** Texts grow with the system's letters as far as the pages have room. Where lines are limited, they would be cut. */
export const growthOf = ({numberOfLines}: TextProps) => (numberOfLines ? fixed : growing);

/** The base text, without a font size. Classes override the defaults, and `style` overrides all classes. */
export const HBase = memo(function HBase({style, className, ...rest}: Props) {
  const classes = classStyle(cn('text-[#3c3c43]', `font-[${appFont()}]`, className));
  return <Text {...growthOf(rest)} {...rest} style={[classes, roomOf(rest.children, style), withLineHeight(style)]} />;
});
