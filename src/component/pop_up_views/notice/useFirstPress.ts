import {useRef} from 'react';
import {runAction} from './popupData';

/** Wraps the handlers of a popup's controls. Only the first press counts, whichever control a second one hits. */
export function useFirstPress() {
  const isPressed = useRef(false);
  return (handler: () => void) => () => {
    if (isPressed.current) return;
    isPressed.current = true;
    handler();
  };
}

/** Makes handlers that run the caller's action and then close the popup. A popup gives one answer at most. */
export function useAnswer(hide: () => void) {
  const first = useFirstPress();
  return (action: (() => void) | undefined) =>
    first(() => {
      runAction(action);
      hide();
    });
}
