import {DevicesActionType} from '#/data/actionTypes';
import type {DevicesState} from '#/data/types/store';
import {SoundService} from '#/service/SoundService';
import {fieldActions} from '../fieldActions';

export {DevicesActionType};

export const devicesFields = fieldActions<DevicesState>();
const {sets} = devicesFields;

const setSound = sets(DevicesActionType.SWITCH_SOUND, 'isSound');
const setVibrate = sets(DevicesActionType.SWITCH_VIBRATE, 'isVibrate');
const setBackgroundMusic = sets(DevicesActionType.SWITCH_BACKGROUND_MUSIC, 'isBackgroundMusic');

// These three are heard at once.
export function switchSound(isSound: boolean) {
  SoundService.getInstance().switchSound(isSound);
  return setSound(isSound);
}
export function switchVibrate(isVibrate: boolean) {
  SoundService.getInstance().switchVibrate(isVibrate);
  return setVibrate(isVibrate);
}
export function switchBackgroundMusic(isBackgroundMusic: boolean) {
  console.debug('switchBackgroundMusic : ', isBackgroundMusic);
  void SoundService.getInstance().switchBgMusic(isBackgroundMusic);
  return setBackgroundMusic(isBackgroundMusic);
}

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

export const resetDevicesInfo = () => ({type: DevicesActionType.RESET_DEVICES_INFO});
/** From storage. */
export const initDevicesInfo = (devicesInfo: Partial<DevicesState>) => ({
  type: DevicesActionType.INIT_DEVICES_INFO,
  devicesInfo,
});
