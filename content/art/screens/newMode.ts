// The popup that announces a new mode of a game: a title on a ribbon, a band, and the panel that hangs from it.
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {spark, star} from '../parts';
import type {Picture} from '../render';

/** Pixels per unit: the animation is shown at half its size. */
export const DENSITY = 2;
export const TITLE = {w: 421, h: 134};
export const BAND = {w: 620, h: 60};
export const PANEL = {w: 560, h: 510};

const ribbon = (words: string, size: number): Picture => {
  const end = [
    sh('M4 44H92V122H4L30 83Z', shade(C.red, 0.45), {s: shade(C.red, 0.45), w: 6}),
    sh('M62 104H92V122Z', '#8f2b1d', {s: '#8f2b1d', w: 3}),
  ];
  const front = (colour: string, y0: number) =>
    g(0, 0, [sh('M58 20Q210.5 4 363 20V100Q210.5 84 58 100Z', colour, {s: colour, w: 10})], {y0});
  return {
    ...TITLE,
    density: DENSITY,
    kids: [
      ...end,
      g(0, 0, end, {flip: TITLE.w / 2}),
      front(shade(C.red, 0.3), 6),
      front(C.red, 0),
      ln('M66 25Q210.5 10 355 25', C.white, 4, 0.4),
      letter(words, TITLE.w / 2, 54 + size * 0.36 + 3, size, shade(C.red, 0.55)),
      letter(words, TITLE.w / 2, 54 + size * 0.36, size, C.white),
      ...[-1, 1].map(side => star(TITLE.w / 2 + side * 128, 57, 11, C.yellow)),
    ],
  };
};

/** Around the lock, which is in the middle of the upper half. */
const bits: N[] = [
  spark(76, 110, 18, C.yellow),
  spark(484, 118, 22, C.yellow),
  spark(70, 318, 15, C.lilac),
  spark(500, 306, 14, C.pink),
  el(56, 214, 8, 8, C.green),
  el(512, 210, 7, 7, C.sky),
  star(118, 166, 9, C.pink),
  star(450, 180, 10, C.green),
];

const folder = 'images';
export const newModePictures: Record<string, Picture> = {
  [`${folder}/mode_ch.png`]: ribbon('新模式', 62),
  [`${folder}/mode_en.png`]: ribbon('New mode', 46),
  [`${folder}/popup_01.png`]: {
    ...BAND,
    density: DENSITY,
    kids: [
      rc(0, 8, BAND.w, 52, 26, shade(C.yellow, 0.35)),
      rc(0, 0, BAND.w, 52, 26, C.yellow),
      rc(30, 8, BAND.w - 60, 6, 3, C.white, {o: 0.5}),
    ],
  },
  [`${folder}/popup_02.png`]: {
    ...PANEL,
    density: DENSITY,
    kids: [
      sh('M0 0H560V462Q560 502 520 502H40Q0 502 0 462Z', shade(C.white, 0.28), {}),
      sh('M0 0H560V452Q560 492 520 492H40Q0 492 0 452Z', C.white),
      sh('M0 0H560V24Q280 44 0 24Z', mix(C.violet, C.white, 0.75)),
      ...bits,
    ],
  },
};
