import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import type {LessonsReport} from '#/data/types/reports';
import {figuresOf} from './rules';

const plates = [colors.sky, colors.orange, colors.green, colors.lilac, colors.teal];

/** The counts of a report, side by side. */
export function Figures({report}: {report: LessonsReport}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.row}>
      {figuresOf(report).map(({icon, label, value}, i) => (
        <View key={icon} accessible accessibilityLabel={`${label} ${value}`} style={styles.figure}>
          <View style={[styles.plate, {backgroundColor: plates[i]}]}>
            <Glyph name={icon} size={scaleSize_portrait(20)} color={colors.white} />
          </View>
          <HBase numberOfLines={1} style={styles.value}>
            {value}
          </HBase>
          <HBase numberOfLines={1} style={styles.label}>
            {label}
          </HBase>
        </View>
      ))}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', gap: scaleSize_portrait(2)},
    figure: {flex: 1, alignItems: 'center'},
    plate: {
      width: scaleSize_portrait(34),
      height: scaleSize_portrait(34),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize_portrait(17),
    },
    value: {
      marginTop: scaleSize_portrait(6),
      fontSize: scaleSize_portrait(19),
      lineHeight: scaleSize_portrait(24),
      color: colors.ink,
    },
    label: {fontSize: scaleSize_portrait(12), lineHeight: scaleSize_portrait(16), color: colors.mute},
  });
