import React from 'react';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {Drawing} from './Drawing';

/** Bubble below its parent view, the first card of a unit that the kid may skip to. */
export function SkipToHere({onPress}: {onPress: () => void}) {
  return (
    <TouchableScale
      activeScale={0.92}
      hitSlop={scaleSize(8)}
      style={{position: 'absolute', bottom: scaleSize(-35), alignSelf: 'center', alignItems: 'center'}}
      onPress={onPress}
    >
      <Drawing picture={pictures.strip_skip_to_here} />
      <HBase style={{position: 'absolute', top: scaleSize(10), fontSize: scaleSize(13), color: colors.ink}}>
        {byLang('跳到这里', 'Jump here')}
      </HBase>
    </TouchableScale>
  );
}
