import LottieView from 'lottie-react-native';
import React, {memo, useRef} from 'react';
import {StyleSheet} from 'react-native';
import {once} from 'es-toolkit';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {fillMotion} from '#/utils/fillMotion';

const finger = once(() => fillMotion('fingerClick'));

/** A finger that taps the middle of its parent. It pauses while another screen is in front. */
export const FingerClickLottie = memo(function FingerClickLottie() {
  const player = useRef<LottieView>(null);
  useWhileFocused(() => {
    player.current?.resume();
    return () => player.current?.pause();
  }, []);

  return <LottieView ref={player} source={finger()} autoPlay loop style={styles.player} />;
});

const styles = StyleSheet.create({player: {width: '100%', height: '100%'}});
