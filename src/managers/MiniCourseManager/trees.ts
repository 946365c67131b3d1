import {mergeWith} from 'es-toolkit';
import {PackId, SectionId} from '#/data/Enumerations';
import type {CourseTree, LessonNode} from '#/data/types/course';
import {ResourceManager} from '#/managers/ResourceManager';
import {StoreManager} from '#/managers/StoreManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {courseTree, updateTrees} from '#/state/courses';
import {Log} from '#/utils/LogUtils';
import type {MiniCourseManager} from './index';

export const getMiniCourseConfig = (courseId: number) => ({lessons: courseTree()?.courses[courseId]?.children});
export const checkCourseById = (courseId: number) => Boolean(courseTree()?.courses[courseId]);
/** Free lessons have their own range of ids. */
export const isFreeCourse = (lessonId: number) => lessonId > 10000 && lessonId < 20000;

// ───── From a file to the store ─────

function removeVideos(lesson: LessonNode) {
  if (lesson.sections?.[0]?.id !== SectionId.video) return;
  Log.i('newMiniCourseTree', '删除视频课程');
  lesson.sections = lesson.sections.filter(({id}) => id !== SectionId.video);
}

/** Throws if the tree refers to a missing node. */
function normalise(tree: CourseTree) {
  const hasVideos = UserExpGroupManager.getInstance().checkHasVideoSectionExpGroupSync();
  const categories = tree.root.children.flatMap(({level_id}) => tree.levels[level_id]!.children);
  const units = categories.flatMap(({node_id}) => tree.category[node_id]!.children);
  for (const {node_id} of units) {
    const course = tree.courses[node_id]!;
    // Levels can share a unit.
    course.old_course_id ??= course.course_id;
    course.course_id = node_id;
    for (const ref of course.children) {
      if (!ref.lesson_id) continue;
      // A lesson that runs as one engine project has no node of its own, so its reference serves as one.
      const lesson = (tree.lessons[ref.lesson_id] ??= ref as LessonNode);
      if (!hasVideos) removeVideos(lesson);
    }
  }
  return tree;
}

async function readDemoTree() {
  try {
    return await ResourceManager.getInstance().getConfigByResourceId<CourseTree>(PackId.courseTree, 'demo_tree.json');
  } catch (error) {
    Log.i('MiniCourseManager processTree2', '没有demo关卡树', error);
    return undefined;
  }
}

/** Prepares a tree that was just read from its file, in place. Testers get the demo levels, too. */
export async function processTree2(tree: CourseTree) {
  Log.i('MiniCourseManager processTree2', StoreManager.getInstance().getUserCode());
  const demo = await readDemoTree();
  const demoLevel = demo?.root?.children[0]?.level_id;
  const isKnown = tree.root.children.some(({level_id}) => level_id === demoLevel);
  if (StoreManager.getInstance().getWhiteListStatus()?.is_demo_unlock && demo && demoLevel && !isKnown) {
    mergeWith(tree, demo, (own, added) =>
      Array.isArray(own) && Array.isArray(added) ? [...own, ...added] : undefined,
    );
  }
  return normalise(tree);
}

export function processMallCourseTree(tree: CourseTree) {
  Log.i('MiniCourseManager processMallCourseTree');
  return normalise(tree);
}

/**
 * Call this when the user's experiment groups or rights have changed, because the content of the tree depends on them.
 */
export async function processMiniCourseTree(this: MiniCourseManager) {
  if (!this.isInit) return Log.i('processMiniCourseTree return, miniCourseTree is not init');
  try {
    const tree = await ResourceManager.getInstance().getConfigByResourceId<CourseTree>(PackId.courseTree, 'tree.json');
    if (tree) updateTrees({miniCourseTree: await this.processTree2(tree)});
  } catch (error) {
    Log.w('The course tree stays as it was : ', error);
  }
}
