import {sortBy, uniqBy} from 'es-toolkit';
import {DecorationItemState, FurnitureType} from '#/data/DataType';
import {Images} from '#/resource/Images';
import {FURNITURE_TYPE_DISPLAY_ORDER, SHOW_AREA, type Area, type RoomPiece} from '../Provider';

const builtIn = (type: FurnitureType, id: number, require_path: RoomPiece['require_path']): RoomPiece => ({
  id,
  version: id,
  is_default: true,
  require_path,
  data: {
    furniture_id: id,
    cost: 1,
    is_show: true,
    is_alerted: true,
    state: DecorationItemState.Dressed,
    type,
    img: {preview: [], display: []},
  },
});
const defaultWall = builtIn(FurnitureType.wall, -2, Images.FURNITURE.DEFAULT_WALL);
const defaultFloor = builtIn(FurnitureType.floor, -1, Images.FURNITURE.DEFAULT_FLOOR);

/** The room from back to front, one piece of each type, with the built-in wall and floor where there is none. */
export function fixedOrder(pieces: RoomPiece[]) {
  const lacks = (type: FurnitureType) => !pieces.some(({data}) => data.type === type);
  const complete = [
    ...(lacks(FurnitureType.wall) ? [defaultWall] : []),
    ...(lacks(FurnitureType.floor) ? [defaultFloor] : []),
    ...pieces,
  ];
  return sortBy(
    uniqBy(complete, ({data}) => data.type),
    [({data}) => FURNITURE_TYPE_DISPLAY_ORDER.indexOf(data.type)],
  );
}

export const replacePiece = (room: RoomPiece[], piece: RoomPiece) =>
  fixedOrder([...room.filter(({data}) => data.type !== piece.data.type), piece]);

type Place = {left: number; top: number; width: number; height: number};

/** In a room of `SHOW_AREA`. `sink`: by how much of its extra height a higher room moves the piece down. */
const places: Record<FurnitureType, readonly [x: number, y: number, w: number, h: number, sink: number]> = {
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
/** Share of a higher room's extra height that the wall takes. */
const WALL_SHARE = 0.6;

/** Where a piece stands, in points. A type that this version does not know has no place. */
export function placeOf(type: FurnitureType, [width, height]: Area): Place | undefined {
  const place = places[type];
  if (!place) return undefined;
  const unit = width / SHOW_AREA[0];
  const extra = Math.max(0, height - SHOW_AREA[1] * unit);
  const [x, y, w, h, sink] = place;
  const grown = {[FurnitureType.wall]: WALL_SHARE, [FurnitureType.floor]: 1 - WALL_SHARE}[type as number] ?? 0;
  return {
    left: x * unit,
    top: y * unit + extra * (type === FurnitureType.floor ? WALL_SHARE : sink),
    width: w * unit,
    height: h * unit + extra * grown,
  };
}
