import {isEqual} from 'es-toolkit';
import {mergePrivateData, mergePrivateEntry} from '#/common/rules/mergePrivateData';
import {privateDataKey} from '#/common/StorageKeys';
import {SERVER_PRIVATE_DATA_PREFIX, isExtendCourseGameKey, isSectionGameKey} from '#/data/Enumerations';
import {ExtraEvent} from '#/data/EventNames';
import type {GamePrivateData} from '#/data/types/game';
import {EventManager} from '#/managers/EventManager';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import type {PackageManager} from './index';

export const serverKeyOf = (gameKey: string) => SERVER_PRIVATE_DATA_PREFIX + gameKey;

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
  const isOfLesson = isSectionGameKey(gameKey) || isExtendCourseGameKey(gameKey);
  if (isOfLesson) EventManager.getInstance().sendEvent(ExtraEvent.lessonRecorded, gameKey);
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
  store.call(this, gameKey, {...record, [name]: merged, __id__: (record.__id__ ?? 0) + 1});
  void this.syncGamePrivateData(gameKey);
}

export function clearAllGamePrivateData(this: PackageManager) {
  this.allGamesPrivateData.clear();
}

/**
 * Merges the server's record into the local one. Returns `remote` itself if the server lacks nothing. Of two records with
 * equally many writes, one that was just written here (`isPlayed`) is the newer one.
 */
export function mergeRemotePrivateData(
  this: PackageManager,
  gameKey: string,
  remote: GamePrivateData,
  isPlayed = false,
) {
  const local = recordOf.call(this, gameKey);
  const isNewer = isPlayed && local.__id__ === remote.__id__ && !isEqual(local, remote);
  const merged = mergePrivateData(gameKey, isNewer ? {...local, __id__: (local.__id__ ?? 0) + 1} : local, remote);
  // Most games were never played anywhere: nothing is stored for them.
  if (!isEqual(merged, local)) store.call(this, gameKey, merged);
  return merged;
}

/** Merges the server's record into the local one, and sends the result if the server lacks something. */
export function syncOneGameRemoteData(this: PackageManager, gameKey: string, remote: GamePrivateData) {
  if (mergeRemotePrivateData.call(this, gameKey, remote) !== remote) void this.syncGamePrivateData(gameKey);
}
