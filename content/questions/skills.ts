import {furtherCourses, table} from '../curriculum';
import type {ByLanguage} from './types';

export type Skill = {
  /** 100 × (level + 1) + 10 × unit + place in the unit. */
  code: number;
  level: number;
  name: ByLanguage;
  /** The maker of its questions and the maker's argument, such as "count" and "5". */
  maker: string;
  argument: string;
};
export type Unit = {
  number: number;
  name: ByLanguage;
  skills: Skill[];
  /** A unit of one lesson and nothing else. */
  single: boolean;
  tested: boolean;
};
export type Level = {number: number; audience: ByLanguage; topic: ByLanguage; units: Unit[]};

// A Chinese name may hold a "/" of its own ("1/2"); the English one begins with a capital letter.
const skillForm = /^(.+?)\/([A-Z].*?) @(=|\w+) ?(.*)$/;
const unitForm = /^(\d)([*!]?) (.+?) \/ (.+?): (.+)$/;
const levelForm = /^L(\d+) (.+?) \| (.+?) \| (.+?) \| (.+)$/;

function read(form: RegExp, text: string) {
  const found = form.exec(text);
  if (!found) throw new Error(`The curriculum has a line that nobody can read: ${text}`);
  return found.slice(1) as string[] & {[place: number]: string};
}

function readUnit(line: string, level: number, codes = 100 * (level + 1)): Unit {
  const [number, mark, zh, en, skills] = read(unitForm, line) as [string, string, string, string, string];
  return {
    number: Number(number),
    name: {zh, en},
    single: mark === '*',
    tested: !mark,
    skills: skills.split('; ').map((text, place) => {
      const [zhName, enName, maker, argument] = read(skillForm, text) as [string, string, string, string];
      const code = codes + 10 * Number(number) + place + 1;
      return {code, level, name: {zh: zhName, en: enName}, maker, argument};
    }),
  };
}

function readLevels() {
  const levels: Level[] = [];
  for (const line of table.split('\n')) {
    if (line.startsWith('L')) {
      const [number, zhAudience, enAudience, zhTopic, enTopic] = read(levelForm, line) as [
        string,
        string,
        string,
        string,
        string,
      ];
      levels.push({
        number: Number(number),
        audience: {zh: zhAudience, en: enAudience},
        topic: {zh: zhTopic, en: enTopic},
        units: [],
      });
    } else {
      const level = levels.at(-1);
      level?.units.push(readUnit(line, level.number));
    }
  }
  return levels;
}

export const levels = readLevels();

/** A course beside the units. `levels` offer it, and so does the shelf of the course mall, if there is one. */
export type Course = Unit & {levels: number[]; shelf: string};
const courseForm = /^L(\d+)(?: to L(\d+))? \| (.*?) ?\| (.+)$/;
export const courses = furtherCourses.split('\n').map((line): Course => {
  const [first, last, shelf, unit] = read(courseForm, line) as [string, string | undefined, string, string];
  const from = Number(first);
  const offering = last ? Array.from({length: Number(last) - from + 1}, (_, i) => from + i) : [];
  return {...readUnit(unit, from, 100 * (levels.length + 1)), levels: offering, shelf};
});

/** By code, as they are taught; those of further courses last. */
export const skills = new Map(
  [...levels.flatMap(level => level.units), ...courses].flatMap(unit =>
    unit.skills.map(skill => [skill.code, skill] as const),
  ),
);
