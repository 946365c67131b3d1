// Reads a question as a child does: from its words and from what is drawn. For the tests of counting and logic.
import {type Group, inLanguage, type N, type Text} from '../../../art/kit';
import {makeQuestion} from '../../makeQuestion';
import {skills} from '../../skills';
import {snacks, things} from '../../things';
import type {Box, Option, Question} from '../../types';
import type {Maker} from '../Maker';
import {animals} from './animals';

const SEEDS = Number(process.env.SEEDS ?? 20);
const known = [...things, ...snacks, ...animals];

/** A drawing that is placed in a picture. `look` is the same for drawings that are alike. */
export type Sprite = {x: number; y: number; scale: number; look: string; names: string[]; node: Group};

export const sprites = (nodes: N[] = []): Sprite[] =>
  nodes.flatMap(node => {
    if (node.t !== 'g' || node.sc === undefined) return [];
    const thing = known.find(({draw}) => draw === node.kids);
    const names = thing ? [thing.one.en, thing.many.en] : [];
    return [{x: node.x0 ?? 0, y: node.y0 ?? 0, scale: node.sc, look: JSON.stringify(node.kids), names, node}];
  });
/** The things and animals of a picture, or those of one name. */
export const seen = (nodes: N[] | undefined, name?: string) =>
  sprites(nodes).filter(({names}) => (name ? names.includes(name) : names.length));
export const texts = (nodes: N[]): Text[] => inLanguage(nodes, 'en').filter(node => node.t === 'tx');
export const numerals = (nodes: N[]) => texts(nodes).filter(({words}) => /^\d+$/.test(words));

export const middleOf = ({x, y, w, h}: Box) => ({x: x + w / 2, y: y + h / 2});
export const isIn = ({x, y, w, h}: Box, at: {x: number; y: number}) =>
  at.x > x && at.x < x + w && at.y > y && at.y < y + h;
/** Where an answer is wanted: the targets of the board, or the question mark. */
export const gapsOf = ({board, show}: Question): {x: number; y: number}[] =>
  board?.targets.map(middleOf) ?? texts(show).filter(({words}) => words === '?');

/** The values of all options that fit, so that a second right one shows in the result. */
export const fitting = ({options}: Question, fits: (option: Option) => boolean) =>
  options
    .filter(fits)
    .map(({value}) => value)
    .join();
/** The option, or options, that measure most. */
export function topmost(question: Question, measure: (option: Option) => number) {
  const most = Math.max(...question.options.map(measure));
  return fitting(question, option => measure(option) === most);
}

/** The English ask, and how its answer is found. The solver gets the pattern's groups. */
export type Solver = [ask: RegExp, solve: (question: Question, ...words: string[]) => string | number | undefined];

/** The skills of these makers, as rows for `test.each`. */
export const skillsOf = (makers: Record<string, Maker>) =>
  [...skills.values()]
    .filter(({maker, argument}) => maker in makers && argument !== 'ruler')
    .map(({code, maker, argument}) => [`${code} @${maker} ${argument}`, code] as const);

/** The questions whose answer is another than the solvers find, or that no solver knows. */
export function misanswered(code: number, solvers: Solver[]) {
  return Array.from({length: 5 * SEEDS}, (_, seed) => makeQuestion(code, seed)).flatMap(question => {
    const {id, ask, answer} = question;
    const [pattern, solve] = solvers.find(([one]) => one.test(ask.en)) ?? [];
    const found = String(solve?.(question, ...(pattern?.exec(ask.en)?.slice(1) ?? [])));
    return found === answer ? [] : [{id, ask: ask.en, answer, found}];
  });
}

/** All questions that a child can meet at the easy end, in the middle and at the hard end. */
export const atEachHardness = (code: number) =>
  [0, 0.5, 1].map(hard => Array.from({length: 100}, (_, seed) => makeQuestion(code, seed, hard)));
/** How many different questions with a board there are at the hardness that has the fewest. */
export const fewestBoards = (code: number) =>
  Math.min(...atEachHardness(code).map(all => new Set(all.filter(({board}) => board).map(({id}) => id)).size));
