import React, {memo, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSharedValue} from 'react-native-reanimated';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {useTimeout} from '#/hooks/useTimeout';
import {AnimatedDotsAndLines} from './AnimatedDotsAndLines';
import {AnimatedImageTitle} from './AnimatedImageTitle';
import {calculateAnimations, CalculateLessonLoading} from './CalculateLessonLoading';
import {LoadingFrame} from './LoadingFrame';
import {openingOf} from './openings';
import {SectionLoadingTitle} from './SectionLoadingTitle';
import {loadingSteps} from './steps';
import {ANIMATION_DURATION} from './timeline';

interface Props {
  /** The section's id, with 1000 or 2000 added for some kinds of lessons. */
  type: number;
  isLandscape: boolean;
  /** The game continues with another section or stage. */
  isChangedGameKey: boolean;
}

/** Delay until the previous step's label is visible. */
const STEP_AT = 3 * ANIMATION_DURATION;

function Content({type, isLandscape, isChangedGameKey}: Props) {
  const [{title}] = useState(() => openingOf(type));
  const [{dots, index, from}] = useState(() => loadingSteps(type, isChangedGameKey));
  const current = useSharedValue(from);
  useTimeout(() => current.set(index), STEP_AT, index);
  const isCalculation = type in calculateAnimations;
  // The animations include their own margins.
  const gap = isLandscape ? (isCalculation ? 0 : 28) : 40;
  const imageWidth = scaleSize_portrait(200);
  const steps = {dots, currentIndexSharedValue: current, isChangedGameKey};
  return (
    <View style={[styles.column, {gap: scaleSize_portrait(gap)}]}>
      <SectionLoadingTitle title={title} titleIconMoveDistance={scaleSize_portrait(100)} />
      {isCalculation ? (
        <CalculateLessonLoading type={type} />
      ) : (
        // A slot of fixed height keeps title and row in place while the picture's box changes its size.
        <View style={[styles.slot, {height: imageWidth}]}>
          <AnimatedImageTitle {...steps} imageWidth={imageWidth} />
        </View>
      )}
      <AnimatedDotsAndLines {...steps} />
    </View>
  );
}

/** Which part of the lesson comes next. */
export const SectionLoadingView = memo(function SectionLoadingView(props: Props) {
  return (
    <LoadingFrame>
      <Content {...props} />
    </LoadingFrame>
  );
});

const styles = StyleSheet.create({column: {width: '100%', alignItems: 'center'}, slot: {justifyContent: 'center'}});
