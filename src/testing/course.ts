import {act} from '@testing-library/react';
import {courseTree} from '../../content/data/courseTree';
import {base} from '../../content/data/next';
import {MergeActionType} from '#/data/actionTypes';
import type {ById} from '#/data/types/ById';
import type {CourseTree, LessonStatus} from '#/data/types/course';
import type {UserState} from '#/data/types/store';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {DataDB} from '#/service/DataDB';
import {forgetUser} from '#/service/userChange';
import {resetUserInfo, updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

/** The Chinese course tree in the app's format, for a kid in no experiment group. Needs no backend. */
export function buildCourse() {
  UserExpGroupManager.getInstance()._userExpGroups = [];
  return MiniCourseManager.getInstance().processMallCourseTree(courseTree('zh', base));
}

export const setCourse = (miniCourseTree: CourseTree) =>
  act(() => void store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree}}));

/** Removes the previous test's user from the store and the managers. */
export function resetUser() {
  DataDB.init();
  forgetUser();
  store.dispatch(resetUserInfo());
}

export const setUser = (user: UserState) => act(async () => void store.dispatch(updateUser(user)));

/** Sets the kid's level and the finished lessons. */
export const setProgress = (lessonsFinishedStatus: ById<LessonStatus>, currentLevelId = 7001) =>
  setUser({miniCourse: {currentLevelId, lessonsFinishedStatus}});
