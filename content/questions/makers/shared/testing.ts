// For tests: reads a question as a child does, from its words and its drawn nodes.
import {type Group, inLanguage, type N, type Text} from '../../../art/kit';
import {makeQuestion} from '../../makeQuestion';
import {skills} from '../../skills';
import {snacks, things} from '../../things';
import type {Box, Option, Question} from '../../types';
import {counters} from '../arithmetic/counters';
import {animals} from '../counting/animals';
import type {Point} from '../geometry/plane';
import {range} from './lists';

const SEEDS = Number(process.env.SEEDS ?? 20);

/** Skills by code, by maker ("clock"), or by maker and argument ("more ruler"). */
export const skillsOf = (names: (string | number)[]) =>
  [...skills.values()].filter(({code, maker, argument}) =>
    [code, maker, `${maker} ${argument}`].some(name => names.includes(name)),
  );
export const questionsOf = (code: number) => range(5 * SEEDS).map(seed => makeQuestion(code, seed));
/** All questions that a child can meet at the easy end, in the middle and at the hard end. */
export const atEachHardness = (code: number) =>
  [0, 0.5, 1].map(hard => range(100).map(seed => makeQuestion(code, seed, hard)));

/** A drawn node in the picture's own units: the corners of a path or rectangle, or the middle of anything else. */
export type Leaf = {node: Exclude<N, {t: 'g'}>; points: Point[]};

function pointsIn(node: Leaf['node']): Point[] {
  if (node.t === 'sh')
    return [...node.d.matchAll(/[ML](-?[\d.]+) (-?[\d.]+)/g)].map(([, x, y]) => [Number(x), Number(y)]);
  const corner: Point = [node.x, node.y];
  return node.t === 'rc' ? [corner, [node.x + node.w, node.y + node.h]] : [corner];
}

/** The English picture, without its groups. */
export const leaves = (nodes: N[] = []): Leaf[] =>
  inLanguage(nodes, 'en').flatMap(node => {
    if (node.t !== 'g') return [{node, points: pointsIn(node)}];
    const {px, py, rot = 0, sc = 1, x0 = 0, y0 = 0} = node;
    const [cos, sin] = [Math.cos((rot * Math.PI) / 180), Math.sin((rot * Math.PI) / 180)];
    const moved = ([x, y]: Point): Point => [
      x0 + sc * (px + (x - px) * cos - (y - py) * sin),
      y0 + sc * (py + (x - px) * sin + (y - py) * cos),
    ];
    return leaves(node.kids).map(leaf => ({...leaf, points: leaf.points.map(moved)}));
  });
export const pathsIn = (picture: Leaf[], corners?: number) =>
  picture
    .filter(({node, points}) => node.t === 'sh' && points.length === (corners ?? points.length))
    .map(({points}) => points);
/** The left and the right half of a picture. */
export const halvesOf = (picture: Leaf[]) =>
  [true, false].map(isLeft => picture.filter(({points}) => (points[0]?.[0] ?? 0) < 160 === isLeft));

export const wordsIn = (picture: Leaf[]) => picture.flatMap(({node}) => (node.t === 'tx' ? [node.words] : []));
/** The English texts in drawing order, each with its place in the picture. */
export const textsIn = (nodes: N[]): Text[] =>
  leaves(nodes).flatMap(({node, points}) => (node.t === 'tx' ? {...node, x: points[0]![0], y: points[0]![1]} : []));
export const numerals = (nodes: N[]) => textsIn(nodes).filter(({words}) => /^\d+$/.test(words));
/** "12,000" is one number. */
export const numbersIn = (words: string | string[]) =>
  [words].flat().flatMap(text => (text.replace(/(\d),(?=\d{3})/g, '$1').match(/\d+/g) ?? []).map(Number));
export const writtenNumbers = (nodes: N[]) => numbersIn(wordsIn(leaves(nodes)));

/** A drawing that is placed in a picture. `look` is the same for drawings that are alike. */
type Sprite = {x: number; y: number; scale: number; look: string; node: Group};
export const sprites = (nodes: N[] = []): Sprite[] =>
  nodes.flatMap(node =>
    node.t === 'g' && node.sc !== undefined
      ? {x: node.x0 ?? 0, y: node.y0 ?? 0, scale: node.sc, look: JSON.stringify(node.kids), node}
      : [],
  );

