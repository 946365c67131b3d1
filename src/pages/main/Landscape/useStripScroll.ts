import {useCallback, useEffect, useLayoutEffect, useRef, useState} from 'react';
import type {FlatList} from 'react-native';
import {useDimensions} from '#/common/ScreenUtils';
import {useAppDispatch} from '#/state/AppStore';
import {updateScrolledUnitIndex} from '#/state/actions/UtilActions';
import {utilSlice} from '#/state/reducers/utilSlice';
import {homeUtils} from '../Utils';
import {offsetOfCard, sideOfCard, type PlacedUnit} from './utils';

type Strip = {
  levelId: number;
  units: PlacedUnit[];
  /** Left edge of the current lesson's card; a level without numbered units has none. */
  currentX?: number;
  isPageFocus: boolean;
};

/** Scrolls to the current lesson, and keeps the unit and the lesson in view in the store. */
export function useStripScroll({levelId, units, currentX, isPageFocus}: Strip) {
  const {width} = useDimensions();
  const dispatch = useAppDispatch();
  const list = useRef<FlatList<PlacedUnit>>(null);
  const [hasContent, setHasContent] = useState(false);
  const last = useRef<{side?: number; currentX?: number; hasScrolled?: boolean}>({});

  useLayoutEffect(() => {
    const location = units.filter(({unitIndex}) => unitIndex >= 0).map(({left}) => left);
    dispatch(utilSlice.actions.updateUnitLocation({levelId, location}));
  }, [dispatch, levelId, units]);

  const reportOffset = useCallback(
    (x: number) => {
      dispatch(updateScrolledUnitIndex({isLandScape: true, scrollPoint: {x, y: 0}, levelId}));
      const side = currentX === undefined ? 0 : sideOfCard(currentX, x, width);
      if (side !== last.current.side) dispatch(utilSlice.actions.changeScrollToTop(side));
      last.current.side = side;
    },
    [dispatch, levelId, currentX, width],
  );

  const scrollToCurrentLesson = useCallback(
    (animated = true) => list.current?.scrollToOffset({offset: offsetOfCard(currentX ?? 0, width), animated}),
    [currentX, width],
  );

  // Scrolls at first, and on focus if the current lesson has changed. Otherwise the strip keeps its offset.
  useEffect(() => {
    const {hasScrolled = false} = last.current;
    if (!hasContent || (hasScrolled && (!isPageFocus || last.current.currentX === currentX))) return;
    Object.assign(last.current, {currentX, hasScrolled: true});
    scrollToCurrentLesson(hasScrolled);
    // A strip that is already at the offset sends no event.
    if (!hasScrolled) reportOffset(offsetOfCard(currentX ?? 0, width));
  }, [hasContent, isPageFocus, currentX, width, scrollToCurrentLesson, reportOffset]);

  useEffect(() => {
    homeUtils.scrollToEnd = () => list.current?.scrollToEnd({animated: true});
    return () => {
      homeUtils.scrollToEnd = undefined;
      dispatch(utilSlice.actions.changeScrollToTop(0));
    };
  }, [dispatch]);

  const onContentSizeChange = (length: number) => length > 0 && setHasContent(true);
  return {list, reportOffset, scrollToCurrentLesson, onContentSizeChange};
}
