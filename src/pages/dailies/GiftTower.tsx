/*
 * Draws the gifts of a month along a path that shows how far the check-ins have come. In HD the
 * path is a U with two rows of gifts and a hint inside, otherwise a single line that scrolls to
 * the next unclaimed gift. Positions and progress come from the helpers in tower, and a press is
 * passed on to the caller with its gift. The styles derive the height of both rows from the
 * geometry of the path, so that path and boxes meet.
 */
import React, {useRef} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import Reanimated from 'react-native-reanimated';
import {scaleSize, useDimensions, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {LinearGradient} from '#/component/LinearGradient';
import {HBase} from '#/component/StyledText/HBase';
import type {GiftEntry, MonthConfig} from '#/data/types/dailies';
import {byLang} from '#/utils';
import {BELOW, Gift, GIFT_HEIGHT, PATH_AT} from './Gift';
import {daysIn, keyOf} from './month';
import {OriginSvgUProgress, SvgUProgress} from './SvgUProgress';
import {GIFT_WIDTH, giftsOfRow, marginOf, progressOf, TOWER_WIDTH, U_INSET, U_PATH, U_WIDTH} from './tower';

type Props = {
  /** A day of the month. */
  date: Date;
  gifts: GiftEntry[];
  checkIns: number;
  config?: MonthConfig;
  /** Inside the U. */
  hint: string;
  onPress(gift: GiftEntry): void;
};

/** Describes what the next check-ins unlock. `isOver`: the month has ended. */
export function hintOf(gifts: GiftEntry[], checkIns: number, isOver = false) {
  // A gift that waits to be opened goes before every other hint, even after the month has ended.
  if (gifts.some(({isAcquired, isClaimed}) => isAcquired && !isClaimed)) {
    return byLang('有礼物可以打开啦', 'A gift is ready to open!');
  }
  // With gifts for 3, 5 and 10 stickers and 4 check-ins, the differences are -1, 1 and 6; the
  // smallest above zero is 1.
  const missing = Math.min(...gifts.map(({day}) => day - checkIns).filter(days => days > 0));
  // The minimum of an empty list is Infinity: no gift is out of reach, or there are no gifts,
  // which gives an empty hint.
  if (!Number.isFinite(missing)) return gifts.length ? byLang('礼物都到手啦', 'You have all the gifts!') : '';
  if (isOver) return byLang('这个月的打卡结束啦', 'This month is over');
  return byLang(`再打卡${missing}天，解锁下一个礼物`, `${missing} more to the next gift`);
}

/** The gifts of a month along a path that fills with the check-ins: a U in HD, else a line that scrolls sideways. */
export function GiftTower({date, gifts, checkIns, config, hint, onPress}: Props) {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const scroller = useRef<ScrollView>(null);
  // A fraction, turned into a percentage for the width of the straight bar.
  const progress = progressOf(gifts, checkIns, daysIn(date), isHd);
  // Makes the gifts of one row. Outside HD only row 0 is drawn.
  const progressBar = (row: 0 | 1) =>
    giftsOfRow(gifts, row, isHd).map((gift, place) => (
      <Gift
        key={gift.id}
        gift={gift}
        month={keyOf(date)}
        checkIns={checkIns}
        config={config}
        row={row}
        marginLeft={marginOf(place, gifts.length, isHd)}
        onPress={() => onPress(gift)}
      />
    ));

  if (isHd) {
    return (
      <View style={styles.tower}>
        <View style={styles.path}>{gifts.length ? <SvgUProgress progress={progress} /> : <OriginSvgUProgress />}</View>
        <HBase style={styles.hint}>{hint}</HBase>
        <View style={[styles.row, styles.upperRow]}>{progressBar(0)}</View>
        <View style={[styles.row, styles.lowerRow]}>{progressBar(1)}</View>
      </View>
    );
  }

  // Runs when the content gets its size, because before that there is nothing to scroll. It runs
  // again whenever that size changes.
  function showNextGift() {
    const next = gifts.findIndex(({isClaimed}) => !isClaimed);
    // The middle of the gift at index 2 lies 2.5 gift widths from the start. With all claimed, the
    // index is -1 and the target lies beyond the last gift, at the end of the line.
    const middle = scaleSize(((next < 0 ? gifts.length : next) + 0.5) * GIFT_WIDTH);
    // Half a screen is taken off to centre the gift; for the first ones this would be negative,
    // hence the limit.
    scroller.current?.scrollTo({x: Math.max(0, middle - width / 2), animated: false});
  }
  return (
    <ScrollView
      ref={scroller}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.line}
      contentContainerStyle={styles.lineContent}
      onContentSizeChange={showNextGift}
    >
      <View style={styles.lineBox}>
        {gifts.length > 0 && (
          <View style={styles.track}>
            <Reanimated.View style={[styles.filled, growing, {width: `${progress * 100}%`}]}>
              <LinearGradient
                colors={['#fedc45', '#fb7099']}
                start={LEFT}
                end={RIGHT}
                style={StyleSheet.absoluteFill}
              />
            </Reanimated.View>
          </View>
        )}
        <View style={styles.upright}>{progressBar(0)}</View>
      </View>
    </ScrollView>
  );
}

