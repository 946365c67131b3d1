import type {ComponentType} from 'react';
import {NativeUtilsModule} from '../modules/NativeUtilsModule';
import {ZorNativeModule} from '../modules/ZorNativeModule';
import {storage} from './storege';
import {loadScriptFromFile} from './update/business';
import {log} from './update/log';
import {
  forgetBundle,
  getBundlePath,
  getCurrentCommonBundleVersion,
  installedVersion,
  isCommonPathSaved,
  isRefused,
  refusePair,
  runningFolder,
} from './update/records';

/** The functions of the business package that the start-up package calls. It never imports that package. */
export type Business = {
  App: ComponentType;
  /** Keeps a stored choice; `isHd` is used only at the first start. */
  checkHdMode(isHd: boolean): void;
  setHdMode(isHd: boolean): void;
  calcAppSize(size: {width: number; height: number}): void;
};

let business: Business | undefined;

/** The business package calls this while it loads. */
export function registerBusiness(named: Business) {
  business = named;
}

export function loadedBusiness() {
  if (!business) throw new Error('The business package has not named its root.');
  return business;
}

declare global {
  var moduleTable: Map<number, {dependencyMap?: (number | null)[]}> | undefined;
  /** Runs the first module of a package. Each package calls it at its end. */
  var __r: ((id: number) => void) | undefined;
  /**
   * Id of a module that the business package needs and the start-up package lacks. If there is one, no module of the
   * package has run. Null until checked: packages of older builds do not check it themselves.
   */
  var missingModule: number | null | undefined;
}
/** All defined modules, by id. The new table is for Jest, which has its own module system. */
const modules = globalThis.moduleTable ?? new Map<number, {dependencyMap?: (number | null)[]}>();

function findMissing() {
  for (const {dependencyMap = []} of modules.values()) {
    for (const id of dependencyMap) if (id !== null && !modules.has(id)) return id;
  }
  return undefined;
}

async function run() {
  const present = new Set(modules.keys());
  const {__r: runModule} = globalThis;
  globalThis.missingModule = null;
  globalThis.__r = id => {
    if (globalThis.missingModule === null) globalThis.missingModule = findMissing();
    if (!globalThis.missingModule) runModule?.(id);
  };
  try {
    await loadScriptFromFile();
    if (globalThis.missingModule) throw new Error(`The start-up package lacks the module ${globalThis.missingModule}`);
    return loadedBusiness();
  } catch (error) {
    // The runtime keeps the first definition of an id, so the next package could not define its own.
    for (const id of modules.keys()) if (!present.has(id)) modules.delete(id);
    throw error;
  } finally {
    globalThis.__r = runModule;
  }
}

/**
 * Restarts the app with the packages that are installed now. If the host can't do that, the app closes, and the user
 * opens it again. There is no timeout, because the script runtime ends here.
 */
async function restart(): Promise<never> {
  // Otherwise the same start-up package would run, fail and restart in an endless loop.
  if (!isCommonPathSaved()) throw new Error('The phone is too full to change the start-up package');
  await (ZorNativeModule?.restart?.() ?? NativeUtilsModule?.exitApp?.());
  throw new Error('The app has to be started again');
}

/**
 * Runs the installed business package. If it fails before it registers its root, runs the shipped one instead. If that
 * fails too, the shipped start-up package replaces the installed one.
 */
export async function loadBusiness(): Promise<Business> {
  const version = installedVersion('business');
  const installed = getBundlePath('business');
  if (!installed && !runningFolder) return run();
  const common = getCurrentCommonBundleVersion();
  /** Number of consecutive starts that ended while these two packages were loading. */
  const unfinishedKey = `store_rn_update_unfinished_${common}+${version}`;
  try {
    // On a phone, an error in the package can crash the process. One unfinished start is allowed, because the user may
    // have closed the app.
    const unfinished = storage.getNumber(unfinishedKey) ?? 0;
    if (unfinished > 1 || isRefused(common, version)) throw new Error('It has failed before');
    storage.set(unfinishedKey, unfinished + 1);
    return await run();
  } catch (error) {
    log(`Update business bundle fails : ${error}`);
    refusePair(common, version);
  } finally {
    storage.remove(unfinishedKey);
  }
  // This start has installed another start-up package, which the business package may need.
  if (getBundlePath('common') !== runningFolder) return restart();
  if (!installed) {
    forgetBundle('common');
    return restart();
  }
  // A silent update may have installed a newer one since.
  if (getBundlePath('business') === installed) forgetBundle('business');
  return loadBusiness();
}
