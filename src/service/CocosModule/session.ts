import {once, pick} from 'es-toolkit';
import {platform} from '../../../common/platform';
import {PROBLEM_SET_PACK_NAME} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {getIphoneHeaderHeightPercentForCocos, isHdMode} from '#/common/ScreenUtils';
import {CocosRotate} from '#/common/screenRecords';
import {ExitGameType} from '#/data/Enumerations';
import {ExtraEvent} from '#/data/EventNames';
import {MergeActionType} from '#/data/actionTypes';
import type {GameInitParams} from '#/data/types/game';
import type {VideoExplainState} from '#/data/types/store';
import {CocosPackageManager} from '#/managers/CocosPackageManager';
import {EventManager} from '#/managers/EventManager';
import {GameManager} from '#/managers/GameManager';
import {PackageManager} from '#/managers/PackageManager';
import {hideCocos} from '#/managers/runningGame/view';
import {showLowSpacePopup} from '#/managers/RootPopUpManager/gamePopups';
import {StoreManager} from '#/managers/StoreManager';
import {RightImgSource, type RightImgType, toast, ToastManager} from '#/managers/ToastManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {clearDebugTimer} from '#/service/engine';
import {engineRun} from '#/service/engine/engineRun';
import {updateGamePlayingStatus} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {useHarmonyCocosStore} from '#/state/harmonyCocos';
import {ArchiveModule} from '#/utils/ArchiveModule';
import {
  checkFreeSpaceLessThan500Mb,
  LATEST_PROBLEM_SET_PACK_7Z_ABSOLUTE_PATH,
  getFileExtension,
  getWritablePath,
} from '#/utils/FileUtils';
import {Log} from '#/utils/LogUtils';
import type {CocosModule} from './index';
import {attemptRotationToOrientation} from './rotation';

// The engine's calls between a game's start and its end. Most answers go to the call's second id.

type Bridge = typeof CocosModule;

/** On HarmonyOS the engine covers the whole app, instead of being part of the game's page. */
const hideEngineOverlay = () => {
  if (platform.name === 'harmony') useHarmonyCocosStore.getState().hideHarmonyCocos();
};

export function getGameInitData(this: Bridge, _params: unknown, replyId?: number) {
  engineRun.confirmStart();
  this.clearDebugTimer();
  this.oldChallengeResult = undefined;
  this.newChallengeResult = undefined;
  this.challengeResultPromise = undefined;

  const initParams: Partial<GameInitParams> = GameManager.getInstance().getInitParams() ?? {};
  this.challengeId = initParams.challengeId;
  const settings = StoreManager.getInstance();
  // Stored in the record, because it is read again later.
  initParams.global_config = {
    bgm: settings.isBackgroundMusic(),
    sound_effect: true,
    vibrate: settings.isVibrate(),
    top_margin: getIphoneHeaderHeightPercentForCocos(),
    language: GLOBAL.lang,
  };
  // Games use the former ids of courses.
  this.callCocosZorCallback(replyId, {...initParams, course_id: initParams.old_course_id});
}

export async function exitGame(params: {type?: ExitGameType; bundleName?: string; err?: unknown}) {
  if (params.type === ExitGameType.bundle_error) engineRun.confirmStart();
  const answersStop = engineRun.end();
  // By now the game key belongs to a newer start.
  if (answersStop && PackageManager.getInstance().getGameKey()) return;
  hideEngineOverlay();
  if (platform.name === 'harmony' && !isHdMode()) void attemptRotationToOrientation({orientation: 'PORTRAIT'});
  clearDebugTimer();
  if (params.type === ExitGameType.bundle_error) Log.e('CocosModule exitGame error : ', JSON.stringify(params));
  if (!answersStop) await GameManager.getInstance().handleGameExit();
  if (params.type !== ExitGameType.bundle_error) return;
  // The warning at the game's start has closed with its page.
  if (!(await checkFreeSpaceLessThan500Mb(showLowSpacePopup))) toast(Strings.warn_network_retry);
}

/** Only after a game has crashed. */
export function resetCocos(this: Bridge) {
  Log.e('CocosModule resetCocos(只有cocos游戏崩溃时才会调用)');
  engineRun.end();
  this.clearDebugTimer();
  if (GLOBAL.isMainGameReady) {
    CocosPackageManager.getInstance()
      .removeCocosPackage(PackageManager.getInstance().getGameKey())
      .catch((error: unknown) => Log.e('The game that has crashed stays as it is : ', error));
  }
  void hideCocos();
  GLOBAL.isMainGameReady = false;
  this.store?.dispatch(updateGamePlayingStatus(false));
  EventManager.getInstance().sendEvent(ExtraEvent.hideCocos, '');
}

interface NavigationMessage {
  type: string;
  payload?: {name: string; params?: Record<string, unknown> | null} | null;
}

/**
 * Shows the explanation of a problem over the game, and answers once when it is closed. A further request ends the
 * explanation before it.
 */
export function navigate(this: Bridge, message: NavigationMessage | null, replyId?: number) {
  if (message?.type !== 'NAVIGATE' || message.payload?.name !== 'VideoExplain') return;
  store.getState().common.videoExplain.callback?.();
  const videoExplain: VideoExplainState = {
    isVideoExplainVisible: true,
    videoExplainModel: message.payload.params ?? {},
    callback: once(() => this.callCocosZorCallback(replyId, message)),
  };
  this.store?.dispatch({type: MergeActionType.common, payload: {videoExplain}});
}

type ToastOptions = Parameters<ToastManager['show']>[0];

export function showToast({rightImg, ...options}: Omit<ToastOptions, 'rightImg'> & {rightImg?: RightImgType}) {
  ToastManager.getInstance().show({
    ...pick(options, ['contentText', 'disableClick', 'bgVisible', 'isLoadingText', 'needHideInstantly', 'delay']),
    rightImg: rightImg && Images.COMPONENT[RightImgSource[rightImg]],
  });
}

/** The game goes on with another section of its lesson. */
export function showLoading({game_key, level_id}: {game_key: string; level_id: number}) {
  hideEngineOverlay();
  const [lesson_id, id] = game_key.replace('section_', '').split('_').map(Number);
  GameManager.getInstance().setInitParams({level_id, lesson_id, id});
  CocosRotate.viewProps?.navigation.setParams({gameKey: game_key, levelIdInSection: level_id});
  return {...GameManager.getInstance().getLoadAnimationTimeData(), startTime: Date.now()};
}

/**
 * Extracts the named files from an archive, by default the problem sets'. Does nothing for formats other than 7z. Fails
 * without the native module.
 */
export async function unzip({
  filePaths,
  compressedFilePath = LATEST_PROBLEM_SET_PACK_7Z_ABSOLUTE_PATH,
}: {
  filePaths: string[];
  compressedFilePath?: string;
}) {
  if (getFileExtension(compressedFilePath).toLowerCase() === '7z') {
    await ArchiveModule.unzip!(compressedFilePath, getWritablePath(PROBLEM_SET_PACK_NAME), filePaths);
  }
  return true;
}

export function awaitCheckLevel(this: Bridge, {level}: {level: number}, replyId?: number) {
  this.callCocosZorCallback(replyId, {canNext: GameManager.getInstance().checkCanPlayNextLevel(level)});
}

/** Challenges can be repeated without limit. */
export function reChallenge(this: Bridge, _params: unknown, replyId?: number) {
  this.callCocosZorCallback(replyId, {canReChallenge: true});
}
