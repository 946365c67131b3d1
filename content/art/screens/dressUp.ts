// The wardrobe: the rabbit's stage and empty room, the signs of the tabs, and the buttons of the shop.
import {fit} from '../../data/items/Item';
import {put} from '../items';
import {btn, coin, glyph, plate, spark, star} from '../parts';
import {C, el, g, ln, rc, sh, shade, two, type N} from '../kit';
import {cap, hoodie, trainers} from '../outfits';
import type {Picture} from '../render';
import {sofa, sunnyWindow, toyRocket} from '../rooms';

/**
 * The wood of the picture frame, the lamp and the cupboard. The floor has its own tones, so a
 * change here leaves it alone.
 */
const WOOD = '#eab27a';
const SKY = '#3b2b93';
/**
 * The far hill has the first colour and the near one the second. The firs take the second as well,
 * which sets them off against the far hill in front of them.
 */
const HILLS = ['#5a45bd', '#4835a6'] as const;

// ───── The rabbit's stage ─────

const moon: N[] = [
  el(0, 0, 46, 46, C.white, {o: 0.06}),
  el(0, 0, 34, 34, C.white, {o: 0.1}),
  el(0, 1.5, 24, 24, '#f7cf62'),
  el(0, 0, 24, 23, '#ffe99a'),
  el(9, -10, 4, 3.4, '#f9d977'),
  el(-11, 7, 5, 4, '#f9d977'),
  el(6, 10, 2.6, 2.2, '#f9d977'),
];
/** Position and radius. Every third one is a spark with four points. */
const lights = [
  [24, 40, 5],
  [66, 92, 2],
  [104, 26, 2.4],
  [138, 64, 4],
  [36, 150, 2.2],
  [82, 172, 2],
  [200, 22, 5.5],
  [300, 112, 2.4],
  [352, 128, 5],
  [340, 190, 2],
  [300, 160, 2.2],
  [18, 206, 4.5],
  [160, 16, 1.8],
  [330, 40, 2.2],
] as const;
/**
 * The two large ellipses are centred below the lower edge at 300, so just their tops show, as a
 * lighter sky from y = 130 and 190 down. The place of an entry in `lights` decides its form: 0, 3
 * and 6 are sparks, in yellow for even and white for odd places. An entry inserted in the middle
 * therefore changes the look of those after it. The moon comes last and covers what is behind it.
 */
const sky: N[] = [
  rc(0, 0, 375, 300, 0, SKY),
  el(188, 330, 280, 200, '#4a38ab'),
  el(188, 350, 220, 160, '#5a47bf'),
  ...lights.map(([x, y, size], i) =>
    i % 3 ? el(x, y, size * 0.7, size * 0.7, C.mist, {o: 0.8}) : spark(x, y, size * 1.5, i % 2 ? C.white : C.yellow),
  ),
  put(268, 54, moon),
];

/**
 * The foot of the branches is at (x, y), and the trunk goes 9 further down. A line in the colour
 * of the filling makes the shape 2.5 larger all round and is scaled along with it.
 */
const fir = (x: number, y: number, size: number): N =>
  put(
    x,
    y,
    [sh('M0 -34L10 -16H5L13 0H-13L-5 -16H-10Z', HILLS[1], {s: HILLS[1], w: 5}), rc(-3, 0, 6, 9, 1, HILLS[1])],
    size,
  );
/**
 * The firs have to precede the far hill, which hides their feet: the first reaches from about 9 to
 * 46, and the hill begins near 24 there. The flowers alternate by index: even ones are pale at y =
 * 62, odd ones pink at 68.
 */
const hills: N[] = [
  fir(24, 38, 0.85),
  fir(46, 40, 0.6),
  fir(336, 34, 0.6),
  fir(356, 38, 0.85),
  sh('M0 30C60 8 120 40 188 34C256 28 310 6 375 26V80H0Z', HILLS[0]),
  sh('M0 54C70 34 130 60 200 54C270 48 320 40 375 52V80H0Z', HILLS[1]),
  ...[24, 92, 296, 346].map((x, i) =>
    put(x, 62 + (i % 2) * 6, [el(0, 0, 3.4, 3.4, i % 2 ? C.pink : C.mist), el(0, 0, 1.3, 1.3, C.yellow)]),
  ),
];
/** The light that the stage's lamps throw on the ground. */
const glow: N[] = [el(150, 58, 150, 32, '#cdc2ff', {o: 0.16}), el(150, 58, 122, 25, '#cdc2ff', {o: 0.2})];

// ───── Signs of the tabs ─────

const PLANK = '#f0c491';

/**
 * The stripes are 6 wide with gaps of 6. They start at the same height as the sheet, and the roll
 * drawn after them hides their upper ends.
 */
