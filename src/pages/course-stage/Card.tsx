/*
 * Draws a level's icon and two headed texts on a coloured box. It hands ComponentRoot two layouts
 * of the same content: a flat box with the icon on the left for portrait, and a tall column with
 * the icon on top for landscape. The sizes of both are fixed, so the card's outline does not
 * depend on its texts.
 */
import React from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H13, H16} from '#/component';
import {ComponentRoot} from '#/component/ComponentRoot';
import {ResourceImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import type {LevelRef} from '#/data/types/course';
import {Strings} from '#/resource/Strings';

type Props = Pick<LevelRef, 'icon' | 'title' | 'subtitle'> & {
  /**
   * The texts on it are white in both layouts, so a pale colour would make them unreadable.
   */
  backgroundColor: string;
  /** Only for the box of the portrait layout. */
  style?: StyleProp<ViewStyle>;
};

/** Whom a level suits, and what it teaches. */
export function Card({backgroundColor, style, icon, title, subtitle}: Props) {
  // In both layouts the icon sits in a View of its own size, which keeps its place whatever
  // ResourceImage draws. The portrait box applies style last, so a caller can override even the
  // background there.
  const styles = useStyleSheet(makeStyles);
  return (
    <ComponentRoot
      portraitView={
        <View style={[styles.box, {backgroundColor}, style]}>
          <View style={styles.icon}>
            <ResourceImage source={icon} resizeMode="contain" style={styles.icon} />
          </View>
          <View style={styles.texts}>
            <H16 style={styles.white}>{Strings.applicable}</H16>
            <H13 style={styles.white}>{title}</H13>
            <H16 style={[styles.white, styles.second]}>{Strings.learningOutcomes}</H16>
            <H13 numberOfLines={2} style={styles.white}>
              {subtitle}
            </H13>
          </View>
        </View>
      }
      landscapeView={
        <View style={[styles.column, {backgroundColor}]}>
          <View style={styles.largeIcon}>
            <ResourceImage source={icon} resizeMode="contain" style={styles.largeIcon} />
          </View>
          <HBase style={[styles.white, styles.heading]}>{Strings.applicable}</HBase>
          <HBase style={[styles.white, styles.title]}>{title}</HBase>
          <HBase style={[styles.white, styles.heading]}>{Strings.learningOutcomes}</HBase>
          <HBase style={[styles.white, styles.subtitle]}>{subtitle}</HBase>
        </View>
      }
    />
  );
}

/**
 * Before scaling, the portrait texts get 345 − 2 × 18 − 106 − 16 = 187 of the width. The box is
 * 153 high whatever the text, hence the two-line limit on the subtitle there. Its second heading
 * stands 3 + 7 = 10 below the title, because the gap and the margin add up. The column has no gap
 * and spaces its texts by margins alone.
 */
const makeStyles = () =>
  StyleSheet.create({
    box: {
      width: scaleSize(345),
      height: scaleSize(153),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(16),
      paddingHorizontal: scaleSize(18),
      borderRadius: scaleSize(20),
    },
    icon: {width: scaleSize(106), height: scaleSize(106)},
    texts: {flex: 1, gap: scaleSize(3)},
    white: {color: colors.white},
    second: {marginTop: scaleSize(7)},
    column: {
      width: scaleSize(230),
      height: scaleSize(598),
      alignItems: 'center',
      paddingTop: scaleSize(44),
      paddingHorizontal: scaleSize(24),
      borderRadius: scaleSize(20),
    },
    largeIcon: {width: scaleSize(160), height: scaleSize(160)},
    heading: {marginTop: scaleSize(36), fontSize: scaleSize(18), lineHeight: scaleSize(22)},
    title: {marginTop: scaleSize(6), fontSize: scaleSize(24), lineHeight: scaleSize(28), textAlign: 'center'},
    subtitle: {marginTop: scaleSize(8), fontSize: scaleSize(14), lineHeight: scaleSize(20), textAlign: 'center'},
  });
