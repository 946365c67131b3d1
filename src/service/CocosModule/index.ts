import type {NavigationContainerRef} from '@react-navigation/native';
import type {Store} from '@reduxjs/toolkit';
import {ExitGameType} from '#/data/Enumerations';
import type {RouteParams} from '#/data/routes';
import type {ChallengeResult} from '#/data/types/challenges';
import type {PracticeResult} from '#/data/types/practice';
import {
  callCocosZor,
  callCocosZorCallback,
  clearDebugTimer,
  cocosRunSubGame,
  cocosSetGlobal,
  sender,
  stopGame,
} from '#/service/engine';
import {_zorCallback, init} from './bridge';
import {
  checkCocosExerciseNext,
  getCocosExerciseNext,
  getCocosOralExerciseNext,
  getCocosTingsuanExerciseNext,
  getConfigByNodeId,
  goCocosExercise,
  goCocosOralExercise,
  goCocosTingsuanExercise,
  playCocosOralExerciseNext,
  playCocosTingsuanExerciseNext,
  setCocosExercisQuit,
  setCocosExerciseRet,
} from './exercises';
import {getPKCoins, getPracticeRewardCoins, getReward} from './payouts';
import {getProblemSetShareState, showProblemSetPoster} from './posters';
import {
  getFinishDailyEntryIcon,
  goFinishDailyOrBack,
  jump2ChapterTestReport,
  jump2CourseProgress,
  jump2SectionReport,
  jump2UnitTestReport,
  showComputingTopicsReport,
  showLevelEvaluationReport,
} from './reports';
import {clickEvent, finishStage, getChallengeRet, initChallengeRet, trackEvent, trackViewScreen} from './results';
import {
  getChapterReviewRewards,
  getChapterTesetRewards,
  getFunPracticeRewards,
  getOralCalculationRewards,
  getTingsuanCalculationRewards,
} from './rewards';
import {attemptRotationToOrientation} from './rotation';
import {
  awaitCheckLevel,
  exitGame,
  getGameInitData,
  navigate,
  reChallenge,
  resetCocos,
  showLoading,
  showToast,
  unzip,
} from './session';
import {inviteWechatFriends, shareGame} from './sharing';

export {ExitGameType};

/** The app's side of the game engine. One game runs at a time: the fields describe the running one, or the last. */
export class CocosModule {
  static store?: Pick<Store, 'dispatch'>;
  static navigator?: NavigationContainerRef<RouteParams> | null;

  static challengeId?: number;
  static challengeScore?: number;
  /** The result to compare with. */
  static oldChallengeResult?: ChallengeResult;
  /** Result of the last run; undefined while its request is pending. */
  static newChallengeResult?: ChallengeResult;
  static challengeResultPromise?: Promise<void>;
  /** Level and score of the last finished stage. */
  static gameLevel?: unknown;
  static gameScore?: unknown;

  // Results of the last run of an exercise, and of the kid's runs before it

  /** Stars of the set. */
  static oldProblemSetStar = 0;
  static newProblemSetStar = 0;
  static oralResult?: PracticeResult;
  /** "87%": share of the kids of the same age that a good run has beaten. */
  static oralResultOverRate = '';
  /** Right answers: of the last run, the best before it, and those required for the grades. */
  static newOralCalRightNum = 0;
  static oldOralCalRightNum = 0;
  static oralLevelB = 0;
  static oralLevelA = 0;
  static oralLevelAPlus = 0;
  static isFirstTimeFinishOralCal = false;
  static tingsuanResult?: PracticeResult;
  static tingsuanResultOverRate = '';
  static newTingsuanCalRightNum = 0;
  static oldTingsuanCalRightNum = 0;
  static tingsuanLevelB = 0;
  static tingsuanLevelA = 0;
  static tingsuanLevelAPlus = 0;
  static isFirstTimeFinishTingsuanCal = false;
  /** The test of the last run had been passed before. */
  static isChapterTestRepeated = false;
  /** Right answers in a row, and how often the chapter was reviewed. */
  static chapterReviewContinuousRight = 0;
  static chapterReviewTimes = 0;

