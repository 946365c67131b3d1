import React from 'react';
import {H16} from '#/component';
import {colors} from '#/common/theme';
import {PageRoot} from '#/pages/PageRoot';
import {byLang} from '#/utils';

/** For testers: a placeholder with one label. */
export function DebugCanvasPage() {
  return (
    <PageRoot tintColor={colors.white} style={{backgroundColor: colors.ink}}>
      <H16 style={{color: colors.white}}>{byLang('选择一个动画', 'Choose an animation')}</H16>
    </PageRoot>
  );
}
