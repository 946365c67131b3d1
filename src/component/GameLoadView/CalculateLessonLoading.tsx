import React, {memo} from 'react';
import type {MotionName} from '#/resource/generated';
import {MotionWindow} from './MotionWindow';

/** By section type. */
export const calculateAnimations: Record<number, MotionName> = {
  2002: 'calculateWarmUp',
  2005: 'calculateStrengthen',
  2006: 'calculateChallenge',
};

/** The loading animation for the section types of calculation lessons. */
export const CalculateLessonLoading = memo(function CalculateLessonLoading({type}: {type: number}) {
  return <MotionWindow motion={calculateAnimations[type]} />;
});
