// The reports on trial lessons and on units, and the notice that a trial report is ready.
import {bunting} from '../bunting';
import {cast} from '../cast';
import {put} from '../items';
import {C, el, g, ln, rc, round, sh, shade, type N} from '../kit';
import {disc, ribbonEnd} from '../medals';
import {cloud, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * (x, y) is the middle of the balloon, not the end of its string, which hangs 90 * size below. At
 * size 0.8 that is 72, so leave this room under it. The string and the knot come first and the
 * balloon covers their upper ends. `lean` turns the whole drawing, string included.
 */
export const balloon = (x: number, y: number, size: number, colour: string, lean = 0): N =>
  put(
    x,
    y,
    [
      ln('M0 30Q8 48 0 62Q-7 76 2 90', C.white, 1.8, 0.8),
      sh('M-4 32L0 25L4 32Z', shade(colour), {s: shade(colour), w: 2}),
      el(0, 2, 21, 26, shade(colour)),
      el(0, 0, 21, 26, colour),
      el(-8, -10, 5, 7.5, C.white, {o: 0.45}),
    ],
    size,
    lean,
  );
/**
 * (x, y) is the point where the wings meet. The stroke is scaled with the wings, so small birds
 * also get thinner lines.
 */
const bird = (x: number, y: number, size: number): N =>
  put(x, y, [ln('M-11 -3Q-5 -9 0 0Q5 -9 11 -3', C.white, 3.4)], size);

/** A fair in the sky, for the upper part of a page. The middle stays free. */
const party = (w: number, h: number, size: number): Picture => ({
  w,
  h,
  kids: [
    cloud(round(w * 0.14), round(h * 0.48), 0.9 * size),
    cloud(round(w * 0.87), round(h * 0.42), 0.75 * size),
    cloud(round(w * 0.7), round(h * 0.86), 0.6 * size),
    // Below the page's header.
    ...bunting(-6, 74, w * 0.5, 84, Math.round(w / 32), 18 * size),
    ...bunting(w * 0.5, 84, w + 6, 70, Math.round(w / 32), 20 * size),
    balloon(w * 0.07, h * 0.62, 0.8 * size, C.pink, -6),
    balloon(w * 0.15, h * 0.72, 0.62 * size, C.yellow, 5),
    // On a tablet the cards reach almost to the edge.
    balloon(w - 32 * size, h * 0.6, 0.85 * size, C.violet, 6),
    bird(w * 0.3, h * 0.42, 0.9 * size),
    bird(w * 0.24, h * 0.45, 0.65 * size),
  ],
});

/**
 * The ring is drawn in two halves, the far one before the planet and the near one after it, so
 * that it seems to pass around. Both halves run from (-34, 9) to (34, -13); move these ends
 * together or the ring breaks.
 */
const ringed: N[] = [
  sh('M-34 9Q0 -4 34 -13', 'none', {s: C.mist, w: 5}),
  el(0, 1.5, 21, 21, shade(C.amber)),
  el(0, 0, 21, 20.5, C.orange),
  sh('M-19 -8Q0 -2 18 -11Q20 -6 20.5 -2Q0 8 -20.5 0Q-20.5 -5 -19 -8Z', '#ffc07e'),
  ln('M-34 9C-40 18 -12 14 6 8C28 1 42 -12 34 -13', C.mist, 5),
];
/**
 * The shaded disc lies 1.5 lower and is slightly taller, so a rim of 2 shows at the bottom. The
 * spots stay within the planet's outline, since nothing clips them here.
 */
const spotted: N[] = [
  el(0, 1.5, 17, 17, shade(C.teal)),
  el(0, 0, 17, 16.5, C.teal),
  el(-6, -5, 4.5, 3.6, '#7be4d6'),
  el(6, 3, 6, 4.8, '#7be4d6'),
  el(-4, 9, 2.6, 2, '#7be4d6'),
];
/**
 * The panels are 26 wide around x -28 and 28, so their inner edges are at -15 and 15, just where
 * the rod ends. The body is painted later and hides the rod's middle.
 */
const satellite: N[] = [
  ln('M-15 0H15', C.cloudEdge, 4),
  ...[-1, 1].flatMap(side => [
    rc(side * 28 - 13, -10, 26, 21, 4, shade(C.sky)),
    rc(side * 28 - 13, -11, 26, 20, 4, C.sky),
    ln(`M${side * 28} -10V8M${side * 28 - 12} -1H${side * 28 + 12}`, C.white, 1.8, 0.6),
  ]),
  rc(-10, -13, 20, 28, 6, C.cloudEdge),
  rc(-10, -14, 20, 27, 6, C.white),
  el(0, -2, 5, 5, C.yellow),
  ln('M0 -14V-22', C.cloudEdge, 3),
  el(0, -24, 3.6, 3.6, C.red),
];

/** Stars and planets on a transparent background. The middle stays free for a medal. */
function space(w: number, h: number, size: number): Picture {
  // One star for each 3600 square units, so both sizes look equally dense: 375 by 330 gives 34
  // stars, 1067 by 667 gives 198.
  const stars = Array.from({length: Math.round((w * h) / 3600)}, (_, i) => {
    // The remainders of fixed steps scatter the stars evenly without chance, so each build draws
    // the same sky. Star 1 lies at 0.8649 of the width and 0.6198 of the height, which is about
    // (324, 205) on the small page.
    const [x, y] = [round(w * ((0.11 + i * 0.7549) % 1)), round(h * ((0.05 + i * 0.5698) % 1))];
    // Leaves the middle free for the page's title and texts.
    if (i % 3 === 0 && Math.abs(x / w - 0.5) > 0.36 && y > 0.18 * h)
      return spark(x, y, 6 * size, i % 2 ? C.mist : C.yellow);
    // All other stars become faint dots. Star 0 is one of them: at 0.11 it is far enough from the
    // middle, but at 0.05 of the height it is too high for a spark. The dots keep their radius,
    // while sparks grow with `size`.
    return el(x, y, 1.5, 1.5, C.white, {o: 0.4});
  });
  // Places are fractions of the page and follow its shape; sizes follow `size` alone. The planets
  // come after the stars and cover those behind them.
  return {
    w,
    h,
    kids: [
      ...stars,
      put(w * 0.1, h * 0.3, ringed, 0.85 * size),
      put(w * 0.9, h * 0.24, satellite, 0.62 * size, 24),
      put(w * 0.93, h * 0.66, spotted, 0.9 * size),
      star(round(w * 0.07), round(h * 0.74), 6 * size, C.yellow),
    ],
  };
}

/** The band over a card's upper edge, which carries its title. */
function head(colour: string): Picture {
  // A shade apart from the one on the tails, so that the fold can be told from both the tail and
  // the band.
  const fold = shade(colour, 0.45);
  // Tails first, then folds, then the band, which hides the upper edge of the folds. The left and
  // right halves mirror each other around x 100.
  return {
    w: 200,
    h: 44,
    kids: [
      sh('M4 12H34V41H4L12 26.5Z', shade(colour), {s: shade(colour), w: 3}),
      sh('M196 12H166V41H196L188 26.5Z', shade(colour), {s: shade(colour), w: 3}),
      sh('M22 35L34 42V35ZM178 35L166 42V35Z', fold),
      rc(22, 3, 156, 33, 7, shade(colour)),
      rc(22, 2, 156, 31, 7, colour),
      rc(34, 5, 132, 2.4, 1.2, C.white, {o: 0.35}),
    ],
  };
}

/** A stamp without its letter. */
function seal(): Picture {
  // 24 steps of 15 degrees close the circle. Neighbours are about 12.3 apart and 12.8 wide, so
  // they just overlap and leave no gaps; fewer or smaller teeth would.
  const teeth = Array.from({length: 24}, (_, i) => g(0, 0, [el(0, -47, 6.4, 6.4, C.red)], {rot: i * 15}));
  // Everything is drawn around (0, 0) and moved to the middle at the end, so that the turns need
  // no other centre. The five stars form an arc at the bottom, inside the white ring.
  return {
    w: 112,
    h: 112,
    kids: [
      put(56, 56, [
        ...teeth,
        el(0, 0, 47, 47, C.red),
        el(0, 0, 41, 41, 'none', {s: C.white, w: 2.6}),
        ...[-50, -25, 0, 25, 50].map(rot => g(0, 0, [star(0, 32, 3.4, C.white)], {rot})),
      ]),
    ],
  };
}

/**
 * The order is from left to right, and the index also sets the height.
 */
const bars = [C.sky, C.green, C.violet, C.red];
/**
 * Each bar grows upwards by 9 while its foot stays at 38, the upper edge of the axis: the heights
 * are 14, 23, 32 and 41. A fifth bar would start at x 29, where the axis ends.
 */
const sheet: N[] = [
  rc(-40, -48, 80, 104, 10, C.cloudEdge),
  rc(-40, -52, 80, 104, 10, C.white),
  rc(-18, -60, 36, 15, 7, shade(C.amber)),
  rc(-18, -61, 36, 14, 7, C.yellow),
  rc(-28, -36, 34, 6, 3, C.cloudEdge),
  rc(-28, -24, 48, 6, 3, C.cloudEdge),
  ln('M-29 40H29', C.cloudEdge, 4),
  ...bars.map((colour, i) => rc(i * 14 - 27, 24 - i * 9, 10, 14 + i * 9, 3, colour)),
];

/** The rabbit presents a report; to the right there is room for a medal or a stamp. */
const presented: N[] = [
  el(107, 88, 92, 74, C.white, {o: 0.1}),
  el(107, 90, 68, 56, C.white, {o: 0.12}),
  put(118, 86, sheet, 1.18, 6),
  put(4, 42, [cast('rabbit', 'joy', 40, 150, -4)], 0.66),
  spark(190, 34, 10, C.yellow),
  spark(60, 22, 8, C.white),
  star(22, 34, 6, C.pink),
  star(198, 70, 5, C.green),
];
/**
 * Kept apart from `presented`, so that the same scene can also be used without it. The ribbon ends
 * come first and the disc covers their upper parts.
 */
const medal = put(
  168,
  112,
  [...[18, -18].map(rot => g(0, 0, ribbonEnd(C.red, C.redEdge), {rot})), ...disc('A+')],
  0.32,
);

/**
 * The _hd pictures are laid out anew by the same functions for a wider page, not enlarged copies.
 */
export const reportPictures = {
  report_party: party(375, 300, 1),
  report_party_hd: party(1067, 400, 1.3),
  report_space: space(375, 330, 1),
  report_space_hd: space(1067, 667, 1.5),
  report_head: head(C.deepRed),
  report_seal: seal(),
  report_presented: {w: 214, h: 168, kids: presented},
  trial_report_popup: {w: 214, h: 168, kids: [...presented, medal]},
} satisfies Record<string, Picture>;
