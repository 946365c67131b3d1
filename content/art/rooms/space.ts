// A room like a station among the stars.
import {range} from 'es-toolkit';
import {C, el, g, ln, mix, rc, round, sh, shade, type N} from '../kit';
import {glyph, spark, star} from '../parts';
import {both, floorShadow, places, tint} from './shared';

/**
 * As the hills' curves are written out for 375 by 205, they have to be redrawn if the wall's place
 * changes. The metal strip is measured from WALL_H and moves along.
 */
const [WALL_W, WALL_H] = places.wall;
const [FLOOR_W, FLOOR_H] = places.floor;
/**
 * Separate from C.night, which darkens the upper edge of the floor.
 */
const NIGHT = '#4a3fb0';
const METAL = '#dfe4fb';

/**
 * Drawn about the origin, then enlarged and moved, so `size` is a factor and not a radius: 1.7
 * gives a body 17 units in radius and thickens the ring as well. The ring has two parts. The first
 * lies behind the body, the second is drawn after it and passes in front.
 */
const planet = (x: number, y: number, size: number, colour: string, ring: string): N =>
  g(
    0,
    0,
    [
      ln('M-15 3Q0 -3 15 -6', ring, 3),
      el(0, 0.8, 10, 10, shade(colour, 0.3)),
      el(0, 0, 10, 9.6, colour),
      el(-3, -3.5, 3.4, 2.6, C.white, {o: 0.4}),
      ln('M-15 3C-18 8 -4 6 4 3C14 -1 20 -7 15 -6', ring, 3),
    ],
    {x0: x, y0: y, sc: size},
  );

/**
 * The stars follow the coloured bands, which would otherwise hide them. The moon's crescent is a
 * pale disc partly covered by a disc in NIGHT, so it works only where the wall behind is plain
 * NIGHT, above the bands.
 */
export const starryWall = (): N[] => [
  rc(0, 0, WALL_W, WALL_H, 0, NIGHT),
  sh('M0 92Q100 60 200 96Q300 130 375 92V205H0Z', mix(NIGHT, C.violet, 0.35)),
  sh('M0 150Q110 116 210 148Q300 172 375 140V205H0Z', mix(NIGHT, C.lilac, 0.45)),
  ...range(34).map(i => {
    // Uneven steps scatter the stars the same way on every run. The remainder of 170 keeps them
    // off the metal strip at the foot: i = 4 would have y = 201.8 and wraps to 31.8.
    const [x, y] = [round((i * 73.3 + 9) % WALL_W), round((i * 47.7 + 11) % 170)];
    // Every seventh star is a spark, and this is tested first: 21 is a multiple of 3 too, but
    // becomes a spark. Of the others, multiples of 3 are the larger dots.
    return i % 7 === 0
      ? spark(x, y, 5.5, '#fff3b0')
      : el(x, y, i % 3 ? 1.1 : 1.7, i % 3 ? 1.1 : 1.7, C.white, {o: 0.8});
  }),
  planet(182, 44, 1.7, C.orange, '#ffdca6'),
  planet(348, 112, 0.9, C.teal, C.mist),
  el(26, 24, 13, 13, '#fff0b8'),
  el(31, 20, 11, 11, NIGHT),
  rc(0, WALL_H - 18, WALL_W, 18, 0, shade(METAL, 0.3)),
  rc(0, WALL_H - 18, WALL_W, 11, 0, METAL),
  ...range(16).map(i => el(i * 25 + 6, WALL_H - 12.5, 1.7, 1.7, C.lilac)),
];

export const moonGround = (): N[] => {
  // The crater colours are mixed from this, so they change with it.
  const ground = '#c9c2f2';
  // Centre and half the width of each crater; the heights are derived below.
  const craters = [
    [52, 24, 24],
    [150, 12, 13],
    [228, 30, 16],
    [322, 22, 27],
    [350, 74, 20],
    [20, 82, 22],
    [262, 84, 14],
    [106, 62, 11],
  ];
  // The inner ellipse is smaller and moved down so that both end at the same depth: 0.09 + 0.27 =
  // 0.36 of the reach. The first crater, with reach 24 at y = 24, spans 15.36 to 32.64 and its
  // inside 19.68 to 32.64. So the rim is thick at the back and vanishes in front, as if seen at a
  // slant.
  return [
    rc(0, 0, FLOOR_W, FLOOR_H, 0, ground),
    sh(`M0 54Q120 34 230 54Q320 70 375 48V${FLOOR_H}H0Z`, mix(ground, C.lilac, 0.14)),
    ...craters.flatMap(([x, y, reach]) => [
      el(x!, y!, reach!, reach! * 0.36, mix(ground, C.lilac, 0.45)),
      el(x!, y! + reach! * 0.09, reach! * 0.88, reach! * 0.27, mix(ground, C.lilac, 0.3)),
    ]),
    rc(0, 0, FLOOR_W, 4, 0, C.night, {o: 0.14}),
  ];
};

