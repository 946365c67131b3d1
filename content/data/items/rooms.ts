// The rabbit's room with furniture in it, for sheets to look at.
import {cast} from '../../art/cast';
import {g} from '../../art/kit';
import type {Picture} from '../../art/render';
import {emptyRoomPictures} from '../../art/rooms';
import {roomPlaces} from '#/common/rules/room';
import {FurnitureType} from '#/data/DataType';
import {furniture} from './furniture';

/** `style` chooses the piece of each kind; none gives the empty room's wall and floor. */
function room(style: (place: number) => number | undefined): Picture {
  const pictures = Object.assign({}, ...furniture().map(item => item.pictures)) as Record<string, Picture>;
  const bare: Record<string, Picture> = {wall: emptyRoomPictures.default_wall, floor: emptyRoomPictures.default_floor};
  // From the rear to the front.
  const pieces = Object.entries(FurnitureType).flatMap(([kind, type], place) => {
    const [x0, y0] = roomPlaces[type];
    const drawn = pictures[`${(10 + type) * 1000 + (style(place) ?? 0)}.png`] ?? bare[kind];
    return drawn ? [g(0, 0, drawn.kids, {x0, y0})] : [];
  });
  return {
    w: 375,
    h: 300,
    kids: [...pieces, g(0, 0, [cast('rabbit')], {x0: 187 - 60 * 0.95, y0: 268 - 181 * 0.95, sc: 0.95})],
  };
}

export const rooms = (): Record<string, Picture> => ({
  plain: room(() => 1),
  meadow: room(() => 2),
  space: room(() => 3),
  empty: room(() => undefined),
  'without wall and floor': room(place => (place > 1 ? 1 : undefined)),
  mixed: room(place => 1 + ((place * 2) % 3)),
  'mixed again': room(place => 1 + ((place + 1) % 3)),
  royal: room(place => (place === 6 ? 4 : 1 + (place % 2))),
});
