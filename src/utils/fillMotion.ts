import type {AnimationObject} from 'lottie-react-native';
import {type MotionName, motions, readMotionPictures} from '#/resource/generated';
import {fillJsonText} from './JsonText';

type Slot = {u?: string; p?: string};

/**
 * Returns one of the app's animations with names and texts replaced. Its pictures are embedded, because iOS finds no
 * picture files for an animation. Keep the result: a new source restarts the animation.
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
