import {uniqBy} from 'es-toolkit';
import {svg} from '../art/kit';
import {makers} from './makers';
import type {Draft} from './makers/Maker';
import {Random} from './Random';
import {skills} from './skills';
import type {Question} from './types';

const seeds = 1000;
/** Number of a skill's questions that are sorted by size, to choose one by its hardness. */
const sorted = 200;
/** Number of questions that count as equally hard: enough of them that not all have the same answer. */
const alike = 100;

function findSkill(code: number) {
  const skill = skills.get(code);
  if (!skill) throw new Error(`No such skill: ${code}`);
  return skill;
}
export const skillOf = (questionId: number) => findSkill(Math.floor(questionId / seeds));

function draft(code: number, seed: number): Draft {
  const skill = findSkill(code);
  const make = makers[skill.maker];
  if (!make) throw new Error(`No such maker: ${skill.maker}`);
  return make(new Random(code * seeds + seed), skill.argument, skill.level);
}

/** What a child sees of a question, regardless of the cards' order. */
const looks = ({ask, text, show, options}: Draft) =>
  [
    ask.zh,
    text,
    ...show.map(svg),
    ...options.map(({value, label, show: drawn}) => drawn?.map(svg).join('') ?? label?.zh ?? value).toSorted(),
  ].join('\n');

const easyFirst = new Map<number, number[]>();
/** Seeds of different questions, from small numbers to large ones. */
function seedsBySize(code: number) {
  const known = easyFirst.get(code);
  if (known) return known;
  const sizes = new Map<string, {seed: number; size: number}>();
  for (let seed = 0; seed < sorted; seed++) {
    const made = draft(code, seed);
    const look = looks(made);
    if (!sizes.has(look)) sizes.set(look, {seed, size: made.size});
  }
  const found = [...sizes.values()].toSorted((a, b) => a.size - b.size || a.seed - b.seed).map(({seed}) => seed);
  easyFirst.set(code, found);
  return found;
}

/**
 * One question of a skill. Without `hard` it is question number `seed` (0 to 999), as its id names it; with `hard` (0
 * to 1) one of about that size. Consecutive seeds then give different questions, as long as there are enough.
 */
export function makeQuestion(skill: number, seed: number, hard?: number): Question {
  const chosen = hard === undefined ? seed % seeds : seedOfHardness(skill, seed, hard);
  return numbered(skill, chosen, draft(skill, chosen));
}

const numbered = (skill: number, seed: number, {size: _size, ...question}: Draft): Question => ({
  id: skill * seeds + seed,
  text: '',
  ...question,
});

/**
 * The first `count` questions of a skill, from small numbers to large ones; of those that differ only in the ground of
 * the picture, its first node, one is left. Much faster than a chosen hardness.
 */
export const easyToHard = (skill: number, count: number) =>
  uniqBy(
    Array.from({length: count}, (_, seed) => ({seed, made: draft(skill, seed)})),
    ({made}) => looks({...made, show: made.show.slice(1)}),
  )
    .toSorted((a, b) => a.made.size - b.made.size)
    .map(({seed, made}) => numbered(skill, seed, made));

/** The same for questions that differ only in their numbers. */
export const formOf = ({form, ask}: Question) => form ?? ask.zh.replace(/\d+/g, '');

function seedOfHardness(skill: number, seed: number, hard: number) {
  const bySize = seedsBySize(skill);
  const width = Math.min(alike, bySize.length);
  const start = Math.round(Math.min(Math.max(hard, 0), 1) * (bySize.length - width));
  const order = new Random(start).shuffled(bySize.slice(start, start + width));
  return order[seed % width]!;
}

/** The question that an id names: skill × 1000 + seed. */
export const questionOf = (id: number) => makeQuestion(Math.floor(id / seeds), id % seeds);
