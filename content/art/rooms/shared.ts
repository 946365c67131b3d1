import {C, el, g, mix, type N} from '../kit';

/** Width and height of each kind's place in the room of 375 × 300. A piece fills its place. */
export const places = {
  wall: [375, 205],
  floor: [375, 100],
  window: [92, 84],
  picture: [68, 56],
  carpet: [190, 66],
  cupboard: [96, 118],
  sofa: [124, 104],
  lamp: [36, 132],
  toy: [62, 56],
} as const;

export const WOOD = '#eab27a';
export const tint = (colour: string) => mix(colour, C.white, 0.3);
export const floorShadow = (x: number, y: number, reach: number) => el(x, y, reach, 3, C.night, {o: 0.16});
/** A shape and its mirror image in a piece that is `width` wide. */
export const both = (width: number, kids: N[]): N[] => [...kids, g(0, 0, kids, {flip: width / 2})];
