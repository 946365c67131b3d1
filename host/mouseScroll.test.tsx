/*
 * Checks where a scroll view comes to rest and which scroll events the app hears when the mouse or
 * its wheel acts on it. The helpers render a sideways view that records its events in order, and
 * play a press, moves and a release on the fake clock. Speed is distance over that clock's time,
 * so resting places are exact.
 */
import React from 'react';
import {Pressable, ScrollView, Text, type ScrollViewProps} from 'react-native';
import {fireEvent, render, screen} from '@testing-library/react';
import './mouseScroll';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.runOnlyPendingTimers());

/** 400 wide, with 2400 of content. */
function showStrip(props: ScrollViewProps = {}) {
  const told: string[] = [];
  const note = (name: string) => () => void told.push(name);
  render(
    <ScrollView
      horizontal
      testID="strip"
      onScrollBeginDrag={note('drag')}
      onScrollEndDrag={note('let go')}
      onMomentumScrollBegin={note('glide')}
      onMomentumScrollEnd={note('rest')}
      {...props}
    >
      <Pressable onPress={note('press')}>
        <Text>card</Text>
      </Pressable>
    </ScrollView>,
  );
  const strip = screen.getByTestId('strip');
  // jsdom does no layout and reports 0 for these sizes. Without a range of 2400 - 400 = 2000, the
  // view would count as unable to scroll.
  Object.defineProperties(strip, {clientWidth: {value: 400}, scrollWidth: {value: 2400}});
  return {strip, told};
}

/** Presses the mouse at the first place, moves it to each further one in 20 ms, and releases it after `rest` ms. */
function drag(places: number[], rest = 0) {
  const card = screen.getByText('card');
  const mouse = (type: string, clientX?: number) =>
    fireEvent(card, Object.assign(new MouseEvent(type, {clientX, bubbles: true}), {pointerType: 'mouse'}));
  mouse('pointerdown', places[0]);
  for (const place of places.slice(1)) {
    jest.advanceTimersByTime(20);
    mouse('pointermove', place);
  }
  jest.advanceTimersByTime(rest);
  mouse('pointerup');
  // With `detail` 0 the click would count as one by the keyboard, which is not swallowed.
  fireEvent.click(card, {detail: 1});
}

// Two steps of 20 scroll by 40. Made in 40 ms, they give a speed of 1, so the throw adds 1 * 325
// and rests at 365. With pages, 40 / 400 is rounded up to page 1 after a throw, but to page 0
// after 200 ms of rest, which leave a speed of 0.
test.each<[string, ScrollViewProps, number[], number, number, string[]]>([
  ['a shaky press is a press', {}, [300, 296], 0, 0, ['press']],
  ['a drag that rests stays there', {}, [300, 280, 260], 200, 40, ['drag', 'let go']],
  ['a throw glides on', {}, [300, 280, 260], 0, 365, ['drag', 'let go', 'glide', 'rest']],
  ['a throw turns one page', {pagingEnabled: true}, [300, 280, 260], 0, 400, ['drag', 'let go', 'glide', 'rest']],
  ['a page that is let go goes back', {pagingEnabled: true}, [300, 260], 200, 0, ['drag', 'let go', 'glide', 'rest']],
  ['a view that is switched off stands still', {scrollEnabled: false}, [300, 280, 260], 0, 0, ['press']],
])('%s', (_, props, places, rest, offset, events) => {
  const {strip, told} = showStrip(props);
  drag(places, rest);
  jest.advanceTimersByTime(3000);
  expect([strip.scrollLeft, told]).toEqual([offset, events]);
});

test('a press on a gliding view only stops it; the next one presses the button', () => {
  const {strip, told} = showStrip();
  drag([300, 280, 260]);
  jest.advanceTimersByTime(100);
  // The press ends the glide at once, which tells `rest`, and its click is dropped.
  drag([100]);
  const caught = strip.scrollLeft;
  jest.advanceTimersByTime(3000);
  drag([100]);
  expect([strip.scrollLeft, told]).toEqual([caught, ['drag', 'let go', 'glide', 'rest', 'press']]);
});

test.each([
  ['carousel', 0],
  ['root', 1],
])('a drag that the %s handles itself presses %i times', (id, presses) => {
  const press = jest.fn();
  const {container} = render(<Text onPress={press}>card</Text>);
  // For a sideways drag, `pan-y` marks an element that turns its own pages and so cancels the
  // press; the id `root` is exempt.
  Object.assign(container, {id}).style.touchAction = 'pan-y';
  // The computed styles of jsdom lack this property.
  const computed = jest.spyOn(window, 'getComputedStyle').mockImplementation(node => (node as HTMLElement).style);
  drag([300, 280, 260]);
  computed.mockRestore();
  expect(press).toHaveBeenCalledTimes(presses);
});

test('a plain wheel moves a sideways view, as one drag', () => {
  const {strip, told} = showStrip();
  fireEvent.wheel(strip, {deltaY: 100});
  // Less than the 100 ms after which a wheel has ended, so the second turn continues the same
  // drag.
  jest.advanceTimersByTime(60);
  fireEvent.wheel(strip, {deltaY: 100});
  jest.advanceTimersByTime(100);
  expect([strip.scrollLeft, told]).toEqual([200, ['drag', 'let go']]);
});
