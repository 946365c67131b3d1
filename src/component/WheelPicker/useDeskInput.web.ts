import {useEffect, type RefObject} from 'react';
import type {View} from 'react-native';

/** Scrolled pixels per row. A notch of a mouse wheel scrolls further, but still turns by one row. */
const NOTCH = 40;
const rowsByKey: Record<string, number> = {ArrowUp: -1, ArrowDown: 1, Home: -Infinity, End: Infinity};

export function useDeskInput(wheel: RefObject<View | null>, turnBy: (rows: number) => void) {
  useEffect(() => {
    const element = wheel.current as unknown as HTMLElement;
    let scrolled = 0;
    function onWheel(event: WheelEvent) {
      event.preventDefault();
      scrolled += event.deltaY * (event.deltaMode === event.DOM_DELTA_PIXEL ? 1 : NOTCH);
      if (Math.abs(scrolled) < NOTCH) return;
      turnBy(Math.sign(scrolled));
      scrolled = 0;
    }
    function onKeyDown(event: KeyboardEvent) {
      const rows = rowsByKey[event.key];
      if (!rows) return;
      event.preventDefault();
      turnBy(rows);
    }
    // Otherwise the browser would treat a drag as scrolling.
    element.style.touchAction = 'none';
    element.addEventListener('wheel', onWheel, {passive: false});
    element.addEventListener('keydown', onKeyDown);
    return () => {
      element.removeEventListener('wheel', onWheel);
      element.removeEventListener('keydown', onKeyDown);
    };
  }, [wheel, turnBy]);
}
