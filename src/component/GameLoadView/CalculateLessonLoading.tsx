import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, scaleSize_portrait} from '#/common/ScreenUtils';
import {type MotionName, motions} from '#/resource/generated';
import {LottieView} from './LottieView';

/** By section type, each with the folder of its pictures. */
export const calculateAnimations: Record<number, [motion: MotionName, pictures: string]> = {
  2002: ['calculateWarmUp', 'lottie_res/images/section-loading-calculate-warm-up/'],
  2005: ['calculateStrengthen', 'lottie_res/images/section-loading-calculate-strengthen/'],
  2006: ['calculateChallenge', 'lottie_res/images/section-loading-calculate-challenge/'],
};

/** What a friend does meanwhile, for the section types of calculation lessons. */
export const CalculateLessonLoading = memo(function CalculateLessonLoading({type}: {type: number}) {
  const [motion, folder] = calculateAnimations[type] ?? [];
  const [side, full] = [scaleSize_portrait(280), scaleSize_portrait(375)];
  return (
    <View style={[styles.window, {width: side, height: side}]}>
      {motion && (
        <LottieView
          autoPlay
          loop
          source={motions[motion]}
          imageAssetsFolder={folder}
          style={{width: full, height: full, left: scaleSize(20)}}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({window: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden'}});
