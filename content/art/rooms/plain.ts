// A cosy room: wood, cloth and warm light.
import {range} from 'es-toolkit';
import {C, el, g, ln, mix, rc, round, sh, shade, type N} from '../kit';
import {cloud, star} from '../parts';
import {both, floorShadow, places, tint, WOOD} from './shared';

/**
 * Width and height of the wall's place. Backgrounds and skirting follow them, while the numbers of
 * stripes, stars and panels below are fixed.
 */
const [WALL_W, WALL_H] = places.wall;
const [FLOOR_W, FLOOR_H] = places.floor;

/** The board at the foot of a wall, down to where the floor begins. */
const skirting = (colour: string): N[] => [
  rc(0, WALL_H - 19, WALL_W, 19, 0, shade(colour, 0.12)),
  rc(0, WALL_H - 19, WALL_W, 13, 0, colour),
];

/**
 * Stripes are 25 wide and start every 50 units. The eighth covers 356 to 381, past the edge of a
 * wall 375 wide; a wall wider than 406 would need a ninth. They run the full height, so the
 * skirting has to come after them.
 */
export const stripedWall = (colour: string): N[] => [
  rc(0, 0, WALL_W, WALL_H, 0, colour),
  ...range(8).map(i => rc(i * 50 + 6, 0, 25, WALL_H, 0, mix(colour, '#f3b968', 0.16))),
  ...skirting('#fffaf0'),
];
/** Paper with little stars above white panels. */
export const panelledWall = (colour: string): N[] => [
  rc(0, 0, WALL_W, WALL_H, 0, colour),
  ...range(5).flatMap(row =>
    range(10).map(i => star(round(i * 41 + (row % 2) * 20.5 + 4), 14 + row * 27, 3.4, mix(colour, C.white, 0.55))),
  ),
  rc(0, 134, WALL_W, WALL_H - 134, 0, '#f4f8ff'),
  rc(0, 131, WALL_W, 7, 0, C.white),
  rc(0, 138, WALL_W, 2.5, 0, '#d5e0f5'),
  ...range(7).map(i => rc(i * 58 - 11, 148, 46, 30, 5, '#e6eefb')),
  ...skirting(C.white),
];

/**
 * Five boards, higher towards the viewer, which gives the floor its depth. Even rows are a little
 * lighter, so neighbours differ. The thin dark strip comes last, to lie over the boards where the
 * floor meets the wall.
 */
export const planks = (wood: string): N[] => [
  rc(0, 0, FLOOR_W, FLOOR_H, 0, wood),
  ...[0, 13, 29, 49, 73].flatMap((y, row) => {
    // Must match the gaps between the tops in the list above: 13 + 16 = 29, 29 + 20 = 49 and so
    // on. The last board ends at 73 + 27 = 100; below that only the plain wood would show.
    const height = [13, 16, 20, 24, 27][row]!;
    return [
      rc(0, y, FLOOR_W, height, 0, row % 2 ? wood : mix(wood, C.white, 0.1)),
      ln(`M0 ${y}H${FLOOR_W}`, shade(wood, 0.14), 1.3),
      ...[0, 1, 2].map(i => {
        // Three joints per board, moved by 61 from row to row so that they don't line up. On a
        // floor 375 wide, row 0 has them at 9, 146 and 283, row 1 at 70, 207 and 344. The 9 is
        // added after the remainder and keeps joints off the left edge.
        const x = ((i * 137 + row * 61) % FLOOR_W) + 9;
        // Stops one unit short of the board at both ends, so it doesn't cross the seams.
        return ln(`M${x} ${y + 1}V${y + height - 1}`, shade(wood, 0.14), 1.3);
      }),
    ];
  }),
  rc(0, 0, FLOOR_W, 4, 0, C.night, {o: 0.1}),
];
/** Seen from above their front edge, like the rest of the room. */
export const tiledFloor = (light: string, dark: string): N[] => {
  // Edges of the rows, one more than there are rows. `slice(1)` yields the lower edges, so the
  // same index in `rows` is the upper edge.
  const rows = [0, 14, 32, 57, FLOOR_H];
  const at = (column: number, y: number) => round(FLOOR_W / 2 + (column - 5) * (38 + y * 0.34));
  return [
    rc(0, 0, FLOOR_W, FLOOR_H, 0, light),
    ...rows.slice(1).flatMap((bottom, row) =>
      range(row % 2, 10, 2).map(i => {
        const top = rows[row]!;
        // Only dark tiles are drawn; the light ones are the background. Since `range` starts at 0
        // or 1 by turns, this makes a chessboard. Neighbours take their corners from `at` with the
        // same arguments, so they meet exactly.
        return sh(`M${at(i, top)} ${top}H${at(i + 1, top)}L${at(i + 1, bottom)} ${bottom}H${at(i, bottom)}Z`, dark);
      }),
    ),
    rc(0, 0, FLOOR_W, 4, 0, C.night, {o: 0.1}),
  ];
};

