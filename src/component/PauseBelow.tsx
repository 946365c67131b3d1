import {useEffect} from 'react';
import {openPanels} from '#/state/popupCover';

/** Pauses games, videos and web pages below while it is mounted. For panels that are not in the popup queue. */
export function PauseBelow() {
  useEffect(() => {
    openPanels.set(count => count + 1);
    return () => openPanels.set(count => count - 1);
  }, []);
  return null;
}
