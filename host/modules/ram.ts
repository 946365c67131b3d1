import type {RamInfo} from '../../modules/RamModule';
import {device} from '../libraries/device';

/** In bytes. Only Chromium reports the memory of a page. */
const {memory}: {memory?: {usedJSHeapSize: number}} = performance as object;
const TOTAL = 4_000_000_000;

export const ram = {
  async getAllRamInfo(): Promise<RamInfo> {
    const used = memory?.usedJSHeapSize ?? 0;
    return {totalMemory: TOTAL, ...(device.settings.platform === 'ios' ? {usedMemory: used} : {appUsedMemory: used})};
  },
};
