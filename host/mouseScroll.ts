// Lets the mouse move every scroll view as a finger does, and sends the app a phone's scroll events. A browser alone
// has no dragging, no sideways scrolling by a plain wheel, and none of these four events.
import type {NativeScrollEvent} from 'react-native';
import {clamp} from 'es-toolkit';
import {device} from './libraries/device';

type Phase = 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollBegin' | 'onMomentumScrollEnd';
type Handlers = {[name in Phase]?: (event: {nativeEvent: Partial<NativeScrollEvent>; timeStamp: number}) => void};
/** The UI kit stores the way to its component on the element. */
type Scroller = HTMLElement & {
  getScrollResponder(): {props: Handlers & {horizontal?: boolean; scrollEnabled?: boolean; pagingEnabled?: boolean}};
};
type Axis = 'x' | 'y';

/** A shorter movement is a press. */
const SLOP = 8;
/** The speed of a throw is measured over this time, in ms. A wheel that rests as long has ended. */
const MOMENT = 100;
/** Lowest speed of a throw, in points per ms. After a slower drag, the view stays where it is. */
const THROW = 0.1;
/** A throw goes as far as its speed would carry it in these ms. */
const CARRY = 325;
const ENDS = ['pointerup', 'pointercancel'];

const propsOf = (view: Scroller) => view.getScrollResponder().props;
const axisOf = (view: Scroller): Axis => (propsOf(view).horizontal ? 'x' : 'y');
const offsetKey = (view: Scroller) => (axisOf(view) === 'x' ? 'scrollLeft' : 'scrollTop');
const rangeOf = (view: Scroller) =>
  axisOf(view) === 'x' ? view.scrollWidth - view.clientWidth : view.scrollHeight - view.clientHeight;
const canScroll = (view: Scroller) => propsOf(view).scrollEnabled !== false && rangeOf(view) > 0;

/** The `touch-action` of a view that turns its own pages along this axis. */
const pagesAlong = (axis: Axis) => (axis === 'x' ? 'pan-y' : 'pan-x');

function isInPages(target: EventTarget | null, axis: Axis): boolean {
  // The app's root has that `touch-action` too, only to keep the browser's own sideways gestures away.
  if (!(target instanceof Element) || target.id === 'root') return false;
  return getComputedStyle(target).touchAction === pagesAlong(axis) || isInPages(target.parentElement, axis);
}

/**
 * The innermost scroll view around `target`. Undefined if a view inside it handles movements along this axis itself.
 */
function scrollerAt(target: EventTarget | null, axis: Axis) {
  for (let node = target instanceof Element ? target : null; node; node = node.parentElement) {
    const view = node as Scroller;
    if ('getScrollResponder' in node && axisOf(view) === axis && canScroll(view)) return view;
    if (['none', pagesAlong(axis)].includes(getComputedStyle(node).touchAction)) break;
  }
  return undefined;
}

function tell(view: Scroller, phase: Phase, speed = 0) {
  if (!view.isConnected) return;
  const nativeEvent = {
    contentOffset: {x: view.scrollLeft, y: view.scrollTop},
    contentSize: {width: view.scrollWidth, height: view.scrollHeight},
    layoutMeasurement: {width: view.offsetWidth, height: view.offsetHeight},
    // Android reports the finger's velocity, iOS that of the content.
    velocity: {x: 0, y: 0, [axisOf(view)]: device.settings.platform === 'ios' ? speed : -speed},
  };
  propsOf(view)[phase]?.({nativeEvent, timeStamp: Date.now()});
}

/** The view that moves without a finger: by a throw or by the wheel. */
let moving: {view: Scroller; isThrown: boolean; timer: number} | undefined;

/** Switched off during a drag, because the browser would move a view with pages back after each small step. */
const letSnap = ({style}: Scroller, isOn: boolean) => void (style.scrollSnapType = isOn ? '' : 'none');

function stop() {
  if (!moving) return;
  const {view, isThrown, timer} = moving;
  moving = undefined;
  letSnap(view, true);
  (isThrown ? cancelAnimationFrame : clearTimeout)(timer);
  tell(view, isThrown ? 'onMomentumScrollEnd' : 'onScrollEndDrag');
}