/**
 * The earth is larger than the glass: it reaches x = 80, while the glass ends at 78.5. The ring
 * drawn over it has a radius of 37 and a stroke of 9, so its inner edge is at 37 - 4.5 = 32.5,
 * just the glass's radius. Change these numbers together.
 */
export const porthole = (): N[] => [
  el(46, 43.5, 42, 40, shade(METAL, 0.35)),
  el(46, 41, 42, 40, METAL),
  el(46, 41, 32.5, 31, '#33297f'),
  el(58, 56, 22, 20, C.sky),
  sh('M44 48Q52 40 60 46Q58 54 64 58Q54 66 48 60Q42 56 44 48Z', C.green),
  el(67, 47, 5, 3.4, C.green),
  ...[
    [26, 34],
    [36, 20],
    [52, 26],
    [64, 24],
    [24, 50],
  ].map(([x, y], i) => (i % 2 ? spark(x!, y!, 4.5, '#fff3b0') : el(x!, y!, 1.3, 1.3, C.white))),
  // Redraws the frame where the earth reaches over it.
  el(46, 41, 37, 35.3, 'none', {s: METAL, w: 9}),
  el(46, 41, 32.5, 31, 'none', {s: shade(METAL, 0.3), w: 1.6}),
  ...range(8).map(i => {
    // Steps of 45 degrees, moved by half a step, so that no rivet sits exactly at the top or at
    // the sides.
    const turn = ((i + 0.5) * Math.PI) / 4;
    return el(round(46 + 37.5 * Math.cos(turn)), round(41 + 35.6 * Math.sin(turn)), 2.3, 2.3, C.lilac);
  }),
  ln('M22 33Q25 24 33 18', C.white, 3, 0.6),
];

/**
 * The frame has the measures of `rabbitPortrait` and `flowerPainting`. Here the first and third
 * stars are sparks, the others dots.
 */
export const planetPoster = (): N[] => [
  ln('M22 9L34 2L46 9', C.mute, 1.4),
  rc(3, 9, 62, 47, 8, shade(C.lilac, 0.4)),
  rc(3, 8, 62, 45, 8, C.lilac),
  rc(8, 13, 52, 35, 4, '#33297f'),
  planet(33, 31, 1.05, C.pink, C.yellow),
  ...[
    [14, 20],
    [54, 19],
    [50, 42],
    [15, 41],
  ].map(([x, y], i) => (i % 2 ? el(x!, y!, 1.3, 1.3, C.white) : spark(x!, y!, 4, '#fff3b0'))),
];

export const galaxyCarpet = (): N[] => [
  el(95, 35, 94, 30, shade(NIGHT, 0.5)),
  el(95, 31.5, 94, 30, NIGHT),
  el(95, 31.5, 82, 24.5, 'none', {s: C.yellow, w: 2.2, o: 0.9}),
  el(95, 31.5, 62, 17, mix(NIGHT, C.lilac, 0.45)),
  el(95, 31.5, 36, 9.5, mix(NIGHT, C.lilac, 0.8)),
  ...range(10).map(i => {
    // Ten steps of 36 degrees, starting at 18. The count must stay even, or two stars of the same
    // colour would meet where the circle closes.
    const turn = ((i + 0.5) * Math.PI) / 5;
    // The star is drawn at the origin and moved to an ellipse of 71 by 20.5, between the inner
    // field of 62 by 17 and the yellow ring of 82 by 24.5.
    return g(0, 0, [star(0, 0, 5.5, i % 2 ? C.yellow : C.pink)], {
      x0: round(95 + 71 * Math.cos(turn)),
      y0: round(31.5 + 20.5 * Math.sin(turn)),
      sc: 0.8,
    });
  }),
];

/** Two lockers with a screen and lamps. */
export const locker = (): N[] => [
  floorShadow(48, 114, 46),
  ...both(96, [rc(9, 104, 13, 11, 3, C.mute)]),
  rc(2, 3, 92, 108, 12, shade(METAL, 0.35)),
  rc(2, 1, 92, 106, 12, METAL),
  rc(9, 8, 78, 30, 7, '#33297f'),
  planet(30, 23, 0.85, C.orange, '#ffdca6'),
  ln('M50 28L57 18L63 26L70 14L79 22', C.green, 2.4),
  ...both(96, [
    rc(9, 45, 37, 56, 7, shade(METAL, 0.16)),
    rc(9, 44, 37, 55, 7, C.white),
    ln('M15 52H36M15 57H36M15 62H36', C.mist, 2.2),
    rc(37, 68, 4.6, 14, 2.3, C.lilac),
  ]),
  star(25, 82, 6, C.red),
  star(71, 82, 6, C.sky),
];

