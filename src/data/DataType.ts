import {twoWay} from '../common/twoWay';
import type {ValueOf} from '../common/ValueOf';

// The texts are used in server records, links and analytics. Numbers count from 1 where 0 would read as "not set".

// ───── Links, login, onboarding ─────

/** What a link opens. */
export const Host_Type = {
  APP_PAGE: 'apppage',
  WEBVIEW: 'webview',
  GAME: 'game',
  PKGAME: 'pkgame',
  EXERCISE: 'exercise',
  MiniProgram: 'miniprogram',
  Popup: 'popup',
  Linking: 'linking',
} as const;
export type Host_Type = ValueOf<typeof Host_Type>;

export const LoginStatus = {Success: 'success', Cancel: 'cancel', Error: 'error'} as const;
export type LoginStatus = ValueOf<typeof LoginStatus>;

export const LoginType = {PHONE: 'phone', EMAIL: 'email'} as const;
export type LoginType = ValueOf<typeof LoginType>;

/** Where the one-tap login was started. */
export const OneLoginEntryType = {Challenge: 1} as const;
export type OneLoginEntryType = ValueOf<typeof OneLoginEntryType>;

export const BeginnerQuestionType = {Single: 0} as const;
export type BeginnerQuestionType = ValueOf<typeof BeginnerQuestionType>;

export const BindOffiaccountPopupStatus = {UnBind: 1, UnShowed: 2, Showed: 3} as const;
export type BindOffiaccountPopupStatus = ValueOf<typeof BindOffiaccountPopupStatus>;

// ───── Courses and practice ─────

export const CourseType = {FREE: 1, NUMBER: 2, SPACE: 3} as const;
export type CourseType = ValueOf<typeof CourseType>;

export const LessonType = {Exam: 2} as const;
export type LessonType = ValueOf<typeof LessonType>;

/** `FunPractice` must equal the key of the practice game, because the two are compared. */
export const ProblemSetEntry = {
  FunPractice: 'fun_practice',
  OralCalculation: 'kousuan',
  Tingsuan: 'tingsuan',
} as const;
export type ProblemSetEntry = ValueOf<typeof ProblemSetEntry>;

export const ProblemSetLogType = {ENTER: 1, FINISH: 2} as const;
export type ProblemSetLogType = ValueOf<typeof ProblemSetLogType>;

/** Logs carry the name as their module name. 10 must stay free: the level evaluation sends it. */
export const LearningType = twoWay({
  PracticeCategory: 1,
  ChapterTest: 2,
  ChapterTestNew: 3,
  ChapterReview: 4,
  OralCalculation: 5,
  Tingsuan: 6,
});
export type LearningType = ValueOf<typeof LearningType> & number;

/** Key of the reward configuration. */
export const LearningTypeToRewardType = {
  [LearningType.PracticeCategory]: 'fun_practice',
  [LearningType.ChapterTest]: 'chapter_test',
  [LearningType.ChapterTestNew]: 'chapter_test',
  [LearningType.ChapterReview]: 'chapter_review',
  [LearningType.OralCalculation]: 'kousuan',
  [LearningType.Tingsuan]: 'tingsuan',
} as const satisfies Record<LearningType, string>;

export const ReportItemType = {
  MiniCourse: 1,
  FunPractice: 2,
  CourseUnit: 3,
  NewCourse: 4,
  OperationCourse: 5,
  ComputingTest: 6,
} as const;
export type ReportItemType = ValueOf<typeof ReportItemType>;

export const UpdatedStatusType = {NEW: 1, UPDATED: 2} as const;
export type UpdatedStatusType = ValueOf<typeof UpdatedStatusType>;

// ───── Games ─────

/** Made of levels, scored by points, or measured in per cent. */
export const GameType = {LEVEL_MODE: 1, ENDLESS: 2, PROGRESS: 3} as const;
export type GameType = ValueOf<typeof GameType>;

export const GameMode = {Common: 1, PK: 2} as const;
export type GameMode = ValueOf<typeof GameMode>;

/** Place of the category among the pages of the games tab, from 1. */
export const GameCategoryId = {OPERATION: 1, ARENA: 4} as const;
export type GameCategoryId = ValueOf<typeof GameCategoryId>;

export const HotContentType = {HOT: 1} as const;
export type HotContentType = ValueOf<typeof HotContentType>;

export const ScoreType = {DISPLAY: 1} as const;
export type ScoreType = ValueOf<typeof ScoreType>;

/** The three AI styles are the module names that the server recommends. */
export const CocosLoadingStyle = {
  AIStrengthen: 'strengthen',
  AIReview: 'review',
  AIOral: 'oral',
  WrongProblems: 'wrong_problems',
  GameLoading: 'game_loading',
  Toast: 'toast',
  PracticeLoading: 'practice_loading',
  LevelEvaluation: 'level_evaluation',
} as const;
export type CocosLoadingStyle = ValueOf<typeof CocosLoadingStyle>;

export const GameActionLogType = {FinishStage: 'FinishStage'} as const;
export type GameActionLogType = ValueOf<typeof GameActionLogType>;

// ───── Coins, outfits, furniture ─────

