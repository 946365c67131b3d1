// A finished unit test, and what it opens: the next unit behind a lock, or the next level.
import {put} from '../art/items';
import {C, el, g, rc, shade, type N} from '../art/kit';
import {blankDisc, confetti, crown, laurel, metals, rays} from '../art/medals';
import {lockBody, shackle} from '../art/padlock';
import {glyph, plate, spark, star} from '../art/parts';
import type {Who} from '../art/cast';
import {friend} from './friend';
import type {Bone, Keys, Layer, Rig} from './lottie';

const SIDE = 375;
const MIDDLE = SIDE / 2;
/**
 * One more than the last frame of the `level` loop, because a range in `during` excludes its end.
 */
const FRAMES = 514;
/** Placeholders: the app sets its own font and names. */
const FONT = 'FZY4JW--GB1-0';
const TITLE = '新单元解锁';
const FINISHED = '数的建行';
const UNLOCKED = '数的对应';

/** Frames of the loops that play until a button is pressed. Each begins and ends in one pose. */
const loops = {done: [61, 149], unit: [220, 331], level: [402, 513]} as const;
/**
 * These names are also the names of bones: `guest` hangs its friend on the bone called like the
 * scene.
 */
type Scene = keyof typeof loops;

/** Keys from one row of numbers: frame, value, frame, value … */
const keys = (...row: number[]): Keys => row.flatMap((frame, i) => (i % 2 ? [] : [[frame, row[i + 1]!]]));
/**
 * A flat row to be spread into `keys`. For 165 it gives 0 at 165, 1.14 at 172 and 1 at 177.
 */
const popIn = (frame: number): number[] => [frame, 0, frame + 7, 1.14, frame + 12, 1];
/** From `rest` to `far` and back, `times` times while the scene waits. */
const sway = (scene: Scene, times: number, rest: number[], far: number[]): Keys => {
  const [from, to] = loops[scene];
  // An odd number of keys makes the first and the last both `rest`, so the loop closes without a
  // jump. `sway('done', 2, …)` puts keys at 61, 83, 105, 127 and 149, with `far` at 83 and 127.
  return Array.from({length: 2 * times + 1}, (_, i) => [
    from + ((to - from) * i) / (2 * times),
    ...(i % 2 ? far : rest),
  ]);
};

/** A friend who grows into the scene at `from`, out of the point above its feet, and waves while the scene waits. */
function guest(scene: Scene, who: Who, from: number, [x, y, size]: [x: number, y: number, size: number]) {
  // The bone names come from `who` alone, so a friend can be a guest once in this rig; a second
  // time would overwrite the bones of the first.
  const entrance = `${who} entrance`;
  const place = `${who} place`;
  const {bones, layers} = friend(who, {
    on: place,
    mood: 'joy',
    left: sway(scene, 3, [128], [100]),
    right: sway(scene, 3, [100], [128]),
    tilt: sway(scene, 1, [-4], [5]),
  });
  // `place` scales the friend's box and brings its point (60, 181) to (x, y). For the rabbit, x
  // moves by 187.5 - 64.8 = 122.7, and 60 * 1.08 + 122.7 is 187.5 again. `entrance` then grows
  // about that point. Guests outside `unit` keep their layers to the end, since the size of their
  // scene's bone or the end of the film hides them; the rabbit needs this to come back at frame
  // 332.
  return {
    bones: {
      [entrance]: {at: [x, y], on: scene, size: keys(0, 0, ...popIn(from)), move: sway(scene, 4, [0, 0], [0, -8])},
      [place]: {at: [0, 0], on: entrance, move: [[0, x - 60 * size, y - 181 * size]], size: [[0, size]]},
      ...bones,
    } satisfies Record<string, Bone>,
    layers: layers.map((layer): Layer => ({...layer, during: [from, scene === 'unit' ? 332 : FRAMES]})),
  };
}

