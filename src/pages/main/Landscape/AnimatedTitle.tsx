/*
 * Shows two unit labels on top of each other and cross-fades them by their sideways shift. Names
 * and shifts come from `labels`; the shifts are shared values that are only read here, so a label
 * can move without a new render. `isTop` tells which of the two is the one in view.
 */
import React from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedStyle, type SharedValue} from 'react-native-reanimated';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {TextWithFractions} from '#/component/Fraction';
import type {UnitLabel, UnitLabels} from '#/pages/home/views/useUnitLabels';
import {byLang} from '#/utils';

/** The distance at which a label has faded out. */
const FADE = 20;

/**
 * `isSeen` just hides the other label from screen readers; what the eye sees depends on `shift`
 * alone.
 */
function Label({label: {name, index}, shift, isSeen}: {label: UnitLabel; shift: SharedValue<number>; isSeen: boolean}) {
  // A shift of 0 gives full opacity, 10 or -10 gives 0.5, and from 20 on `Math.max` holds it at 0.
  const moved = useAnimatedStyle(() => ({
    opacity: Math.max(0, 1 - Math.abs(shift.get()) / FADE),
    transform: [{translateX: shift.get()}],
  }));
  return (
    <Reanimated.View aria-hidden={!isSeen} style={[styles.label, moved]}>
      <HBase style={{fontSize: scaleSize(18), color: colors.white}}>
        {byLang(`第 ${index + 1} 单元`, `Unit ${index + 1}`)}
      </HBase>
      <TextWithFractions
        numberOfLines={2}
        style={[styles.name, {marginLeft: scaleSize(10), fontSize: scaleSize(12), lineHeight: scaleSize(16)}]}
      >
        {name}
      </TextWithFractions>
    </Reanimated.View>
  );
}

/** Names the unit in view: one label slides out sideways while the other slides in. */
export function AnimatedTitle({labels}: {labels: UnitLabels}) {
  return (
    <View style={[styles.title, {width: scaleSize(204)}]}>
      <Label label={labels.topLabel} shift={labels.topLabelSharedValue} isSeen={labels.isTop} />
      <Label label={labels.bottomLabel} shift={labels.bottomLabelSharedValue} isSeen={!labels.isTop} />
    </View>
  );
}

/**
 * Holds values that need no scaling; scaled sizes are set while rendering, so they aren't fixed
 * when the module loads.
 */
const styles = StyleSheet.create({
  title: {height: '100%', pointerEvents: 'none'},
  label: {...StyleSheet.absoluteFill, flexDirection: 'row', alignItems: 'center'},
  name: {flex: 1, color: colors.white},
});
