import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {TextWithFractions} from '#/component/Fraction';
import type {ReportedLesson} from './rules';

const bullets = [colors.sky, colors.green, colors.orange, colors.lilac];

/** A lesson's picture and what is learned in it. `isRound` spaces the rows further and clips the picture more. */
export function LessonRow({
  lesson: {title, icon, points},
  isRound = false,
}: {
  lesson: ReportedLesson;
  isRound?: boolean;
}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={[styles.row, isRound && styles.wideRow]}>
      <View
        accessible
        accessibilityRole="image"
        accessibilityLabel={title}
        style={[styles.frame, isRound && styles.roundFrame]}
      >
        {icon && <ResourceImage source={icon} style={styles.icon} />}
      </View>
      <View style={styles.points}>
        {points.map((point, i) => (
          <View key={i} testID="point" style={styles.point}>
            <View style={styles.line}>
              <View style={[styles.bullet, {backgroundColor: bullets[i % bullets.length]}]}>
                <View style={styles.hole} />
              </View>
              <TextWithFractions style={styles.text}>{point}</TextWithFractions>
            </View>
            <View style={styles.divider} />
          </View>
        ))}
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', gap: scaleSize_portrait(12), paddingVertical: scaleSize_portrait(8)},
    wideRow: {gap: scaleSize_portrait(14), paddingVertical: scaleSize_portrait(11)},
    frame: {
      width: scaleSize_portrait(75),
      height: scaleSize_portrait(75),
      overflow: 'hidden',
      borderRadius: scaleSize_portrait(8),
      backgroundColor: colors.cloud,
    },
    roundFrame: {borderRadius: scaleSize_portrait(22)},
    icon: {width: '100%', height: '100%'},
    points: {flex: 1, justifyContent: 'center', gap: scaleSize_portrait(8)},
    point: {gap: scaleSize_portrait(7)},
    line: {flexDirection: 'row', alignItems: 'center', minHeight: scaleSize_portrait(14)},
    bullet: {
      width: scaleSize_portrait(13),
      height: scaleSize_portrait(13),
      alignItems: 'center',
      justifyContent: 'center',
      marginRight: scaleSize_portrait(5),
      borderRadius: scaleSize_portrait(7),
    },
    hole: {
      width: scaleSize_portrait(5),
      height: scaleSize_portrait(5),
      borderRadius: scaleSize_portrait(3),
      backgroundColor: colors.white,
    },
    text: {
      flex: 1,
      fontSize: scaleSize_portrait(12),
      lineHeight: scaleSize_portrait(14),
      color: colors.body,
      includeFontPadding: false,
    },
    divider: {width: scaleSize_portrait(210), height: 1, backgroundColor: colors.cloudEdge},
  });
