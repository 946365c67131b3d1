import {clamp, range} from 'es-toolkit';

// A position is counted in rows: at 2 the third row stands in the middle.

/** Milliseconds for which a flung wheel would keep its speed, to come as far as it does. */
const GLIDE = 180;
/** How far it can be pulled beyond its ends, in rows. */
const GIVE = 0.6;

/** Where a drag has pulled the wheel: beyond `first` and `last` it follows less and less. */
export function resist(position: number, first: number, last: number) {
  const within = clamp(position, first, last);
  const beyond = position - within;
  return within + (GIVE * beyond) / (1 + Math.abs(beyond));
}

/** The row on which a wheel ends that is let go with `speed`, in rows a millisecond. */
export const landingRow = (position: number, speed: number, count: number) =>
  clamp(Math.round(position + speed * GLIDE), 0, count - 1);

/** In ms. */
export const turnDuration = (rows: number) => Math.min(120 + 80 * Math.abs(rows), 600);

/** How a row looks on a drum, at some positions from where it comes into sight to where it leaves. */
export function drumLooks(row: number, rowHeight: number, radius: number) {
  const angles = range(-8, 9).map(step => (step * Math.PI) / 16);
  const distances = angles.map(angle => (angle * radius) / rowHeight);
  return {
    positions: distances.map(distance => row + distance),
    opacities: angles.map(
      (angle, i) => Math.max(1.2 * Math.cos(angle) - 0.2, 0) * Math.max(1 - Math.abs(distances[i]!), 0.55),
    ),
    shifts: angles.map(angle => -radius * Math.sin(angle)),
    // A phone cannot invert a transform that flattens a view wholly.
    heights: angles.map(angle => Math.max(Math.cos(angle), 0.01)),
  };
}
