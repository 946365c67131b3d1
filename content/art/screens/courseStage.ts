// The list of levels: a road that leads through a meadow, and the signs along it.
import {cast} from '../cast';
import {put} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {cloud, spark} from '../parts';
import type {Picture} from '../render';
import {bush, flower, house, sun, tree} from '../scenes';

/** The page has this colour below the picture. */
const GRASS = '#93e29f';
const SAND = '#f8e3b4';
/**
 * Drawn under the sand at the full width of the road, while the sand takes 0.8 of it. A road of 24
 * thus shows 2.4 of this colour on either side.
 */
const SAND_EDGE = '#dfb96f';

/** The start of the road, at a house whose door is in the middle of the picture. */
function scene(w: number, h: number, roadWidth: number, middle: N[], sides: N[]): Picture {
  // The road, the house and both friends are placed from this middle, so they stay together at any
  // width. The `middle` and `sides` lists hold fixed positions instead and have to suit the width
  // they are passed with.
  const x = w / 2;
  // The two horizons are measured from the lower edge: at a height of 250 the far hills lie around
  // 146 and the near meadow around 180. Extra height becomes sky.
  const far = h - 104;
  const near = h - 70;
  // Begins behind the house, which is drawn later and hides the start, and runs 12 past the lower
  // edge, so that the end of the line is cut off and the road seems to go on.
  const road = `M${x} ${h - 52}V${h + 12}`;
  // The order is from back to front. The far hills may cover the lower parts of `middle`, and the
  // near meadow those of `sides`. The shift of the house depends on its scale: 13.5 is 10 units at
  // 1.35, so a new scale needs a new shift to keep the door over the road.
  return {
    w,
    h,
    kids: [
      rc(0, 0, w, h, 0, '#a5dbff'),
      el(x, far + 30, w * 0.62, 90, C.white, {o: 0.28}),
      ...middle,
      sh(
        `M0 ${far + 14}C${w * 0.2} ${far - 22} ${w * 0.36} ${far + 12} ${x} ${far}C${w * 0.66} ${far - 12} ${w * 0.82} ${far - 26} ${w} ${far + 10}V${h}H0Z`,
        mix(GRASS, '#8fd0ff', 0.38),
      ),
      ...sides,
      sh(
        `M0 ${near}C${w * 0.24} ${near + 26} ${w * 0.34} ${near - 8} ${x} ${near}C${w * 0.7} ${near + 8} ${w * 0.8} ${near + 22} ${w} ${near - 4}V${h}H0Z`,
        GRASS,
      ),
      ln(road, SAND_EDGE, roadWidth),
      ln(road, SAND, roadWidth * 0.8),
      ln(`M${x} ${h - 24}V${h - 19}M${x} ${h - 9}V${h - 4}`, C.white, 2.5),
      // Shifted, because the door is left of the house's middle.
      house(x + 13.5, near + 29, 1.35),
      put(x + 62, near - 18, [cast('rabbit', 'joy', 40, 150, 4)], 0.42),
      put(x - 88, near - 10, [cast('green', 'happy', 130, 30, -4)], 0.38),
    ],
  };
}

/**
 * Drawn twice with the same shape: white with a line of 3, then red with a line of 0.6. Half of a
 * line lies outside the shape, so a white rim of 1.2 remains. The shape starts at x = 2 to leave
 * room for the 1.5 of the white line.
 */
const PIN =
  'M6.83 14.6C4.6 11.8 2 9.4 2 6.6C2 3.9 4.2 1.9 6.83 1.9C9.5 1.9 11.7 3.9 11.7 6.6C11.7 9.4 9.1 11.8 6.83 14.6Z';

/**
 * The words are centred on the body, which is 33 wide, and not on the 38 that include the tail.
 * Their size is fixed, so a longer word would run over the edge.
 */
const bubble = (words: string): Picture => ({
  w: 38,
  h: 18.32,
  kids: [
    rc(0, 1.2, 33, 17, 8, shade(C.red)),
    sh('M31 5L36.5 9.7L31 14Z', shade(C.red), {s: shade(C.red), w: 2}),
    rc(0, 0, 33, 16.6, 8, C.red),
    sh('M31 4L36.5 8.4L31 12.6Z', C.red, {s: C.red, w: 2}),
    letter(words, 16.5, 12, 10.5, C.white),
  ],
});

