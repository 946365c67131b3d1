// The start splashes. A stage is a square of 1000: phones show its middle from x = 285 to 715 at least, and on their
// side the band from y = 270 to 730.
import {cast, type Mood, type Who} from '../cast';
import {put} from '../items';
import {C, el, g, mix, rc, round, sh, type N} from '../kit';
import {cloud, spark, star} from '../parts';
import type {Picture} from '../render';
import {bush, flower, house, tree} from '../scenes';
import {title} from '../title';
import {hanging} from './landscapeHome';
import {balloon, block} from './launchMeadow';

/**
 * Builds two square landscapes, by day and by night, as flat lists of nodes, plus a headline and a
 * star that stand without a landscape. Both lists run from back to front, so moving an entry
 * changes what it covers or what covers it. They share the hill outlines, the flower beds and the
 * way friends are placed, so a change to one of these shows in both.
 */
const SIDE = 1000;

/**
 * The 64 bands all reach down to the foot, so neighbours overlap and leave no seam. The last
 * begins at y = 630 with the full horizon colour, already behind the FAR hills, whose edge goes no
 * lower than y = 612.
 */
const sky = (top: string, horizon: string): N[] =>
  Array.from({length: 64}, (_, i) => rc(0, i * 10, SIDE, SIDE - i * 10, 0, mix(top, horizon, i / 63)));

const FAR = 'M0 560C90 510 190 520 290 570C380 612 600 612 700 566C800 520 910 512 1000 556V1000H0Z';
const MIDDLE = 'M0 636C150 606 330 600 500 600C670 600 850 608 1000 640V1000H0Z';
const NEAR = 'M0 800C160 756 330 806 500 800C680 794 830 750 1000 786V1000H0Z';
const NEAREST = 'M0 934C180 962 300 904 480 920C660 936 820 972 1000 924V1000H0Z';

const beds: [x: number, y: number, size: number][] = [
  [58, 716, 1.5],
  [126, 764, 1.8],
  [222, 730, 1.3],
  [312, 830, 1.7],
  [372, 880, 1.3],
  [470, 846, 1.1],
  [590, 884, 1.4],
  [684, 826, 1.7],
  [790, 742, 1.5],
  [880, 716, 1.3],
  [944, 762, 1.8],
];
/**
 * The tint lets the same beds serve day and night. Colours repeat after three beds: 0, 3, 6 and 9
 * are white before tinting.
 */
const flowers = (tint: (colour: string) => string) =>
  beds.map(([x, y, size], i) => flower(x, y, size, tint([C.white, C.pink, C.yellow][i % 3]!)));

/**
 * The point (60, 181) of the cast drawing lands on (x, y) at whatever size: green at (646, 664)
 * with size 0.72 starts from (602.8, 533.68). The last argument changes sign at the middle, so the
 * two sides mirror each other.
 */
const friend = (who: Who, mood: Mood, x: number, y: number, size: number, [left, right]: [number, number]) =>
  g(0, 0, [cast(who, mood, left, right, x < 500 ? 5 : -5)], {x0: x - 60 * size, y0: y - 181 * size, sc: size});

/**
 * The wedge turns about its tip, the sun's centre, from -84 to 84 degrees. Its length of 820
 * exceeds the 751 from there to an upper corner, so the rays end off the stage.
 */
const rays = Array.from({length: 9}, (_, i) =>
  g(500, 560, [sh('M500 560L430 -260H570Z', C.white, {o: 0.13})], {rot: (i - 4) * 21}),
);

