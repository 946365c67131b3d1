import {isExtendCourseGameKey, isSectionGameKey, ProgressType} from '#/data/Enumerations';
import type {GameLoadCallbacks} from '#/data/types/game';
import {ResourceManager} from '#/managers/ResourceManager';
import {downloadPack} from '#/managers/ResourceManager/downloadPack';
import {StoreManager} from '#/managers/StoreManager';
import {getCourseConfig} from '#/state/courses';
import {listedGames} from './gameRecords';
import type {PackageManager} from './index';

/** The pack that holds what a game needs. */
function packOf(this: PackageManager, gameKey: string) {
  const fields = gameKey.split('_');
  if (isSectionGameKey(gameKey)) {
    return StoreManager.getInstance().getMiniCourseData()?.miniCourseTree?.lessons[fields[1]!]?.resource_info
      .resource_id;
  }
  if (isExtendCourseGameKey(gameKey)) {
    return getCourseConfig(fields[2]!)?.resource_info?.resource_id;
  }
  const listed = listedGames(this.curGameTreeInfo).find(game => game.gameKey === gameKey);
  return listed?.resourceId ?? ResourceManager.getInstance().findPacksOfGame(gameKey)[0]?.resource_id;
}

/** Whether the game's pack is missing here, or known to be outdated. `packId` is for a game that several packs hold. */
export function checkHotUpdate(this: PackageManager, gameKey: string, packId?: number) {
  const pack = packId ?? packOf.call(this, gameKey);
  return pack !== undefined && ResourceManager.getInstance().isOutdated(pack);
}

/** Gets the game's pack up to date. What is in it is unpacked when the game runs. */
export function downloadGame(this: PackageManager, gameKey: string, callbacks: GameLoadCallbacks, packId?: number) {
  const {onProgress, onSuccess, onError} = callbacks;
  const pack = packId ?? packOf.call(this, gameKey);
  if (pack === undefined) return onError?.(`No pack holds the game "${gameKey}"`);
  return void downloadPack(pack, progress => onProgress?.(progress, ProgressType.Download)).then(
    () => onSuccess?.(),
    onError,
  );
}
