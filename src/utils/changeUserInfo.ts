import {isEmptyObject} from 'es-toolkit';
import type {UserInfoChange} from '#/data/types/account';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {LocalStorageHelper} from './LocalStorageHelper';
import {Log} from './LogUtils';

/** Applies the change on the phone at once and never rejects, so callers need not wait for the server. */
export async function changeUserInfo(change: UserInfoChange) {
  try {
    await ApolloManager.getInstance().setUserInfo(change);
  } catch (error) {
    Log.w(`Not sent (${Object.keys(change).join(', ')}) : `, error);
  }
}

/** Marks the grade as unsent. A family may choose it before the guest is registered on the server. */
export function markGradeUnsent() {
  const user = StoreManager.getInstance();
  if (!user.isFinishGuide()) return;
  const {gradeId, semIdx} = user.getGradeIdAndSemIdx();
  const grade = {child_grade: gradeId, semester_id: String(semIdx), level: user.getCurrentLevelId()};
  LocalStorageHelper.unsentUserInfo = {is_finish_guide: true, ...grade};
}

/** Sends the changes that the server has not accepted yet. */
export async function resendUserInfo() {
  // An account's grade may have changed on another phone since the flag was set.
  if (LocalStorageHelper.isGradeUnsent && !StoreManager.getInstance().getIsRegisteredUser()) markGradeUnsent();
  LocalStorageHelper.isGradeUnsent = false;
  const {unsentUserInfo} = LocalStorageHelper;
  if (!isEmptyObject(unsentUserInfo)) await changeUserInfo(unsentUserInfo);
}
