import {GLOBAL} from '#/common/Global';
import type {RouteName} from '#/data/routes';
import {turnOnTestersTools} from '#/managers/env/testersTools';
import {delay} from '#/utils';
import type {Cases} from '../overlays/Case';

async function open(name: RouteName) {
  turnOnTestersTools();
  // The stack gets the test pages at its next render.
  await delay(100);
  GLOBAL.navigator.dispatch({type: 'NAVIGATE', payload: {name}});
}

/** Testers' pages for gestures, animations and errors. */
export const viewTests: Cases = {
  'Test of animations': () => void open('debug-view'),
  'Test of a sheet': () => void open('debug-nest-scroll'),
  'Test of errors': () => void open('debug-error-boundary'),
  'Test of a canvas': () => void open('debug-canvas'),
};
