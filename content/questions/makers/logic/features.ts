// Things that differ in one feature at a time: colour, shape, kind.
import {C, el, g, ln, type N, rc, sh, shade} from '../../../art/kit';
import {star} from '../../../art/parts';
import {balloon, car, shine, thing, type Thing} from '../../things';
import type {ByLanguage} from '../../types';

export type Colour = ByLanguage & {paint: string};
export const colours: readonly Colour[] = [
  {zh: '红', en: 'red', paint: '#ff5a4d'},
  {zh: '蓝', en: 'blue', paint: C.sky},
  {zh: '黄', en: 'yellow', paint: C.yellow},
  {zh: '绿', en: 'green', paint: C.green},
];

/** What can have any colour, in a box of 40 × 40 units around (0, 0). */
export type Form = ByLanguage & {draw: (paint: string) => N[]};

/** A flat thing with a darker edge. */
const solid = (d: string) => (paint: string) => [
  sh(d, shade(paint), {s: shade(paint), w: 4}),
  sh(d, paint, {s: paint, w: 2.2}),
];

export const shapes: readonly Form[] = [
  {
    zh: '圆形',
    en: 'circle',
    draw: paint => [el(0, 1, 17, 17, shade(paint)), el(0, -0.5, 17, 16.5, paint), shine(-8, -7)],
  },
  {
    zh: '正方形',
    en: 'square',
    draw: paint => [rc(-15.5, -14, 31, 31, 3, shade(paint)), rc(-15.5, -16, 31, 30.5, 3, paint)],
  },
  {
    zh: '三角形',
    en: 'triangle',
    draw: paint => [rc(-18, 12, 36, 5.5, 2.7, shade(paint)), sh('M0 -15L16 13H-16Z', paint, {s: paint, w: 4})],
  },
  {zh: '五角星', en: 'star', draw: paint => [star(0, 2.5, 16, shade(paint)), star(0, 0.5, 16, paint)]},
];

export const shirt = solid('M-6 -14Q0 -8 6 -14L17 -8L13 0L9 -2V15H-9V-2L-13 0L-17 -8Z');
export const shorts = solid('M-12 -12H12L15 13H3L0 0L-3 13H-15Z');
export const skirt = (paint: string) => [
  ...solid('M-8 -12H8L17 11Q0 17 -17 11Z')(paint),
  ln('M-8 -8H8M-4 -3L-7 10M4 -3L7 10', shade(paint), 1.6),
];
export const sock = (paint: string) => [
  ...solid('M-2 -16H11V5Q11 10 6 13L-6 17Q-14 17 -13 9L-2 2Z')(paint),
  ln('M-1 -11H10', C.white, 3),
];
export const cap = (paint: string) => [
  rc(-4, 4, 23, 6, 3, shade(paint)),
  ...solid('M-16 7C-17 -16 11 -16 10 7Z')(paint),
  star(-3, -1, 4, C.white),
];
export const cup = (paint: string) => [
  ln('M9 -6C20 -8 20 9 8 8', shade(paint), 4),
  ...solid('M-15 -12H9V7Q9 14 2 14H-8Q-15 14 -15 7Z')(paint),
  shine(-10, -3, 1.8, 5),
];

/** Heads right. The car alone looks nearly the same at both ends, so lines of speed trail behind it. */
export const drivingCar: N[] = [
  ln('M-17 -6H-9M-19 0H-14M-18 6H-14', C.mute, 1.6),
  g(0, 0, car(C.sky), {x0: 4, sc: 0.82}),
];

export const toys: readonly Form[] = [
  {zh: '气球', en: 'balloon', draw: balloon},
  {zh: '汽车', en: 'car', draw: car},
  {zh: '上衣', en: 'shirt', draw: shirt},
  {zh: '袜子', en: 'sock', draw: sock},
  {zh: '帽子', en: 'cap', draw: cap},
  {zh: '杯子', en: 'cup', draw: cup},
];

export const painted = (form: Form, colour: Colour): Thing =>
  thing(`${colour.zh}色${form.zh}`, `${colour.en} ${form.en}`, '个', form.draw(colour.paint));

/** A blot of paint: it shows a colour and no shape. */
export const blot = (paint: string): N[] => [ln('M-13 -4L-3 -11L-12 6L7 -11L-5 11L13 -5L6 11L14 5', paint, 9)];
/** A shape without a colour. */
export const colourless = ({draw}: Form) => draw('#b9c0d8');
