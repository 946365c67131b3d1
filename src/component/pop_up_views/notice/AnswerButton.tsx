import React, {type ComponentProps} from 'react';
import {colors} from '#/common/theme';
import {byLang} from '#/utils';
import {PillButton} from './PillButton';

type Props = Pick<ComponentProps<typeof PillButton>, 'onPress' | 'style'> & {label?: string; isMain?: boolean};

/** The button of popups whose actions come from their caller. By default it is the yellow "Got it". */
export function AnswerButton({label = byLang('我知道了', 'Got it'), isMain = true, ...touch}: Props) {
  const color = isMain ? colors.yellow : colors.line;
  return (
    <PillButton {...touch} label={label} color={color} width={113} height={44} fontSize={17} activeOpacity={0.9} />
  );
}
