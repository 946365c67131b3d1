/*
 * Text that can be pressed: `textStyle` goes to the label and the other props to the touchable
 * around it, whose press feedback callers cannot set, because `Props` picks just three props.
 */
import React, {type ReactNode} from 'react';
import type {TextStyle} from 'react-native';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale, type TouchableScaleProps} from '#/component/TouchableScale';

type Props = Pick<TouchableScaleProps, 'onPress' | 'sensorsdataparams' | 'style'> & {
  textStyle: TextStyle;
  children: ReactNode;
};

export function TextLink({textStyle, children, ...touch}: Props) {
  return (
    <TouchableScale activeScale={0.95} activeOpacity={0.7} hitSlop={6} {...touch}>
      <HBase style={textStyle}>{children}</HBase>
    </TouchableScale>
  );
}
