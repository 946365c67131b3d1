// The film behind the launch page: frog and fox swing a rope, the rabbit skips, and a balloon rises for each jump, from
// one to ten. Its last frame runs into its first.
import {hand, type Who} from '../art/cast';
import {C, el, ln, round, type N} from '../art/kit';
import {cloud, spark} from '../art/parts';
import {flower} from '../art/scenes';
import * as meadow from '../art/screens/launchMeadow';
import {friend} from './friend';
import type {Bone, Keys, Layer, Rig} from './lottie';

/**
 * Must stay even. `sway(JUMPS / 2, …)` makes JUMPS + 1 keys and has to end on the value it began
 * with, or the last frame would not meet the first.
 */
const JUMPS = 10;
/** Frames of one jump. It begins with the rope above the rabbit's head. */
const BEAT = 28;
/**
 * 280 frames. The rig names no rate, so they play at the default 30 a second, a little over nine
 * seconds.
 */
const FRAMES = JUMPS * BEAT;
const GROUND = 668;

/**
 * Bones of all pieces end up in one object, so their names must differ throughout the film.
 */
type Piece = {bones: Record<string, Bone>; layers: Layer[]};

/** Moves between two values and back, `times` times in the film. */
const sway = (times: number, from: number[], to: number[]): Keys =>
  Array.from({length: 2 * times + 1}, (_, i) => [round((i * FRAMES) / (2 * times)), ...(i % 2 ? to : from)]);
/** Repeats the keys of one jump for all jumps. */
const eachJump = (keys: Keys): Keys => [
  ...Array.from({length: JUMPS}).flatMap((_, i) => keys.map(([at, ...value]): Keys[0] => [i * BEAT + at, ...value])),
  [FRAMES, ...keys[0]!.slice(1)],
];
/**
 * The film jumps back from `degrees` to 0, so the drawing has to look the same after that turn. An
 * eased turn would seem to stop at each restart.
 */
const spin = (degrees: number): Partial<Bone> => ({
  steady: true,
  turn: [
    [0, 0],
    [FRAMES, degrees],
  ],
});

/**
 * For nodes already in film coordinates: the bone `world` never moves.
 */
const scenery = (nodes: N[]): Piece => ({bones: {}, layers: [{bone: 'world', nodes}]});

/** Something drawn around (0, 0) that stands at (x, y) and moves there. */
const thing = (name: string, [x, y, size = 1]: number[], nodes: N[], moves: Partial<Bone> = {}): Piece => ({
  bones: {
    [`${name} place`]: {at: [0, 0], move: [[0, x!, y!]], size: [[0, size]]},
    [name]: {at: [0, 0], on: `${name} place`, ...moves},
  },
  layers: [{bone: name, nodes}],
});

type Acting = Omit<Parameters<typeof friend>[1], 'on'> & Pick<Bone, 'move' | 'turn'>;
/** A friend whose feet are at (x, y). */
function actor(who: Who, [x, y, size]: [number, number, number], {move, turn, ...moves}: Acting): Piece {
  // `move` and `turn` act on the whole figure, the other moves go to `friend`, whose bones hang on
  // the bone named `who`. The place bone scales about the feet at (60, 181): the rabbit at (500,
  // 668) is shifted by (440, 487), and its size leaves the feet on the ground.
  const {bones, layers} = friend(who, {...moves, on: who});
  return {
    bones: {
      [`${who} place`]: {at: [60, 181], move: [[0, x - 60, y - 181]], size: [[0, size]]},
      [who]: {at: [60, 140], on: `${who} place`, move, turn},
      ...bones,
    },
    layers,
  };
}
const shadow = (width: number, x = 0, y = 0) => el(x, y, width, width * 0.14, C.night, {o: 0.16});

// ───── The rope and its holders ─────

const HOLDER = {away: 166, size: 0.9};
/**
 * Read by both the holders' arms and the rope's ends, which keeps the rope in their hands.
 */
const ARM = {up: 108, down: 78};
/** 1 above the rabbit, -1 under its feet. */
const ropeHeight = (frame: number) => Math.cos((2 * Math.PI * frame) / BEAT);

