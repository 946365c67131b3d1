import React from 'react';
import type {ViewProps} from 'react-native';
import {Keyframes, type Keyframe} from '#/component/Keyframes';

const rising: Keyframe[] = [
  {opacity: 0, transform: [{translateY: 12}]},
  {opacity: 1, transform: [{translateY: 0}]},
];

/** Slides up into place, a moment after the view with the previous `order`. */
export function Entrance({order = 0, ...rest}: ViewProps & {order?: number}) {
  return <Keyframes {...rest} frames={rising} duration={320} delay={40 * order} easing="ease-out" />;
}
