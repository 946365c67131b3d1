import React from 'react';
import {Image, type ImageRequireSource} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {TouchableScale, type TouchableScaleProps} from '#/component/TouchableScale';
import {byLang} from '#/utils';

type Props = Pick<TouchableScaleProps, 'activeOpacity' | 'onPress' | 'style'> & {
  picture: {source: ImageRequireSource; width: number; height: number};
};

/** A close button that is a picture at its own size, with a touch area large enough for a finger. */
export function ClosePicture({picture: {source, width, height}, ...touch}: Props) {
  return (
    <TouchableScale
      accessibilityRole="button"
      accessibilityLabel={byLang('关闭', 'Close')}
      activeScale={1}
      hitSlop={scaleSize_portrait(10)}
      {...touch}
    >
      <Image source={source} style={{width: scaleSize_portrait(width), height: scaleSize_portrait(height)}} />
    </TouchableScale>
  );
}
