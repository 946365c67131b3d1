import {isChineseBuild} from '../../../common/buildLanguage';
import {GRADE_SEM_MAP_EN, GRADE_SEM_MAP_ZH} from '#/common/Constants';
import type {UserState} from '#/data/types/store';
import {FIRST_LEVEL} from '../actions/UserActions';

/** Fields of the device or of its maker's account, which a change of user keeps. */
type Lasting = 'lenovo_openid' | 'is_agree_privacy' | 'first_open_app';

/**
 * Returns a new record at each call. A change of user merges it into the previous user's record, so it lists every
 * field that the next kid must not inherit. Most are absent until they are loaded.
 */
export const initialUser = (): {[field in Exclude<keyof UserState, Lasting>]: UserState[field]} => ({
  is_registered_user: false,
  phone: '',
  email: '',
  grade_index: 0,
  grade_sem_id: (isChineseBuild() ? GRADE_SEM_MAP_ZH : GRADE_SEM_MAP_EN)[0],
  kids: [],
  cur_dress: [],
  cur_furniture: [],
  curCoins: 0,
  miniCourse: {currentLevelId: FIRST_LEVEL, lessonsFinishedStatus: {}},
  courseProgressFromServer: {},
  overlayData: [],
  hasNewUnreadPushMsg: false,
  user_all_badges: [],

  user_token: undefined,
  user_code: undefined,
  subid: undefined,
  is_account_existed: undefined,
  user_info: undefined,
  user: undefined,
  prize: undefined,
  user_name: undefined,
  doduva_id: undefined,
  age: undefined,
  grade_11_index: undefined,
  is_parent_end_user: undefined,
  is_follow_fuwuhao: undefined,
  is_binding_fuwuhao: undefined,
  registerTimestamp: undefined,
  current_time: undefined,

  is_finish_guide: undefined,
  had_entered_questionnaire: undefined,
  showParentClassGuide: undefined,
  is_show_extend_course_guide: undefined,
  showMallTourGuide: undefined,
  showingCourseStageEntryTips: undefined,
  can_start_home_guide: undefined,
  can_start_badge_lottie: undefined,
  showDiscoverRedDot: undefined,
  showNumberSenseRedDot: undefined,
  show_course_tab_new_icon: undefined,

  recommendCourse: undefined,
  lastLocalSectionLogUpdateTimestamp: undefined,
  courseTrialReport: undefined,
  courseTrialReportLessons: undefined,
  whiteListStatus: undefined,
  openUnitTest: undefined,
  favoriteTexts: undefined,
  favoriteTextsLoaded: undefined,
  showingBottomBanner: undefined,
  weComFollower: undefined,
  bindOffiaccountQrCode: undefined,
  bindOffiaccountPopupStatus: undefined,

  sections_correct_rates: undefined,
  shared_section_node_ids: undefined,
  video_category_list: undefined,
  watched_videos_id: undefined,
  recently_display_oral: undefined,
  explain_history: undefined,
  messages_record: undefined,
  novice_questions: undefined,
  practice_guide_info: undefined,
  user_tags: undefined,
  notification_settings_popup_time: undefined,
  notification_settings_popup_count: undefined,
});
