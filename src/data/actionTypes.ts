/** The types of the store's actions. They have no slice's name as prefix, so no text may occur in two tables. */
export const UserActionType = {
  RESET_USER_INFO: 'reset_user_info',
  /** Sets the user's token and code. */
  INIT_USER_TOKEN: 'init_device_info',
  INIT_USER_INFO: 'init_user_info',
  CHANGE_IS_REGISTERED_USER: 'change_is_registered_user',
  CHANGE_GRADE_INDEX: 'change_grade_index',
  CHANGE_GRADE_SEM_ID: 'chagne_grade_sem_id',
  CHANGE_DRESS: 'change_dress',
  CHANGE_FURNITURE: 'change_furniture',
  FINISH_GUIDE: 'finish_guide',
  CHANGE_USER_NAME: 'change_user_name',
  CHANGE_SHOW_COURSE_TAB_NEW_ICON: 'change_show_course_tab_new_icon',
  CHANGE_FIRST_OPEN_APP: 'change_first_open_app',
  CHANGE_CURRENT_COINS: 'change_current_coins',
  CHANGE_HAS_NEW_PUSH_MESSAGE: 'change_has_new_push_message',
  UPDATE_USER_STATE: 'update_user_state',
  GET_USER_REGISTERTIMESTAMP: 'get_user_register_timestamp',
  CHANGE_PHONE: 'change_phone_type',
  CHANGE_EMAIL: 'change_email',
  CHANGE_AGE: 'change_age',
  CHANGE_DODUVA_ID: 'change_doduva_id',
  HAD_ENTERED_QUESTIONNAIRE: 'had_entered_questionnaire',
} as const;

export const DevicesActionType = {
  RESET_DEVICES_INFO: 'reset_devices_info',
  INIT_DEVICES_INFO: 'init_devices_info',
  SWITCH_SOUND: 'switch_sound',
  SWITCH_VIBRATE: 'switch_vibrate',
  SWITCH_BACKGROUND_MUSIC: 'switch_background_music',
  SWITCH_IS_CHINESE: 'switch_is_chinese',
  IS_NOTIFICATION_OPEN: 'isNotificationOpen',
  IS_ALLOW_CELLULAR_PLAYBACK: 'isAllowCellularPlayback',
  SWITCH_IS_EYE_PROTECTION: 'switch_is_eye_protection',
  CHANGE_LIMIT_DURATION_ITEM: 'change_limitDurationItem',
  CHANGE_GAME_LIMIT_DURATION_ITEM: 'change_game_limitDurationItem',
  CHANGE_LIMIT_REMAIN_TIME: 'change_limit_remain_time',
  CHANGE_LAST_OPEN_TIMESTAMP: 'change_last_open_timestamp',
  CHANGE_LOCK_POPUP_DISPLAY_TIME: 'change_lock_popup_display_time',
} as const;

export const GameActionType = {
  RESET_ALL_GAME_DATA: 'reset_all_game_data',
  INIT_ALL_GAME_DATA: 'init_all_game_data',
  UPDATE_GAME_INFO: 'update_game_info',
  UPDATE_ONE_GAME_INFO: 'update_one_game_info',
  UPDATE_GAME_PLAYING_STATUS: 'update_game_playing_status',
  TOGGLE_BGM: 'toggle_bgm',
  TOGGLE_SOUND_EFFECT: 'toggle_sound_effect',
  TOGGLE_VIBRATE: 'toggle_vibrate',
  UPDATE_TOP_MARGIN: 'update_top_margin',
  UPDATE_LANGUAGE: 'update_language',
  TOGGLE_IS_SHOWING_GAME_POPUP: 'toggle_is_showing_game_popup',
  UPDATE_ALL_GAMES: 'update_all_games',
  CHANGE_GAME_CHAPTER_LAST_PLAY: 'change_game_chapter_last_play',
} as const;

export const CocosActionType = {CHANGE_COCOS: 'change_cocos_state'} as const;

/** Each merges its payload into a slice. */
export const MergeActionType = {
  user: 'user/update',
  miniCourse: 'miniCourse/update',
  common: 'updateState',
} as const;
