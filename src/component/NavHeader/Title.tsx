import React from 'react';
import {Text, type ColorValue, type TextStyle} from 'react-native';
import {platform} from '../../../common/platform';
import {appFont} from '#/common/appFont';
import {FONTS_NAME} from '#/common/Constants';
import {scaleSize} from '#/common/ScreenUtils';

/** Small titles use a plainer font, in bold if they would look thin in it. */
function titleFont(size: number): TextStyle {
  if (size >= 15) return {fontFamily: appFont(), fontWeight: 'normal'};
  const isSystemFont = size > 8 && platform.name === 'android';
  return {
    fontFamily: isSystemFont ? FONTS_NAME.hanSans : FONTS_NAME.fzy4jw,
    fontWeight: size > 8 && size <= 14 ? 'bold' : 'normal',
  };
}

/** `size` is in design units. */
export function Title({text, color, size}: {text: string; color?: ColorValue; size: number}) {
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={1}
      ellipsizeMode="tail"
      style={{...titleFont(size), color, fontSize: scaleSize(size), maxWidth: scaleSize(240)}}
    >
      {text}
    </Text>
  );
}
