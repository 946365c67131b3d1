import React, {type ComponentType} from 'react';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import type {PopupViewProps} from '#/data/types/popup';
import {goToRegister} from '#/flows/loginRoad';
import type {DrawPopup} from '#/managers/RootPopUpManager';
import {Log} from '#/utils/LogUtils';
import {popupViews} from './views';

/** The server and links choose the type and write the data, so the view may be missing, or throw. */
export const drawPopup: DrawPopup = (type, props, onError) => {
  const View =
    Object.hasOwn(popupViews, type) && (popupViews[type] as ComponentType<PopupViewProps<typeof type>> | undefined);
  if (!View) return void Log.w('No view for the popup : ', type);
  const jump2Login = () => void (props.hideRootPop() && goToRegister());
  return (
    <ErrorBoundary fallback={null} onError={onError}>
      <View {...props} jump2Login={jump2Login} />
    </ErrorBoundary>
  );
};
