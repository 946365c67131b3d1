import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import type {CourseSummary} from '#/data/types/course';
import {byLang} from '#/utils';
import type {LessonLook} from './rules';

const marks = {
  done: {glyph: 'tick', color: colors.white, ground: '#12a86b'},
  current: {glyph: 'play', color: colors.ink, ground: colors.yellow},
  open: {glyph: 'play', color: colors.violet, ground: colors.white},
  locked: {glyph: 'lock', color: colors.mist, ground: '#3a2a94'},
} as const;

/** On a lesson's picture: finished, next, or locked. */
export function Mark({look, size}: {look: LessonLook; size: number}) {
  const {glyph, color, ground} = marks[look];
  return (
    <View style={[styles.mark, {width: size, height: size, borderRadius: size / 2, backgroundColor: ground}]}>
      <Glyph name={glyph} size={size * 0.68} color={color} />
    </View>
  );
}

/** The label for screen readers, which cannot read the marks. */
export function describe(label: string, look: LessonLook) {
  if (look === 'done') return byLang(`${label}，已完成`, `${label}, done`);
  return look === 'locked' ? byLang(`${label}，未解锁`, `${label}, locked`) : label;
}

export function Stars({star, totalStar}: Pick<CourseSummary, 'star' | 'totalStar'>) {
  const sizes = useStyleSheet(makeStyles);
  return (
    <View style={sizes.stars}>
      <Glyph name="star" size={scaleSize(20, 28)} color={colors.yellow} />
      <HBase style={sizes.count}>{`${star}/${totalStar}`}</HBase>
    </View>
  );
}

/** Marks the course that is being studied, beside its name. */
export function StudiedChip() {
  const sizes = useStyleSheet(makeStyles);
  return (
    <View style={sizes.chip}>
      <HBase style={sizes.chipText}>{byLang('正在学', 'Learning')}</HBase>
    </View>
  );
}

const styles = StyleSheet.create({mark: {alignItems: 'center', justifyContent: 'center'}});

const makeStyles = () =>
  StyleSheet.create({
    stars: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(4, 6)},
    count: {fontSize: scaleSize(15, 22), lineHeight: scaleSize(20, 30), color: colors.white},
    chip: {
      height: scaleSize(20, 30),
      justifyContent: 'center',
      paddingHorizontal: scaleSize(8, 12),
      borderRadius: scaleSize(10, 15),
      backgroundColor: colors.yellow,
    },
    chipText: {fontSize: scaleSize(12, 17), color: colors.ink},
  });
