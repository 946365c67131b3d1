// The board of a tournament: medals and chests for the best places, the cards of its popups.
import {cast, type Who} from '../cast';
import {put, trophy} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {blankDisc, metals, rays, ribbonEnd, type Metal} from '../medals';
import {coin, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * The one place that ties a rank to its metal, for medals and boxes alike; the lids in `insides`
 * name their metals themselves and have to agree with it.
 */
const metalOf = {1: metals['A+'], 2: metals.A, 3: metals.B};
/**
 * Taken from the keys above, so a fourth place would make the compiler ask for its entry in
 * `insides`.
 */
type Place = keyof typeof metalOf;

/** About (0, 0), 25 wide and 30 high. */
function medal(place: Place): N[] {
  const metal = metalOf[place];
  // The offset goes against the turn: 15 puts the ribbon's start at x = -30 and -15 at 30, so the
  // two ends form a mirrored pair.
  const end = (turn: number) => g(0, 0, ribbonEnd(C.red, shade(C.red)), {x0: turn * -2, y0: 44, rot: turn, sc: 0.8});
  const number = (y: number, colour: string) => letter(String(place), 0, y, 128, colour);
  // Drawn large and brought down to size by the 0.122, so the numbers above are in the large
  // measure. The ribbons lie behind the disc, and the white number covers a deeper one 6 lower,
  // which leaves an edge of about 0.7.
  return [put(0, -3, [end(15), end(-15), ...blankDisc(metal), number(51, metal.deep), number(45, C.white)], 0.122)];
}

// ───── Chests ─────

const WOOD = '#c9793f';

/** The box, whose upper edge lies at y = 26. */
function box({rim, edge}: Metal): N[] {
  // Most parts are drawn twice, first in the darker tone and then a little higher or narrower in
  // the lighter one, so that a dark edge remains. The straps at 13 and 45 have to match those of
  // `lid`, since they run on from it.
  return [
    rc(10, 25, 44, 22, 5, shade(WOOD, 0.45)),
    rc(10, 24, 44, 21, 5, WOOD),
    ln('M13 35H51', shade(WOOD, 0.3), 1.2),
    ...[13, 45].flatMap(x => [rc(x, 24, 6, 21, 1, edge), rc(x, 24, 4.6, 21, 1, rim)]),
    rc(10, 24, 44, 4.4, 2, edge),
    rc(10, 23.4, 44, 4, 2, rim),
    rc(28, 24, 8, 10, 2.6, edge),
    rc(28, 23.4, 8, 9.4, 2.6, rim),
    el(32, 27.6, 1.4, 1.6, C.ink),
  ];
}
/** `rise`: how far the lid is open. */
function lid({rim, edge}: Metal, rise: number): N[] {
  // The lid's foot stays at y = 24 and only its top moves, so an open lid is a taller one: a rise
  // of 0, 2 or 7 puts the top at 11, 9 or 4.
  const top = 11 - rise;
  // Both upper corners take 9 units of the width, so `w` has to be at least 18.
  const arch = (x: number, w: number, y: number) =>
    `M${x} 24V${y + 9}Q${x} ${y} ${x + 9} ${y}H${x + w - 9}Q${x + w} ${y} ${x + w} ${y + 9}V24Z`;
  // The strap begins 1.4 below the top and is 22.6 - `top` high, so it ends at 24 for each rise,
  // right where the box begins.
  return [
    sh(arch(10, 44, top), shade(WOOD, 0.12)),
    ln(`M20 ${top + 3.4}H44`, C.white, 1.8, 0.3),
    ...[13, 45].flatMap(x => [rc(x, top + 1.4, 6, 22.6 - top, 1, edge), rc(x, top + 1.4, 4.6, 22.6 - top, 1, rim)]),
  ];
}
/**
 * Later coins cover earlier ones, so the front coin of a heap goes last.
 */
const heap = (...coins: [x: number, y: number, radius: number][]) => coins.flatMap(place => coin(...place));

/**
 * What is painted before the box, whose front then hides the lower part of the dark inside and of
 * the coins. The better the place, the wider the lid is open; the third chest is closed and so
 * needs neither inside nor coins.
 */
const insides: Record<Place, N[]> = {
  1: [
    ...lid(metals['A+'], 7),
    rc(14, 10, 36, 15, 4, shade(WOOD, 0.6)),
    ...heap([20, 21, 5.6], [44, 21, 5.6], [27, 18, 6], [38, 18, 6], [32, 14, 6.4]),
    spark(54, 9, 5.4, C.yellow),
    spark(9, 13, 4, C.yellow),
  ],
  2: [
    ...lid(metals.A, 2),
    rc(14, 15, 36, 10, 4, shade(WOOD, 0.6)),
    ...heap([21, 22, 4.6], [43, 22, 4.6], [28, 20.6, 5], [36, 20.6, 5]),
    spark(53, 12, 4.2, C.white),
  ],
  3: lid(metals.B, 0),
};
/** The chest for one of the best three places, with the place on it. */
const chest = (place: Place): Picture => ({
  w: 60,
  h: 50,
  kids: [
    el(32, 46.6, 24, 2.6, C.night, {o: 0.12}),
    ...insides[place],
    ...box(metalOf[place]),
    put(14, 34, medal(place), 0.94),
  ],
});

// ───── Podiums ─────

const step = (x: number, w: number, h: number, colour: string, place: Place): N[] => [
  rc(x, 96 - h, w, h, 7, shade(colour)),
  rc(x, 96 - h, w, h - 4, 7, colour),
  rc(x + 5, 99 - h, w - 10, 3, 1.5, C.white, {o: 0.35}),
  put(x + w / 2, 96 - h + 24, medal(place), place === 1 ? 1.15 : 1),
];
/** The podium without the winners. */
const podium: N[] = [
  el(100, 95, 96, 5, C.night, {o: 0.1}),
  ...step(8, 62, 50, C.sky, 2),
  ...step(130, 62, 44, C.pink, 3),
  ...step(66, 68, 68, C.lilac, 1),
  star(100, 13, 7, C.yellow),
  spark(76, 16, 6, C.yellow),
  spark(126, 14, 7, C.lilac),
  spark(34, 32, 5, C.sky),
  spark(166, 36, 5, C.pink),
];

/** The rabbit stands on the block in the middle, 250 below the upper edge; the place is written on its front. */
const stage: N[] = [
  rc(0, 4, 300, 394, 28, shade(C.violet)),
  rc(0, 0, 300, 392, 28, C.lilac),
  put(150, 160, rays(mix(C.lilac, C.white, 0.16), 140)),
  el(150, 160, 84, 84, C.white, {o: 0.12}),
  ...[
    [34, 92, 7],
    [266, 78, 9],
    [52, 206, 6],
    [246, 176, 6],
  ].map(([x, y, radius], i) => spark(x!, y!, radius!, i % 2 ? C.white : C.yellow)),
  star(272, 130, 5, C.pink),
  star(28, 150, 5, '#8fd0ff'),
  sh('M0 274Q150 244 300 274V364Q300 392 272 392H28Q0 392 0 364Z', C.violet, {o: 0.45}),
  sh('M56 252H244V290Q244 304 230 304H70Q56 304 56 290Z', shade(C.violet, 0.35)),
  sh('M56 252H244V286Q244 300 230 300H70Q56 300 56 286Z', C.violet),
  el(150, 252, 94, 14, shade(C.mist, 0.12)),
  el(150, 250, 94, 13, C.mist),
];

/** Two friends who cheer, for the corners beside an upright board on a tablet. */
const fans = (left: Who, right: Who): Picture => {
  // Moves the feet, at (60, 181) in the friend's drawing, to (`x`, 276) at any size. For the left
  // fan, with 96 and 1.02, the drawing starts at about (34.8, 91.4).
  const fan = (who: Who, x: number, size: number, tilt: number) =>
    put(x - 60 * size, 276 - 181 * size, [cast(who, 'joy', 150, 150, tilt)], size);
  // The hill is painted first and has its top at y = 252 in the middle, so the feet at 276 stand
  // on its slope and not on its outline.
  return {
    w: 320,
    h: 300,
    density: 2,
    kids: [
      sh('M0 300Q160 204 320 300Z', '#5568ea'),
      fan(left, 96, 1.02, -5),
      fan(right, 220, 0.9, 5),
      ...[
        [30, 84, 9],
        [158, 40, 11],
        [284, 96, 9],
        [250, 50, 6],
      ].map(([x, y, radius], i) => spark(x!, y!, radius!, i % 2 ? C.yellow : C.white)),
      star(66, 40, 8, C.yellow),
      star(206, 74, 6, C.pink),
      star(300, 150, 6, '#8fd0ff'),
    ],
  };
};

/** The heading is on the violet head, which ends 66 below the upper edge. */
const rules: N[] = [
  rc(0, 4, 330, 403, 28, '#c9d1f2'),
  rc(0, 0, 330, 402, 28, C.white),
  sh('M0 66V28Q0 0 28 0H302Q330 0 330 28V66Q165 82 0 66Z', shade(C.lilac, 0.25)),
  sh('M0 62V28Q0 0 28 0H302Q330 0 330 28V62Q165 78 0 62Z', C.lilac),
  put(38, 40, trophy, 0.95, -10),
  put(292, 40, trophy, 0.95, 10),
  spark(66, 16, 5, C.white),
  spark(266, 16, 6, C.yellow),
];

/**
 * The medals are about 25 by 30, so pictures of 28 by 32 leave just a narrow margin. The same
 * medals also appear, at other scales, on the chests and the podium, so a change to `medal` shows
 * in all three.
 */
export const challengeBoardPictures = {
  rank1: {w: 28, h: 32, kids: [put(14, 16, medal(1))]},
  rank2: {w: 28, h: 32, kids: [put(14, 16, medal(2))]},
  rank3: {w: 28, h: 32, kids: [put(14, 16, medal(3))]},
  reward1: chest(1),
  reward2: chest(2),
  reward3: chest(3),
  rank_podium: {w: 200, h: 102, kids: podium},
  rank_bg: {w: 300, h: 398, kids: stage},
  board_fans_left: fans('red', 'green'),
  board_fans_right: fans('blue', 'orange'),
  introduction_pop: {w: 330, h: 407, kids: rules},
} satisfies Record<string, Picture>;
