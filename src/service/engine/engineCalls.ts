import type {EngineReport} from '../../../modules/CocosViewModule';
import type {ZorService} from '#/service/ZorService';

/** A stopped game may still make its "late" calls, such as results. "running" ones act on the screen or the current game. */
type Acceptance = 'late' | 'running';

/** What the engine may call in `CocosModule`, by the names that it sends. */
export const engineCalls = {
  getGameInitData: 'late',
  exitGame: 'late',
  resetCocos: 'running',
  navigate: 'running',
  showToast: 'running',
  showLoading: 'running',
  unzip: 'late',
  getConfigByNodeId: 'late',
  attemptRotationToOrientation: 'running',
  awaitCheckLevel: 'late',
  reChallenge: 'running',
  getCocosExerciseNext: 'late',
  // These three also note which exercise begins.
  getCocosOralExerciseNext: 'running',
  getCocosTingsuanExerciseNext: 'running',
  checkCocosExerciseNext: 'running',
  playCocosOralExerciseNext: 'late',
  playCocosTingsuanExerciseNext: 'late',
  setCocosExerciseRet: 'late',
  setCocosExercisQuit: 'late',
  getPracticeRewardCoins: 'late',
  // Paid by the rules of the current game.
  getPKCoins: 'running',
  getReward: 'late',
  getFunPracticeRewards: 'late',
  getOralCalculationRewards: 'late',
  getTingsuanCalculationRewards: 'late',
  getChapterTesetRewards: 'late',
  getChapterReviewRewards: 'late',
  initChallengeRet: 'late',
  getChallengeRet: 'late',
  finishStage: 'late',
  clickEvent: 'late',
  trackViewScreen: 'late',
  trackEvent: 'late',
  shareGame: 'running',
  inviteWechatFriends: 'running',
  showProblemSetPoster: 'running',
  getProblemSetShareState: 'late',
  jump2CourseProgress: 'running',
  jump2ChapterTestReport: 'running',
  jump2SectionReport: 'running',
  jump2UnitTestReport: 'running',
  showComputingTopicsReport: 'running',
  showLevelEvaluationReport: 'running',
  goFinishDailyOrBack: 'running',
  getFinishDailyEntryIcon: 'late',
} satisfies Record<string, Acceptance>;

const others: Record<keyof typeof ZorService | EngineReport['kind'], Acceptance> = {
  getGameInfos: 'late',
  downloadGame: 'late',
  unzipGame: 'running',
  onLoadBundleFail: 'running',
  loadingStart: 'running',
  getWrongProblems: 'late',
  reShowCocos: 'running',
  queryGraphQL: 'late',
  mutateGraphQL: 'late',
  set_super_properties: 'late',
  unset_super_property: 'late',
  AppRoute: 'running',
  showLearningReport: 'running',
  showCommonPopup: 'running',
  showRestorePop: 'running',
  getDevData: 'late',
  getAppTime: 'late',
  getAppReward: 'late',

  loaded: 'running',
  userData: 'running',
  privateData: 'late',
  readPrivateData: 'late',
};

const acceptances = new Map<string, Acceptance>(Object.entries({...engineCalls, ...others}));
export const needsRunningGame = (name: string) => acceptances.get(name) === 'running';

type EngineCall = keyof typeof engineCalls;
export const isEngineCall = (name: string): name is EngineCall => Object.hasOwn(engineCalls, name);
