// Finds and presses only elements that a user could reach: visible and not covered.
import {isText, textOf} from './layout';
import type {Phone} from './Phone';
import type {View} from './Screen';

/**
 * Acts as the user's finger on the phone's screen. `touched` follows a point down the tree of
 * views, `canReach` uses it to tell whether the middle of a view is free, and `find` keeps only
 * views that pass. `see` repeats `find` while it moves the phone's clock, and pressing and writing
 * start from what `see` returns. Nothing happens on the phone between these steps unless the clock
 * is advanced, so each action ends by advancing it.
 */
export type Words = string | RegExp;
/** Of a touch, in ms. */
const HOLD = 60;

export function handOf(phone: Phone) {
  const {screen, clock, options} = phone;
  const {window} = options;
  const labelOf = (view: View) => String(view.props.accessibilityLabel ?? textOf(view));
  const middleOf = (view: View) => {
    const {left, top, width, height} = screen.box(view);
    return {x: left + width / 2, y: top + height / 2};
  };

  /** The path from the root to the view that a touch reaches. */
  function touched(x: number, y: number, views = screen.roots): View[] {
    // Later siblings are drawn over earlier ones, so the last is asked first.
    for (const view of views.toReversed()) {
      const {pointerEvents, display, overflow} = view.props;
      if (pointerEvents === 'none' || display === 'none') continue;
      const {left, top, width, height} = screen.box(view);
      // The right and bottom edges are outside: of two views that meet at x = 100, only the one
      // that starts there is hit.
      const isInside = x >= left && x < left + width && y >= top && y < top + height;
      // Children may stick out of their parent and still be touched, unless the parent clips them.
      if (!isInside && /hidden|scroll/.test(String(overflow))) continue;
      // The path ends at a text, so its parts never appear in it. `canReach` therefore looks for
      // them among the children of the text.
      const inner = pointerEvents === 'box-only' || isText(view) ? [] : touched(x, y, view.children);
      if (inner.length) return [view, ...inner];
      // A `box-none` view takes no touch itself, so the search goes on with the siblings beneath
      // it.
      if (isInside && pointerEvents !== 'box-none') return [view];
    }
    return [];
  }
  // The view need not be the innermost one hit: a button under its own label is still on the path.
  // A cover from another branch gives a path without it.
  const canReach = (view: View) => {
    const {x, y} = middleOf(view);
    return (
      x >= 0 &&
      x < window.width &&
      y >= 0 &&
      y < window.height &&
      touched(x, y).some(one => one === view || (isText(one) && one.children.includes(view)))
    );
  };

  /** Finds texts, labels and placeholders that are equal to the string, or match the pattern. */
  function find(words: Words) {
    const fits = (text: unknown) =>
      typeof words === 'string' ? String(text).trim() === words : words.test(String(text || '').trim());
    return [...screen.views()].filter(
      view =>
        (fits(view.props.accessibilityLabel) || fits(view.props.placeholder) || fits(isText(view) && textOf(view))) &&
        canReach(view),
    );
  }

  async function touch(view: View) {
    const {x, y} = middleOf(view);
    // A part of a text handles its own touches.
    const target = view.name === 'RCTVirtualText' ? view : touched(x, y).at(-1);
    if (!target) return;
    const point = {pageX: x, pageY: y, locationX: 1, locationY: 1, identifier: 0, target: target.tag, force: 1};
    // On release `touches` is empty, and only `changedTouches` still names the finger. The
    // timestamp is read at each call, so the end comes later than the start.
    const send = (type: string, isDown: boolean) => {
      const one = {...point, timestamp: clock.now};
      screen.fire(target, type, {...one, touches: isDown ? [one] : [], changedTouches: [one], targetTouches: []});
    };
    send('topTouchStart', true);
    await clock.advance(HOLD);
    send('topTouchEnd', false);
    await clock.advance(HOLD);
  }

  // The limit is in the phone's time, not real time. With 60,000 ms it looks 301 times, at 0, 200
  // and so on up to 60,000, and then fails with the texts on the screen.
  async function see(words: Words, limit = 60_000) {
    for (let passed = 0; passed <= limit; passed += 200) {
      const found = find(words).at(-1);
      if (found) return found;
      await clock.advance(200);
    }
    throw new Error(`Not seen: ${words}\nOn the screen: ${screen.texts().join(' | ')}`);
  }

  return {
    find,
    see,
    touch,
    labelOf,
    /** Buttons, switches and fields in reach. */
    pressable: () =>
      [...screen.views()].filter(view => (view.props.accessible || view.props.focusable) && canReach(view)),
    async press(words: Words) {
      await touch(await see(words));
    },
    async write(words: Words, text: string) {
      const field = await see(words);
      screen.fire(field, 'topFocus');
      screen.fire(field, 'topChange', {text, eventCount: 1});
      await clock.advance(HOLD);
    },
    async pressBack() {
      phone.call('RCTDeviceEventEmitter', 'emit', 'hardwareBackPress');
      await clock.advance(HOLD);
    },
  };
}
