import React, {memo, useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import {isHdMode, isPortraitTablet} from '#/common/ScreenUtils';
import {motions} from '#/resource/generated';

type Props = {
  width: number;
  height: number;
  /** Asks for one run of the lights. */
  playActiveAnimation: boolean;
  /** Called with false when the run has ended. */
  setPlayActiveAnimation: (value: boolean) => void;
};

/** The floor under the rabbit, and the lights that run over it on request. */
export const AnimationFloor = memo(function AnimationFloor(props: Props) {
  const {width, height, playActiveAnimation, setPlayActiveAnimation} = props;
  const lights = useRef<LottieView>(null);
  useEffect(() => {
    if (!playActiveAnimation) return;
    lights.current?.reset();
    lights.current?.play();
  }, [playActiveAnimation]);

  const bottom = isPortraitTablet ? '2%' : isHdMode() ? '4%' : 0;
  const size = [StyleSheet.absoluteFill, {width, height}];
  return (
    <View style={[styles.floor, {width, height, bottom}]}>
      <LottieView source={motions.dressing_bg} autoPlay loop resizeMode="cover" style={size} />
      <LottieView
        ref={lights}
        source={motions.dressing_bg_active}
        autoPlay={false}
        loop={false}
        resizeMode="cover"
        onAnimationFinish={isCancelled => !isCancelled && setPlayActiveAnimation(false)}
        style={size}
      />
    </View>
  );
});

const styles = StyleSheet.create({floor: {position: 'absolute', zIndex: 1}});
