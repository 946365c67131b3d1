import {isPlainObject, once, range} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {STORE_USER_EXP_GROUPS} from '#/common/StorageKeys';
import {EXP_GROUPS} from '#/data/Enumerations';
import {ExtraEvent, HandlerPriority, TaskCond} from '#/data/EventNames';
import type {ExpGroup} from '#/data/types/account';
import {ApolloManager} from '#/managers/ApolloManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {storedRecords} from '#/service/storedRecords';
import {store} from '#/state/DataStore';
import {delay} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';
import {EventManager} from './EventManager';

export {EXP_GROUPS, EXP_NAMES, EXP_VALUES} from '#/data/Enumerations';

/** Milliseconds that a start waits for the server's groups. */
const TIMEOUT = 500;
/** This experiment's group is picked at random on the phone, since it is needed before the first request. */
const LOCAL_EXP = 'login_lunch_9_9_0_20250625';

/** Which variant of a screen or a rule this user gets, in each running experiment. */
export class UserExpGroupManager {
  static readonly getInstance = once(() => new UserExpGroupManager());

  /** The server's groups; undefined until they are read or fetched. */
  _userExpGroups: ExpGroup[] | undefined;
  _isFetching = false;
  private isPulled = false;

  async initUserExpGroups() {
    if (this._userExpGroups) return;
    const stored = storedRecords<ExpGroup>(STORE_USER_EXP_GROUPS);
    if (stored.length > 0) this._userExpGroups = stored;
    if (store.getState().user.user_token) await Promise.race([this.getUserExpGroups(true), delay(TIMEOUT)]);
  }

  /** `force`: request the groups even if they are known, or being fetched. */
  async getUserExpGroups(force = false, options: {location?: string} = {}) {
    if (force || (!this._userExpGroups && !this._isFetching)) await this.fetchGroups(options);
    return this._userExpGroups ?? [];
  }

  private async fetchGroups(options: {location?: string}) {
    this._isFetching = true;
    try {
      AnalyticsModule.trackDebug('getUserExpGroup start');
      const data = await ApolloManager.getInstance().getUserExpGroup(options);
      AnalyticsModule.trackDebug(`getUserExpGroup end:${JSON.stringify(data)}`);
      if (data) this.takeGroups(data.userGroup);
    } catch (error) {
      Log.w('getUserExpGroups err', JSON.stringify(error, ['name', 'message']));
    }
    this._isFetching = false;
  }

  private takeGroups(groups: ExpGroup[] | null) {
    this._userExpGroups = groups ?? undefined;
    DataDB.setItemList(STORE_USER_EXP_GROUPS, groups ?? []);
    if (!groups) throw new Error('The reply has no groups');
    this.isPulled = true;
    this.setSensorExpSuperProperty([...this.getClientUserExpGroupsSync(), ...groups]);
    EventManager.getInstance().sendEvent(ExtraEvent.expGroupsArrived);
  }

  getClientUserExpGroupsSync() {
    const known = LocalStorageHelper.localUserExpGroups.filter(isPlainObject);
    if (known.some(({exp_name}) => exp_name === LOCAL_EXP)) return known;
    const drawn = [{exp_name: LOCAL_EXP, group: `${LOCAL_EXP}/${Math.random() > 0.5 ? 'B' : 'A'}`, log_name: 'exp_2'}];
    LocalStorageHelper.localUserExpGroups = drawn;
    return drawn;
  }

  /** Every later event then carries the groups. If two share a `log_name`, the later one wins. */
  setSensorExpSuperProperty(groups: ExpGroup[]) {
    if (groups.length === 0) return;
    for (const number of range(40)) AnalyticsModule.unset_super_property(`exp${number}`);
    const reported = Object.fromEntries(groups.flatMap(({log_name, group}) => (log_name ? [[log_name, group]] : [])));
    AnalyticsModule.set_super_properties(reported);
    AnalyticsModule.profileSet(reported);
  }

  getUserExpGroupList() {
    return [...(this._userExpGroups ?? []), ...this.getClientUserExpGroupsSync()];
  }
  /** True if the server has returned the groups in this run. */
  getIsUserExpGroupListPulled() {
    return this.isPulled;
  }

  // ───── Called during render: answered from the cached groups ─────

  private isIn(group: string) {
    void this.getUserExpGroups();
    const [experiment] = group.split('/');
    return this.getUserExpGroupList().find(({exp_name}) => exp_name === experiment)?.group === group;
  }
  checkV8HomeStyleSync = () => this.isIn(EXP_GROUPS.V8_HOME_STYLE);
  checkNewBanner20250618Sync = () => this.isIn(EXP_GROUPS.NEW_BANNER);
  checkBeginnerQuestionSync = (group: string) => this.isIn(group);
  /** Playing needs a registered user. */
  hasLoginWallSync = () => this.isIn(EXP_GROUPS.LOGIN_WALL);
  checkNewLoginLunchExpGroup20250625Sync = () => this.isIn(EXP_GROUPS.NEW_LOGIN_LAUNCH);
  newCourseStageExpGroupSync = () => this.isIn(EXP_GROUPS.NEW_COURSE_STAGE);
  checkIsNewAppStruct = () => this.isIn(EXP_GROUPS.NEW_APP_STRUCT);
  checkHasVideoSectionExpGroupSync = () => this.isIn(EXP_GROUPS.VIDEO_SECTION);
  oralCalcTimeLimitInPlanB = () => this.isIn(EXP_GROUPS.ORAL_CALC_TIME_PLAN_B);
  checkOldTrialReportSync = () => this.isIn(EXP_GROUPS.OLD_TRIAL_REPORT);
  newSectionListPageExpGroupSync = () => this.isIn(EXP_GROUPS.NEW_SECTION_LIST_PAGE);
}

/** The grade that new kids start with. */
async function loadDefaultGrade() {
  const {data} = await ApolloManager.getInstance().userSettingInfo();
  const grade = data?.userSettingInfo?.default_child_grade;
  if (grade) GLOBAL.defaultChildGrade = Number(grade);
}

const init = () => UserExpGroupManager.getInstance().initUserExpGroups();
const register = (cond: TaskCond, handler: () => unknown, priority?: number) =>
  TaskManager.getInstance().registerAsyncTask(cond, handler, {priority, debugName: 'UserExpGroupManager'});
register(TaskCond.UserLogin, init, HandlerPriority.UserLogin.UserExpGroupManager);
register(TaskCond.PermissionInitOver, () => void init(), HandlerPriority.PermissionInitOver.UserExpGroupManager);
register(TaskCond.PermissionInit, async () => {
  await init();
  void loadDefaultGrade();
});
