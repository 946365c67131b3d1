// The catalogue of games, the guide to coins, and the popup of a new mode.
import {cast, hand, type Who} from '../cast';
import {magnifier, pencil, put, stopwatch, hand as watchHand, trophy} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {btn, coin, glyph, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * Composes larger scenes from shared figures, props and signs, each shifted and scaled into its
 * picture's own coordinates. Lists run from back to front, so the order of the shapes decides what
 * hides what. Props such as the book or the bolt are drawn around (0, 0), which lets one drawing
 * be moved, scaled and turned wherever it is needed. Figures are placed by their feet: (60, 181)
 * in a figure's own units is moved to the wanted point after scaling.
 */
const standing = (x: number, y: number, size: number, kids: N[]) => put(x - 60 * size, y - 181 * size, kids, size);

const flame: Picture = {
  w: 11,
  h: 14,
  kids: [
    sh(
      'M5.6 0.4C6.4 3 10.6 5 10.6 9C10.6 12 8.4 13.8 5.5 13.8C2.6 13.8 0.4 12 0.4 9C0.4 7 1.6 5.8 2.4 4.4C3 5.4 3.4 6 4 6.4C4.8 4.8 4.6 2.4 5.6 0.4Z',
      C.red,
    ),
    sh(
      'M5.8 6.6C6.4 8 8.2 8.8 8.2 10.8C8.2 12.4 7 13.4 5.5 13.4C4 13.4 2.8 12.4 2.8 10.8C2.8 9.8 3.4 9.2 3.8 8.6C4.6 9.4 5.4 8.4 5.8 6.6Z',
      C.yellow,
    ),
  ],
};

/** A beam from a lamp at the upper edge. */
const beam = (x: number, to: number, colour: string): N[] => [
  sh(`M${x - 5} 8L${to - 34} 140H${to + 34}L${x + 5} 8Z`, colour, {o: 0.2}),
  rc(x - 9, 0, 18, 11, 5, C.mist),
  el(x, 11, 7, 3, colour),
];
/**
 * Centred near (0, 0), because the arena draws it twice: a wider dark copy at y = 81, then a
 * yellow one at 78 that leaves the dark rim showing below.
 */
const bolt = 'M6 -26L-14 4H-2L-8 26L14 -6H2Z';
/**
 * The beams come first so that the stage and the players stand in front of them. The defaults in
 * the `map` call only satisfy the type of the rows, since each row gives three numbers.
 */
const arena: Picture = {
  w: 345,
  h: 164,
  kids: [
    ...beam(64, 96, C.blue),
    ...beam(281, 249, C.yellow),
    ...beam(172, 172, C.white),
    ...[
      [20, 60, 4],
      [40, 104, 3],
      [128, 34, 4],
      [222, 30, 5],
      [322, 62, 4],
      [304, 110, 3],
    ].map(([x = 0, y = 0, size = 0]) => spark(x, y, size, C.mist)),
    el(172.5, 145, 150, 19, shade(C.violet, 0.5)),
    el(172.5, 140, 150, 18, C.violet),
    el(172.5, 138, 128, 13, C.lilac),
    standing(98, 141, 0.64, [cast('blue', 'joy', 40, 118, 6)]),
    standing(247, 141, 0.64, [cast('orange', 'joy', 118, 40, -6)]),
    g(0, 0, [sh(bolt, '#e39a0e', {s: '#e39a0e', w: 7})], {x0: 172.5, y0: 81}),
    g(0, 0, [sh(bolt, C.yellow, {s: C.yellow, w: 5})], {x0: 172.5, y0: 78}),
  ],
};

/**
 * One value for both the raised arm and the place of the held thing; if they differed, the thing
 * would leave the paw.
 */
const RAISED = 140;
/** Shows what a category of games is about. */
function host(who: Who, holds: N[]): Picture {
  // The point is in the figure's own units, so the held thing goes inside the same shifted group
  // as the figure. It is drawn after the figure and therefore lies over the paw.
  const {x, y} = hand(RAISED);
  return {w: 156, h: 200, kids: [put(34, 12, [cast(who, 'joy', RAISED, 30, 5), put(x - 12, y - 12, holds, 1.1, -8)])]};
}
const shapes: N[] = [
  rc(-20, -8, 24, 26, 5, shade(C.sky)),
  rc(-20, -10, 24, 25, 5, C.sky),
  sh('M2 16L14 -8L26 16Z', shade(C.yellow), {s: shade(C.yellow), w: 4}),
  sh('M2 14L14 -10L26 14Z', C.yellow, {s: C.yellow, w: 4}),
  el(-2, -20, 12, 12, shade(C.red)),
  el(-2, -21.5, 12, 11.5, C.red),
];

/** Hills of a coin meadow in a corner of the page. */
const corner = (isRight: boolean): Picture => {
  // Laid out for the left corner. The two large ellipses have their centres near the corner
  // itself, so much of them falls outside the box.
  const kids = [
    el(6, 0, 104, 74, C.lilac, {o: 0.55}),
    el(0, -6, 74, 56, C.mist, {o: 0.35}),
    ...coin(86, 58, 9),
    star(34, 66, 5, C.yellow),
    spark(104, 20, 6, C.white),
  ];
  // Mirrors about x = 60, half the width of 120, so the coin at 86 lands at 34.
  return {w: 120, h: 90, kids: isRight ? [g(0, 0, kids, {flip: 60})] : kids};
};

const purse = (): Picture => {
  // Rows are x, y and size. The first six mirror each other about the middle, 167.5: 52 and 283
  // add up to 335. `as const` fixes the length of the rows, so the parts are plain numbers when
  // taken out.
  const place = [
    [52, 112, 15],
    [84, 126, 17],
    [116, 118, 14],
    [219, 118, 14],
    [251, 126, 17],
    [283, 112, 15],
    [70, 66, 11],
    [266, 66, 11],
    [300, 44, 8],
  ] as const;
  // Coins precede the rabbit so that it stands before them. The ribbon follows because the feet
  // are at y = 156 and its band, which starts at 132, has to cover them.
  return {
    w: 335,
    h: 190,
    kids: [
      rc(12, 38, 311, 130, 28, C.yellowEdge),
      rc(12, 34, 311, 130, 28, C.yellow),
      el(167.5, 100, 92, 66, '#fff3b0', {o: 0.7}),
      spark(40, 60, 7, C.white),
      spark(296, 82, 6, C.white),
      star(118, 56, 6, C.white),
      star(220, 58, 5, C.white),
      ...place.flatMap(([x, y, size]) => coin(x, y, size)),
      standing(167.5, 156, 0.78, [cast('rabbit', 'joy', 128, 128, 4)]),
      // The page writes its title on the ribbon.
      sh('M6 140L34 134V176L6 182L16 161Z', shade(C.violet, 0.4)),
      sh('M329 140L301 134V176L329 182L319 161Z', shade(C.violet, 0.4)),
      rc(26, 136, 283, 46, 14, shade(C.violet)),
      rc(26, 132, 283, 46, 14, C.violet),
      rc(42, 136, 251, 3, 1.5, C.white, {o: 0.35}),
    ],
  };
};

/**
 * The darker copy sits 4 lower and ends at 64, exactly the height of the picture. `kids` use the
 * tile's coordinates and come last, over the pale spot.
 */
const tile = (colour: string, kids: N[]): Picture => ({
  w: 64,
  h: 64,
  kids: [
    rc(0, 4, 64, 60, 18, shade(colour)),
    rc(0, 0, 64, 60, 18, colour),
    el(32, 30, 23, 21, C.white, {o: 0.22}),
    ...kids,
  ],
});
const openBook: N[] = [
  sh('M0 -10C-7 -15 -16 -16 -23 -14V12C-16 10 -7 11 0 16C7 11 16 10 23 12V-14C16 -16 7 -15 0 -10Z', shade(C.violet)),
  sh('M0 -12C-7 -17 -15 -18 -21 -16V8C-15 7 -7 8 0 12C7 8 15 7 21 8V-16C15 -18 7 -17 0 -12Z', C.white),
  ln('M0 -11V11', C.line, 2),
  ln('M-15 -9Q-10 -9 -6 -7M-15 -2Q-10 -2 -6 0M15 -9Q10 -9 6 -7M15 -2Q10 -2 6 0', C.sky, 2.4),
];

/**
 * The type size stays 20 whatever the words are, so a new text must be short enough for a button
 * 150 wide.
 */
const confirm = (words: string): Picture => ({
  w: 150,
  h: 55,
  kids: [...btn(150, 55, C.yellow), letter(words, 75, 33, 20, C.ink)],
});

/**
 * Nested `put` calls apply from the inside out: in `gold_oral` the hand turns by 50 around the
 * watch's centre, and then the watch and hand shrink together to 0.82.
 */
export const gameListPictures = {
  game_hot: flame,
  game_host_1: host('red', [...stopwatch, ...watchHand]),
  game_host_2: host('blue', magnifier),
  game_host_3: host('green', shapes),
  game_arena: arena,
  confirm_button_zh: confirm('知道了'),
  confirm_button_en: confirm('Got it'),
  gold_doduva1: corner(false),
  gold_doduva2: corner(true),
  gold_reward: purse(),
  gold_exercise: tile(C.sky, [put(31, 31, openBook), put(45, 40, pencil, 0.62, 24)]),
  gold_game: tile(C.teal, [
    glyph('puzzle', 32.5, 33, 44, shade(C.orange)),
    glyph('puzzle', 32.5, 30.5, 44, mix(C.yellow, C.white, 0.25)),
  ]),
  gold_oral: tile(C.lilac, [put(32, 35, [...stopwatch, put(0, 0, watchHand, 1, 50)], 0.82)]),
  gold_challenge: tile(C.orange, [put(32, 31, trophy, 1.06)]),
  gold_register: tile(C.pink, [
    glyph('user', 32, 32.5, 42, shade(C.pink)),
    glyph('user', 32, 30, 42, C.white),
    ...[el(47, 44, 9.5, 9.5, shade(C.green)), el(47, 43, 9.5, 9.5, C.green), glyph('plus', 47, 43, 13, C.white)],
  ]),
} satisfies Record<string, Picture>;
