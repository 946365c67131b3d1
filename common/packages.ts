import type {ComponentType} from 'react';
import {storage} from './storege';
import {loadScriptFromFile} from './update/business';
import {log} from './update/log';
import {getBundlePath, refuseBusiness} from './update/records';

/** What the start-up package uses of the business package, which it never imports. */
export type Business = {
  App: ComponentType;
  /** A stored choice stays; `isHd` counts at the first start only. */
  checkHdMode(isHd: boolean): void;
  setHdMode(isHd: boolean): void;
  calcAppSize(size: {width: number; height: number}): void;
};

let business: Business | undefined;

/** The business package calls this while it runs. */
export function registerBusiness(named: Business) {
  business = named;
}

export function loadedBusiness() {
  if (!business) throw new Error('The business package has not named its root.');
  return business;
}

declare global {
  var moduleTable: Map<number, unknown> | undefined;
}
/** All modules that run or can run, by id. Jest has a table of its own. */
const modules = globalThis.moduleTable ?? new Map<number, unknown>();

async function run() {
  const present = new Set(modules.keys());
  try {
    await loadScriptFromFile();
    return loadedBusiness();
  } catch (error) {
    // What it has defined would stand in the way of the next package.
    for (const id of modules.keys()) if (!present.has(id)) modules.delete(id);
    throw error;
  }
}

/** How many starts in a row have ended while the installed package began to run. */
const UNFINISHED_KEY = 'store_rn_update_unfinished';

/** Runs the installed business package, and where that does not get as far as to name itself, the shipped one. */
export async function loadBusiness(): Promise<Business> {
  const installed = getBundlePath('business');
  if (!installed) return run();
  try {
    // On a phone an error in it can end the process. A single such end may have been the person closing the app.
    const unfinished = storage.getNumber(UNFINISHED_KEY) ?? 0;
    if (unfinished > 1) throw new Error('It has ended the app twice');
    storage.set(UNFINISHED_KEY, unfinished + 1);
    return await run();
  } catch (error) {
    log(`Update business bundle fails : ${error}`);
    refuseBusiness(installed);
  } finally {
    storage.remove(UNFINISHED_KEY);
  }
  return loadBusiness();
}
