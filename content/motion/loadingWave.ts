/*
 * Draws two wavy bands of water and slides each by exactly one wavelength, so that the animation
 * repeats without a jump.
 */
import {C, sh} from '../art/kit';
import type {Bone, Layer, Rig} from './lottie';

const [WIDTH, HEIGHT, FRAMES] = [240, 60, 60];
const LENGTH = 120;

/** Reaches one wavelength beyond the canvas at both ends. */
function water(level: number, colour: string, o: number) {
  // Eight half waves run from -120 to 360, so the canvas from 0 to 240 stays covered after a shift
  // of 120 either way.
  const crests = Array.from({length: 8}, (_, i) => {
    const from = (i / 2 - 1) * LENGTH;
    // The curve reaches half as far as its control point: 5.5 from `level`.
    return `Q${from + LENGTH / 4} ${level + (i % 2 ? 11 : -11)} ${from + LENGTH / 2} ${level}`;
  });
  return sh(`M${-LENGTH} ${level}${crests.join('')}V${HEIGHT}H${-LENGTH}Z`, colour, {o});
}
const drift = (by: number): Bone => ({
  at: [0, 0],
  steady: true,
  move: [
    [0, 0, 0],
    [FRAMES, by, 0],
  ],
});
const layers: Layer[] = [
  {bone: 'far', nodes: [water(10, C.blue, 0.35)]},
  {bone: 'near', nodes: [water(18, C.blue, 1)]},
];

/** Two waves that run in opposite directions. */
export const loadingWave: Rig = {
  w: WIDTH,
  h: HEIGHT,
  frames: FRAMES,
  bones: {far: drift(-LENGTH), near: drift(LENGTH)},
  layers,
};
