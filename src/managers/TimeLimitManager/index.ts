import {AppState, Keyboard} from 'react-native';
import {once} from 'es-toolkit';
import {LIMIT_DURATION} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {STORE_APP_LEFT_DURATION} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import type {DurationItem} from '#/data/types/account';
import {EnvManager} from '#/managers/env/EnvManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {storedRecord} from '#/service/storedRecords';
import {DataDB} from '#/service/DataDB';
import {changeLockPopupDisplayTime} from '#/state/actions/devicesFields';
import {appLock} from '#/state/appLock';
import {isAway} from '#/utils/foreground';

/** Covers the app while it is locked. */
export interface LockPopup {
  /** `seconds`: remaining time of the lock. */
  show(seconds: number): void;
  updateLeftDisplayDuration(seconds: number): void;
  /** `unlock`: what to do once a parent has passed the gate in the popup. */
  setUnlockCallback(unlock: () => void): void;
  hide(): void;
  isVisible(): boolean;
}

/** Durations in seconds, -1 without a limit; times in ms of the device's clock. */
const noLimit = {
  /** Remaining use before the lock. */
  leftTime: -1,
  limitTime: -1,
  /** Remaining time of the lock; above 0 while the app is locked. */
  leftPopupTime: 0,
  updateTimeStamp: 0,
  showLeftPopupTimeStamp: 0,
};

type State = typeof noLimit & {
  /** Use since the last rest. Only while the current user has no limit, for the next one who has. */
  usedTime?: number;
};

type Limit = Pick<DurationItem, 'value'>;
const secondsOf = ({value}: Limit) => Number(value) * 60 || -1;
/** Use before the lock. Testers wait a tenth of the time. */
const budgetOf = (limitTime: number) => (EnvManager.getInstance().isUnLockJourney() ? limitTime / 10 : limitTime);
const secondsSince = (time: number) => Math.floor((Date.now() - time) / 1000);

/**
 * Lets a child use the app for a while, then locks it for a rest. The remaining time is stored per device, the limit
 * per kid.
 */
export class TimeLimitManager {
  static readonly getInstance = once(() => new TimeLimitManager());

  appState: string = 'active';
  appLeftDurationObj: State = {...noLimit};
  popupShow = false;
  viewRef: LockPopup | null = null;
  /** The popups shown during a lock. Screens that open or close during it have their own. */
  private readonly shownPopups = new Set<LockPopup>();
  private timer?: ReturnType<typeof setInterval>;

  setViewRef(view: LockPopup | null) {
    this.viewRef = view;
  }

  async init() {
    this.readState();
    if (this.timer) return;
    this.timer = setInterval(() => this.tick(), 1000);
    AppState.addEventListener('change', state => {
      if (isAway(this.appState) && state === 'active') this.resetAndStartCountdownAppLeftTime();
      this.appState = state;
    });
  }

  /**
   * Applies the current user's limit to the device's stored state. The use since the last rest counts for every user, so
   * that a switch to a sibling and back refills nothing.
   */
  readState() {
    const state: State = {...noLimit, ...storedRecord<State>(STORE_APP_LEFT_DURATION)};
    this.appLeftDurationObj = state;
    const chosen = StoreManager.getInstance().getLimitDurationItem();
    const limitTime = chosen ? secondsOf(chosen) : state.limitTime;
    if (limitTime <= 0) return this.resetAndStartCountdownAppLeftTime({});
    const isLocked = state.limitTime > 0 && state.leftPopupTime > 0;
    if (!isLocked) {
      const leftTime = budgetOf(limitTime) - this.usedTime();
      Object.assign(state, {leftTime, leftPopupTime: 0, usedTime: undefined});
    }
    state.limitTime = limitTime;
    return this.resetAndStartCountdownAppLeftTime();
  }

  /** Seconds since the last rest. Time away counts as a rest if it was as long as one. */
  private usedTime() {
    const {limitTime, leftTime, usedTime = 0, updateTimeStamp} = this.appLeftDurationObj;
    if (secondsSince(updateTimeStamp) >= LIMIT_DURATION) return 0;
    return limitTime > 0 ? budgetOf(limitTime) - leftTime : usedTime;
  }