/** One drawing for each frame, because a bone would stretch the rope and change its thickness. */
const rope = (isInFront: boolean): Piece => ({
  bones: {},
  layers: Array.from({length: FRAMES}, (_, frame) => frame)
    .filter(frame => frame % BEAT < BEAT / 2 === isInFront)
    .map(frame => {
      // Falls from 1 at frame 0 to -1 at frame 14 and climbs back by 28. The falling half is drawn
      // in front of the rabbit, the rising half behind it.
      const height = ropeHeight(frame);
      // Height 1 gives the angle 108, 0 gives 93 and -1 gives 78.
      const grip = hand(ARM.down + ((ARM.up - ARM.down) * (height + 1)) / 2);
      // Half the distance between the rope's ends, converted from the holder's own units, where 60
      // is the middle and 181 the feet.
      const reach = round(HOLDER.away - (60 - grip.x + 10) * HOLDER.size);
      const y = round(GROUND - (181 - grip.y) * HOLDER.size);
      // 420 at the top and 674 at the bottom, 6 below the ground line.
      const middle = 547 - 127 * height;
      // A cubic curve whose control points share one height covers only three quarters of the way
      // to them, hence 4/3. With ends at 580 and a middle of 674, `pull` is about 705.3, and 580 /
      // 4 + 705.3 × 3 / 4 is 674 again.
      const pull = round(y + ((middle - y) * 4) / 3);
      const path = `M${500 - reach} ${y}C${520 - reach} ${pull} ${480 + reach} ${pull} ${500 + reach} ${y}`;
      return {bone: 'world', during: [frame, frame + 1], nodes: [ln(path, C.violet, 5)]};
    }),
});
const swinging = sway(JUMPS, [ARM.up], [ARM.down]);
const bouncing = sway(JUMPS, [1, 1], [1.03, 0.96]);

/**
 * It leaves the ground at frame 5, is highest at 14, just when the rope is lowest, and lands at
 * 23. It squashes before the leap and after landing. Key frames must stay below BEAT, since
 * `eachJump` adds 28 for each jump and closes with the first value at frame 280.
 */
const rabbit = actor('rabbit', [500, GROUND, 1.17], {
  mood: 'joy',
  move: eachJump([
    [0, 0, 0],
    [5, 0, 0],
    [14, 0, -40],
    [23, 0, 0],
  ]),
  breath: eachJump([
    [0, 1, 1],
    [5, 1.07, 0.91],
    [10, 0.96, 1.05],
    [20, 1, 1],
    [24, 1.06, 0.93],
  ]),
  left: sway(JUMPS, [48], [135]),
  right: sway(JUMPS, [48], [135]),
  tilt: sway(JUMPS / 2, [-4], [4]),
});

// ───── Counting ─────

const toyColours = [C.red, C.amber, C.teal, C.lilac, C.pink];
/**
 * Three beats. Balloon 10 starts at frame 266 and so flies on until frame 70 of the next round.
 */
const FLIGHT = 84;

/** Comes out from behind the rabbit at the top of a jump. The last ones are still flying when the film restarts. */
function count(jump: number): Piece {
  const name = `number ${jump}`;
  const side = jump % 2 ? 1 : -1;
  // Has to divide FRAMES, so that the last key falls on frame 280, and BEAT / 2, so that each
  // start falls on a key.
  const step = 2;
  const keys = (value: (age: number) => number[]): Keys =>
    Array.from({length: FRAMES / step + 1}, (_, i) => {
      // Frames since this jump's top, wrapped around the film. For jump 9 both frame 0 and frame
      // 280 give 14, which closes the loop. Adding FRAMES keeps the remainder from going negative.
      const age = (i * step - jump * BEAT - BEAT / 2 + FRAMES) % FRAMES;
      return [i * step, ...value(Math.min(age / FLIGHT, 1))];
    });
  // Quick to the side, then mostly upwards: from (500, 440) by way of 175 aside and y 350 at half
  // age to 200 aside and y 292.
  const place = (age: number) => [
    500 + side * 200 * (1 - (1 - age) ** 3),
    440 - 72 * (1 - (1 - age) ** 6) - 76 * age ** 2,
  ];
  // Full size from a seventh of the flight to eight ninths of it. It is 0 at both ends, which
  // hides the balloon while it waits and while it leaps back to its start.
  const size = (age: number) => [Math.min(1, age * 7, (1 - age) * 9)];
  return {
    bones: {
      [name]: {
        at: [0, 0],
        steady: true,
        move: keys(place),
        turn: keys(age => [side * 14 * Math.cos(age * 7)]),
      },
      [`${name} size`]: {at: [0, 0], on: name, size: keys(size)},
    },
    layers: [{bone: `${name} size`, nodes: meadow.balloon(toyColours[jump % toyColours.length]!, String(jump + 1))}],
  };
}

// ───── All around ─────

const drifting = (x: number, y: number, size: number, by: number) =>
  thing(`cloud ${x}`, [x, y], [cloud(0, 0, size)], {move: sway(1, [0, 0], [by, 0])});
/**
 * The counts 4, 5 and 6 keep the sparks out of step, yet being whole they still close the loop.
 */
