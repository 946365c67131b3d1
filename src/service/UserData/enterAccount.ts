import {isUndefined, omitBy} from 'es-toolkit';
import {STORE_USER} from '#/common/StorageKeys';
import type {LoginData} from '#/data/types/account';
import type {UserState} from '#/data/types/store';
import {unsentUserInfo} from '#/flows/changeUserInfo';
import {ApolloManager} from '#/managers/ApolloManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {upgradeCurrentLevelIdV6ToV7} from '#/service/levels';
import {loadUser} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {currentLevelId} from '#/state/courses';
import {restore} from '#/state/restore';
import {stateHooks} from '#/utils/NavigationUtils/stateHooks';
import type {UserData} from './index';
import {enterGrade} from './enterGrade';
import {leaveAccount} from './leaveAccount';
import {enterLimits} from './limits';
import {enterRecords} from './records';

type Session = typeof UserData;

/** Not every reply names the kid. */
const isSameKid = (one: UserState, other: LoginData) =>
  one.user_code === other.user_code && (!one.subid || !other.subid || one.subid === other.subid);

/**
 * True if the account takes over the current user's stored data: a new account that of its guest, a user who logs in
 * again their own, and a kid whose token stays valid although the server has moved them to another account.
 */
export function staysWithData({store}: Session, data: LoginData, isNew: boolean) {
  const {user} = store.getState();
  if (isSameKid(user, data) || user.user_token === data.user_token) return true;
  // The reply to a registration can arrive twice.
  return isNew && DataDB.isGuest() && !DataDB.keyOf(data.subid, data.user_code);
}

/** True if the server has created the account from this device's guest, but its reply was lost or late. */
const wasGuestHere = (data: LoginData) =>
  restore(STORE_USER, (guest: UserState) => isSameKid(guest, data), DataDB.currentGuestKey) ?? false;

/** What the login brings for the user's record. Only a new kid still has to go through the guide. */
function recordOf(data: LoginData, stays: boolean) {
  const {phone, email, user_info} = data;
  const {nickname, doduva_id, age} = user_info;
  const record = {...omitBy(data, isUndefined), user_name: nickname, doduva_id, age: age || 4};
  return stays || !(phone || email) ? record : {...record, is_finish_guide: true};
}

function bindKey({store}: Session, data: LoginData, stays: boolean) {
  const isOurGuest = !stays && wasGuestHere(data);
  if (isOurGuest) DataDB.logout(store.getState().user.user_code ?? '');
  DataDB.login(stays || isOurGuest, data.subid, data.user_code, userKey => {
    // The store is saved a frame later. If the app were killed before, it would find an account without a token.
    const known = restore(STORE_USER, (user: UserState) => user, userKey);
    DataDB.setItem(userKey + STORE_USER, JSON.stringify({...known, ...recordOf(data, stays)}));
  });
}

/** Applies the account's grade and level. Changes on this phone that the server has not accepted yet are newer. */
function enterProgress(session: Session, {user_info, phone, email}: LoginData, stays: boolean) {
  const info = {...user_info, ...unsentUserInfo().waiting};
  enterGrade(session, info);
  const child_level = upgradeCurrentLevelIdV6ToV7(info.level || currentLevelId());
  MiniCourseManager.getInstance().changeCurrentLevel(child_level);
  if (stays || !(phone || email)) return;
  AnalyticsModule.set_super_properties({child_grade: StoreManager.getInstance().getGradeId(), child_level});
}

/** Makes the account the current user. Synchronous, so that key, token and records change together. */
export function enterAccount(session: Session, data: LoginData, stays: boolean) {
  const isSameUser = DataDB.userStamp();
  const {user} = session.store.getState();
  const isOtherAccount = !stays && !DataDB.isGuest() && user.user_code !== data.user_code;
  session._clearVariableValue();
  bindKey(session, data, stays);
  loadUser();
  ApolloManager.getInstance().resetClient(data.user_token);
  if (!isSameUser()) {
    enterRecords(session);
    enterLimits(session);
  }
  if (isOtherAccount) leaveAccount(user);
  session.store.dispatch(updateUser(recordOf(data, stays)));
  // Sends the results of games played offline, which need a token.
  if (!user.user_token) ApolloManager.getInstance().sendNext();
  enterProgress(session, data, stays);
  if (stays) KnowledgeManager.getInstance().resetlastUpdateTimestamp();
  else enterPractice();
  stateHooks.clear();
  RootPopUpManager.getInstance().hideRootPop();
}

/** Loads the practice records and the levels that the new user may see. */
export function enterPractice() {
  const practice = KnowledgeManager.getInstance();
  void practice.initData(true);
  practice.notifyAll();
  void MiniCourseManager.getInstance().processMiniCourseTree();
}
