import React from 'react';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {SolidButton} from './SolidButton';

type Props = {
  text: string;
  /** In points. */
  width?: number;
  /** Disables the button. Its text should say what the user is waiting for. */
  isBusy?: boolean;
  onPress(): void;
};

/** The yellow button that opens the course, a lesson or a report. */
export const StartButton = ({width = scaleSize(295, 380), isBusy = false, ...props}: Props) => (
  <SolidButton
    {...props}
    width={width}
    height={scaleSize(54, 72)}
    offetY={scaleSize(5, 6)}
    disabled={isBusy}
    disabledTextColor={colors.ink}
    foregroundColor={isBusy ? colors.white : colors.yellow}
    backgroundColor={isBusy ? colors.cloudEdge : colors.yellowEdge}
    style={{borderRadius: scaleSize(27, 36)}}
    textStyle={{fontSize: scaleSize(20, 28), color: colors.ink}}
  />
);
