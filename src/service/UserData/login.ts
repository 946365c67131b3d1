import {isUndefined, omitBy} from 'es-toolkit';
import {GRADE_MAP} from '#/common/Constants';
import {STORE_JPUSH_REGISTRATION_ID, STORE_USER} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import type {KidEntry, LoginData, UserInfoRecord} from '#/data/types/account';
import type {UserState} from '#/data/types/store';
import {ApolloManager} from '#/managers/ApolloManager';
import {AppStateManager} from '#/managers/AppStateManager';
import {BadgeManager} from '#/managers/BadgeManager';
import {BindOfficialAccountManager} from '#/managers/BindOfficialAccountManager';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {EventManager} from '#/managers/EventManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {PushMessageManager} from '#/managers/PushMessageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {SignViewManager} from '#/managers/SignViewManager';
import {TaskManager} from '#/managers/TaskManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule, reportRegister} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {loadUser} from '#/service/userChange';
import {changeHasNewPushMessage, FIRST_LEVEL, finishGuide, updateUser} from '#/state/actions/UserActions';
import {restore} from '#/state/restore';
import {useDailiesStore} from '#/state/useDailiesStore';
import {upgradeCurrentLevelIdV6ToV7} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import type {UserData} from './index';
import {reloadOffers} from './offers';
import {enterLimits} from './limits';
import {enterRecords} from './records';

type Session = typeof UserData;

/** Not every reply names the kid. */
const isSameKid = (one: UserState, other: LoginData) =>
  one.user_code === other.user_code && (!one.subid || !other.subid || one.subid === other.subid);

/**
 * A new account takes over what the guest has done on this device, and who signs in again goes on with it. Everybody
 * else has data of their own.
 */
function staysWithData({store}: Session, data: LoginData, isNew: boolean) {
  if (isSameKid(store.getState().user, data)) return true;
  // The answer to a registration can come a second time.
  return isNew && DataDB.isGuest() && !DataDB.wasHere(data.subid, data.user_code);
}

/** The server has made the account of this device's guest, but its answer was lost, or late for somebody else. */
const wasGuestHere = (data: LoginData) =>
  restore(STORE_USER, (guest: UserState) => isSameKid(guest, data), DataDB.currentGuestKey) ?? false;

/** Key, token and records change together: there must be no wait in between. */
function enter(session: Session, data: LoginData, stays: boolean) {
  const isSameUser = DataDB.userStamp();
  const hadToken = Boolean(session.store.getState().user.user_token);
  session._clearVariableValue();
  const isOurGuest = !stays && wasGuestHere(data);
  if (isOurGuest) DataDB.logout(session.store.getState().user.user_code ?? '');
  DataDB.login(stays || isOurGuest, data.subid, data.user_code);
  loadUser();
  ApolloManager.getInstance().resetClient(data.user_token);
  if (!isSameUser()) {
    enterRecords(session);
    enterLimits(session);
  }
  const {nickname, doduva_id, age} = data.user_info;
  session.store.dispatch(updateUser({...omitBy(data, isUndefined), user_name: nickname, doduva_id, age: age || 4}));
  // Results of games played offline have waited for a token.
  if (!hadToken) ApolloManager.getInstance().sendNext();
}

function enterGrade(session: Session, {child_grade, semester_id}: UserInfoRecord) {
  const gradeId = child_grade ?? GRADE_MAP[0]!;
  session.changeGradeSemester(Math.max(GRADE_MAP.indexOf(gradeId), 0), gradeId, semester_id ?? 0);
  return gradeId;
}

function enterLevel({store}: Session, {level}: UserInfoRecord) {
  const {miniCourse} = store.getState().user;
  const levelId = upgradeCurrentLevelIdV6ToV7(level || miniCourse?.currentLevelId || FIRST_LEVEL);
  MiniCourseManager.getInstance().changeCurrentLevel(levelId);
  return levelId;
}

async function fetchWhiteList() {
  await ApolloManager.getInstance().whiteListStatus();
  // It decides which levels the tree shows.
  await MiniCourseManager.getInstance().processMiniCourseTree();
}

/**
 * Makes an account, or one kid of it, the session. When a step fails on the way, the user is in all the same, and only
 * the later steps are missing. Fails too when somebody else has come in before its end.
 */
