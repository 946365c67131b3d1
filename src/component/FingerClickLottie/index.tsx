import LottieView from 'lottie-react-native';
import React, {memo, useRef} from 'react';
import {StyleSheet} from 'react-native';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {motions} from '#/resource/generated';

/** A finger that taps the middle of the caller's box, and rests while another screen covers its own. */
export const FingerClickLottie = memo(function FingerClickLottie() {
  const player = useRef<LottieView>(null);
  useWhileFocused(() => {
    player.current?.resume();
    return () => player.current?.pause();
  }, []);

  return (
    <LottieView
      ref={player}
      source={motions.fingerClick}
      imageAssetsFolder="lottie_res/images/finger-click"
      autoPlay
      loop
      style={styles.player}
    />
  );
});

const styles = StyleSheet.create({player: {width: '100%', height: '100%'}});
