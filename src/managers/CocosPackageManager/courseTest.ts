import {MergeActionType} from '#/data/actionTypes';
import {PackId} from '#/data/Enumerations';
import type {CourseTree, LessonNode} from '#/data/types/course';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {StoreManager} from '#/managers/StoreManager';

const isFilled = (lesson?: LessonNode | Record<string, never> | null): lesson is LessonNode =>
  Object.keys(lesson ?? {}).length > 0;

/** Rebuilds both course trees, with a lesson under test. */
export async function addVirtualGameKeyForCourseTest(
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
