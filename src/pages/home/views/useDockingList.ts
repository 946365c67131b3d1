import {useCallback, useRef} from 'react';
import type {FlatList} from 'react-native';
import {useDerivedValue, useSharedValue} from 'react-native-reanimated';
import type {HomeItem} from '#/data/types/course';
import {nextDock} from './pathScroll';

/** The path's list. It never leaves the header half hidden: if it stops there, `finishDocking` scrolls on. */
export function useDockingList(dockHeight: number) {
  const list = useRef<FlatList<HomeItem>>(null);
  const homeScrollY = useSharedValue(0);
  /** The scroll offset up to `dockHeight`, so that styles that depend on it rarely update. */
  const dockedWay = useDerivedValue(() => Math.min(homeScrollY.get(), dockHeight));
  /** Where the list goes on to if it stops with the header half hidden. */
  const headingFor = useRef(0);

  const scrollTo = useCallback((offset: number, animated = true) => {
    headingFor.current = offset;
    list.current?.scrollToOffset({offset, animated});
  }, []);
  const finishDocking = useCallback(() => {
    const dock = nextDock(homeScrollY.get(), dockHeight);
    if (dock === undefined) scrollTo(headingFor.current);
    else headingFor.current = dock;
  }, [homeScrollY, dockHeight, scrollTo]);
  return {list, homeScrollY, dockedWay, scrollTo, finishDocking};
}
