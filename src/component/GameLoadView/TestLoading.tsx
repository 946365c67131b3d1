import React from 'react';
import {StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize_portrait, useDimensions} from '#/common/ScreenUtils';
import type {MotionName} from '#/resource/generated';
import {MotionWindow} from './MotionWindow';
import {SectionLoadingTitle} from './SectionLoadingTitle';

export interface TestLook {
  title: string;
  motion: MotionName;
  /** Design units that each sparkle beside the title flies. */
  reach: number;
}

function titleGap(isLandscape: boolean, width: number) {
  if (isLandscape) return scaleSize_portrait(20);
  return isHdMode() ? scaleSize_portrait(40) : width / 5;
}

/** A title with a looping animation below it. Without `look`, their space stays empty. */
export function TestLoading({look, isLandscape}: {look?: TestLook; isLandscape: boolean}) {
  const {width, height} = useDimensions();
  const box = scaleSize_portrait(140);
  return (
    <View style={[styles.column, {marginBottom: isLandscape ? 0 : height / 5}]}>
      <View style={{marginBottom: titleGap(isLandscape, width)}}>
        {look && <SectionLoadingTitle title={look.title} titleIconMoveDistance={scaleSize_portrait(look.reach)} />}
      </View>
      {/* The window is twice as large as its box, and extends beyond it at the top and on both sides. */}
      <View style={[styles.box, {width: box, height: box, marginTop: scaleSize_portrait(20)}]}>
        {look && <MotionWindow motion={look.motion} />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  column: {width: '100%', alignItems: 'center'},
  box: {alignItems: 'center', justifyContent: 'flex-end'},
});