const twinkling = ([x, y]: number[], i: number) =>
  thing(`spark ${i}`, [x!, y!], [spark(0, 0, 11, C.white)], {
    size: sway(4 + (i % 3), [i % 2 ? 1 : 0.3], [i % 2 ? 0.3 : 1]),
  });
/**
 * Narrowing only the width, once every 10 frames, makes the wings beat. The name contains `x`, so
 * two butterflies need different ones.
 */
const fluttering = (x: number, y: number, colour: string, by: number) =>
  thing(`butterfly ${x}`, [x, y], meadow.butterfly(colour), {
    move: sway(2, [0, 0], [by, -26]),
    turn: sway(5, [-18], [18]),
    size: sway(28, [1, 1], [0.35, 1]),
  });

/**
 * Rear first. The balloons come before the rabbit and so emerge from behind it, and the rabbit
 * stands between the two halves of the rope.
 */
const pieces: Piece[] = [
  scenery(meadow.sky),
  thing('rays', [334, 66], meadow.sunRays, spin(60)),
  thing('sun', [334, 66], meadow.sunFace, {turn: sway(2, [-14], [2])}),
  drifting(590, 84, 1.1, -40),
  drifting(90, 262, 1.4, 40),
  drifting(752, 246, 0.9, -30),
  drifting(950, 420, 1.1, -36),
  ...[
    [300, 300],
    [470, 40],
    [700, 200],
    [210, 236],
    [800, 400],
    [60, 380],
  ].map(twinkling),
  scenery(meadow.rainbow),
  scenery([260, 740].map(x => ({...cloud(x, 528, 1.6), o: 1}))),
  thing('airship', [858, 306], meadow.airship, {move: sway(2, [0, 0], [-8, -22]), turn: sway(3, [-3], [3])}),
  thing('mill', [128, 394], meadow.mill),
  thing('sails', [128, 394], meadow.sails, spin(360)),
  scenery([...meadow.farHills, ...meadow.lawn, ...meadow.nearFlowers]),
  scenery([
    shadow(78, 150, 700),
    ...meadow.block(120, 700, 56, C.red, '1'),
    ...meadow.block(180, 700, 56, C.amber, '2'),
    ...meadow.block(150, 645, 56, C.sky, '3'),
    shadow(74, 842, 696),
    ...meadow.block(812, 696, 54, C.lilac, '+'),
    ...meadow.block(872, 696, 54, C.pink, '='),
    shadow(36, 500 - HOLDER.away, GROUND),
    shadow(36, 500 + HOLDER.away, GROUND),
  ]),
  thing('seat', [654, 480], [{...cloud(0, 0, 1.25), o: 1}], {move: sway(2, [0, 0], [0, -9])}),
  actor('orange', [654, 488, 0.6], {
    mood: 'joy',
    move: sway(2, [0, 0], [0, -15]),
    left: sway(JUMPS, [120], [165]),
    right: sway(JUMPS, [165], [120]),
    turn: sway(JUMPS / 2, [-4], [4]),
  }),
  actor('blue', [350, 502, 0.62], {
    left: sway(2 * JUMPS, [135], [70]),
    right: sway(2 * JUMPS, [135], [70]),
    move: sway(4, [0, 0], [6, -24]),
    turn: sway(2, [10], [2]),
  }),
  ...Array.from({length: JUMPS}, (_, jump) => count(jump)),
  thing('shadow', [500, GROUND], [shadow(46)], {size: sway(JUMPS, [1], [0.65])}),
  rope(false),
  rabbit,
  rope(true),
  actor('green', [500 - HOLDER.away, GROUND, HOLDER.size], {
    right: swinging,
    breath: bouncing,
    tilt: sway(5, [2], [8]),
  }),
  actor('red', [500 + HOLDER.away, GROUND, HOLDER.size], {left: swinging, breath: bouncing, tilt: sway(5, [-8], [-2])}),
  ...meadow.flowerBeds.map(([x, y, size, colour], i) =>
    thing(`flower ${i}`, [x, y], [flower(0, -13 * size, size, colour)], {turn: sway(3 + (i % 3), [-8], [8])}),
  ),
  fluttering(236, 660, C.lilac, 30),
  fluttering(770, 640, C.yellow, -24),
];

/**
 * `world` is added here because no piece brings it, and `lottie` throws for a layer on an unknown
 * bone.
 */
export const launchFilm: Rig = {
  w: 1000,
  h: 1000,
  frames: FRAMES,
  bones: Object.assign({world: {at: [0, 0]}}, ...pieces.map(({bones}) => bones)),
  layers: pieces.flatMap(({layers}) => layers),
};
