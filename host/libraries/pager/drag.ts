import type {Strip} from './Strip';

/** A shorter movement is a press. */
const SLOP = 8;
/** A page is turned by a drag over this part of its width, or by a shorter one within `FLICK` ms. */
const FAR = 0.25;
const FLICK = 250;

/** A drag inside a sideways list scrolls the list, not the pager. */
function isInSidewaysList(target: Element, box: Element): boolean {
  if (target === box || !target.parentElement) return false;
  const scrolls = target.scrollWidth > target.clientWidth && /auto|scroll/.test(getComputedStyle(target).overflowX);
  return scrolls || isInSidewaysList(target.parentElement, box);
}

/** Lets mouse and finger drag the strip, until the returned function is called. */
export function followDrag(box: HTMLElement, strip: Strip) {
  let down: PointerEvent | undefined;
  let start = 0;
  /** The strip's place when the press became a drag. */
  let from: number | undefined;

  function begin(event: PointerEvent) {
    if (from !== undefined || event.button !== 0 || isInSidewaysList(event.target as Element, box)) return;
    down = event;
    start = performance.now();
  }
  function move(now: PointerEvent) {
    if (!down || now.pointerId !== down.pointerId) return;
    const [across, along] = [down.clientX - now.clientX, down.clientY - now.clientY];
    if (from === undefined) {
      if (Math.max(Math.abs(across), Math.abs(along)) < SLOP) return;
      if (Math.abs(along) >= Math.abs(across)) return end(now);
      from = strip.place;
      // Cancels the press on the view below the finger.
      down.target?.dispatchEvent(new MouseEvent('dragstart', {bubbles: true}));
      box.setPointerCapture?.(down.pointerId);
    }
    strip.dragTo(from + across / box.clientWidth);
  }
  function end(now: PointerEvent) {
    if (now.pointerId !== down?.pointerId) return;
    down = undefined;
    if (from === undefined) return;
    const way = strip.place - from;
    from = undefined;
    const turns = now.type === 'pointerup' && (Math.abs(way) > FAR || performance.now() - start < FLICK);
    const onwards = way > 0 ? Math.ceil : Math.floor;
    strip.glideTo((turns ? onwards : Math.round)(strip.place));
  }
  /** Inside a scroll view, the browser would otherwise scroll. */
  function keep(touch: TouchEvent) {
    if (from !== undefined && touch.cancelable) touch.preventDefault();
  }

  const onWindow = [
    ['pointermove', move],
    ['pointerup', end],
    ['pointercancel', end],
  ] as const;
  for (const [type, listener] of onWindow) window.addEventListener(type, listener);
  box.addEventListener('pointerdown', begin);
  box.addEventListener('touchmove', keep, {passive: false});
  return () => {
    for (const [type, listener] of onWindow) window.removeEventListener(type, listener);
    box.removeEventListener('pointerdown', begin);
    box.removeEventListener('touchmove', keep);
    if (from !== undefined) strip.jumpTo(strip.page);
  };
}
