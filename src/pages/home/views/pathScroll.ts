import type {ViewportSide} from '#/data/types/store';

/** Whether the path shows the current lesson, which is visible from scroll offset `start` to `end`. */
export function sideOfLesson(y: number, start: number, end: number): ViewportSide {
  'worklet';
  return start > y ? -1 : end < y ? 1 : 0;
}

/** The offset that hides or shows the whole header after a rest at `y`. Undefined if `y` leaves it half hidden. */
export const nextDock = (y: number, dockHeight: number) => (y < 1 ? dockHeight : y > dockHeight - 1 ? 0 : undefined);
