import type {GuestData} from '#/data/types/account';
import {TaskCond} from '#/data/EventNames';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {changeGradeIndex, changeGradeSemId, changeUserName, updateUser} from '#/state/actions/UserActions';
import {changeUserInfo} from '#/utils/changeUserInfo';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';
import type {UserData} from './index';
import {reloadOffers} from './offers';

type Session = typeof UserData;

/** A family can choose the grade before the server knows its guest, and an account takes it over from there. */
function sendGrade() {
  const user = StoreManager.getInstance();
  if (!user.isFinishGuide()) return;
  const {gradeId, semIdx} = user.getGradeIdAndSemIdx();
  const grade = {child_grade: gradeId, semester_id: String(semIdx), level: user.getCurrentLevelId()};
  changeUserInfo({is_finish_guide: true, ...grade});
}

/** A new account takes over what the server knows of its guest. An account's grade may have changed elsewhere since. */
export function resendGuestGrade() {
  if (!LocalStorageHelper.isGradeUnsent || StoreManager.getInstance().getIsRegisteredUser()) return;
  LocalStorageHelper.isGradeUnsent = false;
  sendGrade();
}

/** Makes the guest whom the server has just registered the session. What is stored on the device stays theirs. */
export async function loginGuest(this: Session, data: GuestData) {
  const {user_token, user_code, subid, phone = '', email = '', user_info} = data;
  const {nickname: user_name, doduva_id = null} = user_info;
  ApolloManager.getInstance().resetClient(user_token);
  const account = {user_token, user_code, is_registered_user: false, phone, email};
  this.store.dispatch(updateUser({...account, user_name, doduva_id, ...(subid && {subid})}));
  // Results of games played offline have waited for a token.
  ApolloManager.getInstance().sendNext();
  sendGrade();

  AnalyticsModule.set_super_properties({user_code, ...(subid && {subid})});
  AnalyticsModule.profileSet({user_code});
  Log.i('游客登录成功: ', this.getIdentify(), data);
  void this.syncUserInfo();
  // The loads of a start without a network, or of a logout to a new guest, had no token.
  reloadOffers();
  await TaskManager.getInstance().sendTask(TaskCond.UserLogin);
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
  AnalyticsModule.track('debug', {fail_reason: `sync system username failed:${error?.msg ?? ''}`});
}

/** Place in `GRADE_MAP`, the grade itself, and the place of the semester in it. */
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
