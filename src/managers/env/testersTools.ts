import {useSyncExternalStore} from 'react';
import {EnvManager} from './EnvManager';

const watchers = new Set<() => void>();
let isTester = false;

/** Called when the server lists this device as a tester's. Applies until the app ends. */
export function turnOnTestersTools() {
  isTester = true;
  for (const watcher of watchers) watcher();
}

const areOn = () => isTester || !EnvManager.getInstance().isReleaseEnv();
const watch = (watcher: () => void) => {
  watchers.add(watcher);
  return () => void watchers.delete(watcher);
};

/** Whether the app shows its test pages and what leads to them. */
export const useTestersTools = () => useSyncExternalStore(watch, areOn);
