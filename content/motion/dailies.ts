// Check-ins: the sticker of the day, the gifts of the tower, and how they are opened. The app replaces the pictures by
// those of the month, and fills in the name of a gift and the number of coins.
import {FONTS_NAME} from '../../src/common/Constants';
import {put} from '../art/items';
import {C, el, g, rc, sh, shade, type N} from '../art/kit';
import {around, confetti, rays} from '../art/medals';
import {coin, spark, star} from '../art/parts';
import type {Bone, Keys, Layer, Rig, Slot} from './lottie';

/** Centred at (x, y). */
const square = (file: string, [x, y]: Bone['at'], side: number, density: number): Slot => ({
  file,
  x: x - side / 2,
  y: y - side / 2,
  w: side,
  h: side,
  density,
});
/**
 * For drawings made around the origin: sets them down at the given point. `move` can add a scale
 * or an opacity.
 */
const at = ([x0, y0]: Bone['at'], kids: N[], move: object = {}): N[] => [g(0, 0, kids, {x0, y0, ...move})];

// ───── The sticker of the day ─────

const CANVAS = 270;
/**
 * Centre of the canvas. Pictures and bones share it, so the sticker swells about its own middle.
 */
const HALF: Bone['at'] = [CANVAS / 2, CANVAS / 2];

/** Light runs over the sticker, which grows and shrinks a little. */
const homepage_checkIn: Rig = {
  w: CANVAS,
  h: CANVAS,
  frames: 61,
  bones: {
    badge: {
      at: HALF,
      size: [
        [0, 1],
        [30, 1.08],
        [60, 1],
      ],
    },
    glow: {
      at: HALF,
      on: 'badge',
      turn: [[0, 24]],
      move: [
        [8, -230, 0],
        [42, 230, 0],
      ],
    },
  },
  layers: [
    {bone: 'badge', picture: square('checkIn_pic.png', HALF, 240, 1)},
    {
      bone: 'glow',
      picture: {file: 'flowGlow.png', x: HALF[0] - 45, y: HALF[1] - 160, w: 90, h: 320, density: 1},
    },
    {bone: 'badge', isMask: true, picture: square('checkIn_picMask.png', HALF, 240, 1)},
  ],
};

/** A dull disc turns over, becomes the sticker, and the sun comes out behind it. */
function sun(side: number, reach: number, burst: number): Rig {
  const middle: Bone['at'] = [side / 2, side / 2];
  // The disc is smaller than the pale glow behind it, which reaches 0.78 of `reach`, so a ring of
  // light shows around it. For a reach of 27 the radii are about 17 and 21.
  const radius = reach * 0.64;
  // The dull disc narrows to a width of 0 at frame 7, and exactly there the picture replaces it,
  // so the exchange happens while the disc is seen edge-on. The rays start one frame later. They
  // are painted first and the sparks last.
  return {
    w: side,
    h: side,
    frames: 40,
    bones: {
      rays: {
        at: middle,
        turn: [
          [8, -50],
          [39, 0],
        ],
        size: [
          [8, 0.2],
          [20, 1.35],
          [30, 0.94],
          [39, 1],
        ],
      },
      disc: {
        at: middle,
        size: [
          [0, 1, 1],
          [7, 0, 1.2],
          [15, 1.35, 1.35],
          [24, 0.94, 0.94],
          [32, 1, 1],
        ],
      },
      sparks: {
        at: middle,
        size: [
          [12, 0.4],
          [30, 1],
        ],
      },
    },
    layers: [
      {
        bone: 'rays',
        during: [8, 40],
        nodes: [...at(middle, rays(C.yellow, reach)), el(...middle, reach * 0.78, reach * 0.78, '#fff3a6')],
      },
      {bone: 'disc', during: [0, 7], nodes: [el(...middle, radius, radius, C.white, {o: 0.3})]},
      {bone: 'disc', during: [7, 40], picture: square('Sun_small_4.png', middle, radius * 2, 6)},
      {
        bone: 'sparks',
        during: [12, 40],
        seen: [
          [12, 1],
          [26, 1],
          [38, 0],
        ],
        nodes: at(middle, confetti(96, 3), {sc: burst / 96}),
      },
    ],
  };
}

// ───── Gifts that wait on the tower ─────

const halo = (middle: Bone['at']): Layer => ({
  bone: 'halo',
  nodes: [...at(middle, rays(C.yellow, 41)), el(...middle, 30, 30, '#ffe88a'), el(...middle, 26, 26, '#fff8d6')],
});
/**
 * A spark that grows from nothing and shrinks back within 24 frames. Its name comes from its
 * starting frame, so two sparks of one film need different starts, or one bone would replace the
 * other. The start also picks the colour: multiples of 4 are yellow.
 */
