/** Offsets of the sheet from its place in the layout, in points. */
export const SNAP_POINTS_FROM_TOP = [-300, 100] as const;
export const [FULLY_OPEN_SNAP_POINT, CLOSED_SNAP_POINT] = SNAP_POINTS_FROM_TOP;

/** Seconds for which a released sheet moves on at its speed. */
const TOSS = 0.05;

/** Returns the snap point for a sheet released at `offset`; undefined for an open one that was pulled further up. */
export function restingPoint(offset: number, velocityY: number, snapPoint: number) {
  'worklet';
  const end = offset + velocityY * TOSS;
  if (snapPoint === FULLY_OPEN_SNAP_POINT && end < FULLY_OPEN_SNAP_POINT) return undefined;
  let nearest: number = FULLY_OPEN_SNAP_POINT;
  for (const point of SNAP_POINTS_FROM_TOP) {
    if (Math.abs(end - point) < Math.abs(end - nearest)) nearest = point;
  }
  return nearest;
}
