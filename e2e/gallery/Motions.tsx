/*
 * Plays all generated motions in a loop, each passed through fillMotion first.
 */
import React from 'react';
import LottieView from 'lottie-react-native';
import {type MotionName, motions} from '#/resource/generated';
import {fillMotion} from '#/utils/fillMotion';
import {Sheet} from './Sheet';

const views = Object.fromEntries(
  Object.keys(motions).map(name => {
    const motion = fillMotion(name as MotionName);
    // Keeps the motion's proportions at a fixed width: one of 320 by 240 becomes 160 by 120.
    const size = {width: 160, height: (160 * motion.h) / motion.w};
    return [name, <LottieView key={name} source={motion} autoPlay loop style={size} />];
  }),
);

export const Motions = () => <Sheet ground="#8fd0ff" views={views} />;