/** A band with its two ends folded back. */
const ribbon = (words: string): Picture => {
  // Just the left end is described here. The flip around 172.5 makes the right one: x = 70 becomes
  // 275. The point at 82 cuts the notch, and the small darker triangle is the fold.
  const end = [
    sh('M70 12H122V42H70L82 27Z', shade(C.sky, 0.45), {s: shade(C.sky, 0.45), w: 3}),
    sh('M100 38H122V44Z', shade(C.sky, 0.75)),
  ];
  // The ends come before the band, which covers them from x = 98 inwards. The band runs to 247, so
  // its middle is also 172.5, and the ends and words stay centred with it.
  return {
    w: 345,
    h: 44,
    kids: [
      ...end,
      g(0, 0, end, {flip: 172.5}),
      rc(98, 3, 149, 36, 12, shade(C.sky)),
      rc(98, 0, 149, 36, 12, C.sky),
      rc(112, 4, 121, 3, 1.5, C.white, {o: 0.35}),
      letter(words, 172.5, 25.5, 19, C.white),
    ],
  };
};

/**
 * The origin is near the foot: the stem reaches 3 below it and the cap 21 above. At size 0.55 and
 * y = 15 the mushroom therefore covers about 3.5 to 16.7.
 */
const mushroom = (x: number, y: number, size: number): N =>
  put(
    x,
    y,
    [
      rc(-4, -9, 8, 12, 4, '#fff3dc'),
      sh('M-11 -8Q-10 -21 0 -21Q10 -21 11 -8Q0 -4 -11 -8Z', C.red, {s: C.red, w: 2}),
      el(-4, -13, 2.2, 2, C.white),
      el(4, -15, 2, 1.8, C.white),
    ],
    size,
  );

/**
 * Both scenes have a height of 250 but their own lists of trees and clouds, because those
 * positions do not scale with the width. The three small roadside pictures share one box, as do
 * the tree and the bush, so they can be exchanged without moving the layout.
 */
export const courseStagePictures = {
  stage_scene: scene(
    375,
    250,
    24,
    [sun(322, 112, 0.75), cloud(62, 116, 0.8), cloud(232, 104, 0.55)],
    [tree(26, 176, 0.75), tree(64, 166, 0.5), tree(352, 172, 0.8), bush(314, 178, 0.7)],
  ),
  stage_scene_wide: scene(
    1024,
    250,
    // Narrower, because the page enlarges the list less than the picture.
    20,
    [sun(800, 112, 0.8), cloud(190, 110, 1), cloud(400, 96, 0.7), cloud(660, 120, 0.8), cloud(960, 126, 0.7)],
    [
      tree(70, 178, 1),
      tree(130, 168, 0.7),
      bush(220, 186, 0.9),
      house(320, 178, 0.7),
      tree(720, 168, 0.8),
      bush(800, 180, 1),
      tree(930, 176, 1.1),
      tree(986, 184, 0.8),
    ],
  ),
  stage_top: ribbon('单元列表'),
  stage_top_en: ribbon('Units'),
  stage_location: {
    w: 13.67,
    h: 16.67,
    kids: [sh(PIN, C.white, {s: C.white, w: 3}), sh(PIN, C.red, {s: C.red, w: 0.6}), el(6.83, 6.6, 2.1, 2.1, C.white)],
  },
  stage_recommend_zh: bubble('推荐'),
  stage_recommend_en: bubble('Best'),
  // Beside the road.
  stage_flowers: {w: 18, h: 38, kids: [flower(8, 8, 0.62, C.white), flower(10, 26, 0.68, C.pink)]},
  stage_mushrooms: {w: 18, h: 38, kids: [mushroom(9, 15, 0.55), flower(8, 28, 0.62, C.yellow)]},
  stage_sparks: {w: 18, h: 38, kids: [flower(9, 9, 0.66, C.yellow), spark(10, 31, 5, C.white)]},
  stage_tree: {w: 120, h: 120, kids: [tree(50, 108, 1.15), bush(90, 112, 0.7)]},
  stage_bush: {w: 120, h: 120, kids: [bush(56, 108, 1.2), flower(102, 98, 1.1, C.pink), flower(14, 96, 1, C.white)]},
} satisfies Record<string, Picture>;
