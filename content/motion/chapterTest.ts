// The stage of a chapter test: a chest before a friend's desk, which opens for a passed test while everyone cheers.
import {el as dot, C, g, ln, mix, rc, sh, shade, type N} from '../art/kit';
import {pencil, put} from '../art/items';
import {letter} from '../art/letter';
import {confetti, crown, rays} from '../art/medals';
import {spark, star} from '../art/parts';
import {friend} from './friend';
import type {Bone, Keys, Layer, Rig} from './lottie';

const SIDE = 300;
const MIDDLE = SIDE / 2;
/**
 * Length of the idle and the cheering film; the chest has its own, shorter one in BOX.
 */
const FRAMES = 90;
const WOOD = '#d98b62';
const GOLD = '#ffc02e';
/** Height at which the friends stand; the chest is a little in front of it. */
const FLOOR = 244;

/** Keys from one row of numbers: frame, value, frame, value … */
const keys = (...row: number[]): Keys => row.flatMap((frame, i) => (i % 2 ? [] : [[frame, row[i + 1]!]]));
/**
 * Two ovals of 35% white. Where the smaller lies on the larger they add up to about 58%, which
 * gives the rug a lighter middle.
 */
const rug: N[] = [dot(MIDDLE, 254, 138, 26, C.white, {o: 0.35}), dot(MIDDLE, 254, 118, 20, C.white, {o: 0.35})];
/** Carries a friend whose feet stand at (x, y). */
const stand = (x: number, y: number, size: number, heights: Keys = [[0, 0]]): Bone => ({
  at: [60, 181],
  move: heights.map(([frame, height = 0]) => [frame, x - 60, y - height - 181]),
  size: [[0, size]],
});

// ───── The rabbit at its desk ─────

const writing = friend('rabbit', {
  on: 'place',
  mood: 'happy',
  left: keys(0, 52, 8, 58, 16, 52, 24, 58, 32, 52, 40, 58, 48, 52, 62, 52, 70, 58, 80, 52, FRAMES, 52),
  right: keys(0, 48, FRAMES, 48),
  tilt: keys(0, -5, 40, -2, 50, 6, 66, 6, 78, -5, FRAMES, -5),
});
/**
 * Height of the desk. The board's upper face starts 3 above it, at 173, and the things on the desk
 * are placed from there upwards.
 */
const DESK = 176;
/**
 * Painted from back to front: legs, front panel, then the board with its darker edge. The panel
 * overlaps each leg by 2 units so that no gap shows between them.
 */
const desk: N[] = [
  rc(MIDDLE - 96, DESK + 8, 14, 66, 4, shade(WOOD, 0.35)),
  rc(MIDDLE + 82, DESK + 8, 14, 66, 4, shade(WOOD, 0.35)),
  rc(MIDDLE - 84, DESK + 8, 168, 46, 4, shade(WOOD)),
  rc(MIDDLE - 108, DESK, 216, 16, 8, shade(WOOD)),
  rc(MIDDLE - 108, DESK - 3, 216, 15, 7.5, '#eab27a'),
];
/**
 * Three books and a sheet of paper. Each book lies 11 higher than the one below, which is exactly
 * its thickness, and is 3 narrower: the third is 36 wide with its top at 139. The coloured bar is
 * 2 lower in height than the shaded one under it, which leaves a dark lower edge.
 */
const onDesk: N[] = [
  ...[C.red, C.sky, C.green].flatMap((colour, i) => [
    rc(MIDDLE + 52 + i * 2, DESK - 15 - i * 11, 42 - i * 3, 11, 3, shade(colour)),
    rc(MIDDLE + 52 + i * 2, DESK - 15 - i * 11, 42 - i * 3, 9, 3, colour),
  ]),
  sh(`M${MIDDLE - 44} ${DESK - 3}L${MIDDLE - 36} ${DESK - 12}H${MIDDLE + 30}L${MIDDLE + 38} ${DESK - 3}Z`, C.white, {
    s: C.white,
    w: 3,
  }),
  ln(`M${MIDDLE - 24} ${DESK - 8}H${MIDDLE + 18}`, C.cloudEdge, 2.4),
];
/**
 * Centre of the thought bubble. The cloud, both texts and the bone that makes them swell use it,
 * so they move together if it changes.
 */