const wallpaper: N[] = [
  rc(4, 4, 44, 56, 5, '#cdb9ff'),
  ...[10, 22, 34].map(x => rc(x, 4, 6, 56, 0, '#e6dcff')),
  rc(0, 0, 52, 11, 5.5, C.lilac),
  rc(0, 0, 52, 8, 4, C.mist),
  sh('M4 60Q16 50 26 58Q38 66 48 54V62Q38 72 26 66Q14 60 4 66Z', C.lilac),
];
/**
 * The floor is seen at an angle: 44 wide at the back and 72 at the front. The seams spread in the
 * same way, from 28 to 23 and from 43 to 48. The darker copy ends 4 lower and shows as the front
 * edge.
 */
const boards: N[] = [
  sh('M14 4H58L72 40H0Z', '#dfa66c', {s: '#dfa66c', w: 4}),
  sh('M14 2H58L72 36H0Z', PLANK, {s: PLANK, w: 4}),
  ln('M28 2L23 36M43 2L48 36M10 12H62M5 24H67', '#c98a50', 2),
];
/**
 * The green has the same rounded lower corners as the canvas, with a radius of 4. Square ones
 * would stick out over the frame.
 */
const painting: N[] = [
  ln('M18 14L34 2L50 14', C.mist, 2.4),
  rc(0, 13, 68, 50, 8, shade(WOOD)),
  rc(0, 11, 68, 49, 8, WOOD),
  rc(7, 18, 54, 35, 4, '#8fd0ff'),
  el(46, 28, 6, 6, C.yellow),
  sh('M7 49L24 30L36 43L44 36L61 50V49Q61 53 57 53H11Q7 53 7 49Z', C.green),
];
const rug: N[] = [
  el(40, 34, 39, 22, shade(C.pink)),
  el(40, 31, 39, 22, C.pink),
  el(40, 31, 29, 15, '#ffd9e2'),
  el(40, 31, 17, 8.5, C.yellow),
];
/**
 * The light comes before the shade, which covers its upper half. What remains visible is the part
 * that hangs out below.
 */
const tableLamp: N[] = [
  rc(24, 38, 6, 22, 3, shade(WOOD)),
  rc(12, 58, 30, 8, 4, WOOD),
  el(27, 38, 9, 6, '#fff3b0'),
  sh('M16 3H38L50 35H4Z', shade(C.yellow), {s: shade(C.yellow), w: 5}),
  sh('M16 3H38L50 32H4Z', C.yellow, {s: C.yellow, w: 5}),
  star(27, 19, 7, C.white),
];
/**
 * The legs are drawn first and disappear behind the body, so about 6 units of them show. Doors and
 * knobs are placed evenly around x = 32.
 */
const cupboard: N[] = [
  rc(8, 66, 9, 12, 3, shade(WOOD, 0.4)),
  rc(47, 66, 9, 12, 3, shade(WOOD, 0.4)),
  rc(0, 2, 64, 70, 8, shade(WOOD)),
  rc(0, 0, 64, 69, 8, WOOD),
  rc(6, 7, 24, 55, 4, '#f8d3a8'),
  rc(34, 7, 24, 55, 4, '#f8d3a8'),
  el(26, 35, 2.6, 2.6, C.red),
  el(38, 35, 2.6, 2.6, C.red),
];
/**
 * Describes one cup and lets two() supply the pair. The band ends at 28 and 92, evenly around x =
 * 60, and the cup has to keep its distance from that line to stay under the band.
 */
const phones: N[] = [
  ln('M28 66C18 18 102 18 92 66', C.red, 9),
  ln('M34 46C44 28 76 28 86 46', C.white, 2.4, 0.5),
  ...two(g(0, 0, [rc(16, 50, 20, 34, 9, shade(C.red)), rc(14, 50, 19, 32, 9, C.yellow)])),
];
/**
 * The bridge comes first, so that the rims cover its ends. A lens reaches x = 55 and the bridge
 * starts at 54. Moving the lenses apart would open a gap.
 */
const glasses: N[] = [
  ln('M54 58Q60 52 66 58', C.pink, 5),
  ...two(g(0, 0, [el(40, 60, 15, 14, '#bfe6ff', {s: C.pink, w: 5}), ln('M32 56Q34 51 39 50', C.white, 3)])),
];
/**
 * The balloon hides the upper tip of the knot: the tip is at y = 58, and the balloon goes down to
 * 61. The string starts at 62, behind the knot.
 */
