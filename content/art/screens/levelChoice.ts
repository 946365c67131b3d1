/*
 * Builds the pictures for choosing a level as plain data, put together once when the module loads.
 * The flag is placed from the position that `hand` gives for the raised arm, so it follows a
 * change of `ARM`. The round faces share one builder, while the meadow is laid out with fixed
 * numbers. Kids are painted in order, so later ones lie over earlier ones.
 */
import {cast, hand, head, type Who} from '../cast';
import {C, el, g, ln, mix, sh, shade} from '../kit';
import {cloud, spark} from '../parts';
import type {Picture} from '../render';
import {bush, flower, house, tree} from '../scenes';

const ARM = 112;
/**
 * `cast` gets `ARM` as its second arm, so the x of `hand` is mirrored within the friend's width of
 * 120.
 */
const grip = {x: 120 - hand(ARM).x, y: hand(ARM).y};
const flag = [
  ln(`M${grip.x} ${grip.y + 14}V${grip.y - 56}`, '#b97b4b', 4.5),
  g(
    0,
    0,
    [
      sh('M0 5L38 19L0 33Z', shade(C.lilac), {s: shade(C.lilac), w: 4}),
      sh('M0 2L38 16L0 30Z', C.lilac, {s: C.lilac, w: 4}),
      spark(13, 16, 8, C.white),
    ],
    {x0: grip.x + 2, y0: grip.y - 54},
  ),
  el(grip.x, grip.y - 58, 4.5, 4.5, C.yellow),
];

/**
 * The head's middle, x 60, lands on the disc's centre: 4.2 + 60 × 0.43 = 30. A new scale needs a
 * new `x0`.
 */
const face = (who: Who, ground: string): Picture => ({
  w: 60,
  h: 60,
  kids: [
    el(30, 30, 30, 30, mix(ground, C.white, 0.5)),
    g(0, 0, [head(who)], {x0: 4.2, y0: who === 'rabbit' ? 9 : 5, sc: 0.43}),
  ],
});

export const levelChoicePictures = {
  /** The rabbit on a cloud, with the flag of the start. */
  level_guide: {
    w: 120,
    h: 124,
    kids: [
      cloud(54, 100, 1.2, '#d3eaff'),
      g(0, 0, [...flag, cast('rabbit', 'happy', 40, ARM, -4)], {x0: 16, y0: 5, sc: 0.6}),
      spark(12, 48, 7, C.white),
    ],
  },
  /** Without details in the middle, where the buttons are. */
  level_meadow: {
    w: 1230,
    h: 264,
    kids: [
      house(1150, 92, 1.1),
      tree(50, 104, 1.15),
      tree(116, 96, 0.8),
      sh('M0 104Q160 70 340 100Q560 140 760 104Q1000 62 1230 96V264H0Z', '#a4e7ae'),
      bush(96, 168, 1.1),
      bush(1130, 172, 1),
      sh('M0 160Q240 186 480 160Q700 138 900 164Q1080 184 1230 160V264H0Z', '#7ddc8b'),
      ...[60, 170, 280, 370, 860, 950, 1060, 1170].map((x, i) =>
        flower(x, 212 + 14 * ((i * 2) % 3), 1, [C.white, C.pink, C.yellow][i % 3]!),
      ),
    ],
  },
  level_cloud: {w: 100, h: 50, kids: [cloud(50, 30, 1.1)]},
  plan_rabbit: face('rabbit', C.sky),
  plan_blue: face('blue', C.mist),
  plan_green: face('green', C.yellow),
  plan_red: face('red', C.teal),
  plan_orange: face('orange', C.pink),
} satisfies Record<string, Picture>;
