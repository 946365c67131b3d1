// The rabbit's room.
import {FurnitureType} from '../../data/DataType';

/**
 * Positions of the furniture in a room of 375 × 300. `sink`: in a higher room, the piece moves down by this share of
 * the extra height.
 */
export const roomPlaces: Record<FurnitureType, readonly [x: number, y: number, w: number, h: number, sink: number]> = {
  [FurnitureType.wall]: [0, 0, 375, 205, 0],
  [FurnitureType.floor]: [0, 200, 375, 100, 0],
  [FurnitureType.window]: [42, 28, 92, 84, 0.32],
  [FurnitureType.picture]: [252, 34, 68, 56, 0.32],
  [FurnitureType.carpet]: [92, 226, 190, 66, 1],
  [FurnitureType.cupboard]: [10, 108, 96, 118, 0.66],
  [FurnitureType.sofa]: [246, 134, 124, 104, 0.7],
  [FurnitureType.lamp]: [216, 84, 36, 132, 0.64],
  [FurnitureType.toy]: [26, 232, 62, 56, 0.92],
};
