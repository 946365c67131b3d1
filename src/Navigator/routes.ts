import type {ComponentType} from 'react';
import {wrapErrorBoundary} from '#/component/ErrorBoundary';
import {lazyView} from '#/component/lazyView';
import {routeNames, type RouteName} from '#/data/routes';
import {BadgeDetail} from '#/pages/badge-detail';
import {ChallengeDetail} from '#/pages/challenge_detail';
import {ChallengeFirst} from '#/pages/challenge-first';
import {ChallengeListPage} from '#/pages/challenge_list';
import {ChallengeRankList} from '#/pages/challenge-rank';
import {ChallengeRecords} from '#/pages/challenge-records';
import {DailiesPage} from '#/pages/dailies';
import {ExplorePage} from '#/pages/explore';
import {FinishDaily} from '#/pages/finish-daily';
import {PKListPage} from '#/pages/pk-list';
import {PersonalBadge} from '#/pages/personal-badge';
import {SpringFestivalChallenge} from '#/pages/spring-festival-challenge';
import {ChapterTestPageContainer} from '#/pages/chapter_test/ChapterTestPageContainer';
import {ChapterTestPageOld} from '#/pages/chapter_test/ChapterTestPageOld';
import {ChapterTestReport} from '#/pages/chapter-test-report';
import {CocosPage} from '#/pages/cocos';
import {CourseDetailPage} from '#/pages/course-detail';
import {CourseLevelListPage} from '#/pages/course-level-list';
import {CourseTrialReport} from '#/pages/course-trial-report';
import {CourseUnitReport} from '#/pages/course-unit-report';
import {CourseMall} from '#/pages/course-mall';
import {CourseStage} from '#/pages/course-stage';
import {DialogScreen} from '#/pages/dialog/DialogScreen';
import {DressContainer} from '#/pages/dress_up/DressContainer';
import {ErrorTracker} from '#/pages/error-tracker';
import {FinishVideoPage} from '#/pages/finish-video';
import {FreePracticePage} from '#/pages/free_practice';
import {GameList} from '#/pages/game-list';
import {GoldStrategyPageContainer} from '#/pages/gold_strategy/GoldStrategyPageContainer';
import {GameDetail} from '#/pages/game-detail';
import {GradePageContainer} from '#/pages/grade/GradePageContainer';
import {GradeSelectTest} from '#/pages/grade-select-test';
import {HomeShown} from '#/pages/home';
import {LevelChoose} from '#/pages/level-choose';
import {Login} from '#/pages/login/Login';
import {LoginEN} from '#/pages/login/LoginEN';
import {LoginLaunchPage} from '#/pages/login/LoginLaunchPage';
import {Main} from '#/pages/main';
import {MallCourseList} from '#/pages/mall-course-list';
import {AccountCancellation} from '#/pages/account-cancellation';
import {AddKid} from '#/pages/add-kid';
import {BrandIntro} from '#/pages/brand-intro';
import {DeleteKids} from '#/pages/delete-kids';
import {Growing} from '#/pages/growing';
import {KidsView} from '#/pages/kids';
import {MyPageContainer} from '#/pages/my';
import {MyMessagePage} from '#/pages/my_message';
import {ParentalControl} from '#/pages/parental-control';
import {PersonalInfoPageContainer} from '#/pages/personal_info/PersonalInfoPage';
import {UserNamePageContainer} from '#/pages/personal_info/UserNamePage';
import {Report} from '#/pages/report';
import {LogoutPage} from '#/pages/settings/LogoutPage';
import {Settings} from '#/pages/settings';
import {TxServiceAttentionPageContainer} from '#/pages/tips/TxServiceAttentionPage';
import {ContactUsWebPage} from '#/pages/webpage/ContactUsWebPage';
import {PrivacySettingWebPage} from '#/pages/webpage/PrivacySettingWebPage';
import {UserResearch} from '#/pages/webpage/UserResearch';
import {WhatIsYourAge} from '#/pages/what-is-your-age';
import {NetworkTipsPage} from '#/pages/network_tips';
import {NoviceQuestionnaire} from '#/pages/novice_questionnaire';
import {OralCalcEntryPage, OralCalcListPage} from '#/pages/oral_calc';
import {PracticeCategoryPage} from '#/pages/practice_category';
import {RecentlyLearnPageContainer} from '#/pages/recently_learn';
import {SpecializedPractice} from '#/pages/specialized-practice';
import {NewbieArticle} from '#/pages/promotions/NewbieArticle';
import {Register} from '#/pages/register';
import {TranslationView} from '#/pages/translation';
import {UpgradePage} from '#/pages/upgrade-v9';
import {UnitList} from '#/pages/unit-list';
import {VerifyView} from '#/pages/verify';
import {FunClassListPage} from '#/pages/video/FunClassListPage';
import {VideoDataFlowWarnPage} from '#/pages/video/VideoDataFlowWarnPage';
import {CommonVideoPage} from '#/pages/video/CommonVideoPage';
import {CommonWebPage} from '#/pages/webpage/CommonWebPage';
import {GameWebPageContainer} from '#/pages/webpage/GameWebPage';
import {GiftRedeemWebPage} from '#/pages/webpage/GiftRedeemWebPage';
import {IntelligentExplanation} from '#/pages/intelligent-explanation';
import {BasicIntelligentExplanation} from '#/pages/basic-intelligent-explanation';
import {FavoriteIntelligentExplanation} from '#/pages/favorite-intelligent-explanation';
import {CustomIntelligentExplanation} from '#/pages/custom-intelligent-explanation';
import {KeyboardExplainPageContainer} from '#/pages/keyboard_explain/KeyboardExplainPageContainer';
import {AnswerPage} from '#/pages/keyboard_explain/AnswerPage';
import {ExplainWebPageContainer} from '#/pages/webpage/ExplainWebPageContainer';
import {QrScanner} from '#/pages/qr-scanner';
import {ManualLoginPage} from '#/pages/login/ManualLoginPage';
import {NovicePageContainer} from '#/pages/novice_launch/NovicePageContainer';
import {DebugPage} from '#/pages/debug/DebugPage';
import {Debug1Page} from '#/pages/debug/Debug1Page';
import {Debug2Page} from '#/pages/debug/Debug2Page';
import {Debug3Page} from '#/pages/debug/Debug3Page';
import {DebugPopMessage} from '#/pages/debug/DebugPopMessage';
import {DebugLandscapePage} from '#/pages/debug/DebugLandscapePage';
import {DebugCoursePage} from '#/pages/debug/DebugCoursePage';
import {ProblemTestPage} from '#/pages/debug/ProblemTestPage';
import {DebugCanvasPage} from '#/pages/debug/DebugCanvasPage';
import {DebugViewPage} from '#/pages/debug_view/DebugViewPage';
import {DebugNestScrollView} from '#/pages/debug_view/DebugNestScrollView';
import {DebugErrorBoundaryPage} from '#/pages/debug_view/DebugErrorBoundaryPage';
import {AnimationTestPage} from '#/pages/debug_view/sub_pages/AnimationTestPage';
import {ErrorPage} from '#/pages/debug_view/ErrorPage';
import {SpineTest} from '#/pages/spine-test';
import {SpinePreview} from '#/pages/spine-preview';

