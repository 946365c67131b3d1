/*
 * Builds a 30-frame scene in which a door swings open, the rabbit hops out waving, and the app's
 * name pops in above. The drawings, key lists and rabbit are made once when the module loads and
 * shared by every call of `startUp`, which adds the title and the lift and scale that depend on
 * the height. The scenery and the rabbit hang on the bone `picture`, so they shrink together,
 * while `name` stands outside it and keeps its size.
 */
import {C, el, ln, rc, sh, shade, type N} from '../art/kit';
import {cloud, spark} from '../art/parts';
import {bush, flower} from '../art/scenes';
import {title} from '../art/title';
import {friend} from './friend';
import type {Keys, Rig} from './lottie';

const WIDTH = 319;
const HEIGHT = 285;
const MIDDLE = WIDTH / 2;
const GROUND = 262;
const DOOR_TOP = 93;
const HINGE = MIDDLE - 52;

/**
 * The sides run up to 52 below the top, then two curves meet in the middle; on the 104-wide
 * opening each rounded corner is 52 by 52.
 */
const arch = (left: number, right: number, top: number, colour: string): N => {
  const middle = (left + right) / 2;
  const bend = top + 52;
  return sh(
    `M${left} ${GROUND}V${bend}Q${left} ${top} ${middle} ${top}Q${right} ${top} ${right} ${bend}V${GROUND}Z`,
    colour,
  );
};
const doorway: N[] = [
  arch(HINGE - 11, MIDDLE + 63, 96, shade(C.orange)),
  arch(HINGE - 11, MIDDLE + 63, DOOR_TOP, '#ffb65c'),
  arch(HINGE, MIDDLE + 52, 104, '#fff0b8'),
];
/**
 * Drawn closed, with the same outline as the pale opening in `doorway`, so it covers that exactly
 * until it turns.
 */
const leaf: N[] = [
  arch(HINGE, MIDDLE + 52, 104, shade(C.teal)),
  arch(HINGE + 3, MIDDLE + 49, 107, C.teal),
  el(MIDDLE, 152, 17, 17, '#d8fbf4'),
  ln(`M${MIDDLE} 136V168M${MIDDLE - 16} 152H${MIDDLE + 16}`, C.teal, 3.5),
  rc(HINGE + 18, 188, 68, 54, 8, shade(C.teal, 0.12)),
  el(MIDDLE + 38, 178, 5, 5, C.yellow),
];
const ground: N[] = [
  el(MIDDLE, 190, 142, 88, '#dcf1ff'),
  cloud(58, 152, 0.6),
  cloud(268, 170, 0.7),
  el(MIDDLE, GROUND + 3, 146, 18, '#56c77d'),
  el(MIDDLE, GROUND, 146, 17, '#7ddc8b'),
];
/**
 * The second key holds the size at 0 until `from`, which must be above 0. `pop(10)` peaks at frame
 * 17 and rests from 21.
 */
const pop = (from: number): Keys => [
  [0, 0],
  [from, 0],
  [from + 7, 1.12],
  [from + 11, 1],
];

const rabbit = friend('rabbit', {
  on: 'place',
  mood: 'joy',
  left: [
    [0, 22],
    [14, 22],
    [22, 30],
  ],
  right: [
    [0, 22],
    [12, 22],
    [18, 160],
    [22, 125],
    [26, 158],
    [30, 140],
  ],
  tilt: [
    [0, 0],
    [14, 0],
    [22, 4],
  ],
  breath: [
    [0, 1, 1],
    [9, 1.04, 0.94],
    [14, 0.96, 1.06],
    [19, 1.05, 0.95],
    [23, 1, 1],
  ],
});

/** The rabbit opens its door and waves below the app's name. A low canvas shrinks the scene, not the name. */
export function startUp(name: string, height = HEIGHT): Rig {
  const lift = HEIGHT - height;
  // Keeps the door's top at 93 after the ground has moved up. With a height of 245 the lift is 40
  // and the ground 222, so the scale is 129 / 169, about 0.76. The height must stay above 116, or
  // the scale is no longer positive.
  const shrink = (GROUND - lift - DOOR_TOP) / (GROUND - DOOR_TOP);
  // The door's width passes through 0 to -0.42, which mirrors the leaf to the other side of its
  // hinge. The rabbit's layers stand between doorway and leaf, so the closed door hides it.
  return {
    w: WIDTH,
    h: height,
    frames: 30,
    bones: {
      picture: {at: [MIDDLE, GROUND], move: [[0, 0, -lift]], size: [[0, shrink]]},
      door: {
        on: 'picture',
        at: [HINGE, GROUND],
        size: [
          [0, 1, 1],
          [3, 1, 1],
          [13, -0.42, 1],
        ],
      },
      place: {
        on: 'picture',
        at: [60, 181],
        move: [
          [0, MIDDLE - 60, GROUND - 185],
          [6, MIDDLE - 60, GROUND - 185],
          [13, MIDDLE - 60, GROUND - 205],
          [19, MIDDLE - 60, GROUND - 175],
        ],
        size: [
          [0, 0.66],
          [6, 0.66],
          [18, 0.92],
        ],
      },
      name: {at: [MIDDLE, 60], size: pop(10)},
      leftGarden: {on: 'picture', at: [48, GROUND], size: pop(2)},
      rightGarden: {on: 'picture', at: [271, GROUND], size: pop(4)},
      ...rabbit.bones,
    },
    layers: [
      {bone: 'picture', nodes: ground},
      {bone: 'leftGarden', nodes: [bush(48, GROUND + 2, 0.9), flower(18, GROUND - 6, 1, C.pink)]},
      {bone: 'rightGarden', nodes: [bush(271, GROUND + 2, 0.9), flower(236, GROUND - 8, 1, C.yellow)]},
      {bone: 'picture', nodes: doorway},
      ...rabbit.layers,
      {bone: 'door', nodes: leaf},
      {
        bone: 'name',
        nodes: [
          ...title(name, MIDDLE, 70, {width: 256, most: 64}),
          spark(16, 36, 12, C.yellow),
          spark(303, 66, 10, C.pink),
        ],
      },
    ],
  };
}
