import {C, el, ln, type N, round, shade, tx} from '../../../art/kit';
import {path, type Point, polar} from '../geometry/plane';
import {range} from '../shared/lists';

// A time is a number of minutes after twelve.
export const hourOf = (time: number) => Math.floor(time / 60) % 12 || 12;
export const digital = (time: number) => `${hourOf(time)}:${String(time % 60).padStart(2, '0')}`;

/** The point that lies towards a number of the dial; 2.5 is between 2 and 3. */
export const towards = (middle: Point, reach: number, number: number) => polar(middle, reach, 90 - 30 * number);

/** `without` leaves one hand out. Small dials have no minute marks, which would blur. */
export function dial(time: number, middle: Point, radius: number, colour: string, without?: 'hour' | 'minute'): N[] {
  const [x, y] = middle;
  const isSmall = radius < 55;
  const face = round(radius * (isSmall ? 0.92 : 0.9));
  const marks = (numbers: number[], length: number) =>
    numbers.map(number => path([towards(middle, face - 1, number), towards(middle, face - length, number)])).join('');
  const size = Math.max(12, round(radius * 0.19));
  const reach = face - size * (isSmall ? 0.75 : 1.05);
  const hand = (number: number, length: number, paint: string, width: number) =>
    ln(path([middle, towards(middle, length, number)]), paint, round(width));
  const hub = round(radius * 0.06);
  return [
    el(x, round(y + radius * 0.04), radius, radius, shade(colour)),
    el(x, y, radius, radius, colour),
    el(x, y, face, face, C.white),
    ...(isSmall
      ? []
      : [
          ln(
            marks(
              range(60).map(i => i / 5),
              3.5,
            ),
            C.line,
            1,
          ),
          ln(marks(range(12), 5), C.mute, 1.6),
        ]),
    ...range(12, 1).map(number => tx(number, ...towards(middle, reach, number), size)),
    ...(without === 'minute' ? [] : [hand((time % 60) / 5, reach - size * 0.55, C.redEdge, 1.2 + radius * 0.03)]),
    ...(without === 'hour' ? [] : [hand(time / 60, reach * 0.54, C.ink, 2 + radius * 0.05)]),
    el(x, y, hub, hub, C.ink),
  ];
}

export const dialCard = (time: number, colour: string) => dial(time, [50, 49], 47, colour);
