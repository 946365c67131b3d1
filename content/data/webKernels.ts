import {PackId} from '#/data/Enumerations/resources';
import type {Packs} from './Packs';

/** In place of the real ones: the stand-in that installs them asks only whether the file is there. */
export function addWebKernels(packs: Packs) {
  for (const [id, bits] of [
    [PackId.webKernel64, 64],
    [PackId.webKernel32, 32],
  ] as const) {
    const file = packs.file(id, {name: `web_kernel_${bits}.tbs`, text: `web kernel, ${bits} bits`, type: 'tbs'});
    packs.add(id, [file], 'zh');
  }
}
