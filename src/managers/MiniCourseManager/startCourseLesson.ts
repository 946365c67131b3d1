import {extendCourseGameKey} from '#/data/Enumerations';
import type {CourseConfig, CourseNode} from '#/data/types/course';
import {configFileOf} from '#/managers/enginePackages/sections';
import {GameManager} from '#/managers/GameManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {Log} from '#/utils/LogUtils';

/** One file of the course's pack has the configurations of all lessons, in their order. */
async function readConfig(resourceId: number, lessonIndex: number) {
  const packs = ResourceManager.getInstance();
  const pack = packs.getResourceInfo(resourceId);
  const file = pack && configFileOf(pack)?.file_name;
  if (!file) return undefined;
  try {
    return (await packs.getLocalJsonInResourceInfo<CourseConfig>(resourceId, file)).lessons?.[lessonIndex]?.config;
  } catch (error) {
    Log.w('The lessons of a course cannot be read : ', error);
    return undefined;
  }
}

/**
 * Plays a lesson that is an engine project of its own, with its configuration from the course's pack. Returns whether
 * it has started: not if the pack lacks the lesson, or if `isWanted` is false by then.
 */
export async function startCourseLesson(course: CourseNode, lessonIndex: number, isWanted: () => boolean) {
  const {course_id, course_type, old_course_id = course_id, resource_info: pack, children} = course;
  const lesson = children[lessonIndex];
  const config = pack && (await readConfig(pack.resource_id, lessonIndex));
  if (!lesson || !config || !isWanted()) return false;
  GameManager.getInstance().startGame({
    gameId: extendCourseGameKey(old_course_id, lesson.lesson_id),
    config,
    courseId: course_id,
    course_type,
    old_course_id,
    lessonId: lesson.lesson_id,
    resource: {resourceId: pack.resource_id, isLandscape: pack.is_landscape},
  });
  return true;
}
