import type {PackRecord} from '#/data/types/resources';
import {Log} from '#/utils/LogUtils';
import {ResourceManager} from './index';
import {lacksGames} from './updateCheck';

/** Updates the pack and resolves to its record. If that fails, resolves to the installed pack, provided it is complete. */
export async function downloadPack(id: number, onProgress?: (fraction: number) => void) {
  const packs = ResourceManager.getInstance();
  try {
    return await new Promise<PackRecord>((onSuccess, onFail) => {
      void packs.downloadResource(id, false, {onProgress, onSuccess, onFail});
    });
  } catch (error) {
    const installed = packs.getResourceInfo(id);
    // Version 0 marks a pack whose files were being replaced.
    if (!installed?.version || (await lacksGames(packs, installed))) throw error;
    Log.w(`Pack ${id} stays at version ${installed.version} : `, error);
    return installed;
  }
}
