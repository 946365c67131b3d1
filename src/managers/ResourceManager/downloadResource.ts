import {noop} from 'es-toolkit';
import {callSafely} from '#/utils/callSafely';
import type {ResourceManager} from './index';
import {type PackCallbacks, PackRun} from './PackRun';

/**
 * Updates the pack to the server's version, or, if `isLocal`, to that of the shipped manifest. Resolves to undefined if
 * there was nothing to download. A failure also goes to `onFail`, so the promise needs no `catch`.
 */
export function downloadResource(this: ResourceManager, id: number, isLocal: boolean, callbackObj?: PackCallbacks) {
  const done = download(this, id, isLocal, callbackObj);
  done.catch(noop);
  return done;
}

async function download(manager: ResourceManager, id: number, isLocal: boolean, caller: PackCallbacks = {}) {
  const isNeeded = isLocal || (await manager.checkResourceUpdate(id));
  const pack = isNeeded ? (isLocal ? manager.localResourceInfo : manager.remoteResourceInfo)[id] : undefined;
  if (!pack) {
    const known = manager.getResourceInfo(id);
    if (known) callSafely(caller.onSuccess, known);
    else callSafely(caller.onFail, '网络错误，稍后再试');
    return undefined;
  }

  const {callbackObjListMap: runs} = manager;
  const key = `${id} ${isLocal}`;
  const run = runs.get(key) ?? new PackRun(manager, id, pack, () => runs.delete(key));
  runs.set(key, run);
  return run.join(caller);
}
