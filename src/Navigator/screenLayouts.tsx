import React, {type ReactNode} from 'react';
import {useIsFocused} from '@react-navigation/native';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import {TouchShield} from '#/component/TouchShield';
import {FailedPage} from './FailedPage';
import {ModalOverlayHost} from './ModalOverlayHost';

type Screen = {route: {params?: object}; children: ReactNode};

/**
 * Covers a screen until the one above it has left, or the second half of a double tap would land here.
 * By the clock: under a transparent screen, such as a game in HD, the stack sends no "transitionEnd".
 */
const TouchCover = () => <TouchShield isOn={!useIsFocused()} />;

/**
 * `screenLayout` of the tabs: only the page that fails is replaced, and the rest of the app stays. "navigate" reuses an
 * open screen, so new parameters give the page another try.
 */
export const tabLayout = ({route, children}: Screen) => (
  <ErrorBoundary fallback={<FailedPage />} resetKey={route.params}>
    {children}
  </ErrorBoundary>
);

/** `screenLayout` of the stack. */
export const stackLayout = (screen: Screen) => (
  <>
    {tabLayout(screen)}
    <ModalOverlayHost />
    <TouchCover />
  </>
);
