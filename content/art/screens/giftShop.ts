// What the gift shop sells, and the picture that it shows without a network.
import {cast, head} from '../cast';
import {plug, put} from '../items';
import {C, el, g, rc, sh, shade, type N} from '../kit';
import {cloud, spark, star} from '../parts';
import type {Picture} from '../render';
import {gift} from './banners';

/**
 * Draws every article for sale on the same canvas of 140 × 110, so they are interchangeable in a
 * list. Each article is a list of shapes built once when the module loads, usually with a soft
 * ground shadow first and the front parts last. Small builders for a sticker, a crayon, a cube
 * side and a block repeat one form in other colours and places. The picture for the failed state
 * is separate, with its own size, and borrows the gift box from the banners.
 */
const goods = (kids: N[]): Picture => ({w: 140, h: 110, kids});
const shadow = (x: number, y: number, wide: number) => el(x, y, wide, 5, C.night, {o: 0.14});

/**
 * Everything is drawn around (0, 0) before the turn, so card, panel and `face` tilt together.
 */
const sticker = (x: number, y: number, rot: number, colour: string, face: N[]) =>
  put(
    x,
    y,
    [rc(-23, -25, 46, 52, 9, C.cloudEdge), rc(-23, -27, 46, 52, 9, C.white), rc(-18, -22, 36, 42, 6, colour), ...face],
    1,
    rot,
  );
const heart = 'M0 12C-20 -2 -12 -14 -5 -12Q-1 -11 0 -7Q1 -11 5 -12C12 -14 20 -2 0 12Z';
/**
 * The upright one is last and overlaps the two tilted ones.
 */
const stickers = [
  sticker(36, 52, -14, '#d9f6ea', [sh(heart, C.pink)]),
  sticker(104, 52, 14, '#d8ecff', [star(0, -1, 13, C.yellow)]),
  sticker(70, 54, 0, '#e9e3ff', [g(0, 0, [head('rabbit', 'joy')], {x0: -19.5, y0: -21, sc: 0.325})]),
];

/**
 * Drawn with its point down at y = 30 and the pink end on top; the caller turns it over.
 */
const crayon = (colour: string): N[] => [
  rc(-6, -34, 12, 9, 4, C.pink),
  rc(-6, -28, 12, 44, 1, colour),
  rc(-2, -28, 4, 44, 0, C.white, {o: 0.35}),
  rc(-6, -29, 12, 4, 0, C.line),
  sh('M-6 16H6L0 30Z', '#ffe0bd'),
  sh('M-2.6 24H2.6L0 30Z', colour),
];
const CUP = '#8f78fb';
/**
 * `i - 2.5` runs from -2.5 to 2.5 and spreads the crayons evenly. Turns go from 162.5 to 197.5
 * degrees, so the points look up and fan outwards, and the outer ones sit lower, at y = 50 against
 * 45.2. The cup follows to hide their lower ends.
 */
const pencils = [
  shadow(70, 101, 30),
  ...[C.red, C.orange, C.yellow, C.green, C.sky, C.violet].map((colour, i) =>
    put(48 + 8.8 * i, 44 + Math.abs(i - 2.5) * 2.4, crayon(colour), 1, 180 + 7 * (i - 2.5)),
  ),
  rc(42, 58, 56, 43, 9, shade(CUP)),
  rc(42, 56, 56, 42, 9, CUP),
  star(70, 77, 9, C.yellow),
];

/**
 * The second circle has the cover's own colour and cuts the pale one into a crescent, so the two
 * must stay in this order and the colours must match.
 */
const notebook = [
  shadow(72, 102, 40),
  put(
    71,
    54,
    [
      rc(-30, -44, 66, 92, 8, C.white, {s: C.cloudEdge, line: 2}),
      rc(-34, -46, 66, 92, 8, shade(C.night)),
      rc(-34, -46, 66, 89, 8, C.night),
      el(10, -18, 13, 13, '#ffe88a'),
      el(15, -22, 11, 11, C.night),
      spark(-16, -30, 7, C.white),
      spark(18, 14, 6, C.yellow),
      spark(-16, 4, 5, C.mist),
      sh('M-34 43V26Q-12 8 6 24Q20 14 32 22V35Q32 43 24 43Z', C.lilac),
      ...[-34, -18, -2, 14, 30].map(y => rc(-39, y, 11, 5, 2.5, C.line)),
    ],
    1,
    6,
  ),
];

