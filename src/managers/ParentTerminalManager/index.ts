import {attemptAsync, once} from 'es-toolkit';
import {GRADE_MAP, TIME_LIMIT_OPTIONS} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {STORE_UNSENT_LIMITS} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import type {DurationItem, KidEntry, UserBasicInfo} from '#/data/types/account';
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
import {changeGameLimitDurationItem, changeLimitDurationItem} from '#/state/actions/devicesFields';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';
import {markCurrentKid} from '#/utils/markCurrentKid';
import {findOption, UNLIMITED, weighLimit} from './weighLimit';

/** In ms. */
const SYNC_DELAY = 1000;
const FIRST_GRADE = 11;

/** Returns the limit that a parent has chosen. With null, keeps the old limit and adds a time if it has none. */
function chooseItem(own: DurationItem | undefined, minutes: number | null): DurationItem {
  const timestamp = Date.now();
  if (minutes === null) return {...(own ?? UNLIMITED), timestamp: own?.timestamp || timestamp};
  return {...(minutes > 0 ? findOption(minutes) : UNLIMITED), timestamp} as DurationItem;
}

const limits = outbox<{eye: number; eyeTime: number; game: number; gameTime: number}>({
  storageKey: STORE_UNSENT_LIMITS,
  join: (_, latest) => latest,
  send: ([limit]) => {
    const {eye, eyeTime, game, gameTime} = limit!;
    return toReply(ApolloManager.getInstance().setUserConfig(eye, eyeTime, game, gameTime));
  },
});

/** Keeps kids and time limits in step with what a parent changes on other devices. */
export class ParentTerminalManager {
  static readonly getInstance = once(() => new ParentTerminalManager());

  readonly limitData = TIME_LIMIT_OPTIONS;
  timerId: ReturnType<typeof setTimeout> | 0 = 0;

  startTimer() {
    if (this.timerId) clearTimeout(this.timerId);
    if (GLOBAL.shortLang !== 'zh') return;
    this.timerId = setTimeout(() => {
      // Without a network there is nothing to report.
      this.asyncUserData().catch((error: unknown) => Log.i('The kids stay as they were : ', error));
    }, SYNC_DELAY);
  }

  // ───── Kids ─────

  /** Resolves to true if the user was updated, and to undefined in the English build. */
  async asyncUserData() {
    if (GLOBAL.shortLang === 'en') return undefined;
    const isSameUser = DataDB.userStamp();
    const isNewerHere = await unsentUserInfo().beforeFetch();
    const gradeAsked = StoreManager.getInstance().getGradeSemId();
    const server = ApolloManager.getInstance();
    const kids = await server.characterList();
    const [error, info] = await attemptAsync(() => server.getUserBasicInfo());
    if (error) Log.d('userInfo', error);
    if (!isSameUser() || !info?.subid || !kids?.length) return false;
    // An edit of the current kid changes the grade without the outbox.
    const isOwnNewer = isNewerHere() || gradeAsked !== StoreManager.getInstance().getGradeSemId();
    if (kids.some(({subid}) => subid === info.subid)) return this.enterKids(kids, info, isOwnNewer);
    // The current kid was deleted on another device.
    await signOut(() => goToLogin());
    return false;
  }

  /** `isOwnNewer`: grade or level have changed on this phone since the server was asked. */
  private enterKids(kids: KidEntry[], info: Received<UserBasicInfo>, isOwnNewer: boolean) {
    const user = StoreManager.getInstance();
    const ownGrade = user.getGradeIdAndSemIdx().gradeId;
    const grade = (!isOwnNewer && info.child_grade) || ownGrade || FIRST_GRADE;
    const {subid, nickname, is_parent_end_user, is_follow_fuwuhao, is_binding_fuwuhao} = info;
    AnalyticsModule.set_super_properties({subid, child_grade: grade});
    store.dispatch(
      updateUser({
        kids: markCurrentKid(kids, subid),
        user_name: nickname,
        grade_index: GRADE_MAP.indexOf(grade),
        grade_sem_id: grade === ownGrade ? user.getGradeSemId() : `${grade}_0`,
        subid,
        is_parent_end_user,
        is_binding_fuwuhao,
        is_follow_fuwuhao,
      }),
    );
    const level = info.level && !isOwnNewer ? upgradeCurrentLevelIdV6ToV7(info.level) : undefined;
    if (level !== user.getCurrentLevelId()) MiniCourseManager.getInstance().changeCurrentLevel(level);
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
    if (use.act === 'take') {
      store.dispatch(changeLimitDurationItem(use.item));
      // The previous user's limit (`enterLimits`) is replaced because of a change of user, which must not refill the time.
      if (limitDurationItem?.timestamp === 0) TimeLimitManager.getInstance().readState();
      else TimeLimitManager.getInstance().resetAndStartCountdownAppLeftTime(use.item);
    }
    if (play.act === 'take' && play.item) store.dispatch(changeGameLimitDurationItem(play.item));
    if (use.act === 'push' || play.act === 'push') await this.uploadUserConfig(null, null);
    return true;
  }

  /** New limits in minutes, -1 for none; null leaves one as it is. */
  async uploadUserConfig(eye: number | null, game: number | null) {
    const {limitDurationItem, gameLimitDurationItem} = store.getState().devices;
    const eyeItem = chooseItem(limitDurationItem, eye);
    const gameItem = chooseItem(gameLimitDurationItem, game);
    store.dispatch(changeLimitDurationItem(eyeItem));
    store.dispatch(changeGameLimitDurationItem(gameItem));
    void limits().add({
      eye: eye ?? limitDurationItem?.value ?? -1,
      eyeTime: eyeItem.timestamp ?? 0,
      game: game ?? gameLimitDurationItem?.value ?? -1,
      gameTime: gameItem.timestamp ?? 0,
    });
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