/** The offset at which a view comes to rest. With pages, this is the next page after a throw, otherwise the nearest. */
function restOf(view: Scroller, speed: number) {
  const offset = view[offsetKey(view)];
  const isThrown = Math.abs(speed) >= THROW;
  if (!propsOf(view).pagingEnabled) return isThrown ? Math.round(offset + speed * CARRY) : offset;
  const page = axisOf(view) === 'x' ? view.clientWidth : view.clientHeight;
  const onwards = speed > 0 ? Math.ceil : Math.floor;
  return clamp((isThrown ? onwards : Math.round)(offset / page) * page, 0, rangeOf(view));
}

function glide(view: Scroller, speed: number) {
  const key = offsetKey(view);
  const from = view[key];
  const to = restOf(view, speed);
  if (to === from) return letSnap(view, true);
  const start = performance.now();
  let last = from;
  const frame = () => {
    // The app has scrolled or removed the view.
    if (!view.isConnected || Math.abs(view[key] - last) > 1) return stop();
    const left = (to - from) * Math.exp((start - performance.now()) / CARRY);
    const isThere = Math.abs(left) < 2;
    view[key] = isThere ? to : to - left;
    last = view[key];
    if (isThere || to - left < 0 || to - left > rangeOf(view)) return stop();
    moving = {view, isThrown: true, timer: requestAnimationFrame(frame)};
  };
  moving = {view, isThrown: true, timer: requestAnimationFrame(frame)};
  tell(view, 'onMomentumScrollBegin', speed);
}

/** The current press has moved or stopped a view, so its click is dropped. */
let isNoPress = false;

function follow(down: PointerEvent) {
  isNoPress = Boolean(moving?.isThrown && moving.view.contains(down.target as Node));
  stop();
  if (down.pointerType !== 'mouse' || down.button !== 0) return;
  let view: Scroller | undefined;
  let trail = [{x: down.clientX, y: down.clientY, time: performance.now()}];

  const move = ({clientX: x, clientY: y}: PointerEvent) => {
    const before = trail.at(-1)!;
    if (!view) {
      const [across, along] = [Math.abs(x - before.x), Math.abs(y - before.y)];
      if (Math.max(across, along) < SLOP) return;
      const axis = across > along ? 'x' : 'y';
      view = scrollerAt(down.target, axis);
      // On a phone the pan gesture of a carousel cancels the press too.
      isNoPress ||= Boolean(view) || isInPages(down.target, axis);
      if (!view) return leave();
      // The UI kit cancels a press on this event.
      down.target?.dispatchEvent(new MouseEvent('dragstart', {bubbles: true}));
      letSnap(view, false);
      tell(view, 'onScrollBeginDrag');
    }
    const now = {x, y, time: performance.now()};
    trail = [...trail.filter(({time}) => now.time - time <= MOMENT), now];
    if (canScroll(view)) view[offsetKey(view)] += before[axisOf(view)] - now[axisOf(view)];
  };
  const end = () => {
    leave();
    if (!view) return;
    const axis = axisOf(view);
    const now = performance.now();
    const first = trail.find(({time}) => now - time <= MOMENT && time < now);
    const speed = first ? (first[axis] - trail.at(-1)![axis]) / (now - first.time) : 0;
    tell(view, 'onScrollEndDrag', speed);
    if (canScroll(view)) glide(view, speed);
  };
  const leave = () => {
    window.removeEventListener('pointermove', move, true);
    for (const name of ENDS) window.removeEventListener(name, end, true);
  };
  window.addEventListener('pointermove', move, true);
  for (const name of ENDS) window.addEventListener(name, end, true);
}

/** The browser scrolls by itself, except where a plain wheel has only a sideways view to move. */
function turn(event: WheelEvent) {
  if (event.defaultPrevented || event.ctrlKey) return;
  const isPlain = !event.shiftKey && Math.abs(event.deltaY) > Math.abs(event.deltaX);
  const upright = isPlain ? scrollerAt(event.target, 'y') : undefined;
  const view = upright ?? scrollerAt(event.target, 'x');
  if (!view) return;
  if (moving?.view === view && !moving.isThrown) clearTimeout(moving.timer);
  else {
    stop();
    tell(view, 'onScrollBeginDrag');
  }
  moving = {view, isThrown: false, timer: window.setTimeout(stop, MOMENT)};
  if (isPlain && !upright) {
    event.preventDefault();
    view.scrollLeft += event.deltaY;
  }
}

function swallow(click: MouseEvent) {
  // A click by the keyboard has `detail` 0.
  if (isNoPress && click.detail > 0) click.stopPropagation();
}

window.addEventListener('pointerdown', follow, true);
window.addEventListener('click', swallow, true);
window.addEventListener('wheel', turn, {passive: false});
