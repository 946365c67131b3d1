import {ApolloManager} from '#/managers/ApolloManager';
import {FLUSH_TIMEOUT} from '#/managers/ApolloManager/queue';
import {DataDB} from '#/service/DataDB';
import {storeLessonStatuses} from '#/state/courses';
import {delay} from '#/utils';
import {Log} from '#/utils/LogUtils';

/** Pause before each attempt, in ms. */
const PAUSES = [0, 1000, 2000, 3000];

/** Nothing while the server has no grade for the lesson. */
async function fetchRating(lesson_id: number) {
  const report = await ApolloManager.getInstance().courseLessonStudyReport2(lesson_id);
  if (!report) throw new Error('The reply has no report');
  return report.rating;
}

/**
 * Stores the server's grade of a lesson, after sending the pending results. If one of them is refused, the grade may be
 * that of an earlier run, so it is fetched again.
 */
export async function syncCourseLessonStudyReport(lessonId: number) {
  const isSameUser = DataDB.userStamp();
  for (const pause of PAUSES) {
    await delay(pause);
    const {code} = await ApolloManager.getInstance().flushGraphQLTask(FLUSH_TIMEOUT);
    if (!isSameUser()) return;
    try {
      const rating = await fetchRating(lessonId);
      if (!isSameUser()) return;
      // Without one, the grade that the phone has worked out stays.
      if (rating) storeLessonStatuses({[lessonId]: rating});
      if (code === 1) return;
    } catch (error) {
      Log.i('The grade of a lesson cannot be fetched : ', error);
    }
  }
}
