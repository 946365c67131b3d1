// The greeting's animations. An action's voice starts about 5 frames in, after the button's click.
import {mapValues} from 'es-toolkit';
import type {Action} from '../../art/greeting';
import {even, fall, pop, rise, type Clip, type Point} from '../spine/keys';
import {arms, blink, ears, firework, fountain, HANGING, leaps, legs, swing, talk, wag, withFlights} from './moves';

/** `give`: how far the ears swing, from 0 to 1. */
type Maker = (give: number) => Clip;

/** The cloud slides in from frame 18 on: the friend leans into the ride, hops at the stop and says hello. */
const enter: Maker = give =>
  withFlights(firework(36, [0, -20], 112), {
    frames: 78,
    bones: {
      ...leaps(give, [{off: 30, land: 43, height: 30}]),
      spin: {turn: {0: 7, 24: 7, 33: -8, 44: 0}},
      ...arms(
        {0: 80, 27: 80, 34: 120, ...swing(44, 68, 4, 128, 95), 78: HANGING},
        {0: 80, 27: 80, 34: 120, 46: 30, 78: HANGING},
      ),
      ...legs({30: 0, 36: 22, 43: 0}),
      head: {turn: {40: 0, 48: 8, 68: 8, 78: 0}},
      ...wag(78, 6),
    },
    shows: {eyes: {0: 'laughing', 45: 'open', 60: 'wink', 70: 'open'}, mouth: {...talk(19, 55), 74: 'smile'}},
  });

/** Breathes, and glances at the buttons below. */
const idle: Maker = give => ({
  frames: 120,
  bones: {
    cloud: {move: swing<Point>(0, 120, 30, [0, 0], [0, -4])},
    torso: {size: swing<Point>(0, 120, 20, [1, 1], [0.99, 1.025]), turn: {0: 0, 30: -2, 90: 2, 120: 0}},
    head: {turn: {0: 0, 20: 3, 40: -7, 58: -7, 72: 7, 90: 7, 104: 0}},
    face: {move: {30: [0, 0], 40: [-3, 2.5], 58: [-3, 2.5], 70: [3, 2.5], 88: [3, 2.5], 98: [0, 0]}},
    ...arms(swing(0, 120, 20, HANGING, 32)),
    ...ears(give, {8: 0, 12: 20, 16: -3, 20: 14, 26: 0, 44: 9, 72: 0}, {58: 0, 76: 12, 100: -3, 112: 0}),
    ...legs({0: 0}, {96: 0, ...swing(100, 112, 4, 14, 0)}),
    ...wag(120, 12),
  },
  shows: {eyes: {...blink(27), ...blink(95), ...blink(102)}},
});

/** Winds up and claps against the screen. */
const highFive: Maker = give =>
  withFlights(firework(21, [-48, -6], 72), {
    frames: 62,
    bones: {
      hop: {
        size: {0: 1, 14: fall([0.98, 0.9]), 21: 1.16, 42: 1.14, 54: 1},
        move: {14: fall([0, 0]), 21: [22, 6], 42: [22, 6], 54: [0, 0]},
      },
      shadow: {move: {14: fall([0, 0]), 21: [18, 6], 42: [18, 6], 54: [0, 0]}},
      torso: {turn: {0: 0, 14: fall(10), 21: -3, 42: -1, 54: 0}},
      head: {turn: {0: 0, 14: 4, 24: 14, 42: 12, 54: 0}},
      ...arms({0: HANGING, 10: 125, 21: 115, 48: 115, 58: HANGING}, {0: HANGING, 14: 10, 23: 75, 44: 60, 58: HANGING}),
      ...legs({0: 0}, {16: 0, 23: 38, 42: 32, 52: 0}),
      ...ears(give, {0: 0, 15: -6, 23: 30, 30: -4, 37: 8, 46: 0}),
      palm: {
        size: {9: 0.4, 15: fall(0.55), 21: rise(1.6), 25: 1.35, 40: fall(1.35), 48: 0.4},
        turn: {9: -50, 21: -12, 40: -18, 48: -50},
      },
      burst: {size: {21: pop(0.5), 29: 1.12}, turn: {21: even(0), 42: 24}},
      ...wag(62, 6),
    },
    shows: {
      palm: {9: 'palm', 48: null},
      burst: {21: 'burst', 42: null},
      eyes: {21: 'wink', 44: 'laughing'},
      mouth: talk(5, 23),
    },
    seen: {burst: {34: 1, 42: 0}},
  });

/** Waves a rainbow into the sky. */
const wave: Maker = give =>
  withFlights(fountain(['spark', 'spark', 'star'], 12, 4), {
    frames: 69,
    bones: {
      rainbow: {size: {4: rise(0.4), 18: 1.26}, move: {4: rise([0, 0]), 18: [0, -60]}},
      hop: {turn: {0: 0, ...swing(8, 53, 9, 6, -6), 64: 0}, size: {0: 1, 4: [1.06, 0.93], 10: [0.98, 1.04], 16: 1}},
      head: {turn: {0: 0, ...swing(11, 56, 9, 7, -7), 66: 0}},
      ...arms({0: HANGING, ...swing(8, 58, 4.5, 130, 92), 68: 60}, {0: HANGING, ...swing(8, 58, 4.5, 92, 130), 68: 60}),
      ...legs({0: 0, ...swing(8, 53, 9, 16, 0)}, {8: 0, ...swing(17, 53, 9, 16, 0), 62: 0}),
      ...ears(give, {0: 0, ...swing(13, 58, 9, -6, 18), 68: 0}, {0: 0, ...swing(13, 58, 9, 18, -6), 68: 0}),
      ...wag(69, 6),
    },
    shows: {rainbow: {4: 'rainbow'}, eyes: {30: 'laughing'}, mouth: talk(5, 35)},
    seen: {rainbow: {4: 0, 10: 1}},
  });

