import React, {memo, type Ref} from 'react';
import {StyleSheet, Text, type TextProps} from 'react-native';
import {AppInfo} from '../app_info';

type Props = TextProps & {ref?: Ref<Text>};

/** Text in the app's own font. The line height is the font size by default. */
export const HBase = memo(function HBase({style, ...rest}: Props) {
  const {fontSize, lineHeight = fontSize} = StyleSheet.flatten(style) ?? {};
  const fontFamily = AppInfo.lang.includes('zh') ? 'FZCuYuan-M03S-RN' : 'Balloon';
  return <Text {...rest} style={[styles.text, style, {lineHeight, fontFamily}]} />;
});

const styles = StyleSheet.create({text: {color: '#3c3c43'}});