/** One of the visible sides of a cube: nine stickers between two edges that leave one corner. */
function side([x, y]: number[], [ax, ay]: number[], [bx, by]: number[], colours: string) {
  // `colours` may use only these six letters, because the `!` at the lookup silences the check for
  // others.
  const paint: Record<string, string> = {r: C.red, y: C.yellow, g: C.green, b: C.sky, o: C.orange, w: C.white};
  // Maps grid steps to the picture: the start plus `a` steps along one edge and `b` along the
  // other. For the top side, (0.13, 0.13) becomes 70.0 9.7.
  const corner = (a: number, b: number) =>
    `${(x! + ax! * a + bx! * b).toFixed(1)} ${(y! + ay! * a + by! * b).toFixed(1)}`;
  // Nine letters fill the side row by row, three to a row.
  return [...colours].map((colour, i) => {
    // A sticker spans 0.74 of a cell after a margin of 0.13, which leaves 0.13 on the far side as
    // well.
    const [a, b] = [(i % 3) + 0.13, Math.floor(i / 3) + 0.13];
    const outline = [corner(a, b), corner(a + 0.74, b), corner(a + 0.74, b + 0.74), corner(a, b + 0.74)];
    return sh(`M${outline.join('L')}Z`, paint[colour]!, {s: paint[colour]!, w: 1.6});
  });
}
/**
 * The dark hexagon lies beneath and shows through as the gaps. Three steps of 13.3 and 6.7 from
 * (70, 8) reach about (110, 28), its next corner.
 */
const cube = [
  shadow(70, 101, 36),
  sh('M70 8L110 28V78L70 100L30 78V28Z', C.ink, {s: C.ink, w: 5}),
  ...side([70, 8], [13.3, 6.7], [-13.3, 6.7], 'yyoywyyyb'),
  ...side([30, 28], [13.3, 6.7], [0, 16.9], 'rrgbrrrrr'),
  ...side([70, 48], [13.3, -6.7], [0, 16.9], 'bbbwbbgbb'),
];

const WOOD = '#f4c68b';
/**
 * The outline is 5 wide and so adds 2.5 on each side, and the darker copy hangs 3 lower.
 */
const block = (outline: string, colour: string) => [
  g(0, 0, [sh(outline, shade(colour), {s: shade(colour), w: 5})], {y0: 3}),
  sh(outline, colour, {s: colour, w: 5}),
];
/**
 * Heights allow for that growth: the plank ends at 60 + 2.5 + 3 = 65.5, exactly where the posts
 * begin, at 68 - 2.5.
 */
const blocks = [
  shadow(70, 101, 52),
  ...block('M24 68H48V96H24Z', C.sky),
  ...block('M92 68H116V96H92Z', C.green),
  ...block('M56 96V80Q56 68 70 68Q84 68 84 80V96Z', WOOD),
  ...block('M22 46H118V60H22Z', WOOD),
  ...block('M34 38L52 12L70 38Z', C.red),
  ...block('M80 14H104V38H80Z', C.yellow),
  star(92, 26, 7, C.white),
];

const rabbit = [
  shadow(70, 103, 34),
  g(0, 0, [cast('rabbit', 'happy', 40, 40, 3)], {x0: 37, y0: 2, sc: 0.55}),
  put(88, 74, [sh(heart, C.red)], 0.9, 8),
];

/**
 * Typed by plain string, so the compiler accepts any name as a key here, unlike the `satisfies`
 * object below.
 */
export const giftPictures: Record<string, Picture> = {
  gift_stickers: goods(stickers),
  gift_pencils: goods(pencils),
  gift_notebook: goods(notebook),
  gift_cube: goods(cube),
  gift_blocks: goods(blocks),
  gift_rabbit: goods(rabbit),
};

/**
 * The lid follows the box and the pair follows the rabbit, so the gift stands in front of it.
 */
export const giftShopPictures = {
  gift_redeem_err: {
    w: 160,
    h: 120,
    kids: [
      cloud(29, 27, 0.6),
      cloud(134, 40, 0.48),
      el(80, 114, 62, 5, C.night, {o: 0.1}),
      g(0, 0, [cast('rabbit', 'sad', 30, 60, -4)], {x0: 19, y0: 7, sc: 0.576}),
      put(69, 47, [...gift.box, ...gift.lid], 1.056),
      put(141, 80, plug, 0.76, 14),
    ],
  },
} satisfies Record<string, Picture>;
