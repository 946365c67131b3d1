import {mapValues} from 'es-toolkit';
import type {Animation, Key, Placement, Skeleton} from '../../content/motion/spine/format';

type SlotPose = {attachment?: string | null; alpha: number};
/** A skeleton at one moment: each bone relative to its parent, and what each slot shows. */
export type Pose = {bones: Record<string, Required<Placement>>; slots: Record<string, SlotPose>};

const timeOf = ({time = 0}: Key) => time;
const lerp = (from: number, to: number, part: number) => from + (to - from) * part;
const lerpAngle = (from: number, to: number, part: number) =>
  lerp(from, to - 360 * Math.round((to - from) / 360), part);

function ease({curve, c2 = 0, c3 = 1, c4 = 1}: Key, part: number) {
  if (curve === 'stepped') return 0;
  if (typeof curve !== 'number') return part;
  const bezier = (a: number, b: number, t: number) => 3 * (1 - t) * t * lerp(a, b, t) + t ** 3;
  // Bisects for the point of the curve whose x is `part`.
  let t = 0.5;
  for (let step = 0.25; step > 0.0001; step /= 2) t += bezier(curve, c3, t) < part ? step : -step;
  return bezier(c2, c4, t);
}

/** Undefined before the first key; the last key holds to the end. */
function sample<K extends Key>(keys: K[] | undefined, time: number, read: (key: K) => number, between = lerp) {
  const index = keys?.findLastIndex(key => timeOf(key) <= time) ?? -1;
  const [key, next] = [keys?.[index], keys?.[index + 1]];
  if (!key || !next) return key && read(key);
  return between(read(key), read(next), ease(key, (time - timeOf(key)) / (timeOf(next) - timeOf(key))));
}

/** In seconds: the time of its last key. */
export function durationOf({bones = {}, slots = {}}: Animation) {
  const timelines = [...Object.values(bones), ...Object.values(slots)].flatMap(Object.values<Key[]>);
  return Math.max(0, ...timelines.flat().map(timeOf));
}

export function poseAt({bones, slots}: Skeleton, animation: Animation, time: number): Pose {
  const pose: Pose = {bones: {}, slots: {}};
  for (const {name, x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1} of bones) {
    const {rotate, translate, scale} = animation.bones?.[name] ?? {};
    pose.bones[name] = {
      x: x + (sample(translate, time, key => key.x ?? 0) ?? 0),
      y: y + (sample(translate, time, key => key.y ?? 0) ?? 0),
      rotation: rotation + (sample(rotate, time, key => key.angle ?? 0, lerpAngle) ?? 0),
      scaleX: scaleX * (sample(scale, time, key => key.x ?? 1) ?? 1),
      scaleY: scaleY * (sample(scale, time, key => key.y ?? 1) ?? 1),
    };
  }
  for (const slot of slots) {
    const {attachment, color} = animation.slots?.[slot.name] ?? {};
    const shown = attachment?.findLast(key => timeOf(key) <= time);
    pose.slots[slot.name] = {
      attachment: shown ? shown.name : slot.attachment,
      alpha: sample(color, time, key => parseInt(key.color.slice(6), 16) / 255) ?? 1,
    };
  }
  return pose;
}

/** Bones move over from one pose to the other; slots switch at once. */
export function mixPoses(from: Pose, to: Pose, part: number): Pose {
  const bones = mapValues(to.bones, (bone, name) =>
    mapValues(bone, (value, field) => (field === 'rotation' ? lerpAngle : lerp)(from.bones[name]![field], value, part)),
  );
  return {bones, slots: to.slots};
}
