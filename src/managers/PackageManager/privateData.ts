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
  store.call(this, gameKey, {...record, [name]: value, __id__: (record.__id__ ?? 0) + 1});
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

/** The record with more writes wins. One that was never written here takes whatever the server has. */
export function syncOneGameRemoteData(this: PackageManager, gameKey: string, remote: GamePrivateData) {
  const local = recordOf.call(this, gameKey);
  const writes = local.__id__ ?? 0;
  const remoteWrites = remote.__id__ ?? 0;
  if (!writes || remoteWrites > writes) {
    // Most games were never played anywhere: nothing is stored for them.
    if (Object.keys(remote).length) store.call(this, gameKey, remote);
  } else if (remoteWrites < writes) {
    const isSameUser = DataDB.userStamp();
    FunService.getInstance()
      .setUserData(serverKey(gameKey), local)
      .catch(() => isSameUser() && this.syncFailGameKeyCache.push(gameKey));
  }
}

/** Clears the private data and syncs it again for all lessons. */
export async function syncAllGamePrivateData(this: PackageManager) {
  this.clearAllGamePrivateData();
  await this.syncGamePrivateData(Object.keys(courseGames().gameKeys));
}