/** Joins route and page, which loads when it opens. */
export const pages: Record<RouteName, ComponentType> = {
  Catalog: lazyView(() => FreePracticePage),
  'challenge-first': lazyView(() => ChallengeFirst),
  'challenge-rank': lazyView(() => ChallengeRankList),
  'challenge-records': lazyView(() => ChallengeRecords),
  ChallengeDetail: lazyView(() => ChallengeDetail),
  ChallengeFirst: lazyView(() => ChallengeFirst),
  ChallengeListPage: lazyView(() => ChallengeListPage),
  'pk-list': lazyView(() => PKListPage),
  'finish-daily': lazyView(() => FinishDaily),
  dailies: lazyView(() => DailiesPage),
  'spring-festival-challenge': lazyView(() => SpringFestivalChallenge),
  'personal-badge': lazyView(() => PersonalBadge),
  'badge-detail': lazyView(() => BadgeDetail),
  Explore: lazyView(() => ExplorePage),
  ChapterTest: lazyView(() => ChapterTestPageContainer),
  ChapterTestOld: lazyView(() => ChapterTestPageOld),
  Cocos: lazyView(() => CocosPage),
  CommonVideo: lazyView(() => CommonVideoPage),
  CommonWeb: lazyView(() => CommonWebPage),
  Course: lazyView(() => CourseMall),
  Discover: lazyView(() => CommonWebPage),
  GameWeb: lazyView(() => GameWebPageContainer),
  'gift-redeem': lazyView(() => GiftRedeemWebPage),
  'chapter-test-report': lazyView(() => ChapterTestReport),
  'course-detail': lazyView(() => CourseDetailPage),
  'course-home': lazyView(() => HomeShown),
  'course-level-list': lazyView(() => CourseLevelListPage),
  'course-trial-report': lazyView(() => CourseTrialReport),
  'course-unit-report': lazyView(() => CourseUnitReport),
  'course-stage': lazyView(() => CourseStage),
  dialog: lazyView(() => DialogScreen),
  DressSystem: lazyView(() => DressContainer),
  DressUp: lazyView(() => DressContainer),
  'error-tracker': lazyView(() => ErrorTracker),
  FunClassList: lazyView(() => FunClassListPage),
  'finish-video': lazyView(() => FinishVideoPage),
  GameList: lazyView(() => GameList),
  GoldStrategy: lazyView(() => GoldStrategyPageContainer),
  Grade: lazyView(() => GradePageContainer),
  'grade-select-test': lazyView(() => GradeSelectTest),
  'game-detail': lazyView(() => GameDetail),
  Home: lazyView(() => HomeShown),
  HomeV720: lazyView(() => HomeShown),
  LoginLaunch: lazyView(() => LoginLaunchPage),
  login_en: lazyView(() => LoginEN),
  register: lazyView(() => Register),
  'novice-questionnaire': lazyView(() => NoviceQuestionnaire),
  login: lazyView(() => Login),
  LevelChoose: lazyView(() => LevelChoose),
  Main: lazyView(() => Main),
  'mall-course-list': lazyView(() => MallCourseList),
  NetworkTips: lazyView(() => NetworkTipsPage),
  'newbie-article': lazyView(() => NewbieArticle),
  OralCalc: lazyView(() => OralCalcEntryPage),
  OralCalcEntry: lazyView(() => OralCalcEntryPage),
  OralCalcList: lazyView(() => OralCalcListPage),
  PracticeCategory: lazyView(() => PracticeCategoryPage),
  'recently-learned': lazyView(() => RecentlyLearnPageContainer),
  SpecializedPractice: lazyView(() => SpecializedPractice),
  translation: lazyView(() => TranslationView),
  'upgrade-v9': lazyView(() => UpgradePage),
  'unit-list': lazyView(() => UnitList),
  MyTab: lazyView(() => MyPageContainer),
  kids: lazyView(() => KidsView),
  'add-kid': lazyView(() => AddKid),
  'delete-kids': lazyView(() => DeleteKids),
  'personal-info': lazyView(() => PersonalInfoPageContainer),
  UserName: lazyView(() => UserNamePageContainer),
  AccountCancellation: lazyView(() => AccountCancellation),
  Settings: lazyView(() => Settings),
  'logout-explanation': lazyView(() => LogoutPage),
  PrivacySettingWeb: lazyView(() => PrivacySettingWebPage),
  ContactUsWeb: lazyView(() => ContactUsWebPage),
  UserResearch: lazyView(() => UserResearch),
  'parental-control': lazyView(() => ParentalControl),
  MyMessage: lazyView(() => MyMessagePage),
  TxServiceAttention: lazyView(() => TxServiceAttentionPageContainer),
  Report: lazyView(() => Report),
  Growing: lazyView(() => Growing),
  'brand-intro': lazyView(() => BrandIntro),
  'what-is-your-age': lazyView(() => WhatIsYourAge),
  verify: lazyView(() => VerifyView),
  VideoDataFlowWarn: lazyView(() => VideoDataFlowWarnPage),
  'intelligent-explanation': lazyView(() => IntelligentExplanation),
  'basic-intelligent-explanation': lazyView(() => BasicIntelligentExplanation),
  'favorite-intelligent-explanation': lazyView(() => FavoriteIntelligentExplanation),
  'custom-intelligent-explanation': lazyView(() => CustomIntelligentExplanation),
  KeyboardExplain: lazyView(() => KeyboardExplainPageContainer),
  Answer: lazyView(() => AnswerPage),
  KeyboardWeb: lazyView(() => ExplainWebPageContainer),
  'qr-scanner': lazyView(() => QrScanner),
  ManualLogin: lazyView(() => ManualLoginPage),
  Novice: lazyView(() => NovicePageContainer),
  debug: lazyView(() => DebugPage),
  debug1page: lazyView(() => Debug1Page),
  debug2page: lazyView(() => Debug2Page),
  debug3page: lazyView(() => Debug3Page),
  'debug-pop-message': lazyView(() => DebugPopMessage),
  'debug-landscape': lazyView(() => DebugLandscapePage),
  'debug-course': lazyView(() => DebugCoursePage),
  'problem-test': lazyView(() => ProblemTestPage),
  'debug-canvas': lazyView(() => DebugCanvasPage),
  'debug-view': lazyView(() => DebugViewPage),
  'debug-nest-scroll': lazyView(() => DebugNestScrollView),
  'debug-error-boundary': lazyView(() => DebugErrorBoundaryPage),
  'debug-animation': lazyView(() => AnimationTestPage),
  'error-view': wrapErrorBoundary(lazyView(() => ErrorPage)),
  'spine-test': lazyView(() => SpineTest),
  'spine-preview': lazyView(() => SpinePreview),
};

const testPages: ReadonlySet<RouteName> = new Set<RouteName>([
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
]);

export const offeredRoutes = (hasTestPages: boolean) =>
  hasTestPages ? routeNames : routeNames.filter(name => !testPages.has(name));
