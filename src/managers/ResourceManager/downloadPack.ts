import type {PackRecord} from '#/data/types/resources';
import {ResourceManager} from './index';

/** Updates the pack and resolves to its record. Offline, that is the record of the installed pack. */
export const downloadPack = (id: number, onProgress?: (fraction: number) => void) =>
  new Promise<PackRecord>((onSuccess, onFail) => {
    void ResourceManager.getInstance().downloadResource(id, false, {onProgress, onSuccess, onFail});
  });
