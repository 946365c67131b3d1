import {useEffect, useRef, useState} from 'react';
import {useIsFocused} from '@react-navigation/native';
import {once} from 'es-toolkit';
import {platform} from '../../../../common/platform';
import type {SpineHandle} from '#/component/SpineAnimationView';
import {FestiveGreeting} from '#/data/greeters';
import type {GreetingAction, GreetingAnimation} from '#/data/types/popup';
import {useClose} from '#/hooks/useLeave';
import {useTimeout} from '#/hooks/useTimeout';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {GreetPopupListManager} from '#/managers/GreetPopupListManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {VoiceType} from '#/service/SoundService';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Voices} from './Voices';

/** From the tap until the buttons are disabled, in ms. */
const LOCK_DELAY = 100;

const festiveVoices: Record<number, string> = {
  [FestiveGreeting.dragonBoat]: VoiceType.GREET_DUANWU,
  [FestiveGreeting.childrensDay]: VoiceType.GREET_LIUYI,
};

/** Returns the function that records the view. Also runs on leaving, or the main screen would reopen the greeting. */
function useViewRecord(greetId: number) {
  const [record] = useState(() => {
    const isSameUser = DataDB.userStamp();
    return once(() => void (isSameUser() && GreetPopupListManager.getInstance().recordView(greetId)));
  });
  useWhileFocused(() => record, [record]);
  return record;
}

/** The course of one greeting: intro, the tapped action, leaving. `character` is its name for analytics. */
export function usePerformance(greetId: number, {intro}: GreetingAnimation, character: string) {
  const leave = useClose();
  const isFocused = useIsFocused();
  const stage = useRef<SpineHandle>(null);
  const [voices] = useState(() => new Voices());
  const [isMuted, setMuted] = useState(false);
  const [chosen, setChosen] = useState<string>();
  const [isLocked, setLocked] = useState(false);
  const [isLeaving, setLeaving] = useState(false);
  const [isOver, setOver] = useState(false);
  const recordView = useViewRecord(greetId);
  const [first, second] = intro;
  const isChosen = chosen !== undefined;

  useTimeout(() => setLocked(true), isChosen ? LOCK_DELAY : null);
  useEffect(() => voices.setMuted(isMuted || !isFocused), [voices, isMuted, isFocused]);
  useEffect(() => () => voices.stop(), [voices]);
  useEffect(() => {
    if (isOver) leave();
  }, [isOver, leave]);

  function playInitSound() {
    if (isChosen) return;
    voices.say(first?.audio, !second);
    const festive = festiveVoices[greetId];
    if (festive) voices.play(festive);
    else if (!LocalStorageHelper.viewedGreetInitSound) {
      voices.play(VoiceType.GREET_HINT);
      LocalStorageHelper.viewedGreetInitSound = true;
    }
  }

  function onAnimationEnd(ended: string) {
    // The intro's end can arrive after the tap: the second intro must not replace the action.
    if (isChosen && ended !== chosen) return;
    if (!intro.some(({name}) => name === ended)) setLeaving(true);
    else if (second && ended === first?.name && ended !== second.name) {
      stage.current?.setAnimation(0, second.name, true);
      voices.say(second.audio, true);
    }
  }

  function perform({name, description, audio}: GreetingAction) {
    HapticFeedbackUtils.trigger(platform.name === 'ios' ? HapticFeedbackTypes.SOFT : HapticFeedbackTypes.MEDIUM);
    AnalyticsModule.clickEvent({eventName: 'greet-animation-action', eventDetail: `${character}_${description}`});
    voices.stop();
    voices.sayAfterClick(audio);
    stage.current?.setAnimation(0, name, false);
    setChosen(name);
  }

  const close = () => setOver(true);
  return {
    stageProps: {
      ref: stage,
      animationName: first?.name,
      loop: !second,
      isLeaving,
      onEnter: playInitSound,
      onArrive: recordView,
      onAnimationEnd,
      onLeft: close,
    },
    isLocked,
    isMuted,
    toggleSound: () => setMuted(!isMuted),
    perform,
    close,
  };
}
