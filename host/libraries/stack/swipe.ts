/** Width of the area at the left edge of the card where a swipe can begin, in points. */
const EDGE = 20;
/** A shorter movement is a press. */
const SLOP = 8;

/** Goes back by a swipe from the left edge. `leave` returns whether the screen is really left. */
export function followSwipe(
  event: {currentTarget: HTMLElement; pointerId: number; clientX: number},
  on: {begin(): void; giveUp(): void; leave(): boolean},
) {
  const card = event.currentTarget;
  const from = event.clientX;
  if (from - card.getBoundingClientRect().left > EDGE) return;
  const distance = (now: PointerEvent) => Math.max(0, now.clientX - from);
  const move = (now: PointerEvent) => {
    if (!card.isConnected || (distance(now) < SLOP && !card.style.transform)) return;
    // What lies below the finger is not pressed at the end.
    card.setPointerCapture(event.pointerId);
    card.style.transform = `translateX(${distance(now)}px)`;
    on.begin();
  };
  const end = (now: PointerEvent) => {
    window.removeEventListener('pointermove', move);
    window.removeEventListener('pointerup', end);
    window.removeEventListener('pointercancel', end);
    if (now.type === 'pointerup' && distance(now) > card.clientWidth / 3 && on.leave()) return;
    card.style.transform = '';
    on.giveUp();
  };
  window.addEventListener('pointermove', move);
  window.addEventListener('pointerup', end);
  window.addEventListener('pointercancel', end);
}
