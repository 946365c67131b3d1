import React from 'react';
import {Image} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {Images} from '#/resource/Images';

/** From the top and the right edge; one number for both. */
type Offset = number | [top: number, right: number];

/** Marks something new at the upper right corner of its parent. Lengths are in design units. */
export function RedDot({size = 10, offset = 0}: {size?: number; offset?: Offset}) {
  const [top, right] = Array.isArray(offset) ? offset : [offset, offset];
  const side = scaleSize(size);
  return (
    <Image
      source={Images.GENERAL.REDDOT.source}
      style={{position: 'absolute', top: scaleSize(top), right: scaleSize(right), width: side, height: side}}
    />
  );
}
export default RedDot;
