/*
 * Shows wrong problems grouped by day or, depending on `status`, a loading view or an error view
 * with a retry. The parent owns the data and the paging, and this list only reports scrolling near
 * the end, presses and retries. One item of a section is a whole array of problems, drawn by one
 * memoised `Day`, so the list mounts and drops thumbnails in such groups.
 */
import React, {memo} from 'react';
import {
  Image,
  SectionList,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type SectionListRenderItemInfo,
} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ErrorView} from '#/component/NetworkRequestWrapper/views/ErrorView';
import {Loading} from '#/component/Loading';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {WrongProblem} from '#/data/types/practice';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {ProblemPicture} from './ProblemPicture';
import {keyOf, type DayGroup} from './WrongProblemList';

/** The next page is asked for when so many points are left. */
const AHEAD = 200;

type Props = {
  status: 'loading' | 'success' | 'error';
  sections: DayGroup[];
  /**
   * Called for each scroll event inside the last stretch, so it can come many times in a row. The
   * caller has to ignore repeats while a page is loading.
   */
  onNearEnd(): void;
  onRetry(): void;
  onOpen(problem: WrongProblem): void;
};

/**
 * `memo` helps only while `problems` and `onOpen` keep their identity. A new arrow function on
 * each render of the parent would draw every mounted group again.
 */
const Day = memo(function Day({problems, onOpen}: {problems: WrongProblem[]} & Pick<Props, 'onOpen'>) {
  const styles = useStyleSheet(makeStyles);
  // The picture is the first path that isn't empty: thumbnail, then full image, then backup. `||`
  // passes over empty strings as well as missing values.
  return (
    <View style={styles.day}>
      {problems.map(problem => (
        <TouchableScale
          key={keyOf(problem)}
          accessibilityLabel={byLang('查看错题', 'See the question')}
          activeScale={0.95}
          style={styles.thumb}
          onPress={() => onOpen(problem)}
        >
          <ProblemPicture path={problem.thumb_img_url || problem.img_url || problem.backup_img_url} />
        </TouchableScale>
      ))}
    </View>
  );
});

/** The problems as thumbnails under the day on which they went wrong. */
export function DayList({status, sections, onNearEnd, onRetry, onOpen}: Props) {
  // This hook has to run before the early returns, so that the order of hooks is the same for each
  // status.
  const styles = useStyleSheet(makeStyles);
  if (status === 'loading') return <Loading />;
  if (status === 'error') return <ErrorView tintStyle="black" refetch={onRetry} style={styles.error} />;

  function onScroll({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) {
    const {contentOffset, contentSize, layoutMeasurement} = nativeEvent;
    // With content of 2000, a view of 700 and an offset of 1150, 150 points are left, which is
    // under 200, so the next page is asked for. At an offset of 1000, 300 are left and nothing
    // happens.
    if (contentSize.height - layoutMeasurement.height - contentOffset.y < AHEAD) onNearEnd();
  }
  // Groups are keyed by index because an array has no id of its own, and `SectionList` adds the
  // section's key to it. The empty view with its praise appears after a successful load without
  // sections.
  return (
    <SectionList
      sections={sections}
      keyExtractor={(_, index) => String(index)}
      stickySectionHeadersEnabled={false}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={onScroll}
      contentContainerStyle={styles.list}
      renderSectionHeader={({section}: {section: DayGroup}) => (
        <View style={styles.date}>
          <View style={styles.bead} />
          <HBase style={styles.dateText}>{section.date}</HBase>
        </View>
      )}
      renderItem={({item}: SectionListRenderItemInfo<WrongProblem[], DayGroup>) => (
        <Day problems={item} onOpen={onOpen} />
      )}
      ListEmptyComponent={
        <View style={styles.empty}>
          <Image source={pictures.mistakes_none.source} style={styles.winner} />
          <HBase style={styles.praise}>{byLang('这里没有错题，真棒！', 'No mistakes here. Well done!')}</HBase>
        </View>
      }
    />
  );
}

/** Between the thumbnails of a row, in design units. */
const GAP = 12;

/**
 * Three thumbnails and two gaps fill a row: (339 - 24) / 3 = 105, and 3 * 105 + 24 = 339. The
 * second size works the same way, with 212 and 660. Changing `GAP` keeps this right, but changing
 * the list's side padding means adjusting 339 and 660 too.
 */
const makeStyles = () =>
  StyleSheet.create({
    list: {paddingHorizontal: scaleSize(18, 28), paddingTop: scaleSize(6, 12), paddingBottom: scaleSize(20)},
    date: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(8),
      paddingTop: scaleSize(14),
      paddingBottom: scaleSize(10),
    },
    bead: {width: scaleSize(8), height: scaleSize(8), borderRadius: scaleSize(4), backgroundColor: colors.yellow},
    dateText: {fontSize: scaleSize(16, 20), lineHeight: scaleSize(22, 26), color: colors.ink},
    day: {flexDirection: 'row', flexWrap: 'wrap', gap: scaleSize(GAP)},
    thumb: {
      // Half a point less, so that rounding never breaks a row of three.
      width: scaleSize((339 - 2 * GAP) / 3, (660 - 2 * GAP) / 3) - 0.5,
      aspectRatio: 1,
      overflow: 'hidden',
      borderRadius: scaleSize(14, 18),
      borderWidth: scaleSize(2),
      borderColor: colors.cloud,
      backgroundColor: colors.white,
    },
    error: {marginTop: scaleSize(50, 90)},
    empty: {alignItems: 'center', gap: scaleSize(16), paddingTop: scaleSize(40, 100)},
    winner: {width: scaleSize(150, 190), height: scaleSize(150, 190)},
    praise: {fontSize: scaleSize(18, 24), lineHeight: scaleSize(25, 32), color: colors.body},
  });
