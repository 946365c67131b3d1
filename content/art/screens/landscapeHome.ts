// The home of tablets: a night in the hills, and the cards in its sky.
import {cast, hand, head, type Mood, type Who} from '../cast';
import {put, trophy} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {cloud, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';
import {flower, house} from '../scenes';
import type {GlyphName} from '../../../src/resource/glyphs';

/**
 * The face of a card, laid 4 units inside the rim. Its corner radius of 26 is the rim's 30 less
 * those 4, which keeps the rim equally wide around the corners.
 */
const CARD = '#241a57';
const CLOUD = '#6f5bd6';
/**
 * The nearer the hill, the darker its colour. Firs take the colour of the hill they stand on, and
 * the flowers are mixed with NEAR to dim them.
 */
const [FAR, MIDDLE, NEAR] = ['#6650cf', '#44329f', '#33257f'];

// ───── Cards ─────

const card = (rim: string): Picture => ({
  w: 203.5,
  h: 288,
  kids: [
    rc(0, 0, 203.5, 288, 30, rim),
    rc(4, 4, 195.5, 280, 26, CARD),
    spark(34, 250, 7, '#43358f'),
    el(52, 263, 2, 2, '#43358f'),
    spark(168, 256, 6, '#43358f'),
    el(153, 243, 2, 2, '#43358f'),
  ],
});

/** Drawn only in the gap between two cards, because a dimmed card would let the rest show through. */
const dots = (middle: number, bend: number): Picture => ({
  w: 58.67,
  h: 15.67,
  kids: [-8.4, 0, 8.4].map(x => el(middle + x, 7.8 + (x ? -bend : bend), 2.9, 2.9, C.mist)),
});

// ───── Sky and hills ─────

export const hanging = (x: number, y: number, radius: number, colour: string): N[] => [
  ln(`M${x} 0V${y}`, C.mist, 1.6, 0.5),
  el(x, y, radius * 1.9, radius * 1.9, C.white, {o: 0.07}),
  star(x, y + 2, radius, shade(colour)),
  star(x, y, radius, colour),
];

/**
 * Drawn around (0, 0), to be placed with put. The halo reaches 74 units, so at the scale of 0.8
 * used below it needs about 59 on all sides: at y = 140 it ends at 199, just inside that picture's
 * height of 200. A larger scale or lower place would cut it off.
 */
const moon: N[] = [
  el(0, 0, 74, 74, C.white, {o: 0.05}),
  el(0, 0, 58, 58, C.white, {o: 0.08}),
  el(0, 2, 42, 42, '#f7cf62'),
  el(0, -1, 42, 40, '#ffe99a'),
  el(18, -22, 7, 6, '#f9d977'),
  el(-21, -19, 4.5, 4, '#f9d977'),
  ln('M-20 -1Q-14 6 -8 -1M8 -1Q14 6 20 -1M-5 12Q0 17 5 12', '#a8703f', 2.8),
  el(-25, 10, 6, 4, C.pink, {o: 0.55}),
  el(25, 10, 6, 4, C.pink, {o: 0.55}),
];

/**
 * (x, y) is the foot. The tip stands 58 units above it and the trunk ends 10 below, both times
 * size, so the hill painted afterwards must cover the trunk's end. The stroke in the fill's own
 * colour, 7 wide, makes the crown fuller by 3.5 on its outline.
 */
const fir = (x: number, y: number, size: number, colour: string) =>
  put(
    x,
    y,
    [sh('M0 -58L15 -32H8L21 -8H-21L-8 -32H-15Z', colour, {s: colour, w: 7}), rc(-4, -8, 8, 18, 2, colour)],
    size,
  );

const firefly = (x: number, y: number): N[] => [el(x, y, 7, 7, C.yellow, {o: 0.14}), el(x, y, 2.4, 2.4, '#ffe99a')];

/**
 * The order is the depth: far hill, firs, middle hill over their trunks, house, near hill, then
 * flowers and fireflies. The yellow window is a separate shape placed by its own numbers, so it
 * has to be moved along with the house.
 */
const hills: N[] = [
  sh('M0 70C120 10 240 20 380 72C520 120 640 30 800 44C960 58 1040 96 1160 56C1260 22 1340 30 1400 52V240H0Z', FAR, {
    o: 0.55,
  }),
  ...[
    [96, 112, 0.9],
    [140, 108, 0.65],
    [596, 132, 0.7],
    [770, 108, 0.8],
    [812, 108, 1.05],
    [1270, 112, 1],
    [1316, 112, 0.7],
  ].map(([x, y, size]) => fir(x!, y!, size!, MIDDLE)),
  sh(
    'M0 120C140 84 280 112 420 134C560 154 660 100 800 102C940 104 1040 150 1180 122C1280 100 1340 104 1400 116V240H0Z',
    MIDDLE,
  ),
  house(652, 124, 0.58),
  rc(654.7, 111.6, 8.6, 8, 2, C.yellow),
  sh('M0 176C160 146 320 150 480 172C640 194 760 164 920 166C1080 168 1240 190 1400 164V240H0Z', NEAR),
  ...[62, 566, 622, 676, 1170].map((x, i) =>
    flower(x, 186 + (i % 2) * 12, 0.9, mix([C.white, C.pink, C.blue][i % 3]!, NEAR, 0.25)),
  ),
  ...firefly(620, 158),
  ...firefly(742, 84),
  ...firefly(36, 84),
  ...firefly(1340, 142),
];

// ───── Friends ─────

const friend = (who: Who, mood: Mood, left: number, right: number, prop: N[] = []): Picture => ({
  w: 112,
  h: 140,
  kids: [g(0, 0, [cast(who, mood, left, right, left > right ? 5 : -5), ...prop], {x0: 14, y0: 6, sc: 0.7})],
});
/**
 * (x, y) is the hand that holds the stick; the star hangs 10 to the left and 40 above it. The
 * numbers are in the figure's own units, because friend scales the props together with the body.
 */
const lantern = (x: number, y: number): N[] => [
  ln(`M${x} ${y}L${x - 9} ${y - 34}`, '#d98b62', 3.5),
  el(x - 10, y - 40, 20, 20, C.yellow, {o: 0.18}),
  star(x - 10, y - 40, 12, C.yellow),
];

// ───── Buttons ─────

const tile = (colour: string, item: N[]): Picture => ({
  w: 72,
  h: 72,
  kids: [
    rc(0, 5, 72, 67, 22, shade(colour, 0.3)),
    rc(0, 0, 72, 67, 22, colour),
    rc(20, 3.5, 32, 3, 1.5, C.white, {o: 0.35}),
    put(36, 34, item),
  ],
});
const entry = (sign: GlyphName, colour: string): Picture => ({
  w: 44,
  h: 44,
  kids: [...plate(22, 21, 20.5, colour), glyph(sign, 22, 20.5, 27, C.white)],
});
/** Its shaft is wide enough for the rabbit's head. */
const arrow = (flip?: number): Picture => ({
  w: 46,
  h: 38.67,
  kids: [g(0, 0, [sh('M2.5 19.3L19 2.5V8H43.5V30.6H19V36.2Z', C.violet, {s: C.violet, w: 5})], {flip})],
});
/**
 * Around (0, 0), because tile moves its item to the middle of the button. The two halves of the
 * needle share the edge from (-4, -4) to (4, 4), and the white pin is painted last, over the
 * middle of that edge.
 */
const compass: N[] = [
  el(0, 2, 22, 22, shade(C.sky, 0.45)),
  el(0, 0, 22, 22, C.white),
  el(0, 0, 17, 17, '#e6f4ff'),
  sh('M10 -10L4 4L-4 -4Z', C.red, {s: C.red, w: 2.5}),
  sh('M-10 10L4 4L-4 -4Z', C.night, {s: C.night, w: 2.5}),
  el(0, 0, 2.6, 2.6, C.white),
];
/**
 * The fold lies at x = 0. The plus sits at x = -11 on the left page, and the two strokes on the
 * right one form an equals sign centred on x = 11, so the signs balance.
 */
const book: N[] = [
  rc(-25, -13, 50, 33, 5, shade(C.orange, 0.7)),
  sh('M0 -13Q-10 -20 -21 -17V13Q-10 10 0 16Z', C.white, {s: C.white, w: 2}),
  sh('M1 -13Q10 -20 21 -17V13Q10 10 1 16Z', '#fff3dc', {s: '#fff3dc', w: 2}),
  glyph('plus', -11, -2, 17, C.red),
  ln('M6.5 -5H15.5M6.5 1H15.5', C.sky, 2.2),
];

/**
 * A few values here depend on one another. The owl's lantern uses hand(105), the angle of its left
 * arm, so both must change together. The sign of the bend turns the connecting dots: 1.5 puts the
 * middle one at 9.3 and the outer ones at 6.3, a sag, and -1.5 makes an arch. The right arrow is
 * mirrored about 23, half its width of 46. The threads of the hanging stars begin at y = 0, so
 * these two pictures belong at an upper edge.
 */
export const landscapeHomePictures = {
  strip_card: card('#9a86f7'),
  strip_card_current: card(C.yellow),
  strip_connection_line: dots(31.2, 1.5),
  strip_connection_line_top: dots(25.2, -1.5),
  strip_skip_to_here: {
    w: 77.5,
    h: 30,
    kids: [
      rc(0, 7, 77.5, 23, 11.5, shade(C.yellow)),
      sh('M33.75 7L38.75 1.5L43.75 7Z', C.yellow, {s: C.yellow, w: 2}),
      rc(0, 5, 77.5, 22.5, 11.25, C.yellow),
    ],
  },
  strip_left_top: {
    w: 300,
    h: 170,
    kids: [
      cloud(26, 136, 1.5, CLOUD),
      ...hanging(70, 66, 15, C.yellow),
      ...hanging(138, 108, 19, C.pink),
      ...hanging(204, 52, 12, C.blue),
      ...hanging(264, 82, 14, C.yellow),
    ],
  },
  strip_right_top: {
    w: 300,
    h: 200,
    kids: [
      ...hanging(36, 62, 13, C.green),
      // Below the entries of the top bar.
      put(176, 140, moon, 0.8),
      cloud(226, 172, 1.2, CLOUD),
      cloud(126, 168, 0.7, CLOUD),
    ],
  },
  strip_hills: {w: 1400, h: 240, kids: hills},
  strip_rabbit: friend('rabbit', 'happy', 22, 150),
  strip_owl: friend('blue', 'happy', 105, 22, lantern(hand(105).x, hand(105).y)),
  strip_lion: friend('orange', 'happy', 22, 120),
  strip_fox: friend('red', 'joy', 150, 150),
  strip_frog: friend('green', 'happy', 120, 22),
  strip_indictor: {
    w: 122.33,
    h: 125.67,
    kids: [el(61.2, 63, 51, 51, C.white, {o: 0.14}), ...plate(61.2, 62, 39, C.yellow)],
  },
  strip_rabbit_head: {w: 16.25, h: 21.94, kids: [g(0, 0, [head('rabbit')], {x0: -2.4, y0: 2.8, sc: 0.175})]},
  strip_arrow: arrow(),
  strip_arrow_right: arrow(23),
  strip_next_stage: {w: 70, h: 70, kids: [...plate(35, 33.5, 33.5, C.yellow), glyph('flag', 36, 33, 40, C.red)]},
  strip_other_stage: {w: 70, h: 70, kids: [...plate(35, 33.5, 33.5, C.yellow), glyph('right', 36, 33, 31, C.ink)]},
  strip_badge: entry('medal', C.orange),
  strip_growth: entry('chart', C.teal),
  strip_my: entry('user', C.sky),
  strip_discover: tile(C.blue, compass),
  strip_best: tile(C.pink, [put(0, 0, trophy, 1.02)]),
  strip_expand: tile(C.teal, [glyph('puzzle', 0, 3, 52, shade(C.teal, 0.45)), glyph('puzzle', 0, 0, 52, C.white)]),
  strip_practice: tile(C.orange, book),
} satisfies Record<string, Picture>;
