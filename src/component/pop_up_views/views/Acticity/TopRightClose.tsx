import React from 'react';
import {ClosePicture} from '#/component/ClosePicture';
import {Images} from '#/resource/Images';
import type {LayoutProps} from './layoutProps';

/** The small cross inside the card or the picture, where the record has such a button. */
export function TopRightClose({popup, scale, onClose}: Omit<LayoutProps, 'onPressBtn'>) {
  const button = popup.buttons.top_right_close;
  if (!button) return null;
  return (
    <ClosePicture
      picture={Images.COMPONENT.CIRCLE_CLOSE}
      size={scale(24)}
      activeScale={0.99}
      style={{position: 'absolute', top: scale(8), right: scale(9)}}
      onPress={() => onClose(button)}
    />
  );
}
