import {observable, useObserved} from '#/common/observable';

const change = (fields: {showingHarmonyCocos: boolean} | {isCovered: boolean}) =>
  store.set(state => ({...state, ...fields}));
const store = observable({
  showingHarmonyCocos: false,
  /** A screen covers the game, so the engine must be hidden. */
  isCovered: false,
  showHarmonyCocos: () => change({showingHarmonyCocos: true}),
  hideHarmonyCocos: () => change({showingHarmonyCocos: false}),
  /** Returns the function that uncovers it again. */
  coverHarmonyCocos() {
    change({isCovered: true});
    return () => change({isCovered: false});
  },
});

/** Whether the engine is shown, which covers the whole app on HarmonyOS. Outside of views: `.getState()`. */
export const useHarmonyCocosStore = Object.assign(() => useObserved(store), {getState: store.get});
