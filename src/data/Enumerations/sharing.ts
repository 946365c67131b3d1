import type {ValueOf} from '../../common/ValueOf';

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
