import React from 'react';
import {platform} from '../../../common/platform';
import {useLeave} from '#/hooks/useLeave';
import {LeavePop, type LeavePopProps} from '#/pages/grade/views/LeavePop';

type Props = Pick<LeavePopProps, 'title' | 'content1' | 'content2' | 'button2Title' | 'style' | 'confirmStyle'> & {
  confirm: () => void;
};

/** A notice with one button. The hardware back key leaves the screen below it. */
export const HarmonyNotSupportedPop = (props: Props) => <LeavePop isNotice {...props} />;

function Notice({content}: {content?: string}) {
  const leave = useLeave();
  // Chinese in both builds: only Chinese phones run HarmonyOS.
  return (
    <HarmonyNotSupportedPop
      title="提示"
      content1={`鸿蒙的${content || '装扮'}功能还在抓紧适配中～`}
      button2Title="好的"
      confirm={() => leave()}
    />
  );
}

/** On HarmonyOS, shows that a feature (by default the wardrobe) is not available yet, then leaves the screen. */
export const HarmonyNotSupported = ({content}: {content?: string}) =>
  platform.name === 'harmony' && <Notice content={content} />;
