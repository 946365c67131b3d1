import React, {useEffect, type ReactNode} from 'react';
import {GestureDetector, usePanGesture} from 'react-native-gesture-handler';
import Reanimated, {useAnimatedStyle, useSharedValue, withSpring} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {scaleSize_portrait} from '#/common/ScreenUtils';

/** In points a second. */
const FAST = 600;

type Props = {
  /** A swipe to the left asks for the next item. False sends the card back to its place. */
  onSwipe(isNext: boolean): boolean;
  /** While true, the card stays where the finger released it. */
  isLeaving: boolean;
  children: ReactNode;
};

/** A card that follows a sideways drag. */
export function SwipeToAnimation({onSwipe, isLeaving, children}: Props) {
  const offset = useSharedValue(0);
  useEffect(() => {
    if (!isLeaving) offset.set(0);
  }, [isLeaving, offset]);

  function letGo(distance: number, speed: number) {
    const isFar = Math.abs(distance) >= scaleSize_portrait(60);
    const isThrown = Math.abs(speed) >= FAST && Math.sign(speed) === Math.sign(distance);
    if ((isFar || isThrown) && onSwipe(distance < 0)) return;
    offset.set(withSpring(0));
  }
  const pan = usePanGesture({
    activeOffsetX: [-10, 10],
    failOffsetY: [-15, 15],
    onUpdate: ({translationX}) => offset.set(translationX),
    onDeactivate({translationX, velocityX, canceled}) {
      scheduleOnRN(letGo, canceled ? 0 : translationX, velocityX);
    },
  });
  const moved = useAnimatedStyle(() => ({transform: [{translateX: offset.get()}]}));
  return (
    <GestureDetector gesture={pan}>
      <Reanimated.View style={moved}>{children}</Reanimated.View>
    </GestureDetector>
  );
}
