import {twoWay} from '../../common/twoWay';
import type {ValueOf} from '../../common/ValueOf';

// ───── managers/env/EnvDB ─────

export const Env = {
  release: 'release_env',
  preRelease: 'preRelease_env',
  develop: 'develop_env',
  custom: 'custom_env',
} as const;
export type Env = ValueOf<typeof Env>;

/** Which layout's style sheets are used; with `auto` they follow the window. */
export const Resolution = {default: 'default', hd: 'hd', auto: 'auto'} as const;
export type Resolution = ValueOf<typeof Resolution>;

export const H5DebugEnv = {
  release: 'release_h5_debug_env',
  preRelease: 'preRelease_h5_debug_env',
  custom: 'custom_h5_debug_env',
} as const;
export type H5DebugEnv = ValueOf<typeof H5DebugEnv>;

// ───── utils/HapticFeedbackUtils ─────

/** Each value is the phone's own name of the kind. */
export const HapticFeedbackTypes = {
  LIGHT: 'impactLight',
  MEDIUM: 'impactMedium',
  HEAVY: 'impactHeavy',
  SUCCESS: 'notificationSuccess',
  ERROR: 'notificationError',
  WARNING: 'notificationWarning',
  SOFT: 'impactSoft',
  SELECTION: 'selection',
} as const;
export type HapticFeedbackTypes = ValueOf<typeof HapticFeedbackTypes>;

// ───── pages/verify ─────

/** Verdict on what was typed at the parent gate so far; `common/CommonEnum` has another `AnswerType`. */
export const AnswerType = twoWay({right: 0, wrong: 1, continue: 2});
export type AnswerType = ValueOf<typeof AnswerType> & number;

// ───── managers/ShareManager ─────

/** Scenes of the share configuration; games name them by these values. */
export const ShareConfigKey = {
  MY_FRIEND: 'my_friend',
  CHALLENGE_FRIEND: 'challenge_friend',
  CHALLENGE_ACHIEVEMENT: 'challenge_achievement',
  CHALLENGE_RECOVER: 'challenge_recover',
  PROBLEM_SET: 'problem_set',
  GAME: 'game',
  ORAL_CALC: 'oral_calc',
  PK_ACHIEVEMENT: 'pk_achievement',
  PK_FRIEND: 'pk_friend',
  STUDY_REPORT: 'study_report',
  ACTIVITY: 'activity',
} as const;
export type ShareConfigKey = ValueOf<typeof ShareConfigKey>;

export const ShareChannelType = {
  WECHAT: 'wechat',
  WECHAT_TIMELINE: 'wechat_timeline',
  QQ: 'qq',
  ALBUM: 'album',
} as const;
export type ShareChannelType = ValueOf<typeof ShareChannelType>;

/** Any other value, or none, shares a link. */
export const ShareChannelSubtype = {POSTER: 2} as const;
export type ShareChannelSubtype = ValueOf<typeof ShareChannelSubtype>;

/** Source of shares that do not go through the manager. */
export const ShareFrom = {Badge_Poster: 'badge_poster'} as const;
export type ShareFrom = ValueOf<typeof ShareFrom>;

// ───── component/share/ShareView ─────

export const ClosePosterType = {
  Btn_Close: 'Btn_Close',
  Btn_Cancel: 'Btn_Cancel',
  Hardware_Close: 'Hardware_Close',
  Blank_Close: 'Blank_Close',
  Share_Success_Close: 'Share_Success_Close',
  Save_Success_Close: 'Save_Success_Close',
  Save_Failed_Close: 'Save_Failed_Close',
} as const;
export type ClosePosterType = ValueOf<typeof ClosePosterType>;

// ───── managers/ReportShareRewardManager ─────

export const ReportType = {PRACTICE: 'practice', COURSE: 'course'} as const;
export type ReportType = ValueOf<typeof ReportType>;

// ───── component/TxSuperPlayerView ─────

/** What the phone's video player reports. */
export const PlayerState = {PLAYING: 0, PAUSE: 1, LOADING: 2, END: 3} as const;
export type PlayerState = ValueOf<typeof PlayerState>;
