/*
 * Shows a mode's levels as a scrolling grid, brings the player's latest row into view and reports
 * the level pressed. The number of stored results decides which levels are open, which is current
 * and where to scroll. Column count and row height enter both the list's layout and the scroll
 * target, so they have to agree. The scroll offset is a shared value that drives the fade at the
 * top without a render.
 */
import React, {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {StyleSheet, View, type FlatList} from 'react-native';
import {range} from 'es-toolkit';
import Reanimated, {useAnimatedScrollHandler, useAnimatedStyle, useSharedValue} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {useDimensions} from '#/common/ScreenUtils';
import {LinearGradient} from '#/component/LinearGradient';
import {ScoreType} from '#/data/DataType';
import type {GameModeItem} from '#/data/types/game';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {StoreManager} from '#/managers/StoreManager';
import {RootStateProxy, useAppStateSelector} from '#/state/AppStore';
import {progressOf} from '../progress';
import {GameAnimationDetailConfig} from '../utils';
import {inBothDesigns, makeSheets, unitOf, type Design} from './design';
import {LevelButton} from './LevelButton';

type Props = {
  levelData: GameModeItem;
  scoreType: ScoreType | undefined;
  /** Up to 1 there is no bar above the list. */
  numOfDifficulties: number;
  onPlay(gameId: string, level: number): void;
};

/** From one row to the next, in design units. */
const PITCH = 80;

/**
 * Upright, as many cells as fit into 90% of the width are centred. With one pixel per unit and a
 * width of 390, 351 / 80 gives 4 columns and (390 - 320) / 2 an inset of 35. Landscape stays at
 * four, on which the buttons' row-end margin relies.
 */
function layGrid(isHd: boolean, width: number) {
  const cell = unitOf(isHd)(PITCH);
  const columns = isHd ? 4 : Math.floor((0.9 * width) / cell);
  return {columns, inset: isHd ? unitOf(isHd)(38) : (width - columns * cell) / 2};
}

/**
 * Brings the row with the last result to the top whenever another mode is listed. It waits for the panel's entrance and
 * for a finger that scrolls.
 */
function useScrollToProgress(gameId: string, row: number, rows: number) {
  const list = useRef<FlatList<number>>(null);
  const isDragged = useRef(false);
  // The delayed `scroll` reads the row through this ref, so the effect doesn't depend on it. As a
  // dependency, `row` would make the list scroll again after new results in the same mode.
  const latest = useSyncedRef({row, rows});
  // `scroll` and `wait` call each other for as long as a finger drags, one `defaultDuration`
  // apart, and stop after the first attempt without a drag. `timer` holds the pending call, so the
  // cleanup can cancel it before another mode is listed or the list is gone.
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>;
    function scroll() {
      if (isDragged.current) return wait();
      const {row: index, rows: count} = latest.current;
      // `scrollToIndex` throws for an index out of range, hence the check. A mode without levels
      // passes neither branch: 0 < 0 is false and a count of 0 logs nothing.
      if (index < count) list.current?.scrollToIndex({index, animated: true});
      else if (count) console.log('The record has more results than there are levels : ', gameId);
    }
    function wait() {
      timer = setTimeout(scroll, GameAnimationDetailConfig.defaultDuration);
    }
    wait();
    return () => clearTimeout(timer);
  }, [gameId, latest]);
  // The caller spreads the two handlers onto the same list that gets the ref. Only the finger
  // counts as dragging: the flag falls when it lifts, even if the list still glides.
  return {
    list,
    onScrollBeginDrag: () => void (isDragged.current = true),
    onScrollEndDrag: () => void (isDragged.current = false),
  };
}

