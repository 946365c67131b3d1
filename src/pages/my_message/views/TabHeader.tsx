/*
 * Draws a tab for each entry of HeaderItems, with its icon, title and unread badge, and a bar
 * under the selected one. It holds no state: the parent passes the selected index and the counts,
 * and a press only reports the item and its index back. Page and pane share one style factory and
 * differ in the sizes given to it.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_landscape_2x, scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H10, H12, H14, TouchableScale} from '#/component';
import type {UnreadCounts} from '#/managers/PushMessageManager';
import {Strings} from '#/resource/Strings';
import {HeaderItems} from '../useMessages';

/**
 * 99 stays '99' and 100 becomes '99+', so counts from 0 up give at most three characters. The
 * overhang below follows that length: 5 design units for '7', 10 for '42' and 15 for '99+'.
 */
export const formatMsgNumTag = (count: number) => (count > 99 ? '99+' : String(count));

/** How far the badge extends beyond the icon's right edge. */
const overhangOf = (count: number) => scale(5 * formatMsgNumTag(count).length);

interface Props {
  pageWidth: number;
  /** Space above the tabs of the HD pane, which are smaller. */
  paneTop?: number;
  /**
   * A position in HeaderItems, not a message type.
   */
  selectTabIndex: number;
  /**
   * May be missing, in which case the tabs are drawn without badges.
   */
  unreadCountData?: UnreadCounts;
  onPress: (item: (typeof HeaderItems)[number], index: number) => void;
}

/** One tab for each type of message, with the number of unread ones. */
export function TabHeader({pageWidth, paneTop, selectTabIndex, unreadCountData, onPress}: Props) {
  // Compared with undefined because a pane with an inset of 0 is still a pane.
  const isPane = paneTop !== undefined;
  // Both factories return the same style names, so the markup below needs no second branch. The
  // band's zIndex keeps its shadow above the pager that follows it.
  const styles = useStyleSheet(isPane ? makePaneStyles : makePageStyles);
  const Title = isPane ? H10 : H14;
  return (
    <View style={styles.band}>
      <View style={[styles.row, {width: pageWidth}, isPane && {paddingTop: paneTop + scaleSize_landscape_2x(10)}]}>
        {HeaderItems.map((item, index) => {
          // A type without a count is treated as 0, which hides its badge.
          const count = unreadCountData?.[item.type] ?? 0;
          const isSelected = index === selectTabIndex;
          return (
            <TouchableScale
              key={item.type}
              accessibilityRole="tab"
              aria-selected={isSelected}
              activeScale={0.95}
              style={styles.tab}
              onPress={() => onPress(item, index)}
            >
              <View>
                <Image source={item.icon.source} style={styles.icon} />
                {count > 0 && (
                  <View style={[styles.badge, {right: -overhangOf(count)}]}>
                    <H12 style={styles.count}>{formatMsgNumTag(count)}</H12>
                  </View>
                )}
              </View>
              <Title style={[styles.title, isSelected && styles.selectedTitle]}>{Strings[item.title]}</Title>
              {isSelected && <View style={styles.highlight} />}
            </TouchableScale>
          );
        })}
      </View>
    </View>
  );
}

/** `below`: distance from the tabs to the lower edge of the band, where the highlight is. */
const makeStyles = (icon: number, below: number, bar: number) =>
  StyleSheet.create({
    band: {
      zIndex: 1,
      alignItems: 'center',
      backgroundColor: colors.white,
      boxShadow: `0 ${scale(2)}px ${scale(6)}px rgba(31, 39, 62, 0.05)`,
    },
    row: {flexDirection: 'row', justifyContent: 'space-evenly', paddingTop: scale(4)},
    tab: {alignItems: 'center', minWidth: scale(72), paddingBottom: below},
    icon: {width: icon, height: icon},
    badge: {
      position: 'absolute',
      top: 0,
      minWidth: scale(15),
      height: scale(15),
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: scale(5),
      borderRadius: scale(7.5),
      backgroundColor: '#e02d3c',
    },
    count: {lineHeight: scale(15), color: colors.white},
    title: {marginTop: scale(6), color: colors.mute},
    selectedTitle: {color: colors.ink},
    highlight: {
      position: 'absolute',
      bottom: 0,
      left: 0,
      right: 0,
      height: bar,
      borderRadius: bar / 2,
      backgroundColor: colors.yellow,
    },
  });
/**
 * Icon 48, space 14 and bar 3. The bar lies inside the space, so 14 - 3 = 11 units remain between
 * the title and the bar.
 */
const makePageStyles = () => makeStyles(scale(48), scale(14), scale(3));
/**
 * The pane uses the landscape scale for these three sizes. Here 12 - 3 = 9 units remain above the
 * bar, while the badge keeps its portrait scale.
 */
const makePaneStyles = () =>
  makeStyles(scaleSize_landscape_2x(30), scaleSize_landscape_2x(12), scaleSize_landscape_2x(3));
