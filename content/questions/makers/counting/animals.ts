import {head, type Who} from '../../../art/cast';
import {coats} from '../../../art/heads';
import {C, el, g, ln, type N, sh, shade} from '../../../art/kit';
import type {Random} from '../../Random';
import {eye, thing, type Thing} from '../../things';

/** A face in a box of 40 × 40 units, and the colour of the body below it. */
export type Animal = Thing & {fur: string};

const pair = (...nodes: N[]): N[] => [...nodes, g(0, 0, nodes, {flip: 0})];
const skull = (fur: string): N[] => [el(0, 4, 17, 14.5, shade(fur, 0.16)), el(0, 2.8, 17, 14, fur)];
const eyes = [...eye(-7, 1.5), ...eye(7, 1.5)];
const cheeks = pair(el(-12, 7.5, 2.8, 2, C.pink, {o: 0.6}));
const snout = [el(0, 6, 2.4, 1.7, C.ink), ln('M-3.5 9.5Q-1.5 11.5 0 8.5Q1.5 11.5 3.5 9.5', C.ink, 1.2)];

const animal = (zh: string, en: string, fur: string, draw: (fur: string) => N[], many?: string): Animal => ({
  ...thing(zh, en, '只', draw(fur), many),
  fur,
});
const friend = (zh: string, en: string, who: Who, many?: string) =>
  animal(zh, en, coats[who].fur, () => [g(0, 0, [head(who)], {x0: -22.2, y0: -19, sc: 0.37})], many);

export const animals: readonly Animal[] = [
  animal('小猫', 'cat', '#ffb454', fur => [
    ...pair(sh('M-16 -2L-15 -16L-4 -9Z', fur, {s: fur, w: 3}), sh('M-14 -6L-13.5 -13L-8 -9Z', C.pink)),
    ...skull(fur),
    ln('M0 -10V-5M-4 -9.5V-6.5M4 -9.5V-6.5', shade(fur, 0.45), 1.8),
    ...pair(ln('M-12 6L-19 4.5M-12 9L-19 10', C.mute, 1)),
    ...eyes,
    ...snout,
  ]),
  animal('小狗', 'dog', '#f2d3a5', fur => [
    ...skull(fur),
    el(7, 0.5, 5.5, 6, '#dba86a'),
    ...pair(sh('M-8 -11C-18 -14 -22 0 -19 8C-14 12 -12 -2 -8 -11Z', '#9a6337')),
    el(0, 12.5, 2.4, 3, C.red),
    ...eyes,
    ...snout,
  ]),
  animal('小猪', 'pig', '#ffb9cb', fur => [
    ...pair(sh('M-15 -3L-16 -14L-5 -10Z', C.pink, {s: C.pink, w: 3})),
    ...skull(fur),
    el(0, 8, 6.5, 4.6, C.pink),
    ...pair(el(-2.3, 8, 1.1, 1.7, '#a82c4b')),
    ...eyes,
  ]),
  animal('小熊', 'bear', '#c08552', fur => [
    ...pair(el(-12, -9.5, 6.5, 6.5, fur), el(-12, -9.5, 3.4, 3.4, '#f2d3a5')),
    ...skull(fur),
    el(0, 8.5, 6.8, 5.4, '#f9e6c8'),
    ...eyes,
    ...snout,
  ]),
  animal('熊猫', 'panda', C.body, () => [
    ...pair(el(-12, -9.5, 6.5, 6.5, C.ink)),
    el(0, 3.4, 17.6, 15.2, C.cloudEdge),
    el(0, 2.8, 16.8, 13.8, C.white),
    ...pair(el(-7.5, 2, 4.6, 5.4, C.ink), el(-7, 1.2, 1.7, 1.9, C.white)),
    ...cheeks,
    ...snout,
  ]),
  animal('小鸡', 'chick', C.yellow, fur => [
    ln('M0 -10V-16M-2 -10L-5 -15M2 -10L5 -15', C.red, 3.4),
    ...skull(fur),
    sh('M-4 6.5L0 4L4 6.5L0 11Z', C.red, {s: C.red, w: 1.2}),
    ...cheeks,
    ...eyes,
  ]),
  animal(
    '老鼠',
    'mouse',
    '#b9c0d8',
    fur => [
      ...pair(el(-11.5, -9, 8.5, 8.5, fur), el(-11.5, -9, 5.4, 5.4, '#ffcfdb')),
      ...skull(fur),
      sh('M-2 9.5H2V13.5H-2Z', C.white),
      ...cheeks,
      ...eyes,
      ...snout,
    ],
    'mice',
  ),
  animal('小猴', 'monkey', '#96603c', fur => [
    ...pair(el(-15.5, 2, 4.6, 5.4, fur), el(-16, 2, 2.4, 3, '#ffd9b3')),
    el(0, 2, 14.5, 15.5, fur),
    ...pair(el(-5, 0, 6.5, 7, '#ffd9b3')),
    el(0, 8.5, 11, 7, '#ffd9b3'),
    ...eye(-5, 0.5, 2.2),
    ...eye(5, 0.5, 2.2),
    ln('M-5 8.5Q0 13.5 5 8.5', C.ink, 1.4),
  ]),
  friend('青蛙', 'frog', 'green'),
  friend('狐狸', 'fox', 'red', 'foxes'),
  friend('狮子', 'lion', 'orange'),
];

/** Animals of clearly different colours, so that they can be told apart at a glance. */
export const unlikeAnimals = animals.filter(({one}) =>
  ['cat', 'pig', 'bear', 'panda', 'mouse', 'frog'].includes(one.en),
);

export const someAnimals = (random: Random, count: number) => random.shuffled(animals).slice(0, count);

/** The body below a face of `size` whose middle is (x, y); the feet end 1.15 × `size` lower. Draw it first. */
export const bodyAt = ({fur}: Animal, x: number, y: number, size: number): N =>
  g(
    0,
    0,
    [
      ...pair(el(-6.5, 42.5, 6, 3.6, shade(fur, 0.25)), el(-13, 26, 3.6, 7.5, shade(fur, 0.25))),
      el(0, 28, 12.5, 15, fur),
      el(0, 30.5, 7.5, 9, C.white, {o: 0.55}),
    ],
    {x0: x, y0: y, sc: size / 40},
  );