const W = 300;
const H = 112;
const CARD_TOP = 208;
/** A card for a name, with a band of stars at its head. */
const card = (band: string): N[] => {
  const left = MIDDLE - W / 2;
  // From back to front: a shadow 7 lower, the coloured card, and a white panel that starts 36
  // below the top and leaves the band free for the stars.
  return [
    rc(left, CARD_TOP + 7, W, H, 26, shade(band)),
    rc(left, CARD_TOP, W, H, 26, band),
    rc(left + 9, CARD_TOP + 36, W - 18, H - 46, 18, C.white),
    ...[-2, -1, 0, 1, 2].map(i => star(MIDDLE + i * 30, CARD_TOP + 19, i ? 6 : 8, i % 2 ? C.white : C.yellow)),
  ];
};
const nameOnCard = (text: string) => ({text, font: FONT, size: 22, colour: C.ink, x: MIDDLE, y: CARD_TOP + 77});

// ───── Scene 1: the finished unit gets its stamp ─────

const STAMP: [number, number] = [MIDDLE + 122, CARD_TOP + 14];
/**
 * The feet are 50 below the card's top edge and the card is drawn later, so the rabbit looks out
 * from behind it.
 */
const rabbit = guest('done', 'rabbit', 6, [MIDDLE, CARD_TOP + 50, 1.08]);
/**
 * The stamp hangs on the card and sways with it. It appears at frame 25 at 2.6 times its size and
 * lands at 32, while the card rocks from 30 to 42 as if struck.
 */
const doneBones: Record<string, Bone> = {
  // Back for a moment before the next level takes its place.
  done: {
    at: [MIDDLE, 260],
    size: keys(0, 0.4, 7, 1.14, 12, 1, 150, 1, 154, 1.07, 164, 0, 331, 0, 332, 1, 336, 1.07, 346, 0),
  },
  'done card': {at: [MIDDLE, 260], on: 'done', move: sway('done', 2, [0, 0], [0, -5]), turn: keys(30, 0, 34, 2, 42, 0)},
  stamp: {
    at: STAMP,
    on: 'done card',
    size: keys(0, 0, 24, 0, 25, 2.6, 32, 0.86, 37, 1.06, 42, 1),
    turn: keys(25, 24, 32, -12),
  },
  ...rabbit.bones,
};
const doneLayers: Layer[] = [
  ...rabbit.layers,
  {bone: 'done card', nodes: card(C.sky)},
  {bone: 'done card', words: nameOnCard(FINISHED)},
  {
    bone: 'stamp',
    nodes: [
      ...plate(...STAMP, 34, C.green),
      el(...STAMP, 27, 26, 'none', {s: C.white, w: 2.5, o: 0.7}),
      glyph('tick', ...STAMP, 42, C.white),
    ],
  },
];

// ───── Scene 2: a lock opens on the new unit ─────

const LOCK: [number, number] = [MIDDLE, 224];
/**
 * Puts a drawing that is made around its own origin at a point of the scene.
 */
const at = (nodes: N[], [x, y]: [number, number]) => [put(x, y, nodes)];
const fox = guest('unit', 'red', 203, [MIDDLE - 74, CARD_TOP + 42, 0.82]);
const owl = guest('unit', 'blue', 206, [MIDDLE + 74, CARD_TOP + 42, 0.82]);
/**
 * The card turns by width alone: the dark one narrows to 0 at frame 200, where the bright one
 * starts from 0 with the same height of 1.06. The lock drops in by 177, shakes until 188, and
 * falls away from 197. Its shackle lifts from 189 and swings from 191, about a point beside the
 * lock's centre; as a child of `lock` it follows the shaking and the fall.
 */
