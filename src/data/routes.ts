import type {CourseType} from './DataType';
import type {PageType} from './Enumerations';
import type {TabType} from './tabTypes';
import type {LoginRoadParams, ManualLoginParams} from './types/account';
import type {UserBadge} from './types/badges';
import type {DialogParams} from './types/dialogs';
import type {GamePageParams} from './types/game';
import type {AnalyticsProperties, BackKeyParams, WebPageParams} from './types/navigation';
import type {OralType} from './types/practice';
import type {VideoEntry, VideoPageParams} from './types/video';

type None = undefined;

interface DressPageParams {
  dressPageType?: PageType;
  /** Type of furniture or part of the outfit whose tab opens first. */
  productType?: number;
}

/** Each route with the parameters that its page takes. */
export type RouteParams = {
  // The main screen and its tabs. Each tab is also a route of the root stack, for layouts that don't show it.
  Main: {screen?: TabType; params?: object} | undefined;
  Home: None;
  HomeV720: None;
  Course: None;
  Explore: None;
  GameList: {categoryId?: number} | undefined;
  ChallengeFirst: None;
  ChallengeListPage: None;
  Catalog: {chapterIndex?: number} | undefined;
  SpecializedPractice: None;
  Growing: None;
  MyTab: None;
  Discover: WebPageParams | undefined;

  // Start, onboarding, login
  LoginLaunch: None;
  'brand-intro': None;
  'novice-questionnaire': None;
  Novice: None;
  LevelChoose: None;
  translation: None;
  Grade: None;
  'grade-select-test': None;
  'upgrade-v9': None;
  login: LoginRoadParams | undefined;
  login_en: LoginRoadParams | undefined;
  ManualLogin: ManualLoginParams | undefined;
  register: (LoginRoadParams & {cocosModuleCB?: () => void}) | undefined;
  'what-is-your-age': {isLandscape?: boolean} | undefined;

  // Parent gate, kids, profile, settings
  verify: {page?: string; entryPoint?: string; isLandScape?: boolean; callBack?: () => void} | undefined;
  kids: None;
  'delete-kids': None;
  'add-kid': {id?: number};
  'personal-info': None;
  UserName: None;
  AccountCancellation: None;
  Settings: None;
  'logout-explanation': None;
  PrivacySettingWeb: None;
  'parental-control': {isLandscape: boolean};

  // Courses and lessons
  'course-level-list': {
    id: number;
    course_id: number;
    lessonIndex: number;
    course_type: CourseType;
    sensorsdataparams?: AnalyticsProperties;
  };
  'course-stage': {previewLevel?: boolean} | undefined;
  'course-detail': {
    id: number;
    presentation: 'containedTransparentModal';
    animation: 'fade';
    sensorsdataparams?: AnalyticsProperties;
  };
  'unit-list': None;
  'course-home': {showNavBack: boolean};
  'mall-course-list': {course_id: number; title: string};
  'course-trial-report': {lesson_id_list: number[]; isCloseFrontPage?: boolean};
  'course-unit-report': {report_id: number; sensorsdataparams?: AnalyticsProperties};

  // Games, web pages, videos
  Cocos: GamePageParams;
  GameWeb: GamePageParams;
  'game-detail': {popupIds: string[]; currentPopupId: string; sensorsdataparams?: AnalyticsProperties};
  CommonWeb: WebPageParams;
  ContactUsWeb: (Partial<WebPageParams> & BackKeyParams) | undefined;
  KeyboardWeb: {source: string; title?: string; hideNavHeader?: boolean} & BackKeyParams;
  UserResearch: {title?: string} | undefined;
  /** `isHistory`: opens at the orders. */
  'gift-redeem': {isHistory?: boolean} | undefined;
  CommonVideo: VideoPageParams;
  FunClassList: None;
  VideoDataFlowWarn: {video: VideoEntry} & Partial<VideoPageParams>;
  'finish-video': {lessonId: number; sectionId: number; star: number};

  // Practice, challenges, daily tasks
  PracticeCategory: {
    nodeId: number;
    isFromRecommendSection?: boolean;
    /** Holds the id in older links. */
    categoryInfo?: {node_id: number};
  };
  'recently-learned': None;
  ChapterTest: {type: 'chapter'; chapterTestId: number; isFinishTest: boolean};
  ChapterTestOld: {
    type: 'course';
    isFinishTest: boolean;
    config?: Record<string, unknown>;
    courseId: number;
    lessonId: number;
  };
  'chapter-test-report': {
    psId: number;
    nodeId: number;
    knowledgeVersion: string;
    needBackToChapterList: boolean;
    /** As the game reported it. */
    reportData?: Record<string, unknown>;
  };
  'error-tracker': None;
  OralCalcList: {type: OralType; sensorsdataparams?: AnalyticsProperties};
  OralCalcEntry: {type: OralType; node_id: number};
  OralCalc: None;
  // Links bring these ids as numbers or as text
  'challenge-first': {challengeId?: number | string} | undefined;
  ChallengeDetail: {challengeId: number | string};
  'challenge-records': None;
  'challenge-rank': {challengeId: number | string};
  'pk-list': None;
  dailies: None;
  'finish-daily': None;
  'spring-festival-challenge': None;

  // Coins, badges, messages, reports, explanations
  DressSystem: DressPageParams | undefined;
  DressUp: DressPageParams | undefined;
  GoldStrategy: None;
  'personal-badge': None;
  'badge-detail': {index: number; badgeList: UserBadge[]; sensorsdataparams?: AnalyticsProperties};
  MyMessage: None;
  'newbie-article': None;
  TxServiceAttention: None;
  NetworkTips: None;
  Report: Record<never, never> | undefined;
  'intelligent-explanation': None;
  'basic-intelligent-explanation': {category: 1 | 2 | 3; title: string};
  'favorite-intelligent-explanation': None;
  'custom-intelligent-explanation': None;
  KeyboardExplain: None;
  Answer: None;
  'qr-scanner': None;

  dialog: DialogParams;

  // Test pages
  debug: None;
  debug1page: None;
  debug2page: None;
  debug3page: None;
  'error-view': None;
  'debug-pop-message': None;
  'debug-landscape': None;
  'debug-course': None;
  'problem-test': None;
  'debug-view': None;
  'debug-nest-scroll': None;
  'debug-error-boundary': None;
  'debug-canvas': None;
  'debug-animation': None;
  'spine-test': None;
  'spine-preview': None;
};

export type RouteName = keyof RouteParams;

/** The way into the app. Each page leads on to the next or to the home, and none has a way back. */
export const guideRoutes: readonly RouteName[] = [
  'LoginLaunch',
  'brand-intro',
  'novice-questionnaire',
  'Novice',
  'LevelChoose',
  'translation',
  'upgrade-v9',
];

/** Pages for testers, which exist only while their tools are on. The first one leads to the others. */
export const testRoutes: readonly RouteName[] = [
  'debug',
  'debug1page',
  'debug2page',
  'debug3page',
  'error-view',
  'debug-pop-message',
  'debug-landscape',
  'debug-course',
  'problem-test',
  'debug-view',
  'debug-nest-scroll',
  'debug-error-boundary',
  'debug-canvas',
  'debug-animation',
  'spine-test',
  'spine-preview',
];
