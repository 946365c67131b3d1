/*
 * Draws one category as a grid and records which item ids have been on screen while its page was
 * the current one. The data is padded with placeholders until the last row is full. Viewability
 * reports land in a local ref first. From there they are merged into the shared ids, either at
 * once when this page is current, or by the effect when it becomes current.
 */
import React, {useEffect, useRef, useState, type ReactElement} from 'react';
import {FlatList, StyleSheet, View, type ViewToken} from 'react-native';
import {cubicBezier} from 'react-native-reanimated';
import {useObserved} from '#/common/observable';
import {getBottomSafeAreaHeight, isTabletDevice, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {Keyframes} from '#/component/Keyframes';
import {mergeAndUnique} from '#/utils/Utils';
import {DressStore$} from '../Store';
import {ITEM_LENGTH, ITEM_SPACING, PageType, ROWS, useColumnsState, useSharedState} from '../Provider';

/** Fills the last row, so that the others keep their columns. */
const placeholder = {id: -1};
type Placeholder = typeof placeholder;

export type RenderItem<Item> = (info: {item: Item; index: number}) => ReactElement;

type Props<Item> = {
  type: PageType;
  data: Item[];
  /** The page's place in the pager. */
  pagination: number;
  renderItem: RenderItem<Item>;
};

/**
 * Half of an item must stay visible for 300 ms before it counts. FlatList doesn't support changing
 * this object while mounted, so it lives outside the component.
 */
const SEEN = {itemVisiblePercentThreshold: 50, minimumViewTime: 300};
const RISE = [
  {opacity: 0, transform: [{translateY: 500}]},
  {opacity: 1, transform: [{translateY: 0}]},
];
const easeOut = cubicBezier(0.16, 1, 0.3, 1);

/** With one row for each index. */
const getItemLayout = (_: unknown, index: number) => ({
  length: scaleSize(ITEM_LENGTH) + scaleSize(ITEM_SPACING),
  offset: (scaleSize(ITEM_LENGTH) + scaleSize(2.8 * ITEM_SPACING)) * index,
  index,
});

/** The items of one category in a grid. It notes what the kid has seen. */
export function List<Item extends {id: number}>({type, data, pagination, renderItem}: Props<Item>) {
  const styles = useStyleSheet(makeStyles);
  const [columns] = useColumnsState();
  const {exposureFurnitureIdsRef, exposureDressUpIdsRef} = useSharedState();
  // Furniture and dress-up ids are kept in separate shared refs, and `type` decides which one this
  // grid fills.
  const seen = type === PageType.Furniture ? exposureFurnitureIdsRef : exposureDressUpIdsRef;
  const isCurrent = useObserved(DressStore$.tabIndex)[type] === pagination;

  /** For the list, the items of a page beside the current one are visible too. */
  const visible = useRef<number[]>([]);
  // The list doesn't accept another callback after mounting.
  const [noteVisible] = useState(() => ({viewableItems}: {viewableItems: ViewToken<Item | Placeholder>[]}) => {
    // Holds what is visible now, not a history. The placeholder's id of -1 must not get among the
    // seen ids.
    visible.current = viewableItems.map(({item}) => item.id).filter(id => id !== placeholder.id);
    // The tab is read from the store at call time, because this callback is made once and would
    // hold the first render's `isCurrent` for good.
    if (DressStore$.tabIndex.get()[type] === pagination) seen.current = mergeAndUnique(seen.current, visible.current);
  });
  // Catches up on items that were reported while the page was still a neighbour, since the list
  // need not report them again when the page slides in.
  useEffect(() => {
    if (isCurrent) seen.current = mergeAndUnique(seen.current, visible.current);
  }, [isCurrent, seen]);

  // With 3 columns and 10 items, (3 - 1) % 3 gives 2 placeholders. With 9 items, (3 - 0) % 3 gives
  // 0, which is why the second remainder is needed.
  const missing = (columns - (data.length % columns)) % columns;
  const items: (Item | Placeholder)[] = missing ? [...data, ...Array.from({length: missing}, () => placeholder)] : data;
  // FlatList can't change `numColumns` while mounted, so the key mounts a new list when the count
  // changes. It also refuses `columnWrapperStyle` with a single column.
  const grid = (
    <FlatList
      key={columns}
      data={items}
      numColumns={columns}
      renderItem={({item, index}) =>
        item.id === placeholder.id ? <View style={styles.empty} /> : renderItem({item: item as Item, index})
      }
      keyExtractor={({id}, index) => (id === placeholder.id ? `empty ${index}` : String(id))}
      getItemLayout={getItemLayout}
      initialNumToRender={ROWS}
      maxToRenderPerBatch={ROWS}
      windowSize={5}
      showsVerticalScrollIndicator={false}
      columnWrapperStyle={columns > 1 ? styles.row : undefined}
      contentContainerStyle={[styles.content, {paddingBottom: scaleSize(ITEM_SPACING) + getBottomSafeAreaHeight()}]}
      viewabilityConfig={SEEN}
      onViewableItemsChanged={noteVisible}
      style={styles.fill}
    />
  );
  // Just the page at place 0 gets the rising entrance. The others are returned bare.
  if (pagination > 0) return grid;
  return (
    <Keyframes frames={RISE} duration={300} easing={easeOut} style={styles.fill}>
      {grid}
    </Keyframes>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    fill: {flex: 1},
    content: {padding: scaleSize(ITEM_SPACING), gap: scaleSize(ITEM_SPACING)},
    row: {justifyContent: isTabletDevice() ? 'space-evenly' : 'space-between', gap: scaleSize(ITEM_SPACING)},
    empty: {width: scaleSize(ITEM_LENGTH)},
  });
