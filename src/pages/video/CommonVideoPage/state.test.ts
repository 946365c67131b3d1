import {END, IDLE, LOADING, on, openingState, PAUSED, PLAYING, type VideoEvent, type VideoState} from './state';

type Event = VideoEvent<[]>;
const opened = openingState({id: '1'}, {curSeconds: 0, totalSeconds: 40}, false);
const {playPressed, paused, locked, failed, ended, askedToSkip, stayed} = on;
const cover: Event = state => on.covered(state, true);
const uncover: Event = state => on.covered(state, false);
const skipped: Event = state => on.rewarded(state, 1);
function reported(playState: number): Event {
  return state => on.reported(state, playState);
}

test.each<[string, number, Event[], string[], number]>([
  ['never started', IDLE, [cover, uncover, playPressed], ['begin'], IDLE],
  ['paused by the child', PLAYING, [playPressed, paused, cover, uncover, playPressed], ['pause', 'resume'], PAUSED],
  ['paused by a lock or a popup', PLAYING, [locked, paused, cover, uncover], ['pause'], PAUSED],
  ['covered', PLAYING, [cover, paused, uncover, reported(PLAYING)], ['pause', 'resume'], PLAYING],
  ['covered while it loads', LOADING, [cover, reported(PLAYING), paused, uncover], ['pause', 'resume'], PAUSED],
  ['covered for a moment', PLAYING, [cover, uncover], ['pause', 'resume'], PLAYING],
  ['covered during the skip question', PLAYING, [askedToSkip, paused, cover, uncover], ['pause'], PAUSED],
  ['not skipped', LOADING, [askedToSkip, paused, askedToSkip, stayed], ['pause', 'resume'], PAUSED],
  ['paused and not skipped', PAUSED, [askedToSkip, paused, stayed], ['pause'], PAUSED],
  ['skipped at its end', PLAYING, [askedToSkip, skipped, reported(END), cover, uncover], ['pause'], PLAYING],
  ['over', PLAYING, [reported(END), ended, reported(END), playPressed], ['end', 'rePlayVideo'], END],
  ['covered at its end', PLAYING, [cover, reported(END), ended, paused, uncover], ['pause', 'end'], END],
  ['broken', LOADING, [failed, cover, uncover, playPressed], ['resume'], PAUSED],
])('a video that is %s', (_, playState, events, orders, last) => {
  const given: string[] = [];
  let state: VideoState = {...opened, playState};
  for (const event of events) {
    const {order, ...changes} = event(state);
    if (order) given.push(order);
    state = {...state, ...changes};
  }
  expect([given, state.playState]).toEqual([orders, last]);
});

test.each<[string, Partial<VideoState>, boolean, Partial<VideoState>]>([
  ['hide with the player’s', {playState: PLAYING}, false, {controllerViewVisible: false, hasStatusBar: false}],
  ['stay during a drag', {playState: PLAYING, dragSeconds: 7}, false, {hasStatusBar: false}],
  ['show at the end', {playState: END}, false, {controllerViewVisible: true}],
  ['show under the register prompt', {playState: PLAYING}, true, {controllerViewVisible: true}],
])('the controls %s', (_, given, isKept, changes) => {
  expect(on.controlsChanged({...opened, ...given}, false, isKept)).toEqual(changes);
});