/**
 * The view is painted first, then the bars, the sill and the curtains over it. Only the left
 * curtain is described; `both` mirrors it at 46. The rod comes last to cover the curtains' upper
 * edge.
 */
export const sunnyWindow = (curtain: string): N[] => [
  rc(8, 5, 76, 72, 9, WOOD),
  rc(13, 10, 66, 62, 5, '#8fd0ff'),
  el(58, 26, 8, 8, C.yellow),
  cloud(35, 28, 0.3),
  sh('M13 60Q30 46 50 58Q66 50 79 56V72H13Z', '#6be3a4'),
  sh('M13 67Q46 58 79 67V72H13Z', C.green),
  ln('M46 10V72M13 42H79', WOOD, 3.4),
  rc(3, 74, 86, 9, 4.5, shade(WOOD)),
  rc(3, 73, 86, 7, 3.5, WOOD),
  ...both(92, [
    sh('M4 4H28Q27 30 14 44Q20 56 19 68Q11 71 4 68Z', curtain),
    ln('M11 8Q12 26 8 40M20 8Q19 26 11 41M9 49Q11 58 10 66', shade(curtain), 1.4),
    rc(3, 42, 13, 5, 2.5, C.yellow),
  ]),
  rc(0, 1, 92, 5.5, 2.7, shade(WOOD)),
];

/** The rabbit as a small child would paint it. */
export const rabbitPortrait = (frame: string): N[] => [
  ln('M22 9L34 2L46 9', C.mute, 1.4),
  rc(3, 9, 62, 47, 8, shade(frame)),
  rc(3, 8, 62, 45, 8, frame),
  rc(8, 13, 52, 35, 4, '#ffe3ec'),
  ...both(68, [el(29, 22, 3.4, 8.5, C.white), el(29, 22.5, 1.5, 5.5, C.pink)]),
  el(34, 36, 13.5, 10.5, C.white),
  ...both(68, [el(29, 35, 1.6, 2.1, C.ink), el(25, 39, 2.3, 1.5, C.pink, {o: 0.6})]),
  ln('M31.5 39Q34 41.5 36.5 39', C.ink, 1.3),
  star(51, 21, 3, C.yellow),
  star(15, 40, 2.5, C.sky),
];

/**
 * The dark ellipse lies 3.5 lower and shows as the carpet's edge. The dots sit between the white
 * ring and the inner field; three are given and `both` mirrors them at 95, so the one at 25
 * returns at 165.
 */
export const roundCarpet = (colour: string): N[] => [
  el(95, 35, 94, 30, shade(colour)),
  el(95, 31.5, 94, 30, colour),
  el(95, 31.5, 80, 23.5, 'none', {s: C.white, w: 2.5, o: 0.8}),
  el(95, 31.5, 60, 16.5, tint(colour)),
  el(95, 31.5, 30, 8, '#fff3b0'),
  ...both(190, [el(25, 31.5, 3.6, 2, '#fff3b0'), el(52, 18.5, 3.2, 1.6, '#fff3b0'), el(52, 44.5, 3.6, 1.9, '#fff3b0')]),
];

/**
 * `foot` is the y of the shelf the book stands on, and the book grows upwards from it: foot 37 and
 * height 24 put its top at 13. Books are 7 wide, so callers step by 8.
 */
const book = (x: number, foot: number, height: number, colour: string): N[] => [
  rc(x, foot - height, 7, height, 1.5, colour),
  rc(x, foot - height + 4, 7, 2.5, 0, C.white, {o: 0.6}),
];
/**
 * The shelves' floors are at 8 + 29 = 37 and 42 + 28 = 70, which are the feet passed to `book`.
 * The green book turns about a point on the shelf, so it leans without floating.
 */
