/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {checkWorklets} from './worklets';

const folder = fs.mkdtempSync(path.join(os.tmpdir(), 'worklets-'));
afterAll(() => fs.rmSync(folder, {recursive: true}));

fs.writeFileSync(path.join(folder, 'index.ts'), `export * from './sizes';`);
fs.writeFileSync(
  path.join(folder, 'sizes.ts'),
  `export const scale = n => n * 2;
   export function half(n) { 'worklet'; return n / 2; }`,
);
const head = `
  import {useAnimatedStyle, useAnimatedScrollHandler, withTiming, Easing} from 'react-native-reanimated';
  import {scheduleOnRN} from 'react-native-worklets';
  import {clamp} from 'es-toolkit';
  import {scale, half} from './index';
  import * as sizes from './sizes';
  const ease = Easing.out(Easing.quad);
  const local = () => 1;`;
let count = 0;

test.each([
  ['useAnimatedStyle(() => [half(x.get()), sizes.half(1), ease(Math.min(1, 2)), [1].map(n => n)])', []],
  ['withTiming(1, {}, () => scheduleOnRN(local))', []],
  [
    'useAnimatedStyle(() => [scale(1), sizes.scale(1), local(), clamp(1, 2)])',
    ['scale', 'sizes.scale', 'local', 'clamp'],
  ],
  ['useAnimatedStyle(() => [1].map(scale))', ['scale']],
  ['useAnimatedStyle(scale)', ['scale']],
  ['const style = () => scale(1); useAnimatedStyle(style)', ['scale']],
  ['withTiming(1, {}, () => onDone?.())', ['onDone']],
  ['useAnimatedScrollHandler({onScroll() { x.report(); }})', ['x.report']],
  ['Gesture.Pan().minDistance(1).onEnd(() => local()); usePanGesture({onUpdate: () => scale(1)})', ['local', 'scale']],
  [`function helper() { 'worklet'; return scale(1); }`, ['scale']],
])('%s', (line, expected) => {
  const file = path.join(folder, `view${count++}.tsx`);
  fs.writeFileSync(file, `${head}\nfunction View({x, onDone}) { ${line} }`);
  expect(checkWorklets(file).map((fault: string) => fault.split(' ')[1])).toEqual(expected);
});
