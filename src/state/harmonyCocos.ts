import {useSyncExternalStore} from 'react';

const listeners = new Set<() => void>();
function set(change: {showingHarmonyCocos: boolean} | {isCovered: boolean}) {
  state = {...state, ...change};
  for (const tell of listeners) tell();
}
let state = {
  showingHarmonyCocos: false,
  /** A screen lies over the game, and the engine under it. */
  isCovered: false,
  showHarmonyCocos: () => set({showingHarmonyCocos: true}),
  hideHarmonyCocos: () => set({showingHarmonyCocos: false}),
  /** Lasts until the function that it gives is called. */
  coverHarmonyCocos() {
    set({isCovered: true});
    return () => set({isCovered: false});
  },
};
function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
const getState = () => state;

/** Whether the engine lies over the whole app, as it does on HarmonyOS. Outside of views: `.getState()`. */
export const useHarmonyCocosStore = Object.assign(() => useSyncExternalStore(subscribe, getState), {getState});
