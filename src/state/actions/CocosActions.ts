import {STORE_PRACTICE_GUIDE_INFO} from '#/common/StorageKeys';
import {CocosActionType} from '#/data/actionTypes';
import {LearningType} from '#/data/DataType';
import {getIphoneHeaderHeightPercentForCocos} from '#/common/ScreenUtils';
import type {OralType} from '#/data/types/practice';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {StoreManager} from '#/managers/StoreManager';
import {CocosModule} from '#/service/CocosModule';
import {enterLog, exerciseLevel, withContentVersion, withTimeLimit} from '#/service/CocosModule/exercises';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {SoundService} from '#/service/SoundService';

export {hideCocos, hideVideoExplain, showCocos} from '#/managers/runningGame/view';

export {CocosActionType};

/** The learning type of a level evaluation, which `LearningType` does not contain. */
const LEVEL_EVALUATION = 10;
/** In these grades, games start their music by themselves. */
const GRADES_WITH_MUSIC = [11, 21, 31];

/** The app settings that the engine needs. */
function getCommonInfo() {
  const sounds = SoundService.getInstance();
  const settings = StoreManager.getInstance();
  return {
    isSound: sounds.isSound(),
    // The user's setting, because `sounds.isBgMusic()` is false during a game or a screen with its own sound.
    isBgMusic: settings.isBackgroundMusic(),
    isAutoPlayBgMusic: GRADES_WITH_MUSIC.includes(settings.getGradeId()),
    isVibrate: sounds.isVibrate(),
    topMargin: getIphoneHeaderHeightPercentForCocos(),
  };
}

// ───── What the practice game plays: game pages call these by name before they run it ─────

/** The launch data of every exercise on a known node. */
const launchInfo = () => ({
  extInfo: getCommonInfo(),
  p_g_info: storedRecord(DataDB.getCurrentUserKey() + STORE_PRACTICE_GUIDE_INFO),
  userInfo: StoreManager.getInstance().getUserInfo(),
});
const logEntry = (nodeId: number) => KnowledgeManager.getInstance().addProblemSetLog([enterLog(nodeId)]);
const unknown = (nodeId: unknown) => new Error(`The practice content has no node ${nodeId}`);

export function showExercise(nodeId: number) {
  const practice = KnowledgeManager.getInstance();
  const set = practice.getProblemSet(nodeId);
  const section = set && practice.getSectionInfo(set.section_id);
  const level = exerciseLevel(nodeId);
  if (!section || !level) throw unknown(nodeId);
  const selfInfo = {
    starNum: set.starNum,
    sectionStarNum: section.starNum,
    sectionTotalStarNum: section.totalStarNum,
    video_id: set.video_id,
  };
  logEntry(nodeId);
  return CocosModule.goCocosExercise({
    level,
    learning_type: LearningType.PracticeCategory,
    selfInfo,
    ...launchInfo(),
  });
}

/** `type` can come from a link, so it may have any value. */
function oralSet(nodeId: number, type: OralType) {
  const practice = KnowledgeManager.getInstance();
  if (type === 'kousuan') return practice.getOralProblemSet(nodeId);
  return type === 'tingsuan' ? practice.getTingsuanProblemSet(nodeId) : undefined;
}

export function showOralExercise(nodeId: number, type: OralType) {
  const set = oralSet(nodeId, type);
  if (!set) throw unknown(nodeId);
  const level = withTimeLimit(withContentVersion(set), type);
  const selfInfo = {starNum: 0, sectionStarNum: 0, sectionTotalStarNum: 1};
  logEntry(nodeId);
  const record = {level, selfInfo, ...launchInfo()};
  if (type === 'kousuan') {
    return CocosModule.goCocosOralExercise({learning_type: LearningType.OralCalculation, ...record});
  }
  return CocosModule.goCocosTingsuanExercise({learning_type: LearningType.Tingsuan, ...record});
}

export function showChapterTestExercise(nodeId: number) {
  const level = KnowledgeManager.getInstance().getChapterTestDatailByNodeId(nodeId);
  if (!level) throw unknown(nodeId);
  logEntry(nodeId);
  return CocosModule.goCocosChapterTestExercise({
    level,
    selfInfo: {},
    learning_type: LearningType.ChapterTestNew,
    ...launchInfo(),
  });
}

export const showChapterReview = (chapter: unknown) =>
  CocosModule.goCocosChapterReview({
    level: {chapter},
    learning_type: LearningType.ChapterReview,
    extInfo: getCommonInfo(),
    selfInfo: {},
    p_g_info: {},
    userInfo: StoreManager.getInstance().getUserInfo(),
  });

export const showLevelEvaluation = (grade_id: string, resource_id: number) =>
  CocosModule.goCocosLevelEvaluation({
    learning_type: LEVEL_EVALUATION,
    grade_id,
    resource_id,
    extInfo: getCommonInfo(),
    p_g_info: {},
    userInfo: StoreManager.getInstance().getUserInfo(),
  });

export const showPhoneView = () => CocosModule.goCocosPhoneView();
export const showTestDrawView = () => CocosModule.goCocosTestDrawPage();

export const unpackGradeData = (callback?: () => void) => async () => callback?.();
