import {useSyncExternalStore} from 'react';
import {AppState} from 'react-native';
import {appLock} from '#/state/appLock';
import {openPanels, popupCover} from '#/state/popupCover';
import {isAway} from '#/utils/foreground';
import {useIsInFront} from './useIsInFront';

const covers = () => [appLock, popupCover, openPanels];

function subscribe(onChange: () => void) {
  const app = AppState.addEventListener('change', onChange);
  const ends = [() => app.remove(), ...covers().map(cover => cover.subscribe(onChange))];
  return () => ends.forEach(end => end());
}

const isAppSeen = () => !isAway(AppState.currentState) && !covers().some(cover => cover.get());

/**
 * Whether the child sees the view's screen: the app is in the foreground, and no lock, popup, panel or other screen
 * covers it. Games run only while this is true.
 */
export function useIsSeen() {
  const isInFront = useIsInFront();
  return useSyncExternalStore(subscribe, isAppSeen) && isInFront;
}