const unitBones: Record<string, Bone> = {
  unit: {at: [MIDDLE, 260], size: keys(0, 0, ...popIn(165), 331, 1, 332, 0)},
  // The card turns over: dark before, bright behind.
  'dark card': {
    at: [MIDDLE, 260],
    on: 'unit',
    size: [
      [165, 1, 1],
      [195, 1, 1],
      [200, 0, 1.06],
    ],
  },
  'bright card': {
    at: [MIDDLE, 260],
    on: 'unit',
    size: [
      [200, 0, 1.06],
      [206, 1.05, 1],
      [211, 1, 1],
    ],
    move: sway('unit', 2, [0, 0], [0, -5]),
  },
  lock: {
    at: LOCK,
    on: 'unit',
    turn: keys(177, 0, 179, -9, 182, 9, 185, -9, 188, 0, 196, 0, 206, 28),
    move: [
      [165, 0, -70],
      [174, 0, 6],
      [177, 0, 0],
      [194, 0, 0],
      [197, 0, -14],
      [208, 0, 130],
    ],
    size: keys(188, 1, 191, 1.15, 196, 1, 208, 0.4),
  },
  shackle: {
    at: [LOCK[0] + 19, LOCK[1] - 20],
    on: 'lock',
    move: [
      [189, 0, 0],
      [192, 0, -12],
    ],
    turn: keys(191, 0, 195, 32),
  },
  ...fox.bones,
  ...owl.bones,
};
const darkCard: N[] = [
  rc(MIDDLE - W / 2, CARD_TOP + 7, W, H, 26, shade(C.night, 0.5)),
  rc(MIDDLE - W / 2, CARD_TOP, W, H, 26, C.night),
  rc(MIDDLE - W / 2 + 9, CARD_TOP + 9, W - 18, H - 18, 18, C.violet),
  ...[-112, 112].map(x => glyph('question', MIDDLE + x, CARD_TOP + H / 2, 34, C.lilac)),
];
/**
 * The cards' ranges overlap at frame 200, when both have no width, so nothing is seen twice.
 * Opacity belongs to a layer and not to a bone, so shackle and lock repeat the same fade to vanish
 * together.
 */
const unitLayers: Layer[] = [
  ...fox.layers,
  ...owl.layers,
  {bone: 'dark card', during: [165, 201], nodes: darkCard},
  {bone: 'bright card', during: [200, 332], nodes: card(C.green)},
  {bone: 'bright card', during: [200, 332], words: nameOnCard(UNLOCKED)},
  {bone: 'shackle', during: [165, 208], seen: keys(201, 1, 208, 0), nodes: at([shackle], LOCK)},
  {bone: 'lock', during: [165, 208], seen: keys(201, 1, 208, 0), nodes: at(lockBody, LOCK)},
];

// ───── Scene 3: the next level rises ─────

const MEDAL = {x: MIDDLE, y: 216, size: 0.92};
const frog = guest('level', 'green', 372, [62, 340, 0.72]);
const lion = guest('level', 'orange', 376, [SIDE - 62, 340, 0.72]);
/**
 * The medal starts 330 lower, below the canvas, overshoots by 16 and rests at 374. The waiting
 * sway begins at offset 0 in frame 402, so the two sets of keys join without a jump and stay in
 * ascending order.
 */
const levelBones: Record<string, Bone> = {
  level: {
    at: [MIDDLE, 216],
    move: [[344, 0, 330], [362, 0, -16], [369, 0, 5], [374, 0, 0], ...sway('level', 2, [0, 0], [0, -6])],
  },
  'level crown': {at: [MIDDLE, 130], on: 'level', size: keys(0, 0, ...popIn(368)), turn: sway('level', 2, [0], [4])},
  ...frog.bones,
  ...lion.bones,
};
const levelLayers: Layer[] = [
  {
    bone: 'level',
    during: [344, FRAMES],
    nodes: [put(MEDAL.x, MEDAL.y, [...laurel, g(0, 0, laurel, {flip: 0}), ...blankDisc(metals['A+'])], MEDAL.size)],
  },
  {
    bone: 'level',
    during: [344, FRAMES],
    words: {text: UNLOCKED, font: FONT, size: 50, colour: C.white, x: MEDAL.x, y: MEDAL.y + 19},
  },
  {bone: 'level crown', during: [368, FRAMES], nodes: [put(MIDDLE, 130, crown, 0.9)]},
  ...frog.layers,
  ...lion.layers,
];

