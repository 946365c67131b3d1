import type {GuestData} from '#/data/types/account';
import {sendGrade} from '#/flows/changeUserInfo';
import {ApolloManager} from '#/managers/ApolloManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {changeGradeIndex, changeGradeSemId, changeUserName, updateUser} from '#/state/actions/UserActions';
import {Log} from '#/utils/LogUtils';
import type {UserData} from './index';
import {fetchUser} from './fetchUser';

type Session = typeof UserData;

/** Makes the newly registered guest the current user. The guest keeps the data on the device. */
export async function loginGuest(this: Session, data: GuestData) {
  const {user_token, user_code, subid, phone = '', email = '', user_info} = data;
  const {nickname: user_name, doduva_id = null} = user_info;
  ApolloManager.getInstance().resetClient(user_token);
  const account = {user_token, user_code, is_registered_user: false, phone, email};
  this.store.dispatch(updateUser({...account, user_name, doduva_id, ...(subid && {subid})}));
  // Sends the results of games played offline, which need a token.
  ApolloManager.getInstance().sendNext();
  sendGrade();

  AnalyticsModule.set_super_properties({user_code, ...(subid && {subid})});
  AnalyticsModule.profileSet({user_code});
  Log.i('游客登录成功: ', this.getIdentify(), data);
  void this.syncUserInfo();
  await fetchUser();
}

/** Fetches the kid's nickname when there is none yet. */
export async function syncUserInfo(this: Session, force = false) {
  if (!force && this.store.getState().user.user_name) return;
  const isSameUser = DataDB.userStamp();
  const {data, error} = await FunService.getInstance().getUserInfo();
  if (!isSameUser()) return;
  if (data?.nickname) {
    this.store.dispatch(changeUserName(data.nickname));
    return;
  }
  Log.i('sync system username');
  AnalyticsModule.trackDebug(`sync system username failed:${error?.msg ?? ''}`);
}

/** `gradeIndex`: place in `GRADE_MAP`. `semester`: place in the grade. */
export function changeGradeSemester(
  this: Session,
  gradeIndex: number,
  gradeId: number | string,
  semester: number | string,
) {
  // This grade has one semester only.
  const place = Number(gradeId) === 51 ? 0 : semester;
  this.store.dispatch(changeGradeIndex(gradeIndex));
  this.store.dispatch(changeGradeSemId(`${gradeId}_${place}`));
}
