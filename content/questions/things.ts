/*
 * Draws the things that children count, and pairs each drawing with its names and Chinese measure
 * word. Small helpers give eyes, gloss and rings of nodes; the drawings are lists of nodes in
 * which later ones cover earlier ones, so their order matters. `thing` joins a drawing with its
 * words, `things` holds the general set, and `byName` adds a few more that are reached through
 * `thingNamed`. `snacks` is looked up there while the module loads, so `byName` has to be filled
 * before it.
 */
import {C, el, g, ln, type N, rc, sh, shade} from '../art/kit';
import type {ByLanguage} from './types';

/** Something to count, drawn in a box of 40 × 40 units around (0, 0). */
export type Thing = {
  /** With its measure word in Chinese ("个苹果"), in the plural in English. */
  many: ByLanguage;
  /**
   * Without the measure word in Chinese ("苹果"), in the singular in English. The English name is
   * also the key for `thingNamed`.
   */
  one: ByLanguage;
  /** The Chinese word between a number, or "which", and the thing. */
  measure: string;
  /**
   * The same array each time the thing is used, so copy it before changing anything in it.
   */
  draw: N[];
};

/**
 * A dark oval with a white glint up and to the left. It gives two nodes, so callers spread it,
 * while `shine` gives a single one.
 */
export const eye = (x: number, y: number, size = 2.4): N[] => [
  el(x, y, size, size * 1.15, C.ink),
  el(x - size * 0.3, y - size * 0.4, size * 0.38, size * 0.38, C.white),
];
export const shine = (x: number, y: number, width = 2.6, height = 4): N => el(x, y, width, height, C.white, {o: 0.5});
/**
 * Places `count` nodes evenly on a ring around (0, 0) and leaves it to `node` what is drawn at
 * each place.
 */
const around = (count: number, radius: number, node: (x: number, y: number) => N): N[] =>
  Array.from({length: count}, (_, i) => {
    // A quarter turn back puts the first node at the top, because y grows downwards: with a radius
    // of 10.5 it lies at (0, -10.5).
    const turn = (2 * Math.PI * i) / count - Math.PI / 2;
    // Rounding to one decimal also clears floating-point dust: the cosine at the top is not quite
    // 0 and would otherwise end up in the picture as a tiny fraction.
    return node(Number((radius * Math.cos(turn)).toFixed(1)), Number((radius * Math.sin(turn)).toFixed(1)));
  });

/**
 * Two overlapping ovals make the body with its dip at the top. Both shaded ovals come before both
 * red ones; in pairs, the right one's shade would cover part of the left one.
 */
const apple: N[] = [
  el(-5.5, 5, 12, 13.5, shade(C.red)),
  el(5.5, 5, 12, 13.5, shade(C.red)),
  el(-5.5, 3.6, 12, 12.8, C.red),
  el(5.5, 3.6, 12, 12.8, C.red),
  ln('M0 -7Q1 -13 4 -16', '#9a5b2c', 2.6),
  sh('M2.5 -10Q8 -19 17 -15.5Q12 -6.5 2.5 -10Z', C.green),
  shine(-10, -1),
];
const fish: N[] = [
  sh('M-8 1Q-20 -10 -18.5 -10.5Q-15 1 -18.5 12Q-14 13 -8 1Z', shade(C.orange)),
  sh('M-4 -8Q2 -16 8 -9Z', shade(C.orange)),
  el(3, 1.5, 15, 11, shade(C.orange)),
  el(3, 0.5, 15, 10.5, C.orange),
  sh('M-3 -9Q2 0 -3 10.300Q-6 9 -8 6Q-5 0 -8 -5Q-6 -8 -3 -9Z', C.white, {o: 0.75}),
  ...eye(10, -2.5),
  ln('M13 5Q15 5 16 3.5', C.ink, 1.5),
];
/**
 * A function, so that other pictures can have it in any colour. The string and the knot come first
 * and disappear behind the body.
 */
export const balloon = (colour: string): N[] => [
  ln('M0 11Q-5 15 0 19.5', C.mute, 1.4),
  sh('M-3.5 12.5L3.5 12.5L0 7Z', shade(colour)),
  el(0, -4.5, 12.5, 14.5, shade(colour)),
  el(-0.5, -5.2, 12, 13.8, colour),
  shine(-5, -10, 2.6, 4.2),
];
/**
 * Ten corners, 36° apart, lie by turns 15.5 and 8.2 from the middle, which makes five points. The
 * first is at the top, at (0, -14.5) after the shift of 1 downwards. The thick edge in the same
 * yellow makes the star fuller than its path.
 */
