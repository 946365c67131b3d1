import {GLOBAL} from '#/common/Global';
import {turnOnTestersTools} from '#/managers/env/testersTools';
import {byLang, delay} from '#/utils';
import {copySkeletons} from '../../../host/page/data';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

/** The test pages join the stack with the next render. */
async function open(name: 'spine-test' | 'spine-preview', ...names: string[]) {
  turnOnTestersTools();
  await copySkeletons();
  await delay(100);
  GLOBAL.navigator.navigate(name);
  for (const each of names) await press(each, 300);
}
const skin = () => byLang('选择皮肤', 'Skin');

export const spinePages: Cases = {
  'Spine greetings': () => void open('spine-test'),
  'Spine folders': () => void open('spine-preview'),
  'Spine skeleton': () => void open('spine-preview', 'sample'),
  'Spine skeleton, skins': () => void open('spine-preview', 'sample', skin()),
  'Spine skeleton, outfit': () => void open('spine-preview', 'sample', skin(), 'garden'),
  'Spine skeleton, still': () => void open('spine-preview', 'empty'),
};
