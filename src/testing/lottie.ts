import type {AnimationObject} from 'lottie-react-native';
import {lottie, type Rig} from '../../content/motion/lottie';

/** The content of an animation file that lasts a second. Tests distinguish files by their `width`. */
export function animationFile(width: number, picture?: string) {
  const layers: Rig['layers'] = picture ? [{bone: 'all', picture: {file: picture, x: 0, y: 0, w: 1, h: 1}}] : [];
  const animation: AnimationObject = lottie({w: width, h: 10, frames: 30, bones: {all: {at: [0, 0]}}, layers});
  return JSON.stringify(animation);
}

/** The widths of the animations that are loaded and not hidden. */
export const shownAnimations = () =>
  [...document.querySelectorAll('svg')]
    .filter(svg => !svg.closest('[style*="opacity: 0"]'))
    .map(svg => Number(svg.getAttribute('width')));
