import blob from 'react-native-blob-util';
import {isEmptyObject, once} from 'es-toolkit';
import {GRADE_SEM_MAP_EN, GRADE_SEM_MAP_ZH, LOCAL_CONFIG_ASSETS_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {STORE_RECOMD_GAMES} from '#/common/StorageKeys';
import {ResType} from '#/data/Enumerations';
import {EventName, HandlerPriority, TaskCond} from '#/data/EventNames';
import type {
  ChapterTestInfo,
  GradeAndSemester,
  GradeInfo,
  GradeOralInfo,
  OralLevelInfo,
  OralProblemSetInfo,
  OralType,
  PracticeTree,
  ProblemSetDetail,
  ProblemSetExtraInfo,
  ProblemSetInfo,
  ProblemSetLog,
  SectionInfo,
} from '#/data/types/practice';
import {EventManager} from '#/managers/EventManager';
import {RecommendManager} from '#/managers/RecommendManager';
import {ResManager} from '#/managers/ResManager';
import {TaskManager} from '#/managers/TaskManager';
import {registerFetch} from '#/managers/TaskManager/registerFetch';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {onUserEnter} from '#/service/userChange';
import {callSafely} from '#/utils/callSafely';
import {getAssetsPath} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import {Content, gradeOralLists, readOralLevels} from './content';
import {Listeners} from './Listeners';
import {
  addProblemSetLog,
  addProblemSetLogs,
  flushDB,
  resetlastUpdateTimestamp,
  saveRemoteLogs,
  storedLogs,
  storedSyncTime,
  syncRemoteData,
} from './logs';
import {syncOldData} from './migrate';
import {batchesOf, foldLogs, noChanges} from './model';
import {
  getChapterTestDatailByNodeId,
  getCurOralIndex,
  getCurTingsuanIndex,
  getGradeAndSemLabel,
  getGradeLabel,
  getNextOralProblemSet,
  getNextProblemSet,
  getNextRecommendOralProblemSet,
  getProblemSetDatailByNodeId,
} from './queries';
import {
  deleteFinishedRecommendSectionIds,
  getGradeCurrentRecentlySectionId,
  getGradeRecentlyList,
  getNextRecommendSectionId,
  getRecommendSection,
  getRecommendSectionIds,
  updateRecommendSection,
} from './recommend';
import {
  _initChapterReviewTimesInfo,
  getChapterReviewTimesInfo,
  storedReviews,
  updateChapterReviewTimesInfo,
  updateChapterTestAnimateStatus,
  type ChapterReviews,
} from './reviews';

export {calTimeDiff} from './recommend';

/** RUN: listeners are notified of new logs at once. STOP: only after the game that covers the screens. */
export const RunState = {RUN: 0, STOP: 1} as const;

/** The practice content, and the current kid's progress, which is worked out from the logs of their plays. */
export class KnowledgeManager {
  static readonly getInstance = once(() => new KnowledgeManager());

  // ───── Content, with the progress in it ─────

  gradesAndSemesters: readonly GradeAndSemester[] = [];
  gradeInfoMap = new Map<string, GradeInfo>();
  sectionInfoMap = new Map<number, SectionInfo>();
  pSetInfoMap = new Map<number, ProblemSetInfo>();
  chapterTestInfoMap = new Map<number, ChapterTestInfo>();
  oralProblemSetInfoMap = new Map<number, OralProblemSetInfo>();
  tingsuanProblemSetInfoMap = new Map<number, OralProblemSetInfo>();
  levelOralListMap = new Map<number, OralLevelInfo>();
  levelTingsuanListMap = new Map<number, OralLevelInfo>();
  gradeOralListMap = new Map<number, Record<OralType, GradeOralInfo | undefined>>();
  problemSetExtraInfoMap = new Map<number, ProblemSetExtraInfo>();
  /** By the id of a set's content: its details, and its node id. */
  psIdMap = new Map<number, ProblemSetDetail>();
  psIdToNodeIdMap = new Map<number, number>();
  /** By grade and semester, in the order of the content. */
  originalSectionIds = new Map<string, number[]>();
  /** By grade and semester: see `PracticeModel`. */
  gradeTreeList = new Map<string, number[]>();
  /** By grade and semester: the section that the kid is at. */
  gradeRecentlySectionIdMap = new Map<string, number>();
  /** By chapter id, as text. */
  chapterReviewTimesInfo = new Map<string, ChapterReviews>();
  curKnowledgeVersion = 0;
  finishedProblemSets = 0;

  // ───── Logs and their exchange ─────

  /** In the order in which they came. */
  pSetLogList: ProblemSetLog[] = [];
  /** How many logs, from the first one on, are stored in the archive in their present state. */
  archivedLogs = 0;
  /** The server's sync time at the last exchange. */
  lastUpdateTimestamp = 0;
  /** When the last attempt ended, by the device's clock. */
  localUpdateTimestamp = 0;
  isSyncing = false;
  /** There may be logs to send. */
  isShouldSync = true;
  /** Retries since the last success. */
  syncLogsTimes = 0;
  /** The next merge of the server's logs resets the recommended section. */
  isResetData = false;
  private exchangeTimer?: ReturnType<typeof setTimeout>;
  private list = {};
  /** Key of the user whose logs are loaded. */
  userKey?: string;

  // ───── Changes and listeners ─────

  nRunState: number = RunState.RUN;
  pending = noChanges();
  readonly chapterTestListenerMap = new Listeners<number>();
  readonly oralProblemSetListenerMap = new Listeners<number>();
  readonly tingsuanProblemSetListenerMap = new Listeners<number>();
  readonly pSetChangeListenerMap = new Listeners<number>();
  readonly sectionChangeListenerMap = new Listeners<number>();
  readonly gradeRecentlydChangeListenerMap = new Listeners<string>();
  readonly chapterReviewTimesInfoChangeListenerMap = new Listeners<string>();

  addChapterTestListener = this.chapterTestListenerMap.add;
  removeChapterTestListener = this.chapterTestListenerMap.remove;
  addOralProblemSetInfoListener = this.oralProblemSetListenerMap.add;
  removeOralProblemSetInfoListener = this.oralProblemSetListenerMap.remove;
  addTingsuanProblemSetInfoListener = this.tingsuanProblemSetListenerMap.add;
  removeTingsuanProblemSetInfoListener = this.tingsuanProblemSetListenerMap.remove;
  addProblemSetInfoListener = this.pSetChangeListenerMap.add;
  removeProblemSetInfoListener = this.pSetChangeListenerMap.remove;
  addSectionInfoListener = this.sectionChangeListenerMap.add;
  removeSectionInfoListener = this.sectionChangeListenerMap.remove;
  addGradeRecentlyChangeListener = this.gradeRecentlydChangeListenerMap.add;
  removeGradeRecentlyChangeListener = this.gradeRecentlydChangeListenerMap.remove;
  addChapterReviewTimesInfoChangeListener = this.chapterReviewTimesInfoChangeListenerMap.add;
  removeChapterReviewTimesInfoChangeListener = this.chapterReviewTimesInfoChangeListenerMap.remove;

  dispatchEvent() {
    if (this.nRunState !== RunState.RUN) return;
    const changes = this.pending;
    this.pending = noChanges();
    this.chapterTestListenerMap.notify(changes.updateChapterTestIds);
    this.oralProblemSetListenerMap.notify(changes.updateOralProblemSetIds);
    this.tingsuanProblemSetListenerMap.notify(changes.updateTingsuanProblemSetIds);
    this.pSetChangeListenerMap.notify(changes.updateProblemSetIds);
    this.sectionChangeListenerMap.notify(changes.updateSectionIds);
    this.gradeRecentlydChangeListenerMap.notify(changes.updateGradeRecentlyIdxs);
  }
  /** Called after the former user's progress has been replaced by the new one's. */
  notifyAll() {
    this.chapterTestListenerMap.notifyAll();
    this.oralProblemSetListenerMap.notifyAll();
    this.tingsuanProblemSetListenerMap.notifyAll();
    this.pSetChangeListenerMap.notifyAll();
    this.sectionChangeListenerMap.notifyAll();
    this.gradeRecentlydChangeListenerMap.notifyAll();
    this.chapterReviewTimesInfoChangeListenerMap.notifyAll();
    callSafely(() => EventManager.getInstance().sendEvent(EventName.updateRecommendSectionIds));
  }
  stopDispatch() {
    this.nRunState = RunState.STOP;
  }
  resumeDispatch() {
    this.nRunState = RunState.RUN;
    this.dispatchEvent();
  }

  // ───── Start, and change of user ─────

  async init() {
    if (isEmptyObject(storedRecord(DataDB.getCurrentUserKey() + STORE_RECOMD_GAMES))) void this.seedRecommendations();
    Log.i('KnowledgeManager !!! curVersion !!! : ', this.curKnowledgeVersion);
    await this.initData();
    AnalyticsModule.set_super_properties({configuration_version: this.getKnowledgeVersion()});
  }

  /** Loads the shipped recommendations, for a kid who has none from the server yet. */
  async seedRecommendations() {
    const isSameUser = DataDB.userStamp();
    const grades = GLOBAL.shortLang === 'zh' ? GRADE_SEM_MAP_ZH : GRADE_SEM_MAP_EN;
    const seeds = grades.map(async grade => {
      const file = getAssetsPath(`${LOCAL_CONFIG_ASSETS_PATH}grade_${grade}_${GLOBAL.shortLang}.json`);
      const sets = JSON.parse(await blob.fs.readFile(file, 'utf8'));
      if (isSameUser()) RecommendManager.getInstance().initRecommendsWithLocalSets(sets, grade);
    });
    for (const {status, reason} of (await Promise.allSettled(seeds)) as PromiseRejectedResult[]) {
      if (status === 'rejected') Log.w('No recommended games for a grade : ', reason);
    }
  }

  /** `isReset`: the user has changed. `enterUser` has usually loaded the new user's logs already. */
  async initData(isReset = false) {
    if (!isReset || this.userKey !== DataDB.getCurrentUserKey()) this.loadUser();
    if (isReset) this.isResetData = true;
  }

  /** Must stay synchronous: a log added in between would be stored as the new user's. */
  private loadUser() {
    this.userKey = DataDB.getCurrentUserKey();
    const stored = storedLogs();
    const {logs} = stored;
    this.clear();
    callSafely(() => this.readContent());
    this.lastUpdateTimestamp = storedSyncTime(stored);
    this.pSetLogList = logs;
    this.archivedLogs = stored.archived;
    this.chapterReviewTimesInfo = storedReviews();
    this.finishedProblemSets = 0;
    for (const batch of batchesOf(logs)) this.updateData(batch);
    this.syncOldData();
  }
  /** Loads the new user's logs before anything can be stored for them. */
  enterUser() {
    if (this.userKey !== undefined && this.userKey !== DataDB.getCurrentUserKey()) this.loadUser();
  }

  private readContent() {
    const resources = ResManager.getInstance();
    const tree = resources.getRes(ResType.fun_practice_press_tree);
    const content = new Content(tree);
    Object.assign(this, content);
    this.initOralData(tree.kousuan ?? {});
    this.initTingsuanData(tree.tingsuan ?? {});
    const levels = {kousuan: this.levelOralListMap, tingsuan: this.levelTingsuanListMap};
    this.gradeOralListMap = gradeOralLists(tree, levels);
    const extra = Object.entries(tree.extra_info ?? {});
    this.problemSetExtraInfoMap = new Map(extra.map(([psId, info]) => [Number(psId), info]));
    this.curKnowledgeVersion = resources.getResConfig(ResType.fun_practice_press_tree).tree?.version ?? 0;
  }
  initOralData(subtree: Partial<NonNullable<PracticeTree['kousuan']>>) {
    readOralLevels(subtree, this.levelOralListMap, this.oralProblemSetInfoMap);
  }
  initTingsuanData(subtree: Partial<NonNullable<PracticeTree['tingsuan']>>) {
    readOralLevels(subtree, this.levelTingsuanListMap, this.tingsuanProblemSetInfoMap);
  }

  private clear() {
    this.pSetLogList = [];
    this.archivedLogs = 0;
    this.pSetInfoMap = new Map();
    this.chapterTestInfoMap = new Map();
    this.psIdMap = new Map();
    this.sectionInfoMap = new Map();
    this.gradeInfoMap = new Map();
    this.gradeTreeList = new Map();
    this.gradesAndSemesters = [];
    this.gradeRecentlySectionIdMap = new Map();
    this.chapterReviewTimesInfo = new Map();
    this.lastUpdateTimestamp = 0;
    this.localUpdateTimestamp = 0;
    this.isSyncing = false;
    this.isShouldSync = true;
    this.renewList();
  }
  /** Forgets the progress, also in the store. */
  resetData() {
    this.clear();
    this.flushDB();
  }

  // ───── Logs ─────

  /** Returns a function that is true until the logs are replaced, or have to be sent again. */
  listStamp() {
    const {list} = this;
    return () => list === this.list;
  }
  renewList() {
    this.list = {};
    this.cancelExchange();
  }
  cancelExchange() {
    clearTimeout(this.exchangeTimer);
  }
  exchangeIn(ms: number, exchange: () => void) {
    this.cancelExchange();
    this.exchangeTimer = setTimeout(exchange, ms);
  }

  updateData = (logs: readonly ProblemSetLog[]) => foldLogs(this, logs);
  addProblemSetLog = addProblemSetLog;
  addProblemSetLogs = addProblemSetLogs;
  syncRemoteData = syncRemoteData;
  saveRemoteLogs = saveRemoteLogs;
  resetlastUpdateTimestamp = resetlastUpdateTimestamp;
  flushDB = flushDB;
  syncOldData = syncOldData;

  // ───── Lookups: the records themselves, which later logs change ─────

  /** In the order of the content; empty until that is loaded. */
  getGradesAndSemesters = () => this.gradesAndSemesters;
  getKnowledgeVersion = () => this.curKnowledgeVersion;
  getGradeInfo = (gradeSemId: string) => this.gradeInfoMap.get(gradeSemId);
  getSectionInfo = (nodeId: number) => this.sectionInfoMap.get(nodeId);
  getProblemSet = (nodeId: number) => this.pSetInfoMap.get(nodeId);
  getChapterTestInfo = (nodeId: number) => this.chapterTestInfoMap.get(nodeId);
  getOralProblemSet = (nodeId: number) => this.oralProblemSetInfoMap.get(nodeId);
  getTingsuanProblemSet = (nodeId: number) => this.tingsuanProblemSetInfoMap.get(nodeId);
  getLevelOralInfo = (levelId: number, type: OralType) =>
    ({kousuan: this.levelOralListMap, tingsuan: this.levelTingsuanListMap})[type]?.get(levelId);
  getGradeOralInfo = (gradeId: number) => this.gradeOralListMap.get(gradeId)?.kousuan;
  getGradeTingsuanInfo = (gradeId: number) => this.gradeOralListMap.get(gradeId)?.tingsuan;
  getProblemSetExtraInfo = (psId: number) => this.problemSetExtraInfoMap.get(psId);
  getProblemSetDatailByPsId = (psId: number) => this.psIdMap.get(psId);

  getGradeAndSemLabel = getGradeAndSemLabel;
  getGradeLabel = getGradeLabel;
  getCurOralIndex = getCurOralIndex;
  getCurTingsuanIndex = getCurTingsuanIndex;
  getNextProblemSet = getNextProblemSet;
  getNextOralProblemSet = getNextOralProblemSet;
  getNextRecommendOralProblemSet = getNextRecommendOralProblemSet;
  getChapterTestDatailByNodeId = getChapterTestDatailByNodeId;
  getProblemSetDatailByNodeId = getProblemSetDatailByNodeId;

  // ───── Recent and recommended sections ─────

  getGradeRecentlyList = getGradeRecentlyList;
  getGradeCurrentRecentlySectionId = getGradeCurrentRecentlySectionId;
  getRecommendSection = getRecommendSection;
  getRecommendSectionIds = getRecommendSectionIds;
  getNextRecommendSectionId = getNextRecommendSectionId;
  updateRecommendSection = updateRecommendSection;
  deleteFinishedRecommendSectionIds = deleteFinishedRecommendSectionIds;
  /** Whether a kid is asked before leaving a section that is not finished. */
  showLeavePracticeListPop = () => true;

  // ───── Tests and reviews ─────

  updateChapterTestAnimateStatus = updateChapterTestAnimateStatus;
  getChapterReviewTimesInfo = getChapterReviewTimesInfo;
  updateChapterReviewTimesInfo = updateChapterReviewTimesInfo;
  _initChapterReviewTimesInfo = _initChapterReviewTimesInfo;
}

const manager = KnowledgeManager.getInstance;
onUserEnter(() => manager().enterUser());
TaskManager.getInstance().registerAsyncTask(TaskCond.AppLoading, () => manager().init(), {
  timeout: -1,
  debugName: 'KnowledgeManager',
  priority: HandlerPriority.AppLoading.KnowledgeManager,
});
registerFetch('KnowledgeManager', () => manager()._initChapterReviewTimesInfo());
registerFetch('KnowledgeManager', () => manager().syncRemoteData({isForce: true}));
