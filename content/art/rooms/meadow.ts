// A room like a garden: leaves, flowers and a blue sky.
import {range} from 'es-toolkit';
import {C, el, g, ln, mix, rc, round, sh, shade, type N} from '../kit';
import {cloud} from '../parts';
import {bush, flower, SKY, sun, tree} from '../scenes';
import {both, floorShadow, places, tint, WOOD} from './shared';

/**
 * Each place is a pair of width and height. The rectangles follow these constants, but the hills'
 * curves are written out for 375 by 205, so a change of the wall's place means redrawing them.
 */
const [WALL_W, WALL_H] = places.wall;
const [FLOOR_W, FLOOR_H] = places.floor;
/**
 * The same green as the leaves in scenes, where the constant isn't exported.
 */
const LEAF = '#35b877';

/**
 * Draws one petal straight above the centre and turns it about the centre in steps of 72 degrees.
 * A petal reaches 0.62 + 0.58 = 1.2 times `size`, so size 5 makes a flower 6 units in radius:
 * leave room for that. The middle comes last and hides the petals' inner ends. It is white only if
 * `colour` is exactly C.yellow, as a yellow middle would vanish there.
 */
const petals = (x: number, y: number, size: number, colour: string): N[] => [
  ...[0, 72, 144, 216, 288].map(rot =>
    g(x, y, [el(x, round(y - size * 0.62), size * 0.5, size * 0.58, colour)], {rot}),
  ),
  el(x, y, size * 0.4, size * 0.4, colour === C.yellow ? C.white : C.yellow),
];

/**
 * Painted from back to front. Every hill closes along the lower edge, so a nearer one covers the
 * foot of the one behind it. The tree and the bush stand on the second hill and must follow it, or
 * it would hide them. The sun's halo is 62 * 0.62 = 38.4 wide on each side and ends at 374.4, just
 * inside the wall.
 */
export const meadowWall = (): N[] => [
  rc(0, 0, WALL_W, WALL_H, 0, mix(SKY, C.white, 0.25)),
  rc(0, 78, WALL_W, WALL_H - 78, 0, mix(SKY, C.white, 0.42)),
  g(0, 0, [sun(0, 0, 0.62)], {x0: 336, y0: 30}),
  cloud(168, 34, 0.62),
  cloud(28, 60, 0.5),
  cloud(232, 92, 0.4),
  sh('M0 150Q70 104 150 140Q230 100 300 132Q345 120 375 136V205H0Z', '#b5ecb4'),
  sh('M0 172Q90 138 190 166Q290 138 375 164V205H0Z', '#9be3a0'),
  tree(120, 168, 0.6),
  bush(148, 172, 0.5),
  sh('M0 190Q100 176 200 188Q300 176 375 188V205H0Z', '#86da8f'),
];

/**
 * The two darker bands run down to the floor's lower edge, so each covers what lies below its
 * curve. Tufts and flowers follow, as the bands would hide them.
 */
export const grass = (): N[] => [
  rc(0, 0, FLOOR_W, FLOOR_H, 0, '#86da8f'),
  sh(`M0 30Q120 14 240 30Q320 40 375 26V${FLOOR_H}H0Z`, '#7ad384'),
  sh(`M0 68Q100 52 210 68Q310 82 375 64V${FLOOR_H}H0Z`, '#6ccb79'),
  ...range(17).map(i => {
    // Steps of 61 wrap round at the floor's width. On a floor 375 wide, i = 5 gives 319 and i = 6
    // gives 380, which becomes 5. All 17 tufts get different places there, without random numbers,
    // so the drawing is the same each time.
    const x = round((i * 61 + 14) % FLOOR_W);
    // Lies between 12 and 91. The tallest blade rises 8 above this point, so no tuft sticks out
    // over the floor's upper edge.
    const y = round(12 + ((i * 37) % 80));
    // Three blades, 5, 8 and 6 units tall, in a single path. They meet near the point x, y, which
    // is the tuft's foot.
    return ln(
      `M${x - 4} ${y - 5}Q${x - 2} ${y - 2} ${x - 1.5} ${y}M${x} ${y - 8}V${y}M${x + 5} ${y - 6}Q${x + 2} ${y - 3} ${x + 1.5} ${y}`,
      '#4fb565',
      1.7,
    );
  }),
  flower(70, 12, 0.62, C.white),
  flower(348, 50, 0.8, C.pink),
  flower(306, 84, 0.8, C.white),
  flower(112, 78, 0.75, C.yellow),
  flower(14, 38, 0.75, C.pink),
];

