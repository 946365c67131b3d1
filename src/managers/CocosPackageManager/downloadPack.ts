import type {PackRecord} from '#/data/types/resources';
import {ResourceManager} from '#/managers/ResourceManager';

/** Brings the pack up to date, and gives its record. Without a network that is the one on the device. */
export const downloadPack = (id: number, onProgress?: (fraction: number) => void) =>
  new Promise<PackRecord>((onSuccess, onFail) => {
    void ResourceManager.getInstance().downloadResource(id, false, {onProgress, onSuccess, onFail});
  });
