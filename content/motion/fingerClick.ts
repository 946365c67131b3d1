/*
 * Builds a tap from three pictures in 30 frames: one finger shows until `PRESS`, then the other
 * replaces it while a glow spreads from the fingertip and fades out by frame 20.
 */
import {FINGER_SIZE, FINGER_TIP, GLOW_SIZE} from '../art/screens/fingerClick';
import type {Rig, Slot} from './lottie';

const [X, Y] = [92, 89.5];
const PRESS = 8;
const FRAMES = 30;

const folder = 'images/finger-click/';
const slot = (file: string, x: number, y: number, size: number): Slot => ({file, folder, x, y, w: size, h: size});
/**
 * Taking off the tip's offset puts the fingertip, not the picture's corner, on the point where the
 * glow is centred.
 */
const finger = (file: string) => slot(file, X - FINGER_TIP.x, Y - FINGER_TIP.y, FINGER_SIZE);

export const fingerClick: Rig = {
  w: 184,
  h: 179,
  frames: FRAMES,
  bones: {
    hand: {at: [X, Y]},
    glow: {
      at: [X, Y],
      size: [
        [PRESS, 0.1],
        [13, 1],
        [20, 1.7],
      ],
    },
  },
  layers: [
    {
      bone: 'glow',
      picture: slot('glow.png', X - GLOW_SIZE / 2, Y - GLOW_SIZE / 2, GLOW_SIZE),
      during: [PRESS, FRAMES],
      seen: [
        [PRESS, 0],
        [12, 1],
        [15, 1],
        [20, 0],
      ],
    },
    {bone: 'hand', picture: finger('finger01.png'), during: [0, PRESS]},
    {bone: 'hand', picture: finger('finger02.png'), during: [PRESS, FRAMES]},
  ],
};
