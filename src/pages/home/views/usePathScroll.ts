import {useCallback, useEffect, useLayoutEffect, useRef} from 'react';
import {useIsFocused} from '@react-navigation/native';
import {useAnimatedScrollHandler, useSharedValue} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {homeUtils} from '#/common/screenRecords';
import type {CurrentUnit} from '#/data/types/course';
import type {ViewportSide} from '#/data/types/store';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {updateScrolledUnitIndex} from '#/state/actions/UtilActions';
import {useAppDispatch} from '#/state/AppStore';
import {utilSlice} from '#/state/reducers/utilSlice';
import {offsetShowing, rangeShowing, type Viewport} from '../pathLayout';
import {sideOfLesson} from './pathScroll';
import {useDockingList} from './useDockingList';
import {useHomeScrolling} from './useHomeScrolling';

type Path = {
  levelId: number;
  current: CurrentUnit | undefined;
  lessonMiddle: number;
  firstItemHeight: number;
  viewport: Viewport;
};

/** Keeps the path's scroll state in the store, and scrolls to the current lesson whenever that changes. */
export function usePathScroll({levelId, current, lessonMiddle, firstItemHeight, viewport}: Path) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const {list, homeScrollY, dockedWay, scrollTo, finishDocking} = useDockingList(viewport.dockHeight);
  const {onScroll, onBeginDrag, onEndDrag, onMomentumBegin, onMomentumEnd} = useHomeScrolling(finishDocking);
  /** Height of the list's content. Each level has its own list. */
  const content = useRef({levelId: 0, height: 0});
  /** Target of the last scroll to the current lesson. */
  const placed = useRef<{levelId?: number; lessonId?: number; offset?: number}>({});
  const sharedCurrentLessonInViewport = useSharedValue<ViewportSide>(0);
  const {start, end} = current ? rangeShowing(lessonMiddle, viewport) : {start: -Infinity, end: Infinity};
  const [unitIndex, lessonId] = [current?.index ?? 0, current?.lesson.id];

  const updateCurrentLessonInViewport = useCallback(
    (side: ViewportSide) => void dispatch(utilSlice.actions.updateCurrentLessonInViewport(side)),
    [dispatch],
  );
  const findCurrentIndexInHome = useCallback(
    (y: number) => {
      // At the current lesson the bar names that lesson's unit, even if the end of the previous unit is still in view.
      if (Math.abs(y - (placed.current.offset ?? Infinity)) < 1) {
        dispatch(utilSlice.actions.changeScrolledUnitIndex({levelId, index: unitIndex}));
        finishDocking();
        return;
      }
      onScroll();
      dispatch(updateScrolledUnitIndex({isLandScape: false, scrollPoint: {x: 0, y}, levelId}));
    },
    [dispatch, levelId, unitIndex, onScroll, finishDocking],
  );
  const scrollHandler = useAnimatedScrollHandler({
    onScroll({contentOffset: {y}}) {
      homeScrollY.set(y);
      scheduleOnRN(findCurrentIndexInHome, y);
      const side = sideOfLesson(y, start, end);
      if (side === sharedCurrentLessonInViewport.get()) return;
      sharedCurrentLessonInViewport.set(side);
      scheduleOnRN(updateCurrentLessonInViewport, side);
    },
    onBeginDrag: () => scheduleOnRN(onBeginDrag),
    onEndDrag: () => scheduleOnRN(onEndDrag),
    onMomentumBegin: () => scheduleOnRN(onMomentumBegin),
    onMomentumEnd: () => scheduleOnRN(onMomentumEnd),
  });

  function goToLesson(animated: boolean) {
    const offset = offsetShowing(lessonMiddle, viewport, content.current.height);
    placed.current = {levelId, lessonId, offset};
    scrollTo(offset, animated);
    if (animated && Math.abs(offset - homeScrollY.get()) >= 1) return;
    // A list that is already at the offset sends no event.
    homeScrollY.set(offset);
    sharedCurrentLessonInViewport.set(0);
    updateCurrentLessonInViewport(0);
    findCurrentIndexInHome(offset);
  }
  function follow() {
    if (!isFocused || content.current.levelId !== levelId) return;
    if (placed.current.levelId !== levelId) goToLesson(false);
    else if (placed.current.lessonId !== lessonId) goToLesson(true);
  }
  const latestFollow = useSyncedRef(follow);
  useEffect(() => latestFollow.current(), [latestFollow, isFocused, levelId, lessonId]);

  // Banners change the first row's height. The scroll offset is adjusted by as much, unless the path is at its top.
  const firstRow = useRef({levelId, height: firstItemHeight});
  /** Offset to repeat at the next content size: a hidden list ignores it, and Android clamps it to the old size. */
  const movedTo = useRef<number>(undefined);
  useLayoutEffect(() => {
    const growth = firstRow.current.levelId === levelId ? firstItemHeight - firstRow.current.height : 0;
    firstRow.current = {levelId, height: firstItemHeight};
    if (!growth || homeScrollY.get() < 1) return;
    const offset = Math.max(0, homeScrollY.get() + growth);
    if (placed.current.offset) placed.current.offset += growth;
    movedTo.current = offset;
    homeScrollY.set(offset);
    list.current?.scrollToOffset({offset, animated: false});
  }, [levelId, firstItemHeight, homeScrollY, list]);

  // Several homes can be mounted; the store and the Main screen use the one that was focused last.
  const scrollToEnd = useCallback(
    () => scrollTo(content.current.height - viewport.height),
    [scrollTo, viewport.height],
  );
  useEffect(() => {
    if (!isFocused) return;
    homeUtils.scrollToEnd = scrollToEnd;
    updateCurrentLessonInViewport(sharedCurrentLessonInViewport.get());
  }, [isFocused, scrollToEnd, sharedCurrentLessonInViewport, updateCurrentLessonInViewport]);
  useEffect(
    () => () => {
      if (homeUtils.scrollToEnd === scrollToEnd) homeUtils.scrollToEnd = undefined;
    },
    [scrollToEnd],
  );

  return {
    list,
    dockedWay,
    scrollHandler,
    scrollToCurrentLesson: () => goToLesson(true),
    onContentSizeChange(_width: number, height: number) {
      // A hidden screen reports a height of 0.
      if (!height) return;
      content.current = {levelId, height};
      if (movedTo.current !== undefined) list.current?.scrollToOffset({offset: movedTo.current, animated: false});
      movedTo.current = undefined;
      follow();
    },
  };
}
