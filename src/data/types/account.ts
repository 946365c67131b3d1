import type {LoginStatus, LoginType, OneLoginEntryType} from '../DataType';
import type {AnalyticsProperties, Presentation} from './navigation';

/** The public id of the user, shown as "Korin ID". */
export type DoduvaId = number | string | null;

/** The profile part of a login record. What the kid has not chosen yet is absent. */
export interface UserInfoRecord {
  nickname: string;
  /** File name of the avatar picture. */
  headimgurl?: string;
  /** One of `GRADE_MAP`. */
  child_grade?: number;
  /** Place of the semester in the grade. */
  semester_id?: string;
  doduva_id: DoduvaId;
  is_finish_guide?: boolean;
  age?: number;
  /** Level of the course tree. */
  level?: number;
  subid?: number;
}

/** The result of every kind of login. */
export interface LoginData {
  user_token: string;
  user_code: string;
  subid?: number;
  phone?: string;
  email?: string;
  /** False when this login created the account; absent counts as true. */
  is_account_existed?: boolean;
  is_registered_user: boolean;
  user_info: UserInfoRecord;
  /** Present when the login won the reward for registering. */
  prize?: unknown;
  lenovo_openid?: string;
  /** A switch of kid passes the account's list on to the next one. */
  kids?: KidEntry[];
}

/** The reply to the registration of a guest. */
export interface GuestData {
  user_token: string;
  user_code: string;
  subid?: number;
  phone?: string;
  email?: string;
  user_info: Pick<UserInfoRecord, 'nickname' | 'doduva_id'>;
}

export interface KidEntry {
  subid: number;
  user_token: string;
  user_info: Pick<UserInfoRecord, 'nickname' | 'headimgurl' | 'child_grade' | 'level' | 'semester_id'>;
  isSelected?: boolean;
}

/** The server's record of the token's kid. */
export interface UserBasicInfo extends UserInfoRecord {
  subid: number;
  is_parent_end_user: boolean;
  is_binding_fuwuhao: boolean;
  is_follow_fuwuhao: boolean;
}

/** Changes of a kid's data that are sent to the server. */
export interface UserInfoChange extends Partial<Omit<UserInfoRecord, 'doduva_id' | 'subid'>> {
  /** `subid` of another kid of the account. */
  kidId?: number;
}

/** The current user as games, web pages and templates see them. */
export interface UserInfo {
  nickname: string;
  /** The user token. */
  openid: string;
  userCode: string;
  /** The identity of the device. */
  userId: string;
  /** Full address of the avatar picture. */
  headimgurl: string;
  gradeId: number;
  gradeIndex: number;
  gradeSemId: string;
  semIdx: number;
  currentLevelId: number;
  currentLevelLabel: string;
  curCoins: number;
  subid?: number;
}

/** Limits in minutes, -1 for none; time stamps in milliseconds, 0 for never set. */
export interface UserConfig {
  eye_care_time: number;
  eye_care_time_update_timestamp: number;
  game_daily_limit_time: number;
  game_daily_limit_time_update_timestamp: number;
}

/** A choice from the list of time limits. */
export interface DurationItem {
  label: string;
  /** Minutes; absent for no limit. */
  value?: number;
  /** When it was chosen, in milliseconds. */
  timestamp?: number;
}

export interface WhiteListStatus {
  is_level_unlock: boolean;
  is_home_level_unlock: boolean;
  is_demo_unlock: boolean;
  demo_unlocked_level_id?: number | null;
}

export interface ExpGroup {
  exp_name: string;
  /** "name/value" */
  group: string;
  /** Absent when the group is not reported to analytics. */
  log_name?: string | null;
}

/** Grade id → recommended level; preschool has one for each of its three steps. */
export type ChildLevelRecommend = Record<string, number | number[]>;

export interface LoginFinishResult {
  status: LoginStatus;
  data?: LoginData;
  routeParams?: LoginRoadParams;
  /** The result comes from the carrier's one-tap page. */
  isOneLogin?: boolean;
}

type OnLoginFinish = (result: LoginFinishResult) => void;

/** Passed from `goToLogin` through the login pages and back. */
export interface LoginRoadParams {
  /** Called with every result, before the login page closes. */
  callback?: OnLoginFinish;
  /** Called after a successful login, when the login page has closed. */
  successCallback?: OnLoginFinish;
  entryType?: OneLoginEntryType;
  presentation?: Presentation;
  /** Look of the one-tap page, for the carrier's SDK. */
  oneLoginParams?: Record<string, unknown>;
  routeName?: string;
  playSound?: boolean;
  finishLogin?: OnLoginFinish;
  /** Set when a cancelled change of account has reopened the one-tap page, so that it does not open a third time. */
  finalFinishLogin?: OnLoginFinish;
  isLandscape?: boolean;
  sensorsdataparams?: AnalyticsProperties;
}

export interface ManualLoginParams {
  loginType?: LoginType;
  /** "LoginLaunch" when the page replaces the login of the launch page. */
  loginPage?: string;
  callback?: (result: {isLogin: boolean}) => void;
}

interface BeginnerQuestionOf<Option> {
  id: number;
  lang: string;
  topic: string;
  title: string;
  /** `BeginnerQuestionType.Single`; any other value means multiple choice. */
  question_type: number;
  options: Option[];
  /** By grade id. The older question pages take the texts that differ by grade from here. */
  grade_options?: Record<string, Option[]>;
}

export interface SourceOption {
  image: string;
  key: string;
  text: string;
}

export interface KnowledgeOption {
  option: string;
  /** Text of the badge, or "". */
  label: string;
  level_id: number;
}

export type SourceQuestion = BeginnerQuestionOf<SourceOption>;
/** One text per grade, or one per step of preschool. The older question pages take all their questions in this form. */
export type GradeQuestion = BeginnerQuestionOf<string>;
/** One list per grade. */
type KnowledgeQuestion = BeginnerQuestionOf<KnowledgeOption[]>;

/** The place in the list decides the form: source, grade, step of preschool, knowledge. */
export type BeginnerQuestions = [SourceQuestion, GradeQuestion, GradeQuestion, KnowledgeQuestion];
export type BeginnerQuestion = BeginnerQuestions[number];

export interface WeComFollower {
  is_followed?: boolean;
  qrcode_url?: string;
  miniprogram_url?: string;
}
