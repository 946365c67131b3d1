// The twelve months of the check-in calendar, each a thing about (0, 0), within 50 units to each side.
import type {ByLanguage} from '../questions/types';
import {put} from './items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from './kit';
import {star} from './parts';

/** Smaller ones, within 37 units, are enlarged. */
const enlarged = (drawing: N[]) => [put(0, 0, drawing, 1.35)];

const snowflake: N[] = [0, 60, 120].flatMap(rot => [
  g(0, 0, [ln('M0 -31V31M-8 -25L0 -17L8 -25M-8 25L0 17L8 25', C.white, 5.5)], {rot}),
]);
const lantern: N[] = [
  ln('M0 -34V-22M0 21V34', '#b9770a', 3.4),
  ln('M-6 24V32M6 24V32', '#b9770a', 2.6),
  el(0, 1.5, 28, 20.5, '#b3261b'),
  el(0, 0, 28, 20, '#e23b2b'),
  el(0, 0, 17, 20, '#f4604c'),
  el(0, 0, 6, 20, '#e23b2b'),
  rc(-12, -24, 24, 7, 3, '#ffe88a'),
  rc(-12, 16, 24, 7, 3, '#ffe88a'),
];

const BACK = '#4f8ff0';
const dolphin: N[] = [
  sh('M-30 22Q-50 18 -56 32Q-44 31 -38 38Q-35 50 -22 50Q-24 36 -24 24Z', shade(BACK)),
  sh('M2 -26Q-4 -46 -24 -48Q-16 -38 -20 -24Z', shade(BACK)),
  sh(
    'M50 6C50 0 42 -4 36 -6C28 -28 0 -36 -18 -24C-38 -11 -40 12 -34 30L-22 30C-20 16 -8 10 8 12C26 14 50 14 50 6Z',
    BACK,
  ),
  sh('M50 7C42 2 26 4 10 4C-4 4 -16 8 -22 22L-22 30C-20 16 -8 10 8 12C26 14 50 14 50 7Z', '#eaf5ff'),
  sh('M4 6Q2 26 -12 32Q-14 18 -8 6Z', shade(BACK)),
  el(24, -9, 3.4, 4, C.ink),
  el(25, -10.4, 1.2, 1.4, C.white),
];

const bow = (x: number, y: number, turn: number): N =>
  put(x, y, [sh('M0 0L-9 -6V6ZM0 0L9 -6V6Z', C.yellow, {s: C.yellow, w: 3})], 1, turn);
const kite: N[] = [
  ln('M-8 28Q-24 34 -14 42Q-2 50 10 42Q22 36 30 44', C.white, 3.4),
  g(
    0,
    0,
    [
      sh('M0 -46L32 -8L0 34L-32 -8Z', C.red, {s: C.red, w: 4}),
      sh('M0 -46L32 -8H0Z', C.yellow, {s: C.yellow, w: 4}),
      sh('M0 34L-32 -8H0Z', '#2d7fe0', {s: '#2d7fe0', w: 4}),
      ln('M0 -46V34M-32 -8H32', C.white, 3),
    ],
    {rot: 14},
  ),
  bow(-8, 46, 20),
  bow(22, 39, -10),
];

const sprout: N[] = [
  ln('M0 30Q2 6 0 -8', '#22a35f', 7),
  sh('M0 -6C-6 -34 -32 -40 -46 -32C-44 -12 -24 0 0 -6Z', '#35c978'),
  sh('M0 -6C4 -40 30 -48 44 -42C46 -20 26 -2 0 -6Z', '#4fdc8c'),
  ln('M-4 -10Q-18 -24 -34 -28M4 -10Q18 -28 34 -36', C.white, 3, 0.5),
  sh('M-38 44Q-34 26 0 26Q34 26 38 44Z', '#a8663a', {s: '#a8663a', w: 5}),
  ln('M-20 36H-8M8 34H20', '#c98a57', 4),
];

const melon: N[] = [
  g(
    0,
    0,
    [
      sh('M-36 -10H36C36 12 20 28 0 28C-20 28 -36 12 -36 -10Z', '#0f8a5c'),
      sh('M-31 -10H31C31 9 17 22.5 0 22.5C-17 22.5 -31 9 -31 -10Z', '#f2ffe6'),
      sh('M-27 -10H27C27 7 15 18.5 0 18.5C-15 18.5 -27 7 -27 -10Z', C.red),
      ...[
        [-15, -3],
        [0, -3],
        [15, -3],
        [-8, 7],
        [8, 7],
      ].map(([x, y]) => el(x!, y!, 1.9, 2.9, C.ink)),
    ],
    {rot: -14},
  ),
];

const shell: N[] = [
  sh('M-14 32L-24 44H24L14 32Z', shade(C.pink), {s: shade(C.pink), w: 5}),
  sh(
    'M0 38C-30 30 -50 4 -44 -14C-40 -26 -30 -28 -26 -26C-24 -40 -10 -42 -4 -36C4 -44 22 -42 26 -28C38 -30 48 -18 45 -6C42 12 26 32 0 38Z',
    C.pink,
  ),
  ln('M-4 34Q-28 10 -33 -10M-2 34Q-14 6 -16 -20M2 34Q6 6 4 -22M4 34Q24 12 27 -10', mix(C.pink, C.white, 0.6), 4.5),
];