/** An arch with climbing leaves and a box of flowers. */
export const gardenWindow = (): N[] => [
  sh('M9 76V40Q9 3 46 3Q83 3 83 40V76Z', WOOD),
  sh('M15 70V40Q15 9 46 9Q77 9 77 40V70Z', SKY),
  cloud(34, 32, 0.28),
  el(62, 24, 6.5, 6.5, C.yellow),
  sh('M15 56Q32 44 48 54Q64 46 77 53V70H15Z', '#8fe3a3'),
  ln('M46 9V70M15 42H77', WOOD, 3.2),
  ...both(92, [
    ln('M10 70Q4 52 9 36Q10 20 22 10', LEAF, 2.4),
    ...[
      [6, 58, -50],
      [11, 47, 40],
      [5, 36, -40],
      [13, 26, 45],
      [17, 13, -30],
    ].map(([x, y, rot]) => g(x!, y!, [el(x!, y!, 3.6, 6, '#4ccf8b')], {rot})),
    ...petals(9, 41, 5, C.pink),
  ]),
  rc(8, 69, 76, 14, 5, shade('#d98b62')),
  rc(8, 68, 76, 12, 5, '#d98b62'),
  ...[16, 31, 46, 61, 76].flatMap((x, i) => [
    el(x, 68, 8, 4.5, LEAF),
    ...petals(x, 63.5, 5.6, [C.red, C.yellow, C.white, C.yellow, C.red][i]!),
  ]),
];

/**
 * The rows mix numbers with colours, so their items have a union type; `Number` and `String` only
 * narrow it and change no value. All stems end at 34, 42. The vase begins at 38 and is drawn last,
 * so it hides where they meet.
 */
export const flowerPainting = (): N[] => [
  ln('M22 9L34 2L46 9', C.mute, 1.4),
  rc(3, 9, 62, 47, 8, shade(LEAF)),
  rc(3, 8, 62, 45, 8, '#4ccf8b'),
  rc(8, 13, 52, 35, 4, '#fff8dc'),
  ...[
    [21, 28, C.red],
    [34, 23, C.violet],
    [47, 28, C.amber],
  ].flatMap(([x, y, colour]) => [
    ln(`M${x} ${y}Q${x} 38 34 42`, LEAF, 1.8),
    ...petals(Number(x), Number(y), 6, String(colour)),
  ]),
  sh('M28 38H40L38 47H30Z', C.sky, {s: C.sky, w: 1.5}),
];

/** A carpet in the shape of a daisy. */
export const flowerCarpet = (colour: string): N[] => {
  // Called twice below: first 3 units lower in a darker colour, then in place, so that a dark rim
  // shows under the leaves like the carpet's thickness.
  const leaves = (shift: number, paint: string) =>
    range(12).map(i => {
      // Twelve steps of 30 degrees make one full turn.
      const turn = (i * Math.PI) / 6;
      // The leaves' centres lie on a flat ellipse, 70 by 20, because the carpet is seen at a
      // slant. The first leaf ends at 95 + 70 + 23 = 188 and the opposite one at 2, so the carpet
      // is even about x = 95.
      return el(round(95 + 70 * Math.cos(turn)), round(31 + shift + 20 * Math.sin(turn)), 23, 9.5, paint);
    });
  return [
    ...leaves(3, shade(colour, 0.28)),
    ...leaves(0, colour),
    el(95, 31, 66, 20, colour),
    el(95, 31, 44, 13.5, C.yellow),
    el(95, 30, 36, 10, '#ffe477'),
  ];
};

/** Shelves in a hollow tree. */
export const treeCupboard = (): N[] => {
  const bark = '#b97b4b';
  // The crown comes after the trunk and hides its straight top at 40. The boards overlap the lower
  // edges of the dark hollows. Things on the upper board must end at 70, where it begins: the
  // books with 57 + 13, 54 + 16 and 58 + 12, the ball with 65 + 5. The pot ends at 101 for the
  // same reason.
  return [
    floorShadow(48, 114, 44),
    sh('M14 114Q20 106 20 92V40H76V92Q76 106 82 114Q66 112 60 116H36Q30 112 14 114Z', shade(bark, 0.3)),
    sh('M15 112Q22 104 22 92V40H74V92Q74 104 81 112Q66 109 59 113H37Q30 109 15 112Z', bark),
    el(22, 30, 20, 17, LEAF),
    el(74, 30, 20, 17, LEAF),
    el(48, 23, 30, 21, LEAF),
    el(47, 20, 26, 17, '#4ccf8b'),
    el(22, 27, 15, 12, '#4ccf8b'),
    el(75, 27, 14, 11, '#4ccf8b'),
    ...[
      [20, 24],
      [40, 12],
      [60, 24],
      [78, 32],
    ].flatMap(([x, y]) => [el(x!, y! + 0.8, 3.8, 3.8, shade(C.red)), el(x!, y!, 3.8, 3.8, C.red)]),
    rc(29, 46, 38, 26, 10, '#7a4a2c'),
    rc(29, 78, 38, 25, 8, '#7a4a2c'),
    rc(27, 70, 42, 4.5, 2.2, WOOD),
    rc(27, 101, 42, 4.5, 2.2, WOOD),
    rc(34, 57, 5.5, 13, 1.2, C.sky),
    rc(40, 54, 5.5, 16, 1.2, C.yellow),
    rc(46, 58, 5.5, 12, 1.2, C.pink),
    el(59, 65, 5, 5, C.amber),
    sh('M38 92H52L50 101H40Z', C.red),
    ln('M45 92V87', LEAF, 1.8),
    ...petals(45, 84, 5, C.white),
  ];
};

