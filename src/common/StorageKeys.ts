// Keys of the key-value store, with a comment where the name doesn't explain the value.
// Never change a key: the app finds stored data by it.
// Only one module reads and writes a key; another one would miss what the first has cached.

export {IS_HD_MODE, PRIVACY_AGREE_KEY, STORE_CDN_OPTION} from '../../common/constants';

// ───── Device-wide: the key is used unchanged ─────

export const CURRENT_GUEST_KEY = 'current_guest_key';
export const CURRENT_USER_KEY = 'current_user_key';
/** Followed by "_" + kid id, if there is one, and "_" + user code. Holds the user key of that account or kid. */
export const USER_ALIAS_KEY = 'user_alias_key';
/** The environment that the installed data belongs to; survives every wipe. */
export const envKEY = 'env_api_str_key';
/** Also used in the developer record. */
export const resolutionKEY = 'resolution_api_str_key';
/** Only written by older versions; the next item now contains this time too. */
export const CURRENT_SERVER_TIME_KEY = 'current_server_time_key';
export const CURRENT_SYSTEM_ELAPSED_TIME_KEY = 'current_system_elapsed_time_key';

export const APP_LAUNCH_COUNT = 'app_launch_count';
/** The language, stored by older versions of the app. */
export const USER_LANG = 'user_lang';
/** Followed by the name of a remote switch. */
export const APP_SWITCH_KEY = 'app_switch_key_';
/** Each holds the shipped form of the server's resource of that name. */
export const APP_RESOURCE_KEYS = ['app_switch', 'learning_plan'] as const;
/** "true" when the user, not the server, chose the CDN. */
export const STORE_USER_CHANGED_CDN_OPTION = 'store_user_changed_cdn_option';
export const STORE_CRASHED_STATUS = 'store_crashed_status';
export const APP_ACTIVE_TIMESTAMP = 'APP_ACTIVE_TIMESTAMP';
/** Written by the phone, before the app runs. */
export const APP_START_TIMESTAMP = 'AppStartTimestamp';
export const COCOS_PAGE_OPEN_TIMES = 'CocosPageOpenTimes';
/** These two are "true" once the first start and the first game have been reported to the ad platform. */
export const STORE_REPORTED_APP_ACTIVE = 'store_reported_app_active';
export const STORE_REPORTED_CRITICAL_ACTION = 'store_reported_critical_action';
export const STORE_FIRST_OPEN_APP_TIMESTAMP = 'store_first_open_app_timestamp';
export const STORE_USER_EXP_GROUPS = 'store_user_exp_groups';
/** 1 or 0 under each name of `USER_PERMISSION_KEY`. */
export const STORE_USER_PERMISSIONS = 'store_user_permissions';

export const STORE_REWARD_CONFIG = 'store_reward_config';
export const STORE_SHARE_CONFIG_DATA = 'store_share_config_data';
export const STORE_TAB_CONFIG = 'store_tab_config';
/** By kind of report. */
export const SHARE_REWARD_KEY = {
  practice: 'practice_report_share_reward',
  course: 'course_report_share_reward',
} as const;
export const STORE_DRESS_SYSTEM_SHOW_AREA = 'store_dress_system_show_area';
export const STORE_DRESS_LANDSCAPE_COLUMNS = 'store_dress_landscape_columns';
export const STORE_FINISH_GOLD_GUIDE = 'store_finish_gold_guide';
export const STORE_FINISH_SHOW_CHOOSE_CHAPTER = 'store_finish_show_choose_chapter';
export const STORE_USER_GOALS_DATA = 'store_user_goals_data';
/** Practice data of older versions; "" once it has been migrated. */
export const STORE_KNOWLEDGE = 'store_knowledge';
export const STORE_OLD_KNOWLEDGE_STATE = 'store_old_knowledge_state';

