import React from 'react';
import LottieView from 'lottie-react-native';
import {motions} from '#/resource/generated';
import {Sheet} from './Sheet';

const views = Object.fromEntries(
  Object.entries(motions).map(([name, motion]) => {
    const size = {width: 160, height: (160 * motion.h) / motion.w};
    return [name, <LottieView key={name} source={motion} autoPlay loop style={size} />];
  }),
);

export const Motions = () => <Sheet ground="#8fd0ff" views={views} />;
