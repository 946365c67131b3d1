import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H15} from '#/component';
import {ResourceImage} from '#/component/DefaultImage';
import type {CourseNode} from '#/data/types/course';

const palette = ['#68b0ff', '#fb87a2', '#60d7bd', '#8f78fb', '#5fe0f4', '#a6d068'];

/** A fact about a unit, in coloured tags. */
export function TaggedItem({icon, title, tags}: NonNullable<CourseNode['tagged_items']>[number]) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.item}>
      <View style={styles.icon}>
        <ResourceImage source={icon} style={StyleSheet.absoluteFill} />
      </View>
      <View style={styles.column}>
        <H15 style={styles.title}>{title}</H15>
        <View style={styles.tags}>
          {[...tags].sort().map((tag, place) => {
            const color = palette[place];
            return (
              <View key={tag} style={[styles.tag, color !== undefined && {borderColor: color}]}>
                <H12 style={[styles.text, color !== undefined && {color}]}>{tag}</H12>
              </View>
            );
          })}
        </View>
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    item: {flexDirection: 'row', alignItems: 'center', gap: scale(12)},
    icon: {width: scale(75), height: scale(75)},
    column: {flex: 1, gap: scale(8)},
    title: {color: colors.ink},
    tags: {flexDirection: 'row', flexWrap: 'wrap', gap: scale(6)},
    tag: {
      paddingVertical: scale(3),
      paddingHorizontal: scale(9),
      borderRadius: scale(11),
      borderWidth: scale(1),
      borderColor: colors.line,
    },
    text: {lineHeight: scale(16), color: colors.mute},
  });
