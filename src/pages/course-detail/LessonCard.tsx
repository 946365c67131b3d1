import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {TextWithFractions} from '#/component/Fraction';
import {Glyph} from '#/component/Glyph';
import type {LessonNode} from '#/data/types/course';
import {byLang} from '#/utils';

/** A lesson in the details of its unit, with a tick once it is finished. */
export function LessonCard({lesson, isFinished}: {lesson: LessonNode; isFinished: boolean}) {
  const {icon, label, description} = lesson;
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.card}>
      <View style={styles.icon}>
        <ResourceImage source={icon} style={StyleSheet.absoluteFill} />
      </View>
      <View style={styles.column}>
        <TextWithFractions style={styles.label}>{label}</TextWithFractions>
        {description ? <TextWithFractions style={styles.description}>{description}</TextWithFractions> : null}
      </View>
      {isFinished && (
        <View accessibilityRole="image" accessibilityLabel={byLang('已完成', 'Finished')} style={styles.tick}>
          <Glyph name="tick" size={scale(15)} color={colors.white} />
        </View>
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scale(12),
      paddingVertical: scale(12),
      paddingHorizontal: scale(14),
      borderRadius: scale(16),
      backgroundColor: colors.paper,
    },
    icon: {width: scale(30), height: scale(30), borderRadius: scale(8), overflow: 'hidden'},
    column: {flex: 1, gap: scale(3)},
    label: {fontSize: scaleSize(15), color: colors.ink},
    description: {fontSize: scaleSize(13), color: colors.mute},
    tick: {
      width: scale(22),
      height: scale(22),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scale(11),
      backgroundColor: colors.green,
    },
  });