/** Opens its arms, comes closer and squeezes a heart. */
const hug: Maker = give =>
  withFlights(fountain(['love'], 24, 3.5), {
    frames: 75,
    bones: {
      hop: {size: {0: 1, 12: [1.1, 1.15], 20: 1.13, 26: [1.19, 1.08], 32: 1.14}, move: {0: [0, 0], 12: [0, 4]}},
      torso: {turn: {24: 0, ...swing(32, 65, 11, -7, 7), 75: 0}},
      head: {turn: {24: 0, ...swing(34, 67, 11, -9, 9), 75: 3}, move: {18: [0, 0], 26: [0, 3]}},
      ...arms({0: HANGING, 9: 112, 18: fall(104), 25: 22, ...swing(31, 75, 5.5, 25, 30)}),
      heart: {size: {9: pop(0), 19: 1.75, 25: [1.45, 1.7], ...swing(31, 75, 5.5, 1.55, 1.7)}},
      ...ears(give, {0: 0, 10: -7, 20: -4, 28: 30, 38: 20, 50: 28, 62: 20, 75: 24}),
      ...legs({0: 0}, {26: 0, 34: 30, 62: 24, 72: 0}),
      ...wag(75, 5),
    },
    shows: {
      heart: {9: 'heart', 24: 'heldHeart'},
      eyes: {24: 'laughing', 48: 'hearts'},
      mouth: {...talk(5, 29, 'smile'), 48: 'laugh'},
    },
  });

/** A small hop, then a somersault. */
const jump: Maker = give =>
  withFlights(firework(47, [0, -4], 116), {
    frames: 72,
    bones: {
      ...leaps(give, [
        {off: 7, land: 17, height: 16},
        {off: 20, land: 46, height: 54},
      ]),
      spin: {turn: {22: fall(0), 30: even(-120), 35: rise(-240), 44: -360}, size: {22: 1, 32: 0.86, 44: 1}},
      ...arms({0: HANGING, 6: 5, 11: 95, 18: 10, 24: 125, 32: 40, 44: 100, 48: pop(60), 56: 120}),
      ...legs({7: 0, 12: 16, 17: 0, 22: 0, 32: 40, 45: 0}),
      head: {turn: {48: 0, 56: 8}},
      ...wag(72, 6),
    },
    shows: {eyes: {18: 'shut', 23: 'laughing', 54: 'wink'}, mouth: {...talk(5, 23, 'oh'), 46: 'laugh'}},
  });

/**
 * Leaps start at frames 4, 15, 26 and 37 and land 8 frames later. `leaps` starts each one from the
 * `to` of the one before, so the first covers 22 and the others 44. The last ends at 22, and the
 * twirl that `dance` appends has no `to`, which brings the friend back to 0. The period of 11 is
 * repeated in the swings of `dance`: the legs and the spin have keys at 12, 23, 34 and 45, the
 * landings, and the arms one frame earlier. Change the period here and those swings fall out of
 * step.
 */
const steps = [-22, 22, -22, 22].map((to, i) => ({off: 4 + i * 11, land: 12 + i * 11, height: 11, to}));

/** Steps from side to side, twirls and strikes a pose. */
const dance: Maker = give =>
  withFlights(fountain(['yellow_note', 'green_note', 'pink_note'], 6, 7), {
    frames: 84,
    bones: {
      ...leaps(give, [...steps, {off: 49, land: 65, height: 32}]),
      spin: {turn: {0: 0, ...swing(12, 45, 11, -9, 9), 54: 0}, size: {50: 1, 57: [-1, 1], 64: 1}},
      head: {turn: {0: 0, ...swing(14, 47, 11, 9, -9), 58: 0, 72: 9}},
      ...arms(
        {0: HANGING, ...swing(11, 44, 11, 125, 15), 54: 95, 64: pop(95), 72: 125},
        {0: HANGING, ...swing(11, 44, 11, 15, 125), 54: 95, 64: pop(95), 72: 55},
      ),
      ...legs({0: 0, ...swing(12, 45, 11, 0, 36), 54: 0}, {0: 0, ...swing(12, 45, 11, 36, 0), 66: 0, 73: 34}),
      ...wag(84, 6),
    },
    shows: {eyes: {10: 'laughing', 68: 'wink'}, mouth: talk(5, 35)},
  });

/**
 * The keys become the names of the clips, so they follow `Action` and not the functions:
 * `highFive` has to be listed as `high_five`, while the shorthand entries work only as long as
 * function and action share a name. The `Record` type makes the compiler refuse a missing action
 * as well as an unknown one. `enter` and `idle` are no actions and are added in `clips`. A new
 * action needs a maker here, and any bone, slot or picture it names must also exist in the puppet,
 * since the two are matched by name alone.
 */
const actions: Record<Action, Maker> = {high_five: highFive, wave, hug, jump, dance};

/**
 * Calls each maker with the same `give` and keeps the keys, so the result holds `enter`, `idle`
 * and the actions under their own names. Only the ears depend on `give`. In `jump`, for example,
 * the somersault of height 54 reaches the largest force, 0.2, and two frames after landing the
 * ears are asked to turn by 0.2 * 150 = 30: with a `give` of 1 they turn by 30, with 0.4 by 12.
 * Makers build new key objects on every call, and `leaps` only reads the shared `steps`, so clips
 * made for one friend do not alter those of another.
 */
export const clips = (give: number) => mapValues({enter, idle, ...actions}, make => make(give));