const star: N[] = [
  sh(
    `M${Array.from({length: 10}, (_, i) => {
      const turn = (i / 5 - 0.5) * Math.PI;
      const reach = i % 2 ? 8.2 : 15.5;
      return `${(reach * Math.cos(turn)).toFixed(1)} ${(reach * Math.sin(turn) + 1).toFixed(1)}`;
    }).join('L')}Z`,
    C.yellow,
    {s: C.yellow, w: 5},
  ),
  ...eye(-4.5, 0, 1.9),
  ...eye(4.5, 0, 1.9),
  ln('M-2.5 5Q0 7.5 2.5 5', C.ink, 1.5),
];
/**
 * The whole shaded ring, 1 unit lower, is laid before the pink one. Petal by petal, each shade
 * would fall on the neighbour drawn before it.
 */
const flower: N[] = [
  ...around(6, 10.5, (x, y) => el(x, y + 1, 7, 7, shade(C.pink))),
  ...around(6, 10.5, (x, y) => el(x, y, 7, 7, C.pink)),
  el(0, 0.8, 6.5, 6.5, C.amber),
  el(0, 0, 6.5, 6.2, C.yellow),
];
const duck: N[] = [
  sh('M-12 4Q-20 -3 -18 -6Q-9 -5 -5 1Z', shade(C.yellow)),
  el(-1, 7.5, 15, 10.5, shade(C.yellow)),
  el(-1, 6.5, 15, 10, C.yellow),
  el(7, -7.5, 8.5, 8.5, C.yellow),
  sh('M14 -9.5Q20.5 -7.5 19.5 -5.5Q16 -3 13.5 -4Z', C.orange),
  sh('M-10 4Q-2 1 4 5Q0 13 -8 10.5Z', shade(C.yellow)),
  ...eye(9, -9, 2),
];
/**
 * The leaves come last and cover the upper edge of the fruit. Their points reach up to y = -16.
 */
const strawberry: N[] = [
  sh('M0 19.5C-12 14 -17 2 -14 -5C-11 -11 11 -11 14 -5C17 2 12 14 0 19.5Z', shade('#ff4f64')),
  sh('M0 17.5C-11 12.5 -16 1 -13.5 -5.5C-10 -11 10 -11 13.5 -5.5C16 1 11 12.5 0 17.5Z', '#ff4f64'),
  ...[
    [-7, -1],
    [0, 1],
    [7, -1],
    [-4, 7],
    [4, 7],
    [0, 12.5],
  ].map(([x, y]) => el(x!, y!, 1, 1.5, '#ffe39a')),
  sh('M0 -8L-11 -6.5L-6 -11.5L-7 -16L0 -12.5L7 -16L6 -11.5L11 -6.5Z', C.green, {s: C.green, w: 2}),
];
/**
 * The wings mirror each other and end 0.5 short of the middle on either side. The body, 4.4 wide
 * and drawn after them, covers the gap.
 */
const butterfly: N[] = [
  g(0, 0, [el(-9.5, -6, 9, 10.5, C.lilac), el(-7.5, 8.5, 7, 7.5, shade(C.lilac))], {rot: 0}),
  g(0, 0, [el(9.5, -6, 9, 10.5, C.lilac), el(7.5, 8.5, 7, 7.5, shade(C.lilac))], {rot: 0}),
  el(-10, -6, 4, 5, C.mist),
  el(10, -6, 4, 5, C.mist),
  ln('M-1 -11Q-3 -17 -6 -18M1 -11Q3 -17 6 -18', C.ink, 1.4),
  rc(-2.2, -12, 4.4, 26, 2.2, C.ink),
];
/**
 * Each wheel is a dark disc with a light hub, drawn last so that it overlaps the lower edge of the
 * body.
 */
export const car = (colour: string): N[] => [
  sh('M-11 -1Q-8 -12 -3 -12H5Q10 -12 13 -1Z', colour),
  sh('M-7 -2Q-5.5 -9 -2 -9H0V-2ZM3 -2V-9H5Q7.5 -9 9 -2Z', C.white),
  rc(-19, -3, 38, 14, 6, shade(colour)),
  rc(-19, -3, 38, 12, 6, colour),
  el(16, 2, 2.2, 2.2, C.yellow),
  ...[-10, 10].flatMap(x => [el(x, 10.5, 5.5, 5.5, C.ink), el(x, 10.5, 2.3, 2.3, C.line)]),
];
const mushroom: N[] = [
  sh('M-6 2H6Q8 14 7 17Q0 20 -7 17Q-8 14 -6 2Z', '#f7dcb4'),
  sh('M-18 4C-18 -11 -9 -17 0 -17C9 -17 18 -11 18 4Q0 9 -18 4Z', shade(C.red)),
  sh('M-18 2C-18 -12 -9 -17.5 0 -17.5C9 -17.5 18 -12 18 2Q0 7 -18 2Z', C.red),
  el(-9, -5, 3.6, 3.6, C.white),
  el(3, -11, 3.8, 3.3, C.white),
  el(10, -2, 3, 3.2, C.white),
  ...eye(-2.8, 10, 1.3),
  ...eye(2.8, 10, 1.3),
];

