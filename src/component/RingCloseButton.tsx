import React from 'react';
import {Image} from 'react-native';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {TouchableScale, type TouchableScaleProps} from './TouchableScale';

type Props = Pick<TouchableScaleProps, 'activeOpacity' | 'style' | 'onPress'> & {
  /** In points, already scaled. */
  size: number;
};

/** A white cross in a ring, for the dimmed ground beside a card. */
export const RingCloseButton = ({size, ...touch}: Props) => (
  <TouchableScale accessibilityRole="button" accessibilityLabel={byLang('关闭', 'Close')} hitSlop={8} {...touch}>
    <Image source={pictures.ring_close.source} style={{width: size, height: size}} />
  </TouchableScale>
);
