import {range} from 'es-toolkit';
import React, {memo} from 'react';
import {Easing, type ViewProps} from 'react-native';
import {Keyframes, type Keyframe} from '#/component/Keyframes';

/** In points, in every layout. */
const RADIUS = 5;
const ORBIT = 3000;
const SHRINK = 400;
/** From one keyframe to the next, in ms. */
const STEP = 40;

const ease = (part: number) => Easing.inOut(Easing.ease)(part);

/** Down the right half in `duration`, up the left half in the same time. At the end it stops and shrinks away. */
export function orbitAt(time: number, duration: number) {
  const halves = Math.min(time, ORBIT) / duration;
  const side = Math.floor(halves) % 2 === 0 ? 1 : -1;
  const y = side * RADIUS * (2 * ease(halves % 1) - 1);
  return {x: side * Math.sqrt(RADIUS ** 2 - y ** 2), y, scale: 1 - ease(Math.max(0, time - ORBIT) / SHRINK)};
}

/** One circling layer of the ring. */
export const FadeInView = memo(function FadeInView({duration, ...rest}: ViewProps & {duration: number}) {
  const frames = range(0, ORBIT + SHRINK + 1, STEP).map((time): Keyframe => {
    const {x, y, scale} = orbitAt(time, duration);
    return {transform: [{translateX: x}, {translateY: y}, {scale}]};
  });
  return <Keyframes {...rest} frames={frames} duration={ORBIT + SHRINK} easing="linear" />;
});
