import {isEqual} from 'es-toolkit';
import {unitTestOf, unitsOf} from '#/common/rules/home';
import {ApolloManager} from '#/managers/ApolloManager';
import {FLUSH_TIMEOUT, unsentLessons} from '#/managers/ApolloManager/queue';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {courseTree, currentLevelId, storeLessonStatuses} from '#/state/courses';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';
import type {MiniCourseManager} from './index';

function unitTests() {
  const tree = courseTree();
  return tree ? unitsOf(tree, currentLevelId()).flatMap(({node_id}) => unitTestOf(tree, node_id) ?? []) : [];
}

/** Fetches the finished status of these lessons, by default the current level's unit tests. */
export async function pullFinishedStatus(lessonIds = unitTests()) {
  const isSameUser = DataDB.userStamp();
  await ApolloManager.getInstance().flushGraphQLTask(FLUSH_TIMEOUT);
  if (!isSameUser()) return;
  const grades = () => store.getState().user.miniCourse?.lessonsFinishedStatus ?? {};
  const before = grades();
  const unsent = unsentLessons();
  const overview = await ApolloManager.getInstance().getLessonOverview(lessonIds);
  if (!isSameUser()) return;
  const now = grades();
  // The server's grade is old if a newer result was still waiting here, or was reached during the request.
  const isCurrent = (id: number) => !unsent.has(id) && now[id] === before[id];
  const pulled = (overview?.lesson_overview ?? []).flatMap(({lesson_id, info}) =>
    info && isCurrent(lesson_id) ? [[lesson_id, info]] : [],
  );
  storeLessonStatuses(Object.fromEntries(pulled));
}

/** Runs in the background. A failure changes nothing. */
export function initRecommendCourse(this: MiniCourseManager) {
  this.pullFinishedStatus().catch(error => Log.i('pullFinishedStatus', error));
}

export async function pullCourseProgressByLevelIds(levelIds: number[]) {
  const isSameUser = DataDB.userStamp();
  const overview = await ApolloManager.getInstance().getCourseProgress(levelIds);
  if (!isSameUser()) return;
  const pulled = Object.fromEntries((overview?.current_course_data ?? []).map(place => [place.level_id, place]));
  const {courseProgressFromServer} = store.getState().user;
  store.dispatch(updateUser({courseProgressFromServer: {...courseProgressFromServer, ...pulled}}));
}

/** Fetches which levels the user may see, and rebuilds the tree if they have changed. */
export async function fetchLevels(this: MiniCourseManager) {
  const {whiteListStatus} = store.getState().user;
  const reply = await ApolloManager.getInstance().whiteListStatus();
  if (!isEqual(reply?.whiteListStatus, whiteListStatus)) await this.processMiniCourseTree();
}

/** Resolves once the current level's progress is loaded. The other levels follow in the background. */
export async function pullCourseProgress(this: MiniCourseManager) {
  const levels = courseTree()?.root?.children.map(({level_id}) => level_id) ?? [];
  if (levels.length === 0) return;
  const current = currentLevelId();
  await this.pullCourseProgressByLevelIds([current]);
  this.pullCourseProgressByLevelIds(levels.filter(id => id !== current)).catch(error =>
    Log.i('pullCourseProgress', error),
  );
}
