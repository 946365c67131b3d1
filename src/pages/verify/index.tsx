import React from 'react';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {GLOBAL} from '#/common/Global';
import {VerifySubView} from '#/component/VerifySubView';
import type {RouteParams} from '#/data/routes';
import {useLeave} from '#/hooks/useLeave';
import {PageRoot} from '../PageRoot';

export {AnswerType} from '#/data/Enumerations';
export {VerifySubView};

/** The parent gate as a page. A pass is stored for the rest of the run; callers decide whether to ask again. */
export function VerifyView() {
  // A link can open the route with any parameters, or none.
  const {page, entryPoint, isLandScape, callBack} = useRoute<RouteProp<RouteParams, 'verify'>>().params ?? {};
  const leave = useLeave();

  function confirm() {
    GLOBAL.isVerify = true;
    leave(typeof callBack === 'function' ? callBack : undefined);
  }

  return (
    <PageRoot titleBar={null} disableRenderByStep>
      <VerifySubView
        page={page}
        entryPoint={entryPoint}
        isLandScape={Boolean(isLandScape)}
        goBack={() => leave()}
        confirm={confirm}
      />
    </PageRoot>
  );
}
export default VerifyView;
