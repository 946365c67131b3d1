import {useSyncExternalStore} from 'react';

const listeners = new Set<() => void>();
function set(showingHarmonyCocos: boolean) {
  state = {...state, showingHarmonyCocos};
  for (const tell of listeners) tell();
}
let state = {
  showingHarmonyCocos: false,
  showHarmonyCocos: () => set(true),
  hideHarmonyCocos: () => set(false),
};
function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
const getState = () => state;

/** Whether the engine lies over the whole app, as it does on HarmonyOS. Outside of views: `.getState()`. */
export const useHarmonyCocosStore = Object.assign(() => useSyncExternalStore(subscribe, getState), {getState});