const twinkle = (x: number, y: number, size: number, from: number): {bone: Record<string, Bone>; layer: Layer} => {
  const name = `spark ${from}`;
  const keys: Keys = [
    [from, 0],
    [from + 12, 1],
    [from + 24, 0],
  ];
  return {
    bone: {[name]: {at: [x, y], size: keys}},
    layer: {bone: name, during: [from, from + 24], nodes: [spark(x, y, size, from % 4 ? C.white : C.yellow)]},
  };
};

/** `pivot`: the point on which it stands, or from which it hangs. */
function waiting(middle: Bone['at'], pivot: Bone['at'], swing: number, fixture: N[]): Rig {
  // They overlap a little, running from 2 to 26, 20 to 44 and 34 to 58, and all are gone before
  // the film starts over at 60.
  const sparks = [twinkle(18, 24, 9, 2), twinkle(83, 34, 8, 20), twinkle(76, 14, 7, 34)];
  // The gift first swings with less and less force, for a `swing` of 9 by -9, 9, -6.3 and 3.6, and
  // rests at 36. From 40 on it squashes and stretches once. Both movements end at their first
  // value, so the loop shows no jump. The fixture has the same pivot but no keys: it stays still
  // while the gift moves on it.
  return {
    w: 100,
    h: 100,
    frames: 60,
    bones: {
      // After 60 degrees the rays look the same again.
      halo: {
        at: middle,
        steady: true,
        turn: [
          [0, 0],
          [60, 60],
        ],
      },
      fixture: {at: pivot},
      gift: {
        at: pivot,
        turn: [
          [0, 0],
          [7, -swing],
          [15, swing],
          [23, -swing * 0.7],
          [30, swing * 0.4],
          [36, 0],
        ],
        size: [
          [0, 1, 1],
          [40, 1, 1],
          [46, 1.06, 0.92],
          [52, 0.97, 1.05],
          [59, 1, 1],
        ],
      },
      ...Object.assign({}, ...sparks.map(({bone}) => bone)),
    },
    layers: [
      halo(middle),
      {bone: 'fixture', nodes: fixture},
      {bone: 'gift', picture: square('giftPic.png', middle, 54, 4)},
      ...sparks.map(({layer}) => layer),
    ],
  };
}
/**
 * The stand. Its upper edge is at 75, the height of the pivot given to `giftWaiting`. The darker
 * shape reaches lower and shows as an edge.
 */
const foot: N[] = [
  sh('M38 76H62L67 85H33Z', shade(C.lilac), {s: shade(C.lilac), w: 3}),
  sh('M38 75H62L66 82H34Z', C.mist, {s: C.mist, w: 3}),
];

// ───── Opening a gift ─────

const SIZE = {w: 300, h: 350, frames: 175};
/**
 * Centre of what comes out: prize, rays, burst and glitter are all placed by it.
 */
const SHOWN: Bone['at'] = [150, 142];
/**
 * Middle of the box's underside. `trunk` and `cover` are drawn around the origin with the base
 * near 0, and `put` sets them down here.
 */
const BOX: Bone['at'] = [150, 318];
/** The app repeats this stretch, so it ends as it begins. */
const [LOOP, LOOP_END] = [85, 170];

/**
 * Turns by 60 degrees before the stretch that repeats and by another 60 within it. Since the rays
 * look the same after 60 degrees, the jump from LOOP_END back to LOOP can't be seen. Both halves
 * take 85 frames, so the speed is the same too.
 */
const light = {
  bone: {
    at: SHOWN,
    steady: true,
    turn: [
      [0, -60],
      [LOOP, 0],
      [LOOP_END, 60],
    ],
  } satisfies Bone,
  // Fades in over 16 frames from `from` and then stays, so that its brightness is constant in the
  // repeated stretch.
  layers: (from: number): Layer[] => [
    {
      bone: 'light',
      seen: [
        [from, 0],
        [from + 16, 1],
      ],
      nodes: [
        ...at(SHOWN, rays(C.white, 140), {o: 0.18}),
        el(...SHOWN, 96, 96, '#fff3a6', {o: 0.22}),
        el(...SHOWN, 74, 74, C.white, {o: 0.25}),
      ],
    },
  ],
};
/**
 * Rises from `rise` below SHOWN, overshoots by 16 and settles at `from` + 32. That must not come
 * after LOOP, or the keys would be out of order and the settling would fall into the repeated
 * stretch. With `from` at 52 it ends at 84, just in time. Within the loop it drifts up by 9 and
 * back.
 */
