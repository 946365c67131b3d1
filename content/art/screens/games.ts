// How the catalogue shows each game: a card, a wide card, and the preview over the game's page. The same scene in the
// middle of each, on the game's own ground. Low cards show the middle 96 units only.
import {drawPile} from '../../questions/makers/geometry/blocks';
import {thingAt} from '../../questions/groups';
import {thingNamed} from '../../questions/things';
import {cast, head, type Mood, type Who} from '../cast';
import {drawGround, type Skin} from '../grounds';
import {magnifier, put, stopwatch, trophy, hand as watchHand} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {greenMelon, kingMelon} from '../melons';
import {coin, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * Draws each game's scene once around (0, 0) and reuses it in three picture sizes. Scenes are
 * functions, run when `gamePictures` or `gameScene` asks for them, and they share helpers for
 * text, heads, cards and other props. The small card puts heads behind the scene; the two wider
 * pictures put whole friends at the sides instead and may add a prop between them. The tables
 * typed with `Record<Skin, …>` must cover every game, while the partial ones may leave a game out
 * and then add nothing. Shapes are painted in list order.
 */
const write = (words: string, x: number, y: number, size: number, colour: string = C.ink) =>
  letter(words, x, y + size * 0.35, size, colour);
const thing = (name: string, x: number, y: number, size = 30) => thingAt(thingNamed(name).draw, x, y, size);
/**
 * Puts the point (60, 57) of the head on (x, y). For x = -14 and size 0.62 the shift is -14 - 37.2
 * = -51.2.
 */
const face = (who: Who, x: number, y: number, size: number, mood: Mood = 'happy', tilt = 0) =>
  g(0, 0, [head(who, mood, tilt)], {x0: x - 60 * size, y0: y - 57 * size, sc: size});
/** With the feet on (x, y). */
const friend = (who: Who, x: number, y: number, size: number, mood: Mood = 'joy', left = 22, right = 150) =>
  g(0, 0, [cast(who, mood, left, right, 4)], {x0: x - 60 * size, y0: y - 181 * size, sc: size});
/**
 * Centred on (x, y), with all parts in proportion to `size`. For size 40 the darker copy lies 4
 * lower and the sign is 24.8 high.
 */
const card = (words: string, x: number, y: number, size: number, colour: string): N[] => [
  rc(x - size / 2, y - size / 2 + size * 0.1, size, size, size * 0.24, shade(colour)),
  rc(x - size / 2, y - size / 2, size, size, size * 0.24, colour),
  write(words, x, y, size * 0.62, C.white),
];
/**
 * The text size equals the radius, so a larger bubble also shows a larger number. The paler inner
 * disc leaves a rim of 14% of the radius.
 */
export const bubble = (words: string, x: number, y: number, radius: number, colour: string): N[] => [
  el(x, y, radius, radius, mix(colour, C.white, 0.2)),
  el(x, y, radius * 0.86, radius * 0.86, mix(colour, C.white, 0.45)),
  el(x - radius * 0.4, y - radius * 0.45, radius * 0.22, radius * 0.15, C.white, {o: 0.9}),
  write(words, x, y, radius, C.ink),
];
/**
 * `load` is painted first, so whatever reaches below y = 6 disappears behind the body. Its shapes
 * use the scene's coordinates, not the wagon's, and must be moved along with `x`.
 */
const wagon = (x: number, colour: string, load: N[]): N[] => [
  ...load,
  rc(x - 15, 8, 30, 18, 4, shade(colour)),
  rc(x - 15, 6, 30, 17, 4, colour),
  ...[-8, 8].flatMap(side => [el(x + side, 27, 5.5, 5.5, C.ink), el(x + side, 27, 2, 2, C.white)]),
];
/**
 * Each mark is drawn at twelve o'clock and turned about the centre by 30 degrees a step, with
 * longer marks at 0, 3, 6 and 9. The long hand points straight up and the short one about 119
 * degrees round, which reads four o'clock.
 */
const clockFace = (x: number, y: number, radius: number): N[] => [
  el(x, y + 2, radius, radius, shade(C.amber)),
  el(x, y, radius, radius, C.amber),
  el(x, y, radius * 0.8, radius * 0.8, C.white),
  ...Array.from({length: 12}, (_, i) =>
    g(x, y, [rc(x - 1, y - radius * 0.74, 2, i % 3 ? 3 : 6, 1, C.mute)], {rot: i * 30}),
  ),
  ln(`M${x} ${y}V${y - radius * 0.56}M${x} ${y}L${x + radius * 0.36} ${y + radius * 0.2}`, C.ink, 3.4),
  el(x, y, 3, 3, C.red),
];
/**
 * The right head is placed at -44 like the left one and then mirrored about x = 0. It lands at 44
 * with its tilt reversed, so the two face each other as a pair.
 */
const versus = (left: Who, right: Who): N[] => [
  face(left, -44, 2, 0.62, 'joy', 6),
  g(0, 0, [face(right, -44, 2, 0.62, 'joy', 6)], {flip: 0}),
];

/** The players as heads, for the card. Wider pictures show the whole players at their sides. */
const players: Partial<Record<Skin, () => N[]>> = {
  sum_race: () => [face('red', 34, 8, 0.56, 'happy', -6), face('rabbit', -14, 6, 0.62, 'joy', 8)],
  odd_one: () => [face('blue', 50, -12, 0.48, 'joy')],
  clock_tower: () => [face('rabbit', 52, 26, 0.36, 'joy'), face('blue', -52, 26, 0.36)],
  // The heads stand at -44 and 44, which leaves the middle free for the scene's cards, 28 wide.
  duel_sums: () => versus('rabbit', 'red'),
  duel_pile: () => versus('rabbit', 'blue'),
};

/** Shown in place of the heads, in the pictures with whole players. */
const between: Partial<Record<Skin, () => N[]>> = {
  sum_race: () => [put(2, 8, trophy, 1.6)],
  // Melons at either side of the large one take the places of the heads, since the whole players
  // stand further out.
  duel_pile: () => [-34, 34].map(x => put(x, 22, greenMelon, 0.8)),
};

/** The scene of each game, by its key, around (0, 0), 150 units wide and 90 high. */
const scenes: Record<Skin, () => N[]> = {
  // The two numbers add up to ten, and the bubble of the larger number has the larger radius.
  make_ten: () => [
    ...bubble('3', -34, 4, 29, C.pink),
    ...bubble('7', 26, -4, 35, C.yellow),
    thing('fish', 62, 26, 34),
    ...[
      [-64, -26, 6],
      [-8, -34, 5],
      [66, -30, 7],
    ].map(([x, y, size]) => el(x!, y!, size!, size!, C.white, {o: 0.6})),
  ],
  // Posts stand 34 apart. The first three get i + 4, so 4, 5 and 6; the fourth gets the question
  // card, where 7 would follow.
  line_hop: () => [
    ln('M-66 30H66', C.white, 6),
    ...[-52, -18, 16, 50].flatMap((x, i) => [
      rc(x - 2, 22, 4, 15, 2, C.white),
      ...(i === 3 ? card('?', x, 8, 26, C.red) : [write(String(i + 4), x, 8, 20)]),
    ]),
    ln('M-52 -8Q-35 -36 -18 -10', C.white, 4),
    ln('M-18 -10Q-1 -38 14 -16', C.white, 4),
    face('green', 18, -18, 0.5, 'joy', 8),
  ],
  coin_abroad: () => [
    rc(-56, -20, 112, 62, 5, '#fff3dc'),
    ...Array.from({length: 7}, (_, i) => {
      // Seven stripes of 18 run from -63 to 63. An even index is red, so the awning begins and
      // ends in red.
      const x = -63 + i * 18;
      const colour = i % 2 ? C.white : C.red;
      return sh(`M${x} -38H${x + 18}V-16Q${x + 9} -4 ${x} -16Z`, colour);
    }),
    rc(-60, 24, 120, 20, 4, '#c97a4a'),
    rc(-60, 22, 120, 6, 3, '#e09a66'),
    ...coin(-32, 10, 13),
    ...coin(-8, 13, 10),
    face('orange', 28, 6, 0.36, 'joy'),
  ],
  sum_race: () => [
    ln('M-70 -12H-54M-74 4H-52M-70 20H-54', C.white, 5),
    put(-56, -20, [...stopwatch, g(0, 0, watchHand, {rot: 40})], 0.62),
    rc(24, -46, 50, 25, 8, C.white),
    write('7+5', 49, -34, 19),
  ],
  // Three rows of four flowers make a 3 × 4 product. The bed ends at x = 28, just where the card,
  // 40 wide around 48, begins.
  times_garden: () => [
    rc(-73, -43, 101, 86, 12, '#a8693f'),
    rc(-73, -45, 101, 84, 12, '#c08552'),
    ...[0, 1, 2].flatMap(line => [0, 1, 2, 3].map(i => thing('flower', -58 + i * 24, -26 + line * 25, 25))),
    ...card('×', 48, 0, 40, C.green),
  ],
  // Three plates with two strawberries each show 6 ÷ 3 = 2.
  fair_share: () => [
    ...[-46, 0, 46].flatMap(x => [
      el(x, 18, 23, 17, shade('#dfe9f5')),
      el(x, 15, 23, 17, C.white),
      thing('strawberry', x - 8, 12, 20),
      thing('strawberry', x + 8, 14, 20),
    ]),
    ...card('÷', 0, -25, 32, C.green),
  ],
  // The second duck comes after the magnifier, which would otherwise cover it.
  odd_one: () => [
    ...[
      [-52, -20],
      [-14, -20],
      [-52, 20],
    ].map(([x, y]) => thing('apple', x!, y!, 34)),
    thing('duck', -14, 20, 34),
    put(4, 26, magnifier, 1.5),
    thing('duck', 1, 23, 30),
  ],
  // The coupling line is drawn before the wagons, so their bodies hide it except in the gaps. The
  // wagons alternate blue, yellow, blue.
  pattern_train: () => [
    rc(34, -10, 38, 34, 7, shade(C.red)),
    rc(34, -12, 38, 34, 7, C.red),
    rc(58, -30, 9, 20, 3, C.ink),
    rc(38, -6, 14, 13, 3, '#fff3c4'),
    el(64, -38, 7, 6, C.white),
    el(54, -44, 5, 4, C.white),
    ...[44, 62].flatMap(x => [el(x, 26, 7, 7, C.ink), el(x, 26, 2.6, 2.6, C.white)]),
    ln('M-62 20H36', C.mute, 4),
    ...wagon(16, C.sky, [el(16, -4, 11, 11, C.green)]),
    ...wagon(-20, C.yellow, [rc(-30, -14, 20, 20, 4, C.violet)]),
    ...wagon(-56, C.sky, [write('?', -56, -8, 28, C.red)]),
  ],
  square_house: () => [
    sh('M-48 -16L0 -46L48 -16Z', C.red, {s: C.red, w: 7}),
    rc(-40, -16, 80, 62, 6, '#fff3dc'),
    ...['1', '2', '3', '4', '', '1'].flatMap((words, i) => {
      // Turns the index into a column and a row of a grid three wide: i = 4 gives column 1 and row
      // 1, so (0, 27).
      const [x, y] = [-24 + (i % 3) * 24, 3 + Math.floor(i / 3) * 24];
      return [
        rc(x - 10, y - 10, 20, 20, 5, words ? C.sky : '#ffe27a'),
        ...(words ? [write(words, x, y, 15, C.white)] : [write('?', x, y, 15, C.red)]),
      ];
    }),
  ],
  nim: () => [
    ...[-42, 42].map(x => put(x, 22, greenMelon, 0.86)),
    ...[-20, 20].map(x => put(x, 26, greenMelon, 0.8)),
    put(0, -2, kingMelon, 1),
  ],
  cube_puzzle: () => drawPile({back: [3, 2, 1], front: [1, 1, 0]}, {x: -62, y: -46, w: 124, h: 92}, C.sky, 40),
  // Side 1 puts the stars above the line and side -1 puts them at the same distances below it, at
  // half opacity. Only the positions change sign; the stars themselves are not turned over.
  reflection_of_galaxy: () => [
    rc(-70, -1.5, 140, 3, 1.5, C.white, {o: 0.8}),
    ...[1, -1].map(side =>
      g(
        0,
        0,
        [
          star(0, side * -24, 15, C.yellow),
          ...[-5, 5].map(x => el(x, side * -24, 1.8, 2.2, C.ink)),
          star(-42, side * -16, 8, C.pink),
          star(44, side * -20, 9, C.cyan),
        ],
        side < 0 ? {o: 0.5} : {},
      ),
    ),
  ],
  // The faces come last so that they lie over the roofs and walls. Each row is the point midway
  // between the eyes, from which the mouth is also measured.
  shape_town: () => [
    rc(-62, -4, 38, 44, 5, C.yellow),
    sh('M-68 -6L-43 -36L-18 -6Z', C.red, {s: C.red, w: 5}),
    el(0, 14, 26, 26, C.sky),
    rc(30, -26, 32, 66, 6, C.pink),
    el(46, -28, 16, 14, C.violet),
    ...[
      [-43, 14],
      [0, 12],
      [46, 2],
    ].flatMap(([x, y]) => [
      el(x! - 7, y!, 2.8, 3.6, C.ink),
      el(x! + 7, y!, 2.8, 3.6, C.ink),
      ln(`M${x! - 5} ${y! + 9}Q${x} ${y! + 14} ${x! + 5} ${y! + 9}`, C.ink, 2.4),
    ]),
  ],
  angle_dance: () => [
    sh('M0 -8L-42 -34Q0 -68 42 -34Z', C.yellow, {o: 0.85}),
    friend('orange', 0, 46, 0.48, 'joy', 128, 128),
    ...[-56, 56].map((x, i) => spark(x, -6 + i * 14, 11, C.white)),
  ],
  clock_tower: () => [
    rc(-30, -16, 60, 62, 4, '#f2a36f'),
    rc(-36, -20, 72, 9, 4, '#d97f50'),
    sh('M-32 -20L0 -46L32 -20Z', C.violet, {s: C.violet, w: 6}),
    ...clockFace(0, 12, 27),
  ],
  duel_sums: () => [...card('+', 0, -20, 28, C.violet), ...card('−', 0, 18, 28, C.amber)],
  duel_signs: () => [
    // A mouth that opens to the larger number.
    ln('M20 -23L-22 3L20 29', shade(C.green, 0.35), 17),
    ln('M20 -26L-22 0L20 26', C.green, 17),
    ...[7, 16].flatMap(x =>
      [-1, 1].map(side => {
        // Finds the inner edge of the jaw. The jaw's line rises by about 0.62 per unit from its
        // corner at x = -22, and 9.5 takes off a little less than half its thickness, so the teeth
        // are rooted in the green. At 7 this gives 0.62 × 29 - 9.5 = 8.48, and `side` mirrors it
        // for the other jaw.
        const gum = (at: number) => side * (0.62 * (at + 22) - 9.5);
        return sh(`M${x} ${gum(x)}L${x + 8} ${gum(x + 8)}L${x + 5} ${gum(x + 4) - side * 8}Z`, C.white);
      }),
    ),
    el(4, -31, 9, 9, C.green),
    el(4, -32, 6.4, 6.8, C.white),
    el(6, -31, 3.2, 3.8, C.ink),
    ...card('3', -54, 4, 32, C.sky),
    ...card('9', 52, 0, 44, C.red),
  ],
  duel_pile: () => [put(0, 14, kingMelon, 0.96)],
};

/** The scene without its ground. */
export const gameScene = (key: Skin) => [...(players[key]?.() ?? []), ...scenes[key]()];

/**
 * The halved width and height are doubled again by the scale, so the ground still fills the
 * picture: 165 asks for 82.5.
 */
const sized = (key: Skin, w: number, h: number, kids: N[]): Picture => ({
  w,
  h,
  // Drawn at half the size, so that things in it are as large as the scene's.
  kids: [g(0, 0, drawGround(key, w / 2, h / 2), {sc: 2}), ...kids],
});
/** The friend beside the rabbit. */
const guests: Record<Skin, Who> = {
  make_ten: 'green',
  line_hop: 'red',
  coin_abroad: 'blue',
  sum_race: 'red',
  times_garden: 'green',
  fair_share: 'orange',
  odd_one: 'blue',
  pattern_train: 'orange',
  square_house: 'green',
  nim: 'red',
  cube_puzzle: 'blue',
  reflection_of_galaxy: 'orange',
  shape_town: 'green',
  angle_dance: 'red',
  clock_tower: 'blue',
  duel_sums: 'red',
  duel_signs: 'orange',
  duel_pile: 'blue',
};
/**
 * The raised arms are swapped between the two, 150 and 22 against the defaults 22 and 150, so the
 * poses mirror each other.
 */
const pair = (w: number, foot: number, size: number, guest: Who) => [
  friend('rabbit', 46, foot, size, 'joy', 150, 22),
  friend(guest, w - 44, foot, size),
];

/** By file name. */
export const gamePictures = (): Record<string, Picture> =>
  Object.fromEntries(
    (Object.keys(scenes) as Skin[]).flatMap(key => {
      // The full `Record` of guests means this lookup has a value for each key of `scenes`.
      const guest = guests[key];
      // Uses `between` rather than `players`, or the same friends would appear both as heads and
      // as whole figures. The preview enlarges this to 1.35, so a scene 150 wide takes up 202.5 of
      // its 325 units.
      const wide = [...(between[key]?.() ?? []), ...scenes[key]()];
      return [
        [`g_${key}`, sized(key, 165, 121, [put(82.5, 60.5, gameScene(key))])],
        [`gb_${key}`, sized(key, 345, 121, [...pair(345, 116, 0.56, guest), put(172.5, 60.5, wide)])],
        [`gp_${key}`, sized(key, 325, 182, [...pair(325, 178, 0.6, guest), put(162.5, 88, wide, 1.35)])],
      ];
    }),
  );
