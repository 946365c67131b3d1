import type {UnknownAction} from '@reduxjs/toolkit';
import {DevicesActionType} from '#/data/actionTypes';
import type {DevicesState} from '#/data/types/store';
import type {initDevicesInfo} from '../actions/DevicesActions';
import {devicesFields} from '../actions/devicesFields';

const initial: DevicesState = {
  isSound: true,
  isVibrate: true,
  isBackgroundMusic: true,
  isChinese: true,
  isNotificationOpen: true,
  isAllowCellularPlayback: false,
  isEyeProtectionOpen: false,
  // Listed, so that a reset clears them.
  limitDurationItem: undefined,
  gameLimitDurationItem: undefined,
  lockPopupDisplayTime: 0,
};

export function DeviceReducer(state = initial, action: UnknownAction): DevicesState {
  switch (action.type) {
    case DevicesActionType.RESET_DEVICES_INFO:
      return {...state, ...initial};
    case DevicesActionType.INIT_DEVICES_INFO:
      return {...state, ...(action as ReturnType<typeof initDevicesInfo>).devicesInfo};
    default:
      return devicesFields.reduce(state, action);
  }
}
