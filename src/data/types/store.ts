import type {BindOffiaccountPopupStatus} from '../DataType';
import type {
  DoduvaId,
  DurationItem,
  KidEntry,
  LoginData,
  UserInfoRecord,
  WeComFollower,
  WhiteListStatus,
} from './account';
import type {UserBadge} from './badges';
import type {ById} from './ById';
import type {CourseProgress, CourseTree, LessonProgress, LessonStatus, RecommendedUnit, SectionRecord} from './course';
import type {GameData, GameGlobalConfig, GameTree} from './game';
import type {Banner, BottomBanner, MarketingEntry} from './popup';
import type {LessonsReport} from './reports';

/** The kid's place in the courses; the trees themselves are the slice of the same name. */
interface UserMiniCourse {
  currentLevelId: number;
  currentUnitId?: number;
  /** By lesson. */
  lessonsFinishedStatus?: ById<LessonStatus>;
}

/** Fields that older versions kept in the user's record. The first start moves each into an item of its own. */
export interface OldUserFields {
  sections_correct_rates?: unknown;
  shared_section_node_ids?: unknown;
  video_category_list?: unknown;
  watched_videos_id?: unknown;
  recently_display_oral?: unknown;
  explain_history?: unknown;
  messages_record?: unknown;
  novice_questions?: unknown;
  practice_guide_info?: unknown;
  user_tags?: unknown;
  notification_settings_popup_time?: unknown;
  notification_settings_popup_count?: unknown;
}

export interface UserState extends OldUserFields, Partial<Omit<LoginData, 'user_info'>> {
  user_info?: UserInfoRecord;
  /** Part of the reply to a login, with its token. Only older versions have stored it. */
  user?: object;
  is_agree_privacy?: boolean;

  user_name?: string;
  doduva_id?: DoduvaId;
  age?: number;
  /** Place in `GRADE_MAP`, -1 when unknown. */
  grade_index?: number;
  /** Grade and semester, such as "11_0". */
  grade_sem_id?: string;
  /** Step of preschool, 0 to 2. */
  grade_11_index?: number;
  kids?: KidEntry[];
  is_parent_end_user?: boolean;
  is_follow_fuwuhao?: boolean;
  is_binding_fuwuhao?: boolean;

  is_finish_guide?: boolean;
  had_entered_questionnaire?: boolean;
  first_open_app?: boolean;

  cur_dress?: number[];
  cur_furniture?: number[];
  curCoins?: number;

  miniCourse?: UserMiniCourse;
  /** By level. */
  courseProgressFromServer?: ById<CourseProgress>;
  recommendCourse?: RecommendedUnit;
  /** Seconds. */
  lastLocalSectionLogUpdateTimestamp?: number;
  courseTrialReport?: LessonsReport;
  /** The lessons that the report was asked for. */
  courseTrialReportLessons?: number[];
  whiteListStatus?: WhiteListStatus;
  /** Jumping ahead requires a unit test. */
  openUnitTest?: boolean;

  /** Never stored. */
  overlayData?: MarketingEntry[];
  showingBottomBanner?: BottomBanner;
  weComFollower?: WeComFollower;
  bindOffiaccountQrCode?: {qr_code_url: string};
  bindOffiaccountPopupStatus?: BindOffiaccountPopupStatus;
  /** Absent until the bubble was due once. */
  showParentClassGuide?: boolean;
  can_start_home_guide?: boolean;
  can_start_badge_lottie?: boolean;
  showDiscoverRedDot?: boolean;
  /** Absent until it was set once. */
  showNumberSenseRedDot?: boolean;
  is_show_extend_course_guide?: boolean;
  showMallTourGuide?: boolean;
  showingCourseStageEntryTips?: boolean;
  hasNewUnreadPushMsg?: boolean;
  user_all_badges?: UserBadge[];
  /** Absent until loaded, or until a first text is marked. */
  favoriteTexts?: string[];
  /** True when the list came from the server. Otherwise it may be incomplete. */
  favoriteTextsLoaded?: boolean;
  /** Seconds. */
  current_time?: number;
  registerTimestamp?: number;
  show_course_tab_new_icon?: boolean;
}

export interface CocosState {
  isShow: boolean;
  gameKey: string;
}

export interface DevicesState {
  isSound: boolean;
  isVibrate: boolean;
  isBackgroundMusic: boolean;
  isChinese: boolean;
  isNotificationOpen: boolean;
  isAllowCellularPlayback: boolean;
  isEyeProtectionOpen: boolean;
  /** For the whole app. */
  limitDurationItem?: DurationItem;
  /** For games outside the lessons. */
  gameLimitDurationItem?: DurationItem;
  lockPopupDisplayTime: number;
}

export interface GameState {
  gameData: GameData;
  global_config: GameGlobalConfig;
  isPlaying: boolean;
  isShowingGamePopup: boolean;
  /** Empty until the catalogue is loaded. */
  allGames: Partial<GameTree>;
  /** Game schema → id of the game played last. */
  gameChapterLastPlay: Record<string, string>;
}

export interface VideoExplainState {
  isVideoExplainVisible: boolean;
  /** As the game sent it. */
  videoExplainModel: Record<string, unknown>;
  /** Answers the game once the video is closed. */
  callback?: () => void;
}

export interface CommonState {
  videoExplain: VideoExplainState;
  base64Image: Record<string, unknown> | null;
  capture: string;
}

export interface MiniCourseState {
  miniCourseTree?: CourseTree;
  mallCourseTree?: CourseTree;
}

/** The position of a lesson: before the visible part of the list, in it, after it. */
export type ViewportSide = -1 | 0 | 1;

export interface UtilState {
  levelBarY: number;
  /** The offsets of the units, by level. */
  unitLocationByLevelId: ById<number[]>;
  /** -1 for none. */
  scrolledUnitIndexByLevelId: ById<number>;
  /** By unit. One entry per lesson, empty for lessons without sections. */
  savedGameDataMap: ById<{lessons: Partial<LessonProgress & {lesson_id: number}>[]}>;
  scrollToTop: ViewportSide;
  isHomeScrolling: boolean;
  /** By key of the section. */
  savedCocosData: Record<string, SectionRecord | null>;
  currentLessonOffsetInPageByLevelId: ById<number>;
  currentLessonInViewport: ViewportSide;
  banners: Banner[];
}

export interface RootState {
  user: UserState;
  cocos: CocosState;
  devices: DevicesState;
  game: GameState;
  common: CommonState;
  /** Null until a tree has been loaded once. */
  miniCourse: MiniCourseState | null;
  util: UtilState;
}
