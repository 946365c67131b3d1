import React from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedStyle, type SharedValue} from 'react-native-reanimated';
import {scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {unitNameHeight} from '#/common/screenRecords';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {unitNumber} from '../look';
import type {UnitLabel, UnitLabels} from './useUnitLabels';

const INK = '#fffefe';

type LabelProps = {label: UnitLabel; levelId: number; shift: SharedValue<number>; numberSize: number; isSeen: boolean};

function Label({label: {name, index, lock}, levelId, shift, numberSize, isSeen}: LabelProps) {
  const height = unitNameHeight();
  const motion = useAnimatedStyle(() => ({
    opacity: (lock ? 0.7 : 1) * (1 - Math.abs(shift.get()) / height),
    transform: [{translateY: shift.get()}],
  }));
  const styles = useStyleSheet(makeStyles);
  const number = unitNumber(levelId, index);
  return (
    <Reanimated.View aria-hidden={!isSeen} testID={isSeen ? 'unit-in-view' : undefined} style={[styles.label, motion]}>
      {lock && <Glyph name="lock" size={scaleSize_portrait(22)} color={INK} style={styles.lock} />}
      {number !== '' && <HBase style={[styles.number, {fontSize: scaleSize_portrait(numberSize)}]}>{number}</HBase>}
      <HBase numberOfLines={2} style={[styles.name, number === '' && styles.nameAlone]}>
        {name}
      </HBase>
    </Reanimated.View>
  );
}

/** The window of the level bar through which the names of the units slide up and down. */
export function AnimatedUnitName({labels, levelId}: {labels: UnitLabels; levelId: number}) {
  const {topLabel, bottomLabel, topLabelSharedValue, bottomLabelSharedValue, isTop} = labels;
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.window}>
      <Label label={topLabel} levelId={levelId} shift={topLabelSharedValue} numberSize={18} isSeen={isTop} />
      <Label label={bottomLabel} levelId={levelId} shift={bottomLabelSharedValue} numberSize={17} isSeen={!isTop} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    window: {flex: 1, height: unitNameHeight(), overflow: 'hidden'},
    label: {
      ...StyleSheet.absoluteFill,
      paddingLeft: scaleSize_portrait(17),
      flexDirection: 'row',
      alignItems: 'center',
    },
    lock: {flexShrink: 0, marginLeft: scaleSize_portrait(-3), marginRight: scaleSize_portrait(3)},
    number: {flexShrink: 0, color: INK},
    name: {
      flex: 1,
      marginLeft: scaleSize_portrait(5),
      marginTop: scaleSize(3),
      fontSize: scaleSize_portrait(12),
      lineHeight: scaleSize_portrait(15),
      color: INK,
    },
    nameAlone: {marginTop: 0, fontSize: scaleSize_portrait(17), lineHeight: scaleSize_portrait(20)},
  });