/**
 * These constants keep the same identity between renders. They may stand below the component
 * because it reads them only when it is drawn.
 */
const LEFT = {x: 0, y: 0.5};
const RIGHT = {x: 1, y: 0.5};
/**
 * Lets the bar glide to a new width in half a second.
 */
const growing = {transitionProperty: 'width', transitionDuration: 500} as const;

/** Size of a unit of the path's view box, in design units. */
const ZOOM = U_WIDTH / U_PATH.width;
const UPPER_LINE = U_PATH.top * ZOOM;
/**
 * The two straight parts of the U lie one diameter of its bend apart.
 */
const LOWER_LINE = UPPER_LINE + 2 * U_PATH.radius * ZOOM;
/** Space above the path for the gifts of the upper row. */
const PATH_TOP = PATH_AT[0] - UPPER_LINE;
const LOWER_ROW = PATH_TOP + LOWER_LINE - PATH_AT[1];

/**
 * Everything in the tower is placed absolutely and adds no height, so the height is given: down to
 * the end of the hanging gifts. The 14 in the hint's position is half its line height, which
 * centres it between the two lines.
 */
const makeStyles = () =>
  StyleSheet.create({
    tower: {width: scaleSize(U_WIDTH), height: scaleSize(LOWER_ROW + BELOW + GIFT_HEIGHT)},
    path: {
      position: 'absolute',
      top: scaleSize(PATH_TOP),
      width: scaleSize(U_WIDTH),
      height: scaleSize(U_PATH.height * ZOOM),
    },
    hint: {
      position: 'absolute',
      top: scaleSize(PATH_TOP + (UPPER_LINE + LOWER_LINE) / 2 - 14),
      width: scaleSize(U_INSET + TOWER_WIDTH),
      fontSize: scaleSize(20),
      lineHeight: scaleSize(28),
      textAlign: 'center',
      color: '#fff3a6',
    },
    row: {position: 'absolute', left: scaleSize(U_INSET), flexDirection: 'row'},
    upperRow: {top: 0},
    lowerRow: {top: scaleSize(LOWER_ROW)},

    line: {flexGrow: 0, alignSelf: 'stretch'},
    lineContent: {flexGrow: 1, paddingHorizontal: scaleSize(16), paddingTop: scaleSize(12)},
    /** In the middle while there is room. */
    lineBox: {marginHorizontal: 'auto'},
    upright: {flexDirection: 'row'},
    track: {
      position: 'absolute',
      top: scaleSize(PATH_AT[0] - 5),
      left: 0,
      right: 0,
      height: scaleSize(10),
      borderRadius: scaleSize(5),
      backgroundColor: 'rgba(255, 255, 255, 0.1)',
      overflow: 'hidden',
    },
    filled: {height: '100%', borderRadius: scaleSize(5), overflow: 'hidden'},
  });
