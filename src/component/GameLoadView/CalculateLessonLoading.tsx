import React, {memo} from 'react';
import {MotionWindow, type WindowMotion} from './MotionWindow';

/** By section type. */
export const calculateAnimations: Record<number, WindowMotion> = {
  2002: ['calculateWarmUp', 'lottie_res/images/section-loading-calculate-warm-up/'],
  2005: ['calculateStrengthen', 'lottie_res/images/section-loading-calculate-strengthen/'],
  2006: ['calculateChallenge', 'lottie_res/images/section-loading-calculate-challenge/'],
};

/** What a friend does meanwhile, for the section types of calculation lessons. */
export const CalculateLessonLoading = memo(function CalculateLessonLoading({type}: {type: number}) {
  const [motion, pictures] = calculateAnimations[type] ?? [];
  return <MotionWindow motion={motion} pictures={pictures} />;
});
