import React from 'react';
import {Image} from 'react-native';
import {TouchableScale} from '#/component/TouchableScale';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';
import type {LayoutProps} from './layoutProps';

/** The small cross inside the card or the picture, where the record has such a button. */
export function TopRightClose({popup, scale, onClose}: Omit<LayoutProps, 'onPressBtn'>) {
  const button = popup.buttons.top_right_close;
  if (!button) return null;
  return (
    <TouchableScale
      accessibilityRole="button"
      accessibilityLabel={byLang('关闭', 'Close')}
      hitSlop={scale(10)}
      style={{position: 'absolute', top: scale(8), right: scale(9)}}
      onPress={() => onClose(button)}
    >
      <Image source={Images.COMPONENT.CIRCLE_CLOSE.source} style={{width: scale(24), height: scale(24)}} />
    </TouchableScale>
  );
}
