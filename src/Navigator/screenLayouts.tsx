import React, {useState, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {useIsFocused} from '@react-navigation/native';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import {OfOneUser} from '#/component/OfOneUser';
import {testRoutes, type RouteName} from '#/data/routes';
import {useTimeout} from '#/hooks/useTimeout';
import {FailedPage} from './FailedPage';
import {ModalOverlayHost} from './ModalOverlayHost';

type Screen = {route: {name: string; params?: object}; children: ReactNode};

/** Screens that stay when the user changes. All others begin again, so that nothing of the former user is left. */
const staying: readonly RouteName[] = [
  // Its tabs begin again, and the open one stays open.
  'Main',
  // They change the user or start a login, and have something left to do afterwards.
  'AccountCancellation',
  'CommonVideo',
  'kids',
  'LevelChoose',
  'login',
  'login_en',
  'LoginLaunch',
  'ManualLogin',
  'register',
  'Settings',
  'translation',
  ...testRoutes,
  // The page waits for the answer to its login, and reloads its data when it gains focus.
  'CommonWeb',
  'Discover',
  // `GameManager` closes them.
  'Cocos',
  'GameWeb',
];
const doesStay = (name: string) => staying.some(route => route === name);

/** How long a screen needs to slide or fade away, in ms. */
const LEAVING_TIME = 400;

/**
 * Takes the touches of a screen until the one above it has left, or the second half of a double tap would land here.
 * By the clock: under a transparent screen, such as a game in HD, the stack sends no "transitionEnd".
 */
function TouchCover() {
  const isFocused = useIsFocused();
  const [isCovered, setCovered] = useState(false);
  if (!isFocused && !isCovered) setCovered(true);
  useTimeout(() => setCovered(false), isFocused && isCovered ? LEAVING_TIME : null);
  return isCovered && <View collapsable={false} style={styles.cover} />;
}

/**
 * `screenLayout` of the tabs: only the page that fails is replaced, and the rest of the app stays. "navigate" reuses an
 * open screen, so new parameters give the page another try.
 */
export function tabLayout({route, children}: Screen) {
  const page = (
    <ErrorBoundary fallback={<FailedPage />} resetKey={route.params}>
      {children}
    </ErrorBoundary>
  );
  return doesStay(route.name) ? page : <OfOneUser>{page}</OfOneUser>;
}

/** `screenLayout` of the stack. */
export const stackLayout = (screen: Screen) => (
  <>
    {tabLayout(screen)}
    <ModalOverlayHost />
    <TouchCover />
  </>
);

const styles = StyleSheet.create({cover: {...StyleSheet.absoluteFill, zIndex: 1000}});
