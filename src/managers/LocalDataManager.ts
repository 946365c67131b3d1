import {STORE_CATALOG_CHAPTER_POS} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {onUserEnter} from '#/service/userChange';

/** Remembers the chapter that a kid has last looked at. */
export class LocalDataManager {
  /** By grade and semester. */
  static chapterPos: Record<string, number> = {};

  static initData() {
    LocalDataManager.chapterPos = storedRecord<Record<string, number>>(
      DataDB.getCurrentUserKey() + STORE_CATALOG_CHAPTER_POS,
    ) as Record<string, number>;
  }

  static getChapterPos(gradeSemId: string) {
    return LocalDataManager.chapterPos[gradeSemId] ?? 0;
  }
  static setChapterPos(gradeSemId: string, index: number) {
    LocalDataManager.chapterPos = {...LocalDataManager.chapterPos, [gradeSemId]: index};
    DataDB.setUserItemObj(STORE_CATALOG_CHAPTER_POS, LocalDataManager.chapterPos);
  }
}

onUserEnter(LocalDataManager.initData);
TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, LocalDataManager.initData, {
  debugName: 'LocalDataManager',
});
