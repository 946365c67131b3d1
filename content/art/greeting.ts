// What the greeting's characters play with, each drawn about (0, 0), and the buttons of their actions.
import {coats, type Who} from './heads';
import {put} from './items';
import {C, el, g, ln, mix, rc, round, sh, shade, type N} from './kit';
import {around} from './medals';
import {plate, spark, star} from './parts';
import type {Picture} from './render';

const HEART = 'M0 18C-9 12 -21 3 -21 -7C-21 -19 -5 -22 0 -10C5 -22 21 -19 21 -7C21 3 9 12 0 18Z';
export const heart = (colour = '#ff5c8a', edge = shade(colour)): N[] => [
  g(0, 0, [sh(HEART, edge)], {y0: 2.4}),
  sh(HEART, colour),
  ln('M-15.5 -7Q-15 -12 -10.5 -12.5', C.white, 2.6, 0.6),
];

/** The heart, with the hands of the friend who holds it. */
export const heldHeart = (who: Who): N[] => [
  ...heart(),
  ...[-19.5, 19.5].flatMap(x => [el(x, 0.9, 5, 4.6, coats[who].edge), el(x, 0, 5, 4.4, coats[who].fur)]),
];

export const note = (colour: string): N[] => [
  el(-7, 7, 4.6, 3.8, colour),
  el(6, 4.5, 4.6, 3.8, colour),
  ln('M-3.6 6.5V-8M9.4 4V-10.5', colour, 2.4),
  ln('M-2.8 -7.5L8.6 -9.8', colour, 4),
];

export const goldStar: N[] = [star(0, 1.2, 9, C.amber), star(0, 0, 9, C.yellow), el(-2, -2.5, 1.6, 1.2, '#fff7c9')];

/** An open paw, as it looks pressed against the screen. */
export function paw(fur: string, edge: string, pads: string): N[] {
  const toes = [-54, -19, 19, 54].map(degrees => around(degrees, 15));
  const outline = (colour: string) => [el(0, 2, 17, 16, colour), ...toes.map(([x, y]) => el(x, y, 7, 7.6, colour))];
  return [
    g(0, 0, outline(edge), {y0: 2}),
    ...outline(fur),
    sh('M0 -3C6 -3 11 5 10 9C9 13 4 11.5 0 11.5C-4 11.5 -9 13 -10 9C-11 5 -6 -3 0 -3Z', pads),
    ...toes.map(([x, y]) => el(x * 0.95, y * 0.95, 3.5, 4.2, pads)),
  ];
}

/** A wing tip with spread feathers. */
function wing(fur: string, edge: string, inner: string): N[] {
  const fan = (colour: string, length: number) =>
    [-42, -14, 14, 42].map(rot => g(0, 12, [el(0, 12 - length / 2, length / 5, length / 2, colour)], {rot}));
  return [
    g(0, 0, [...fan(edge, 36), el(0, 7, 13, 11, edge)], {y0: 2}),
    ...fan(fur, 36),
    el(0, 7, 13, 11, fur),
    ...fan(inner, 20),
  ];
}

export function palm(who: Who): N[] {
  const {fur, edge, inner, belly} = coats[who];
  return who === 'blue' ? wing(fur, edge, belly) : paw(fur, edge, inner);
}

/** The flash of a clap. */
export function burst(reach: number): N[] {
  const corners = Array.from({length: 20}, (_, i) => around(i * 18, i % 2 ? reach * 0.68 : reach));
  const jagged = (colour: string) =>
    sh(`M${corners.map(([x, y]) => `${round(x)} ${round(y)}`).join('L')}Z`, colour, {s: colour, w: 3});
  return [jagged(C.yellow), put(0, 0, [jagged('#fff3b0')], 0.72, 18)];
}

const lumps = (colour: string) => [
  rc(-74, -6, 148, 26, 13, colour),
  ...[-1, 1].flatMap(side => [el(side * 52, -1, 19, 15, colour), el(side * 36, 15, 22, 12, colour)]),
  el(0, 8, 40, 22, colour),
];

/** A rainbow that ends in two small clouds. */
export function rainbow(reach: number, band: number): N[] {
  const bands = [C.pink, C.orange, C.yellow, C.green, C.blue].map((colour, i) => {
    const r = reach - i * band;
    const pull = round(r * 0.552);
    return ln(`M${-r} 0C${-r} ${-pull} ${-pull} ${-r} 0 ${-r}C${pull} ${-r} ${r} ${-pull} ${r} 0`, colour, band + 0.4);
  });
  return [...bands, ...[-1, 1].map(side => put(side * (reach - 2 * band), 0, lumps(C.white), 0.27))];
}

/** A cloud under the feet of the cast, in the units of `cast`. */
export const cloudSeat = put(60, 180, [g(0, 0, lumps('#a897ff'), {y0: 4}), ...lumps(C.mist)]);

const wavingHand: N[] = [
  ...[
    [-9, -12, -12],
    [-2.8, -16.5, -4],
    [3.8, -15.5, 4],
    [9.6, -10, 13],
  ].map(([x = 0, y = 0, rot]) => g(x, 4, [ln(`M${x} 4V${y}`, C.white, 6)], {rot})),
  ln('M-7 11L-17 3', C.white, 6.4),
  el(0.3, 7, 12.4, 11.5, C.white),
];

const signs = {
  high_five: {colour: C.orange, sign: [put(0, 2, paw(C.white, '#ffe3c4', C.orange), 0.92, -8)]},
  wave: {
    colour: '#1fc487',
    sign: [put(-1, 1, wavingHand, 0.95, 14), ln('M18 -16Q22 -12 22.5 -6M-20 10Q-18 16 -13 19', C.white, 2.4, 0.75)],
  },
  hug: {colour: '#ff6f9a', sign: [put(0, 1, heart(C.white, '#ffd3e0'), 0.95)]},
  jump: {
    colour: C.sky,
    sign: [
      put(0, -7, [star(0, 0, 13, C.white)], 1, 10),
      ln('M-8 12V17M0 13V22M8 12V17', C.white, 3, 0.8),
      spark(17, -14, 4.5, C.yellow),
    ],
  },
  dance: {colour: C.lilac, sign: [put(-2, 1, note(C.white), 1.5), spark(-16, -14, 5, C.yellow)]},
} satisfies Record<string, {colour: string; sign: N[]}>;
export type Action = keyof typeof signs;

/** A round button with a white rim. Pressed, it lies lower and its rim lights up. */
export function actionButton(action: Action, isPressed: boolean): Picture {
  const {colour, sign} = signs[action];
  const y = isPressed ? 38.5 : 35.5;
  return {
    w: 75,
    h: 75,
    kids: [
      el(37.5, 39.5, 35, 35, isPressed ? C.yellowEdge : C.cloudEdge),
      el(37.5, y, 35, 35, isPressed ? C.yellow : C.white),
      ...plate(37.5, y - 1, 30, isPressed ? mix(colour, C.white, 0.15) : colour),
      put(37.5, y - 1.5, sign),
    ],
  };
}
