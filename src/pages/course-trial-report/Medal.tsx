import React, {useState} from 'react';
import {View} from 'react-native';
import LottieView from 'lottie-react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {byLang} from '#/utils';
import {getMedalLottieJson} from './rules';

/** Plays its entrance once, then loops. Needs another `key` for another rating. */
export function Medal({rating}: {rating?: string}) {
  const [isIn, setIn] = useState(false);
  const animation = getMedalLottieJson(rating);
  const size = scaleSize_portrait(220);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={rating ? byLang(`奖牌 ${rating}`, `Medal ${rating}`) : byLang('奖牌', 'Medal')}
    >
      <LottieView
        source={isIn ? animation.loop : animation.in}
        autoPlay
        loop={isIn}
        style={{width: size, height: size}}
        onAnimationFinish={isCancelled => isCancelled || setIn(true)}
      />
    </View>
  );
}
