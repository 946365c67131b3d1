import React, {useEffect, useImperativeHandle, useState, type Ref} from 'react';
import {Animated, StyleSheet} from 'react-native';
import {isStoredOpen, type Tint} from '#/managers/EyeProtectionManager';

const STRENGTH = 0.25;
/** In ms. */
const FADE = 1000;

/** Warms the colours of the whole app. It takes no touches. */
export function EyeProtectionView({ref}: {ref?: Ref<Tint>}) {
  const [isOn, setOn] = useState(isStoredOpen);
  // Stays until it has faded out.
  const [isShown, setShown] = useState(isOn);
  if (isOn && !isShown) setShown(true);
  const [opacity] = useState(() => new Animated.Value(isOn ? STRENGTH : 0));

  useImperativeHandle(ref, () => ({show: () => setOn(true), hide: () => setOn(false)}), []);
  useEffect(() => {
    const fade = Animated.timing(opacity, {toValue: isOn ? STRENGTH : 0, duration: FADE, useNativeDriver: true});
    fade.start(({finished}) => {
      if (finished && !isOn) setShown(false);
    });
    return () => fade.stop();
  }, [isOn, opacity]);

  return isShown && <Animated.View testID="tint" style={[styles.tint, {opacity}]} />;
}

const styles = StyleSheet.create({
  // Above popups, which have a `zIndex` too, and below toasts.
  tint: {...StyleSheet.absoluteFill, zIndex: 99, backgroundColor: 'rgb(153, 84, 43)', pointerEvents: 'none'},
});
