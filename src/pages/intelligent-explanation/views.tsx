/*
 * Holds the controls of the explanation home, which mostly just navigate: to the formula keyboard,
 * the lists and the scanner. They go through readyNavigator, and a press does nothing while that
 * returns no navigator. Random is the exception, as it leaves the action to its caller. The
 * components share one style factory and are memoised, so those without props don't render along
 * with the page.
 */
import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';

/** Looks like a field for a formula, and opens the keyboard for one. */
export const Search = memo(function Search() {
  // The field takes no input itself. Its 9+2 is a sample in a faint colour, and the label tells
  // screen readers what a press is for.
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      accessibilityLabel={byLang('输入算式', 'Type a calculation')}
      style={styles.search}
      onPress={() => readyNavigator()?.navigate('KeyboardExplain')}
    >
      <Glyph name="search" size={scaleSize(18, 22)} color={colors.white} />
      <HBase style={styles.hint}>9+2</HBase>
    </TouchableScale>
  );
});

/**
 * A function and not a constant, so that the titles are looked up at each render and not fixed
 * when the module loads. An entry without a category leads to the favourites. The check is for a
 * truthy value, so a category must not be 0.
 */
const entries = () => [
  {title: byLang('基础知识', 'Basics'), picture: pictures.explain_basics, category: 1 as const},
  {title: byLang('方法技巧', 'Tricks'), picture: pictures.explain_methods, category: 2 as const},
  {title: byLang('思维拓展', 'Puzzles'), picture: pictures.explain_thinking, category: 3 as const},
  {title: byLang('我的收藏', 'Favourites'), picture: pictures.explain_favorites},
];

/** Buttons to the lists of explanations. */
export const Buttons = memo(function Buttons() {
  // The title does three jobs: label, React key and title of the opened list, so two entries must
  // not share one. A press on the second entry, for example, opens the list with category 2 and
  // the title 方法技巧.
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.entries}>
      {entries().map(({title, picture, category}) => (
        <TouchableScale
          key={title}
          activeScale={0.95}
          style={styles.entry}
          onPress={() =>
            category
              ? readyNavigator()?.navigate('basic-intelligent-explanation', {category, title})
              : readyNavigator()?.navigate('favorite-intelligent-explanation')
          }
        >
          <Image source={picture.source} style={styles.icon} />
          <HBase numberOfLines={1} style={styles.label}>
            {title}
          </HBase>
        </TouchableScale>
      ))}
    </View>
  );
});

/** Asks for other recommendations. */
export const Random = memo(function Random({onPress}: {onPress(): void}) {
  // The text and icon are small, so hitSlop widens the area that takes the touch without changing
  // the layout.
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale activeScale={0.9} hitSlop={scaleSize(12)} style={styles.random} onPress={onPress}>
      <HBase style={styles.randomLabel}>{byLang('换一换', 'Show others')}</HBase>
      <Glyph name="refresh" size={scaleSize(14)} color={colors.white} />
    </TouchableScale>
  );
});

/**
 * Has an icon and no text, so the label is the only name that screen readers and tests can find it
 * by. The caller decides whether it appears.
 */
export const ScanButton = memo(function ScanButton() {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      accessibilityLabel={byLang('扫一扫', 'Scan a card')}
      activeScale={0.95}
      style={styles.scan}
      onPress={() => readyNavigator()?.navigate('qr-scanner')}
    >
      <Glyph name="scan" size={scaleSize(20)} color={colors.white} />
    </TouchableScale>
  );
});

/**
 * A function, so that sizes are worked out when a component asks for its styles, and not on
 * import.
 */
const makeStyles = () =>
  StyleSheet.create({
    search: {
      alignSelf: 'center',
      width: scaleSize(339, 750),
      height: scaleSize(35, 45),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(10),
      paddingHorizontal: scaleSize(18),
      borderRadius: scaleSize(23),
      backgroundColor: 'rgba(31, 24, 92, 0.35)',
    },
    hint: {fontSize: scaleSize(15, 17), color: 'rgba(255, 255, 255, 0.3)'},
    entries: {
      alignSelf: 'center',
      width: isHdMode() ? scaleSize(515) : '100%',
      flexDirection: 'row',
      justifyContent: 'space-between',
    },
    entry: {width: scaleSize(84, 120), alignItems: 'center'},
    icon: {width: scaleSize(54), height: scaleSize(54)},
    label: {marginTop: scaleSize(8), fontSize: scaleSize(13, 15), color: colors.white},
    random: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(4)},
    randomLabel: {fontSize: scaleSize(12, 13), color: colors.white},
    scan: {height: '100%', justifyContent: 'center', paddingHorizontal: scaleSize(20)},
  });
