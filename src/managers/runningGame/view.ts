import {MergeActionType} from '#/data/actionTypes';
import type {RequiredPackage} from '#/data/types/game';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {cocosRunSubGame} from '#/service/engine';
import {SoundService} from '#/service/SoundService';
import {store} from '#/state/DataStore';
import {closeGamePage} from './page';

/** Runs a game whose packages are ready. */
export function showCocos(gameName: string, requirePackages: RequiredPackage[]) {
  const run = cocosRunSubGame(gameName, requirePackages);
  SoundService.getInstance().mute();
  KnowledgeManager.getInstance().stopDispatch();
  return run;
}

/** Changes only the flag: the game gets its answer when the video's view has slid out. */
export function hideVideoExplain() {
  const {videoExplain} = store.getState().common;
  if (!videoExplain.isVideoExplainVisible) return;
  const payload = {videoExplain: {...videoExplain, isVideoExplainVisible: false}};
  store.dispatch({type: MergeActionType.common, payload});
}

/** Closes the game's page and an explanation video over it. The music resumes only if no game key is set any more. */
export async function hideCocos() {
  console.log('hideCocos');
  hideVideoExplain();
  closeGamePage();
  KnowledgeManager.getInstance().resumeDispatch();
  await SoundService.getInstance().resume();
}
