import React, {useLayoutEffect, type ReactNode} from 'react';
import {useIsFocused} from '@react-navigation/native';
import type {NativeStackNavigationOptions} from '@react-navigation/native-stack';
import {askForSide, ScreenSide, type Side} from '#/common/ScreenUtils';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import {OfOneUser} from '#/component/OfOneUser';
import {TouchShield} from '#/component/TouchShield';
import {testRoutes, type RouteName} from '#/data/routes';
import {FailedPage} from './FailedPage';
import {ModalOverlayHost} from './ModalOverlayHost';

type Screen = {route: {name: string; params?: object}; children: ReactNode};

/** Screens that stay mounted when the user changes. All others remount, so that no data of the old user is left. */
const staying: readonly RouteName[] = [
  // Its tabs remount, and the open one stays open.
  'Main',
  // They change the user or start a login, and still have work to do afterwards.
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

/**
 * Blocks touches until the screen above has left, so that the second half of a double tap does not land here. Uses a
 * timer, because under a transparent screen, such as a game in HD, the stack sends no "transitionEnd".
 */
const TouchCover = () => <TouchShield isOn={!useIsFocused()} />;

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

const sideOf = (orientation = ''): Side =>
  (['portrait', 'landscape'] as const).find(side => orientation.startsWith(side));

/** Lays the screen out for the orientation in its options, even while another screen has rotated the phone. */
function OnItsSide({
  orientation,
  children,
}: Pick<NativeStackNavigationOptions, 'orientation'> & Pick<Screen, 'children'>) {
  const side = sideOf(orientation);
  const isFocused = useIsFocused();
  useLayoutEffect(() => {
    if (isFocused) askForSide(side);
  }, [isFocused, side]);
  return <ScreenSide value={side}>{children}</ScreenSide>;
}

/** `screenLayout` of the stack. */
export const stackLayout = ({options, ...screen}: Screen & {options: NativeStackNavigationOptions}) => (
  <OnItsSide orientation={options.orientation}>
    {tabLayout(screen)}
    <ModalOverlayHost />
    <TouchCover />
  </OnItsSide>
);