const brightStar: N[] = [
  star(0, 4.5, 30, shade(C.yellow)),
  star(0, 1, 30, C.yellow),
  ...[-1, 1].flatMap(side => [el(side * 8, 1, 2.6, 3.4, C.ink), el(side * 14, 8, 3.4, 2.2, '#ff9d5c')]),
  ln('M-4 8Q0 12.5 4 8', C.ink, 2.4),
];

const schoolBag: N[] = [
  ln('M-13 -34Q-13 -50 0 -50Q13 -50 13 -34', '#2d63c8', 7),
  ...[-40, 40].map(x => rc(x - 8, 2, 16, 30, 7, '#2d63c8')),
  rc(-34, -38, 68, 82, 20, '#2d63c8'),
  rc(-34, -38, 68, 78, 20, '#4f8ff0'),
  rc(-23, 8, 46, 26, 8, '#7db2ff'),
  sh('M-34 -18Q-34 -38 -14 -38H14Q34 -38 34 -18V-6Q0 8 -34 -6Z', C.red),
  rc(-6, -6, 12, 16, 4, C.yellow),
  star(0, -20, 6, C.white),
];

const moon: N[] = [
  sh(
    'M10 -46C-22 -48 -44 -24 -42 4C-40 32 -14 48 12 44C26 42 36 34 42 24C20 30 -4 18 -8 -8C-10 -24 -2 -38 10 -46Z',
    C.yellow,
  ),
  ln('M-32 -2Q-27 4 -22 -1', C.ink, 3),
  ln('M-24 12Q-19 17 -13 14', C.ink, 3),
  el(-31, 10, 4, 2.8, C.red, {o: 0.45}),
  star(22, -18, 8, '#fff3b0'),
  star(36, 4, 4.5, '#fff3b0'),
];

const LEAF =
  'M0 -50L9 -30L22 -36L19 -14L46 -22L40 -6L50 4L28 16L30 28L6 24H-6L-30 28L-28 16L-50 4L-40 -6L-46 -22L-19 -14L-22 -36L-9 -30Z';
const mapleLeaf: N[] = [
  ln('M0 20Q0 38 8 48', '#b3391a', 6),
  sh(LEAF, '#f0592b', {s: '#f0592b', w: 5}),
  ln('M0 22V-34M0 20L34 -10M0 20L-34 -10M0 22L30 16M0 22L-30 16', '#ffb38a', 3.4),
];

const bell: N[] = [
  el(0, 38, 10, 9, shade(C.yellow, 0.4)),
  sh('M0 -34C-24 -34 -28 -14 -29 6C-30 20 -36 24 -40 32H40C36 24 30 20 29 6C28 -14 24 -34 0 -34Z', shade(C.yellow), {
    s: shade(C.yellow),
    w: 5,
  }),
  sh('M0 -36C-24 -36 -28 -16 -29 4C-30 18 -36 22 -40 28H40C36 22 30 18 29 4C28 -16 24 -36 0 -36Z', C.yellow, {
    s: C.yellow,
    w: 5,
  }),
  ln('M-16 -14Q-20 -4 -20 10', C.white, 6, 0.6),
  sh('M0 -38Q-20 -56 -28 -44Q-32 -30 0 -36Q32 -30 28 -44Q20 -56 0 -38Z', '#22b07c', {s: '#22b07c', w: 4}),
  el(0, -38, 7, 7, '#158a5c'),
];

export type MonthMotif = {name: ByLanguage; colour: string; drawing: N[]};

/** In the order of the months. `colour` is a ground on which the drawing shows well. */
export const monthMotifs: MonthMotif[] = [
  {name: {zh: '雪花', en: 'Snowflake'}, colour: '#4b9cf5', drawing: enlarged(snowflake)},
  {name: {zh: '灯笼', en: 'Lantern'}, colour: '#ffe39a', drawing: enlarged(lantern)},
  {name: {zh: '小海豚', en: 'Dolphin'}, colour: '#8fdcf5', drawing: dolphin},
  {name: {zh: '风筝', en: 'Kite'}, colour: '#6db8ff', drawing: kite},
  {name: {zh: '嫩芽', en: 'Sprout'}, colour: '#ffcf4a', drawing: sprout},
  {name: {zh: '西瓜', en: 'Melon'}, colour: '#8ceabf', drawing: enlarged(melon)},
  {name: {zh: '贝壳', en: 'Shell'}, colour: '#38a9f0', drawing: shell},
  {name: {zh: '星星', en: 'Star'}, colour: '#5a45d6', drawing: enlarged(brightStar)},
  {name: {zh: '书包', en: 'School bag'}, colour: '#ffb02e', drawing: schoolBag},
  {name: {zh: '月亮', en: 'Moon'}, colour: '#4338a8', drawing: moon},
  {name: {zh: '枫叶', en: 'Maple leaf'}, colour: '#ffd98a', drawing: mapleLeaf},
  {name: {zh: '铃铛', en: 'Bell'}, colour: '#f0503c', drawing: bell},
];
