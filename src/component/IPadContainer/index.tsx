import React, {type ReactNode} from 'react';
import {View, type ViewProps} from 'react-native';
import {isPad, scaleSize_portrait} from '#/common/ScreenUtils';

type Props = Pick<ViewProps, 'style' | 'onLayout'> & {children?: ReactNode};

/** A centred column of a phone's width on a tablet, the whole width elsewhere. */
export function IPadContainer({style, onLayout, children}: Props) {
  const width = isPad ? scaleSize_portrait(375) : '100%';
  return (
    <View style={[{width, alignSelf: 'center'}, style]} onLayout={onLayout}>
      {children}
    </View>
  );
}
