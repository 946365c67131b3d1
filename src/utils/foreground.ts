import {AppState} from 'react-native';

/** iOS passes through "inactive" on its way to the background and back. */
export const isAway = (state: string | null) => state === 'inactive' || state === 'background';

/**
 * Calls `run` each time `period` ms have passed since `last`. A call that is due while the app is in the background is
 * made when it returns. Returns a function that stops the calls.
 */
export function repeatInForeground(period: number, run: () => void, last = {current: Date.now()}) {
  let appState: string | null = AppState.currentState;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function arm() {
    clearTimeout(timer);
    const passed = Date.now() - last.current;
    // Negative if the clock was set back.
    const isDue = passed >= period || passed < 0;
    if (isDue) last.current = Date.now();
    timer = setTimeout(arm, last.current + period - Date.now());
    // Last, because it may stop the calls.
    if (isDue) run();
  }

  const subscription = AppState.addEventListener('change', state => {
    if (isAway(appState) && state === 'active') arm();
    else if (isAway(state)) clearTimeout(timer);
    appState = state;
  });
  arm();
  return () => {
    subscription.remove();
    clearTimeout(timer);
  };
}
