import {parse} from 'graphql';
import type {LessonGrade} from '#/data/types/course';
import {ApolloManager} from '#/managers/ApolloManager';
import {FLUSH_TIMEOUT} from '#/managers/ApolloManager/queue';
import {DataDB} from '#/service/DataDB';
import {storeLessonStatuses} from '#/state/courses';
import {delay} from '#/utils';
import {Log} from '#/utils/LogUtils';

/** Pause before each attempt, in ms. */
const PAUSES = [0, 1000, 2000, 3000];

const ratingQuery = parse(`query courseLessonStudyReport2($lesson_id: Int) {
  courseLessonStudyReport2(lesson_id: $lesson_id) {rating}
}`);

/** Nothing while the server has no grade for the lesson. */
async function fetchRating(lesson_id: number) {
  const {data} = await ApolloManager.getInstance()
    .getClient()
    .query<{courseLessonStudyReport2: {rating: LessonGrade | null} | null}>({
      query: ratingQuery,
      variables: {lesson_id},
      fetchPolicy: 'no-cache',
    });
  if (!data?.courseLessonStudyReport2) throw new Error('The reply has no report');
  return data.courseLessonStudyReport2.rating;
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
