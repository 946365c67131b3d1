import {isEqual, pick} from 'es-toolkit';
import {UserDataMergeUtils} from '#/common/rules/UserDataMergeUtils';
import type {GameData, GameTree} from '#/data/types/game';
import {StoreManager} from '#/managers/StoreManager';
import {updateGameInfo} from '#/state/actions/GameActions';
import type {PackageManager} from './index';

/** Each mode of each game in the catalogue. */
export const listedGames = ({popup = {}}: Partial<GameTree>) =>
  Object.values(popup).flatMap(({children, resource_info}) =>
    children.map(({game_id}) => ({gameKey: game_id.split('.')[0]!, resourceId: resource_info.resource_id})),
  );

/** One key for each mode, so keys repeat. Cached once the catalogue is loaded. */
export function getAllGameKeys(this: PackageManager) {
  if (!this.curGameTreeInfo.popup) return [];
  return (this.allGameKeyFromParents ??= listedGames(this.curGameTreeInfo).map(({gameKey}) => gameKey));
}

/**
 * Merges the server's records of these games into the local ones. Returns those of which the server lacks something. Of
 * equal results, that of a game just played here (`played`) stays. Otherwise the server's does, or two phones would send
 * theirs in turn.
 */
export function mergeRemoteRecords(gameKeys: string[], remote: GameData, played: string[]) {
  if (gameKeys.length === 0) return [];
  const {mergeGameData} = UserDataMergeUtils;
  const store = StoreManager.getInstance();
  const local = pick(store.getGameData(), gameKeys);
  console.log('userGameData ready data old ', local);
  console.log('userGameData ready data new ', remote);
  const merged = {
    ...mergeGameData(remote, local),
    ...mergeGameData(pick(local, played), pick(remote, played)),
  };
  console.log('userGameData mergeData ', JSON.stringify(merged));
  if (!isEqual(merged, local)) store.dispatch(updateGameInfo(merged));
  return Object.entries(merged).filter(([gameKey, record]) => !isEqual(record, remote[gameKey]));
}
