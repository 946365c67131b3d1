// For tests: reads a question from its words and its drawn nodes, as a child would.
import {inLanguage, type N} from '../../../art/kit';

import {makeQuestion} from '../../makeQuestion';
import {skills} from '../../skills';
import type {Option, Question} from '../../types';
import type {Point} from './plane';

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

export const wordsIn = (picture: Leaf[]) => picture.flatMap(({node}) => (node.t === 'tx' ? [node.words] : []));
export const numbersIn = (text: string | string[]) => (String(text).match(/\d+/g) ?? []).map(Number);
export const pathsIn = (picture: Leaf[], corners?: number) =>
  picture
    .filter(({node, points}) => node.t === 'sh' && points.length === (corners ?? points.length))
    .map(({points}) => points);
/** The left and the right half of a picture. */
export const halvesOf = (picture: Leaf[]) =>
  [true, false].map(isLeft => picture.filter(({points}) => (points[0]?.[0] ?? 0) < 160 === isLeft));

export const distance = (a: Point, b: Point) => Math.hypot(a[0] - b[0], a[1] - b[1]);
/** Degrees anticlockwise from three o'clock, 0 to below 360. */
export const bearing = (from: Point, to: Point) =>
  ((Math.atan2(from[1] - to[1], to[0] - from[0]) * 180) / Math.PI + 360) % 360;

/** A question as its solver sees it. */
export type Seen = Question & {
  picture: Leaf[];
  /** The numbers of the English sentence, and those written in the picture. */
  said: number[];
  written: number[];
  /** The middles of the targets. */
  spots: Point[];
  /** The values of all options that pass, written as an answer is. */
  those: (passes: (card: Leaf[], option: Option) => boolean) => string;
  /** The answer that has the star on every target that passes. */
  starOn: (passes: (spot: Point) => boolean) => string;
};
/** Gets the groups of its pattern, and gives the answer. */
export type Solver = [ask: RegExp, solve: (seen: Seen, ...groups: string[]) => string | number | undefined];

function seenOf(question: Question): Seen {
  const picture = leaves(question.show);
  const spots = (question.board?.targets ?? []).map(({x, y, w, h}): Point => [x + w / 2, y + h / 2]);
  return {
    ...question,
    picture,
    said: numbersIn(question.ask.en),
    written: numbersIn(wordsIn(picture)),
    spots,
    those: passes =>
      question.options
        .filter(option => passes(leaves(option.show), option))
        .map(({value}) => value)
        .toSorted()
        .join(),
    starOn: passes => spots.map(spot => (passes(spot) ? 'A' : '')).join('|'),
  };
}

export const skillsOf = (names: string[]) =>
  [...skills.values()].filter(({maker, argument}) => names.includes(maker) || names.includes(`${maker} ${argument}`));

/** Solves 100 questions of each skill. `byEye` are those about everyday things, which no calculation can answer. */
export function expectSolved(names: string[], solvers: Solver[], byEye = /^$/) {
  for (const {code} of skillsOf(names)) {
    for (let seed = 0; seed < 100; seed++) {
      const question = makeQuestion(code, seed);
      const {id, ask, answer} = question;
      if (byEye.test(ask.en)) continue;
      const [pattern, solve] = solvers.find(([each]) => each.test(ask.en)) ?? [];
      const found = solve?.(seenOf(question), ...(pattern?.exec(ask.en)?.slice(1) ?? []));
      expect([id, ask.en, answer]).toEqual([id, ask.en, String(found)]);
    }
  }
}

/** Every hardness has enough to move, on targets that a finger can hit and tell apart. */
export function expectPlaceable(code: number) {
  for (const hard of [0, 1]) {
    const questions = Array.from({length: 100}, (_, seed) => makeQuestion(code, seed, hard));
    const boards = new Map(questions.filter(({board}) => board).map(question => [question.id, question]));
    expect(boards.size).toBeGreaterThanOrEqual(12);
    for (const question of boards.values()) {
      const {targets} = question.board!;
      const faults = targets.filter(
        (a, i) =>
          Math.min(a.w, a.h) < 36 ||
          targets.slice(0, i).some(b => a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h),
      );
      expect([question.id, faults]).toEqual([question.id, []]);
    }
  }
}
