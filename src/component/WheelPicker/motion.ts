import {clamp, range} from 'es-toolkit';

// Positions are in rows: at 2 the third row is in the middle.

/** A fling turns the wheel as far as its initial speed would in this time, in ms. */
const GLIDE = 180;
/** How far it can be pulled beyond its ends, in rows. */
const GIVE = 0.6;

/** Position of a dragged wheel: beyond `first` and `last` it follows the finger less and less. */
export function resist(position: number, first: number, last: number) {
  const within = clamp(position, first, last);
  const beyond = position - within;
  return within + (GIVE * beyond) / (1 + Math.abs(beyond));
}

/** The row on which a wheel stops if it is released with `speed`, in rows per millisecond. */
export const landingRow = (position: number, speed: number, count: number) =>
  clamp(Math.round(position + speed * GLIDE), 0, count - 1);

/** In ms. */
export const turnDuration = (rows: number) => Math.min(120 + 80 * Math.abs(rows), 600);

/** The look of a row on a drum, at several positions from where it appears to where it disappears. */
export function drumLooks(row: number, rowHeight: number, radius: number) {
  const angles = range(-8, 9).map(step => (step * Math.PI) / 16);
  const distances = angles.map(angle => (angle * radius) / rowHeight);
  return {
    positions: distances.map(distance => row + distance),
    opacities: angles.map(
      (angle, i) => Math.max(1.2 * Math.cos(angle) - 0.2, 0) * Math.max(1 - Math.abs(distances[i]!), 0.55),
    ),
    shifts: angles.map(angle => -radius * Math.sin(angle)),
    // Never 0, because a phone cannot invert a transform that flattens a view completely.
    heights: angles.map(angle => Math.max(Math.cos(angle), 0.01)),
  };
}