  /**
   * Restarts the countdown with this limit. Without one, rechecks the stored state for the time since the last update.
   */
  resetAndStartCountdownAppLeftTime(item?: Limit) {
    if (this.popupShow) return;
    const state = this.appLeftDurationObj;
    if (item ? !item.value : state.limitTime === -1) {
      Object.assign(state, {usedTime: this.usedTime() || undefined, limitTime: -1, leftTime: -1});
    } else if (item) {
      const limitTime = secondsOf(item);
      Object.assign(state, {limitTime, leftTime: budgetOf(limitTime), leftPopupTime: 0, usedTime: undefined});
    } else if (state.limitTime > 0) {
      this.recheck();
    }
    this.updateTime();
  }

  /** Time in the background counts as a rest if it was as long as one. */
  private recheck() {
    const state = this.appLeftDurationObj;
    const elapsed = secondsSince(state.updateTimeStamp);
    const isLocked = state.leftPopupTime > 0;
    if (elapsed >= LIMIT_DURATION || (isLocked && elapsed > state.leftPopupTime)) this.endRest();
    if (state.leftPopupTime > 0) this.showLockPopup();
  }

  private readonly endRest = () => {
    const state = this.appLeftDurationObj;
    Object.assign(state, {leftTime: budgetOf(state.limitTime), leftPopupTime: 0});
    this.hideLockPopup();
  };

  private updateTime() {
    this.appLeftDurationObj.updateTimeStamp = Date.now();
    DataDB.setItemObj(STORE_APP_LEFT_DURATION, {...this.appLeftDurationObj});
  }

  private tick() {
    const state = this.appLeftDurationObj;
    if (this.appState !== 'active') return;
    // Use of the parent gate does not count. A rest goes on, because a link can open the gate below the lock.
    if (state.leftPopupTime <= 0 && GLOBAL.currentScreen.includes('verify')) return;
    // Use without a limit does not count either, but it is no rest: the time of the last update must move on.
    if (state.limitTime <= 0) return void (state.usedTime && this.updateTime());
    if (state.leftPopupTime > 0) this.countRest();
    else this.countUse();
    this.updateTime();
  }

  private countRest() {
    const state = this.appLeftDurationObj;
    // The device's clock was set back.
    if (Date.now() < state.showLeftPopupTimeStamp) state.showLeftPopupTimeStamp = Date.now();
    state.leftPopupTime = LIMIT_DURATION - Math.max(secondsSince(state.showLeftPopupTimeStamp), 1);
    if (state.leftPopupTime <= 0) return this.endRest();
    if (!this.viewRef?.isVisible()) this.showLockPopup();
    return this.viewRef?.updateLeftDisplayDuration(state.leftPopupTime);
  }

  private countUse() {
    const state = this.appLeftDurationObj;
    state.leftTime -= 1;
    if (state.leftTime > 0) return;
    Object.assign(state, {leftTime: 0, leftPopupTime: LIMIT_DURATION, showLeftPopupTimeStamp: Date.now()});
    this.showLockPopup();
  }

  readonly showLockPopup = () => {
    if (!this.viewRef) return;
    this.popupShow = true;
    appLock.set(true);
    Keyboard.dismiss();
    this.shownPopups.add(this.viewRef);
    this.viewRef.setUnlockCallback(this.endRest);
    this.viewRef.show(this.appLeftDurationObj.leftPopupTime);
  };

  readonly hideLockPopup = () => {
    if (!this.viewRef) return;
    this.popupShow = false;
    appLock.set(false);
    for (const popup of this.shownPopups.add(this.viewRef)) popup.hide();
    this.shownPopups.clear();
    const store = StoreManager.getInstance();
    // A limit that the server has sent during the rest applies from now on.
    const limit = store.getLimitDurationItem() ?? {value: this.appLeftDurationObj.limitTime / 60};
    this.resetAndStartCountdownAppLeftTime(limit);
    store.dispatch(changeLockPopupDisplayTime(0));
  };
}
export default TimeLimitManager;

TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageEnter, () => TimeLimitManager.getInstance().init(), {
  debugName: 'TimeLimitManager',
});
