// The home path leads through the night: its sky and hills, the rabbit who waves from a cloud, and its icons.
import {arm, head, leg, scarf, tail, torso} from '../cast';
import {C, el, g, ln, mix, rc, round, sh, shade, two, type N} from '../kit';
import {letter, widthOf} from '../letter';
import {btn, cloud, spark, star} from '../parts';
import type {Picture} from '../render';

const GROUND = '#523cb9';
const DEEP = '#2c1f78';
const move = (kids: N[], x0: number, y0: number, sc = 1): N => g(0, 0, kids, {x0, y0, sc});

/** Bright only at the top and along the edges, because the middle shows through the cards. */
const sky: N[] = [
  el(320, 50, 250, 210, C.lilac, {o: 0.12}),
  el(320, 50, 170, 140, C.lilac, {o: 0.14}),
  el(320, 50, 100, 86, C.lilac, {o: 0.18}),
  ...Array.from({length: 46}, (_, i) => {
    // The fractions left after % 1 scatter the stars without chance, so the sky comes out the same
    // on every run. Star 0 lands near (49, 32) and star 1 near (332, 397).
    const [x, y] = [round(375 * ((0.13 + i * 0.7549) % 1)), round(640 * ((0.05 + i * 0.5698) % 1))];
    const size = 0.8 + (i % 3) * 0.35;
    // Stars in the top 84 units or within 18 of a side get 0.6; the rest stay at 0.14.
    return el(x, y, size, size, C.white, {o: y < 84 || x < 18 || x > 357 ? 0.6 : 0.14});
  }),
  ...[190, 330, 470, 610].map((y, i) => spark(i % 2 ? 366 : 9, y, 6, i % 2 ? C.mist : C.yellow)),
];

const dusk = (part: number) => mix(GROUND, DEEP, part);
/**
 * (x, y) is the point where the tree stands. The trunk goes on 6 units below it, before scaling,
 * so that a hill painted later can cover its end.
 */
const fir = (x: number, y: number, size: number, colour: string): N =>
  move([rc(-3, -16, 6, 22, 3, colour), el(0, -32, 17, 22, colour)], x, y, size);
/**
 * Painted from back to front. The firs come before the hill of their own colour, which hides the
 * feet of their trunks and joins them to one silhouette. Put after it, the trunks would show on
 * the slope.
 */
const hills: N[] = [
  fir(40, 70, 0.9, dusk(0.2)),
  fir(72, 66, 0.65, dusk(0.2)),
  fir(330, 62, 1, dusk(0.2)),
  sh('M0 78C50 52 110 60 170 84C230 108 300 40 375 62V240H0Z', dusk(0.2)),
  fir(14, 128, 1.1, dusk(0.42)),
  fir(358, 138, 1.2, dusk(0.42)),
  sh('M0 122C70 128 100 150 180 132C260 114 310 128 375 136V240H0Z', dusk(0.42)),
];

/** Body and waving arm are two pictures of one size, which lie on each other. */
const host = (kids: N[]): Picture => ({w: 110, h: 110, kids: [move(kids, 25, 4, 0.5)]});

function bubble(words: string): Picture {
  const [w, h] = [233 / 3, 89 / 3];
  // The tail starts at y = 20, inside the band of 22, so no gap opens between them. Its tip is at
  // 26; the shaded copy lies 2 lower, and with half the stroke it ends near 29, still within the
  // height of 29.67.
  const shape = (colour: string) => [rc(0, 0, w, 22, 11, colour), sh('M59 20H69L68 26Z', colour, {s: colour, w: 2})];
  return {
    w: round(w),
    h: round(h),
    kids: [move(shape(shade(C.yellow)), 0, 2), ...shape(C.yellow), letter(words, w / 2, 15.6, 13, C.ink)],
  };
}

/**
 * Text up to 166 wide at size 20 keeps that size, and longer text shrinks in proportion: a width
 * of 200 gives 16.6.
 */
const button = (words: string, colour: string, ink: string): Picture => ({
  w: 250,
  h: 60,
  kids: [...btn(250, 60, colour), letter(words, 125, 34.5, Math.min(20, (20 * 166) / widthOf(words, 20)), ink)],
});

/** Behind a calculation lesson. */
const panel = (colour: string): Picture => ({
  w: 351,
  h: 112,
  kids: [
    rc(0, 3, 351, 109, 28, shade(colour, 0.4)),
    rc(0, 0, 351, 109, 28, colour),
    ...Array.from({length: 8}, (_, i) => move([sh('M64 0H78L42 109H28Z', C.white, {o: 0.06})], i * 34, 0)),
  ],
});

/**
 * The body holds only the mirrored, lowered arm; the raised one is left to home_host_arm, so that
 * it can move by itself. Both go through host, which gives them the same offset and scale. A
 * change to one alone would part the arm from its shoulder.
 */
export const homePictures = {
  home_sky: {w: 375, h: 640, kids: sky},
  home_hills: {w: 375, h: 240, kids: hills},
  home_host: host([
    move([cloud(0, 0, 2.7, C.mist), cloud(0, -7, 2.6, '#f1edff')], 56, 168),
    ...tail('rabbit'),
    ...two(leg('rabbit')),
    ...torso('rabbit'),
    g(0, 0, [arm('rabbit', 26)], {flip: 60}),
    scarf('rabbit'),
    head('rabbit', 'joy', 5),
  ]),
  home_host_arm: host([g(0, 0, [arm('rabbit', 98)], {x0: -5})]),
  home_star: {w: 21, h: 21, kids: [star(10.5, 11.2, 8.6, C.white)]},
  home_new: {w: 35, h: 18.5, kids: [rc(0, 0, 35, 18.5, 9.25, C.red), letter('NEW', 17.5, 13, 10.5, C.white)]},
  home_label: {w: 112, h: 40, kids: [sh('M4 0H86C86 24 93 40 112 40H4Z', C.cyan)]},
  home_arrow: {w: 24.67, h: 15.33, kids: [ln('M2.6 12.6L12.33 2.8L22.07 12.6', C.white, 4.4)]},
  home_enhance: panel('#0a6fd0'),
  home_enhance_v8: panel(C.violet),
  home_skip_zh: bubble('跳到这里'),
  home_skip_en: bubble('Jump here'),
  home_next_level_zh: button('去下一级', C.yellow, C.ink),
  home_next_level_en: button('Start the next level', C.yellow, C.ink),
  home_other_level_zh: button('看看其他级别', C.white, C.night),
  home_other_level_en: button('See other levels', C.white, C.night),
} satisfies Record<string, Picture>;
