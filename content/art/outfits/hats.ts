// Hats for the rabbit, in the units of `cast`. They end above the eyes; the ears show behind them.
import {C, el, g, ln, mix, rc, sh, shade, two} from '../kit';
import {crownOf, type Metal} from '../medals';
import {star} from '../parts';
import {type Layers, tint} from './slots';

/**
 * The result holds one layer because the cap slot has one box in `slotBoxes`; both lists pair up
 * by index. Later shapes cover earlier ones, so the darker visor comes before the bright one and
 * shows as an edge 3 units deep: its ends reach y = 52, the bright ones 49.
 */
export const cap = (colour: string, visor: string): Layers => [
  [
    el(60, 15.5, 5, 3.6, visor),
    sh('M27 43C27 24 42 16 60 16C78 16 93 24 93 43Z', colour),
    sh('M43 42C43 27 50 17.5 60 16.5C70 17.5 77 27 77 42Z', C.white),
    star(60, 29.5, 6, colour),
    ln('M33 33Q35 26 41 22.5', C.white, 2.4, 0.4),
    sh('M23 44Q60 32 97 44Q100 50 93 52Q60 45 27 52Q20 50 23 44Z', shade(visor)),
    sh('M23 43Q60 31 97 43Q99 48 93 49Q60 42 27 49Q21 48 23 43Z', visor),
  ],
];

/**
 * The pin's flower is one petal 4.5 units above (84, 31), repeated at steps of 72 degrees; five
 * steps close the circle. The yellow middle comes last, to cover the place where the petals meet.
 */
export const beret = (wool: string, pin: string): Layers => [
  [
    ln('M64 15Q64 9 69 7', shade(wool, 0.3), 4.5),
    sh('M20 38C10 24 32 12 62 12C94 12 114 26 102 40C96 47 80 46 60 46C40 46 26 47 20 38Z', shade(wool)),
    sh('M20 35C11 22 33 11 62 11C93 11 112 24 102 36.5C96 43.5 80 42 60 42C40 42 26 43.5 20 35Z', wool),
    ln('M30 27Q38 19 52 17.5', C.white, 3, 0.35),
    sh('M26 41Q60 33 94 41Q96 47 92 49.5Q60 41.5 28 49.5Q24 47 26 41Z', shade(wool, 0.32)),
    ...[0, 72, 144, 216, 288].map(rot => g(84, 31, [el(84, 26.5, 3.3, 4, pin)], {rot})),
    el(84, 31, 2.9, 2.9, C.yellow),
  ],
];

/**
 * The crown's own origin lands on (60, 38), and its drawing shrinks to 0.68: a point at (10, -20)
 * ends at (66.8, 24.4).
 */
export const crownHat = (metal: Metal, gem: string): Layers => [
  [g(0, 0, crownOf(metal, gem), {x0: 60, y0: 38, sc: 0.68})],
];

export const strawHat = (ribbon: string, flower: string): Layers => {
  const straw = '#ffdc8c';
  // The ribbon follows the weave lines, so it covers the part of them that dips below its upper
  // edge, and the flower lies on top of the ribbon.
  return [
    [
      el(60, 43, 51, 10.5, shade(straw, 0.25)),
      el(60, 40.5, 51, 10.5, straw),
      el(60, 39, 41, 6.5, shade(straw, 0.14)),
      sh('M29 40C29 20 40 9 60 9C80 9 91 20 91 40Q60 48 29 40Z', straw),
      ln('M37 21Q60 27 83 21M33 28Q60 35 87 28M46 13Q60 17 74 13', shade(straw, 0.2), 1.5),
      sh('M29.4 33Q60 41 90.6 33L91 40Q60 48.5 29 40Z', ribbon),
      ...[0, 72, 144, 216, 288].map(rot => g(40, 35, [el(40, 29.5, 4, 4.8, flower)], {rot})),
      el(40, 35, 3.5, 3.5, C.yellow),
    ],
  ];
};

/** Its visor is up. */
export const spaceHelmet = (colour: string): Layers => {
  // An arch, whose inner edge rises to y = 47 in the middle and leaves the face free. It is drawn
  // twice, the light copy 2 units higher, so that a darker rim stays below.
  const shell =
    'M13 58C9 28 30 12 60 12C90 12 111 28 107 58Q104 62 101 58C96 50 81 47 60 47C39 47 24 50 19 58Q16 62 13 58Z';
  return [
    [
      ln('M88 20L95 6', C.cloudEdge, 3.2),
      el(95.5, 4.5, 4.6, 4.6, colour),
      sh(shell, '#b9bfe6'),
      g(0, 0, [sh(shell, '#f7f8ff')], {y0: -2}),
      sh('M53 10.5Q60 9.8 67 10.5L68 26H52Z', colour),
      sh('M25 42C25 27 42 21 60 21C78 21 95 27 95 42Q78 35 60 35Q42 35 25 42Z', mix(C.sky, C.night, 0.25)),
      sh('M25.5 40C26 26.5 42 20.5 60 20.5C78 20.5 94 26.5 94.5 40Q78 33 60 33Q42 33 25.5 40Z', '#8fd4ff'),
      ln('M34 32Q42 25.5 53 24.5', C.white, 3, 0.8),
      ...two(
        g(0, 0, [
          el(13.5, 58, 8, 11, shade(colour)),
          el(13.5, 56.5, 8, 10.5, colour),
          el(12.5, 56, 3.6, 5.5, tint(colour)),
        ]),
      ),
      star(60, 41.5, 3.6, colour),
      rc(54, 11.5, 12, 2.4, 1.2, C.white, {o: 0.5}),
    ],
  ];
};
