import React from 'react';
import {Image, type ImageRequireSource} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {TouchableScale, type TouchableScaleProps} from './TouchableScale';

type Props = Pick<TouchableScaleProps, 'activeOpacity' | 'activeScale' | 'sensorsdataparams' | 'onPress' | 'style'> & {
  /** A square picture. By default the white ring for dimmed backgrounds. */
  picture?: {source: ImageRequireSource; width: number};
  /** In points, already scaled. By default the picture's own size. */
  size?: number;
};

/** A close button that is a picture, with a touch area large enough for a finger. `style` places the button. */
export function ClosePicture({
  picture = pictures.close_ring,
  size = scaleSize_portrait(picture.width),
  ...touch
}: Props) {
  return (
    <TouchableScale
      accessibilityLabel={byLang('关闭', 'Close')}
      activeScale={1}
      hitSlop={scaleSize_portrait(10)}
      {...touch}
    >
      <Image source={picture.source} style={{width: size, height: size}} />
    </TouchableScale>
  );
}
