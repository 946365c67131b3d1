import {useEffect, useRef, useState} from 'react';
import {Easing, interpolate, useAnimatedStyle, useSharedValue, withTiming} from 'react-native-reanimated';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {AnswerType} from '#/data/Enumerations';
import {SoundService, VoiceType} from '#/service/SoundService';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {ERASE_KEY} from './Keypad';

const SHAKE_MS = 300;

/**
 * The text typed at a gate, which `verify` checks after every key. A wrong text shakes the view with `shakeStyle`. When
 * the shake ends, the text is cleared, including keys that were pressed during the shake.
 */
export function useTypedAnswer(verify: (input: string) => AnswerType) {
  const [input, setInput] = useState('');
  const shakeTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(shakeTimer.current), []);

  const progress = useSharedValue(0);
  const reach = scaleSize_portrait(25);
  const shakeStyle = useAnimatedStyle(() => ({
    transform: [{translateX: interpolate(progress.get(), [0, 0.2, 0.4, 0.6, 1], [0, -reach, 0, reach, 0])}],
  }));

  function shake() {
    // A running shake is not restarted: otherwise the text would never be cleared while a child keeps tapping.
    if (shakeTimer.current !== undefined) return;
    progress.set(withTiming(1, {duration: SHAKE_MS, easing: Easing.linear}));
    shakeTimer.current = setTimeout(() => {
      shakeTimer.current = undefined;
      progress.set(0);
      setInput('');
    }, SHAKE_MS);
  }

  function checkNumber(typed: string) {
    const verdict = verify(typed);
    setInput(verdict === AnswerType.right ? '' : typed);
    if (verdict === AnswerType.wrong) shake();
  }

  function setInputNumber(digit: string) {
    HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
    SoundService.getInstance().playEffect(VoiceType.CLICK);
    checkNumber(input + digit);
  }

  const delOneNumber = () => checkNumber(input.slice(0, -1));

  return {input, shakeStyle, onKey: (key: string) => (key === ERASE_KEY ? delOneNumber() : setInputNumber(key))};
}