const THOUGHT = {x: 238, y: 50};
/**
 * The two small dots lead from the cloud down to the left, towards the rabbit's head.
 */
const thought: N[] = [
  dot(THOUGHT.x, THOUGHT.y, 42, 27, C.white),
  dot(THOUGHT.x - 36, THOUGHT.y + 32, 7, 6, C.white),
  dot(THOUGHT.x - 48, THOUGHT.y + 46, 4, 3.6, C.white),
];
/**
 * The sum fades out between frames 42 and 48 while its answer fades in, and they change back from
 * 84 to 90, so the loop closes. The arm rests from 48 to 62, just after the answer appears. The
 * desk comes after the rabbit to hide its lower half, and the pencil after the desk; it hangs on
 * the arm and so writes along with it.
 */
const idle: Rig = {
  w: SIDE,
  h: SIDE,
  frames: FRAMES,
  bones: {
    ground: {at: [0, 0]},
    place: stand(MIDDLE, 226, 1.06),
    pencil: {at: [36, 108], on: 'rabbit left arm'},
    thought: {at: [THOUGHT.x, THOUGHT.y], size: keys(0, 1, 22, 1.04, 45, 1, 67, 1.04, FRAMES, 1)},
    ...writing.bones,
  },
  layers: [
    {bone: 'ground', nodes: rug},
    {bone: 'thought', nodes: thought},
    {
      bone: 'thought',
      nodes: [letter('3+4', THOUGHT.x, THOUGHT.y + 9, 26, C.ink)],
      seen: keys(0, 1, 42, 1, 48, 0, 84, 0, FRAMES, 1),
    },
    {
      bone: 'thought',
      nodes: [letter('7', THOUGHT.x, THOUGHT.y + 12, 34, C.orange)],
      seen: keys(0, 0, 42, 0, 48, 1, 84, 1, FRAMES, 0),
    },
    ...writing.layers,
    {bone: 'ground', nodes: [...desk, ...onDesk]},
    {bone: 'pencil', nodes: [put(38, 140, pencil, 0.8, 24)]},
  ],
};

// ───── Everyone cheers ─────

const hops = (from: number, height: number): Keys => [
  [0, 0],
  ...[0, 22, 44].flatMap((start): Keys => [
    [from + start, 0],
    [from + start + 10, height],
    [from + start + 20, 0],
  ]),
  [FRAMES, 0],
];
/**
 * The arms rest until `first`, fly up within 10 frames and then swing. The last swing is at
 * `first` + 52, which has to stay below FRAMES to keep the keys in order: for 12 it is 64. They
 * end raised, at 136, and not at the starting 30.
 */
const waves = (first: number): Keys =>
  keys(0, 30, first, 30, first + 10, 140, first + 24, 116, first + 38, 144, first + 52, 118, FRAMES, 136);
/**
 * The figure hangs on a bone called after it, such as `red place`, which `celebration` has to
 * define. The right arm follows 3 frames behind the left, so the two don't move as one.
 */
const cheer = (who: 'rabbit' | 'red' | 'blue', from: number) =>
  friend(who, {
    on: `${who} place`,
    mood: 'joy',
    left: waves(from),
    right: waves(from + 3),
    tilt: keys(0, 0, 20 + from, -5, 44 + from, 5, FRAMES, 0),
  });
/**
 * Different starts keep the three from cheering in step. The fox is the red friend and the owl the
 * blue one.
 */
const [rabbit, fox, owl] = [cheer('rabbit', 2), cheer('red', 6), cheer('blue', 9)];
/**
 * Four bursts of confetti, one after another. The last starts at 50 and is over at 81, within the
 * 90 frames.
 */
