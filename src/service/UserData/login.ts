import {attemptAsync} from 'es-toolkit';
import {withTimeout} from 'es-toolkit/promise';
import {STORE_USER} from '#/common/StorageKeys';
import type {KidEntry, LoginData} from '#/data/types/account';
import type {UserState} from '#/data/types/store';
import {ApolloManager} from '#/managers/ApolloManager';
import {AnalyticsModule, reportRegister} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FIRST_LEVEL, updateUser} from '#/state/actions/UserActions';
import {restore} from '#/state/restore';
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

/** In ms. The list of kids may be as old as the page that shows it, so the server is asked once more. */
const PATIENCE = 3000;
const listKids = () => withTimeout(() => ApolloManager.getInstance().characterList(), PATIENCE);

/** The kid's profile as it was last seen on this phone; undefined for a kid who is new here. */
const storedInfo = (userKey: string) =>
  restore(
    STORE_USER,
    ({user_name = '', grade_sem_id, miniCourse}: UserState) => {
      if (!grade_sem_id) return undefined;
      const [grade, semester_id] = grade_sem_id.split('_');
      return {nickname: user_name, child_grade: Number(grade), semester_id, level: miniCourse?.currentLevelId};
    },
    userKey,
  );

/** Switches to another kid of the same account. Resolves to false if the kid was deleted on another phone. */
export async function switchKid(this: Session, kid: KidEntry) {
  const {user} = this.store.getState();
  Log.i('switchKid user', user);
  const {phone, email, user_code = '', doduva_id = null, age} = user;
  const isSameUser = DataDB.userStamp();
  const [, kids] = await attemptAsync(listKids);
  if (!isSameUser()) return false;
  const {user_token, subid} = kid;
  const listed = kids?.find(other => other.subid === subid);
  if (kids?.length && !listed) {
    this.store.dispatch(updateUser({kids: markCurrentKid(kids, user.subid)}));
    return false;
  }

  const own = storedInfo(DataDB.keyOf(subid, user_code));
  const {nickname, child_grade, semester_id, level} = listed?.user_info ?? own ?? kid.user_info;
  // The server's list names no semester.
  const semester = semester_id ?? (child_grade === own?.child_grade ? own?.semester_id : undefined);
  const account = {is_registered_user: true, is_account_existed: true, phone, email, user_code};
  const info = {nickname, doduva_id, age, child_grade, semester_id: semester, level: level || FIRST_LEVEL};
  await this.loginUser({...account, user_token, subid, user_info: info}, false, {isSwitchKid: true});
  return true;
}
