import React, {memo, useEffect, useState, type ReactNode} from 'react';
import {Animated} from 'react-native';
import {useReducedMotion} from 'react-native-reanimated';

type Props = {
  isVisible?: boolean;
  duration?: number;
  /** Both are accepted and ignored: the animation is always a fade. */
  animationIn?: unknown;
  animationOut?: unknown;
  children?: ReactNode;
};

/** Fades its children in and out, and unmounts them while they are hidden. */
export const SimpleAnimations = memo(function SimpleAnimations({isVisible = false, duration = 600, children}: Props) {
  const [isShown, setShown] = useState(isVisible);
  const [opacity] = useState(() => new Animated.Value(0));
  const isStill = useReducedMotion();
  if (isVisible && !isShown) setShown(true);

  useEffect(() => {
    if (!isShown) return undefined;
    opacity.setValue(isVisible ? 0 : 1);
    const fade = Animated.timing(opacity, {
      toValue: isVisible ? 1 : 0,
      duration: isStill ? 0 : duration,
      useNativeDriver: true,
      isInteraction: true,
    });
    fade.start(({finished}) => finished && !isVisible && setShown(false));
    return () => fade.stop();
    // Only a change of `isVisible` starts a fade.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isVisible]);

  return <Animated.View style={{opacity}}>{isShown && children}</Animated.View>;
});
export default SimpleAnimations;