const bursts = [4, 18, 34, 50].map((start, i) => {
  const [x, y] = [MIDDLE + [0, -64, 62, 0][i]!, [112, 92, 96, 118][i]!];
  const bone: Bone = {
    at: [x, y],
    size: keys(start, 0.2, start + 12, 0.95, start + 30, 1.12),
    turn: keys(start, 0, start + 30, i % 2 ? 20 : -20),
  };
  // The burst has faded to nothing at `start` + 30, one frame before its layer ends, so it doesn't
  // vanish abruptly. The first and the last are the large ones, at 128. The bone's name must match
  // the key under which `celebration` enters it.
  const layer: Layer = {
    bone: `burst ${i}`,
    during: [start, start + 31],
    seen: keys(start, 1, start + 16, 1, start + 30, 0),
    nodes: [put(x, y, confetti(i % 3 ? 92 : 128, i), 0.86)],
  };
  return {bone, layer};
});
/**
 * The rabbit hops first and highest, 20 units from frame 4; the fox follows at 10 and the owl at
 * 16, whose third hop lands at 80. The rabbit is painted after the other two and so stands in
 * front of them, with the confetti over all three. The rays have faded out by the last frame.
 */
const celebration: Rig = {
  w: SIDE,
  h: SIDE,
  frames: FRAMES,
  bones: {
    ground: {at: [0, 0]},
    light: {at: [MIDDLE, 130], steady: true, turn: keys(0, 0, FRAMES, 60), size: keys(0, 0.3, 14, 1)},
    'red place': stand(66, FLOOR - 4, 0.8, hops(10, 14)),
    'blue place': stand(234, FLOOR - 4, 0.8, hops(16, 14)),
    'rabbit place': stand(MIDDLE, FLOOR - 12, 1, hops(4, 20)),
    ...Object.fromEntries(bursts.map(({bone}, i) => [`burst ${i}`, bone])),
    ...fox.bones,
    ...owl.bones,
    ...rabbit.bones,
  },
  layers: [
    {bone: 'light', nodes: [put(MIDDLE, 130, rays('#fff3b0', 140))], seen: keys(0, 0, 12, 0.55, 78, 0.55, FRAMES, 0)},
    {bone: 'ground', nodes: rug},
    ...fox.layers,
    ...owl.layers,
    ...rabbit.layers,
    ...bursts.map(({layer}) => layer),
  ],
};

// ───── The chest ─────

const BOX = {w: 300, h: 200, frames: 45};
/**
 * Left edge of the chest, which is 94 wide and so centred on MIDDLE.
 */
const LEFT = MIDDLE - 47;
/** Height of the chest's upper rim, about which the lid turns. */
const RIM = 146;
/**
 * Two gold straps, each 14 from its side of the chest. Body and lid both use this, so the straps
 * line up when the lid is shut. The lighter bar is 3 shorter, which leaves a dark lower end.
 */
const band = (top: number, height: number): N[] =>
  [LEFT + 14, LEFT + 70].flatMap(x => [rc(x, top, 10, height, 2, shade(GOLD)), rc(x, top, 10, height - 3, 2, GOLD)]);
/**
 * Reaches down to 192, the point about which the chest rocks and squashes, so it stays on the
 * ground.
 */
const body: N[] = [
  dot(MIDDLE, 192, 58, 7, C.night, {o: 0.16}),
  rc(LEFT, RIM, 94, 46, 8, shade(C.violet, 0.45)),
  rc(LEFT, RIM, 94, 42, 8, C.violet),
  rc(LEFT, RIM, 94, 6, 2, shade(GOLD)),
  rc(LEFT, RIM - 2, 94, 6, 2, GOLD),
  ...band(RIM + 2, 42),
];
/**
 * Its straight lower edge lies on RIM, the height of the lid's pivot. Squeezed in height, the lid
 * therefore collapses onto the rim and doesn't drift away from it.
 */
const lidShape = `M${LEFT} ${RIM}V${RIM - 16}Q${LEFT} ${RIM - 34} ${LEFT + 20} ${RIM - 34}H${LEFT + 74}Q${LEFT + 94} ${RIM - 34} ${LEFT + 94} ${RIM - 16}V${RIM}Z`;
const lid: N[] = [sh(lidShape, C.lilac), rc(LEFT + 18, RIM - 30, 58, 4, 2, C.white, {o: 0.35}), ...band(RIM - 34, 34)];
/**
 * The inside of the open lid: a dark copy within a violet border. Scaling by 0.925 also pulls the
 * copy towards the origin, and `x0` brings it back: 150 × 0.925 + 11 = 149.75, almost MIDDLE.
 */