const balloon: N[] = [
  ln('M30 62C26 74 36 78 31 92', C.mute, 2.2),
  sh('M25 66L30 58L35 66Z', shade(C.red), {s: shade(C.red), w: 2}),
  el(30, 32, 25, 29, shade(C.red)),
  el(29, 31, 24, 28, C.red),
  el(20, 20, 6, 8, C.white, {o: 0.45}),
];
/**
 * The strap ends at y = 22, behind the bag, which begins at 17. The clasp goes from 38 to 52 and
 * so bridges the lower edge of the flap at 46.
 */
const satchel: N[] = [
  ln('M10 22C14 -12 62 -12 66 22', shade(C.orange), 5),
  rc(0, 18, 76, 46, 11, shade(C.orange)),
  rc(0, 17, 76, 44, 11, C.orange),
  sh('M0 26Q0 17 10 17H66Q76 17 76 26Q74 44 38 46Q2 44 0 26Z', '#ffb769'),
  rc(32, 38, 12, 14, 4, C.yellow),
];

/**
 * Drawings for the tabs may use whatever coordinates suit them, even negative ones, because fit()
 * brings them into a common box of 50 by 40.
 */
const tab = (kids: N[]): Picture => fit(kids, 50, 40);
/** A sign of one colour on a round plate. */
const page = (name: 'home' | 'hanger', colour: string): Picture => ({
  w: 28,
  h: 28,
  kids: [...plate(14, 13.4, 13, colour), glyph(name, 14, name === 'home' ? 12.8 : 12.4, 18, C.white)],
});

// ───── The shop ─────

const button = (colour: string, sign: 'close' | 'tick'): Picture => ({
  w: 120,
  h: 48,
  kids: [...btn(120, 48, colour, 5), glyph(sign, 24, 21.5, 20, C.white)],
});

/**
 * The confirm and cancel buttons come from one function and match in size, so a pair lines up. In
 * dress_tips the coins have different radii but nearly the same foot: 50 + 17, 54 + 12 and 50 + 15
 * give 67, 66 and 65. Outfits are flattened for the tabs, because they come as nested layers and
 * tab() takes a plain list.
 */
export const dressUpPictures = {
  dress_coin: {w: 14, h: 14, kids: coin(7, 6.6, 6.4)},
  dress_check: {
    w: 18,
    h: 18,
    kids: [el(9, 9, 9, 9, C.white), el(9, 9, 7.6, 7.6, C.green), glyph('tick', 9, 9, 11.5, C.white)],
  },
  dress_star1: {w: 16, h: 16, kids: [spark(8, 8, 8, C.yellow)]},
  dress_star2: {w: 16, h: 16, kids: [spark(8, 8, 8, C.white)]},

  dress_sky: {w: 375, h: 300, kids: sky},
  dress_hills: {w: 375, h: 80, kids: hills},
  dress_glow: {w: 300, h: 90, kids: glow},
  dress_cancel1: button('#a9a3cf', 'close'),
  dress_confirm1: button(C.teal, 'tick'),
  dress_cancel2: button('#a9a3cf', 'close'),
  dress_confirm2: button(C.orange, 'tick'),
  /** The tip points up at the coins. */
  dress_tips: {
    w: 230,
    h: 110,
    kids: [
      sh('M184 22L198 3L208 22Z', C.white, {s: C.white, w: 4}),
      rc(2, 20, 226, 86, 22, C.white),
      ...[66, 94].map((x, i) => put(x + 20, 50 + i * 4, coin(0, 0, i ? 12 : 17))),
      put(140, 50, coin(0, 0, 15)),
      spark(58, 42, 7, C.yellow),
      spark(168, 60, 6, C.yellow),
      spark(164, 36, 4.5, C.pink),
    ],
  },

  dress_page_room: page('home', C.orange),
  dress_page_outfits: page('hanger', C.pink),
  furniture_tab_wall: tab(wallpaper),
  furniture_tab_floor: tab(boards),
  furniture_tab_window: tab(sunnyWindow(C.pink)),
  furniture_tab_picture: tab(painting),
  furniture_tab_carpet: tab(rug),
  furniture_tab_cupboard: tab(cupboard),
  furniture_tab_sofa: tab(sofa(C.teal, C.yellow)),
  furniture_tab_lamp: tab(tableLamp),
  furniture_tab_toy: tab(toyRocket(C.red)),
  outfit_tab_cloth: tab(hoodie(C.teal).flat()),
  outfit_tab_cap: tab(cap(C.red, C.yellow).flat()),
  outfit_tab_earphone: tab(phones),
  outfit_tab_glass: tab(glasses),
  outfit_tab_shoe: tab(trainers(C.red).flat()),
  outfit_tab_handpiece: tab(balloon),
  outfit_tab_shoulder_bag: tab(satchel),
} satisfies Record<string, Picture>;
