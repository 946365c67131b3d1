import {useState} from 'react';
import {useAnimatedReaction, type SharedValue} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {useTimeout} from '#/hooks/useTimeout';
import {ANIMATION_DURATION, SWITCH_AT} from './timeline';

/** Index of the step whose label and picture are shown. It changes when the dot of the current step opens. */
export function useShownStep(current: SharedValue<number>) {
  const [index, setIndex] = useState(() => current.value);
  const [next, setNext] = useState(index);
  useAnimatedReaction(
    () => current.value,
    value => scheduleOnRN(setNext, value),
  );
  useTimeout(() => setIndex(next), SWITCH_AT * ANIMATION_DURATION, next);
  return index;
}
