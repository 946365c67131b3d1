import type {ValueOf} from '../common/ValueOf';
import type {ProgressType} from './Enumerations';
import type {VideoEntry} from './types/video';

// ───── Event bus ─────

export const EventName = {
  updateRecommendVideos: 'updateRecommendVideos',
  updateBanner: 'updateBanner',
  updateLearningReport: 'updateLearningReport',
  updateRecentStudyData: 'updateRecentStudyData',
  /** Always right after `updateRecentStudyData`, except when game logs alone were taken. */
  updateRecentStudyReport: 'updateRecentStudyReport',
  /** Never sent alone: see `lessonReportEvent`. */
  courseLessonStudyReport: 'courseLessonStudyReport',
  /** Never sent alone: see `chapterTestReportEvent`. */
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

/** Events between two modules only; those of the data resources stand in `EventType`. */
export const ExtraEvent = {
  /** Goes out as a `DeviceEvent` too. */
  isGameReady: 'isGameReady',
  updateRecommendExplains: 'updateRecommendExplains',
  hideCourseTabBarAnimation: 'hideCourseTabBarAnimation',
  setCurrentOralNodeId: 'setCurrentOralNodeId',
  hideCocos: 'home.hidecocos',
} as const;
export type ExtraEvent = ValueOf<typeof ExtraEvent>;

/** What an event brings; those not named here bring nothing. */
export interface EventPayload {
  updateRecommendVideos: VideoEntry[];
  resourceDownloadFinished: {resource_id: number};
  isGameReady: boolean;
  updateRecommendExplains: string[];
  /** Node id. */
  setCurrentOralNodeId: number;
  /** From 0 to 1. */
  ResUnzipProgress: {percent: number};
}

/** Names on the phone's own emitter, between host and app. */
export const DeviceEvent = {
  isGameReady: 'isGameReady',
  loadGameProgress: 'loadGameProgress',
  CocosEvent: 'CocosEvent',
  CocosGameEvent: 'CocosGameEvent',
  ScreenCapture: 'ScreenCapture',
  onConfigurationChanged: 'onConfigurationChanged',
} as const;
export type DeviceEvent = ValueOf<typeof DeviceEvent>;

export interface DeviceEventPayload {
  isGameReady: boolean;
  loadGameProgress: {progress: number; progressType: ProgressType};
  /** A call of the game engine: `fParam` is percent-encoded JSON, `callbackIds` a JSON list of numbers. */
  CocosEvent: {fName: string; fParam?: string; callbackIds?: string};
  /** What the game engine reports of itself. */
  CocosGameEvent: {kind: 'loaded' | 'progress' | 'userData' | 'privateData'; data: unknown};
}

// ───── Lifecycle bus ─────

/** In the order in which a start runs through them, then what comes and goes. */
export const TaskCond = {
  AppLaunch: 'AppLaunch',
  AppLoading: 'AppLoading',
  /** Inside `AppLoading`, once the guest session is ready. */
  PermissionInitOver: 'PermissionInitOver',
  PermissionInit: 'PermissionInit',
  WillShowNavigation: 'WillShowNavigation',
  ShowNavigation: 'ShowNavigation',
  HomePageEnter: 'HomePageEnter',
  HomePageExit: 'HomePageExit',
  CocosPageEnter: 'CocosPageEnter',
  UserLogin: 'UserLogin',
  UserLogout: 'UserLogout',
  UserUpdate: 'UserUpdate',
  Background: 'Background',
  Frond: 'Frond',
  /** Every twelve hours in the foreground. */
  H12DailyTask: 'DailyTask',
} as const;
export type TaskCond = ValueOf<typeof TaskCond>;

/** Conditions between two modules only. */
export const ExtraCond = {
  isTouchPointHighlightEnabled: 'isTouchPointHighlightEnabled',
  section_list_finishAnimation: 'section_list_finishAnimation',
} as const;
export type ExtraCond = ValueOf<typeof ExtraCond>;

/** Named steps of a free scale; the highest runs first. */
export const TaskPriority = {Normal: 0, Hight: 100} as const;
export type TaskPriority = ValueOf<typeof TaskPriority>;

/** Only an `Async` handler has a time-out. */
export const TaskType = {Async: 0, Normal: 1} as const;
export type TaskType = ValueOf<typeof TaskType>;
