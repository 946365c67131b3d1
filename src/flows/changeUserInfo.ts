import {clamp, isUndefined, omitBy} from 'es-toolkit';
import {STORE_UNSENT_USER_INFO} from '#/common/StorageKeys';
import type {UserInfoChange} from '#/data/types/account';
import {ApolloManager} from '#/managers/ApolloManager';
import {toReply} from '#/managers/ApolloManager/operations/request';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {noteSemester} from '#/service/levels';
import {outbox} from '#/service/outbox';
import {finishGuide} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

/** What applies on the phone at once. A name does not: the server may refuse it. */
type Choice = Pick<UserInfoChange, 'child_grade' | 'semester_id' | 'level' | 'is_finish_guide'>;

/** The current user's choices that the server has not accepted yet. */
export const unsentUserInfo = outbox<Choice>({
  storageKey: STORE_UNSENT_USER_INFO,
  join: (waiting, change) => ({...waiting, ...change}),
  send: ([change]) => toReply(ApolloManager.getInstance().setUserInfo(change!)),
});

function clampLevel(level?: number) {
  const ids = store.getState().miniCourse?.miniCourseTree?.root.children.map(({level_id}) => level_id) ?? [];
  return level && ids.length > 0 ? clamp(level, Math.min(...ids), Math.max(...ids)) : level;
}

/** Applies the change on the phone at once and never rejects, so callers need not wait for the server. */
export async function changeUserInfo(change: Choice) {
  const level = clampLevel(change.level);
  if (level !== undefined) {
    if (level !== store.getState().user.miniCourse?.currentLevelId) {
      MiniCourseManager.getInstance().changeCurrentLevel(level);
    }
    AnalyticsModule.profileSet({child_level: level});
    AnalyticsModule.set_super_properties({child_level: level});
  }
  noteSemester(change.semester_id);
  if (change.is_finish_guide) store.dispatch(finishGuide());
  await unsentUserInfo().add(omitBy({...change, level}, isUndefined));
}

/** Sends the grade and level of a guest. A family may have chosen them before the guest is registered on the server. */
export function sendGrade() {
  const user = StoreManager.getInstance();
  if (!user.isFinishGuide()) return;
  const {gradeId, semIdx} = user.getGradeIdAndSemIdx();
  const grade = {child_grade: gradeId, semester_id: String(semIdx), level: user.getCurrentLevelId()};
  void changeUserInfo({is_finish_guide: true, ...grade});
}

/** Older versions stored only that the grade was unsent. That of an account may have changed on another phone since. */
export function sendOldGrade() {
  if (LocalStorageHelper.isGradeUnsent && !StoreManager.getInstance().getIsRegisteredUser()) sendGrade();
  LocalStorageHelper.isGradeUnsent = false;
}
