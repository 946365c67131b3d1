import {once} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {STORE_SIGN_LAST_POPUP_TIMESTAMP, STORE_SIGN_MISSION_LAST_POPUP_TIMESTAMP} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {onUserLeave} from '#/service/userChange';
import {isNewLocalDay} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';

const REWARD_DAYS = 7;

/** Returns true only once per calendar day of the device. */
function stampToday(key: string) {
  const stamp = Number(DataDB.getUserItem(key));
  const now = Date.now();
  if (stamp && !isNewLocalDay(stamp, now)) return false;
  DataDB.setUserItem(key, String(now));
  return true;
}

async function fetchStatus() {
  const isSameUser = DataDB.userStamp();
  const {data} = await FunService.getInstance().getSignInData();
  if (data && isSameUser()) GLOBAL.signUpData = data;
}

/** Holds the status of the daily sign-in, and lets each of its two popups show once a day. */
export class SignViewManager {
  static readonly getInstance = once(() => new SignViewManager());

  initSignUpStatus() {
    return logFailure('Loading the sign-in status', fetchStatus);
  }

  async getSignUpStatus() {
    try {
      if (!GLOBAL.signUpData) await fetchStatus();
    } catch (error) {
      Log.w('The sign-in status is requested once more : ', error);
      void this.initSignUpStatus();
    }
    return GLOBAL.signUpData;
  }

  async checkShowDailyPopup() {
    const status = GLOBAL.signUpData;
    if (!status || status.is_today_rewarded) return false;
    const hasDaysLeft = typeof status.reward_day === 'number' && status.reward_day < REWARD_DAYS;
    return hasDaysLeft && stampToday(STORE_SIGN_LAST_POPUP_TIMESTAMP);
  }

  async checkShowSign() {
    const status = GLOBAL.signUpData;
    if (!status || status.is_today_rewarded) return false;
    return stampToday(STORE_SIGN_MISSION_LAST_POPUP_TIMESTAMP);
  }

  updateSignStatus() {
    const status = GLOBAL.signUpData;
    if (status) GLOBAL.signUpData = {...status, is_today_rewarded: true, reward_day: status.reward_day + 1};
  }

  showRewardAnim(reward: {coins: number; day: number}) {
    RootPopUpManager.getInstance().showSignRewardAnim(reward);
  }

  resetSetting() {
    GLOBAL.signUpData = undefined;
  }
}

onUserLeave(() => SignViewManager.getInstance().resetSetting());
TaskManager.getInstance().registerTask(
  TaskCond.UserLogin,
  () => void SignViewManager.getInstance().initSignUpStatus(),
  {debugName: 'SignViewManager'},
);