const morning: N[] = [
  ...sky('#62b8ff', '#dff4ff'),
  ...rays,
  el(500, 560, 215, 215, C.white, {o: 0.25}),
  el(500, 560, 178, 178, '#fff3b0', {o: 0.7}),
  el(500, 560, 144, 144, '#ffe670'),
  cloud(330, 228, 1.2),
  cloud(676, 216, 0.9),
  cloud(96, 300, 1.6),
  cloud(906, 340, 1.3),
  put(340, 112, balloon(C.pink, '1'), 0.95, -10),
  put(448, 100, balloon(C.amber, '2'), 1.1, 4),
  put(552, 120, balloon(C.lilac, '3'), 0.8, 12),
  put(176, 396, balloon(C.teal, '+'), 1.05, -8),
  put(826, 396, balloon(C.red, '='), 1, 9),
  house(884, 532, 1.15),
  sh(FAR, '#a5e3b6'),
  tree(44, 632, 1.25),
  tree(104, 618, 0.85),
  tree(958, 634, 1.2),
  sh(MIDDLE, '#7ddc8b'),
  el(500, 656, 200, 27, '#b7e89c'),
  ...block(330, 662, 52, C.red, '1'),
  ...block(386, 662, 52, C.amber, '2'),
  ...block(357, 611, 52, C.sky, '3'),
  friend('green', 'joy', 646, 664, 0.72, [150, 22]),
  friend('red', 'happy', 168, 684, 0.8, [22, 150]),
  friend('orange', 'joy', 836, 684, 0.8, [150, 120]),
  sh(NEAR, '#68d382'),
  sh(NEAREST, '#56c77d'),
  ...flowers(colour => colour),
  bush(282, 1004, 2.1),
  bush(724, 1006, 2.3),
];

const night: N[] = [
  ...sky('#2b1f78', '#7a5fdc'),
  // These two steps spread the stars evenly but irregularly.
  ...Array.from({length: 70}, (_, i) => {
    // The remainder keeps each share below 1, so y stays under 540. For i = 1 this gives about
    // (754.9, 307.7), for i = 2 (509.8, 75.4). No random numbers are involved, so the sky is the
    // same at every run.
    const [x, y] = [round(((i * 0.7549) % 1) * SIDE), round(((i * 0.5698) % 1) * 540)];
    return i % 4 ? el(x, y, 1.8, 1.8, C.mist, {o: 0.6}) : spark(x, y, 7, '#b4a3f7');
  }),
  el(500, 540, 196, 196, C.white, {o: 0.06}),
  el(500, 540, 162, 162, C.white, {o: 0.1}),
  el(500, 540, 130, 130, '#ffe99a'),
  el(578, 478, 18, 15, '#f9d977'),
  el(410, 520, 13, 11, '#f9d977'),
  el(604, 540, 9, 8, '#f9d977'),
  cloud(320, 478, 1.3, '#8a76e6'),
  cloud(694, 446, 1, '#8a76e6'),
  ...hanging(84, 330, 19, C.yellow),
  ...hanging(178, 410, 23, C.pink),
  ...hanging(332, 140, 19, C.pink),
  ...hanging(424, 96, 23, C.yellow),
  ...hanging(516, 214, 13, C.blue),
  ...hanging(600, 146, 18, C.green),
  ...hanging(826, 386, 21, C.yellow),
  ...hanging(922, 322, 17, C.blue),
  house(128, 528, 1.05),
  sh(FAR, '#5a45c0'),
  sh(MIDDLE, '#44329f'),
  el(500, 656, 200, 27, '#5843b8'),
  friend('blue', 'happy', 356, 664, 0.74, [22, 140]),
  friend('red', 'joy', 640, 664, 0.74, [150, 22]),
  friend('green', 'happy', 164, 684, 0.8, [22, 120]),
  friend('orange', 'joy', 836, 684, 0.8, [150, 120]),
  sh(NEAR, '#3a2a8e'),
  sh(NEAREST, '#2f2279'),
  ...flowers(colour => mix(colour, C.night, 0.25)),
];

export const stages = {
  morning: {w: SIDE, h: SIDE, kids: morning},
  night: {w: SIDE, h: SIDE, kids: night},
} satisfies Record<string, Picture>;

export const headline = (words: string): Picture => ({
  w: 400,
  h: 96,
  kids: title(words, 200, 66, {width: 364, most: 58}),
});

/**
 * The darker star has the same size but lies 2 lower, so it shows as a rim below the yellow one.
 */
export const goldStar: Picture = {
  w: 40,
  h: 40,
  kids: [star(20, 22, 15, C.yellowEdge), star(20, 20, 15, C.yellow), el(15, 16, 3, 2, C.white, {o: 0.6})],
};