const known = [
  ...[...things, ...snacks, ...animals].map(({draw, one, many}) => ({draw, name: one.en, many: many.en})),
  ...counters.map(draw => ({draw, name: 'counter', many: 'counters'})),
];
export type SeenThing = Sprite & {name: string; many: string; isCrossed: boolean};
/** The things, animals and counters of a picture, or those of one name (singular or plural). */
export const thingsIn = (nodes: N[] | undefined, named?: string): SeenThing[] =>
  sprites(nodes).flatMap(sprite => {
    const [first] = sprite.node.kids;
    const faded = first?.t === 'g' && first.o !== undefined ? first.kids : undefined;
    const thing = known.find(({draw}) => draw === sprite.node.kids || draw === faded);
    if (!thing || (named && named !== thing.name && named !== thing.many)) return [];
    return {...sprite, name: thing.name, many: thing.many, isCrossed: thing.draw === faded};
  });

export const distance = (a: Point, b: Point) => Math.hypot(a[0] - b[0], a[1] - b[1]);
/** Degrees anticlockwise from three o'clock, 0 to below 360. */
export const bearing = (from: Point, to: Point) =>
  ((Math.atan2(from[1] - to[1], to[0] - from[0]) * 180) / Math.PI + 360) % 360;
export const middleOf = ({x, y, w, h}: Box) => ({x: x + w / 2, y: y + h / 2});
export const isIn = ({x, y, w, h}: Box, at: {x: number; y: number}) =>
  at.x > x && at.x < x + w && at.y > y && at.y < y + h;
/** Where an answer is wanted: the targets of the board, or the question mark. */
export const gapsOf = ({board, show}: Question): {x: number; y: number}[] =>
  board?.targets.map(middleOf) ?? textsIn(show).filter(({words}) => words === '?');

/** The values of all options that fit, written as an answer is, so that a second right one shows in the result. */
export const fitting = ({options}: Question, fits: (option: Option) => boolean) =>
  options
    .filter(fits)
    .map(({value}) => value)
    .toSorted()
    .join();
/** The option, or options, that measure most. */
export function topmost(question: Question, measure: (option: Option) => number) {
  const most = Math.max(...question.options.map(measure));
  return fitting(question, option => measure(option) === most);
}

/** A question as its solver sees it. */
export type Seen = Question & {
  picture: Leaf[];
  /** The numbers of the English sentence, and those written in the picture. */
  said: number[];
  written: number[];
  /** The middles of the targets. */
  spots: Point[];
  /** `fitting`, by what is drawn on each option. */
  those: (passes: (card: Leaf[], option: Option) => boolean) => string;
  /** The answer that puts the star on every target that passes. */
  starOn: (passes: (spot: Point) => boolean) => string;
};

function seenOf(question: Question): Seen {
  const picture = leaves(question.show);
  const spots = (question.board?.targets ?? []).map(middleOf).map(({x, y}): Point => [x, y]);
  return {
    ...question,
    picture,
    said: numbersIn(question.ask.en),
    written: numbersIn(wordsIn(picture)),
    spots,
    those: passes => fitting(question, option => passes(leaves(option.show), option)),
    starOn: passes => spots.map(spot => (passes(spot) ? 'A' : '')).join('|'),
  };
}

type Solve = (seen: Seen, ...groups: string[]) => string | number | undefined;
/** An English ask, and how its answer is found. The solver gets the pattern's groups. */
export type Solver = [ask: RegExp, solve: Solve];

/**
 * Fails for each question of these skills whose answer is not what the solver finds, or for which there is no solver.
 * `byEye` matches asks about everyday things, which no calculation can answer.
 */
export function expectSolved(names: (string | number)[], solvers: Solve | Solver[], byEye = /^$/) {
  const table: Solver[] = Array.isArray(solvers) ? solvers : [[/./, solvers]];
  const questions = skillsOf(names).flatMap(({code}) => questionsOf(code));
  const wrong = questions.flatMap(question => {
    const {id, ask, answer} = question;
    if (byEye.test(ask.en)) return [];
    const [pattern, solve] = table.find(([each]) => each.test(ask.en)) ?? [];
    const found = String(solve?.(seenOf(question), ...(pattern?.exec(ask.en)?.slice(1) ?? [])));
    return found === answer ? [] : {id, ask: ask.en, answer, found};
  });
  expect(questions.length).toBeGreaterThan(0);
  expect(wrong).toEqual([]);
}

const overlap = (a: Box, b: Box) => a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h;

/** Checks that every hardness has enough to move, on targets that a finger can hit and tell apart. */
export function expectPlaceable(code: number) {
  for (const questions of atEachHardness(code)) {
    const boards = new Map(questions.flatMap(({id, board}) => (board ? [[id, board.targets] as const] : [])));
    expect(boards.size).toBeGreaterThanOrEqual(12);
    const faulty = [...boards].filter(([, targets]) =>
      targets.some((a, i) => Math.min(a.w, a.h) < 36 || targets.slice(0, i).some(b => overlap(a, b))),
    );
    expect(faulty).toEqual([]);
  }
}
