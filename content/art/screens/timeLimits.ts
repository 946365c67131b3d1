// The lock that sends a child to rest, and the page at the end of the day's game time.
import {head} from '../cast';
import {coats} from '../heads';
import {put} from '../items';
import {C, el, ln, mix, rc, round, sh, shade, type N} from '../kit';
import {cloud, spark} from '../parts';
import type {Picture} from '../render';

/**
 * Draws a sleeping rabbit and the night scenery for two pages and a lock. The rabbit's body takes
 * its colours from the same coat table as the rabbit's kind, so that it suits the separately drawn
 * head. One function builds the meadow for both screen shapes from width, height and the line
 * where the meadow begins; it places the sky above that line and hills and plants from there on,
 * back to front.
 */
const {fur, edge} = coats.rabbit;
const SKY = '#2b2a6b';
const MEADOW = '#1d5f56';

/**
 * One stroke forms a Z in a square whose upper left corner is (x, y); its thickness grows with it,
 * 2.4 for a size of 8. The size must be positive, because the path writes a minus sign before it.
 */
const snore = (x: number, y: number, size: number, o: number): N =>
  ln(`M${x} ${y}h${size}l-${size} ${size}h${size}`, C.mist, size * 0.3, o);

/** Curled up on a cushion, in a box of 200 × 160. */
const sleeper: N[] = [
  el(100, 150, 84, 7, C.night, {o: 0.25}),
  sh(
    'M22 112Q16 104 26 102Q100 88 174 102Q184 104 178 112Q172 126 180 140Q184 149 173 149Q100 158 27 149Q16 149 20 140Q28 126 22 112Z',
    shade(C.violet),
  ),
  sh(
    'M22 109Q16 101 26 99Q100 85 174 99Q184 101 178 109Q172 123 180 137Q184 146 173 146Q100 155 27 146Q16 146 20 137Q28 123 22 109Z',
    C.lilac,
  ),
  ln('M40 108Q100 97 160 108', C.white, 3, 0.3),
  el(166, 92, 13, 13, edge),
  el(166, 90, 12.5, 12, fur),
  el(116, 87, 52, 35, edge),
  el(116, 84, 51.5, 34, fur),
  // A blanket over the back.
  sh('M92 58Q118 42 146 56Q168 70 166 98Q164 116 148 118Q118 122 98 117Q108 88 92 58Z', shade(C.yellow)),
  sh('M92 55Q118 39 146 53Q168 67 166 95Q164 113 148 115Q118 119 98 114Q108 85 92 55Z', C.yellow),
  ln('M112 60Q124 86 116 112M136 60Q148 84 142 110', C.white, 4, 0.5),
  put(12, 22, [head('rabbit', 'sleep', -8)], 0.86),
  el(88, 116, 13, 8, edge),
  el(88, 114.5, 12.5, 7.5, fur),
];

/**
 * Sets one candidate per 6500 units of area, before `clear` removes some: 512 × 420 gives 33.
 */
const stars = (w: number, h: number, clear: (x: number, y: number) => boolean) =>
  Array.from({length: Math.round((w * h) / 6500)}, (_, i) => {
    const [x, y] = [round(w * ((0.13 + i * 0.7549) % 1)), round(h * ((0.05 + i * 0.5698) % 1))];
    // A removed star leaves an empty list, which `flat` drops. The index still counts it, so the
    // other stars keep their places and kinds when the cleared area changes.
    if (clear(x, y)) return [];
    return i % 7 === 0 ? spark(x, y, 6, i % 2 ? C.mist : C.yellow) : el(x, y, 1.4, 1.4, C.white, {o: 0.55});
  }).flat();

const firefly = (x: number, y: number): N[] => [el(x, y, 9, 9, C.yellow, {o: 0.14}), el(x, y, 2.6, 2.6, '#ffe99a')];
/**
 * The three blades start apart and all end at y + 3, which makes them one plant.
 */
