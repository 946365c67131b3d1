import {STORE_CHAPTER_REVIEWS} from '#/common/StorageKeys';
import {ProblemSetLogType} from '#/data/DataType';
import type {ChapterReviewTimesInfo} from '#/data/types/practice';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {storedRecord} from '#/service/storedRecords';
import {getTodayDateStringPad} from '#/utils/Utils';
import type {KnowledgeManager} from './index';
import {changeLog} from './logs';
import {oldestFirst} from './model';

// Chapter tests and chapter reviews.

/** `today_times` are those of `day`, "YYYY-MM-DD". */
export type ChapterReviews = ChapterReviewTimesInfo & {day: string};

export function storedReviews() {
  const stored = storedRecord<Record<string, ChapterReviews>>(DataDB.getCurrentUserKey() + STORE_CHAPTER_REVIEWS);
  return new Map(Object.entries(stored).flatMap(([id, reviews]) => (reviews ? [[id, reviews]] : [])));
}

/** Marks the celebration of the test's result as shown. */
export function updateChapterTestAnimateStatus(this: KnowledgeManager, nodeId: number) {
  const test = this.getChapterTestInfo(nodeId);
  if (!test) return;
  test.finished_animation = true;
  // The mark belongs to the log of the best result (of equal ones the newest), where the next start reads it.
  const results = this.pSetLogList.filter(
    log => log.node_id === nodeId && log.type === ProblemSetLogType.FINISH && log.score === test.score,
  );
  const kept = oldestFirst(results).at(-1);
  if (kept) changeLog(this, kept, {finished_animation: true});
  this.flushDB();
  this.chapterTestListenerMap.notify([nodeId]);
}

export function getChapterReviewTimesInfo(this: KnowledgeManager, chapterId: string): ChapterReviewTimesInfo {
  const {day, today_times = 0, total_times = 0} = this.chapterReviewTimesInfo.get(chapterId) ?? {};
  return {chapter_id: chapterId, today_times: day === getTodayDateStringPad() ? today_times : 0, total_times};
}

/** Counts a finished review. */
export function updateChapterReviewTimesInfo(this: KnowledgeManager, chapterId: string) {
  const {today_times, total_times} = this.getChapterReviewTimesInfo(chapterId);
  const counts = {today_times: today_times + 1, total_times: total_times + 1};
  this.chapterReviewTimesInfo.set(chapterId, {chapter_id: chapterId, ...counts, day: getTodayDateStringPad()});
  this.flushDB();
  this.chapterReviewTimesInfoChangeListenerMap.notify([chapterId]);
}

export async function _initChapterReviewTimesInfo(this: KnowledgeManager) {
  const isSameUser = DataDB.userStamp();
  // The server counts reviews by their rewards, so pending rewards are sent first.
  if (!(await RewardSystemManager.getInstance().sendRewards()) || !isSameUser()) return;
  const day = getTodayDateStringPad();
  const known = new Map(this.chapterReviewTimesInfo);
  const {data} = await FunService.getInstance().getChapterReviewTimesInfo();
  if (!data || !isSameUser()) return;
  const chapters = Object.values(data)
    .flatMap(semesters => Object.values(semesters ?? {}).flatMap(reviewed => Object.entries(reviewed ?? {})))
    // The reply lacks reviews that were finished during the request.
    .filter(([id]) => this.chapterReviewTimesInfo.get(id) === known.get(id));
  for (const [chapter_id, counts] of chapters) {
    this.chapterReviewTimesInfo.set(chapter_id, {...counts, chapter_id, day});
  }
  this.flushDB();
  this.chapterReviewTimesInfoChangeListenerMap.notify(chapters.map(([chapter_id]) => chapter_id));
}
