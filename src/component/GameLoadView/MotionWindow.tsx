import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, scaleSize_portrait} from '#/common/ScreenUtils';
import {type MotionName, motions} from '#/resource/generated';
import {LottieView} from './LottieView';

/** Shows the middle of a looping animation. The scene is 20 units left of the centre of the animation file. */
export const MotionWindow = memo(function MotionWindow({motion}: {motion?: MotionName}) {
  const [side, full] = [scaleSize_portrait(280), scaleSize_portrait(375)];
  return (
    <View style={[styles.window, {width: side, height: side}]}>
      {motion && (
        <LottieView autoPlay loop source={motions[motion]} style={{width: full, height: full, left: scaleSize(20)}} />
      )}
    </View>
  );
});

const styles = StyleSheet.create({window: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden'}});