/**
 * Named because the body and its shade must start from the same green.
 */
const PEAR = '#a9dc4a';
const pear: N[] = [
  ln('M0 -12Q0 -16 3 -18.5', '#9a5b2c', 2.6),
  el(0, 7.5, 14, 12, shade(PEAR, 0.14)),
  sh('M0 -14C8 -14 7 -6 11 -1C18 8 11 17.5 0 17.5C-11 17.5 -18 8 -11 -1C-7 -6 -8 -14 0 -14Z', PEAR),
  sh('M-1 -14Q-6 -21 -13 -17Q-8 -11 -1 -14Z', '#35b877'),
  shine(-7, 4),
];
const banana: N[] = [
  ln('M11 -12L12 -17', '#9a5b2c', 4),
  sh('M9 -13L14 -13C23 6 4 23 -17 12L-17 8C-2 8 9 1 9 -13Z', shade(C.yellow), {s: shade(C.yellow), w: 2}),
  sh('M9 -13L13 -13C19 4 3 18 -17 10L-17 7C-2 7 8 0 9 -13Z', C.yellow, {s: C.yellow, w: 2}),
  el(-17.5, 9.5, 1.8, 2.6, '#9a5b2c'),
];
/**
 * The leaves are drawn first, so that the root hides their lower ends.
 */
const carrot: N[] = [
  ln('M6 -7L7 -17M7 -6L15 -15M8 -5L17 -6', C.green, 4.5),
  sh('M-17 17C-15 6 -7 -7 -1 -10C6 -13 14 -4 11 2C7 8 -6 16 -17 17Z', shade(C.orange)),
  sh('M-17 16C-15 5 -7 -7 -1 -10.5C6 -13 13 -5 10 0C6 6 -6 14 -17 16Z', C.orange),
  ln('M-6 -3L-2 1M-11 6L-8 9M2 5L-1 3', shade(C.orange, 0.4), 1.5),
];

/**
 * Puts the measure word in front for `many`: "条" and "小鱼" give "条小鱼". Pass the last argument where
 * the English plural is not the name with an "s", as for "fish" or "strawberry".
 */
export const thing = (zh: string, en: string, measure: string, draw: N[], many = `${en}s`): Thing => ({
  many: {zh: measure + zh, en: many},
  one: {zh, en},
  measure,
  draw,
});

/**
 * Pear, banana and carrot are not in this list; `thingNamed` and `snacks` have them.
 */
export const things: readonly Thing[] = [
  thing('苹果', 'apple', '个', apple),
  thing('小鱼', 'fish', '条', fish, 'fish'),
  thing('气球', 'balloon', '个', balloon(C.sky)),
  thing('星星', 'star', '颗', star),
  thing('小花', 'flower', '朵', flower),
  thing('小鸭', 'duck', '只', duck),
  thing('草莓', 'strawberry', '颗', strawberry, 'strawberries'),
  thing('蝴蝶', 'butterfly', '只', butterfly, 'butterflies'),
  thing('小汽车', 'car', '辆', car(C.sky)),
  thing('蘑菇', 'mushroom', '个', mushroom),
];

/**
 * Keyed by the English singular. A second thing of the same name would silently replace the first,
 * so names must differ.
 */
const byName = new Map(
  [
    ...things,
    thing('梨', 'pear', '个', pear),
    thing('香蕉', 'banana', '根', banana),
    thing('胡萝卜', 'carrot', '根', carrot),
  ].map(one => [one.one.en, one]),
);
/** By its English name. */
export function thingNamed(name: string): Thing {
  const found = byName.get(name);
  // A misspelt name in `snacks` ends up here as soon as the module is loaded, not first in the
  // middle of a question.
  if (!found) throw new Error(`No such thing: ${name}`);
  return found;
}
/** What can lie on a plate or be given to an animal. */
export const snacks: readonly Thing[] = ['apple', 'strawberry', 'mushroom', 'pear', 'banana', 'carrot'].map(thingNamed);

/** With its number: "3个苹果", "1 apple". */
export const counted = ({one, many}: Thing, count: number): ByLanguage => ({
  zh: `${count}${many.zh}`,
  en: `${count} ${count === 1 ? one.en : many.en}`,
});