export async function loginUser(
  this: Session,
  data: LoginData,
  isRegister = false,
  {isSwitchKid = false}: {isSwitchKid?: boolean} = {},
) {
  const {user_code, user_info, phone = '', email = '', is_account_existed: isKnown = true} = data;
  if (isRegister || !isKnown) void reportRegister();
  if (isKnown) AnalyticsModule.clickEvent({eventName: 'LoginResult', eventDetail: phone});
  else AnalyticsModule.registerUser('验证码登录', 'login', phone, email, true);

  const stays = !isSwitchKid && staysWithData(this, data, isRegister || !isKnown);
  enter(this, data, stays);
  const isSameUser = DataDB.userStamp();
  const checkUser = () => {
    if (!isSameUser()) throw new Error('user_code_changed');
  };
  AnalyticsModule.login(user_code);
  AnalyticsModule.set_super_properties({user_code});
  AnalyticsModule.profileSet({user_code});
  const child_grade = enterGrade(this, user_info);
  const child_level = enterLevel(this, user_info);
  if (!stays && (phone || email)) {
    AnalyticsModule.set_super_properties({child_grade, child_level});
    this.store.dispatch(finishGuide());
  }
  enterPractice(stays);

  this.syncRemoteData();
  const synced = PackageManager.getInstance().syncAllRemoteData();
  if (isSwitchKid) await synced;
  await MiniCourseManager.getInstance().pullCourseProgress();
  checkUser();

  const wardrobe = [DressUpManager.getInstance().init(), FurnitureManager.getInstance().init()];
  AppStateManager.getInstance().removeAllNavigationStateChangeHooks();
  await Promise.all(wardrobe);
  checkUser();
  Log.i('用户登录成功: ', this.getIdentify());
  BindOfficialAccountManager.getInstance().checkBindInfo();
  RootPopUpManager.getInstance().hideRootPop();
  EventManager.getInstance().updateRecentStudyAndReport();
  fetchWhiteList().catch((error: unknown) => Log.w('The white list stays unknown : ', error));
  BadgeManager.getInstance().init();
  void logFailure('Loading the check-ins', () => useDailiesStore.resetAndFetch());
  await TaskManager.getInstance().sendTask(TaskCond.UserLogin);
  checkUser();
}

/** Practice that the guest has done becomes the account's. Everybody else has results of their own. */
function enterPractice(stays: boolean) {
  const practice = KnowledgeManager.getInstance();
  if (stays) return practice.resetlastUpdateTimestamp();
  void practice.initData(true);
  return practice.notifyAll();
}

/** To another kid of the same account. */
export async function switchKid(this: Session, {user_token, subid, user_info}: KidEntry) {
  const {user} = this.store.getState();
  Log.i('switchKid user', user);
  const {phone, email, user_code = '', doduva_id = null, age} = user;
  const {nickname, child_grade, semester_id, level} = user_info;
  const account = {is_registered_user: true, is_account_existed: true, phone, email, user_code};
  const info = {nickname, doduva_id, age, child_grade, semester_id, level: level || FIRST_LEVEL};
  await this.loginUser({...account, user_token, subid, user_info: info}, false, {isSwitchKid: true});
}

/** Nobody waits for these: each manager deals with its own failure. */
export function syncRemoteData(this: Session) {
  void KnowledgeManager.getInstance().syncRemoteData({isForce: true});
  RewardSystemManager.getInstance().syncRewardConfig();
  void RewardSystemManager.getInstance().syncUserActionLog([], 0);
  const pushId = DataDB.getItem(STORE_JPUSH_REGISTRATION_ID);
  if (pushId) {
    ApolloManager.getInstance()
      .setUserJpushId(pushId)
      .catch((error: unknown) => Log.w('No push messages for this user yet : ', error));
  }
  void DressUpManager.getInstance().syncDressData();
  void FurnitureManager.getInstance().syncFurnitureData();
  this._initRequestData();
}

async function loadMessages({store}: Session) {
  const isSameUser = DataDB.userStamp();
  const messages = PushMessageManager.getInstance();
  await messages.initRequests();
  if (isSameUser()) store.dispatch(changeHasNewPushMessage(messages.getHasNewUnreadMsg()));
}

export function _initRequestData(this: Session) {
  void SignViewManager.getInstance().initSignUpStatus();
  void UserExpGroupManager.getInstance().initUserExpGroups();
  void logFailure('Loading the tournaments', () => ChallengeManager.getInstance().initChallengeList());
  void loadMessages(this);
  reloadOffers();
}
