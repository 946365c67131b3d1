import {GLOBAL} from '#/common/Global';
import {withdrawGamePopups} from '#/managers/RootPopUpManager/gamePopups';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {DataDB} from '#/service/DataDB';
import {stopGame} from '#/service/engine';
import {changeRunningGame, runningGame} from '#/state/runningGame';
import {type GameInitRecord, startParams} from './startParams';

/** True while the user who started the game is logged in. */
let isPlayerHere = () => true;
export const hasPlayerLeft = () => !isPlayerHere();

/** Ends the previous start: the engine stops its game. Its downloads continue, but no longer call back. */
export function endStart() {
  changeRunningGame({startNumber: runningGame.startNumber + 1});
  isPlayerHere = DataDB.userStamp();
  GLOBAL.isMainGameReady = false;
  WarnPopupManager.getInstance().dismiss();
  withdrawGamePopups();
  stopGame();
}

export function handleGameInit(start: GameInitRecord) {
  const {gameId = '', gameSchema = '', gameSelectChapter = '', gameType, scoreType} = start;
  const initParams = startParams(start);
  changeRunningGame({
    id: gameId,
    schema: gameSchema,
    chapter: gameSelectChapter,
    type: gameType,
    scoreType,
    initParams,
  });
  return initParams;
}

/** Starts without `init`, such as practice, must not find the parameters of the former game. */
export function beginStart(init?: GameInitRecord) {
  endStart();
  handleGameInit(init ?? {gameData: {}, gameKey: ''});
  if (!init) changeRunningGame({initParams: undefined});
}
