// The rabbit's room with furniture in it, for sheets to look at.
import {cast} from '../../art/cast';
import {g} from '../../art/kit';
import type {Picture} from '../../art/render';
import {emptyRoomPictures} from '../../art/rooms';
import {FurnitureType} from '#/data/DataType';
import {furniture} from './furniture';

/** Left upper corner of each kind's place, from the rear to the front. */
const corners: [kind: keyof typeof FurnitureType, x: number, y: number][] = [
  ['wall', 0, 0],
  ['floor', 0, 200],
  ['window', 42, 28],
  ['picture', 252, 34],
  ['carpet', 92, 226],
  ['cupboard', 10, 108],
  ['sofa', 246, 134],
  ['lamp', 216, 84],
  ['toy', 26, 232],
];

/** `style` chooses the piece of each kind; none gives the empty room's wall and floor. */
function room(style: (place: number) => number | undefined): Picture {
  const pictures = Object.assign({}, ...furniture().map(item => item.pictures)) as Record<string, Picture>;
  const bare: Record<string, Picture> = {wall: emptyRoomPictures.default_wall, floor: emptyRoomPictures.default_floor};
  const pieces = corners.flatMap(([kind, x0, y0], place) => {
    const drawn = pictures[`${(10 + FurnitureType[kind]) * 1000 + (style(place) ?? 0)}.png`] ?? bare[kind];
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
