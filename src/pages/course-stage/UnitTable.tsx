import React from 'react';
import {StyleSheet, View} from 'react-native';
import {taughtLessons} from '#/common/rules/home';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TextWithFractions} from '#/component/Fraction';
import {HBase} from '#/component/StyledText/HBase';
import type {CourseTree} from '#/data/types/course';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';

/** The units of a category with their lessons. */
export function UnitTable({tree, categoryId}: {tree: CourseTree; categoryId: number}) {
  const styles = useStyleSheet(makeStyles);
  const hasAmount = byLang(true, false);
  const units = tree.category[categoryId]?.children.flatMap(({node_id}) => tree.courses[node_id] ?? []) ?? [];
  return (
    <View style={styles.table}>
      <View style={[styles.row, styles.head]}>
        <HBase style={[styles.first, styles.headText]}>{Strings.units}</HBase>
        <HBase style={[styles.middle, styles.headText]}>{Strings.course_stage_content}</HBase>
        {hasAmount && <HBase style={[styles.last, styles.headText]}>内容量</HBase>}
      </View>
      {units.map((unit, index) => (
        <View key={unit.course_id} style={[styles.row, index % 2 ? styles.odd : styles.even]}>
          <View style={[styles.first, styles.cell]}>
            <TextWithFractions style={styles.unit}>{unit.label}</TextWithFractions>
          </View>
          <View style={[styles.middle, styles.lessons]}>
            {taughtLessons(tree, unit).map(({lesson_id, label}) => (
              <TextWithFractions key={lesson_id} style={styles.lesson}>
                {tree.lessons[lesson_id]?.label ?? label}
              </TextWithFractions>
            ))}
          </View>
          {hasAmount && (
            <View style={[styles.last, styles.cell]}>
              <HBase style={styles.lesson}>{unit.content_amount}</HBase>
            </View>
          )}
        </View>
      ))}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    table: {overflow: 'hidden', borderRadius: scaleSize(14)},
    row: {flexDirection: 'row', alignItems: 'stretch'},
    head: {height: scaleSize(40, 50), alignItems: 'center', backgroundColor: colors.sky},
    headText: {fontSize: scaleSize(15, 18), lineHeight: scaleSize(20, 24), textAlign: 'center', color: colors.white},
    even: {backgroundColor: '#f2f8ff'},
    odd: {backgroundColor: '#e4f0ff'},
    first: {width: scaleSize(byLang(85, 125), 208)},
    middle: {flex: 1},
    last: {width: scaleSize(94, 236)},
    cell: {alignItems: 'center', justifyContent: 'center', padding: scaleSize(6)},
    unit: {fontSize: scaleSize(15, 18), lineHeight: scaleSize(20, 24), textAlign: 'center', color: colors.ink},
    lessons: {
      justifyContent: 'center',
      gap: scaleSize(8),
      paddingVertical: scaleSize(12),
      paddingHorizontal: scaleSize(6),
    },
    lesson: {
      fontSize: scaleSize(13, 14),
      lineHeight: scaleSize(17, 18),
      textAlign: isHdMode() ? 'center' : 'left',
      color: colors.body,
    },
  });
