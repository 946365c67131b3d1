import {useState, type ReactNode} from 'react';
import {useTimeout} from '#/hooks/useTimeout';

/** Mounts its content only after the first frame, so that the rest of the screen shows earlier. */
export function AfterFirstFrame({children}: {children: ReactNode}) {
  const [isDue, setDue] = useState(false);
  useTimeout(() => setDue(true), 0);
  return isDue && children;
}
