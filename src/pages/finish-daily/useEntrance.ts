import {useEffect, useState} from 'react';
import {
  cancelAnimation,
  Easing,
  makeMutable,
  useSharedValue,
  withDelay,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';

export type Point = {x: number; y: number};
export type Offset = {x: SharedValue<number>; y: SharedValue<number>};

const bezier = (...points: [number, number, number, number]) => ({duration: 600, easing: Easing.bezier(...points)});
const softly = bezier(0.25, 1, 0.5, 1);
const springily = bezier(0.34, 1.56, 0.64, 1);
/** Another easing than `upwards`, so that the coins fly in an arc. */
const across = bezier(0, 0.55, 0.45, 1);
const upwards = {duration: 600, easing: Easing.linear};

type Steps = {
  showSmallSun(): void;
  /** The first coin has arrived. */
  playCoinAnimation(): void;
  /** All have. */
  onCoinAnimationEnd(): void;
};

/** The entrance of the celebration: it begins once `endLocation`, where the coins fly to, is known. Times in ms. */
export function useEntrance(starts: () => Point[], endLocation: Point | undefined, steps: Steps) {
  const calendarOpacityValue = useSharedValue(0);
  const calendarScaleValue = useSharedValue(0.6);
  const encouragementOpacityValue = useSharedValue(0);
  const coinOpacityValue = useSharedValue(0);
  const buttonScaleValue = useSharedValue(0.6);
  const buttonOpacityValue = useSharedValue(0);
  const [coinsSharedValue] = useState<Offset[]>(() =>
    starts().map(({x, y}) => ({x: makeMutable(x), y: makeMutable(y)})),
  );

  useEffect(() => {
    if (!endLocation) return undefined;
    const {showSmallSun, playCoinAnimation, onCoinAnimationEnd} = steps;
    calendarOpacityValue.value = withDelay(
      100,
      withTiming(1, softly, isDone => {
        if (isDone) scheduleOnRN(showSmallSun);
      }),
    );
    calendarScaleValue.value = withDelay(100, withTiming(1, springily));
    encouragementOpacityValue.value = withDelay(
      900,
      withTiming(1, springily, isDone => {
        if (isDone) coinOpacityValue.value = withTiming(1, {duration: 300});
      }),
    );
    const last = coinsSharedValue.length - 1;
    coinsSharedValue.forEach(({x, y}, place) => {
      const start = 1800 + 150 * (place + 1);
      x.value = withDelay(start, withTiming(endLocation.x, across));
      y.value = withDelay(
        start,
        withTiming(endLocation.y, upwards, isDone => {
          if (isDone && place === 0) scheduleOnRN(playCoinAnimation);
          if (!isDone || place !== last) return;
          coinOpacityValue.value = 0;
          scheduleOnRN(onCoinAnimationEnd);
        }),
      );
    });
    const end = 3000 + 150 * coinsSharedValue.length;
    buttonScaleValue.value = withDelay(end, withTiming(1, springily));
    buttonOpacityValue.value = withDelay(end, withTiming(1, springily));

    const running = [calendarOpacityValue, calendarScaleValue, encouragementOpacityValue, coinOpacityValue];
    return () => {
      for (const value of [...running, buttonScaleValue, buttonOpacityValue]) cancelAnimation(value);
      for (const {x, y} of coinsSharedValue) [x, y].forEach(cancelAnimation);
    };
    // It plays once. The values and the steps' setters stay the same.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [endLocation]);

  return {
    calendarOpacityValue,
    calendarScaleValue,
    encouragementOpacityValue,
    coinOpacityValue,
    coinsSharedValue,
    buttonScaleValue,
    buttonOpacityValue,
  };
}
