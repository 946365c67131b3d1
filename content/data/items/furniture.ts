/*
 * Turns one table of furniture into items with pictures and a record. Each row gives a kind, a
 * style, a price and a drawing; `toItem` derives the id from kind and style, names two pictures
 * after it and gives the full one the size of its place. `preview` makes the small picture, either
 * the whole piece fitted in or a framed part of a wall or floor. The record is only built when a
 * caller runs `describe` with its own way to refer to files.
 */
import {FurnitureType} from '#/data/DataType';
import type {FurnitureResource} from '#/data/types/dressUp';
import {C, g, rc, type N} from '../../art/kit';
import {type Box, crop, type Picture} from '../../art/render';
import {
  bookcase,
  duckOnWheels,
  floorLamp,
  flowerCarpet,
  flowerPainting,
  galaxyCarpet,
  gardenWindow,
  grass,
  locker,
  meadowWall,
  moonGround,
  moonLamp,
  moonSofa,
  panelledWall,
  places,
  planetPoster,
  porthole,
  rabbitPortrait,
  roundCarpet,
  royalSofa,
  sofa,
  starryWall,
  sunnyWindow,
  teddy,
  tiledFloor,
  toadstoolSofa,
  toyRocket,
  treeCupboard,
  tulipLamp,
} from '../../art/rooms';
import {fit, type Item} from './Item';

type Piece = {
  type: keyof typeof FurnitureType;
  /** 1 plain, 2 meadow, 3 space, 4 a piece of its own. */
  style: 1 | 2 | 3 | 4;
  cost: number;
  drawing: N[];
  /** Shown to its owners only. */
  isHidden?: boolean;
  /**
   * Late pieces are left out of the shipped lists and pictures; `writePictures` packs theirs into
   * a zip instead.
   */
  isLate?: boolean;
};

/** Cupboards are a little smaller than their place, because it touches that of the window above. */
const underWindow = (cupboard: N[]): N[] => [
  g(0, 0, cupboard, {x0: 0.03 * places.cupboard[0], y0: 0.06 * places.cupboard[1], sc: 0.94}),
];

/**
 * Type and style must be unique together, because they make the id and the file names. Changing a
 * style therefore gives the piece a new id, and a test expects three shown pieces of each type.
 */
const table: Piece[] = [
  {type: 'wall', style: 1, cost: 300, drawing: panelledWall('#bcdcff')},
  {type: 'wall', style: 2, cost: 500, drawing: meadowWall()},
  {type: 'wall', style: 3, cost: 800, drawing: starryWall()},
  {type: 'floor', style: 1, cost: 300, drawing: tiledFloor('#fff6ea', '#ffd7c2')},
  {type: 'floor', style: 2, cost: 500, drawing: grass()},
  {type: 'floor', style: 3, cost: 800, drawing: moonGround()},
  {type: 'window', style: 1, cost: 200, drawing: sunnyWindow(C.pink)},
  {type: 'window', style: 2, cost: 400, drawing: gardenWindow()},
  {type: 'window', style: 3, cost: 700, drawing: porthole()},
  {type: 'picture', style: 1, cost: 150, drawing: rabbitPortrait(C.amber)},
  {type: 'picture', style: 2, cost: 250, drawing: flowerPainting()},
  {type: 'picture', style: 3, cost: 350, drawing: planetPoster()},
  {type: 'carpet', style: 1, cost: 100, drawing: roundCarpet(C.lilac)},
  {type: 'carpet', style: 2, cost: 300, drawing: flowerCarpet('#fff4fb')},
  {type: 'carpet', style: 3, cost: 500, drawing: galaxyCarpet()},
  {type: 'cupboard', style: 1, cost: 350, drawing: underWindow(bookcase(C.teal))},
  {type: 'cupboard', style: 2, cost: 600, drawing: underWindow(treeCupboard())},
  {type: 'cupboard', style: 3, cost: 900, drawing: underWindow(locker())},
  {type: 'sofa', style: 1, cost: 400, drawing: sofa(C.teal, C.yellow)},
  {type: 'sofa', style: 2, cost: 600, drawing: toadstoolSofa()},
  {type: 'sofa', style: 3, cost: 850, drawing: moonSofa()},
  {type: 'sofa', style: 4, cost: 900, drawing: royalSofa(), isHidden: true},
  {type: 'lamp', style: 1, cost: 150, drawing: floorLamp(C.yellow)},
  {type: 'lamp', style: 2, cost: 300, drawing: tulipLamp(C.pink)},
  {type: 'lamp', style: 3, cost: 450, drawing: moonLamp()},
  {type: 'toy', style: 1, cost: 200, drawing: teddy(C.red)},
  {type: 'toy', style: 2, cost: 300, drawing: duckOnWheels()},
  {type: 'toy', style: 3, cost: 600, drawing: toyRocket(C.red), isLate: true},
];

/** The preview of a wall or a floor shows a part of it. */
const samples: Partial<Record<Piece['type'], Box>> = {wall: [76, 0, 205, 205], floor: [18, 0, 100, 100]};
function preview(type: Piece['type'], drawing: N[]): Picture {
  const box = samples[type];
  if (!box) return fit(drawing, 100);
  // The scale makes the box 100 wide: 100 / 205, about 0.49, for a wall and 1 for a floor. Both
  // boxes are square, so the frame of 100 by 100 fits the cropped part.
  const {kids, ...size} = crop(drawing, box, 100 / box[2]);
  return {...size, kids: [...kids, rc(0, 0, 100, 100, 0, 'none', {s: C.white, line: 8})]};
}

function toItem({type, style, cost, drawing, isHidden = false, isLate}: Piece): Item {
  // Type number 2 with style 3 gives (10 + 2) * 1000 + 3 = 12003. `room` repeats this sum to find
  // pictures, so the two must change together.
  const id = (10 + FurnitureType[type]) * 1000 + style;
  const [w, h] = places[type];
  return {
    id,
    isLate,
    pictures: {[`${id}.png`]: {w, h, kids: drawing}, [`${id}_p.png`]: preview(type, drawing)},
    describe: (refer): FurnitureResource => ({
      furniture_id: id,
      type: FurnitureType[type],
      cost,
      is_show: !isHidden,
      img: {display: [refer(`${id}.png`)], preview: [refer(`${id}_p.png`)]},
    }),
  };
}

export const furniture = () => table.map(toItem);
