// Furniture for the rabbit's room, in three styles.
import type {Picture} from './render';
import {planks, stripedWall} from './rooms/plain';
import {places} from './rooms/shared';

export * from './rooms/meadow';
export * from './rooms/plain';
export {places} from './rooms/shared';
export * from './rooms/space';

const [wall, floor] = [places.wall, places.floor];
/** The default wall and floor. */
export const emptyRoomPictures = {
  default_wall: {w: wall[0], h: wall[1], kids: stripedWall('#fff1d8')},
  default_floor: {w: floor[0], h: floor[1], kids: planks('#f3cd9c')},
} satisfies Record<string, Picture>;
