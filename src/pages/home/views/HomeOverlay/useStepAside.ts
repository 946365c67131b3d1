import {useEffect, useState} from 'react';
import {Animated} from 'react-native';
import {platform} from '../../../../../common/platform';
import {useSyncedRef} from '#/hooks/useSyncedRef';

const spring = (value: Animated.Value, toValue: number) =>
  Animated.spring(value, {toValue, overshootClamping: true, useNativeDriver: true});

/** Slides and fades the entries while the home scrolls, and brings them back once it has rested for a moment. */
export function useStepAside(isScrolling: boolean, offsets: {rest: number; aside: number}) {
  const [slide] = useState(() => new Animated.Value(0));
  const [fade] = useState(() => new Animated.Value(1));
  const [isAside, setAside] = useState(false);
  if (isScrolling && !isAside) setAside(true);
  // New offsets do not move the entries by themselves; they apply from the next move on.
  const latest = useSyncedRef(offsets);

  useEffect(() => {
    const move = (offset: number, opacity: number) =>
      Animated.parallel([spring(slide, offset), spring(fade, opacity)]).start();
    if (isScrolling) return move(latest.current.aside, 0.5);
    const timer = setTimeout(
      () => {
        setAside(false);
        move(latest.current.rest, 1);
      },
      platform.name === 'android' ? 600 : 300,
    );
    return () => clearTimeout(timer);
  }, [isScrolling, slide, fade, latest]);

  return {slide, fade, isAside};
}
