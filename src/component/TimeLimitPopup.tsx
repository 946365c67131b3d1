import {useImperativeHandle, type Ref} from 'react';
import type {LockPopup} from '#/managers/TimeLimitManager';

// Empty until its content stands.
export function TimeLimitPopup({ref}: {ref?: Ref<LockPopup>}) {
  let isShown = false;
  useImperativeHandle(
    ref,
    () => ({
      show: () => void (isShown = true),
      hide: () => void (isShown = false),
      isVisible: () => isShown,
      updateLeftDisplayDuration() {},
      setUnlockCallback() {},
    }),
    [],
  );
  return null;
}
