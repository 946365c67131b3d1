import React, {memo, type ReactNode, type Ref} from 'react';
import {StyleSheet, Text, type StyleProp, type TextProps, type TextStyle} from 'react-native';
import {appFont} from '#/common/appFont';
import {cn} from '#/utils/String';
import {classStyle} from './classStyle';

type Props = TextProps & {className?: string; ref?: Ref<Text>};

/** One line is as high as its letters, unless the style says otherwise or is a list. */
function withLineHeight(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  if (!style || Array.isArray(style)) return style;
  const {fontSize, lineHeight} = StyleSheet.flatten(style);
  return lineHeight || !fontSize ? style : [style, {lineHeight: fontSize}];
}

const none = {height: 0};
/** An empty text takes no room but its minimal height; by itself it is as high as a line on a phone. */
export const roomOf = (text: ReactNode, style: StyleProp<TextStyle>) =>
  !text && text !== 0 && !StyleSheet.flatten(style)?.minHeight && none;

/** The base text, without a size of its own. Classes lay over the defaults, and the style over all classes. */
export const HBase = memo(function HBase({style, className, ...rest}: Props) {
  const classes = classStyle(cn('text-[#3c3c43]', `font-[${appFont()}]`, className));
  return <Text {...rest} style={[classes, roomOf(rest.children, style), withLineHeight(style)]} />;
});
