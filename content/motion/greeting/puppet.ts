// A friend on a cloud, in the box of the cast, with every joint, face and toy that the greeting's clips use.
import {mapValues, range} from 'es-toolkit';
import {arm, leg, scarf, tail, torso} from '../../art/cast';
import {burst, cloudSeat, goldStar, heart, heldHeart, note, palm, rainbow} from '../../art/greeting';
import {headParts, type Who} from '../../art/heads';
import {put} from '../../art/items';
import {C, el, g, sh, type N} from '../../art/kit';
import {spark} from '../../art/parts';
import type {Puppet} from '../spine';
import {clips} from './clips';
import {BITS, MIDDLE, type Bit} from './moves';

/**
 * Flips about x = 60, the middle of the cast's box. A left limb thus lands on the right joint: the
 * arm at 36 goes to 84, the leg at 47 to 73.
 */
const mirror = (nodes: N[]) => [g(0, 0, nodes, {flip: 60})];

/** The lower half of the owl's beak. */
const beak = (drop: number): N[] => [
  sh(`M52.5 73H67.5Q67 ${85 + drop} 60 ${85 + drop}Q53 ${85 + drop} 52.5 73Z`, '#e98a0c'),
  sh(`M54.5 74H65.5Q65 ${82 + drop} 60 ${82 + drop}Q55 ${82 + drop} 54.5 74Z`, '#a82c4b'),
];

/**
 * The keys are the names that clips put in `shows` and that `talk` and `blink` produce, so
 * renaming one means changing those too.
 */
function faces(who: Who) {
  const [happy, joy] = [headParts(who, 'happy'), headParts(who, 'joy')];
  const isOwl = who === 'blue';
  // `wink` joins two moods. It needs the happy eyes to have equally many nodes on each side, as it
  // keeps the first half, and the joyful left eye to be a single node, as it drops just one.
  return {
    eyes: {
      open: happy.eyes,
      shut: headParts(who, 'sleep').eyes,
      laughing: joy.eyes,
      // The left eye comes first in both lists.
      wink: [...happy.eyes.slice(0, happy.eyes.length / 2), ...joy.eyes.slice(1)],
      hearts: [41, 79].map(x => put(x, 64, heart(), 0.46)),
    },
    mouth: {
      smile: isOwl ? beak(-2) : happy.mouth,
      laugh: isOwl ? beak(7) : joy.mouth,
      oh: isOwl ? beak(3) : [el(60, 84, 4.6, 5.2, '#a82c4b'), el(60, 86.8, 2.8, 1.9, '#ff8fa3')],
    },
  };
}

/**
 * Every flying slot lists all these keys as pictures, so any slot can show any bit.
 */
const bits: Record<Bit, N[]> = {
  star: goldStar,
  spark: [spark(0, 0, 10, C.white)],
  love: [put(0, 0, heart(), 0.5)],
  yellow_note: note(C.yellow),
  green_note: note(C.green),
  pink_note: note(C.pink),
};

/**
 * Parts are tied together by name: a slot, its bone and its picture share one, and the clips refer
 * to the same names.
 */
export function greeter(who: Who): Puppet {
  const {ears, skull, nose} = headParts(who);
  const {eyes, mouth} = faces(who);
  // These must match the names that `withFlights` builds, `bit0` to `bit7`.
  const bitNames = range(BITS).map(i => `bit${i}`);
  const toys = {
    rainbow: rainbow(90, 5.6),
    heart: heart(),
    heldHeart: heldHeart(who),
    burst: burst(30),
    palm: palm(who),
  };
  // A friend without a tail gets no `tail` key, and `fixed` then leaves out the slot. The bone
  // stays, because every clip wags it. A missing nose keeps its key and becomes an empty picture.
  const body = {
    cloud: [cloudSeat],
    shadow: [el(60, 181.5, 37, 5, C.night, {o: 0.3})],
    ...(tail(who).length ? {tail: tail(who)} : {}),
    leftLeg: [leg(who)],
    rightLeg: mirror([leg(who)]),
    torso: torso(who),
    leftArm: [arm(who, 0)],
    rightArm: mirror([arm(who, 0)]),
    scarf: [scarf(who)],
    leftEar: ears.slice(0, 1),
    rightEar: ears.slice(1),
    head: skull,
    nose,
  };
  // Shows the picture of its own name from the start, and skips names that `body` lacks.
  const fixed = (...names: string[]) =>
    Object.fromEntries(names.filter(name => name in body).map(name => [name, {pictures: [name], shows: name}]));
  // Without `shows`, the slot starts empty and waits for a clip to fill it, as `wave` does with
  // the rainbow at frame 4.
  const hidden = (name: keyof typeof toys) => ({[name]: {pictures: [name]}});
  // All pictures end up in one object, so a name used twice among body, eyes, mouth, toys and bits
  // would silently replace the earlier drawing.
  return {
    box: {x: -75, y: -62, w: 270, h: 280},
    bones: {
      rainbow: {at: [60, 150]},
      cloud: {at: [60, 184]},
      shadow: {at: [60, 181], on: 'cloud'},
      // "hop" carries and squashes the friend from the feet; "spin" turns it about its middle.
      hop: {at: [60, 181], on: 'cloud'},
      spin: {at: [60, 104], on: 'hop'},
      leftLeg: {at: [47, 155], on: 'spin'},
      rightLeg: {at: [73, 155], on: 'spin'},
      torso: {at: [60, 158], on: 'spin'},
      tail: {at: [82, 150], on: 'torso'},
      heart: {at: [60, 132], on: 'torso'},
      leftArm: {at: [36, 108], on: 'torso'},
      rightArm: {at: [84, 108], on: 'torso'},
      scarf: {at: [60, 100], on: 'torso'},
      head: {at: [60, 96], on: 'torso'},
      leftEar: {at: who === 'rabbit' ? [43, 40] : [34, 44], on: 'head'},
      rightEar: {at: who === 'rabbit' ? [77, 40] : [86, 44], on: 'head'},
      face: {at: [60, 70], on: 'head'},
      eyes: {at: [60, 64], on: 'face'},
      mouth: {at: [60, 78], on: 'face'},
      nose: {at: [60, 72], on: 'face'},
      palm: {at: [0, 94], on: 'torso'},
      burst: {at: [0, 94], on: 'palm'},
      ...Object.fromEntries(bitNames.map(name => [name, {at: MIDDLE}])),
    },
    slots: {
      ...hidden('rainbow'),
      ...fixed('cloud', 'shadow', 'tail', 'leftLeg', 'rightLeg', 'torso'),
      ...fixed('leftArm', 'rightArm', 'scarf', 'leftEar', 'rightEar', 'head'),
      eyes: {pictures: Object.keys(eyes), shows: 'open'},
      mouth: {pictures: Object.keys(mouth), shows: 'smile'},
      ...fixed('nose'),
      heart: {pictures: ['heart', 'heldHeart']},
      ...hidden('burst'),
      ...hidden('palm'),
      ...Object.fromEntries(bitNames.map(name => [name, {pictures: Object.keys(bits)}])),
    },
    pictures: {
      ...mapValues({...body, ...eyes, ...mouth}, (nodes = []) => ({nodes})),
      ...mapValues({...toys, ...bits}, nodes => ({nodes, isLoose: true as const})),
    },
    // Long ears swing farther than short ones.
    clips: clips(who === 'rabbit' ? 1 : 0.4),
  };
}
