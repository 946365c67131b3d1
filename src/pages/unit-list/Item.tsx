import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TextWithFractions} from '#/component/Fraction';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {CourseNode} from '#/data/types/course';
import {byLang} from '#/utils';
import {EndActionButton, reviewText, skipText} from './EndActionButton';
import {openUnit} from './openUnit';

export type Place = 'finished' | 'current' | 'later';
interface Props {
  unit: CourseNode;
  /** Its place in the level. */
  unitIndex: number;
  place: Place;
  openUnitTest?: boolean;
}

const grounds = {finished: colors.green, current: colors.yellow, later: colors.line};

/** A unit of the level. */
export function Item({unit, unitIndex, place, openUnitTest}: Props) {
  const styles = useStyleSheet(makeStyles);
  const color = place === 'current' ? colors.ink : colors.white;
  return (
    <TouchableScale
      // A screen reader would not find the buttons inside.
      accessible={false}
      accessibilityRole="none"
      activeScale={0.98}
      style={[styles.card, place === 'current' && styles.current]}
      onPress={() => openUnit(unit)}
    >
      <View style={styles.head}>
        <View style={[styles.mark, {backgroundColor: grounds[place]}]}>
          {place === 'finished' ? (
            <Glyph name="tick" size={scaleSize(22)} color={color} />
          ) : (
            <HBase style={[styles.number, {color}]}>{unitIndex + 1}</HBase>
          )}
        </View>
        <View style={styles.names}>
          <HBase style={styles.place}>
            {byLang(`第${unitIndex + 1}单元`, `Unit ${unitIndex + 1}`)}
            {place === 'current' && byLang(' · 正在学', ' · you are here')}
          </HBase>
          <TextWithFractions numberOfLines={2} style={styles.name}>
            {unit.label}
          </TextWithFractions>
        </View>
      </View>
      <EndActionButton
        unit={unit}
        buttonText={place === 'later' ? skipText() : reviewText()}
        openUnitTest={openUnitTest}
      />
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      gap: scaleSize(8),
      padding: scaleSize(16),
      borderRadius: scaleSize(20),
      borderWidth: scaleSize(2),
      borderColor: colors.white,
      backgroundColor: colors.white,
    },
    current: {borderColor: colors.yellow},
    head: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(12)},
    mark: {
      width: scaleSize(44),
      height: scaleSize(44),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(22),
    },
    number: {fontSize: scaleSize(20)},
    names: {flex: 1, gap: scaleSize(2)},
    place: {fontSize: scaleSize(12), color: colors.mute},
    name: {fontSize: scaleSize(18), color: colors.ink},
  });
