import {useCallback, useMemo, useState} from 'react';
import {useFocusEffect} from '@react-navigation/native';
import {isEqual} from 'es-toolkit';
import {unitsOf} from '#/common/rules/home';
import type {CourseNode, CourseSummary, CourseTree} from '#/data/types/course';
import type {RootState} from '#/data/types/store';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {useAppSelector} from '#/state/AppStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {settleCourse} from './rules';

export const selectMallTree = ({miniCourse}: RootState) => miniCourse?.mallCourseTree;

export const coursesOf = (tree: CourseTree | undefined, categoryId: number) =>
  (tree?.category[categoryId]?.children ?? []).flatMap(({node_id}) => tree?.courses[node_id] ?? []);

/** All courses of the mall, shelf by shelf. */
function orderOf(tree: CourseTree | undefined) {
  const shelves = tree?.root.children.flatMap(({level_id}) =>
    (tree.levels[level_id]?.children ?? []).flatMap((_, category) => unitsOf(tree, level_id, category)),
  );
  return (shelves ?? []).flatMap(({node_id}) => tree?.courses[node_id]?.old_course_id ?? []);
}

const readSummaries = (courses: CourseNode[]): Partial<Record<number, CourseSummary>> =>
  Object.fromEntries(
    courses.map(({course_id}) => [course_id, MiniCourseManager.getInstance().getMallCourseData(course_id)]),
  );

/** The courses of a category, the kid's progress in each, and the course of the whole mall that is being studied. */
export function useMall(categoryId: number) {
  const tree = useAppSelector(selectMallTree);
  const courses = useMemo(() => coursesOf(tree, categoryId), [tree, categoryId]);
  const [savedCoursesDataMap, setSaved] = useState(() => readSummaries(courses));
  const [currentStudyMallCourseId, setCurrent] = useState(() => LocalStorageHelper.currentMallCourseId);

  /** Rereads the records of the games, and switches to the next course when the current one is done. */
  const refresh = useCallback(() => {
    const saved = readSummaries(courses);
    const done = courses.filter(({course_id}) => saved[course_id]?.currentLessonIndex === -1);
    const stored = {
      current: LocalStorageHelper.currentMallCourseId,
      finished: LocalStorageHelper.finishMallCourseIds,
    };
    const settled = settleCourse(orderOf(tree), stored, new Set(done.map(({old_course_id}) => old_course_id!)));
    if (!isEqual(settled.finished, stored.finished)) LocalStorageHelper.finishMallCourseIds = settled.finished;
    if (settled.current !== stored.current) LocalStorageHelper.currentMallCourseId = settled.current;
    setSaved(saved);
    setCurrent(settled.current);
  }, [tree, courses]);
  useFocusEffect(refresh);

  function study({old_course_id = -1}: CourseNode) {
    LocalStorageHelper.currentMallCourseId = old_course_id;
    setCurrent(old_course_id);
  }
  const label = tree?.category[categoryId]?.label ?? '';
  return {label, courses, savedCoursesDataMap, currentStudyMallCourseId, refresh, study};
}
