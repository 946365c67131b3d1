import {GLOBAL} from '#/common/Global';
import {recommendedLevels} from '#/data/recommendedLevels';
import type {BeginnerQuestion, ExpGroup} from '#/data/types/account';
import type {BottomBanner, Greeting, GreetingAnimations} from '#/data/types/popup';
import type {ItemRecord, TabConfig} from '#/data/types/resources';
import type {MiniCourseState} from '#/data/types/store';

// The settings, each with its initial value.

/** Shared by all users of the device. */
export const deviceSettings = {
  childLevelRecommend: () => recommendedLevels(GLOBAL.shortLang),
  beginnerQuestions: (): BeginnerQuestion[] => [],
  /** Read before a user is known. */
  miniCourseState: (): MiniCourseState | null => null,
  tabConfig: (): TabConfig => ({default: 'Home', tab: []}),
  bottomBanners: (): BottomBanner[] => [],
  greetAnimationJson: (): GreetingAnimations => ({animations: {}}),
  /** By kind of item. */
  resourceInfoList: (): Record<string, ItemRecord[]> => ({}),

  finishedSettingsHint: () => false,
  finishedChangeLandscapeHint: () => false,
  miniCourseTabBarAnimation: () => false,
  needShowDressUpdateRedDot: () => false,
  isTouchPointHighlightEnabled: () => false,

  userAgeOfApp: (): number | undefined => undefined,
  /** Id of the device in the analytics. */
  deviceIdentify: () => '',
  /** How the installation of the web kernel ended: 200 is success. */
  onInstallFinishedStateCode: (): number | undefined => undefined,
  /** Milliseconds in the foreground, for the next start to report. */
  appRunningTimestamp: () => 0,
  /** Experiment groups picked at random on the device. */
  localUserExpGroups: (): ExpGroup[] => [],
  /** Links already followed, by time stamp. */
  openInstallDeepLinks: (): Record<string, string> => ({}),
  /** Tokens of users who have signed out, until the server has revoked them. */
  unusedTokens: (): string[] => [],
};

/** Stored separately for each account and kid. */
export const userSettings = {
  /** Grade id, "_0_" and step of preschool, such as "11_0_2". */
  levelEvaluationGradeId: () => '',
  /** False as long as the app may choose the semester of a preschool kid (`isSemesterUnchosen`). */
  hasChosenSemester: () => false,
  /** Written by older versions, which did not store the unsent values. */
  isGradeUnsent: () => false,
  /** -1 for none. */
  currentMallCourseId: () => -1,
  finishMallCourseIds: (): number[] => [],

  hideGoChooseLevelRedDot: () => false,
  finishedV7UserGuide: () => false,
  finishMallGuide: () => false,
  isFinishGuideV7: () => false,
  /** -1 for never again. */
  showHdGuideV7Num: () => 0,
  finishedVipFingerLottie: () => false,
  hideHomeLinkCustomerBanner: () => false,

  /** The day on which the home last made each of the app's own offers, by name of the offer. */
  homeOfferDays: (): Record<string, string> => ({}),
  /** For each trial report that was opened, the ids of its lessons, joined by commas. */
  viewedTrialReports: (): string[] => [],

  greetPopupList: (): Greeting[] => [],
  /** Seen, but not yet confirmed by the server. */
  viewedGreets: (): Greeting[] => [],
  viewedGreetInitSound: () => false,

  /** Both "YYYY-MM-DD". */
  finishDaily: () => '',
  viewedFinishDailyScreen: () => '',
  /** 0 for never. */
  newbieHomeBannerArticleViewUnixMillisecond: () => 0,
  /** Seconds; -1 for no limit. */
  todayLeftGameTime: () => -1,
  /** In the format of `getTodayDateString`. */
  todayLeftGameDate: () => '',
  syncTaskTimestamp: () => 0,
};
