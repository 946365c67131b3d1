export type Point = {x: number; y: number};

type Handlers = {
  /** The pointer has begun to move. Returns the element that follows it, or nothing if the piece may not move now. */
  lift(): HTMLElement | undefined;
  move(to: Point): void;
  /** Without a point when the drag was cancelled. */
  drop(at?: Point): void;
  tap(): void;
};

/** A movement below this distance counts as a tap, in px. */
const SLOP = 8;

/**
 * Lets one finger at a time drag a piece; other fingers can hold other pieces. Keyboards and screen readers tap.
 * Returns a function that cancels the drag: a piece that is removed from the page gets no further pointer events.
 */
export function makeDraggable(piece: HTMLElement, {lift, move, drop, tap}: Handlers) {
  let held: {pointer: number; from: Point; ghost?: HTMLElement} | undefined;
  let wasDragged = false;

  piece.addEventListener('pointerdown', ({pointerId, clientX, clientY, button}) => {
    if (held || button) return;
    held = {pointer: pointerId, from: {x: clientX, y: clientY}};
    wasDragged = false;
    piece.setPointerCapture(pointerId);
  });
  piece.addEventListener('pointermove', ({pointerId, clientX: x, clientY: y}) => {
    if (held?.pointer !== pointerId) return;
    if (!wasDragged && Math.hypot(x - held.from.x, y - held.from.y) > SLOP) {
      wasDragged = true;
      held.ghost = lift();
    }
    const origin = held.ghost?.parentElement?.getBoundingClientRect();
    if (!held.ghost || !origin) return;
    held.ghost.style.left = `${x - origin.left}px`;
    held.ghost.style.top = `${y - origin.top}px`;
    move({x, y});
  });
  const end = (at?: Point) => {
    const ghost = held?.ghost;
    held = undefined;
    ghost?.remove();
    if (ghost) drop(at);
  };
  const release = ({type, pointerId, clientX, clientY}: PointerEvent) => {
    if (held?.pointer === pointerId) end(type === 'pointerup' ? {x: clientX, y: clientY} : undefined);
  };
  for (const type of ['pointerup', 'pointercancel', 'lostpointercapture'] as const) {
    piece.addEventListener(type, release);
  }
  // A mouse clicks at the end of a drag too. A click by keyboard has no `detail`.
  piece.addEventListener('click', ({detail}) => {
    if (!wasDragged || detail === 0) tap();
  });
  return () => end();
}
