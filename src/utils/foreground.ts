import {AppState} from 'react-native';

/** iOS passes through "inactive" on its way to the background and back. */
export const isAway = (state: string | null) => state === 'inactive' || state === 'background';

/**
 * Calls `run` each time `period` ms have passed since `last`. What falls due in the background is made up for at the
 * return. Gives a way to end it.
 */
export function repeatInForeground(period: number, run: () => void, last = {current: Date.now()}) {
  let appState: string | null = AppState.currentState;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function arm() {
    clearTimeout(timer);
    const passed = Date.now() - last.current;
    // Less than 0 when the clock was set back.
    const isDue = passed >= period || passed < 0;
    if (isDue) last.current = Date.now();
    timer = setTimeout(arm, last.current + period - Date.now());
    // Last, because it may end the repetition.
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
