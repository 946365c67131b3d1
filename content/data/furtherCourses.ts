// Courses beside the units of the levels, each played from one pack of its own.
import {CourseType, LessonType} from '#/data/DataType';
import {extendCourseGameKey} from '#/data/Enumerations/games';
import type {CourseNode, CourseTree} from '#/data/types/course';
import type {ResourceImageRef} from '#/data/types/resources';
import {type Course, courses} from '../questions/skills';
import type {CoursePlays, ExamPlay, Play} from '../questions/types';
import type {Language} from './Packs';
import {levelPicture, skillPicture, testPicture} from './pictures';

/**
 * Keeps a unit's `course_id` different from its node's id in the file: the app swaps the two, and equal ids would hide
 * a mix-up.
 */
export const COURSE_IDS = 5000;
export const amount = {
  zh: (lessons: number) => `${lessons}节课`,
  en: (lessons: number) => `${lessons} ${lessons === 1 ? 'lesson' : 'lessons'}`,
};

/**
 * Lessons, stars, difficulty and packs all follow this list: a lesson can earn 3 × 3 = 9 stars,
 * and a fourth stage would change the keys in the packs and the divisor in `play` too.
 */
const STAGES = [1, 2, 3];
const STARS = 3;
const finalTest = {zh: '结业测试', en: 'Final test'};

/**
 * A course gets a node of its own at each level that offers it: number 7 becomes 2357 at level 3
 * and 3557 in the mall. Numbers must stay below 100, or they run into the range of the next level.
 */
const nodeId = (level: number, {number}: Course) => 2050 + 100 * level + number;
/**
 * The course node and `coursePacks` both take the pack's id from here, so they agree: node 2357
 * names pack 42357.
 */
const packOf = (node: number) => 40000 + node;

function courseNode(id: number, {name, skills}: Course, language: Language): CourseNode {
  // Places count from 1. At node 3551, place 11 would give 35521, which is already the first
  // lesson of node 3552.
  const lesson = (place: number, label: string, icon: ResourceImageRef) => ({
    lesson_id: 10 * id + place,
    label,
    icon,
    cocos_project: 'space_lesson',
    children: STAGES.map(stage => ({levels: [stage]})),
    total_star: STARS * STAGES.length,
  });
  const last = lesson(skills.length + 1, finalTest[language], testPicture);
  // The test brings its skills along in the tree, since the course's pack has a lesson for each
  // skill but none for the test. It has to come last, so that the places of the other lessons
  // match their order in the pack.
  const exam = {
    ...last,
    type: LessonType.Exam,
    config: {
      skills: skills.map(({code}) => code),
      n: 10,
      hard: 0.5,
      title: finalTest,
      course_id: id + COURSE_IDS,
      record: {gameKey: extendCourseGameKey(id + COURSE_IDS, last.lesson_id), name: `course_final_test_${id}`},
    } satisfies ExamPlay,
  };
  return {
    node_id: id,
    course_id: id + COURSE_IDS,
    course_type: CourseType.SPACE,
    label: name[language],
    children: [...skills.map((skill, i) => lesson(i + 1, skill.name[language], skillPicture(skill))), exam],
    resource_info: {resource_id: packOf(id), is_landscape: false},
    content_amount: amount[language](skills.length + 1),
  };
}

export const furtherCoursesOf = (level: number, language: Language) =>
  courses
    .filter(({levels}) => levels.includes(level))
    .map(course => courseNode(nodeId(level, course), course, language));

/** The course mall counts as one more level. */
const MALL = 15;
const MALL_LEVEL = 8001;
const MALL_CATEGORY = 650;

/** The mall is open in the Chinese build only. */
export function mallTree(): CourseTree {
  // Shelves stand in the order of their first course, without duplicates. That place also makes
  // the category's id (650, 651 and so on), so reordering `courses` can give a shelf another id.
  const shelves = [...new Set(courses.map(({shelf}) => shelf).filter(Boolean))];
  const level = {level_id: MALL_LEVEL, icon: levelPicture(14), title: '课程商城', subtitle: shelves.join('、')};
  const onShelf = courses.filter(({shelf}) => shelf);
  return {
    version: 0,
    root: {children: [level]},
    levels: {
      [MALL_LEVEL]: {...level, label: level.title, children: shelves.map((_, i) => ({node_id: MALL_CATEGORY + i}))},
    },
    category: Object.fromEntries(
      shelves.map((label, i) => {
        // These ids must be keys of `courses` below, so both use `nodeId` with MALL.
        const children = onShelf.filter(({shelf}) => shelf === label).map(course => ({node_id: nodeId(MALL, course)}));
        return [MALL_CATEGORY + i, {node_id: MALL_CATEGORY + i, label, children}];
      }),
    ),
    courses: Object.fromEntries(
      onShelf.map(course => [nodeId(MALL, course), courseNode(nodeId(MALL, course), course, 'zh')]),
    ),
    lessons: {},
  };
}

/**
 * Difficulty rises by thirds, 0, 1/3 and 2/3 for stages 1 to 3, and stays below 1.
 */
const play = (skill: number, stage: number): Play => ({skills: [skill], n: 8, hard: (stage - 1) / STAGES.length});
/** One pack for each place that offers a course, with the plays of its lessons by their order. */
export const coursePacks = courses.flatMap(course =>
  [...course.levels, ...(course.shelf ? [MALL] : [])].map(level => ({
    id: packOf(nodeId(level, course)),
    lessons: course.skills.map(({code, name}) => ({
      config: {
        title: name,
        levels: Object.fromEntries(STAGES.map(stage => [stage, play(code, stage)])),
      } satisfies CoursePlays,
    })),
  })),
);