export const ALL_RESOURCE_INFO = 'allResourceInfo';
/** These three are followed by the name of a data resource. */
export const STORE_CONFIG_PREFIX = 'ResManager_Store_Config_';
export const STORE_TREECONFIG_PREFIX = 'ResManager_Store_TreeConfig_';
export const STORE_DOWNLOADCACHE_PREFIX = 'ResManager_Store_DownloadCache_';
/** These two hold the installed version of an archive. */
export const lessonResourceKey = (lessonId: number | string, resourceKey: string) =>
  `course_lesson_resource_${lessonId}_${resourceKey}`;
export const courseResourceKey = (courseNodeId: number | string, resourceKey: string) =>
  `course_resource_${courseNodeId}_${resourceKey}`;

export const STORE_JPUSH_REGISTRATION_ID = 'store_jpush_registration_id';
/** Written by the phone's push receiver, before the app runs. */
export const STORE_JPUSH_NOTIFICATION = 'store_jpush_notification';
export const STORE_NOTIFICATION_SETTINGS_POPUP_TIME = 'store_notification_settings_popup_time';
export const STORE_NOTIFICATION_SETTINGS_POPUP_COUNT = 'store_notification_settings_popup_count';
/** Server time in seconds of the newest teammate notice. */
export const MMKV_KEY_SERVERTIMESTAMP = 'mmkv-key-summer-arena-teammate-notification-serverTimestamp';
export const STORE_APP_LEFT_DURATION = 'store_app_left_duration';
export const IS_EYE_PROTECTION_OPEN = 'EyeProtectionManager.isEyeProtectionOpen';
/** Last playing position by video id. */
export const STORE_WATCHED_VIDEOS_RECORD = 'store_watched_videos_record';

// ───── Per user: the key is prefixed with that of the current user ─────

export const STORE_USER = 'store_user';
export const STORE_DEVICES = 'store_devices';
export const STORE_GAME = 'store_game';
/** Token and code, which the next start takes over. */
export const EN_USER_DATA_CACHE_KEY = 'en_user_data_cache_key';
/** Changes that the server has not accepted yet. */
export const COCOS_MUTATE_LIST = 'cocosMutateList';
export const DAILIES_STORAGE = 'dailies-storage';
export const privateDataKey = (gameKey: string) => `${gameKey}_private_data`;

// Logs that the server has not accepted yet.
export const STORE_GAME_ACTION_LOGS = 'store_game_action_logs';
export const STORE_COURSE_ACTION_LOGS = 'store_course_action_logs';
export const STORE_LEARNING_JOURNEY_ACTION_LOGS = 'store_learning_journey_action_logs';
export const STORE_ACTION_HISTORY = 'store_action_history';
export const STORE_CHALLENGE_SCORES = 'store_challenge_scores';
export const STORE_PROBLEM_LOGS = 'store_problem_logs';
export const STORE_RECOMMENDED_LOGS = 'store_recommended_logs';
export const STORE_TEST_REPORTS = 'store_test_reports';
export const STORE_UNSENT_RECORDS = 'unsentRecords';
export const STORE_FULL_EXCHANGE = 'fullExchange';
export const STORE_UNSENT_USER_INFO = 'unsentUserInfo';
export const STORE_UNSENT_LIMITS = 'unsentLimits';
export const STORE_UNSENT_OUTFITS = 'unsentOutfits';
export const STORE_UNSENT_FURNITURE = 'unsentFurniture';
export const STORE_UNSENT_SEEN_OUTFITS = 'unsentSeenOutfits';
export const STORE_UNSENT_SEEN_FURNITURE = 'unsentSeenFurniture';
export const STORE_UNSENT_ENCOURAGEMENT = 'unsentEncouragement';

/** The course logs of the server's last reply. */
export const STORE_COURSE_USER_DATA = 'store_course_user_data';
export const STORE_TOTAL_COINS = 'store_total_coins';
export const STORE_DRESS_CONFIG_GRAPHQL = 'store_dress_config_graphql';
export const STORE_FURNITURE_CONFIG_GRAPHQL = 'store_furniture_config_graphql';
export const FINISH_STAGE_KEY = 'finish_stage_key';
/** Device time of the last reward for sharing a problem set. */
export const STORE_PS_REWARD_STATE = 'store_ps_reward_state';
export const STORE_SHARED_SECTION_NODE_IDS = 'store_shared_section_node_ids';