export const RewardActionType = {
  Achievement: 'Achievement',
  Rank: 'Rank',
  Share: 'Share',
  PS_Share: 'PS_Share',
  Replay: 'Replay',
  KouSuanFinishProblem: 'KouSuanFinishProblem',
  KouSuanBreakRecord: 'KouSuanBreakRecord',
  ChapterReviewFinish: 'ChapterReviewFinish',
  ChapterReviewContinuousRight: 'ChapterReviewContinuousRight',
} as const;
export type RewardActionType = ValueOf<typeof RewardActionType>;

export const DecorationItemState = {NotExchanged: 0, Exchanged: 1, Dressed: 2} as const;
export type DecorationItemState = ValueOf<typeof DecorationItemState>;

export const AcquiredMethod = {Reward: 'quest_reward'} as const;
export type AcquiredMethod = ValueOf<typeof AcquiredMethod>;

/** An outfit on sale carries 0. */
export const DressType = {NOT_FOR_SALE: 1} as const;
export type DressType = ValueOf<typeof DressType>;

export const FurnitureType = {
  wall: 1,
  floor: 2,
  window: 3,
  picture: 4,
  carpet: 5,
  cupboard: 6,
  sofa: 7,
  lamp: 8,
  toy: 9,
} as const;
export type FurnitureType = ValueOf<typeof FurnitureType>;

// ───── Popups, messages, banners, shares ─────

/** Also the kind in the server's popup records. */
export const CommonPopUpType = {
  NetworkError: 'NetworkError',
  CommonPop: 'CommonPop',
  RestorePop: 'RestorePop',
  VideoRegister: 'VideoRegister',
  ChallengeRegister: 'ChallengeRegister',
  DressRegister: 'DressRegister',
  Questionnaire: 'Questionnaire',
  ParticipateQsnnaire: 'ParticipateQsnnaire',
  ChapterTest: 'ChapterTest',
  ChooseChapter: 'ChooseChapter',
  ContentIsMaking: 'ContentIsMaking',
  force_update: 'force_update',
  UpdateProgress: 'UpdateProgress',
  UnlockGameNewMode: 'UnlockGameNewMode',
  SignRewardAnim: 'SignRewardAnim',
  CommonRewardAnim: 'CommonRewardAnim',
  DressRewardAnim: 'DressRewardAnim',
  RegisterReward: 'RegisterReward',
  ChallengeRewardPop: 'ChallengeRewardPop',
  OpenFreeTrialReport: 'OpenFreeTrialReport',
  not_force_update: 'not_force_update',
  Activity: 'Activity',
  SummerArenaTeammateNotification: 'SummerArenaTeammateNotification',
  DemoCourse: 'DemoCourse',
  Shipping: 'Shipping',
  NotificationSetting: 'NotificationSetting',
  NetworkSetting: 'NetworkSetting',
  TxServiceAttention: 'TxServiceAttention',
} as const;
export type CommonPopUpType = ValueOf<typeof CommonPopUpType>;

export const CommonPopUpSubType = {Challenge: 'Challenge', LessonScore: 'LessonScore'} as const;
export type CommonPopUpSubType = ValueOf<typeof CommonPopUpSubType>;

/** The highest shows first. The server's popup records use the same scale. */
export const PopUpPriority = {
  NetworkError: 100,
  /** Popups that the user has just asked for. */
  ManualTrigger: 90,
  CommonPop: 90,
  RestorePop: 90,
  VideoRegister: 90,
  ChallengeRegister: 90,
  DressRegister: 90,
  Questionnaire: 90,
  ParticipateQsnnaire: 90,
  ChapterTest: 90,
  ChooseChapter: 90,
  ContentIsMaking: 90,
  force_update: 80,
  UpdateProgress: 80,
  UnlockGameNewMode: 70,
  SignRewardAnim: 60,
  CommonRewardAnim: 60,
  DressRewardAnim: 60,
  RegisterReward: 60,
  ChallengeRewardPop: 60,
  OpenFreeTrialReport: 50,
  not_force_update: 40,
  Activity: 30,
  SummerArenaTeammateNotification: 30,
  DemoCourse: 30,
  Shipping: 30,
  NotificationSetting: 20,
  NetworkSetting: 20,
  TxServiceAttention: 20,
} as const satisfies Record<CommonPopUpType | 'ManualTrigger', number>;

export const CommonRewardBtnType = {
  JumpToHome: 'JumpToHome',
  JumpToStroe: 'JumpToStroe',
  Hide: 'Hide',
  MissionCenter: 'MissionCenter',
} as const;
export type CommonRewardBtnType = ValueOf<typeof CommonRewardBtnType>;

/** `custom` marks buttons that the app adds itself. */
export const MessageButtonType = {
  BottomLeft: 'bottom_left',
  BottomRight: 'bottom_right',
  TopRightClose: 'top_right_close',
  BottomOutClose: 'bottom_out_close',
  BackgroundImage: 'background_image',
  custom: 'custom',
} as const;
export type MessageButtonType = ValueOf<typeof MessageButtonType>;

export const PushMessageType = {WELFARE: 1, DOCTOR: 2, SYSTEM: 3} as const;
export type PushMessageType = ValueOf<typeof PushMessageType>;

export const BannerPosition = {Game: 1, Questionnaire: 2, HdInvite: 3} as const;
export type BannerPosition = ValueOf<typeof BannerPosition>;

export const QQShareTypes = {IMAGE: 'image', NEWS: 'news'} as const;
export type QQShareTypes = ValueOf<typeof QQShareTypes>;
