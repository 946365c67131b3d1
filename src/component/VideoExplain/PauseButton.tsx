import React, {useEffect, useState} from 'react';
import {Animated} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {Images} from '#/resource/Images';

const {source, width, height} = Images.VIDEO_EXPLAIN.LIGHT_PLAY;

/** Shows that the video is paused. Animates in on each mount. */
export function PauseButton() {
  const [landing] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const move = Animated.timing(landing, {toValue: 1, duration: 100, useNativeDriver: true});
    move.start();
    return () => move.stop();
  }, [landing]);
  const scale = landing.interpolate({inputRange: [0, 1], outputRange: [2, 1]});
  const size = {width: scaleSize_portrait(width), height: scaleSize_portrait(height)};
  return <Animated.Image source={source} style={[size, {opacity: landing, transform: [{scale}]}]} />;
}