function LevelList({isHd, levelData: {game_id, levels = 0}, scoreType, numOfDifficulties, onPlay}: Props & Design) {
  const styles = useSheet(isHd);
  const {bottom} = useSafeAreaInsets();
  const gameData = useAppStateSelector(RootStateProxy.game.gameData);
  const {levels: results} = progressOf(gameData, game_id);
  const hasBar = numOfDifficulties > 1;

  // The list cannot change its number of columns.
  const {width} = useDimensions();
  // Calculated once on mount, so a later change of width keeps both the columns and the inset.
  const [{columns, inset}] = useState(() => layGrid(isHd, width));
  const numbers = useMemo(() => range(1, levels + 1), [levels]);
  // Zero-based row of the last result. With 4 columns, 4 results give row 0 and 5 give row 1;
  // without results the maximum lifts -1 to 0.
  const row = Math.max(0, Math.ceil(results.length / columns) - 1);
  const {list, ...drag} = useScrollToProgress(game_id, row, Math.ceil(levels / columns));

  const unit = unitOf(isHd)(1);
  const offset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({contentOffset}) => offset.set(contentOffset.y));
  // The fade reaches full opacity after 4 units of scrolling. The clamp also keeps it at 0 when
  // the list is pulled below its top and the offset turns negative.
  const fade = useAnimatedStyle(() => ({opacity: Math.min(Math.max(offset.get() / (4 * unit), 0), 1)}));

  // Kept stable for the memoised buttons; an inline function would render them all again with the
  // list.
  const play = useCallback((level: number) => onPlay(game_id, level), [onPlay, game_id]);
  const renderItem = useCallback(
    ({item: level}: {item: number}) => {
      // One level beyond the results is open: 5 results open levels 1 to 6. The flags below only
      // allow a start, so a level started through them keeps its locked colours.
      const isOpen = level <= results.length + 1;
      const flags = StoreManager.getInstance().getWhiteListStatus();
      const canStart = isOpen || flags?.is_level_unlock || flags?.is_home_level_unlock;
      // The minimum keeps the marker on the last level once all are done: 20 results of 20 levels
      // give min(21, 20) = 20. A level with a result but no star value shows three empty stars.
      return (
        <LevelButton
          isHd={isHd}
          level={level}
          isOpen={isOpen}
          isCurrent={level === Math.min(results.length + 1, levels)}
          stars={
            scoreType === ScoreType.DISPLAY && level <= results.length ? (results[level - 1]?.star ?? 0) : undefined
          }
          onPress={canStart ? play : undefined}
        />
      );
    },
    [isHd, results, levels, scoreType, play],
  );

  // With several columns the list counts rows, so `index` in `getItemLayout` is a row and not a
  // level. The offset leaves out the top padding, so a row that is scrolled to comes to rest that
  // far below the edge.
  return (
    <View style={styles.area}>
      <Reanimated.FlatList
        ref={list}
        testID="levels"
        data={numbers}
        numColumns={columns}
        keyExtractor={String}
        renderItem={renderItem}
        getItemLayout={(_, index) => ({index, length: PITCH * unit, offset: PITCH * unit * index})}
        showsVerticalScrollIndicator={false}
        // The marker of a row just out of sight still reaches into the one above.
        removeClippedSubviews={false}
        contentContainerStyle={{
          paddingTop: (hasBar ? 43 : 33) * unit,
          paddingHorizontal: inset,
          paddingBottom: bottom,
        }}
        scrollEventThrottle={16}
        onScroll={onScroll}
        {...drag}
      />
      {!hasBar && (
        <Reanimated.View testID="top-fade" style={[styles.fade, fade]}>
          <LinearGradient
            colors={['rgb(255, 255, 255)', 'rgb(255, 255, 255)', 'rgba(255, 255, 255, 0)']}
            locations={[0, 0.3, 1]}
            style={styles.fill}
          />
        </Reanimated.View>
      )}
    </View>
  );
}

/** The levels of one mode as a grid of buttons. */
export const [Levels, LandscapeLevels] = inBothDesigns(LevelList);

/**
 * The fade lies over the first buttons and lets touches through to them.
 */
const useSheet = makeSheets((unit, isHd) =>
  StyleSheet.create({
    area: {flex: 1, marginBottom: isHd ? 0 : unit(50)},
    fade: {
      position: 'absolute',
      top: 0,
      left: 0,
      right: 0,
      height: unit(50),
      overflow: 'hidden',
      borderTopLeftRadius: unit(8),
      borderTopRightRadius: unit(8),
      pointerEvents: 'none',
    },
    fill: {flex: 1},
  }),
);
