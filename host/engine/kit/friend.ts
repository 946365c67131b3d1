import {type Who, cast} from '../../../content/art/cast';
import {picture} from '../../../content/art/kit';

const poses = {
  think: ['calm', 22, 148, 7],
  happy: ['happy', 22, 150, 0],
  joy: ['joy', 145, 145, 0],
  comfort: ['happy', 60, 60, -8],
  sleep: ['sleep', 22, 22, 8],
} as const;
export type Pose = keyof typeof poses;

/** One of the cast with some air around: 140 × 196 units, feet 7 above the lower edge. */
export function friend(who: Who, pose: Pose) {
  const [mood, left, right, tilt] = poses[pose];
  return picture(140, 196, [cast(who, mood, left, right, tilt)], -10, -8);
}
