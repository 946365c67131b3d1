import {cloneDeep, isEqual, uniq} from 'es-toolkit';
import {UserDataMergeUtils} from '#/common/rules/UserDataMergeUtils';
import type {GameTree} from '#/data/types/game';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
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

/** Merges the server's records into the local ones, and sends those of which the server lacks something. */
export async function syncAllUserGameData(this: PackageManager) {
  const isSameUser = DataDB.userStamp();
  try {
    const keys = uniq(listedGames(this.curGameTreeInfo).map(({gameKey}) => gameKey));
    const {data, error} = await FunService.getInstance().getUserData(keys);
    if (!isSameUser()) return;
    const store = StoreManager.getInstance();
    console.log('userGameData ready data old ', store.getGameData());
    console.log('userGameData ready data new ', data);
    if (!data) throw new Error(error?.msg);
    // Of equal results the server's stay, or two phones would send theirs in turn.
    const merged = UserDataMergeUtils.mergeGameData(cloneDeep(data), store.getGameData());
    console.log('userGameData mergeData ', JSON.stringify(merged));
    store.dispatch(updateGameInfo(merged));
    const unsent = keys.filter(key => merged[key] && !isEqual(merged[key], data[key]));
    await Promise.all(unsent.map(key => FunService.getInstance().setUserData(key, merged[key]!)));
  } catch (error) {
    console.warn('启动登录同步用户游戏数据出错', (error as Error).message);
  }
}
