import {sortBy, uniqBy} from 'es-toolkit';
import {roomPlaces} from '#/common/rules/room';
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

/** Share of a higher room's extra height that the wall takes. */
const WALL_SHARE = 0.6;

/** Where a piece stands, in points. A type that this version does not know has no place. */
export function placeOf(type: FurnitureType, [width, height]: Area): Place | undefined {
  const place = roomPlaces[type];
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
