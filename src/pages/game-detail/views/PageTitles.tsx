/*
 * Shows the titles of a pager with a bar that slides and stretches below them. Each title reports
 * its laid-out width, `record` turns the widths into offsets, and an animated style combines these
 * with `position`. Widths and position are shared values, so the bar moves without a React render.
 */
import React from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import Reanimated, {interpolate, useAnimatedStyle, useSharedValue, type SharedValue} from 'react-native-reanimated';
import {colors} from '#/common/theme';
import {DetailText, makeSheets, unitOf, type Design} from './design';

/** Between two titles, in design units. */
const GAP = 51;

type TitleWidth = {width: number; leftTotalWidth: number};
/**
 * Used where no title has been measured for a page; its zero width makes the bar invisible.
 */
const UNKNOWN: TitleWidth = {width: 0, leftTotalWidth: 0};

/** Interpolates the indicator's position and width between two titles while the pager moves between their pages. */
export function indicatorAt(titles: TitleWidth[], total: number, gap: number) {
  'worklet';
  // As a worklet this can run on the UI thread, and also as a plain function. Widths 60 and 100
  // with a gap of 50 give, at 0.5, left 0.5 × 110 = 55 and width 60 + 0.5 × 40 = 80. Beyond the
  // last title `next` falls back to the same width, so the bar moves on without stretching.
  const page = Math.floor(total);
  const part = total - page;
  const {width, leftTotalWidth} = titles[page] ?? UNKNOWN;
  const next = titles[page + 1]?.width ?? width;
  return {left: leftTotalWidth + part * (width + gap), width: width + part * (next - width)};
}

type TitleProps = {
  title: string;
  index: number;
  position: SharedValue<number>;
  onPress(): void;
  onWidth(width: number): void;
};

function Title({isHd, title, index, position, onPress, onWidth}: TitleProps & Design) {
  const styles = useSheet(isHd);
  // A title is fully opaque on its own page and at 0.65 one page away. Halfway between two pages
  // both titles are at 0.825.
  const shine = useAnimatedStyle(() => ({opacity: interpolate(Math.abs(position.get() - index), [0, 1], [1, 0.65])}));
  return (
    <Reanimated.View style={shine} onLayout={({nativeEvent}) => onWidth(nativeEvent.layout.width)}>
      <Pressable accessibilityRole="button" hitSlop={unitOf(isHd)(12)} onPress={onPress}>
        <DetailText isHd={isHd} size={15} style={styles.title}>
          {title}
        </DetailText>
      </Pressable>
    </Reanimated.View>
  );
}

type Props = {titles: string[]; position: SharedValue<number>; onPress(page: number): void};

/** Titles of pages side by side. The bar under them follows the pager's `position`, as 0.5 between the first two. */
export function PageTitles({isHd, titles, position, onPress}: Props & Design) {
  const styles = useSheet(isHd);
  // The same `GAP` spaces the row in the sheet; with different values the bar would drift away
  // from its titles.
  const gap = unitOf(isHd)(GAP);
  const cacheCategoryTitleWidths = useSharedValue<TitleWidth[]>([]);

  // Rebuilds the whole table for each measurement, because one width shifts all the titles after
  // it. Widths not yet known count as 0. The table is replaced and not changed in place, since
  // Reanimated reacts to the assignment.
  function record(index: number, width: number) {
    const widths = titles.map((_, place) =>
      place === index ? width : (cacheCategoryTitleWidths.get()[place]?.width ?? 0),
    );
    let leftTotalWidth = 0;
    cacheCategoryTitleWidths.set(
      widths.map(each => {
        // The entry takes the running total before its own width is added: with widths 60 and 100
        // the offsets are 0 and 60 + 51 = 111 at one pixel per unit.
        const entry = {width: each, leftTotalWidth};
        leftTotalWidth += each + gap;
        return entry;
      }),
    );
  }
  const indicator = useAnimatedStyle(() => indicatorAt(cacheCategoryTitleWidths.get(), position.get(), gap));
  return (
    <View style={styles.row}>
      {titles.map((title, index) => (
        <Title
          key={title}
          isHd={isHd}
          title={title}
          index={index}
          position={position}
          onPress={() => onPress(index)}
          onWidth={width => record(index, width)}
        />
      ))}
      <Reanimated.View style={[styles.indicator, indicator]} />
    </View>
  );
}

/**
 * The row hangs above its parent: -31 + 20 + 11 = 0 puts the bar's lower edge on the parent's top
 * edge.
 */
const useSheet = makeSheets((unit, isHd) =>
  StyleSheet.create({
    // With the indicator it ends where the panel begins.
    row: {
      position: 'absolute',
      top: unit(-31),
      flexDirection: 'row',
      alignSelf: 'center',
      alignItems: 'center',
      gap: unit(GAP),
      height: unit(20),
    },
    title: {color: colors.white, lineHeight: unit(isHd ? 18 : 20)},
    indicator: {
      position: 'absolute',
      bottom: unit(-11),
      height: unit(3),
      borderRadius: unit(2),
      backgroundColor: 'rgb(87, 163, 255)',
    },
  }),
);
