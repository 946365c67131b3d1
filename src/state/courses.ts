import {MergeActionType} from '#/data/actionTypes';
import type {ById} from '#/data/types/ById';
import type {LessonStatus} from '#/data/types/course';
import type {MiniCourseState} from '#/data/types/store';
import {FIRST_LEVEL, updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

// The course trees in the store, and the kid's place in them.

export const courseTree = () => store.getState().miniCourse?.miniCourseTree;
export const updateTrees = (payload: MiniCourseState) => store.dispatch({type: MergeActionType.miniCourse, payload});
export const currentLevelId = () => store.getState().user.miniCourse?.currentLevelId ?? FIRST_LEVEL;

/** Finds a unit by the id of its content, which the server's records use. */
export function getCourseConfig(courseId: number | string) {
  const {miniCourseTree, mallCourseTree} = store.getState().miniCourse ?? {};
  const courses = [miniCourseTree, mallCourseTree].flatMap(tree => Object.values(tree?.courses ?? {}));
  return courses.find(({old_course_id}) => old_course_id === Number(courseId));
}

/** Does nothing until a course has been chosen. */
export function storeLessonStatuses(statuses: ById<LessonStatus>) {
  const {miniCourse} = store.getState().user;
  if (!miniCourse) return;
  const lessonsFinishedStatus = {...miniCourse.lessonsFinishedStatus, ...statuses};
  store.dispatch(updateUser({miniCourse: {...miniCourse, lessonsFinishedStatus}}));
}
