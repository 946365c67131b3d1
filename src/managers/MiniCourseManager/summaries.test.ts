import {CourseType, LessonType} from '#/data/DataType';
import {extendCourseGameKey, sectionGameKey} from '#/data/Enumerations';
import {MergeActionType} from '#/data/actionTypes';
import type {CourseNode, CourseTree, LessonRef} from '#/data/types/course';
import {PackageManager} from '#/managers/PackageManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {buildCourse, resetUser, setProgress} from '#/testing';
import {MiniCourseManager} from '.';

const courses = MiniCourseManager.getInstance();
const UNIT = 2115;
const OLD_ID = 7115;

const game = (lesson_id: number, stages: number, more?: Partial<LessonRef>): LessonRef => ({
  lesson_id,
  cocos_project: 'space_lesson',
  children: Array.from({length: stages}, (_, i) => ({levels: [i + 1]})),
  total_star: 3 * stages,
  ...more,
});
const exam = (lesson_id: number) => game(lesson_id, 1, {type: LessonType.Exam});

/** One and the same unit in the mall and in the course tree. */
function setUnit(children: LessonRef[], version = 1) {
  const unit = {course_id: UNIT, old_course_id: OLD_ID, course_type: CourseType.NUMBER, children} as CourseNode;
  const tree: CourseTree = {
    version,
    root: {children: []},
    levels: {},
    category: {},
    courses: {[UNIT]: unit},
    lessons: {},
  };
  store.dispatch({type: MergeActionType.miniCourse, payload: {mallCourseTree: tree, miniCourseTree: tree}});
}
/** Stores data of the lesson's game. */
const record = (lessonId: number, value: unknown, field = 'game') =>
  PackageManager.getInstance().setGamePrivateData(extendCourseGameKey(OLD_ID, lessonId), field, value);
const stars = (...of: number[]) => ({levels: of.map((star, i) => ({id: i + 1, star}))});

/** Each test has a kid of its own: what games store outlives the test. */
let kid = 0;
beforeEach(() => {
  resetUser();
  DataDB.login(false, ++kid, 'parent');
});

describe('lessons that are engine projects', () => {
  test.each<[string, unknown[], {mall: number; home: number; star: number}]>([
    ['nothing played', [], {mall: 0, home: 0, star: 0}],
    ['a lesson half done', [stars(3)], {mall: 0, home: 0, star: 3}],
    ['all its stages have a star', [stars(3, 1)], {mall: 1, home: 1, star: 4}],
    [
      'marked complete, though stages were added since',
      [{...stars(3), complete_lesson: true}],
      {mall: 1, home: 1, star: 3},
    ],
    ['a lesson was left out', [undefined, stars(1, 1)], {mall: 0, home: 2, star: 2}],
    ['the lessons are done, the test is not', [stars(2, 2), stars(2, 2)], {mall: 2, home: 2, star: 8}],
    ['all is done', [stars(2, 2), stars(2, 2), {is_finished: true}], {mall: -1, home: -1, star: 8}],
    ['unreadable records', ['3 stars', {levels: [null, {id: 1, star: '3'}, 7]}], {mall: 0, home: 1, star: 3}],
  ])('%s', (_, [first, second, test], {mall, home, star}) => {
    setUnit([game(1, 2), game(2, 2), exam(3)]);
    record(1, first);
    record(2, second);
    record(3, test, `course_final_test_${UNIT}`);
    expect(courses.getMallCourseData(UNIT)).toMatchObject({currentLessonIndex: mall, star, totalStar: 12});
    expect(courses.getMiniCourseData(UNIT)).toMatchObject({currentLessonIndex: home, star, totalStar: 12});
  });

  test('the mall counts stages, but not the stars of a mascot, and skips a lesson without a game', () => {
    setUnit([{lesson_id: 1}, game(2, 3)]);
    record(2, {
      levels: [
        {id: 1, star: 2},
        {id: 2, star: 3, levelType: 10, isTobuLevel: true},
      ],
    });
    const {lessons, ...sum} = courses.getMallCourseData(UNIT);
    expect(sum).toEqual({star: 2, totalStar: 9, finishLevelCount: 1, currentLessonIndex: 1});
    expect(lessons[1]).toMatchObject({star: 2, levelData: {totalLevelCount: 3, finishLevelCount: 2}});
    expect(courses.getMallCourseData(404)).toMatchObject({lessons: [], currentLessonIndex: -1});
  });

  test('a watched video counts in the course tree only', () => {
    setUnit([game(1, 0, {children: [{levels: [1], video_detail: {}}, {levels: [2]}]}), game(2, 1)]);
    record(1, stars(0, 3));
    expect([courses.getMallCourseData(UNIT), courses.getMiniCourseData(UNIT)]).toMatchObject([
      {currentLessonIndex: 0},
      {currentLessonIndex: 1},
    ]);
  });
});

describe('lessons with sections', () => {
  const tree = {...buildCourse(), version: 1667361284702};
  const second = tree.courses[2102]!.children.map(({lesson_id}) => lesson_id);
  beforeEach(() => void store.dispatch({type: MergeActionType.miniCourse, payload: {miniCourseTree: tree}}));

  test('the next lesson follows the last finished one, and a lesson without sections is skipped', async () => {
    await setProgress({[second[1]!]: 'A'});
    PackageManager.getInstance().setGamePrivateData(sectionGameKey(second[2]!, 1), 'user_data', {1: {star: 2}});
    expect(courses.getMiniCourseData(2102)).toMatchObject({currentLessonIndex: 2});

    const bare = {...tree.lessons[second[2]!]!, sections: []};
    const payload = {miniCourseTree: {...tree, lessons: {...tree.lessons, [second[2]!]: bare}}};
    store.dispatch({type: MergeActionType.miniCourse, payload});
    expect(courses.getMiniCourseData(2102)).toMatchObject({currentLessonIndex: 3});
  });

  test('a unit before the recommended one counts as done, whatever the status of its lessons', async () => {
    await setProgress({[second[0]!]: 'A'});
    expect(courses.getMiniCourseData(2101)).toEqual({currentLessonIndex: -1});
    const {lessons = [], ...place} = courses.getMiniCourseData(2103);
    expect([place, lessons.length]).toEqual([
      {currentLessonIndex: 0, currentSectionIndex: 0, currentLevelIndexInSection: 0},
      tree.courses[2103]!.children.length,
    ]);
  });
});
