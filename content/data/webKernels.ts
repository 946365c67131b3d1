import {PackId} from '#/data/Enumerations/resources';
import type {Packs} from './Packs';

/** Placeholders for the real kernels: the stand-in that installs them only checks that the file exists. */
export function addWebKernels(packs: Packs) {
  for (const [id, bits] of [
    [PackId.webKernel64, 64],
    [PackId.webKernel32, 32],
  ] as const) {
    const file = packs.file(id, {name: `web_kernel_${bits}.tbs`, text: `web kernel, ${bits} bits`, type: 'tbs'});
    packs.add(id, [file], 'zh');
  }
}
