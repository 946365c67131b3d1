import {useState} from 'react';
import {useAnimatedReaction, type SharedValue} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {useTimeout} from '#/hooks/useTimeout';
import {ANIMATION_DURATION, SWITCH_AT} from './timeline';

/** The step whose words and picture are to be seen: they follow the current one when its dot opens. */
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