const floating = (from: number, rise: number): Bone => ({
  at: SHOWN,
  move: [
    [from, 0, rise],
    [from + 20, 0, -16],
    [from + 32, 0, 0],
    [LOOP, 0, 0],
    [(LOOP + LOOP_END) / 2, 0, -9],
    [LOOP_END, 0, 0],
  ],
  size: [
    [from, 0.2],
    [from + 20, 1.12],
    [from + 32, 1],
  ],
});
/** Bursts once, then keeps glittering. */
const party = (from: number): {bones: Record<string, Bone>; layers: Layer[]} => ({
  bones: {
    party: {
      at: SHOWN,
      size: [
        [from, 0.2],
        [from + 24, 1],
      ],
    },
    glitter: {
      at: SHOWN,
      size: [
        [LOOP, 0.96],
        [(LOOP + LOOP_END) / 2, 1.06],
        [LOOP_END, 0.96],
      ],
    },
  },
  layers: [
    {
      bone: 'party',
      during: [from, LOOP],
      seen: [
        [from, 1],
        [from + 20, 1],
        [from + 40, 0],
      ],
      nodes: at(SHOWN, [...confetti(136, 2), ...confetti(104, 5)]),
    },
    {
      bone: 'glitter',
      seen: [
        [from + 24, 0],
        [from + 38, 0.9],
        [LOOP, 0.9],
        [(LOOP + LOOP_END) / 2, 0.55],
        [LOOP_END, 0.9],
      ],
      nodes: at(
        SHOWN,
        [20, 75, 130, 200, 250, 310].map((turn, i) => {
          // Alternates between distances of 112 and 126, so that the six sparks don't form a plain
          // ring.
          const [x, y] = around(turn, 112 + (i % 2) * 14);
          return spark(x, y, 8 + (i % 3) * 2, i % 2 ? C.white : C.yellow);
        }),
      ),
    },
  ],
});

/**
 * The box without its lid, standing on y = 0 so that it squashes towards the ground. The dark bar
 * at the top is the shadow under the lid.
 */
const trunk = (face: string): N[] => [
  rc(-56, -62, 112, 64, 12, shade(face)),
  rc(-56, -64, 112, 61, 12, face),
  rc(-12, -64, 24, 61, 0, C.yellow),
  rc(-56, -64, 112, 9, 0, shade(face)),
];
/**
 * The lid with its bow, in the same coordinates as `trunk`. It is 10 wider on each side and
 * reaches down to -60, a little over the box's top at -64, so no gap shows while it is shut.
 */
const cover = (face: string): N[] => [
  rc(-66, -88, 132, 28, 10, shade(face)),
  rc(-66, -90, 132, 26, 10, face),
  rc(-13, -90, 26, 26, 2, '#ffe374'),
  sh('M0 -90C-22 -120 -48 -112 -36 -98Q-26 -89 0 -90Z', C.yellow, {s: C.yellow, w: 3}),
  sh('M0 -90C22 -120 48 -112 36 -98Q26 -89 0 -90Z', C.yellow, {s: C.yellow, w: 3}),
  el(0, -91, 8, 7, '#ffe374'),
];

/** A box falls in, shakes `shakes` times, its lid flies off, and it sinks away under what comes out. */
function opening(face: string, lidFace: string, shakes: number, more: N[] = []): {rig: Rig; opens: number} {
  // The frame on which everything else in here depends: lid, prize, light and burst start from it.
  // Without shakes it is 20, with four it is 52.
  const opens = 20 + shakes * 8;
  // One tilt every 8 frames, alternately left and right by 7 degrees. The first comes at 18, after
  // the box has landed at 10 and recovered at 17. For 0 shakes the list is empty and the box stays
  // upright.
  const shaking = Array.from({length: shakes}, (_, i): Keys[number] => [18 + i * 8, i % 2 ? 7 : -7]);
  const burst = party(opens);
  // The lid hangs on the box, so it falls and shakes with it before flying off. The prize is
  // painted before box and lid and starts 130 below its final place, inside the box, which hides
  // it at first. From `opens` + 18 the box sinks, and it has faded out before its layer ends at
  // `opens` + 34.
  return {
    opens,
    rig: {
      ...SIZE,
      bones: {
        light: light.bone,
        box: {
          at: BOX,
          move: [
            [0, 0, -250],
            [10, 0, 0],
            [opens + 18, 0, 0],
            [opens + 34, 0, 90],
          ],
          turn: [[12, 0], ...shaking, [opens, 0]],
          size: [
            [9, 1, 1],
            [12, 1.16, 0.8],
            [17, 1, 1],
            [opens - 5, 1, 1],
            [opens, 1.12, 0.84],
            [opens + 7, 0.96, 1.06],
            [opens + 13, 1, 1],
          ],
        },
        lid: {
          at: [BOX[0], BOX[1] - 64],
          on: 'box',
          move: [
            [opens, 0, 0],
            [opens + 16, 96, -190],
          ],
          turn: [
            [opens, 0],
            [opens + 16, 110],
          ],
        },
        prize: floating(opens, 130),
        ...burst.bones,
      },
      layers: [
        ...light.layers(opens + 2),
        ...burst.layers,
        {bone: 'prize', during: [opens, SIZE.frames], picture: square('giftGet.png', SHOWN, 132, 3)},
        {
          bone: 'box',
          during: [0, opens + 34],
          seen: [
            [opens + 20, 1],
            [opens + 32, 0],
          ],
          nodes: [put(...BOX, [...trunk(face), ...more])],
        },
        {
          bone: 'lid',
          during: [0, opens + 18],
          seen: [
            [opens + 8, 1],
            [opens + 17, 0],
          ],
          nodes: [put(...BOX, cover(lidFace))],
        },
      ],
    },
  };
}
/**
 * Opens at frame 20 without shaking. The number pushed onto its layers below hangs on the prize's
 * bone and appears at 40, when the prize is at its largest.
 */
