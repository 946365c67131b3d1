import {useEffect, useMemo} from 'react';
import type {Dispatch} from '@reduxjs/toolkit';
import {useAppDispatch} from '#/state/AppStore';
import {utilSlice} from '#/state/reducers/utilSlice';

/** Time after the last scroll event until the list counts as at rest, unless a finger holds it; in ms. */
const CALM = 100;

function watchScrolling(dispatch: Dispatch, onRest?: () => void) {
  let isScrolling = false;
  let isHeld = false;
  let lastEvent = 0;
  /** Runs on while the list scrolls: a new timer for each event would cost frames. */
  let timer: ReturnType<typeof setTimeout> | undefined;

  function setScrolling(now: boolean) {
    if (now !== isScrolling) dispatch(utilSlice.actions.changeIsHomeScrolling(now));
    isScrolling = now;
  }
  function stop() {
    clearTimeout(timer);
    timer = undefined;
    setScrolling(false);
  }
  function rest() {
    stop();
    onRest?.();
  }
  function check() {
    const left = lastEvent + CALM - performance.now();
    timer = undefined;
    if (isHeld) return;
    if (left > 0) timer = setTimeout(check, left);
    else rest();
  }

  /** A mouse wheel scrolls without drag events. */
  function onScroll() {
    setScrolling(true);
    lastEvent = performance.now();
    timer ??= setTimeout(check, CALM);
  }
  function hold(now: boolean) {
    isHeld = now;
    onScroll();
  }

  return {
    onScroll,
    onBeginDrag: () => hold(true),
    onEndDrag: () => hold(false),
    onMomentumBegin: onScroll,
    onMomentumEnd: () => {
      if (!isHeld) rest();
    },
    stop,
  };
}

/** Keeps `util.isHomeScrolling` up to date. Returns handlers for the list's events, which change only with `onRest`. */
export function useHomeScrolling(onRest?: () => void) {
  const dispatch = useAppDispatch();
  const watch = useMemo(() => watchScrolling(dispatch, onRest), [dispatch, onRest]);
  useEffect(() => watch.stop, [watch]);
  return watch;
}