const lining: N[] = [
  sh(lidShape, shade(C.violet, 0.5)),
  g(MIDDLE, RIM, [sh(lidShape, C.night)], {x0: 11, y0: 14, sc: 0.925}),
];
const lock: N[] = [
  rc(MIDDLE - 11, RIM - 9, 22, 24, 7, shade(GOLD)),
  rc(MIDDLE - 11, RIM - 10, 22, 22, 7, mix(GOLD, C.white, 0.2)),
  dot(MIDDLE, RIM - 1, 3.4, 3.4, C.ink),
  rc(MIDDLE - 1.6, RIM - 1, 3.2, 8, 1.6, C.ink),
];
/**
 * Frame about which the opening is timed. The chest has stopped rocking at 15, before it.
 */
const OPEN = 18;
/**
 * The lid turns over by being squeezed flat: at frame 20 it has 0.04 of its height, and there the
 * outside gives way to the lining, which then rises. The prize starts 26 below the rim and is
 * painted before the body, so the chest hides it until it comes up. From frame 36 on nothing
 * moves.
 */
const box: Rig = {
  ...BOX,
  bones: {
    chest: {
      at: [MIDDLE, 192],
      turn: keys(0, 0, 3, -4, 6, 4, 9, -4, 12, 3, 15, 0),
      size: [
        [0, 1, 1],
        [13, 1, 1],
        [17, 1.06, 0.9],
        [22, 0.97, 1.05],
        [28, 1, 1],
      ],
    },
    lid: {
      at: [MIDDLE, RIM],
      on: 'chest',
      size: [
        [OPEN - 2, 1, 1],
        [OPEN + 2, 1, 0.04],
        [OPEN + 8, 1.03, 0.96],
        [OPEN + 12, 1.02, 0.86],
      ],
    },
    lock: {
      at: [MIDDLE, RIM],
      on: 'chest',
      move: [
        [OPEN - 4, 0, 0],
        [OPEN + 4, 0, 14],
      ],
    },
    prize: {
      at: [MIDDLE, RIM],
      on: 'chest',
      move: [
        [OPEN, 0, 26],
        [OPEN + 12, 0, -32],
        [OPEN + 18, 0, -24],
      ],
      size: keys(OPEN, 0.3, OPEN + 12, 1.08, OPEN + 18, 1),
    },
  },
  layers: [
    {bone: 'lid', nodes: lining, during: [OPEN + 2, BOX.frames]},
    {
      bone: 'chest',
      during: [OPEN + 2, BOX.frames],
      seen: keys(OPEN + 2, 0, OPEN + 10, 1),
      nodes: [dot(MIDDLE, RIM - 4, 50, 22, '#fff3b0', {o: 0.5}), dot(MIDDLE, RIM - 4, 34, 15, '#fff3b0', {o: 0.7})],
    },
    {
      bone: 'prize',
      during: [OPEN, BOX.frames],
      nodes: [
        put(MIDDLE, RIM + 4, crown, 0.62),
        star(MIDDLE - 30, RIM - 8, 7, C.pink),
        star(MIDDLE + 31, RIM - 10, 7, C.green),
        spark(MIDDLE - 42, RIM - 30, 8, C.white),
        spark(MIDDLE + 42, RIM - 34, 9, C.white),
      ],
    },
    {bone: 'chest', nodes: body},
    {bone: 'lid', nodes: lid, during: [0, OPEN + 2]},
    {bone: 'lock', nodes: lock},
  ],
};

/** The box covers the lower part of the other two, of which only one plays at a time. */
export const chapterTestRigs = {
  chapterTestBox: box,
  chapterTestCelebration: celebration,
  chapterTestIdle: idle,
} satisfies Record<string, Rig>;
