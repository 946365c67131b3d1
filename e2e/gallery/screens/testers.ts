import {GLOBAL} from '#/common/Global';
import type {RouteName} from '#/data/routes';
import {turnOnTestersTools} from '#/managers/env/testersTools';
import {openPracticeGame} from '#/managers/PackageManager/practiceGame';
import {byLang, delay} from '#/utils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

async function open(name: RouteName) {
  turnOnTestersTools();
  await delay(200);
  GLOBAL.navigator.dispatch({type: 'NAVIGATE', payload: {name}});
}
async function openToFoot(name: RouteName) {
  await open(name);
  await delay(1000);
  for (const view of document.querySelectorAll(`[data-route=${name}] *`)) view.scrollTop = 10_000;
}
async function openGameOverlay() {
  turnOnTestersTools();
  openPracticeGame({showTestDrawView: []});
  await delay(2500);
  await press(byLang('调试', 'Debug'));
}

export const testers: Cases = {
  'Testers, settings': () => void openToFoot('Settings'),
  'Testers, debug': () => void open('debug'),
  'Testers, debug foot': () => void openToFoot('debug'),
  'Testers, debug1page': () => void open('debug1page'),
  'Testers, debug2page': () => void open('debug2page'),
  'Testers, debug3page': () => void open('debug3page'),
  'Testers, debug3page foot': () => void openToFoot('debug3page'),
  'Testers, notice': () => void open('debug-pop-message'),
  'Testers, landscape': () => void open('debug-landscape'),
  'Testers, course': () => void open('debug-course'),
  'Testers, problem test': () => void open('problem-test'),
  'Testers, game': () => void openGameOverlay(),
};
