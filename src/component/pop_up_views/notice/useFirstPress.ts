import {useRef} from 'react';
import {runAction} from './popupData';

/** Wraps the handlers of a popup's controls, so that only the first press on any of them counts. */
export function useFirstPress() {
  const isPressed = useRef(false);
  return (handler: () => void) => () => {
    if (isPressed.current) return;
    isPressed.current = true;
    handler();
  };
}

/** Creates handlers that run the caller's action and then close the popup. Only the first press counts. */
export function useAnswer(hide: () => void) {
  const first = useFirstPress();
  return (action: (() => void) | undefined) =>
    first(() => {
      runAction(action);
      hide();
    });
}
