/*
 * Builds a mall out of courses that the store already holds, then opens its list. The cases share
 * one path: pick space courses, put them into a new tree with fill, store results with play, and
 * navigate. The mini course tree must be loaded before, because levels and courses are taken from
 * it. The last cases need no made-up mall and go straight to their route.
 */
import {MergeActionType} from '#/data/actionTypes';
import {CourseType, LessonType} from '#/data/DataType';
import {extendCourseGameKey} from '#/data/Enumerations';
import type {CourseNode, CourseTree} from '#/data/types/course';
import {PackageManager} from '#/managers/PackageManager';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {readyNavigator} from '#/utils/NavigationUtils';
import type {Cases} from '../overlays/Case';

const CATEGORY = 1;
/**
 * Read anew at each call, because dispatches replace what the store holds.
 */
const miniCourse = () => store.getState().miniCourse;

/** A mall of these courses. The English build has none of its own. */
function fill(courses: CourseNode[]) {
  // The category refers to its courses by id, and the courses map below must hold the same ids.
  const children = courses.map(({course_id}) => ({node_id: course_id}));
  const label = byLang('思维拓展', 'Think further');
  const {root, levels} = miniCourse()!.miniCourseTree!;
  // A copy of the first level with other children, so the level in the mini course tree stays as
  // it is.
  const level = {...levels[root.children[0]!.level_id]!, children: [{node_id: 0}, {node_id: CATEGORY}]};
  const mallCourseTree: CourseTree = {
    version: Date.now(),
    root: {children: [level]},
    levels: {[level.level_id]: level},
    category: {[CATEGORY]: {node_id: CATEGORY, label, children}},
    courses: Object.fromEntries(courses.map(course => [course.course_id, course])),
    lessons: {},
  };
  // The payload names just the mall tree and is handed to the merge action, so the course tree
  // read above is not part of it.
  store.dispatch({type: MergeActionType.miniCourse, payload: {mallCourseTree}});
}

/** Stores results as games do: `stages` stages of the lesson have three stars. */
function play(course: CourseNode, lessonIndex: number, stages: number) {
  // The index counts in the course's own list of children, so it must lie within that list.
  const {lesson_id, type} = course.children[lessonIndex]!;
  const game = extendCourseGameKey(course.old_course_id!, lesson_id);
  // With 2 stages this gives levels 1 and 2, each with 3 stars. More than 3 stages still give
  // three levels.
  const levels = [1, 2, 3].slice(0, stages).map(id => ({id, star: 3}));
  if (type === LessonType.Exam) {
    // An exam has no stages: it is marked as finished whatever number was passed.
    PackageManager.getInstance().setGamePrivateData(game, `course_final_test_${course.course_id}`, {is_finished: true});
  } else PackageManager.getInstance().setGamePrivateData(game, 'game', {levels});
}

function open() {
  const title = byLang('思维拓展', 'Think further');
  readyNavigator()?.navigate('mall-course-list', {course_id: CATEGORY, title});
}

const spaceCourses = () =>
  Object.values(miniCourse()?.miniCourseTree?.courses ?? {}).filter(
    ({course_type}) => course_type === CourseType.SPACE,
  );

export const mall: Cases = {
  'Mall begun'() {
    // Places 0, 3 and 6 are taken, so the tree needs at least seven space courses.
    const [first, second, third] = [0, 3, 6].flatMap(place => spaceCourses()[place] ?? []);
    fill([first!, second!, third!]);
    // The first course is finished to its last lesson. The second has one full lesson and one with
    // two of three stages, and the third stays untouched.
    first!.children.forEach((_, index) => play(first!, index, 3));
    play(second!, 0, 3);
    play(second!, 1, 2);
    LocalStorageHelper.currentMallCourseId = second!.old_course_id!;
    open();
  },
  'Mall long'() {
    const [first, second] = [spaceCourses()[0]!, spaceCourses()[3]!];
    const name = byLang('认识1/2和1/3，还有很多很多的分数', 'Meet 1/2 and 1/3, and many more fractions');
    // Keeps the lessons whose type is unset or 0, so exams and other kinds drop out of the long
    // list.
    const lessons = [...first.children, ...second.children].filter(({type}) => !type);
    fill([
      {...first, label: name, children: lessons.map(lesson => ({...lesson, label: name}))},
      {...second, children: second.children.slice(0, 1)},
    ]);
    // The results go by course and lesson ids, which the renamed copies share with the original,
    // so they count for the copies too.
    for (const index of [0, 1, 2]) play(first, index, 3);
    LocalStorageHelper.currentMallCourseId = first.old_course_id!;
    open();
  },
  'Mall empty'() {
    fill([]);
    open();
  },
  'Mall shelves': () => readyNavigator()?.navigate('Course'),
  'Mall final test'() {
    const exam = {type: 'course', isFinishTest: false, courseId: 1, lessonId: 1} as const;
    readyNavigator()?.navigate('ChapterTestOld', exam);
  },
  'Mall final test done'() {
    const exam = {type: 'course', isFinishTest: true, courseId: 1, lessonId: 1} as const;
    readyNavigator()?.navigate('ChapterTestOld', exam);
  },
};
