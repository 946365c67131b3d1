import React from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedStyle, type SharedValue} from 'react-native-reanimated';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {unitNameHeight} from '#/common/screenRecords';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {sharedStyles, unitNumber} from '../look';
import type {UnitLabel, UnitLabels} from './useUnitLabels';

const INK = '#fffefe';

type LabelProps = {label: UnitLabel; levelId: number; shift: SharedValue<number>; numberSize: number; isSeen: boolean};

function Label({label: {name, index, lock}, levelId, shift, numberSize, isSeen}: LabelProps) {
  const height = unitNameHeight();
  const motion = useAnimatedStyle(() => ({
    opacity: (lock ? 0.7 : 1) * (1 - Math.abs(shift.get()) / height),
    transform: [{translateY: shift.get()}],
  }));
  const styles = getStyles();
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
  return (
    <View style={getStyles().window}>
      <Label label={topLabel} levelId={levelId} shift={topLabelSharedValue} numberSize={18} isSeen={isTop} />
      <Label label={bottomLabel} levelId={levelId} shift={bottomLabelSharedValue} numberSize={17} isSeen={!isTop} />
    </View>
  );
}

const getStyles = sharedStyles((size, portrait) => ({
  window: {flex: 1, height: unitNameHeight(), overflow: 'hidden'},
  label: {...StyleSheet.absoluteFill, paddingLeft: portrait(17), flexDirection: 'row', alignItems: 'center'},
  lock: {flexShrink: 0, marginLeft: portrait(-3), marginRight: portrait(3)},
  number: {flexShrink: 0, color: INK},
  name: {
    flex: 1,
    marginLeft: portrait(5),
    marginTop: size(3),
    fontSize: portrait(12),
    lineHeight: portrait(15),
    color: INK,
  },
  nameAlone: {marginTop: 0, fontSize: portrait(17), lineHeight: portrait(20)},
}));