export const bookcase = (doors: string): N[] => [
  floorShadow(48, 114, 46),
  ...both(96, [rc(9, 104, 11, 12, 3, shade(WOOD, 0.35))]),
  rc(2, 3, 92, 108, 8, shade(WOOD)),
  rc(2, 1, 92, 106, 8, WOOD),
  rc(8, 8, 80, 29, 3, '#b97b4b'),
  rc(8, 42, 80, 28, 3, '#b97b4b'),
  ...book(12, 37, 24, C.red),
  ...book(20, 37, 20, C.sky),
  ...book(28, 37, 25, C.yellow),
  g(40, 37, book(38, 37, 22, C.green), {rot: 12}),
  el(68, 29, 8, 8, C.pink),
  ln('M61 27Q68 32 75 27', C.white, 2),
  rc(14, 54, 15, 16, 2.5, C.sky),
  rc(29, 54, 15, 16, 2.5, C.amber),
  rc(21, 42, 15, 12, 2.5, C.green),
  ...book(64, 70, 22, C.violet),
  ...book(72, 70, 24, C.teal),
  ...book(80, 70, 20, C.red),
  ...both(96, [rc(8, 76, 38, 26, 4, shade(doors)), rc(8, 75, 38, 25, 4, doors), el(40, 87.5, 2.4, 2.4, C.white)]),
];

/**
 * The seat hides the lower edge of the back and of the cushion, and the arms cover the seat's
 * ends, so they come in this order.
 */
export const sofa = (colour: string, cushion: string): N[] => [
  floorShadow(62, 100, 57),
  ...both(124, [rc(17, 86, 10, 15, 4, shade(WOOD))]),
  rc(12, 6, 100, 70, 26, shade(colour, 0.1)),
  rc(12, 4, 100, 56, 26, colour),
  ln('M26 20Q29 12 39 11', C.white, 3, 0.4),
  ...[42, 62, 82].map(x => el(x, 26, 2.2, 2.2, shade(colour))),
  g(78, 48, [rc(62, 32, 32, 32, 9, shade(cushion)), rc(62, 31, 32, 29, 9, cushion), star(78, 46, 7.5, C.white)], {
    rot: 12,
  }),
  rc(8, 70, 108, 22, 9, shade(colour)),
  rc(18, 60, 88, 20, 9, tint(colour)),
  ...both(124, [
    rc(1, 46, 23, 44, 11.5, shade(colour)),
    rc(1, 44, 23, 40, 11.5, colour),
    el(12.5, 54, 6, 5, tint(colour)),
  ]),
];

/**
 * The foot and the shade follow the pole and hide its ends. The bulb also comes before the shade,
 * so only its lower part peeks out. Strokes in the fill's colour widen a shape by half their
 * width: the shade's 3 to 33 becomes 1.5 to 34.5.
 */
export const floorLamp = (colour: string): N[] => [
  floorShadow(18, 128.5, 17),
  rc(16, 36, 4, 88, 2, shade(WOOD)),
  el(18, 80, 4, 4, WOOD),
  sh('M4 128Q5 118 18 118Q31 118 32 128Z', WOOD, {s: WOOD, w: 2}),
  ln('M27 38V52', C.mute, 1),
  el(27, 54, 2, 2.4, C.red),
  el(18, 38, 7, 7, '#fff3b0'),
  sh('M10 4H26L34 36H2Z', shade(colour), {s: shade(colour), w: 3}),
  sh('M10 3H26L33 32H3Z', colour, {s: colour, w: 3}),
  star(18, 19, 5.5, C.white),
];

/**
 * Feet, arms and ears come before body and head, which cover their inner parts. The bow's loop
 * touches the mirror line at 31, so its two halves meet there under the knot.
 */
export const teddy = (ribbon: string): N[] => {
  const fur = '#d99a5f';
  return [
    floorShadow(31, 53, 24),
    ...both(62, [
      el(18, 47, 9, 7, shade(fur)),
      el(18, 46, 9, 6.8, fur),
      el(16.5, 46, 4.2, 3.8, '#f8d3a8'),
      el(15, 33, 5, 8, shade(fur)),
      el(20, 8, 6.5, 6.5, fur),
      el(20, 8, 3.4, 3.4, '#f8d3a8'),
    ]),
    el(31, 39, 14.5, 13.5, fur),
    el(31, 41, 8.5, 8.5, '#f8d3a8'),
    el(31, 18.5, 17, 14, shade(fur)),
    el(31, 17.5, 17, 14, fur),
    el(31, 22, 7.5, 5.5, '#f8d3a8'),
    ...both(62, [el(23.5, 16, 2, 2.6, C.ink)]),
    el(31, 19.5, 2.6, 1.9, C.ink),
    ln('M28 23.2Q31 25.8 34 23.2', C.ink, 1.4),
    ...both(62, [sh('M31 33L22 29.5V37Z', ribbon, {s: ribbon, w: 2.2})]),
    el(31, 33, 2.8, 2.8, shade(ribbon)),
  ];
};
