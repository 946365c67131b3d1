import React from 'react';
import {Image, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {Keyframes} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';

/** Twinkles between two sizes, and is fully visible only at full size. */
export function ShineStar({from, to, style}: {from: number; to: number; style?: StyleProp<ViewStyle>}) {
  const side = scaleSize_portrait(21);
  return (
    <Keyframes
      frames={[from, to].map(scale => ({opacity: scale === 1 ? 1 : 0, transform: [{scale}]}))}
      duration={400}
      easing="linear"
      loop="alternate"
      style={[{marginLeft: scaleSize_portrait(3)}, style]}
    >
      <Image source={pictures.home_star.source} style={{width: side, height: side}} />
    </Keyframes>
  );
}