/** A toadstool with a soft seat. */
export const toadstoolSofa = (): N[] => [
  floorShadow(62, 100, 54),
  sh('M10 54C10 20 34 4 62 4C90 4 114 20 114 54Q114 66 102 66H22Q10 66 10 54Z', shade(C.red)),
  sh('M10 50C10 18 34 3 62 3C90 3 114 18 114 50Q114 60 102 60H22Q10 60 10 50Z', C.red),
  ...[
    [32, 30, 7],
    [58, 17, 8],
    [86, 26, 7.5],
    [102, 46, 5],
    [20, 49, 4.5],
  ].map(([x, y, r]) => el(x!, y!, r!, r! * 0.9, C.white)),
  ...both(124, [rc(20, 88, 11, 13, 4, shade('#fff0d6', 0.4))]),
  rc(8, 66, 108, 28, 13, shade('#fff0d6', 0.2)),
  rc(14, 56, 96, 26, 13, '#fff6e6'),
  ...both(124, [rc(2, 46, 23, 45, 11.5, shade('#fff0d6', 0.22)), rc(2, 44, 23, 41, 11.5, '#fff0d6')]),
  g(42, 56, [rc(28, 42, 28, 26, 9, shade(C.green)), rc(28, 41, 28, 24, 9, C.green), ...petals(42, 53, 7, C.white)], {
    rot: -9,
  }),
];

/** A tulip that gives light. */
export const tulipLamp = (colour: string): N[] => [
  floorShadow(18, 128.5, 17),
  el(18, 22, 17.5, 20, '#fff3b0', {o: 0.45}),
  ln('M18 40Q21 80 18 122', LEAF, 3.8),
  sh('M18 102Q3 98 4 78Q18 82 18 102Z', '#4ccf8b'),
  sh('M19 92Q33 88 32 70Q19 74 19 92Z', LEAF),
  sh('M5 128Q6 118 18 118Q30 118 31 128Z', '#d98b62', {s: '#d98b62', w: 2}),
  sh('M4 12Q10 14 12 18Q14 8 18 4Q22 8 24 18Q26 14 32 12Q35 40 18 42Q1 40 4 12Z', shade(colour)),
  sh('M4 11Q10 13 12 17Q14 7 18 3Q22 7 24 17Q26 13 32 11Q34.5 37 18 39Q1.5 37 4 11Z', colour),
  ln('M9 20Q9 28 12 32', C.white, 2.2, 0.5),
  el(18, 30, 5.5, 6, '#fff3b0'),
];

/** A duck on wheels with a string to pull it. */
export const duckOnWheels = (): N[] => [
  floorShadow(31, 53, 25),
  ln('M8 42Q0 40 2 32', C.mute, 1.5),
  el(2.8, 31, 2.4, 2.4, C.red),
  sh('M11 30Q4 28 5 20Q14 24 22 24Q34 24 36 26Q54 26 52 36Q48 45 31 45Q14 45 11 30Z', shade(C.yellow)),
  sh('M11 28Q4 26 5 19Q14 23 22 23Q34 23 36 25Q54 25 52 34Q48 42.5 31 42.5Q14 42.5 11 28Z', C.yellow),
  el(43, 15, 12, 11.5, C.yellow),
  sh('M52 13Q61 14 61 17.5Q58 21.5 51 20Z', C.orange),
  el(46, 12.5, 1.9, 2.5, C.ink),
  el(45.4, 11.6, 0.7, 0.8, C.white),
  sh('M17 30Q26 26 35 32Q28 40 20 37Z', tint(C.amber)),
  rc(12, 41, 38, 5.5, 2.7, C.sky),
  ...[19, 43].flatMap(x => [el(x, 48, 6, 6, shade(C.red)), el(x, 47.4, 6, 5.8, C.red), el(x, 47.4, 2, 2, C.white)]),
];
