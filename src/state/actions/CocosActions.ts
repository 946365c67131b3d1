import {CocosActionType, MergeActionType} from '#/data/actionTypes';
import {LearningType} from '#/data/DataType';
import {getIphoneHeaderHeightPercentForCocos} from '#/common/ScreenUtils';
import type {RequiredPackage} from '#/data/types/game';
import {closeGamePage} from '#/managers/PackageManager/gamePage';
import {StoreManager} from '#/managers/StoreManager';
import {CocosModule} from '#/service/CocosModule';
import {SoundService} from '#/service/SoundService';
import {store} from '#/state/DataStore';

export {CocosActionType};

/** A level evaluation has no learning type of its own. */
const LEVEL_EVALUATION = 10;
/** Younger kids hear the games' music without asking for it. */
const GRADES_WITH_MUSIC = [11, 21, 31];

/** What the engine has to know of the app's settings. */
function getCommonInfo() {
  const sounds = SoundService.getInstance();
  return {
    isSound: sounds.isSound(),
    isBgMusic: sounds.isBgMusic(),
    isAutoPlayBgMusic: GRADES_WITH_MUSIC.includes(StoreManager.getInstance().getGradeId()),
    isVibrate: sounds.isVibrate(),
    topMargin: getIphoneHeaderHeightPercentForCocos(),
  };
}

// ───── The game's page ─────

/** Runs a game whose packages are ready. */
export function showCocos(gameName: string, requirePackages: RequiredPackage[]) {
  const run = CocosModule.cocosRunSubGame(gameName, requirePackages);
  void SoundService.getInstance().switchBgMusic(false);
  return run;
}

/** Only the flag changes: the game is answered after the way out. */
export function hideVideoExplain() {
  const {videoExplain} = store.getState().common;
  if (!videoExplain.isVideoExplainVisible) return;
  const payload = {videoExplain: {...videoExplain, isVideoExplainVisible: false}};
  store.dispatch({type: MergeActionType.common, payload});
}

/** Leaves the game's page, and a video that explains over it. The music comes back only when no game key is set any more. */
export async function hideCocos() {
  console.log('hideCocos');
  hideVideoExplain();
  closeGamePage();
  await SoundService.getInstance().switchBgMusic(StoreManager.getInstance().isBackgroundMusic());
}

// ───── What the practice game plays: game pages call these by name before they run it ─────

export const showChapterReview = (chapter: unknown) =>
  CocosModule.goCocosChapterReview({
    level: {chapter},
    learning_type: LearningType.ChapterReview,
    extInfo: getCommonInfo(),
    selfInfo: {},
    p_g_info: {},
    userInfo: StoreManager.getInstance().getUserInfo(),
  });

export const showLevelEvaluation = (grade_id: number, resource_id: number) =>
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
