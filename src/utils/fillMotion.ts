import type {AnimationObject} from 'lottie-react-native';
import {type MotionName, motions, readMotionPictures} from '#/resource/generated';
import {fillJsonText} from './JsonText';

type Slot = {u?: string; p?: string};

/**
 * An animation of the app with other names and texts in place of its own. The pictures that it names are built in,
 * because iOS finds no picture files for an animation. Keep the result: a new source would start the animation again.
 */
export function fillMotion(name: MotionName, map: Record<string, string> = {}): AnimationObject {
  const motion: AnimationObject & {assets: Slot[]} = JSON.parse(fillJsonText(JSON.stringify(motions[name]), map));
  const pictures = readMotionPictures();
  const assets = motion.assets.map(slot => {
    const picture = pictures[`${slot.u}${slot.p}`];
    return picture ? {...slot, u: '', p: picture, e: 1} : slot;
  });
  return {...motion, assets};
}
