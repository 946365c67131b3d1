import {useSyncExternalStore} from 'react';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

const listeners = new Set<() => void>();
function subscribe(tell: () => void) {
  listeners.add(tell);
  return () => void listeners.delete(tell);
}

/** The chip carries a dot until it, or a button of the level bar, is pressed for the first time. */
export const useLevelRedDot = () => useSyncExternalStore(subscribe, () => !LocalStorageHelper.hideGoChooseLevelRedDot);

export function hideLevelRedDot() {
  LocalStorageHelper.hideGoChooseLevelRedDot = true;
  for (const tell of listeners) tell();
}
