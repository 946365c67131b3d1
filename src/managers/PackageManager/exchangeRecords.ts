import {attemptAsync, isPlainObject, partition, pick, uniq} from 'es-toolkit';
import {GameKey, SERVER_PRIVATE_DATA_PREFIX} from '#/data/Enumerations';
import type {GamePrivateData, GameRecord} from '#/data/types/game';
import {forCurrentUser} from '#/service/forCurrentUser';
import {FunService} from '#/service/FunService';
import type {Reply} from '#/service/HttpService';
import {courseGames} from './courseGames';
import {listedGames, mergeRemoteRecords} from './gameRecords';
import type {PackageManager} from './index';
import {mergeRemotePrivateData, serverKeyOf} from './privateData';

function allKeys({curGameTreeInfo}: PackageManager) {
  const games = uniq(listedGames(curGameTreeInfo).map(({gameKey}) => gameKey));
  // The number of a chapter's reviews decides the coins, so a new phone must not start again at 1.
  const withPrivateData = [...Object.keys(courseGames().gameKeys), GameKey.practice, ...games];
  return [...withPrivateData.map(serverKeyOf), ...games];
}

/** Returns [] after a success, else the server's error code, or "" without an answer. */
async function upload([key, record]: [string, object]) {
  const [error] = await attemptAsync<unknown, Error & {code?: string}>(() =>
    FunService.getInstance().setUserData(key, record),
  );
  if (!error) return [];
  console.warn('上传游戏数据失败：', error.message);
  return [error.code ?? ''];
}

/**
 * Merges the server's records into the local ones. `played`: the server's keys of those that have changed here. Resolves
 * with the records of which the server lacks something.
 */
async function mergeRecords(
  this: PackageManager,
  keys: string[],
  played: string[],
): Promise<Reply<[string, object][]>> {
  const reply = await forCurrentUser(() => FunService.getInstance().getUserData<GamePrivateData & GameRecord>(keys));
  const {data, error} = reply ?? {};
  if (!data) {
    console.warn('获取用户游戏数据：', error?.msg);
    return {error};
  }

  const [privateKeys, gameKeys] = partition(keys, key => key.startsWith(SERVER_PRIVATE_DATA_PREFIX));
  const unsent = privateKeys.flatMap((key): [string, object][] => {
    const remote = isPlainObject(data[key]) ? data[key] : {};
    const gameKey = key.slice(SERVER_PRIVATE_DATA_PREFIX.length);
    const merged = mergeRemotePrivateData.call(this, gameKey, remote, played.includes(key));
    return merged === remote ? [] : [[key, merged]];
  });
  return {data: [...unsent, ...mergeRemoteRecords(gameKeys, pick(data, gameKeys), played)]};
}

/** Merges the records that have changed here, by the server's keys, with the server's, in both directions. */
export async function exchangeRecords(this: PackageManager, played: string[]): Promise<Reply<true>> {
  const {data: unsent, error} = await mergeRecords.call(this, played, played);
  if (!unsent) return {error};
  const failures = (await Promise.all(unsent.map(upload))).flat();
  if (failures.length === 0) return {data: true};
  // A refused record is sent again when all are exchanged.
  return failures.includes('') ? {} : {error: {code: failures[0]!}};
}

/** As above, for all records. What the server lacks is sent separately, so a failure there does not repeat all. */
export async function exchangeAllRecords(this: PackageManager, played: string[]): Promise<Reply<true>> {
  const {data: unsent, error} = await mergeRecords.call(this, allKeys(this), played);
  if (!unsent) return {error};
  if (unsent.length > 0) await this.syncRecords(unsent.map(([key]) => key));
  return {data: true};
}