// ───── Light, title and party ─────

const LIGHT = '#fff3b0';
const centred = (nodes: N[]) => at(nodes, [MIDDLE, 190]);
/**
 * Two bursts of confetti for each scene, in order. The odd ones are smaller, turn the other way
 * and end three frames sooner.
 */
const parties = [32, 46, 202, 205, 364, 378].map((start, i) => {
  const name = `party ${i}`;
  const bone: Bone = {
    at: [MIDDLE, 190],
    size: keys(start, 0.3, start + 7, 0.92, start + 17, 1),
    turn: keys(start, 0, start + 17, i % 2 ? 14 : -14),
  };
  // The opacity reaches 0 at this frame, which is also where the layer's range stops, so the burst
  // doesn't break off while visible.
  const end = i % 2 ? start + 14 : start + 17;
  const layer: Layer = {
    bone: name,
    during: [start, end],
    seen: keys(start + 9, 1, end, 0),
    nodes: centred(confetti(i % 2 ? 150 : 172, i)),
  };
  return {bones: {[name]: bone}, layers: [layer]};
});
const glints = (Object.keys(loops) as Scene[]).flatMap((scene, s) =>
  [
    [34, 120, 15],
    [338, 104, 18],
    [44, 196, 11],
    [334, 184, 12],
  ].map(([x = 0, y = 0, radius = 0], i) => {
    // The scene's index is part of the name, since the four glints of one scene would otherwise
    // replace those of another.
    const name = `glint ${s} ${i}`;
    const [from, to] = loops[scene];
    // The four glints follow each other 17 frames apart and last 20. The last one ends 75 frames
    // after `from`, inside even the shortest loop of 88, so all of them have size 0 at both ends
    // of a loop.
    const start = from + 4 + i * 17;
    const bone: Bone = {at: [x, y], size: keys(start, 0, start + 9, 1.15, start + 20, 0)};
    // One is added to `to` because the loop's last frame must still be shown.
    return {
      bones: {[name]: bone},
      layers: [{bone: name, during: [from, to + 1], nodes: [spark(x, y, radius, C.white)]} as Layer],
    };
  }),
);
const extras = [...parties, ...glints];

/**
 * The light turns at an even pace, 60 degrees in each waiting loop, such as 0 to 60 from frame 61
 * to 149; with rays that repeat at that angle, the loop's ends look the same. Its layer comes
 * first, behind everything, and confetti and glints come last, in front. The title drops to 0 at
 * 332 and pops in again at 366 for the third scene.
 */
export const chapter_UI_all: Rig = {
  w: SIDE,
  h: SIDE,
  frames: FRAMES,
  bones: {
    // The rays repeat every 60 degrees.
    light: {
      at: [MIDDLE, 190],
      steady: true,
      turn: keys(0, -42, 61, 0, 149, 60, 220, 120, 331, 180, 402, 240, 513, 300),
    },
    title: {at: [MIDDLE, 44], size: keys(0, 0, ...popIn(204), 331, 1, 332, 0, ...popIn(366))},
    ...doneBones,
    ...unitBones,
    ...levelBones,
    ...Object.assign({}, ...extras.map(({bones}) => bones)),
  },
  layers: [
    {
      bone: 'light',
      seen: keys(0, 0, 12, 0, 26, 1, 150, 1, 160, 0, 194, 0, 206, 1, 332, 1, 342, 0, 350, 0, 366, 1),
      nodes: centred([
        ...[178, 150, 122].map(reach => el(0, 0, reach, reach, LIGHT, {o: 0.08})),
        g(0, 0, rays(LIGHT, 182), {o: 0.25}),
      ]),
    },
    ...doneLayers,
    ...unitLayers,
    ...levelLayers,
    {bone: 'title', words: {text: TITLE, font: FONT, size: 32, colour: C.yellow, x: MIDDLE, y: 44}},
    ...extras.flatMap(({layers}) => layers),
  ],
};
