import type {ChapterInfo} from '#/data/types/practice';
import {LocalDataManager} from '#/managers/LocalDataManager';

/** The chapter that was asked for, else the one that the kid has last looked at; the first one when there is no such. */
export function openingChapter(chapters: readonly ChapterInfo[], gradeSemId: string, asked?: number) {
  const index = asked ?? LocalDataManager.getChapterPos(gradeSemId);
  return chapters[index] ? index : 0;
}
