import React, {memo, useEffect, useMemo, useState} from 'react';
import {FlatList, StyleSheet, type CellRendererProps, type ListRenderItemInfo} from 'react-native';
import Reanimated from 'react-native-reanimated';
import {getStatusBarHeight, isHdMode, useDimensions} from '#/common/ScreenUtils';
import {currentLevelBarStyle, homeItemsOffset} from '#/common/screenRecords';
import {useTabBarHeight} from '#/component/BottomTabBarSub';
import type {HomeItem} from '#/data/types/course';
import type {OnLessonClicked} from '#/pages/main/Utils';
import {
  selectCurrentUnitByLevelId,
  selectFirstItemHeight,
  selectHomeItemsByLevelId,
  selectIsV8Home,
} from '#/state/actions/UtilActions';
import {useAppDispatch, useAppSelector} from '#/state/AppStore';
import {utilSlice} from '#/state/reducers/utilSlice';
import {isLessonItem, layOutPath, offsetShowing, rowAt, type Viewport} from '../pathLayout';
import {CurrentLevelBar} from './CurrentLevelBar';
import {DockingHeader} from './DockingHeader';
import {Footer} from './Footer';
import {Item} from './Item';
import {useLessonIcons} from './LessonIcon';
import {ScrollToTop} from './ScrollToTop';
import {useLevelSwitch} from './useLevelSwitch';
import {usePathScroll} from './usePathScroll';

/** Reanimated's own list would wrap each row in an animated view. */
const List = Reanimated.createAnimatedComponent(FlatList<HomeItem>);

/** The list gets the size of every row from `getItemLayout`, so its cells need no view that measures them. */
const Cell = ({children}: CellRendererProps<HomeItem>) => children;

/** Renders two screens of rows above and below the visible one. */
export const pathWindow = {windowSize: 5, initialNumToRender: 12, scrollEventThrottle: 1};

/**
 * How long new rows wait for each other, in ms, because each addition makes the list go through all its rendered rows.
 * Fast scrolling doesn't wait.
 */
const ROWS_WAIT = 200;

const keyOf = (item: HomeItem) =>
  isLessonItem(item) ? `${item.course_node_id}/${item.lesson_id}` : `${item.type} ${item.node_id}`;

/** In the V8 style the path fills the page; otherwise its upper edge hides behind the level bar. */
function useViewport(isV8: boolean, firstItemHeight: number) {
  const statusBar = getStatusBarHeight();
  const underBar = currentLevelBarStyle.height - homeItemsOffset.levelBarCrossDistance;
  // The rows of the HD layout leave no room for the bar.
  const top = isV8 ? 0 : statusBar + (isHdMode() ? currentLevelBarStyle.height : underBar);
  const [height, setHeight] = useState(useDimensions().height - top);
  const coveredTop = isV8 ? homeItemsOffset.blurHeaderHeight : underBar;
  const coveredBottom = useTabBarHeight();
  const dockHeight = isV8 ? firstItemHeight - statusBar : 0;
  const viewport = useMemo<Viewport>(
    () => ({height, coveredTop, coveredBottom, dockHeight}),
    [height, coveredTop, coveredBottom, dockHeight],
  );
  return {top, viewport, setHeight};
}

/**
 * The path through the units and lessons of the current level, with the bar above it. Scrolling never re-renders it.
 */
export const AnimatedCurrentUnit = memo(function AnimatedCurrentUnit({
  onLessonClick,
}: {
  onLessonClick?: OnLessonClicked;
}) {
  const dispatch = useAppDispatch();
  const isV8 = useAppSelector(selectIsV8Home);
  const {shownLevelId: levelId, contentStyle, barStyle} = useLevelSwitch(!isV8);
  const firstItemHeight = useAppSelector(state => selectFirstItemHeight(state, levelId));
  const items = useAppSelector(state => selectHomeItemsByLevelId(state, levelId));
  const current = useAppSelector(state => selectCurrentUnitByLevelId(state, levelId));
  const lessonId = current?.lesson.id;
  const {rows, rowsHeight, unitOffsets, lessonMiddle} = useMemo(
    () => layOutPath(items, firstItemHeight, lessonId),
    [items, firstItemHeight, lessonId],
  );
  const {top, viewport, setHeight} = useViewport(isV8, firstItemHeight);
  const scroll = usePathScroll({levelId, current, lessonMiddle, firstItemHeight, viewport});
  useLessonIcons(items);

  useEffect(() => {
    if (unitOffsets.length > 0) dispatch(utilSlice.actions.updateUnitLocation({levelId, location: unitOffsets}));
    dispatch(utilSlice.actions.updateCurrentLessonOffsetInPage({levelId, offset: lessonMiddle}));
  }, [dispatch, levelId, unitOffsets, lessonMiddle]);

  const renderItem = useMemo(() => {
    const extraData = {onLessonClick, currentLevelId: levelId, headerHeight: homeItemsOffset.headerHeight};
    return ({item}: ListRenderItemInfo<HomeItem>) => <Item item={item} extraData={extraData} />;
  }, [onLessonClick, levelId]);

  // Fixed for each level's list, because the list would jump if its first row changed later.
  const firstRowOfLevel = () => ({levelId, index: rowAt(rows, offsetShowing(lessonMiddle, viewport, rowsHeight))});
  const [firstRow, setFirstRow] = useState(firstRowOfLevel);
  if (firstRow.levelId !== levelId) setFirstRow(firstRowOfLevel());

  const bar = <CurrentLevelBar currentLevelId={levelId} />;
  return (
    <>
      <Reanimated.View
        style={[styles.path, {marginTop: top}, contentStyle]}
        onLayout={({nativeEvent: {layout}}) => layout.height > 0 && setHeight(layout.height)}
      >
        <List
          {...pathWindow}
          updateCellsBatchingPeriod={ROWS_WAIT}
          key={levelId}
          ref={scroll.list}
          testID="home-path"
          data={items}
          keyExtractor={keyOf}
          renderItem={renderItem}
          CellRendererComponent={Cell}
          getItemLayout={(_, index) => rows[index] ?? {index, offset: 0, length: 0}}
          initialScrollIndex={firstRow.index}
          ListFooterComponent={<Footer levelId={levelId} />}
          contentContainerStyle={items.length === 0 && styles.empty}
          removeClippedSubviews={false}
          showsVerticalScrollIndicator={false}
          onScroll={scroll.scrollHandler}
          onContentSizeChange={scroll.onContentSizeChange}
        />
      </Reanimated.View>
      {isV8 ? (
        <DockingHeader way={scroll.dockedWay} dockHeight={viewport.dockHeight}>
          {bar}
        </DockingHeader>
      ) : (
        <Reanimated.View style={[styles.bar, {top: getStatusBarHeight()}, barStyle]}>{bar}</Reanimated.View>
      )}
      <ScrollToTop scrollToCurrentLesson={scroll.scrollToCurrentLesson} />
    </>
  );
});

const styles = StyleSheet.create({
  path: {flex: 1},
  empty: {flexGrow: 1, justifyContent: 'center'},
  bar: {position: 'absolute', alignSelf: 'center'},
});
