/*
 * Draws one level as a row of the road: a round stop on one side and a card with a start button on
 * the other, swapping sides from row to row. A few flags worked out at the top decide the texts
 * and highlights, and a press goes back to the parent through onChoose. The geometry comes from
 * road, which Road's module also provides, so the stops and the drawn road must keep using the
 * same numbers.
 */
import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {FIRST_DEMO_LEVEL} from '#/common/Constants';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {LevelNode} from '#/data/types/course';
import {byLang} from '#/utils';
import {AnimatedLocation, AnimatedRecommend} from './Markers';
import {Road, road} from './Road';

type Props = {
  level: LevelNode;
  index: number;
  isLast: boolean;
  /**
   * Colours the stop and adds the pin, even in a preview. The card's tag and the "keep going" text
   * need isPreview to be false as well.
   */
  isCurrent: boolean;
  isRecommended: boolean;
  /** The kid has not begun anywhere yet. */
  isPreview: boolean;
  /**
   * Gets the level as an argument, so one stable function can serve the whole list. A new function
   * on each render would defeat the memo.
   */
  onChoose(level: LevelNode): void;
};

/** A level's card, and its stop on the road beside it. */
export const LevelRow = memo(function LevelRow(props: Props) {
  const {level, index, isLast, isCurrent, isRecommended, isPreview, onChoose} = props;
  const styles = useStyleSheet(makeStyles);
  // In a preview the current level is not a place the kid has reached, so it is not presented as
  // one.
  const isHere = isCurrent && !isPreview;
  // Chooses the card with the yellow ring and button: the recommended one in a preview, the
  // current one otherwise. If L2 is current and L3 recommended, a preview marks L3, and later L2
  // is marked while L3 keeps its badge.
  const isMarked = isPreview ? isRecommended : isCurrent;
  const isDemo = level.level_id >= FIRST_DEMO_LEVEL;
  // Index 0 has its card on the left and its stop on the right; index 1 is the mirror image.
  const isRight = index % 2 === 1;
  const start = isRecommended ? byLang('从这轮开始', 'Start right here') : byLang('从这里开始', 'Start here');
  // Being here wins over being recommended. The accessibility label puts the level's label before
  // this text, since many rows share the same words.
  const text = isHere ? byLang('继续学', 'Keep going') : start;
  return (
    <View style={styles.row}>
      <Road index={index} isLast={isLast} />
      <View
        style={[
          styles.stop,
          isRight ? styles.stopLeft : styles.stopRight,
          isDemo && styles.demoStop,
          isCurrent && styles.currentStop,
        ]}
      >
        <HBase style={[styles.stopLabel, (isCurrent || isDemo) && styles.lightLabel]}>{level.label}</HBase>
        {isCurrent && (
          <View style={styles.pin}>
            <AnimatedLocation />
          </View>
        )}
      </View>
      <View style={[styles.card, isRight && styles.cardRight, isMarked && styles.markedCard]}>
        <View style={styles.icon}>
          <ResourceImage source={level.icon} resizeMode="contain" style={styles.icon} />
        </View>
        <View style={styles.texts}>
          <HBase numberOfLines={1} style={styles.title}>
            {level.title}
          </HBase>
          <HBase numberOfLines={2} style={styles.subtitle}>
            {level.subtitle}
          </HBase>
          <View style={styles.foot}>
            {isRecommended && <AnimatedRecommend />}
            <TouchableScale
              accessibilityLabel={`${level.label} ${text}`}
              activeScale={0.94}
              hitSlop={scaleSize(6)}
              style={[styles.button, isMarked && styles.markedButton]}
              onPress={() => onChoose(level)}
            >
              <HBase style={styles.buttonLabel}>{text}</HBase>
            </TouchableScale>
          </View>
        </View>
        {isHere && <HBase style={styles.here}>{byLang('学到这里', 'You are here')}</HBase>}
      </View>
    </View>
  );
});

function makeStyles() {
  // The centre of a stop lies margin away from the row's edge: with a stop of 42 the offset is
  // margin − 21, and half the stop adds the 21 again. Changing the stop's size therefore keeps it
  // centred on that line.
  const {width, rowHeight, margin} = road;
  // Before scaling, the card is 2 × margin + 14 narrower than the row and starts 12 from its edge,
  // which leaves margin − 19 between card and stop. It is 34 lower than the row, so 17 stay free
  // above it, enough for the tag that sticks out by 11.
  const stop = scaleSize(42, 52);
  // Half of it is the radius, for round ends. The marked card gets its ring from boxShadow and not
  // from a border, so marking a card does not shift its content; the ring's shadow replaces the
  // green one.
  const button = scaleSize(34, 40);
  return StyleSheet.create({
    row: {width, height: rowHeight, alignSelf: 'center', justifyContent: 'center'},
    stop: {
      position: 'absolute',
      width: stop,
      height: stop,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: stop / 2,
      borderWidth: scaleSize(3),
      borderColor: '#ffffff',
      backgroundColor: '#fff3d6',
      boxShadow: `0 ${scaleSize(3)}px 0 #dfb96f`,
    },
    stopRight: {right: margin - stop / 2},
    stopLeft: {left: margin - stop / 2},
    demoStop: {backgroundColor: colors.cyan},
    currentStop: {backgroundColor: colors.violet},
    stopLabel: {fontSize: scaleSize(14, 18), color: '#8a5a00'},
    lightLabel: {color: colors.white},
    pin: {position: 'absolute', bottom: stop - scaleSize(6)},
    card: {
      width: width - 2 * margin - scaleSize(14, 24),
      height: rowHeight - scaleSize(34),
      marginLeft: scaleSize(12, 20),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(12, 24),
      paddingHorizontal: scaleSize(14, 24),
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
      boxShadow: `0 ${scaleSize(4)}px 0 #b7dfbf`,
    },
    cardRight: {alignSelf: 'flex-end', marginLeft: 0, marginRight: scaleSize(12, 20)},
    markedCard: {boxShadow: `0 0 0 ${scaleSize(3)}px ${colors.yellow}, 0 ${scaleSize(7)}px 0 ${colors.yellowEdge}`},
    icon: {width: scaleSize(72, 92), height: scaleSize(72, 92)},
    texts: {flex: 1, gap: scaleSize(4)},
    title: {fontSize: scaleSize(17, 22), lineHeight: scaleSize(22, 28), color: colors.ink},
    subtitle: {fontSize: scaleSize(13, 16), lineHeight: scaleSize(17, 21), color: colors.body},
    foot: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', marginTop: scaleSize(2)},
    button: {
      height: button,
      justifyContent: 'center',
      paddingHorizontal: scaleSize(14, 22),
      borderRadius: button / 2,
      backgroundColor: colors.cloud,
    },
    markedButton: {backgroundColor: colors.yellow},
    buttonLabel: {fontSize: scaleSize(14, 17), lineHeight: scaleSize(18, 22), color: colors.ink},
    here: {
      position: 'absolute',
      top: -scaleSize(11),
      left: scaleSize(18),
      paddingHorizontal: scaleSize(10),
      fontSize: scaleSize(12, 14),
      lineHeight: scaleSize(22, 24),
      color: colors.white,
      borderRadius: scaleSize(11, 12),
      overflow: 'hidden',
      backgroundColor: colors.violet,
    },
  });
}
