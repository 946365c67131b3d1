import {isPlainObject, sumBy} from 'es-toolkit';
import {unitsOf} from '#/common/rules/home';
import {CourseType, LessonType} from '#/data/DataType';
import {extendCourseGameKey} from '#/data/Enumerations';
import type {CourseNode, CourseSummary, LessonRef, PlayedLesson, SectionUnitSummary} from '#/data/types/course';
import type {LessonGameData} from '#/data/types/game';
import {PackageManager} from '#/managers/PackageManager';
import {courseTree, currentLevelId} from '#/state/courses';
import {store} from '#/state/DataStore';
import {Log} from '#/utils/LogUtils';
import type {MiniCourseManager} from './index';
import {lessonFinishedStatusMapSelector} from './status';

/** Trees up to this version have no sections: each of their lessons is an engine project. */
const LAST_WITHOUT_SECTIONS = 1667361284701;

// ───── Lessons that are engine projects ─────

type Stage = NonNullable<LessonGameData['levels']>[number];

const MASCOT = 10;
const starsOf = ({star, levelType, isTobuLevel}: Stage) =>
  levelType === MASCOT && isTobuLevel ? 0 : Number(star) || 0;

function readGame({old_course_id, course_id}: CourseNode, {lesson_id, type}: LessonRef) {
  const game = extendCourseGameKey(old_course_id ?? course_id, lesson_id);
  const field = type === LessonType.Exam ? `course_final_test_${course_id}` : 'game';
  const data = PackageManager.getInstance().getGamePrivateData<LessonGameData>(game, field);
  return isPlainObject(data) ? (data as LessonGameData) : undefined;
}

/** What the kid reached in a lesson: `isWatched` counts the stages of a video as finished. */
export function readPlayedLesson(course: CourseNode, lesson: LessonRef, {isWatched = false} = {}) {
  const data = readGame(course, lesson);
  if (lesson.type === LessonType.Exam) {
    return {data, star: 0, total: 0, finished: 0, isDone: Boolean(data?.is_finished)};
  }
  const groups = lesson.children ?? [];
  const videos = new Set(isWatched ? groups.flatMap(group => (group.video_detail ? group.levels : [])) : []);
  const records = Array.isArray(data?.levels) ? data.levels.filter(isPlainObject) : [];
  const total = sumBy(groups, ({levels}) => levels.length);
  const finished = records.filter(({id, star}) => star > 0 || videos.has(id)).length;
  const isDone = Boolean(data && (data.complete_lesson || finished >= total));
  const marked = isDone ? {...data, complete_lesson: true} : data;
  return {data: marked, star: sumBy(records, starsOf), total, finished, isDone};
}

/** Works on copies: the tree and the games' data are not changed. */
function sumUp(course: CourseNode | undefined, isMall: boolean): CourseSummary & {ends: boolean[]} {
  const summary = {star: 0, totalStar: 0, ends: [] as boolean[]};
  const lessons = (course?.children ?? []).map((lesson, index): PlayedLesson => {
    if (!course || !lesson.cocos_project) return lesson;
    const {data, star, total, finished, isDone} = readPlayedLesson(course, lesson, {isWatched: !isMall});
    summary.ends[index] = isDone;
    if (lesson.type === LessonType.Exam) return {...lesson, levelData: data ?? (isMall ? {} : undefined)};
    summary.star += star;
    summary.totalStar += lesson.total_star ?? 0;
    const levelData = isMall ? {...data, totalLevelCount: total, finishLevelCount: finished} : data;
    return {...lesson, levelData, star};
  });
  const next = summary.ends.indexOf(false);
  return {...summary, lessons, finishLevelCount: next < 0 ? undefined : next, currentLessonIndex: next};
}

/** A course of the mall, by the id of its node. */
export function getMallCourseData(courseId: number): CourseSummary {
  const {ends: _, ...summary} = sumUp(store.getState().miniCourse?.mallCourseTree?.courses[courseId], true);
  return summary;
}

/** The kid continues from the last started lesson, even if earlier ones were skipped. */
function getGameUnitData(unit: CourseNode | undefined): CourseSummary {
  const {ends, ...summary} = sumUp(unit, false);
  const begun = summary.lessons.findLastIndex(({star}, index) => star || ends[index]);
  const next = ends[begun] ? begun + 1 : Math.max(0, begun);
  return {...summary, currentLessonIndex: next < summary.lessons.length ? next : -1};
}

// ───── Units whose lessons have sections ─────

function getSectionUnitData(manager: MiniCourseManager, courseId: number): SectionUnitSummary {
  const tree = courseTree();
  const {children = []} = tree?.courses[courseId] ?? {};
  const placeIn = (category: number) =>
    tree ? unitsOf(tree, currentLevelId(), category).findIndex(({node_id}) => node_id === courseId) : -1;
  const place = placeIn(1) < 0 ? placeIn(0) : placeIn(1);
  const recommended = manager.getRecommendCourseData()?.unitIndexInNumberCategory ?? 0;
  if (place >= 0 && recommended > place) return {currentLessonIndex: -1};

  const summary: SectionUnitSummary = {currentLessonIndex: 0, lessons: []};
  // Not `getLessonIsFinished`, which is always true for a lesson without sections, and each unit ends with one.
  const statuses = lessonFinishedStatusMapSelector(store.getState());
  const done = children.findLastIndex(({lesson_id}, index) => {
    const progress = manager.getMiniCourseLessonData(lesson_id);
    const reached = {
      currentSectionIndex: progress.currentSectionIndexInLesson,
      currentLevelIndexInSection: progress.currentLevelIndexInSection,
    };
    summary.lessons![index] = {...progress, ...reached};
    Object.assign(summary, reached);
    return manager.checkLessonStatusIsFinished(statuses[lesson_id]);
  });
  const hasSections = (index: number) => tree?.lessons[children[index]?.lesson_id ?? 0]?.sections?.length;
  const next = done + 1 < children.length && !hasSections(done + 1) ? done + 2 : done + 1;
  summary.currentLessonIndex = next < children.length ? next : -1;
  return summary;
}

/** A unit of the course tree, by the id of its node. */
export function getMiniCourseData(this: MiniCourseManager, courseId: number): CourseSummary | SectionUnitSummary {
  const tree = courseTree();
  const unit = tree?.courses[courseId];
  const isGames = Number(tree?.version) <= LAST_WITHOUT_SECTIONS || unit?.course_type === CourseType.SPACE;
  if (!isGames) return getSectionUnitData(this, courseId);
  const summary = getGameUnitData(unit);
  Log.i('debug miniCourse coureseId : ', courseId, ',config : ', JSON.stringify(summary));
  return summary;
}