const tuft = (x: number, y: number): N[] => [
  ln(`M${x - 9} ${y - 9}q4 5 5 12M${x} ${y - 15}v18M${x + 9} ${y - 10}q-4 5 -5 13`, mix(MEADOW, C.green, 0.25), 3.6),
];
const bloom = (x: number, y: number): N[] => [
  ln(`M${x} ${y}v14`, mix(MEADOW, C.green, 0.35), 3),
  el(x, y, 6.5, 6.5, mix(MEADOW, C.mist, 0.75)),
  el(x, y, 2.6, 2.6, C.yellow),
];

/** Plants along both sides and the foot of a meadow, whose middle stays free. */
function growth(w: number, h: number, top: number) {
  // A phone's meadow of 812 - 414 = 398 gives 6 rows, a tablet's 800 - 449 = 351 gives 5. Less
  // than 64 gives none.
  const rows = Math.floor((h - top) / 64);
  const plants = [tuft, bloom, tuft, firefly];
  // Even rows use the parts 0.05 and 0.86, odd rows 0.13 and 0.94, so the plants alternate and
  // none stands between 0.13 and 0.86 of the width. The 14 per column keeps a row from looking
  // level.
  return Array.from({length: rows}, (_, row) =>
    [0.05, 0.13, 0.86, 0.94].flatMap((part, i) =>
      (row + i) % 2 ? [] : plants[(row * 3 + i) % 4]!(round(w * part), round(top + 40 + row * 64 + 14 * i)),
    ),
  ).flat();
}

const moon: N[] = [
  el(0, 0, 70, 70, C.white, {o: 0.05}),
  el(0, 0, 52, 52, C.white, {o: 0.07}),
  sh('M10 -34A35 35 0 1 0 34 14A28 28 0 1 1 10 -34Z', '#ffe99a'),
];

/** The sleeper and the texts are on the meadow, which begins at `line`; a short screen crops the upper and lower edge. */
function nightMeadow(w: number, h: number, line: number): Picture {
  // `T` mirrors the control point, so a positive sway makes a rise on the left and a dip on the
  // right; a negative one swaps them. Neighbouring ridges therefore do not run parallel.
  const hill = (from: number, sway: number, colour: string) =>
    sh(
      `M0 ${round(from)}Q${w / 4} ${round(from - sway)} ${w / 2} ${round(from)}T${w} ${round(from - sway / 3)}V${h}H0Z`,
      colour,
    );
  // Keeps stars out of the moon, whose glow would let them shine through. The shares 0.76 and 0.42
  // must match those with which the moon is put below.
  const isMoon = (at: number, height: number) => Math.hypot(at - w * 0.76, height - line * 0.42) < 64;
  return {
    w,
    h,
    kids: [
      rc(0, 0, w, h, 0, SKY),
      el(w / 2, line, w * 0.8, line * 0.62, mix(SKY, C.violet, 0.35), {o: 0.5}),
      ...stars(w, line - 40, isMoon),
      put(w * 0.76, line * 0.42, moon),
      cloud(round(w * 0.2), round(line * 0.44), 0.9, mix(SKY, C.lilac, 0.4)),
      cloud(round(w * 0.88), round(line * 0.64), 0.7, mix(SKY, C.lilac, 0.55)),
      hill(line - 46, 50, mix(MEADOW, SKY, 0.6)),
      hill(line - 8, -36, mix(MEADOW, SKY, 0.3)),
      hill(line + 22, 20, MEADOW),
      ...growth(w, h, line + 22),
    ],
  };
}

export const timeLimitPictures = {
  ipadbg1: nightMeadow(375, 812, 392),
  ipadbg2: nightMeadow(1280, 800, 427),
  /** Drawn larger on tablets. */
  time_limit_popup: {w: 200, h: 160, density: 4, kids: [...sleeper, snore(92, 24, 8, 0.9), snore(108, 6, 12, 0.65)]},
  /** Foot of the lock's night sky. */
  night_hills: {
    w: 1024,
    h: 150,
    kids: [
      sh('M0 62Q128 4 270 50T560 44T830 52T1024 26V150H0Z', '#2b3a7c'),
      sh('M0 92Q150 130 300 88T640 96T1024 76V150H0Z', '#232f6a'),
    ],
  },
  night_stars: {w: 512, h: 420, kids: stars(512, 420, (_, y) => y < 44)},
} satisfies Record<string, Picture>;
