import {MergeActionType, UserActionType} from '#/data/actionTypes';
import type {UserState} from '#/data/types/store';
import {fieldActions} from '../fieldActions';

export {UserActionType};

export const userFields = fieldActions<UserState>();
const {sets} = userFields;

export const changeIsRegisteredUser = sets(UserActionType.CHANGE_IS_REGISTERED_USER, 'is_registered_user');
export const changeGradeIndex = sets(UserActionType.CHANGE_GRADE_INDEX, 'grade_index');
export const changeGradeSemId = sets(UserActionType.CHANGE_GRADE_SEM_ID, 'grade_sem_id');
export const changeDress = sets(UserActionType.CHANGE_DRESS, 'cur_dress');
export const changeFurniture = sets(UserActionType.CHANGE_FURNITURE, 'cur_furniture');
export const changeUserName = sets(UserActionType.CHANGE_USER_NAME, 'user_name');
export const changeShowCourseTabNewIcon = sets(
  UserActionType.CHANGE_SHOW_COURSE_TAB_NEW_ICON,
  'show_course_tab_new_icon',
);
export const changeFirstOpenApp = sets(UserActionType.CHANGE_FIRST_OPEN_APP, 'first_open_app');
export const changeCurCoins = sets(UserActionType.CHANGE_CURRENT_COINS, 'curCoins');
export const changeHasNewPushMessage = sets(UserActionType.CHANGE_HAS_NEW_PUSH_MESSAGE, 'hasNewUnreadPushMsg');
export const changeUserRegisterTimestamp = sets(UserActionType.GET_USER_REGISTERTIMESTAMP, 'registerTimestamp');
export const changePhone = sets(UserActionType.CHANGE_PHONE, 'phone');
export const changeEmail = sets(UserActionType.CHANGE_EMAIL, 'email');
export const changeAge = sets(UserActionType.CHANGE_AGE, 'age');
export const changeDoduvaID = sets(UserActionType.CHANGE_DODUVA_ID, 'doduva_id');
export const changeKorinID = changeDoduvaID;
export const hadEnteredQuestionnaire = sets(UserActionType.HAD_ENTERED_QUESTIONNAIRE, 'had_entered_questionnaire');

/** Merges the fields into the user's record. A nested record is replaced, not merged. */
export const updateUser = (payload: UserState) => ({type: MergeActionType.user, payload});
export const finishGuide = () => ({type: UserActionType.FINISH_GUIDE});
export const resetUserInfo = () => ({type: UserActionType.RESET_USER_INFO});
export const initUserToken = (user_token: string, user_code: string) => ({
  type: UserActionType.INIT_USER_TOKEN,
  user_token,
  user_code,
});

export const FIRST_LEVEL = 7001;
/** From storage. Adds a missing level to `user` itself, because the caller reads it too. */
export function initUserInfo(user: UserState) {
  if (!user.miniCourse?.currentLevelId) user.miniCourse = {currentLevelId: FIRST_LEVEL};
  return {type: UserActionType.INIT_USER_INFO, user};
}