/** A seat in front of a crescent moon. */
export const moonSofa = (): N[] => {
  const cloth = C.violet;
  // The moon is a whole disc down to 67; the seat starts at 58 and hides its lower edge, so it
  // must come later. The round cushion is last and ends at about 98, short of the right arm at
  // 100.
  return [
    floorShadow(62, 100, 57),
    ...both(124, [rc(19, 88, 10, 13, 4, C.mute)]),
    el(62, 36, 50, 34, shade('#ffe27a', 0.3)),
    el(62, 34, 50, 33, '#ffe27a'),
    el(80, 26, 9, 7, '#ffd04a'),
    el(44, 20, 6, 4.6, '#ffd04a'),
    el(58, 40, 5, 4, '#ffd04a'),
    rc(8, 70, 108, 22, 10, shade(cloth, 0.5)),
    rc(16, 58, 92, 23, 10, tint(cloth)),
    ...both(124, [
      rc(1, 46, 23, 44, 11.5, shade(cloth, 0.5)),
      rc(1, 44, 23, 40, 11.5, cloth),
      star(12.5, 56, 4.6, C.yellow),
    ]),
    g(84, 50, [el(84, 52, 14, 14, shade(C.sky)), el(84, 51, 14, 13.5, C.sky), star(84, 51, 6.5, C.white)], {rot: 10}),
  ];
};

/**
 * The glow is as wide as the lamp's place, from 0 to 36, and lies behind the pole. The moon and
 * the foot come later and hide the pole's ends at 34 and 124.
 */
export const moonLamp = (): N[] => [
  floorShadow(18, 128.5, 17),
  el(18, 20, 18, 19, '#fff3b0', {o: 0.35}),
  rc(16, 34, 4, 90, 2, shade(METAL, 0.45)),
  el(18, 74, 4.4, 4.4, C.lilac),
  el(18, 92, 3.2, 3.2, C.pink),
  sh('M4 128Q5 118 18 118Q31 118 32 128Z', METAL, {s: METAL, w: 2}),
  el(18, 20.8, 14.5, 14.5, '#f0c94a'),
  el(18, 20, 14.5, 14.3, '#ffe891'),
  el(13, 15, 3.2, 2.6, '#f7d565'),
  el(23, 23, 4, 3.3, '#f7d565'),
  el(14, 27, 2.2, 1.8, '#f7d565'),
];

/** Not for sale: only its owners see it. */
export const royalSofa = (): N[] => {
  const velvet = '#e0405f';
  // The velvet back repeats the golden shape 5 units further in, which leaves a golden rim. Both
  // end at 70, behind the seat that starts at 60.
  return [
    floorShadow(62, 100, 57),
    ...both(124, [rc(17, 86, 10, 15, 4, shade(C.yellow, 0.4))]),
    sh('M14 70V30Q14 20 26 20Q40 20 46 12Q52 4 62 4Q72 4 78 12Q84 20 98 20Q110 20 110 30V70Z', shade(C.yellow)),
    sh('M19 70V33Q19 25 28 25Q43 24 50 15Q55 9 62 9Q69 9 74 15Q81 24 96 25Q105 25 105 33V70Z', velvet),
    ...[38, 62, 86].map(x => el(x, 44, 2.4, 2.4, C.yellow)),
    glyph('star', 62, 25, 17, C.yellow),
    rc(8, 70, 108, 22, 9, shade(C.yellow)),
    rc(18, 60, 88, 21, 9, mix(velvet, C.white, 0.2)),
    ...both(124, [
      rc(1, 46, 23, 44, 11.5, shade(C.yellow)),
      rc(1, 44, 23, 40, 11.5, C.yellow),
      rc(6, 49, 13, 27, 6.5, velvet),
    ]),
  ];
};

/**
 * The fins and the nozzle come before the hull, which covers where they join it. The lighter hull
 * is smaller than the one below it and leaves a darker edge at the right and the bottom. The bar
 * in front is centred on 31, the line at which `both` mirrors the fins.
 */
export const toyRocket = (colour: string): N[] => [
  floorShadow(31, 52.5, 24),
  ...both(62, [sh('M23 30Q10 36 11 52L24 45Z', colour, {s: colour, w: 2})]),
  rc(25, 44, 12, 6, 2, C.mute),
  sh('M31 1C45 12 45 32 40 46H22C17 32 17 12 31 1Z', '#cdcaf1'),
  sh('M31 1C43 12 42 31 38 43.5H21.3C17 31 17.5 12 31 1Z', '#f3f1ff'),
  sh('M31 1Q37.5 6 40.3 14Q31 17 21.7 14Q24.5 6 31 1Z', colour),
  el(31, 25, 6.5, 6.5, C.yellow),
  el(31, 25, 4.4, 4.4, C.blue),
  el(29.6, 23.5, 1.4, 1.4, C.white),
  rc(29.3, 36, 3.4, 17, 1.7, shade(colour)),
  spark(52, 14, 6, C.yellow),
  spark(9, 22, 4, C.yellow),
];
