import type {KidEntry, LoginData} from '#/data/types/account';
import {AnalyticsModule, reportRegister} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FIRST_LEVEL} from '#/state/actions/UserActions';
import {Log} from '#/utils/LogUtils';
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

/** Switches to another kid of the same account. */
export async function switchKid(this: Session, {user_token, subid, user_info}: KidEntry) {
  const {user} = this.store.getState();
  Log.i('switchKid user', user);
  const {phone, email, user_code = '', doduva_id = null, age} = user;
  const {nickname, child_grade, semester_id, level} = user_info;
  const account = {is_registered_user: true, is_account_existed: true, phone, email, user_code};
  const info = {nickname, doduva_id, age, child_grade, semester_id, level: level || FIRST_LEVEL};
  await this.loginUser({...account, user_token, subid, user_info: info}, false, {isSwitchKid: true});
}
