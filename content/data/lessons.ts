// What every unit of the curriculum consists of.
import {type Level, levels, type Skill, skills, type Unit} from '../questions/skills';
import type {ByLanguage} from '../questions/types';
import {type Edition, next} from './next';
import {type Section, sectionsOf, video} from './sections';

export type Lesson = {
  id: number;
  type: keyof typeof sectionsOf;
  name: ByLanguage;
  skills: Skill[];
  /** The unit's last skill and the two that are taught before it, in a lower level if need be. */
  recent: Skill[];
  sections: Section[];
};

const places = {operation: 4, calculate: 5, course_test: 8, report: 9};
const names = {
  operation: {zh: '动手做', en: 'Make it'},
  calculate: {zh: '口算练习', en: 'Quick sums'},
  course_test: {zh: '单元测试', en: 'Unit test'},
  report: {zh: '单元报告', en: 'Unit report'},
};
const quickCounting = {zh: '快快数', en: 'Quick counting'};
/** Lessons that the app's tours and first steps name by their ids. */
const namedLessons: Record<number, number> = {211: 1, 212: 1283, 218: 961, 228: 1085};
const extraFreeLesson = 10543;

const inOrder = [...skills.values()];
const sums = inOrder.filter(({maker}) => maker === '=');
/** What children who don't add yet can answer at a glance, on number keys. */
const counting = inOrder.filter(({maker}) => maker === 'count' || maker === 'seq');
const lastOf = (list: Skill[], until: Skill) => list.filter(({code}) => code <= until.code).slice(-3);

function lesson(id: number, type: Lesson['type'], name: ByLanguage, taught: Skill[], first = false): Lesson {
  return {
    id: namedLessons[id] ?? id,
    type,
    name,
    skills: taught,
    recent: lastOf(inOrder, taught.at(-1)!),
    sections: first ? [video, ...sectionsOf[type]] : sectionsOf[type],
  };
}

export function lessonsOf(level: Level, unit: Unit): Lesson[] {
  const taught = unit.skills.map((skill, i) => lesson(skill.code, 'normal', skill.name, [skill], i === 0));
  if (unit.single) return taught;

  const base = 100 * (level.number + 1) + 10 * unit.number;
  const further = (type: keyof typeof places, of = unit.skills) => lesson(base + places[type], type, names[type], of);
  const isOdd = unit.number % 2 === 1;
  // The first school years get both kinds in every unit.
  const both = level.number >= 1 && level.number <= 3;
  if (isOdd || both) taught.push(further('operation'));
  if ((!isOdd && level.number >= 1) || both) {
    const last = unit.skills.at(-1)!;
    const known = lastOf(sums, last);
    taught.push(
      known.length
        ? further('calculate', known)
        : {...further('calculate', lastOf(counting, last)), name: quickCounting},
    );
  }
  if (unit.tested) taught.push(further('course_test'));
  // Follows the test: a lesson without sections counts as done, and the path ends at a unit's last lesson.
  if (unit !== level.units.at(-1)) taught.push(further('report'));
  return taught;
}

/**
 * To try a level out, open to everybody: each lesson mixes the skills of a whole unit. They come from the last units, so
 * that they differ from the level's first lessons.
 */
export function freeLessonsOf(level: Level, {trials}: Edition): Lesson[] {
  const tried = level.units.toReversed().slice(0, level.number === 1 ? trials : 2);
  return tried.map(({name, skills: mixed}, i) => {
    const id = i === 2 ? extraFreeLesson : 10000 + 10 * (level.number + 1) + i + 1;
    return lesson(id, 'normal', name, mixed, i === 0);
  });
}

/** Includes the lessons of the next edition, because the server can play a lesson before a course tree names it. */
export const allLessons = levels.flatMap(level => [
  ...freeLessonsOf(level, next),
  ...level.units.flatMap(unit => lessonsOf(level, unit)),
]);
/** The package that a lesson is played from. */
export const packOf = (id: number) => 20000 + id;
/** The pack for the tests that the server puts together. */
export const TEST_PACK = 10;

/** Number of lessons that a child plays; a unit's report is only read. */
export const countTaught = (lessons: Lesson[]) => lessons.filter(({type}) => type !== 'report').length;
