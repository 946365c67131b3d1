import {FurnitureType} from '#/data/DataType';
import type {FurnitureResource} from '#/data/types/dressUp';
import {C, type N} from '../../art/kit';
import {floorLamp, roundCarpet, sofa, sunnyWindow, toyRocket} from '../../art/rooms';
import {fit, type Item} from './Item';

/** `style`: 1 plain, 2 meadow, 3 space. */
type Piece = {type: keyof typeof FurnitureType; style: 1 | 2 | 3; cost: number; drawing: N[]; isLate?: boolean};

const table: Piece[] = [
  {type: 'window', style: 1, cost: 200, drawing: sunnyWindow(C.pink)},
  {type: 'carpet', style: 1, cost: 100, drawing: roundCarpet(C.lilac)},
  {type: 'sofa', style: 1, cost: 400, drawing: sofa(C.teal, C.yellow)},
  {type: 'lamp', style: 1, cost: 150, drawing: floorLamp(C.yellow)},
  {type: 'toy', style: 3, cost: 600, drawing: toyRocket(C.red), isLate: true},
];

/** Size of each type's place in the room of 375 × 300. */
const places: Record<Piece['type'], [w: number, h: number]> = {
  wall: [375, 205],
  floor: [375, 100],
  window: [92, 84],
  picture: [68, 56],
  carpet: [190, 66],
  cupboard: [96, 118],
  sofa: [124, 104],
  lamp: [36, 132],
  toy: [62, 56],
};

function toItem({type, style, cost, drawing, isLate}: Piece): Item {
  const id = (10 + FurnitureType[type]) * 1000 + style;
  const [w, h] = places[type];
  return {
    id,
    isLate,
    pictures: {[`${id}.png`]: {w, h, kids: drawing}, [`${id}_p.png`]: fit(drawing, 100)},
    describe: (refer): FurnitureResource => ({
      furniture_id: id,
      type: FurnitureType[type],
      cost,
      is_show: true,
      img: {display: [refer(`${id}.png`)], preview: [refer(`${id}_p.png`)]},
    }),
  };
}

export const furniture = () => table.map(toItem);
