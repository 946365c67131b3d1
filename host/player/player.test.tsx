/*
 * Drives both player components through their refs with fake timers and checks events, position
 * and drawn text. `openLite` renders the first one and gathers its events in one list, which
 * `takeEvents` empties, so an expectation covers what came since the last call. The last test
 * renders the other component itself, because its callbacks differ.
 */
import React, {createRef} from 'react';
import {act, fireEvent, render} from '@testing-library/react';
import {LiteAvPlayer, TencentPlayEvent, type LiteAvPlayerHandle} from '#/component/LiteAvPlayer';
import {TxSuperPlayerView, type TxSuperPlayerHandle} from '#/component/TxSuperPlayerView';
import {PlayerState} from '#/data/Enumerations';
import {device} from '../libraries/device';

const {PLAY_EVT_PLAY_LOADING: LOADING, PLAY_EVT_PLAY_PROGRESS: PLAYING, PLAY_EVT_PLAY_END: END} = TencentPlayEvent;
const VIDEO = '611';
const LENGTH = 75;

/**
 * Runs the timers within `act`, so that React applies the state changes they cause before the next
 * check.
 */
const pass = (seconds: number) => act(() => void jest.advanceTimersByTime(seconds * 1000));

beforeEach(() => {
  jest.useFakeTimers();
  device.set({network: 'wifi'});
});

function openLite() {
  const player = createRef<LiteAvPlayerHandle>();
  const events: unknown[] = [];
  let position = 0;
  const {container} = render(
    <LiteAvPlayer
      ref={player}
      onPlayStateChange={state => events.push(state)}
      onControllerViewChange={isVisible => events.push(isVisible ? 'controls' : 'no controls')}
      onPlayError={() => events.push('error')}
      onProgress={({current}) => (position = current)}
    />,
  );
  return {
    play: (fileId = VIDEO) => player.current!.play({fileId, appId: 1}),
    player: player.current!,
    screen: container.querySelector('svg')!,
    takeEvents: () => events.splice(0),
    at: () => position,
  };
}

test('a video plays, pauses, seeks and ends once', async () => {
  const {play, player, screen, takeEvents, at} = openLite();
  play();
  // 0.3 s go to loading, so about 10.2 s are played.
  pass(10.5);
  expect(at()).toBeCloseTo(10, 0);
  expect(screen.textContent).toContain('0:10');
  expect(takeEvents()).toEqual([LOADING, 'controls', PLAYING, 'no controls']);
  await act(() => player.pause());
  pass(5);
  expect(at()).toBeCloseTo(10, 0);
  player.resume();
  player.seek(LENGTH - 2);
  pass(30);
  expect(at()).toBe(LENGTH);
  // The pause itself gives no event. No 'no controls' follows the end, although about 28 more
  // seconds pass, since an ended video keeps its controls.
  expect(takeEvents()).toEqual([PLAYING, END, 'controls']);
});

test('a video fails if it is unknown or the network is cut, and then continues at the same position', () => {
  const {play, player, takeEvents, at} = openLite();
  play('no such video');
  pass(1);
  expect(takeEvents()).toEqual([LOADING, 'controls', 'error']);
  play('no such video');
  void player.pause();
  player.seek(0);
  player.resume();
  // `pause` cancels the loading, so the error comes from `resume`, at once and without time
  // passing.
  expect(takeEvents()).toEqual([LOADING, 'controls', 'error']);
  play();
  pass(20.3);
  takeEvents();
  device.set({network: 'none'});
  expect(takeEvents()).toEqual(['error']);
  player.resume();
  pass(1);
  // Still offline: loading starts again and fails after 0.3 s.
  expect(takeEvents()).toEqual([LOADING, 'error']);
  device.set({network: 'wifi'});
  player.resume();
  pass(5.3);
  expect(takeEvents()).toEqual([LOADING, PLAYING]);
  // 20 s before the cut and 5 s after the last loading.
  expect(at()).toBeCloseTo(25, 0);
});

test('a tap shows and hides the controls', () => {
  const {play, screen, takeEvents} = openLite();
  play();
  pass(6);
  takeEvents();
  fireEvent.click(screen);
  pass(1);
  fireEvent.click(screen);
  pass(10);
  // The second tap also cancels the timer of the first, so 'no controls' comes once.
  expect(takeEvents()).toEqual(['controls', 'no controls']);
});

test('the other player takes its commands by name, at any speed', () => {
  const player = createRef<TxSuperPlayerHandle>();
  const states: number[] = [];
  const onSingleTap = jest.fn();
  let position = 0;
  const {container, unmount} = render(
    <TxSuperPlayerView
      ref={player}
      onPlayStateChange={({nativeEvent}) => states.push(nativeEvent.state)}
      onPlayProgress={({nativeEvent}) => (position = nativeEvent.current)}
      gestureDetector={{onSingleTap}}
    />,
  );
  const {playVideoId, pause, resume, setRate, seek, play} = player.current!;
  playVideoId(VIDEO);
  pass(2.3);
  setRate(2);
  pass(10);
  // 2 s at normal speed and 10 s at double speed make 22.
  expect(position).toBeCloseTo(22, 0);
  pause();
  resume();
  seek(NaN);
  fireEvent.click(container.querySelector('svg')!);
  expect(onSingleTap).toHaveBeenCalledTimes(1);
  seek(LENGTH - 1);
  pass(3);
  seek(0);
  // `seek` has already started the ended video again, so `play` must not add another 'playing' to
  // the states.
  play();
  pass(1);
  expect(position).toBeCloseTo(2, 0);
  const {LOADING: loading, PLAYING: playing, PAUSE, END: end} = PlayerState;
  expect(states).toEqual([loading, playing, PAUSE, playing, end, playing]);
  unmount();
  // The position would move further if unmounting left the interval running.
  pass(10);
  expect(position).toBeCloseTo(2, 0);
});
