import {isEqual, mapValues} from 'es-toolkit';
import {mergePrivateEntry} from '#/common/rules/mergePrivateData';
import {privateDataKey} from '#/common/StorageKeys';
import {SERVER_PRIVATE_DATA_PREFIX, isSectionGameKey} from '#/data/Enumerations';
import {ExtraEvent} from '#/data/EventNames';
import type {GamePrivateData} from '#/data/types/game';
import {EventManager} from '#/managers/EventManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {storedRecord} from '#/service/storedRecords';
import {courseGames} from './courseGames';
import type {PackageManager} from './index';

const serverKey = (gameKey: string) => SERVER_PRIVATE_DATA_PREFIX + gameKey;
const writesOf = ({__id__ = 0}: GamePrivateData) => __id__;

function recordOf(this: PackageManager, gameKey: string) {
  const record =
    this.allGamesPrivateData.get(gameKey) ??
    storedRecord<GamePrivateData>(DataDB.getCurrentUserKey() + privateDataKey(gameKey));
  this.allGamesPrivateData.set(gameKey, record);
  return record;
}

function store(this: PackageManager, gameKey: string, record: GamePrivateData) {
  this.allGamesPrivateData.set(gameKey, record);
  DataDB.setUserItemObj(privateDataKey(gameKey), record);
  if (isSectionGameKey(gameKey)) EventManager.getInstance().sendEvent(ExtraEvent.sectionRecorded, gameKey);
}

/** The caller has to know the type of the entry. */
export function getGamePrivateData<Entry>(this: PackageManager, gameKey: string, name: string) {
  return recordOf.call(this, gameKey)[name] as Entry | undefined;
}

export function setGamePrivateData(this: PackageManager, gameKey: string, name: string, value: unknown) {
  console.log('PackageManager setGamePrivateData : ', gameKey, name, value);
  const record = recordOf.call(this, gameKey);
  // The game may have begun before results of another phone arrived.
  const merged = mergePrivateEntry(gameKey, name, value, record[name]);
  store.call(this, gameKey, {...record, [name]: merged, __id__: writesOf(record) + 1});
  void this.syncGamePrivateData(gameKey);
}

export function clearAllGamePrivateData(this: PackageManager) {
  this.allGamesPrivateData.clear();
}

// ───── With the server ─────

/** A single key also syncs the games whose last upload failed. */
export async function syncGamePrivateData(this: PackageManager, keys: string | string[]) {
  let gameKeys = keys;
  if (typeof gameKeys === 'string') {
    gameKeys = [...this.syncFailGameKeyCache, gameKeys];
    this.syncFailGameKeyCache = [];
  }
  const isSameUser = DataDB.userStamp();
  try {
    const {data} = await FunService.getInstance().getUserData<GamePrivateData>(gameKeys.map(serverKey));
    if (!data || !isSameUser()) return;
    for (const gameKey of gameKeys) this.syncOneGameRemoteData(gameKey, data[serverKey(gameKey)] ?? {});
  } catch (error) {
    console.warn('获取用户游戏数据：', (error as Error).message);
  }
}

/**
 * The record with more writes counts, with the best results of the other one. It then counts as written once more, so
 * that the server and other phones take it over.
 */
function merge(gameKey: string, local: GamePrivateData, remote: GamePrivateData): GamePrivateData {
  const [newer, older] = writesOf(local) > writesOf(remote) ? [local, remote] : [remote, local];
  const best = mapValues(newer, (value, name) => mergePrivateEntry(gameKey, String(name), value, older[name]));
  const merged = {...older, ...best};
  return isEqual(merged, newer) ? newer : {...merged, __id__: writesOf(newer) + 1};
}

/** Merges the server's record into the local one, and sends the result if the server's lacks something. */
export function syncOneGameRemoteData(this: PackageManager, gameKey: string, remote: GamePrivateData) {
  const local = recordOf.call(this, gameKey);
  const merged = writesOf(local) ? merge(gameKey, local, remote) : remote;
  // Most games were never played anywhere: nothing is stored for them.
  if (!isEqual(merged, local)) store.call(this, gameKey, merged);
  if (merged !== remote) {
    const isSameUser = DataDB.userStamp();
    FunService.getInstance()
      .setUserData(serverKey(gameKey), merged)
      .catch(() => isSameUser() && this.syncFailGameKeyCache.push(gameKey));
  }
}

/** Clears the private data and syncs it again for all lessons. */
export async function syncAllGamePrivateData(this: PackageManager) {
  this.clearAllGamePrivateData();
  await this.syncGamePrivateData(Object.keys(courseGames().gameKeys));
}
