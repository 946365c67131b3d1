import {useEffect, useMemo} from 'react';
import type {Dispatch} from '@reduxjs/toolkit';
import {useAppDispatch} from '#/state/AppStore';
import {utilSlice} from '#/state/reducers/utilSlice';

/** Time after the last scroll event until the list counts as at rest, unless a finger holds it; in ms. */
const CALM = 100;

function watchScrolling(dispatch: Dispatch, onRest?: () => void) {
  let isScrolling = false;
  let isHeld = false;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function tell(now: boolean) {
    clearTimeout(timer);
    if (now !== isScrolling) dispatch(utilSlice.actions.changeIsHomeScrolling(now));
    isScrolling = now;
  }
  function rest() {
    tell(false);
    onRest?.();
  }

  /** A mouse wheel scrolls without drag events. */
  function onScroll() {
    tell(true);
    if (!isHeld) timer = setTimeout(rest, CALM);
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
    stop: () => tell(false),
  };
}

/** Keeps `util.isHomeScrolling` up to date. Returns handlers for the list's events, which change only with `onRest`. */
export function useHomeScrolling(onRest?: () => void) {
  const dispatch = useAppDispatch();
  const watch = useMemo(() => watchScrolling(dispatch, onRest), [dispatch, onRest]);
  useEffect(() => watch.stop, [watch]);
  return watch;
}
