import {once} from 'es-toolkit';
import {extendCourseGameKey, GameKey, sectionGameKey} from '#/data/Enumerations';
import type {CourseTree} from '#/data/types/course';
import type {PackRecord} from '#/data/types/resources';
import type {MiniCourseState} from '#/data/types/store';
import {store} from '#/state/DataStore';
import {callSafely} from '#/utils/callSafely';
import {Log} from '#/utils/LogUtils';

interface SectionPackages {
  /** The lesson's pack. */
  resourceId: number;
  /** Set once unpacking has started; resolves when the section's packages are ready. */
  unpacked?: Promise<void>;
  /** The record of the pack that was unpacked. An update replaces it. */
  pack?: PackRecord;
}

/** By game key of the section. */
const bundles: Record<string, SectionPackages> = {};
/** Game key of a lesson or section → the game that the engine runs for it. */
const gameKeys: Record<string, string> = {};

function listSections({lessons}: CourseTree) {
  for (const [lessonId, {sections = [], resource_info}] of Object.entries(lessons)) {
    for (const {id} of sections) {
      const gameKey = sectionGameKey(lessonId, id);
      bundles[gameKey] = {resourceId: resource_info.resource_id};
      gameKeys[gameKey] = GameKey.lessonSection;
    }
  }
}

/** Registers the game key of every lesson that is an engine project of its own. */
function listLessons({courses}: CourseTree) {
  for (const {old_course_id, children = []} of Object.values(courses)) {
    for (const {lesson_id, cocos_project} of children) {
      if (cocos_project) gameKeys[extendCourseGameKey(old_course_id!, lesson_id)] = cocos_project;
    }
  }
}

let known: MiniCourseState = {};
function follow() {
  const {miniCourseTree, mallCourseTree} = store.getState().miniCourse ?? {};
  const last = known;
  known = {miniCourseTree, mallCourseTree};
  if (miniCourseTree && miniCourseTree !== last.miniCourseTree) {
    Log.i('CocosPackageManager handleVirtualGameKey miniCourseTree');
    listSections(miniCourseTree);
    listLessons(miniCourseTree);
  }
  if (mallCourseTree && mallCourseTree !== last.mallCourseTree) {
    Log.i('CocosPackageManager handleVirtualGameKey mallCourseTree');
    listLessons(mallCourseTree);
  }
}

/** The games of all lessons. Updated whenever a course tree is replaced. */
export const courseGames = once(() => {
  // Must not throw, because the callers' managers would be missing, and a stored tree can be damaged.
  callSafely(follow);
  store.subscribe(follow);
  return {bundles, gameKeys};
});
