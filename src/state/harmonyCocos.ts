import {useSyncExternalStore} from 'react';

const listeners = new Set<() => void>();
function set(change: {showingHarmonyCocos: boolean} | {isCovered: boolean}) {
  state = {...state, ...change};
  for (const tell of listeners) tell();
}
let state = {
  showingHarmonyCocos: false,
  /** A screen covers the game, so the engine must be hidden. */
  isCovered: false,
  showHarmonyCocos: () => set({showingHarmonyCocos: true}),
  hideHarmonyCocos: () => set({showingHarmonyCocos: false}),
  /** Returns the function that uncovers it again. */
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

/** Whether the engine is shown, which covers the whole app on HarmonyOS. Outside of views: `.getState()`. */
export const useHarmonyCocosStore = Object.assign(() => useSyncExternalStore(subscribe, getState), {getState});
