import {DevicesActionType} from '#/data/actionTypes';
import type {DevicesState} from '#/data/types/store';
import {fieldActions} from '../fieldActions';

// Apart from `DevicesActions`, so that the reducer, and with it the store, does not import `SoundService`.

export const devicesFields = fieldActions<DevicesState>();
const {sets} = devicesFields;

export const setSound = sets(DevicesActionType.SWITCH_SOUND, 'isSound');
export const setVibrate = sets(DevicesActionType.SWITCH_VIBRATE, 'isVibrate');
export const setBackgroundMusic = sets(DevicesActionType.SWITCH_BACKGROUND_MUSIC, 'isBackgroundMusic');

export const switchIsChinese = sets(DevicesActionType.SWITCH_IS_CHINESE, 'isChinese');
export const changeNotificationOpenStatus = sets(DevicesActionType.IS_NOTIFICATION_OPEN, 'isNotificationOpen');
export const changeCellularPlaybackStatus = sets(
  DevicesActionType.IS_ALLOW_CELLULAR_PLAYBACK,
  'isAllowCellularPlayback',
);
export const changeEyeProtectionOpenStatus = sets(DevicesActionType.SWITCH_IS_EYE_PROTECTION, 'isEyeProtectionOpen');
export const changeLimitDurationItem = sets(DevicesActionType.CHANGE_LIMIT_DURATION_ITEM, 'limitDurationItem');
export const changeGameLimitDurationItem = sets(
  DevicesActionType.CHANGE_GAME_LIMIT_DURATION_ITEM,
  'gameLimitDurationItem',
);
export const changeLockPopupDisplayTime = sets(
  DevicesActionType.CHANGE_LOCK_POPUP_DISPLAY_TIME,
  'lockPopupDisplayTime',
);
