import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';
import {useReducedMotion} from 'react-native-reanimated';
import {isHdMode} from '#/common/ScreenUtils';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {SoundService, VoiceType} from '#/service/SoundService';

/** In ms. */
const PHASE = 1600 / 3;
const SWEEP = 3200;

const makeValues = () => ({
  /** Progress of the stage's rise, from 0 to 1. */
  rise: new Animated.Value(0),
  /** Scale of the stage. */
  growth: new Animated.Value(isHdMode() ? 1 : 0.8),
  /** 1: the side figures stand close to the middle; 0: spread out. */
  huddle: new Animated.Value(isHdMode() ? 0 : 1),
  /** Progress of the beam, from 0 to 1. */
  light: new Animated.Value(0),
  // Opacities.
  text: new Animated.Value(0),
  curtain: new Animated.Value(1),
  smallFigures: new Animated.Value(1),
  close: new Animated.Value(0),
});
export type EntryValues = ReturnType<typeof makeValues>;

/** `phase`: duration of each of the two steps. */
function entry(values: EntryValues, phase: number) {
  const move = (value: Animated.Value, toValue: number, delay = 0) =>
    Animated.timing(value, {toValue, delay, duration: phase - delay, useNativeDriver: true});
  return Animated.sequence([
    Animated.parallel([move(values.rise, 1), isHdMode() ? move(values.huddle, 0) : move(values.growth, 1)]),
    Animated.parallel([
      move(values.text, 1),
      move(values.curtain, 0, phase / 2),
      move(values.smallFigures, 0),
      move(values.close, 1),
    ]),
  ]);
}

/** The stage rises, then the lights go on. From then on the beam sweeps and the fireworks sound. */
export function useEntry() {
  const [values] = useState(makeValues);
  const [hasEntered, setEntered] = useState(false);
  const isStill = useReducedMotion();

  useEffect(() => {
    const opening = entry(values, isStill ? 0 : PHASE);
    const beam = Animated.loop(
      Animated.timing(values.light, {
        toValue: 1,
        duration: SWEEP,
        easing: Easing.linear,
        useNativeDriver: true,
        isInteraction: false,
      }),
    );
    opening.start(({finished}) => {
      if (!finished) return;
      setEntered(true);
      if (!isStill) beam.start();
    });
    return () => {
      opening.stop();
      beam.stop();
    };
  }, [values, isStill]);

  // The fireworks must not sound on a page or game that a launch link or a push opens above this one.
  useWhileFocused(() => {
    if (!hasEntered) return undefined;
    SoundService.getInstance().playEffect(VoiceType.Fireworks, true);
    return () => SoundService.getInstance().stopEffect(VoiceType.Fireworks);
  }, [hasEntered]);

  return {values, hasEntered};
}