const present = opening(C.red, '#ff8468', 0).rig;
/** The coins that some gifts also bring. For the others the app clears this text. */
present.layers.push({
  bone: 'prize',
  during: [40, SIZE.frames],
  words: {text: '+1000', font: FONTS_NAME.fzy4jw, size: 34, colour: C.yellow, x: SHOWN[0], y: SHOWN[1] + 104},
});
/**
 * Opens at frame 52, after four shakes. The two stars are painted onto the box, one on each side
 * of the ribbon, and so move and fade with it.
 */
const mystery = opening('#1fae9b', '#4fdcc8', 4, [star(-34, -30, 8, C.white), star(34, -30, 8, C.white)]).rig;

// ───── Coins ─────

const HEAP: [x: number, y: number, radius: number][] = [
  [104, 168, 27],
  [196, 168, 27],
  [150, 176, 29],
  [126, 132, 27],
  [175, 132, 27],
  [150, 98, 29],
];
/**
 * Starts while the last coin is still falling: coin 5 leaves at 25 and lands at 37. The number
 * follows at 40.
 */
const coinBurst = party(34);
/** Coins rain onto a heap, and their number pops up below it. */
const coinRain: Rig = {
  ...SIZE,
  bones: {
    light: light.bone,
    heap: {
      at: SHOWN,
      move: [
        [LOOP, 0, 0],
        [(LOOP + LOOP_END) / 2, 0, -9],
        [LOOP_END, 0, 0],
      ],
    },
    ...Object.fromEntries(
      HEAP.map(([x, y], i): [string, Bone] => [
        `coin ${i}`,
        {
          at: [x, y],
          on: 'heap',
          move: [
            [i * 5, (i % 2 ? 1 : -1) * 40, i ? -300 : -150],
            [i * 5 + 12, 0, 0],
            [i * 5 + 16, 0, -12],
            [i * 5 + 20, 0, 0],
          ],
          turn: [
            [i * 5, i % 2 ? 160 : -160],
            [i * 5 + 12, 0],
          ],
        },
      ]),
    ),
    sum: {
      at: [150, 262],
      size: [
        [40, 0],
        [50, 1.25],
        [58, 1],
      ],
    },
    ...coinBurst.bones,
  },
  layers: [
    ...light.layers(26),
    ...coinBurst.layers,
    ...HEAP.map((place, i): Layer => ({bone: `coin ${i}`, nodes: coin(...place)})),
    {
      bone: 'sum',
      during: [40, SIZE.frames],
      nodes: [rc(70, 228, 160, 62, 31, shade(C.violet)), rc(70, 226, 160, 60, 31, C.violet), ...coin(106, 255, 17)],
    },
    {
      bone: 'sum',
      during: [40, SIZE.frames],
      words: {text: '1000', font: FONTS_NAME.fzy4jw, size: 40, colour: C.white, x: 168, y: 270},
    },
  ],
};

/**
 * The two waiting gifts differ in their pivot. At 75 it lies below the gift's middle, which rocks
 * on the stand; at 6 it lies above, and the gift hangs. The rod ends at 20 and the picture begins
 * at 15, so they overlap and the gift looks attached. `satisfies` checks each entry as a Rig but
 * keeps the exact keys in the type.
 */
export const dailiesRigs = {
  homepage_checkIn,
  sun_active: sun(120, 27, 48),
  bigsun_active: sun(200, 36, 84),
  giftWaiting: waiting([50, 47], [50, 75], 9, foot),
  giftWaitingBelow: waiting([50, 42], [50, 6], 12, [rc(48.5, 2, 3, 18, 1.5, C.mist), el(50, 5, 5, 5, C.mist)]),
  giftGet_1: present,
  giftGet_3: coinRain,
  giftGet_4: mystery,
} satisfies Record<string, Rig>;
