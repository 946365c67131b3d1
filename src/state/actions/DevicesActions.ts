import {DevicesActionType} from '#/data/actionTypes';
import type {DevicesState} from '#/data/types/store';
import {SoundService} from '#/service/SoundService';
import {setBackgroundMusic, setSound, setVibrate} from './devicesFields';

export {DevicesActionType};
export {
  switchIsChinese,
  changeNotificationOpenStatus,
  changeCellularPlaybackStatus,
  changeEyeProtectionOpenStatus,
  changeLimitDurationItem,
  changeGameLimitDurationItem,
  changeLockPopupDisplayTime,
} from './devicesFields';

// These three also apply the setting to the sound service.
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

export const resetDevicesInfo = () => ({type: DevicesActionType.RESET_DEVICES_INFO});
/** From storage. */
export const initDevicesInfo = (devicesInfo: Partial<DevicesState>) => ({
  type: DevicesActionType.INIT_DEVICES_INFO,
  devicesInfo,
});
