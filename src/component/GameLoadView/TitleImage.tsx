/*
 * Shows the picture of the step that useShownStep reports, which follows the shared value with a
 * delay, so that the picture changes together with the label.
 */
import React, {memo} from 'react';
import {View} from 'react-native';
import type {SharedValue} from 'react-native-reanimated';
import {ResourceImage} from '#/component/DefaultImage';
import {Log} from '#/utils/LogUtils';
import type {LoadingStep} from './steps';
import {useShownStep} from './useShownStep';

interface Props {
  /** Width in points, including the rims around the picture. */
  imageWidth: number;
  dots: LoadingStep[];
  currentIndexSharedValue: SharedValue<number>;
}

/** The current step's picture, round. */
export const TitleImage = memo(function TitleImage({imageWidth, dots, currentIndexSharedValue}: Props) {
  const index = useShownStep(currentIndexSharedValue);
  const step = dots[index];
  // An index outside the list, or an empty list, is logged and leaves a plain white circle.
  if (!step) Log.w('dots[currentIndexSharedValue.value] is undefined', JSON.stringify(dots), index);
  // Leaves 20 points on each side, unscaled: a width of 200 gives a circle of 160.
  const size = {width: imageWidth - 40, height: imageWidth - 40};
  return (
    <View style={[{borderRadius: 1000, overflow: 'hidden', backgroundColor: 'white'}, size]}>
      {step && <ResourceImage source={step.icon} style={size} />}
    </View>
  );
});
