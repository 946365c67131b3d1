import {useSyncExternalStore} from 'react';
import {AppState} from 'react-native';
import {appLock} from '#/state/appLock';
import {popupCover} from '#/state/popupCover';
import {isAway} from '#/utils/foreground';
import {useIsInFront} from './useIsInFront';

function subscribe(tell: () => void) {
  const app = AppState.addEventListener('change', tell);
  const ends = [() => app.remove(), appLock.subscribe(tell), popupCover.subscribe(tell)];
  return () => ends.forEach(end => end());
}

const isAppSeen = () => !isAway(AppState.currentState) && !appLock.get() && !popupCover.get();

/**
 * Whether the child sees the view's screen: the app is in the foreground, and no lock, popup or other screen covers
 * it. Games run only while this is true.
 */
export function useIsSeen() {
  const isInFront = useIsInFront();
  return useSyncExternalStore(subscribe, isAppSeen) && isInFront;
}
