import {once} from 'es-toolkit';
import {HandlerPriority, TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {getCourseConfig} from '#/state/courses';
import {logFailure} from '#/utils/logFailure';
import {fetchMiniCoursesRes, unzip} from './archives';
import {
  checkLessonUpdate,
  checkMiniUpdate,
  downloadByGameKeys,
  downloadLessonResource,
  downloadMiniCourseResource,
} from './downloads';
import {changeCurrentLevel, getRecentCourseId, getRecommendCourseData, setRecentCourseId} from './level';
import {fetchMallCourses, fetchMiniCourses, init} from './loading';
import {
  fetchLevels,
  initRecommendCourse,
  pullCourseProgress,
  pullCourseProgressByLevelIds,
  pullFinishedStatus,
} from './serverProgress';
import {startLesson} from './startLesson';
import {
  checkLessonStatusHasGrade,
  checkLessonStatusIsFinished,
  getLessonFinishedStatus,
  getLessonHasGrade,
  getLessonIsFinished,
  getMiniCourseLessonData,
  getSectionData,
  getSectionDataKey,
  updateSectionData,
} from './status';
import {getMallCourseData, getMiniCourseData} from './summaries';
import {
  checkCourseById,
  getMiniCourseConfig,
  isFreeCourse,
  processMallCourseTree,
  processMiniCourseTree,
  processTree2,
} from './trees';

export {hdHomeItemsSelector} from './hdHomeItems';
export {startCourseLesson} from './startCourseLesson';
export {lessonFinishedStatusMapSelector} from './status';
export {readPlayedLesson} from './summaries';

/** Manages the courses: their trees, the start of lessons, and the kid's progress. */
export class MiniCourseManager {
  static readonly getInstance = once(() => new MiniCourseManager());

  /** True as soon as `init` has been called. */
  isInit = false;

  // ───── Trees ─────

  init = init;
  fetchMiniCourses = fetchMiniCourses;
  fetchMallCourses = fetchMallCourses;
  processTree2 = processTree2;
  processMallCourseTree = processMallCourseTree;
  processMiniCourseTree = processMiniCourseTree;
  getMiniCourseConfig = getMiniCourseConfig;
  checkCourseById = checkCourseById;
  getCourseConfig = getCourseConfig;
  isFreeCourse = isFreeCourse;

  // ───── Lessons ─────

  startLesson = startLesson;
  downloadLessonResource = downloadLessonResource;
  downloadMiniCourseResource = downloadMiniCourseResource;
  downloadByGameKeys = downloadByGameKeys;
  checkLessonUpdate = checkLessonUpdate;
  checkMiniUpdate = checkMiniUpdate;
  unzip = unzip;
  fetchMiniCoursesRes = fetchMiniCoursesRes;

  // ───── What the kid has reached ─────

  getSectionDataKey = getSectionDataKey;
  getSectionData = getSectionData;
  updateSectionData = updateSectionData;
  getMiniCourseLessonData = getMiniCourseLessonData;
  getLessonFinishedStatus = getLessonFinishedStatus;
  checkLessonStatusHasGrade = checkLessonStatusHasGrade;
  checkLessonStatusIsFinished = checkLessonStatusIsFinished;
  getLessonHasGrade = getLessonHasGrade;
  getLessonIsFinished = getLessonIsFinished;
  getMallCourseData = getMallCourseData;
  getMiniCourseData = getMiniCourseData;

  changeCurrentLevel = changeCurrentLevel;
  getRecommendCourseData = getRecommendCourseData;
  setRecentCourseId = setRecentCourseId;
  getRecentCourseId = getRecentCourseId;

  fetchLevels = fetchLevels;
  initRecommendCourse = initRecommendCourse;
  pullFinishedStatus = pullFinishedStatus;
  pullCourseProgress = pullCourseProgress;
  pullCourseProgressByLevelIds = pullCourseProgressByLevelIds;
}

const debugName = 'MiniCourseManager';
TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, () => MiniCourseManager.getInstance().init(), {
  priority: HandlerPriority.PermissionInit.MiniCourseManager,
  timeout: -1,
  debugName,
});
TaskManager.getInstance().registerAsyncTask(
  TaskCond.UserLogin,
  () => {
    const manager = MiniCourseManager.getInstance();
    void logFailure('Fetching the levels', () => manager.fetchLevels());
    manager.initRecommendCourse();
    return manager.pullCourseProgress();
  },
  {debugName},
);
