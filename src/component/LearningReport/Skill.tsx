/*
 * Draws one cell of the skills grid, a numbered label over a picture, for both the report and the
 * poster. Callers make rows as wide as SKILLS_WIDTH and spread two cells in each.
 */
import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait_real as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H13} from '#/component/StyledText';
import {PracticePicture} from '#/component/PracticePicture';
import type {ProblemSetInfo} from '#/data/types/practice';

/** Gap between the two columns of skills, in design units. */
const GAP = 16;
/** Total width of both columns. */
export const SKILLS_WIDTH = 343;

/** A problem set with its place in the report. */
export function Skill({set: {label, preview_image: picture}, index}: {set: ProblemSetInfo; index: number}) {
  const styles = useStyleSheet(makeStyles);
  // The index starts at 0, so the first label begins with "1.". The ratio keeps the picture's
  // shape within the height that the label leaves.
  return (
    <View style={styles.cell}>
      <H13 numberOfLines={1} style={styles.label}>{`${index + 1}.${label}`}</H13>
      <PracticePicture picture={picture} style={[styles.picture, {aspectRatio: picture.width / picture.height}]} />
    </View>
  );
}

/**
 * Each cell is (343 - 16) / 2 = 163.5 units wide, so two of them leave exactly the gap.
 */
const makeStyles = () =>
  StyleSheet.create({
    cell: {
      width: scale((SKILLS_WIDTH - GAP) / 2),
      height: scale(112),
      alignItems: 'center',
      gap: scale(6),
      marginBottom: scale(10),
      padding: scale(9),
      borderRadius: scale(14),
      backgroundColor: colors.white,
    },
    label: {alignSelf: 'stretch', color: colors.ink},
    picture: {flex: 1, borderRadius: scale(10)},
  });
