// The stage under the dressed rabbit, and what flashes over it when an outfit is put on or taken off.
import {range} from 'es-toolkit';
import {C, el, g, mix, rc, round, sh, type N} from '../../art/kit';
import {around} from '../../art/medals';
import {spark} from '../../art/parts';
import type {Bone, Keys, Layer, Rig} from '../lottie';

const [WIDTH, HEIGHT] = [750, 240];
const STAGE = {x: 375, y: 182, rx: 290, ry: 44, edge: 13};
const LAMP = 166;
const IDLE = 90;
const ACTIVE = 45;

const disc = (part: number, colour: string, o?: number, drop = 0): N =>
  el(STAGE.x, STAGE.y + drop, round(STAGE.rx * part), round(STAGE.ry * part), colour, {o});
/** On the rim of the stage; 0 degrees is at the back, 90 to the right. */
function rim(degrees: number, part = 1) {
  const [x, y] = around(degrees, part);
  return [round(STAGE.x + STAGE.rx * x), round(STAGE.y + STAGE.ry * y)] as const;
}

const BULBS = 16;
/** Every other light along the front edge. */
const bulbs = (first: 0 | 1): N[] =>
  range(first, BULBS, 2).flatMap(i => {
    const [x, y] = rim(94 + (i * 172) / (BULBS - 1), 0.995);
    return [el(x, y + 7, 8.5, 8.5, C.yellow, {o: 0.3}), el(x, y + 7, 4.6, 4.6, '#fff3b0')];
  });
/** A lamp beside the stage that shines upwards; its light gets weaker with the distance. */
const footlight = (x: number): N[] => [
  ...range(9).map(i => {
    const far = 46 + i * 13;
    const reach = 9 + far * 0.3;
    return sh(
      `M${x - 9} ${LAMP}L${x - reach} ${LAMP - far}Q${x} ${LAMP - far - 14} ${x + reach} ${LAMP - far}L${x + 9} ${LAMP}Z`,
      C.white,
      {o: 0.032},
    );
  }),
  rc(x - 15, LAMP - 9, 30, 22, 8, C.night),
  el(x, LAMP - 8, 12, 4.5, '#fff3b0'),
];

const pulse = (low: number, high: number): Keys => [
  [0, low],
  [IDLE / 6, high],
  [IDLE / 3, low],
  [IDLE / 2, high],
  [(IDLE * 2) / 3, low],
  [(IDLE * 5) / 6, high],
  [IDLE, low],
];
const sway = (inwards: number, turn: number): Keys => [
  [0, inwards - turn],
  [IDLE / 2, inwards + turn],
  [IDLE, inwards - turn],
];

const dressing_bg: Rig = {
  w: WIDTH,
  h: HEIGHT,
  frames: IDLE,
  bones: {
    stage: {at: [STAGE.x, STAGE.y]},
    left: {at: [58, LAMP], turn: sway(8, 5)},
    right: {at: [WIDTH - 58, LAMP], turn: sway(-8, -5)},
  },
  layers: [
    {bone: 'left', nodes: footlight(58)},
    {bone: 'right', nodes: footlight(WIDTH - 58)},
    {
      bone: 'stage',
      nodes: [
        disc(1.04, C.night, 0.25, STAGE.edge + 7),
        disc(1, mix(C.violet, C.night, 0.55), 1, STAGE.edge),
        disc(1, C.lilac),
        disc(0.93, mix(C.lilac, C.white, 0.16)),
        disc(0.66, mix(C.lilac, C.white, 0.3)),
        disc(0.4, mix(C.lilac, C.white, 0.45)),
      ],
    },
    {bone: 'stage', nodes: bulbs(0), seen: pulse(0.35, 1)},
    {bone: 'stage', nodes: bulbs(1), seen: pulse(1, 0.35)},
  ],
};

/** A ring of light that runs outwards over the stage. */
const ring = (from: number): {bone: Bone; seen: Keys} => ({
  bone: {
    at: [STAGE.x, STAGE.y],
    size: [
      [from, 0.25],
      [from + 24, 1.06],
    ],
  },
  seen: [
    [from, 0],
    [from + 4, 1],
    [from + 14, 0.9],
    [from + 24, 0],
  ],
});
const rings = {'first ring': ring(0), 'second ring': ring(9), 'third ring': ring(18)};

const risers = range(11).map(i => {
  const [x, y] = rim(-80 + i * 16 + (i % 2) * 200, 0.55 + 0.13 * (i % 4));
  const start = (i * 5) % 16;
  const height = 70 + ((i * 37) % 60);
  return {x, y, start, height: Math.min(height, y - 18), size: 9 + (i % 3) * 4, colour: i % 3 ? C.yellow : C.white};
});

const dressing_bg_active: Rig = {
  w: WIDTH,
  h: HEIGHT,
  frames: ACTIVE,
  bones: {
    ...Object.fromEntries(Object.entries(rings).map(([name, {bone}]) => [name, bone])),
    ...Object.fromEntries(
      risers.map(({x, y, start, height}, i): [string, Bone] => [
        `spark ${i}`,
        {
          at: [x, y],
          move: [
            [start, 0, 0],
            [start + 26, 0, -height],
          ],
          size: [
            [start, 0.2],
            [start + 10, 1],
            [start + 26, 0.3],
          ],
        },
      ]),
    ),
  },
  layers: [
    ...Object.entries(rings).map(([name, {seen}]): Layer => ({
      bone: name,
      seen,
      nodes: [
        disc(1, C.yellow, 0.16),
        el(STAGE.x, STAGE.y, STAGE.rx - 7, STAGE.ry - 4, 'none', {s: C.yellow, w: 12, o: 0.4}),
        el(STAGE.x, STAGE.y, STAGE.rx - 7, STAGE.ry - 4, 'none', {s: '#fff8d6', w: 4.5}),
      ],
    })),
    ...risers.map(({x, y, start, size, colour}, i): Layer => ({
      bone: `spark ${i}`,
      nodes: [g(0, 0, [spark(x, y, size, colour)])],
      seen: [
        [start, 0],
        [start + 5, 1],
        [start + 18, 1],
        [start + 26, 0],
      ],
    })),
  ],
};

export const floorRigs = {dressing_bg, dressing_bg_active};
