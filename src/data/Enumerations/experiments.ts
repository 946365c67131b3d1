// ───── managers/UserExpGroupManager ─────

export const EXP_NAMES = {
  GAME_LIST: 'gamelist_exp',
  ACTIVITY: 'activity_exp',
  VIDEO_ENTRY: 'video_exp',
  HOME_POS_EXP: 'home_pos_exp',
  VIDEO_EXPLAIN: 'practice_video_exp',
  APP_FRAME: 'app_frame',
  PARENT_VERIFY: 'parent_verify',
  LEARNING_JOURNEY: 'learning_journey',
  APP_STRUCT: 'app_struct',
  COURSE_TAB: 'course_tab',
  TRIAL_REPORT_20231122: 'trial_report_20231122',
  BEGINNER_QUESTION: 'beginner_question',
} as const;

export const EXP_VALUES = {
  APP_FRAME_ONLY_GAME: 'app_frame/only_game',
  APP_FRAME_ONLY_PRACTICE: 'app_frame/only_practice',
  APP_FRAME_DEFAULT: 'app_frame/default',
} as const;

/** The groups that change the app for a user, as "experiment/group". They are compared as whole texts. */
export const EXP_GROUPS = {
  V8_HOME_STYLE: 'home_pos_exp/v8',
  NEW_BANNER: 'new_banner_20250618/new',
  BEGINNER_QUESTION_DEFAULT: 'beginner_question/default',
  BEGINNER_QUESTION_SELECT_SKILL: 'beginner_question/select_skill',
  BEGINNER_QUESTION_SELECT_SKILL_PIN: 'beginner_question/select_skill_pin',
  LOGIN_WALL: 'login_wall/wall',
  /** Assigned at random on the phone, not by the server. */
  NEW_LOGIN_LAUNCH: 'login_lunch_9_9_0_20250625/B',
  NEW_COURSE_STAGE: 'course_stage/v922',
  NEW_APP_STRUCT: 'app_struct/new',
  VIDEO_SECTION: 'video_exp/section',
  ORAL_CALC_TIME_PLAN_B: 'oral_calc_time/plan_b',
  OLD_TRIAL_REPORT: 'trial_report_20231122/old',
  NEW_SECTION_LIST_PAGE: 'section_list_page/new',
} as const;
