import {MergeActionType} from '#/data/actionTypes';
import {extendCourseGameKey, GameKey, PackId, sectionGameKey} from '#/data/Enumerations';
import type {CourseTree, LessonNode} from '#/data/types/course';
import type {MiniCourseState} from '#/data/types/store';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {StoreManager} from '#/managers/StoreManager';
import {callSafely} from '#/utils/callSafely';
import {Log} from '#/utils/LogUtils';
import type {CocosPackageManager} from './index';

function listSections(this: CocosPackageManager, {lessons}: CourseTree) {
  for (const [lessonId, {sections = [], resource_info}] of Object.entries(lessons)) {
    for (const {id} of sections) {
      const gameKey = sectionGameKey(lessonId, id);
      this.miniCourseBundleInfo[gameKey] = {resourceId: resource_info.resource_id};
      this.virtualGameKeyMap[gameKey] = GameKey.lessonSection;
    }
  }
}

/** Registers the game key of every lesson that is an engine project of its own. */
function listLessons(this: CocosPackageManager, {courses}: CourseTree) {
  for (const {old_course_id, children = []} of Object.values(courses)) {
    for (const {lesson_id, cocos_project} of children) {
      if (cocos_project) this.virtualGameKeyMap[extendCourseGameKey(old_course_id!, lesson_id)] = cocos_project;
    }
  }
}

/** Registers the games of all lessons, and does so again whenever a course tree is replaced. */
export function loadMiniCourseVirtualGameKey(this: CocosPackageManager) {
  let known: MiniCourseState = {};
  const follow = () => {
    const {miniCourseTree, mallCourseTree} = StoreManager.getInstance().getMiniCourseData() ?? {};
    const last = known;
    known = {miniCourseTree, mallCourseTree};
    if (miniCourseTree && miniCourseTree !== last.miniCourseTree) {
      Log.i('CocosPackageManager handleVirtualGameKey miniCourseTree');
      listSections.call(this, miniCourseTree);
      listLessons.call(this, miniCourseTree);
    }
    if (mallCourseTree && mallCourseTree !== last.mallCourseTree) {
      Log.i('CocosPackageManager handleVirtualGameKey mallCourseTree');
      listLessons.call(this, mallCourseTree);
    }
  };
  // Must not throw, because the constructor calls this, and a stored tree can be damaged.
  callSafely(follow);
  StoreManager.getInstance().store.subscribe(follow);
}

const isFilled = (lesson?: LessonNode | Record<string, never> | null): lesson is LessonNode =>
  Object.keys(lesson ?? {}).length > 0;

/** Rebuilds both course trees, with a lesson under test. */
export async function addVirtualGameKeyForCourseTest(
  this: CocosPackageManager,
  lessonId: number,
  lesson?: LessonNode | Record<string, never> | null,
) {
  const packs = ResourceManager.getInstance();
  const courses = MiniCourseManager.getInstance();
  const [tree, mallTree] = await Promise.all(
    [PackId.courseTree, PackId.mallTree].map(id => packs.getConfigByResourceId<CourseTree>(id, 'tree.json')),
  );
  if (!tree || !mallTree) return;
  const miniCourseTree = await courses.processTree2(tree);
  if (isFilled(lesson)) miniCourseTree.lessons[lessonId] = lesson;
  const payload = {miniCourseTree, mallCourseTree: courses.processMallCourseTree(mallTree)};
  StoreManager.getInstance().dispatch({type: MergeActionType.miniCourse, payload});
}
