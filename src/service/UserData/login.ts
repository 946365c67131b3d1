import type {KidEntry, LoginData} from '#/data/types/account';
import type {UserState} from '#/data/types/store';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule, reportRegister} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {Log} from '#/utils/LogUtils';
import {markCurrentKid} from '#/utils/markCurrentKid';
import {enterAccount, staysWithData} from './enterAccount';
import {fetchUser} from './fetchUser';
import type {UserData} from './index';

type Session = typeof UserData;

function report({phone = '', email = '', is_account_existed: isKnown = true}: LoginData, isRegister: boolean) {
  if (isRegister || !isKnown) void reportRegister();
  if (isKnown) AnalyticsModule.clickEvent({eventName: 'LoginResult', eventDetail: phone});
  else AnalyticsModule.registerUser('验证码登录', 'login', phone, email, true);
}

/**
 * Makes an account, or one of its kids, the current user at once. Resolves when the data is fetched, or after a few
 * seconds. Rejects only if the user has changed again since.
 */
export async function loginUser(
  this: Session,
  data: LoginData,
  isRegister = false,
  {isSwitchKid = false}: {isSwitchKid?: boolean} = {},
) {
  const {user_code, is_account_existed: isKnown = true} = data;
  report(data, isRegister);
  enterAccount(this, data, !isSwitchKid && staysWithData(this, data, isRegister || !isKnown));
  AnalyticsModule.login(user_code);
  AnalyticsModule.set_super_properties({user_code});
  AnalyticsModule.profileSet({user_code});
  Log.i('用户登录成功: ', this.getIdentify());

  const isSameUser = DataDB.userStamp();
  await fetchUser();
  if (!isSameUser()) throw new Error('user_code_changed');
}

/** The account's kids, the current one with their latest choices, which may be newer than the list. */
function latestKids({kids = [], subid}: UserState) {
  const {nickname, gradeId: child_grade, currentLevelId: level} = StoreManager.getInstance().getUserInfo();
  const latest = {nickname, child_grade, level};
  return kids.map(kid => (kid.subid === subid ? {...kid, user_info: {...kid.user_info, ...latest}} : kid));
}

/** Switches to another kid of the same account. */
export async function switchKid(this: Session, {user_token, subid, user_info}: KidEntry) {
  const {user} = this.store.getState();
  Log.i('switchKid user', user);
  const {phone, email, user_code = '', doduva_id = null, age} = user;
  const {nickname, child_grade, semester_id, level} = user_info;
  const kids = markCurrentKid(latestKids(user), subid);
  const account = {is_registered_user: true, is_account_existed: true, phone, email, user_code, kids};
  const info = {nickname, doduva_id, age, child_grade, semester_id, level};
  await this.loginUser({...account, user_token, subid, user_info: info}, false, {isSwitchKid: true});
}
