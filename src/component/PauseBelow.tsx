import {useEffect, useState} from 'react';
import {useObserved} from '#/common/observable';
import {openPanels, overlayHosts} from '#/state/popupCover';

/**
 * Pauses games, videos and web pages below while it is mounted, unless a modal screen with a newer overlay host covers it.
 * For panels that are not in the popup queue.
 */
export function PauseBelow() {
  const hosts = useObserved(overlayHosts);
  const [own] = useState(hosts);
  const isCovered = hosts > own;
  useEffect(() => {
    if (isCovered) return undefined;
    openPanels.set(count => count + 1);
    return () => openPanels.set(count => count - 1);
  }, [isCovered]);
  return null;
}
