import {attemptAsync, once, pickBy} from 'es-toolkit';
import {TIME_LIMIT_OPTIONS} from '#/common/Constants';
import {STORE_UNSENT_LIMITS} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import type {UserBasicInfo} from '#/data/types/account';
import type {Received} from '#/data/types/web';
import {unsentUserInfo} from '#/flows/changeUserInfo';
import {goToLogin, signOut} from '#/flows/loginRoad';
import {ApolloManager} from '#/managers/ApolloManager';
import {toReply} from '#/managers/ApolloManager/operations/request';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {upgradeCurrentLevelIdV6ToV7} from '#/service/levels';
import {outbox} from '#/service/outbox';
import {UserData} from '#/service/UserData';
import {enterGrade} from '#/service/UserData/enterGrade';
import {changeGameLimitDurationItem, changeLimitDurationItem} from '#/state/actions/devicesFields';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';
import {markCurrentKid} from '#/utils/markCurrentKid';
import {chooseLimit, weighLimit} from './weighLimit';

/** In ms. */
const SYNC_DELAY = 1000;

const limits = outbox<{eye: number; eyeTime: number; game: number; gameTime: number}>({
  storageKey: STORE_UNSENT_LIMITS,
  join: (_, latest) => latest,
  send: ([limit]) => {
    const {eye, eyeTime, game, gameTime} = limit!;
    return toReply(ApolloManager.getInstance().setUserConfig(eye, eyeTime, game, gameTime));
  },
});

function sendLimits() {
  const {limitDurationItem: use, gameLimitDurationItem: play} = store.getState().devices;
  void limits().add({
    eye: use?.value ?? -1,
    eyeTime: use?.timestamp ?? 0,
    game: play?.value ?? -1,
    gameTime: play?.timestamp ?? 0,
  });
}

/** Takes over the grade, semester and level from the server. */
function enterProgress(info: Received<UserBasicInfo>) {
  enterGrade(UserData, info);
  const level = info.level && upgradeCurrentLevelIdV6ToV7(info.level);
  if (level && level !== StoreManager.getInstance().getCurrentLevelId()) {
    MiniCourseManager.getInstance().changeCurrentLevel(level);
  }
}

/** Keeps kids and time limits in step with what a parent changes on other devices. */
export class ParentTerminalManager {
  static readonly getInstance = once(() => new ParentTerminalManager());

  readonly limitData = TIME_LIMIT_OPTIONS;
  timerId: ReturnType<typeof setTimeout> | 0 = 0;

  startTimer() {
    if (this.timerId) clearTimeout(this.timerId);
    this.timerId = setTimeout(() => {
      // Without a network there is nothing to report.
      this.asyncUserData().catch((error: unknown) => Log.i('The kids stay as they were : ', error));
    }, SYNC_DELAY);
  }

  // ───── Kids ─────

  /** Resolves to true if the user was updated. */
  async asyncUserData() {
    const isSameUser = DataDB.userStamp();
    const isNewerHere = await unsentUserInfo().beforeFetch();
    const asked = store.getState().user;
    const server = ApolloManager.getInstance();
    const kids = await server.characterList();
    const [error, info] = await attemptAsync(() => server.getUserBasicInfo());
    if (error) Log.d('userInfo', error);
    if (!isSameUser() || !info?.subid || !kids?.length) return false;
    if (!kids.some(({subid}) => subid === info.subid)) {
      // The current kid was deleted on another device.
      await signOut(() => goToLogin());
      return false;
    }

    const {user} = store.getState();
    const {subid, is_parent_end_user, is_follow_fuwuhao, is_binding_fuwuhao} = info;
    // What has changed on this phone since the request is newer than the reply.
    const news = {kids: markCurrentKid(kids, subid), user_name: info.nickname};
    const latest = pickBy(news, (_, name) => user[name] === asked[name]);
    store.dispatch(updateUser({subid, is_parent_end_user, is_binding_fuwuhao, is_follow_fuwuhao, ...latest}));
    if (!isNewerHere() && user.grade_sem_id === asked.grade_sem_id) enterProgress(info);
    AnalyticsModule.set_super_properties({subid, child_grade: StoreManager.getInstance().getGradeId()});
    return true;
  }

  // ───── Time limits ─────

  /** True once both sides agree, or this one has sent its newer limits. */
  async asyncTimeLimitData() {
    const isSameUser = DataDB.userStamp();
    const [, server] = await attemptAsync(() => ApolloManager.getInstance().getUserConfig());
    if (!server || !isSameUser()) return false;

    const {limitDurationItem, gameLimitDurationItem} = store.getState().devices;
    const use = weighLimit(limitDurationItem, {
      minutes: server.eye_care_time,
      timestamp: server.eye_care_time_update_timestamp,
    });
    const play = weighLimit(gameLimitDurationItem, {
      minutes: server.game_daily_limit_time,
      timestamp: server.game_daily_limit_time_update_timestamp,
    });
    store.dispatch(changeLimitDurationItem(use.item));
    if (play.item) store.dispatch(changeGameLimitDurationItem(play.item));
    if (use.act === 'take') {
      // The previous user's limit (`enterLimits`) is replaced because of a change of user, which must not refill the time.
      if (limitDurationItem?.timestamp === 0) TimeLimitManager.getInstance().readState();
      else TimeLimitManager.getInstance().resetAndStartCountdownAppLeftTime(use.item);
    }
    if (use.act === 'push' || play.act === 'push') sendLimits();
    return true;
  }

  /** New limits in minutes, -1 for none; null leaves one as it is. */
  async uploadUserConfig(eye: number | null, game: number | null) {
    const {limitDurationItem, gameLimitDurationItem} = store.getState().devices;
    if (eye !== null) store.dispatch(changeLimitDurationItem(chooseLimit(limitDurationItem, eye)));
    if (game !== null) store.dispatch(changeGameLimitDurationItem(chooseLimit(gameLimitDurationItem, game)));
    sendLimits();
  }
}
export default ParentTerminalManager;

const options = {debugName: 'ApolloManager userData async'};
const start = () => ParentTerminalManager.getInstance().startTimer();
TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageEnter, start, options);
TaskManager.getInstance().registerAsyncTask(
  TaskCond.UserLogin,
  () => StoreManager.getInstance().getIsRegisteredUser() && start(),
  options,
);
