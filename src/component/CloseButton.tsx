/*
 * Draws a close picture inside a touchable that shrinks or grows with touches, labelled in the
 * app's language.
 */
import React from 'react';
import {Image, type ImageStyle, type StyleProp} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';
import {TouchableScale} from './TouchableScale';

/** The round cross of popups. */
export function CloseButton({style, onPress}: {style?: StyleProp<ImageStyle>; onPress?: () => void}) {
  // Only a default: the caller's style comes later in the array, so its width and height win. It
  // applies to the picture, not to the touchable.
  const size = scaleSize_portrait(28);
  return (
    <TouchableScale accessibilityLabel={byLang('关闭', 'Close')} onPress={onPress}>
      <Image source={Images.COMPONENT.CIRCLE_CLOSE.source} style={[{width: size, height: size}, style]} />
    </TouchableScale>
  );
}
export default CloseButton;
