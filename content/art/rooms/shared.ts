import {mapValues} from 'es-toolkit';
import {roomPlaces} from '#/common/rules/room';
import {FurnitureType} from '#/data/DataType';
import {C, el, g, mix, type N} from '../kit';

const sizeOf = (type: FurnitureType) => {
  const [, , w, h] = roomPlaces[type];
  return [w, h] as const;
};
/** Width and height of each kind's place in the room. A piece fills its place. */
export const places = mapValues(FurnitureType, sizeOf);

export const WOOD = '#eab27a';
export const tint = (colour: string) => mix(colour, C.white, 0.3);
export const floorShadow = (x: number, y: number, reach: number) => el(x, y, reach, 3, C.night, {o: 0.16});
/** A shape and its mirror image in a piece that is `width` wide. */
export const both = (width: number, kids: N[]): N[] => [...kids, g(0, 0, kids, {flip: width / 2})];
