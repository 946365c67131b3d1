import type {ValueOf} from '../common/ValueOf';
import type {ProgressType} from './Enumerations';
import type {VideoEntry} from './types/video';

// ───── Event bus ─────

export const EventName = {
  updateRecommendVideos: 'updateRecommendVideos',
  updateBanner: 'updateBanner',
  updateLearningReport: 'updateLearningReport',
  updateRecentStudyData: 'updateRecentStudyData',
  /** Always sent right after `updateRecentStudyData`, except after the upload of game logs. */
  updateRecentStudyReport: 'updateRecentStudyReport',
  /** Only a prefix: see `lessonReportEvent`. */
  courseLessonStudyReport: 'courseLessonStudyReport',
  /** Only a prefix: see `chapterTestReportEvent`. */
  chapterTestReport: 'chapterTestReport',
  updateRecommendSectionIds: 'updateRecommendSectionIds',
  appAlert: 'appAlert',
  resourceDownloadFinished: 'resourceDownloadFinished',
} as const;
export type EventName = ValueOf<typeof EventName>;

export const lessonReportEvent = (courseId: number | string, lessonId: number | string) =>
  `${EventName.courseLessonStudyReport}_${courseId}_${lessonId}`;
export const chapterTestReportEvent = (problemSetId: number | string) =>
  `${EventName.chapterTestReport}_${problemSetId}`;

/** Events between two modules only. Those of the data resources are in `EventType`. */
export const ExtraEvent = {
  /** Also sent as a `DeviceEvent`. */
  isGameReady: 'isGameReady',
  updateRecommendExplains: 'updateRecommendExplains',
  hideCourseTabBarAnimation: 'hideCourseTabBarAnimation',
  setCurrentOralNodeId: 'setCurrentOralNodeId',
  hideCocos: 'home.hidecocos',
  /** The CDN has been set from the user's choice. */
  cdnChosen: 'cdnChosen',
  /** The server has returned the user's experiment groups. */
  expGroupsArrived: 'expGroupsArrived',
  /** Balance in the reply to reports of games and lessons. */
  balanceArrived: 'balanceArrived',
  /** The server has paid reported rewards, which can include outfits and furniture. */
  rewardsPaid: 'rewardsPaid',
  /** The record of a lesson, or of one of its sections, was stored under this game key. */
  lessonRecorded: 'lessonRecorded',
  /** A link that another app has carried. */
  openLink: 'openLink',
} as const;
export type ExtraEvent = ValueOf<typeof ExtraEvent>;

/** The data of an event. Events that aren't listed have none. */
export interface EventPayload {
  updateRecommendVideos: VideoEntry[];
  resourceDownloadFinished: {resource_id: number};
  isGameReady: boolean;
  updateRecommendExplains: string[];
  /** Node id. */
  setCurrentOralNodeId: number;
  'home.hidecocos': '';
  cdnChosen: string | undefined;
  balanceArrived: number;
  lessonRecorded: string;
  openLink: string | undefined;
  /** From 0 to 1. */
  ResUnzipProgress: {percent: number};
}

// ───── The phone's own emitter. What its modules send is typed in `modules/`. ─────

export const DeviceEvent = {
  isGameReady: 'isGameReady',
  loadGameProgress: 'loadGameProgress',
  onConfigurationChanged: 'onConfigurationChanged',
} as const;
export type DeviceEvent = ValueOf<typeof DeviceEvent>;

/** As `EventPayload`. */
export interface DeviceEventPayload {
  isGameReady: boolean;
  loadGameProgress: {progress: number; progressType: ProgressType};
}

// ───── Lifecycle bus ─────

/** The phases of a start in their order, then the conditions that recur. */
export const TaskCond = {
  AppLaunch: 'AppLaunch',
  AppLoading: 'AppLoading',
  /** Inside `AppLoading`, once the device's identity is known; the session follows in `PermissionInit`. */
  PermissionInitOver: 'PermissionInitOver',
  PermissionInit: 'PermissionInit',
  WillShowNavigation: 'WillShowNavigation',
  ShowNavigation: 'ShowNavigation',
  /** The main screen's first focus. Fires again when a login flow has remounted the screen. */
  HomePageEnter: 'HomePageEnter',
  /** The login flow is about to replace the screens. */
  HomePageExit: 'HomePageExit',
  CocosPageEnter: 'CocosPageEnter',
  /** Sent for guests too. */
  UserLogin: 'UserLogin',
  /** Every twelve hours in the foreground. */
  H12DailyTask: 'DailyTask',

  // Never sent
  UserLogout: 'UserLogout',
  UserUpdate: 'UserUpdate',
  Background: 'Background',
  Frond: 'Frond',
} as const;
export type TaskCond = ValueOf<typeof TaskCond>;

/** Conditions between two modules only. */
export const ExtraCond = {
  isTouchPointHighlightEnabled: 'isTouchPointHighlightEnabled',
  section_list_finishAnimation: 'section_list_finishAnimation',
} as const;
export type ExtraCond = ValueOf<typeof ExtraCond>;

/** Named values of a free scale; the highest runs first. */
export const TaskPriority = {Normal: 0, Hight: 100} as const;

/** Order of the handlers in a phase: a lower priority waits for the higher ones. All other handlers have `Normal`. */
export const HandlerPriority = {
  AppLaunch: {EnvManager: 100},
  AppLoading: {ResManager: 999, PermissionService: 999, ResourceManager: 500, KnowledgeManager: 100},
  PermissionInitOver: {UserExpGroupManager: 100},
  PermissionInit: {
    PermissionService: 999,
    MiniCourseManager: 200,
    RewardSystemManager: 100,
    DailiesManager: 50,
    ResourceInfoListManager: 4,
  },
  ShowNavigation: {BadgeManager: 4},
  UserLogin: {UserExpGroupManager: 999},
} as const satisfies Partial<Record<TaskCond, Record<string, number>>>;

/** Only an `Async` handler has a time-out. */
export const TaskType = {Async: 0, Normal: 1} as const;
export type TaskType = ValueOf<typeof TaskType>;