  static registerStore(store: typeof CocosModule.store) {
    CocosModule.store = store;
  }
  static registerRedux = CocosModule.registerStore;
  static registerNavigator(navigator: typeof CocosModule.navigator) {
    CocosModule.navigator = navigator;
  }

  // ───── Messages ─────

  static init = init;
  static _zorCallback = _zorCallback;
  static callCocosZor = callCocosZor;
  static callCocosZorCallback = callCocosZorCallback;
  static cocosSetGlobal = cocosSetGlobal;

  // ───── Calls into the engine ─────

  static cocosRunSubGame = cocosRunSubGame;
  static clearDebugTimer = clearDebugTimer;
  static goCocosExercise = goCocosExercise;
  static goCocosOralExercise = goCocosOralExercise;
  static goCocosTingsuanExercise = goCocosTingsuanExercise;
  static goCocosChapterTestExercise = sender('goCocosChapterTestExercise');
  static goCocosChapterReview = sender('goCocosChapterReview');
  static goCocosLevelEvaluation = sender('goCocosLevelEvaluation');
  static goCocosPhoneView = sender('goCocosPhoneView');
  static goCocosTestDrawPage = sender('goCocosTestDrawPage');
  static exitGameFromApp = sender('exitGameFromApp');
  static exitGameFromRN = CocosModule.exitGameFromApp;
  static stopGame = stopGame;

  // ───── Calls of the engine ─────

  static getGameInitData = getGameInitData;
  static exitGame = exitGame;
  static resetCocos = resetCocos;
  static navigate = navigate;
  static showToast = showToast;
  static showLoading = showLoading;
  static unzip = unzip;
  static attemptRotationToOrientation = attemptRotationToOrientation;
  static awaitCheckLevel = awaitCheckLevel;
  static reChallenge = reChallenge;

  static getConfigByNodeId = getConfigByNodeId;
  static getCocosExerciseNext = getCocosExerciseNext;
  static getCocosOralExerciseNext = getCocosOralExerciseNext;
  static getCocosTingsuanExerciseNext = getCocosTingsuanExerciseNext;
  static playCocosOralExerciseNext = playCocosOralExerciseNext;
  static playCocosTingsuanExerciseNext = playCocosTingsuanExerciseNext;
  static checkCocosExerciseNext = checkCocosExerciseNext;
  static setCocosExerciseRet = setCocosExerciseRet;
  static setCocosExercisQuit = setCocosExercisQuit;

  static getPracticeRewardCoins = getPracticeRewardCoins;
  static getPKCoins = getPKCoins;
  static getReward = getReward;
  static getFunPracticeRewards = getFunPracticeRewards;
  static getOralCalculationRewards = getOralCalculationRewards;
  static getTingsuanCalculationRewards = getTingsuanCalculationRewards;
  static getChapterTesetRewards = getChapterTesetRewards;
  static getChapterReviewRewards = getChapterReviewRewards;

  static initChallengeRet = initChallengeRet;
  static getChallengeRet = getChallengeRet;
  static finishStage = finishStage;
  static clickEvent = clickEvent;
  static trackViewScreen = trackViewScreen;
  static trackEvent = trackEvent;

  static shareGame = shareGame;
  static inviteWechatFriends = inviteWechatFriends;
  static showProblemSetPoster = showProblemSetPoster;
  static getProblemSetShareState = getProblemSetShareState;

  static jump2CourseProgress = jump2CourseProgress;
  static jump2ChapterTestReport = jump2ChapterTestReport;
  static jump2SectionReport = jump2SectionReport;
  static jump2UnitTestReport = jump2UnitTestReport;
  static showComputingTopicsReport = showComputingTopicsReport;
  static showLevelEvaluationReport = showLevelEvaluationReport;
  static goFinishDailyOrBack = goFinishDailyOrBack;
  static getFinishDailyEntryIcon = getFinishDailyEntryIcon;
}