export const STORE_MINI_COURSE_MANAGER_RECENT_COURSE_ID_NEW = 'STORE_MINI_COURSE_MANAGER_RECENT_COURSE_ID_NEW';
export const STORE_PROBLEM_SET_LOGS = 'store_problem_set_logs';
export const STORE_RECENT_PROBLEM_SET_LOGS = 'store_recent_problem_set_logs';
export const STORE_PROBLEM_SET_SYNC_TIME = 'store_problem_set_sync_time';
/** These three hold a record by grade and semester. */
export const STORE_RECOMMEND_SECTION_IDS_NEW = 'store_recommend_section_ids_new';
export const STORE_RECOMMEND_SECTION_IS_NEW = 'store_recommend_section_is_new';
export const STORE_CATALOG_CHAPTER_POS = 'store_catalog_chapter_pos';
export const STORE_RECOMD_GAMES = 'store_recomd_games_v5';
export const STORE_CHAPTER_REVIEWS = 'store_chapter_reviews';
export const STORE_RECOMD_PRACTICE = 'store_recomd_practice';
export const STORE_RECENTLY_DISPLAY_ORAL = 'store_recently_display_oral';
export const STORE_SECTIONS_CORRECT_RATES = 'store_sections_correct_rates';
export const STORE_PRACTICE_GUIDE_INFO = 'store_practice_guide_info';

export const STORE_SPLASH_CONFIG = 'STORE_SPLASH_CONFIG';
/** Followed by the id of a splash. */
export const STORE_SPLASH_SHOW_COUNT = 'STORE_SPLASH_SHOW_COUNT_';
export const STORE_PUSH_MESSAGES = 'store_push_messages';
export const STORE_PUSH_MESSAGES_COUNT = 'store_push_messages_count';
export const STORE_SIGN_LAST_POPUP_TIMESTAMP = 'store_sign_last_popup_timestamp';
export const STORE_SIGN_MISSION_LAST_POPUP_TIMESTAMP = 'store_sign_mission_last_popup_timestamp';
export const STORE_ONELOGIN_LAST_POPUP_TIMESTAMP = 'store_onelogin_last_popup_timestamp';
/** Lessons that the user has already been asked to rate. */
export const STORE_LESSONS_SHOWED_QSNNAIRE = 'store_lessons_showed_qsnnaire';
/** "finish_show" once the invitation was used. */
export const STORE_CHALLENGE_DETAIL_INVITE_TIPS_STATE = 'store_challenge_detail_invite_tips_state';
export const STORE_CHALLENGE_REWARDED_POPS = 'store_challenge_rewarded_pops';
export const SHOWED_SPRING_FESTIVAL_2025_DIALOG_TODAY = 'showedSpringFestival2025DialogToday';
export const STORE_NOVICE_QUESTIONS = 'store_novice_questions';
export const STORE_MESSAGES_RECORD = 'store_messages_record';
export const STORE_USER_TAGS = 'store_user_tags';

export const STORE_VIDEO_CATEGORY_LIST = 'store_video_category_list';
export const STORE_WATCHED_VIDEOS_ID = 'store_watched_videos_id';
export const STORE_FINISHED_VIDEOS = 'store_finished_videos';
export const PARENT_CLASS = 'parentClass';
export const STORE_EXPLAIN_HISTORY = 'store_explain_history';

// ───── Developer record: one JSON object outside the store, written by the developer toolbox ─────
// `envKEY` and `resolutionKEY` name entries of it too.

export const h5DebugEnvKEY = 'env_h5_debug_str_key';
export const basePathKEY = 'base_path_str_key';
export const localIpKEY = 'local_ip_str_key';
export const localPortKEY = 'local_port_str_key';
export const splashDebugKEY = 'debug_key_splash_debug';
export const splashIpKEY = 'debug_key_splash_ip';
export const splashPortKEY = 'debug_key_splash_port';
